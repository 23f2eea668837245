/*
 * Writes a real zip file with minizip into a temporary folder and returns its bytes, with the
 * entries in the order of the list.
 */
#pragma once

#include <minizip/zip.h>

#include <string>
#include <utility>
#include <vector>

#include "Tests/Engine/Files/TemporaryFolder.h"

/// The bytes of an archive with these files.
inline std::string zipArchive(const std::vector<std::pair<std::string, std::string>>& files) {
    const TemporaryFolder folder;
    const std::string path = folder.path("archive.zip");
    zipFile archive = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (const auto& [name, content] : files) {
        zipOpenNewFileInZip(archive, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(archive, content.data(), static_cast<unsigned>(content.size()));
        zipCloseFileInZip(archive);
    }
    // Closing writes the directory at the end of the archive, so the file can't be read before
    // this.
    zipClose(archive, nullptr);
    return folder.read("archive.zip");
}
