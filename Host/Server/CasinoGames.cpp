#include <algorithm>
#include <cmath>

#include "Host/Server/CasinoRounds.h"
#include "Host/Server/Claims.h"
#include "Host/Server/SpinCards.h"

// Games, their spins, bonus games and tournaments.

namespace host {

using Json = GameServer::Json;

namespace {

/// The name of its bonus game; empty for none.
std::string bonusGameOf(const SlotMachine& machine) {
    const Json bonus = machine.getFeature("Bonus");
    return bonus.is_null() ? "" : bonus["Game"];
}

/// With a round whose bonus, or whose picks for free rounds, the player has left.
Json reopenedZone(Casino& casino, int zoneId) {
    const Game& game = casino.games.at(zoneId);
    Json zone = describeZone(casino, zoneId);
    machineOf(casino, zoneId).openFor(zone["PlayerZoneData"]);
    if (!BonusGames::isOver(game.bonus)) {
        zone["State"] = game.bonusSpin;
        zone["State"].update({{"SelectionBonus", game.bonus}, {"IsRewardSetteled", true}});
    } else if (!game.openScatter.is_null()) {
        zone["State"] = game.lastSpin;
        zone["State"].erase("SelectionBonus");
        zone["State"]["IsRewardSetteled"] = true;
    }
    return zone;
}

/// A bonus pays when it is over, so that a player who comes back to it gets all of it then.
void endBonus(Casino& casino, Game& game) {
    pay(casino.player, game.endBonus());
}

/// What a spin's call says besides bet and lines.
struct RoundOptions {
    std::string wish;  // a developer's
    std::string wildReels;
    bool hasMultiplierReel = false;
    bool isMaxBet = false;
};

/// A text that holds JSON, or a wish alone.
RoundOptions readOptions(const Json& text) {
    RoundOptions options;
    if (!text.is_string())
        return options;
    const Json all = Json::parse(text.get<std::string>(), nullptr, false);
    if (!all.is_object()) {
        options.wish = text;
        return options;
    }
    const auto textOf = [&](const char* key) {
        return all.contains(key) && all[key].is_string() ? all[key].get<std::string>() : "";
    };
    options.wish = textOf("DeveloperManipulation");
    options.isMaxBet = all.value("IsMaxTotalBet", false);
    options.hasMultiplierReel = all.value("UserFeatureActivation", false);
    const std::string features = textOf("UserFeatures"), wildReels = "WildReels:";
    if (const auto start = features.find(wildReels); start != features.npos) {
        const auto first = start + wildReels.size();
        options.wildReels = features.substr(first, features.find(',', first) - first);
    }
    return options;
}

/// What the player has bought costs so many times his bet, and the reel with multipliers as much as the zone says.
double costOf(const Casino& casino, const SlotMachine& machine, int zoneId, const SlotMachine::Round& round) {
    double cost = round.bet * round.lines + machine.getPriceOf(round.wildReels) * round.bet;
    if (round.hasMultiplierReel) {
        const Json zone = findZone(casino, zoneId);
        const double times = zone["ZoneData"].value("PlayerActivatedFeatureGameBetMultiplier", 2.0) - 1;
        cost += std::max(1.0, times) * round.bet * round.lines;
    }
    return cost;
}

/// It is a part of the round's win, but counts neither for missions nor for tournaments.
void payJackpot(Casino& casino, int zoneId, Json& spin) {
    Game& game = casino.games.at(zoneId);
    const Json zone = findZone(casino, zoneId);
    const Json jackpot = casino.jackpots->win(zone["ZoneData"].value("Jackpots", Json::array()), game.bet * game.lines);
    if (jackpot.is_null())
        return;
    const double win = jackpot["WinValue"];
    spin["Jackpots"] = Json::array({jackpot});
    spin["WinValue"] = spin["WinValue"].get<double>() + win;
    game.unsettledWin += win;
}

/// On some days the casino gives a few rounds now and then.
void giveRounds(const Casino& casino, Game& game) {
    const Json gift = casino.dayRules.value("GiftRounds", Json::object());
    if (!gift.empty() && game.freeRounds == 0 && game.rounds % gift["EveryRounds"].get<int>() == 0)
        game.giftRounds += gift["Rounds"].get<int>();
}

/// Answers the message about it; null for none.
Json rewardVip(Casino& casino) {
    Json news = casino.vip->countRound(casino.player);
    if (!news.is_null())
        for (auto& reward : news["Data"]["Rewards"]) {
            reward["ActualRewardValue"] = worthOf(casino, reward);
            pay(casino.player, reward["ActualRewardValue"]);
        }
    return news;
}

/// No answer for a spin that the player can't pay.
Json play(Casino& casino, int zoneId, double bet, int lines, const RoundOptions& options) {
    Game& game = casino.games[zoneId];
    settle(casino, game);
    endBonus(casino, game);
    const SlotMachine& machine = machineOf(casino, zoneId);
    const bool isFree = game.freeRounds > 0;
    const bool isGift = !isFree && game.giftRounds > 0;
    const SlotMachine::Round round{.bet = bet,
                                   .lines = lines,
                                   .wish = options.wish,
                                   .wildReels = options.wildReels,
                                   .hasMultiplierReel = options.hasMultiplierReel};
    if (isGift) {
        --game.giftRounds;
        game.bet = giftBetOf(casino);
        game.lines = machine.getMaxLines();
    } else if (!isFree && !takeBet(casino, game, round, machine.getMaxLines(), costOf(casino, machine, zoneId, round),
                                   options.isMaxBet)) {
        return nullptr;
    }
    const Json vipNews = rewardVip(casino);
    const double boost = casino.missions->getMultiplier();  // of all that this round wins, though it may end meanwhile
    Json spin = game.play(machine, *casino.bonusGames, round, boost, casino.random);
    const double addition = countWin(casino, zoneId, spin, boost);
    if (spin.value("WinsJackpot", false))
        payJackpot(casino, zoneId, spin);
    if (!isGift)
        giveRounds(casino, game);
    game.freeWins = isFree ? game.freeWins + spin["WinValue"].get<double>() : 0;
    spin.update({{"Guid", std::to_string(zoneId) + "-" + std::to_string(game.rounds)},
                 {"Bet", game.bet},
                 {"BetLines", game.lines},
                 {"IsScatterTurn", isFree},
                 {"IsFreeTurn", isGift},
                 {"BonusMultiplier", 1},
                 {"BoosterWinValue", addition},
                 {"BoosterMultiplier", boost},
                 {"PlayerZone", describeZone(casino, zoneId)}});
    game.addLateRounds();
    if (spin.contains("SelectionBonus"))
        game.bonusSpin = spin;
    tellNews(casino, spin["PlayerZone"]["Player"]);
    if (!vipNews.is_null())
        spin["PlayerZone"]["Player"]["Messages"].push_back(vipNews);
    game.lastSpin = spin;
    return spin;
}

/// A call doesn't say which spin it asks for. But the player settles each one that he gets before he asks for the next:
/// if the same call comes before that, the answer was lost, and he gets it again. So does who asks for something else
/// when a bonus game waits for him that he hasn't seen.
Json answerSpin(Casino& casino, const Json& call) {
    const int zoneId = call.at(0);
    Game& game = casino.games[zoneId];
    if (!game.unsettledCall.is_null() && (game.unsettledCall == call || !game.bonus.empty())) {
        game.lastSpin["PlayerZone"]["Player"]["Credits"] = casino.player["Credits"];
        return game.lastSpin;
    }
    Json spin = play(casino, zoneId, call.at(1), call.at(2), readOptions(call.at(3)));
    if (!spin.is_null())
        game.unsettledCall = call;
    return spin;
}

Json openZone(Casino& casino, int zoneId) {
    const SlotMachine& machine = machineOf(casino, zoneId);
    Game& game = casino.games[zoneId];
    if (game.rounds == 0)
        game.memory = machine.getFirstMemory();
    settle(casino, game);
    if (const int rounds = std::exchange(casino.roundsToPlace, 0); rounds > 0)
        grantFreeRounds(casino, zoneId, rounds);
    if (BonusGames::hasTakenOffer(game.bonus))
        endBonus(casino, game);
    Json answer = {{"PayTable", machine.getPayTable()},
                   {"BonusOptions", casino.bonusGames->getOptions(bonusGameOf(machine))},
                   {"GameLotteries", machine.getLotteries()},
                   {"PlayerZone", reopenedZone(casino, zoneId)},
                   {"TournamentInfo", tournamentInfo(casino, zoneId)},
                   {"SocialCashback", casino.cashback->describe()}};
    if (const Json own = machine.getMotionGraphs(); !own.is_null()) {
        answer["SpinConfgiuration"]["Configuration"] = casino.spinConfiguration;
        answer["SpinConfgiuration"]["Configuration"].merge_patch(own);
    }
    return answer;
}

void addTournaments(GameServer& server, const SharedCasino& casino) {
    for (const auto& group : casino->dataDictionary["GameZones"])
        for (const auto& zone : group["SubZones"])
            if (zone.value("HasTournament", false))
                casino->tournaments.try_emplace(zone["ZoneId"], zone["ZoneId"]);
    server.setMethod("GetTournamentGameZoneInfo",
                     [casino](const Json& parameters) { return tournamentInfo(*casino, parameters.at(0)); });
    server.setMethod("GetTournamentsLobbyInfo", [casino](const Json&) -> Json {
        Json infos = Json::array();
        for (auto& [zoneId, tournament] : casino->tournaments)
            infos.push_back(tournament.announce());
        return {{"Winners", Json::array()}, {"TournamentsInfo", infos}};
    });
    setClaim(server, "SettleTournamentReward", whoPlays(casino), [casino](const Json& parameters) -> Json {
        auto& rewards = casino->player["PendingTournamentRewards"];
        const auto reward = std::find_if(rewards.begin(), rewards.end(),
                                         [&](const Json& one) { return one["Token"] == parameters.at(0); });
        if (reward == rewards.end())
            return nullptr;
        pay(casino->player, (*reward)["Prize"]);
        rewards.erase(reward);
        return playerOf(*casino);
    });
}

void addBonusGames(GameServer& server, const SharedCasino& casino) {
    server.setMethod("ForcedFinishRound", [casino](const Json& parameters) -> Json {
        Game& game = casino->games[parameters.at(0)];
        endBonus(*casino, game);
        return game.bonusSpin;
    });
    server.setMethod("SettleBonus", [casino](const Json& parameters) -> Json {
        Game& game = casino->games[parameters.at(0)];
        if (game.bonus.empty())  // the player has gone on before his last picks arrived
            return playerOf(*casino);
        const auto multiple = BonusGames::playUpTo(game.bonus, parameters.at(2), parameters.at(1));
        if (!multiple)
            return nullptr;
        game.countBonus(*multiple);
        if (BonusGames::isOver(game.bonus))
            endBonus(*casino, game);
        else if (BonusGames::hasTakenOffer(game.bonus))  // the last offer changes what has been paid
            pay(casino->player, std::exchange(game.bonusWin, 0));
        return playerOf(*casino);
    });
}

/// One field is a part of the last spin: how far the player's picks for his free rounds have come.
void keepField(Game& game, const std::string& field, const Json& value) {
    if (field != "Scatter.ScatterStatus" || !game.lastSpin.is_object() || !game.lastSpin.contains("Scatter")) {
        game.memory[field] = value;
        return;
    }
    const int status = value.is_string() ? std::stoi(value.get<std::string>()) : value.get<int>();
    game.lastSpin["Scatter"]["ScatterStatus"] = status;
    if (game.openScatter.is_object() && game.openScatter.value("LastStatus", -1) == status)
        game.openScatter = nullptr;
}

void addRounds(GameServer& server, const SharedCasino& casino, const std::shared_ptr<SpinCards>& cards) {
    server.setMethod("OpenZone", [=](const Json& parameters) {
        Json answer = openZone(*casino, parameters.at(0));
        cards->open(*casino, parameters.at(0), answer);
        return answer;
    });
    server.setMethod("CreateSpins", [=](const Json& parameters) {
        return cards->deal(*casino, parameters.at(0), parameters.at(1), parameters.at(2));
    });
    server.setMethod("SettleSpins", [=](const Json& parameters) {
        return cards->settle(*casino, parameters.at(0), parameters.at(1));
    });
    server.setMethod("PlayLottery", [casino](const Json& parameters) { return answerSpin(*casino, parameters); });
    // What a game keeps with the server, and what the player picks on the reels: both come with the zone's data.
    server.setMethod("SetStateField", [casino](const Json& parameters) -> Json {
        keepField(casino->games[parameters.at(0)], parameters.at(1), parameters.at(2));
        return nullptr;
    });
    server.setMethod("UpdateLotteryCardProperties", [casino](const Json& parameters) -> Json {
        const int zoneId = parameters.at(0);
        Game& game = casino->games[zoneId];
        const std::string property = parameters.at(1);
        const Json choice = parameters.at(2).at(0);
        game.memory[property] = choice;
        machineOf(*casino, zoneId).choose(game.memory, property, choice);
        if (!game.openScatter.is_null())
            game.chooseFreeRounds(choice.is_string() ? choice.get<std::string>() : "");
        game.lastSpin["PlayerZone"] = describeZone(*casino, zoneId);
        return game.lastSpin;
    });
    server.setMethod("SettleGameLotteryReward", [casino](const Json& parameters) -> Json {
        settle(*casino, casino->games[parameters.at(0)]);
        return {{"Player", playerOf(*casino)},
                {"TournamentInfo", tournamentInfo(*casino, parameters.at(0))},
                {"SocialCashback", casino->cashback->settleRound()}};
    });
}

}  // namespace

double countOpenWins(const Casino& casino) {
    double wins = 0;
    for (const auto& [zoneId, game] : casino.games) {
        wins += game.unsettledWin + game.bonusWin;
        if (game.bonus.empty())
            continue;
        if (BonusGames::hasOffers(game.bonus))
            return std::nan("");
        Json rest = game.bonus;
        wins += game.finishBonus(rest);
    }
    return wins;
}

void openGames(GameServer& server, const SharedCasino& casino, const Json& spinsInAdvance) {
    addRounds(server, casino, std::make_shared<SpinCards>(spinsInAdvance));
    addBonusGames(server, casino);
    addTournaments(server, casino);
}

}  // namespace host
