#pragma once

#include <functional>
#include <memory>

#include "Host/Server/GameServer.h"

namespace host {

/// Grants free rounds in a game.
using FreeRoundsGrant = std::function<void(int zoneId, int rounds)>;

/// The player's friends and the gifts between them: each friend gets one a day, and each one for the player is paid
/// once.
void openFriends(GameServer& server, std::shared_ptr<GameServer::Json> player, const GameServer::Json& friends,
                 std::function<double(double)> multiplyFreeCoins, FreeRoundsGrant grantFreeRounds,
                 const std::function<GameServer::Json()>& describePlayer);

}  // namespace host
