/*
 * Unpacks a zip archive entry by entry with minizip. The caller's check decides on each name
 * before anything is written for it, and unpackEntry then copies the contents in chunks. The
 * overload for engine strings supplies a check that skips by depth and by leavesFolder. The first
 * failure ends the run with false and a line in the log, except where the check itself answers
 * Fails, which isn't logged here.
 */
#include "Classes/Utils/Files/ZipUtils.h"

#include <minizip/unzip.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <memory>

#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

using engine::log;
using engine::String;

bool ZipUtils::leavesFolder(const std::string& name) {
    // The added slashes let one search find ".." as a whole part at the start, middle or end: ".."
    // becomes "/../" and is found, while "a..b" is not.
    return name.starts_with('/') || ("/" + name + "/").find("/../") != std::string::npos;
}

/// The archive's current entry into a file.
static bool unpackEntry(unzFile archive, const std::string& name, const std::string& target) {
    // The entry is opened before the target, so one that can't be opened neither creates nor
    // empties a file.
    if (unzOpenCurrentFile(archive) != UNZ_OK) {
        log("can not open file %s", name.c_str());
        return false;
    }
    std::ofstream file(target, std::ios::binary);
    if (!file) {
        unzCloseCurrentFile(archive);
        log("can not open destination file %s", target.c_str());
        return false;
    }
    char chunk[8192];
    int count;
    while ((count = unzReadCurrentFile(archive, chunk, sizeof(chunk))) > 0)
        file.write(chunk, count);
    const int closed = unzCloseCurrentFile(archive);  // compares the checksum
    // After the loop `count` is 0 or a negative error, and `closed` is 0 or an error as well. The
    // smaller one keeps whichever failed: 0 and -105 give -105.
    if (count = std::min(count, closed); count < 0) {
        log("can not read zip file %s, error code is %d", name.c_str(), count);
        return false;
    }
    // Writes in the loop aren't tested one by one. A failed one leaves the stream in a failed
    // state, which shows here together with an error in the last buffered bytes.
    if (!file.flush()) {
        log("can not write destination file %s", target.c_str());
        return false;
    }
    log("Unzipped file \"%s\"", name.c_str());
    return true;
}

bool ZipUtils::unzip(const std::string& archivePath, const std::string& folder, const EntryCheck& check) {
    const std::unique_ptr<void, decltype(&unzClose)> archive(unzOpen(archivePath.c_str()), &unzClose);
    if (!archive) {
        log("can not open downloaded zip file %s", archivePath.c_str());
        return false;
    }
    unz_global_info information;
    if (unzGetGlobalInfo(archive.get(), &information) != UNZ_OK) {
        log("can not read file global info of %s", archivePath.c_str());
        return false;
    }
    std::error_code error;
    // The result isn't looked at: create_directories below tries again for each entry to be
    // unpacked, and there an error counts.
    std::filesystem::create_directory(folder, error);

    log("start uncompressing");
    for (unsigned long index = 0; index < information.number_entry; ++index) {
        // unzOpen already stands on the first entry, so only later rounds move on.
        if (index > 0 && unzGoToNextFile(archive.get()) != UNZ_OK) {
            log("can not read next file");
            return false;
        }
        unz_file_info entry;
        // One byte more than minizip may fill, so the name ends in a zero even when it is cut at
        // 512 characters.
        char nameBytes[513] = {};
        if (unzGetCurrentFileInfo(archive.get(), &entry, nameBytes, sizeof(nameBytes) - 1, nullptr, 0, nullptr, 0) !=
            UNZ_OK) {
            log("can not read file info");
            return false;
        }
        const std::string name = nameBytes;
        const Entry wanted = check(name);
        if (wanted == Entry::Fails)
            return false;
        if (wanted == Entry::Skipped)
            continue;
        const std::string target = folder + "/" + name;
        // Up to the last slash: "out/a/b.txt" needs "out/a", and so does the folder entry
        // "out/a/".
        std::filesystem::create_directories(target.substr(0, target.rfind('/')), error);  // it may have no entry
        if (error) {
            log("can not create directory %s", target.c_str());
            return false;
        }
        if (name.ends_with('/'))
            log("Created nested directory \"%s\"", name.c_str());
        else if (!unpackEntry(archive.get(), name, target))
            return false;
    }
    log("end uncompressing");
    return true;
}

bool ZipUtils::unzip(const String* archivePath, const String* folder, unsigned maxNesting) {
    if (!archivePath || !folder) {
        log("can not open downloaded zip file %s", archivePath ? archivePath->getCString() : "(null)");
        return false;
    }
    return unzip(archivePath->getText(), folder->getText(), [maxNesting](const std::string& name) {
        // Depth is the number of slashes: "a/b/c.png" has 2, so it is unpacked with a `maxNesting`
        // of 2 and skipped with 1.
        if (std::count(name.begin(), name.end(), '/') <= static_cast<long>(maxNesting) && !leavesFolder(name))
            return Entry::Unpacked;
        log("Skipped file \"%s\" due to nesting level", name.c_str());
        return Entry::Skipped;
    });
}
