#pragma once

#include <cstdint>
#include <string>

#include "Engine/Base/Random.h"

namespace host {

class GameServer;

/// Gives the server what the casino's players need: the documents and methods, and the data below `folder` on which
/// they work. The player is an old acquaintance, or a guest: `Guests/` has what is other with each.
void openCasino(GameServer& server, const std::string& folder, std::uint32_t seed = engine::arc4random(),
                const std::string& guest = "");

}  // namespace host
