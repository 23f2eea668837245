/*
 * Wraps std::filesystem and the engine's file functions for callers that hold engine strings.
 * Failures come back as results, because the std::filesystem calls that touch the disk are handed
 * an error_code and so report through it instead of throwing. A null path ends early in most
 * functions, while the folder walks turn it into an empty path, which can't be opened. Listing a
 * folder and testing it for emptiness share one walk, forEntries.
 */
#include "Classes/Utils/Files/FileUtils.h"

#include <filesystem>

#include "Engine/Base/Array.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"

namespace fs = std::filesystem;
using engine::String;

bool FileUtils::saveDataAtPath(const engine::Data* data, const String* path) {
    return data && saveDataAtPath(data->getView().data(), data->getView().size(), path);
}

bool FileUtils::saveDataAtPath(const char* bytes, std::size_t length, const String* path) {
    // The length is tested last, so that an empty file is still written before the answer is
    // false.
    return path && engine::FileUtils::writeFile(path->getText(), {bytes, length}) && length > 0;
}

bool FileUtils::doesFileExistAtPath(const String* path) {
    std::error_code error;
    return path && fs::is_regular_file(path->getText(), error);
}

bool FileUtils::doesFileExist(const String* name) {
    return doesFileExistAtPath(name) || (name && engine::FileUtils::sharedFileUtils()->isFileExist(name->getText()));
}

bool FileUtils::doesDirectoryExist(const String* path) {
    std::error_code error;
    return path && fs::exists(path->getText(), error);
}

/// The entries of a folder, or a line in the log.
template <class Action>
static bool forEntries(const String* path, Action action) {
    std::error_code error;
    fs::directory_iterator entries(path ? path->getText() : "", error);
    if (error) {
        engine::log("Can't open directory %s", path ? path->getCString() : "(null)");
        return false;
    }
    // The iterator is stepped with an error code; a failed step ends the loop, so false stands
    // only for a folder that couldn't be opened.
    for (; !error && entries != fs::directory_iterator(); entries.increment(error))
        action(entries->path().filename().string());
    return true;
}

bool FileUtils::isEmptyDirectory(const String* path) {
    bool isEmpty = true;
    return forEntries(path, [&](const std::string&) { isEmpty = false; }) && isEmpty;
}

bool FileUtils::getDirectoryFileNamesList(const String* path, std::vector<std::string>& names) {
    // directory_iterator leaves out "." and "..", so they are put in by hand. Names are gathered
    // here first, which leaves the caller's list untouched on failure.
    std::vector<std::string> found{".", ".."};
    if (!forEntries(path, [&](const std::string& name) { found.push_back(name); }))
        return false;
    names.insert(names.end(), found.begin(), found.end());
    return true;
}

bool FileUtils::createDirectory(const String* path) {
    std::error_code error;
    // Makes one level only, so the parent must exist. A folder that is already there gives false
    // too.
    return path && fs::create_directory(path->getText(), error);
}

bool FileUtils::removeFile(const String* path) {
    // The test for a regular file comes first because std::remove would also delete an empty
    // folder on POSIX systems.
    return doesFileExistAtPath(path) && std::remove(path->getCString()) == 0;
}

int FileUtils::removeDirectory(const String* path) {
    std::error_code error;
    if (!path || !fs::is_directory(path->getText(), error))
        return -1;
    fs::remove_all(path->getText(), error);
    return error ? -1 : 0;
}

std::int64_t FileUtils::getDirectorySize(const String* path) {
    std::int64_t size = 0;
    std::error_code error;
    fs::recursive_directory_iterator entries(path ? path->getText() : "", error);
    for (; !error && entries != fs::recursive_directory_iterator(); entries.increment(error)) {
        // A code of its own for each entry: in `error`, one unreadable file would end the whole
        // walk. A failed file_size returns the largest possible number, so it must not be added.
        std::error_code unreadable;
        if (entries->is_regular_file(unreadable))
            if (const auto bytes = entries->file_size(unreadable); !unreadable)
                size += static_cast<std::int64_t>(bytes);
    }
    return size;
}

String* FileUtils::getWritablePath() {
    return String::create(engine::FileUtils::sharedFileUtils()->getWritablePath());
}

engine::Array* FileUtils::componentsSeparatedByString(const String* text, const char* separatorCharacters) {
    auto* pieces = engine::Array::create();
    const std::string whole = text ? text->getText() : "";
    // Each round skips separators, then cuts up to the next one or the end. "a,,b" with "," gives
    // "a" from 0 to 1, skips to 3, gives "b" from 3 to 4, and stops as nothing is left. A null
    // text gives an empty array; the separators must not be null.
    for (std::size_t end, start = 0; (start = whole.find_first_not_of(separatorCharacters, start)) != std::string::npos;
         start = end) {
        end = std::min(whole.find_first_of(separatorCharacters, start), whole.size());
        pieces->addObject(String::create(whole.substr(start, end - start)));
    }
    return pieces;
}
