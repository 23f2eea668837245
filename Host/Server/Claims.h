#pragma once

#include "Host/Server/GameServer.h"

namespace host {

/// A method whose parameters name what the player asks for. `give` does so once, then it gives null. As its answer may
/// be lost, who asks for the same again gets that answer again, with the player as he is by then.
void setClaim(GameServer& server, const std::string& name, std::function<GameServer::Json()> describePlayer,
              GameServer::Method give);

}  // namespace host
