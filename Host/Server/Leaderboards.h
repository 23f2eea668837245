#pragma once

#include <memory>

#include "Host/Server/GameServer.h"

namespace host {

/// The best players of today and of all time. Today's go on playing between two questions; the player has his place
/// among them once he has points enough.
void openLeaderboards(GameServer& server, std::shared_ptr<const GameServer::Json> player,
                      const GameServer::Json& names);

}  // namespace host
