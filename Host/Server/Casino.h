#pragma once

#include <cstdint>
#include <string>

#include "Engine/Base/Random.h"

namespace host {

class GameServer;

/// Gives the server what the casino's players need: the documents and methods, and the data below `folder` on which
/// they work.
void openCasino(GameServer& server, const std::string& folder, std::uint32_t seed = engine::arc4random());

}  // namespace host
