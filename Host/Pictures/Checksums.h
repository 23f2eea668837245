#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>

#include "Engine/Render/Picture.h"

namespace host {

/// By the name of the picture. Where two changes have met, a picture has the checksums of both.
using Checksums = std::map<std::string, std::set<std::string>>;

/// From a file with a line for each: its name and its checksum. Empty when there is no such file.
Checksums readChecksums(const std::filesystem::path& file);
std::string checksumOf(const engine::Picture& picture);

}  // namespace host
