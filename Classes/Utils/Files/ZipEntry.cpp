/*
 * Reads one entry of a zip archive into memory in chunks, and gives it out only if it was read to
 * its end and its checksum fits.
 */
#include "Classes/Utils/Files/ZipEntry.h"

#include <minizip/unzip.h>

#include "Engine/Base/Data.h"
#include "Engine/Base/String.h"

// 256 MB. Beyond it the loop stops with `count` still above 0, so the entry counts as not whole
// and gives null.
static constexpr std::size_t longestEntry = 256 << 20;

engine::Data* readFromZip(const engine::String* archivePath, const engine::String* name) {
    // Closes the archive on each return. Both names must not be null.
    const std::unique_ptr<void, decltype(&unzClose)> archive(unzOpen(archivePath->getCString()), &unzClose);
    if (!archive || unzLocateFile(archive.get(), name->getCString(), 1) != UNZ_OK ||
        unzOpenCurrentFile(archive.get()) != UNZ_OK)
        return nullptr;
    std::string bytes;
    char chunk[8192];
    int count = 0;
    while (bytes.size() <= longestEntry && (count = unzReadCurrentFile(archive.get(), chunk, sizeof(chunk))) > 0)
        bytes.append(chunk, count);
    const bool isWhole = unzCloseCurrentFile(archive.get()) == UNZ_OK && count == 0;  // closing compares the checksum
    return isWhole ? engine::Data::create(std::move(bytes)) : nullptr;
}
