#pragma once

#include <string>
#include <utility>
#include <vector>

namespace host {

/// A zip archive with these entries, in their order: names and contents. Names of folders end in "/".
std::string makeArchive(const std::vector<std::pair<std::string, std::string>>& entries);

}  // namespace host
