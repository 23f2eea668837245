#pragma once

#include <functional>
#include <memory>

#include "Host/Server/GameServer.h"

namespace host {

/// Sells the products of the games bundle to the player: makes the orders, and grants once what the store says is paid.
/// The first purchase brings the message `thanks`, with rewards to collect. Each one's price is counted.
void openCoinShop(GameServer& server, std::shared_ptr<GameServer::Json> player,
                  std::shared_ptr<const GameServer::Json> gamesBundle, const GameServer::Json& thanks,
                  const std::function<GameServer::Json()>& describePlayer,
                  std::function<void(double dollars)> countPurchase);

}  // namespace host
