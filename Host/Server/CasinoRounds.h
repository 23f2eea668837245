#pragma once

#include "Host/Server/CasinoState.h"

namespace host {

// What a round changes around its game, whether the player has asked for it or got it in advance.

/// Answers whether the player can pay it.
bool takeBet(Casino& casino, Game& game, const SlotMachine::Round& round, int mostLines, double cost, bool isMaxBet);
/// On each line, for rounds that the casino has given.
double giftBetOf(const Casino& casino);
/// Everywhere that wins count. Answers what the player's booster adds.
double countWin(Casino& casino, int zoneId, const Casino::Json& spin, double boost);
/// Pays what the last round has won.
void settle(Casino& casino, Game& game);

/// Whoever has never played the game gets rounds at its smallest bet.
void grantFreeRounds(Casino& casino, int zoneId, int rounds);
/// The player's state in the game, with the player.
Casino::Json describeZone(Casino& casino, int zoneId);
Casino::Json tournamentInfo(Casino& casino, int zoneId);

}  // namespace host
