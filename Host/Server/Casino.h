#pragma once

#include <cstdint>
#include <string>

#include "Engine/Base/Random.h"
#include "Host/Server/Occasions.h"

namespace host {

class GameServer;

/// Gives the server what the casino's players need: the documents and methods, and the data below `folder` on which
/// they work. The player is an old acquaintance, or a guest: `Guests/` has what is other with each. Without occasions
/// it is a quiet day.
void openCasino(GameServer& server, const std::string& folder, std::uint32_t seed = engine::arc4random(),
                const std::string& guest = "", const Occasions::Names& occasions = {});

}  // namespace host
