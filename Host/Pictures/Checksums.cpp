/*
 * Reads the list of checksums that pictures may have, and computes such a checksum for a new
 * picture: the CRC-32 of its pixels as eight hexadecimal digits.
 */
#include "Host/Pictures/Checksums.h"

#include <zlib.h>

#include <fstream>
#include <iomanip>
#include <sstream>

namespace host {

Checksums readChecksums(const std::filesystem::path& file) {
    Checksums checksums;
    std::ifstream lines(file);
    // A name that occurs on several lines collects all their checksums.
    for (std::string name, checksum; lines >> name >> checksum;)
        checksums[name].insert(checksum);
    return checksums;
}

std::string checksumOf(const engine::Picture& picture) {
    std::ostringstream text;
    text << std::hex << std::setw(8) << std::setfill('0')
         << crc32(0, picture.pixels.data(), static_cast<uInt>(picture.pixels.size()));
    return text.str();
}

}  // namespace host
