/*
 * Turns names into paths and reads and writes whole files. A name first goes through the lookup
 * dictionary and then through the search paths; readFile() builds on that, while writeFile() takes
 * its path as it is. One mutex guards the search paths and the lookup names.
 */
#include "Engine/Files/FileUtils.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <ranges>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

namespace engine {

namespace {

namespace fs = std::filesystem;

// Makes "data" and "data/" the same search path and lets names be appended directly.
std::string withSlash(std::string folder) {
    if (folder.empty() || folder.back() != '/')
        folder += '/';
    return folder;
}

bool isFile(const std::string& path) {
    // With an error code the test doesn't throw: a path that can't be examined just isn't a file.
    std::error_code error;
    return fs::is_regular_file(path, error);
}

}  // namespace

FileUtils* FileUtils::sharedFileUtils() {
    static auto* instance = new FileUtils;  // statics read and write until the very end
    return instance;
}

void FileUtils::setWritablePath(std::string path) {
    writablePath = withSlash(std::move(path));
}

void FileUtils::retainSearchPath(const std::string& folder) {
    const std::lock_guard lock(mutex);
    // A folder that is already known keeps its place in the search order.
    const auto known = std::ranges::find(searchPaths, withSlash(folder), &SearchPath::folder);
    if (known != searchPaths.end())
        ++known->users;
    else
        searchPaths.push_back({withSlash(folder), 1});
}

void FileUtils::releaseSearchPath(const std::string& folder) {
    const std::lock_guard lock(mutex);
    const auto known = std::ranges::find(searchPaths, withSlash(folder), &SearchPath::folder);
    // A folder that isn't known is ignored.
    if (known != searchPaths.end() && --known->users == 0)
        searchPaths.erase(known);
}

void FileUtils::setFilenameLookupDictionary(const Dictionary* names) {
    // Built before the lock is taken, so that readers wait just for the move. Values that aren't
    // texts are skipped.
    decltype(lookup) texts;
    if (names)
        for (const auto& entry : *names)
            if (const auto* name = cast<String>(entry.value))
                texts[entry.key] = name->getText();
    const std::lock_guard lock(mutex);
    lookup = std::move(texts);
}

std::string FileUtils::fullPathForFilename(const std::string& name) const {
    const std::lock_guard lock(mutex);
    // Looked up once: a replacement isn't itself replaced.
    const auto replaced = lookup.find(name);
    const std::string& wanted = replaced == lookup.end() ? name : replaced->second;
    if (wanted.empty())
        return "";
    if (wanted.front() != '/')
        for (const auto& [folder, users] : std::views::reverse(searchPaths))
            if (isFile(folder + wanted))
                return folder + wanted;
    // Reached by absolute paths and by names that no search path has; the latter count from the
    // working directory.
    return isFile(wanted) ? wanted : "";
}

std::optional<std::string> FileUtils::readFile(const std::string& name) const {
    // Opened at its end, so that tellg() gives the size. A missing file has an empty path, which
    // fails to open, and then read() fails too. An empty file reads zero bytes successfully and
    // gives an empty text.
    std::ifstream file(fullPathForFilename(name), std::ios::binary | std::ios::ate);
    std::string content(file ? static_cast<std::size_t>(file.tellg()) : 0, '\0');
    file.seekg(0);
    if (file.read(content.data(), static_cast<std::streamsize>(content.size())))
        return content;
    log("Can't read the file %s", name.c_str());
    return std::nullopt;
}

bool FileUtils::writeFile(const std::string& path, std::string_view content) {
    const std::string aside = path + ".new";
    std::ofstream file(aside, std::ios::binary);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    // Closed before the test, because the last bytes may fail to be written just then. The rename
    // puts the finished file in place in one step.
    file.close();
    std::error_code error;
    if (file)
        fs::rename(aside, path, error);
    if (file && !error)
        return true;
    log("Can't write the file %s", path.c_str());
    fs::remove(aside, error);
    return false;
}

}  // namespace engine
