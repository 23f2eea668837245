#include "Host/Server/CasinoRounds.h"

#include <utility>

namespace host {

using Json = Casino::Json;

Json describeZone(Casino& casino, int zoneId) {
    const Game& game = casino.games.at(zoneId);
    Json zone = {{"ZoneId", zoneId},
                 {"UserId", casino.player["UserId"]},
                 {"Credits", 0},
                 {"ScatterCredits", game.freeRounds},
                 {"TotalRounds", game.rounds},
                 {"FreeSpinsBet", 0},
                 {"PlayerZoneData",
                  {{"LastBet", game.bet},
                   {"LastBetLines", game.lines},
                   {"ScatterMultiplier", game.freeMultiplier},
                   {"ScatterWinsSum", game.freeWins}}},
                 {"Player", playerOf(casino)}};
    zone["PlayerZoneData"].update(game.memory);
    return zone;
}

/// A level for so much experience; its reward comes at once.
static void gainExperience(Json& player, double points) {
    for (const char* key : {"XP", "Points", "PointsDaily"})  // the last two count on the leaderboards
        player[key] = player[key].get<double>() + points;
    const int level = std::stoi(player["Rank"].get<std::string>());
    for (const auto& rank : player["GameRanks"])
        if (rank["Rank"] == std::to_string(level + 1) && player["XP"] >= rank["DeltaPoints"]) {
            player["XP"] = 0;
            player["Rank"] = rank["Rank"];
            return pay(player, rank["Bonus"]);
        }
}

void settle(Casino& casino, Game& game) {
    game.unsettledCall = nullptr;
    pay(casino.player, std::exchange(game.unsettledWin, 0));
    game.settle();
}

bool takeBet(Casino& casino, Game& game, const SlotMachine::Round& round, int mostLines, double cost) {
    if (round.bet <= 0 || round.lines < 1 || round.lines > mostLines || cost > casino.player["Credits"])
        return false;
    game.bet = round.bet;
    game.lines = round.lines;
    pay(casino.player, -cost);
    gainExperience(casino.player, cost / 100);
    casino.cashback->countRound(casino.player, cost);
    return true;
}

double countWin(Casino& casino, int zoneId, const Json& spin, double boost) {
    Game& game = casino.games.at(zoneId);
    const double win = spin["WinValue"], cashback = spin.value("CrossReward", 0.0);
    const double addition = casino.missions->countRound(zoneId, game.bet * game.lines, win, boost);
    if (const auto tournament = casino.tournaments.find(zoneId); tournament != casino.tournaments.end())
        tournament->second.addPoints(win + addition);
    game.unsettledWin = win + addition + cashback;
    return addition;
}

Json tournamentInfo(Casino& casino, int zoneId) {
    const auto tournament = casino.tournaments.find(zoneId);
    return tournament == casino.tournaments.end() ? Json() : tournament->second.describe(casino.player);
}

}  // namespace host
