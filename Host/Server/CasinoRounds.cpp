/*
 * Moves money, experience and counters around a spin. takeBet charges the cost before the spin,
 * countWin records what it brought as unsettled, and settle pays that into the player's credits.
 * Between the two the win is held only in the Game of the zone, so the last win must be settled
 * before the next is counted. Free and gift rounds are kept in the same Game.
 */
#include "Host/Server/CasinoRounds.h"

#include <utility>

namespace host {

using Json = Casino::Json;

// The day rules must have GiftRounds. grantFreeRounds adds gift rounds only on such days, and
// describeZone asks only when some are left.
double giftBetOf(const Casino& casino) {
    return casino.dayRules["GiftRounds"]["Bet"];
}

// The zone must be among the games already, or at() throws.
Json describeZone(Casino& casino, int zoneId) {
    const Game& game = casino.games.at(zoneId);
    Json zone = {{"ZoneId", zoneId},
                 {"UserId", casino.player["UserId"]},
                 {"Credits", game.giftRounds},
                 {"ScatterCredits", game.freeRounds},
                 {"TotalRounds", game.rounds},
                 {"FreeSpinsBet", game.giftRounds > 0 ? giftBetOf(casino) : 0},
                 {"PlayerZoneData",
                  {{"LastBet", game.bet},
                   {"LastBetLines", game.lines},
                   {"ScatterMultiplier", game.freeMultiplier},
                   {"ScatterWinsSum", game.freeWins}}},
                 {"Player", playerOf(casino)}};
    // What the game's features remember comes last and replaces fields of the same name.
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
    // The win is set to 0 as it is read, so that settling twice pays once.
    pay(casino.player, std::exchange(game.unsettledWin, 0));
    game.settle();
}

/// Some days and bets are worth more of it.
static double experienceFactor(const Casino& casino, bool isMaxBet) {
    const Json ratio = findSetting(casino, "RoundXPRatio");
    // In percent: 50 makes the factor 1.5 at the highest bet.
    const double extra = casino.dataDictionary["EconomyProfile"].value("MaxBetExtraXp", 0);
    return VipMembership::getExperienceFactor(casino.player) * (ratio.is_null() ? 1 : ratio.get<double>()) *
           (isMaxBet ? 1 + extra / 100 : 1);
}

bool takeBet(Casino& casino, Game& game, const SlotMachine::Round& round, int mostLines, double cost, bool isMaxBet) {
    // All checks come before the first change, so a refused bet leaves game and player as they
    // were. A cost equal to the credits is still accepted.
    if (round.bet <= 0 || round.lines < 1 || round.lines > mostLines || cost > casino.player["Credits"])
        return false;
    game.bet = round.bet;
    game.lines = round.lines;
    pay(casino.player, -cost);
    // A cost of 500 at factor 1 gives 5 points.
    gainExperience(casino.player, cost / 100 * experienceFactor(casino, isMaxBet));
    casino.cashback->countRound(casino.player, cost);
    return true;
}

void grantFreeRounds(Casino& casino, int zoneId, int rounds) {
    constexpr double smallestBet = 1;
    Game& game = casino.games[zoneId];
    if (casino.dayRules.contains("GiftRounds")) {
        game.giftRounds += rounds;
        return;
    }
    game.freeRounds += rounds;
    // Free rounds are played at the game's own bet, so one without a bet needs it set here, on all
    // lines.
    if (game.bet <= 0) {
        game.bet = smallestBet;
        game.lines = machineOf(casino, zoneId).getMaxLines();
    }
}

double countWin(Casino& casino, int zoneId, const Json& spin, double boost) {
    Game& game = casino.games.at(zoneId);
    const double win = spin["WinValue"], cashback = spin.value("CrossReward", 0.0);
    const double addition = casino.missions->countRound(zoneId, game.bet * game.lines, win, boost);
    casino.campaignGames->countRound(casino.player["Messages"]);
    if (const auto tournament = casino.tournaments.find(zoneId); tournament != casino.tournaments.end())
        tournament->second.addPoints(win + addition);
    // With a win of 200, an addition of 20 and a cross reward of 50, the tournament counts 220 and
    // 270 wait for settle. This replaces the old value and doesn't add to it.
    game.unsettledWin = win + addition + cashback;
    return addition;
}

Json tournamentInfo(Casino& casino, int zoneId) {
    // Null for a game without a tournament.
    const auto tournament = casino.tournaments.find(zoneId);
    return tournament == casino.tournaments.end() ? Json() : tournament->second.describe(casino.player);
}

}  // namespace host
