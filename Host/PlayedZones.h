#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace host {

/// The lobby's games that have a scene, by the names of their zones. Several may share one scene: their packs bring the
/// configuration of the game that lends it.
std::vector<std::string> getPlayedZones(const std::filesystem::path& packs);

}  // namespace host
