/*
 * Packs files into zip archives held in memory, and keeps one for each folder that was asked for.
 * archiveOf compares the newest time of change with that of the kept archive, and only on a
 * difference reads the files and has makeArchive pack them through a temporary file.
 */
#include "Host/Server/Archive.h"

#include <unistd.h>
#include <zip.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <map>
#include <mutex>

namespace host {

namespace fs = std::filesystem;

std::string readFile(const fs::path& path) {
    // Opens at the end, so that the position tells the size; a file that doesn't open gives an
    // empty string.
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    std::string bytes(file ? static_cast<std::size_t>(file.tellg()) : 0, '\0');
    file.seekg(0).read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return bytes;
}

std::string makeArchive(const std::vector<std::pair<std::string, std::string>>& entries) {
    std::string path = fs::temp_directory_path() / "archiveXXXXXX";
    close(mkstemp(path.data()));
    const zipFile archive = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (const auto& [name, content] : entries) {
        zipOpenNewFileInZip(archive, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(archive, content.data(), static_cast<unsigned>(content.size()));
        zipCloseFileInZip(archive);
    }
    // Writes the archive's directory, so the file is complete only after this.
    zipClose(archive, nullptr);
    std::string bytes = readFile(path);
    std::remove(path.c_str());
    return bytes;
}

std::string archiveOf(const fs::path& folder) {
    struct Archive {
        fs::file_time_type newest;
        std::string bytes;
    };
    static std::mutex mutex;
    static std::map<fs::path, Archive> archives;

    std::vector<fs::directory_entry> files(fs::directory_iterator(folder), {});
    fs::file_time_type newest = fs::last_write_time(folder);  // says when one has come or gone
    for (const auto& file : files)
        newest = std::max(newest, file.last_write_time());
    // Held while packing too, so that threads asking at once don't pack the same folder twice.
    const std::lock_guard lock(mutex);
    Archive& archive = archives[fs::canonical(folder)];
    if (archive.newest != newest || archive.bytes.empty()) {
        // A folder is listed in no certain order; sorting gives the entries a fixed one.
        std::sort(files.begin(), files.end());
        std::vector<std::pair<std::string, std::string>> entries;
        for (const auto& file : files)
            entries.emplace_back(file.path().filename().string(), readFile(file.path()));
        archive = {newest, makeArchive(entries)};
    }
    return archive.bytes;
}

}  // namespace host
