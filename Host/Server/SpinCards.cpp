/*
 * Plays spins ahead of time on a copy of the game's rounds and keeps each result as a card. deal()
 * chains the calls of draw(), each going on from the state that the one before left. settle()
 * first matches a whole bulk with findPlayed(), and then pay() books each card at the bet the
 * player chose and writes the state after it into the real game. Settled cards stay in the list,
 * so a repeated bulk is recognised and not paid again.
 */
#include "Host/Server/SpinCards.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Log.h"
#include "Host/Server/CasinoRounds.h"

namespace host {

using Json = SpinCards::Json;

/// Neither is a number for the player; both have signs that a text inside a text has to mask.
static std::string signatureOf(std::size_t number, const char* kind) {
    return engine::format("%s\\%zx\"+/=", kind, std::hash<std::size_t>()(number * 2654435761U));
}

// ---- Dealing

Json SpinCards::draw(Casino& casino, int zoneId, GameRounds& rounds, int lines) {
    constexpr double everyBet = 1;
    const bool isFree = rounds.freeRounds > 0;
    rounds.bet = everyBet;
    // In a free round the lines stay those of the state before it, whatever the caller asks for.
    if (!isFree)
        rounds.lines = lines;
    const SlotMachine::Round round{.bet = everyBet, .lines = rounds.lines};
    Json spin = rounds.play(machineOf(casino, zoneId), *casino.bonusGames, round, 1, casino.random);
    const double bonusWin = rounds.endBonus();
    rounds.addLateRounds();
    Json zone = describeZone(casino, zoneId);
    zone.erase("Player");  // who hasn't played it yet
    zone["ScatterCredits"] = rounds.freeRounds;
    zone["PlayerZoneData"].update(rounds.memory);
    zone["PlayerZoneData"]["ScatterMultiplier"] = rounds.freeMultiplier;
    // Cards are never removed, so the size gives each a new number: the first is "card-1".
    const std::size_t number = cards.size() + 1;
    spin.update({{"Guid", "card-" + std::to_string(number)},
                 {"Bet", everyBet},
                 {"BetLines", rounds.lines},
                 {"BonusWinValue", bonusWin},
                 {"IsScatterTurn", isFree},
                 {"BonusMultiplier", 1},
                 {"BoosterMultiplier", 1},
                 {"LuckySauce", signatureOf(number, "sauce")},
                 {"LuckyBean", signatureOf(number, "bean")},
                 {"PlayerZone", zone}});
    // The rounds are stored as they are after this spin, for pay() and for a later deal() that
    // goes on from here.
    cards.push_back({zoneId, spin, rounds, bonusWin});
    return spin;
}

Json SpinCards::deal(Casino& casino, int zoneId, int lines, const std::string& sauce) {
    const auto last = std::ranges::find_if(
        cards, [&](const Card& card) { return card.zoneId == zoneId && card.spin["LuckySauce"] == sauce; });
    // A copy in both cases, so drawing ahead changes neither the rounds of the game nor those of
    // the card it follows.
    GameRounds rounds = last == cards.end() ? casino.games[zoneId] : last->after;
    Json dealt = Json::array();
    for (int count = settings["Cards"]; count > 0; --count)
        dealt.push_back(draw(casino, zoneId, rounds, lines));
    return dealt;
}

void SpinCards::open(Casino& casino, int zoneId, Json& answer) {
    const Json games = settings.value("Games", Json::array());
    const Json zone = findZone(casino, zoneId);
    if (zone.is_null() || std::ranges::find(games, zone["Name"]) == games.end())
        return;
    answer["Settings"] = Json{{"SemiOfflineSettings", settings["Settings"]}}.dump();
    answer["Cards"] = deal(casino, zoneId, zone["ZoneData"]["MaxCards"], "");
}

// ---- Settling

/// Null when it isn't one that was dealt, as it was dealt.
SpinCards::Card* SpinCards::findPlayed(int zoneId, const Json& played) {
    const auto card = std::ranges::find_if(
        cards, [&](const Card& one) { return one.zoneId == zoneId && one.spin["Guid"] == played.at("CardId"); });
    if (card == cards.end())
        return nullptr;
    const double bet = played.at("Bet");
    const Json& spin = card->spin;
    const std::string options = played.at("CustomOptions");
    // The card was drawn for a bet of 1, so its wins are scaled by the bet and cut to whole coins:
    // 2.5 at a bet of 3 has to be reported as 7. The options are parsed here already, inside the
    // try of settle(), because pay() looks up a value in them and needs an object.
    const bool isSame = bet > 0 && played.at("BetLines") == spin["BetLines"] &&
                        played.at("WinValue") == std::trunc(spin["WinValue"].get<double>() * bet) &&
                        played.at("BonusWinValue") == std::trunc(card->bonusWin * bet) &&
                        played.at("LuckySauce") == spin["LuckySauce"] && played.at("LuckyBean") == spin["LuckyBean"] &&
                        (options.empty() || Json::parse(options).is_object());
    return isSame ? &*card : nullptr;
}

void SpinCards::pay(Casino& casino, Card& card, const Json& played) {
    Game& game = casino.games[card.zoneId];
    const double bet = played.at("Bet");
    const SlotMachine::Round round{.bet = bet, .lines = card.spin["BetLines"]};
    const std::string options = played.at("CustomOptions");
    const bool isMaxBet = !options.empty() && Json::parse(options).value("IsMaxTotalBet", false);
    if (!card.spin["IsScatterTurn"].get<bool>())
        takeBet(casino, game, round, round.lines, bet * round.lines, isMaxBet);
    // The state in the card carries the bet of 1 from draw(), so the game's own bet is saved and
    // put back.
    const double lastBet = game.bet;
    static_cast<GameRounds&>(game) = card.after;
    game.bet = lastBet;
    // The copy takes the win at the player's bet. The card keeps the one for a bet of 1, which
    // findPlayed() needs to check a repeated bulk.
    Json spin = card.spin;
    spin["WinValue"] = played.at("WinValue");
    countWin(casino, card.zoneId, spin, 1);
    host::settle(casino, game);
    host::pay(casino.player, played.at("BonusWinValue"));
    card.isSettled = true;
}

Json SpinCards::settle(Casino& casino, int zoneId, const std::string& bulk) {
    const auto refuse = [&](const char* reason) -> Json {
        engine::log("The server can't settle %s: %s", bulk.c_str(), reason);
        return nullptr;
    };
    std::vector<std::pair<Card*, Json>> played;
    // Nothing is paid until each entry has its card, so one bad entry refuses the whole bulk.
    try {
        for (const Json& one : Json::parse(bulk)) {
            played.emplace_back(findPlayed(zoneId, one), one);
            if (!played.back().first)
                return refuse("these cards weren't dealt");
        }
    } catch (const Json::exception& error) {
        return refuse(error.what());
    }
    // The flag is read just before paying, so a card listed twice in one bulk is paid once. The
    // order of the bulk counts, since each pay() overwrites the rounds of the game.
    for (auto& [card, how] : played)
        if (!card->isSettled)
            pay(casino, *card, how);
    Json zone = describeZone(casino, zoneId);
    zone["TournamentInfo"] = tournamentInfo(casino, zoneId);
    tellNews(casino, zone["Player"]);
    return {{"StatusCode", 1}, {"PlayerZone", zone}};
}

}  // namespace host
