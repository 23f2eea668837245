#pragma once

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace host {

/// Its bytes; none when it can't be read.
std::string readFile(const std::filesystem::path& path);

/// A zip archive with these entries, in their order: names and contents. Names of folders end in "/".
std::string makeArchive(const std::vector<std::pair<std::string, std::string>>& entries);
/// The files of a folder as an archive. It is made once, and anew when one of them has changed.
std::string archiveOf(const std::filesystem::path& folder);

}  // namespace host
