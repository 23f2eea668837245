#include "Host/Server/Archive.h"

#include <unistd.h>
#include <zip.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace host {

std::string makeArchive(const std::vector<std::pair<std::string, std::string>>& entries) {
    std::string path = std::filesystem::temp_directory_path() / "archiveXXXXXX";
    close(mkstemp(path.data()));
    const zipFile archive = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (const auto& [name, content] : entries) {
        zipOpenNewFileInZip(archive, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(archive, content.data(), static_cast<unsigned>(content.size()));
        zipCloseFileInZip(archive);
    }
    zipClose(archive, nullptr);
    std::ifstream file(path, std::ios::binary);
    std::string bytes(std::istreambuf_iterator<char>(file), {});
    std::remove(path.c_str());
    return bytes;
}

}  // namespace host
