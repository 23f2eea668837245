/*
 * Plays a whole table on the server and keeps it as a list of numbered rounds. The constructor
 * seats the players, fills the pots and plays until the player is next; pick() opens his pot and
 * plays on to his next turn or the end. Both go through open(), which alone moves coins from pots
 * to balances, records the round and passes the turn. describe() turns this state into the answer,
 * and settle() gives the reward out once all pots are empty. The functions at the end connect the
 * table to the server's calls.
 */
#include "Host/Server/CashbackTable.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace host {

using Json = CashbackTable::Json;

enum CardType { Multiplier = 2, ExtraPicks = 3, Direction = 4, Give = 5, Take = 6 };

static constexpr int potsOfAPlayer = 3;
// The same text for every table: the code here only asks whether a time has been set.
static constexpr const char* now = "/Date(1500000000000)/";

CashbackTable::CashbackTable(const Json& player, double coins, std::uint32_t seed) : random(seed) {
    constexpr long long firstOther = 999900001;
    constexpr const char* names[] = {"Paddy", "Fiona", "Sean"};
    id = "table-" + std::to_string(seed);
    playerId = player.at("UserId");
    // The others bring 60 to 130 percent of the player's coins: with 1000, from 600 to 1300 each.
    for (std::size_t index = 0; index < std::size(names); ++index)
        players.push_back(
            {firstOther + static_cast<long long>(index), names[index], std::floor(coins * draw(60, 130) / 100)});
    // The player gets one of four seats; a draw of 3 puts him after the others. This has to happen
    // before fillPots(), which gives pots to those who are seated, and before the first turn is
    // chosen, which is kept as an index into this list.
    players.insert(players.begin() + draw(0, 3), {playerId, player.value("FirstName", "You"), coins});
    fillPots();
    const auto richest = std::max_element(players.begin(), players.end(),
                                          [](auto& one, auto& other) { return one.start < other.start; });
    turn = static_cast<std::size_t>(richest - players.begin());
    letOthersPick();
}

// Both ends can come up.
int CashbackTable::draw(int lowest, int highest) {
    return std::uniform_int_distribution(lowest, highest)(random);
}

void CashbackTable::fillPots() {
    for (const Player& player : players) {
        double rest = player.start;
        for (int pot = 1; pot <= potsOfAPlayer; ++pot) {
            // The last pot takes what is left, so the pots of a player add up to what he brought.
            // With 1000 coins and draws of 20 and 50 they hold 200, 400 and 400. His balance
            // starts at 0, as all his coins are in the pots.
            const double prize = pot == potsOfAPlayer ? rest : std::floor(rest * draw(15, 55) / 100);
            pots.push_back({static_cast<int>(pots.size()) + 1, player.id, prize, {}});
            rest -= prize;
        }
    }
    // The value depends on the type: a factor for the prize, a number of picks, the percentage
    // that the picker keeps, or the percentage that he takes from each of the others. Direction
    // doesn't use it.
    const Card cards[] = {{Multiplier, 3}, {ExtraPicks, 1}, {Direction, 0}, {Give, 50}, {Take, 10}};
    std::vector<std::size_t> order(pots.size());
    std::iota(order.begin(), order.end(), 0);
    // Shuffled indices put the cards on different pots, while the pots stay in the order of their
    // ids.
    std::shuffle(order.begin(), order.end(), random);
    for (std::size_t index = 0; index < std::size(cards); ++index)
        pots[order[index]].card = cards[index];
}

bool CashbackTable::isOver() const {
    return std::all_of(pots.begin(), pots.end(), [](auto& pot) { return pot.isEmpty; });
}

// ---- Rounds

void CashbackTable::letOthersPick() {
    while (!isOver() && !isPlayersTurn()) {
        // Collected anew for each pick, since open() empties one. The pointers hold because no
        // pots are added after fillPots().
        std::vector<Pot*> full;
        for (Pot& pot : pots)
            if (!pot.isEmpty)
                full.push_back(&pot);
        open(*full[static_cast<std::size_t>(draw(0, static_cast<int>(full.size()) - 1))]);
    }
}

static Json describeCard(int type, double value) {
    return type == 0 ? Json() : Json{{"Type", type}, {"Value", value}};
}

void CashbackTable::open(Pot& pot) {
    Player& picker = players[turn];
    // Set before the card is played, so that a Give card shares coins among the other full pots
    // only.
    pot.isEmpty = true;
    picker.balance += pot.prize * (pot.card.type == Multiplier ? pot.card.value : 1);
    const Json opened = {{"Id", pot.id},
                         {"PlayerId", pot.playerId},
                         {"Prize", pot.prize},
                         {"WildCard", describeCard(pot.card.type, pot.card.value)}};
    // The pick that is being made uses up an extra turn before its card can add some. An
    // ExtraPicks card of 1 found with none left thus leaves 1, and the picker stays; his next pick
    // brings it to 0, and the turn passes.
    if (extraTurns > 0)
        --extraTurns;
    play(pot.card, picker);
    // Taken after the card has been played, so these balances include what it gave or took.
    Json balances = Json::array();
    for (const Player& player : players)
        balances.push_back({{"PlayerId", player.id}, {"Balance", player.balance}});
    rounds.push_back({{"Id", rounds.size() + 1},
                      {"PlayerId", picker.id},
                      {"Pot", opened},
                      {"ExtraTurnsLeft", extraTurns},
                      {"BalancesOnFinish", balances}});
    // Going back is a step of one less than the number of players, which keeps the unsigned index
    // from falling below zero: with four, seat 0 goes to (0 + 3) % 4 = 3. A Direction card already
    // counts for this step.
    if (extraTurns == 0)
        turn = (turn + (isClockwise ? 1 : players.size() - 1)) % players.size();
}

void CashbackTable::play(const Card& card, Player& picker) {
    if (card.type == ExtraPicks)
        extraTurns += static_cast<int>(card.value);
    if (card.type == Direction)
        isClockwise = !isClockwise;
    if (card.type == Give) {
        // The prize of this pot is already in the balance. With 1000 coins and a value of 50 he
        // keeps 500, and five full pots get 100 each.
        const double kept = std::floor(picker.balance * card.value / 100);
        const auto full = std::count_if(pots.begin(), pots.end(), [](auto& pot) { return !pot.isEmpty; });
        for (Pot& pot : pots)
            if (!pot.isEmpty)
                pot.prize += std::floor((picker.balance - kept) / static_cast<double>(full));
        picker.balance = kept;
    }
    if (card.type == Take)
        for (Player& other : players)
            if (&other != &picker) {
                // Rounded up to whole coins: at 10 percent, a balance of 200 loses 20 and one of
                // 15 loses 2.
                const double taken = std::ceil(other.balance * card.value / 100);
                other.balance -= taken;
                picker.balance += taken;
            }
}

Json CashbackTable::pick(int potId, int lastRoundId) {
    const auto pot = std::find_if(pots.begin(), pots.end(), [=](auto& one) { return one.id == potId; });
    // A pick counts only if the caller knows the latest round. If he picks after round 4 and the
    // table goes on to round 8, the same call again doesn't match and just gets rounds 5 to 8 once
    // more. An unknown or empty pot changes nothing either.
    if (lastRoundId == static_cast<int>(rounds.size()) && isPlayersTurn() && pot != pots.end() && !pot->isEmpty) {
        open(*pot);
        letOthersPick();
    }
    return describe(lastRoundId);
}

// ---- The table

void CashbackTable::setStatus(const std::string& status) {
    (status == "opened" ? openedTime : seatedTime) = now;
}

/// The richest player gets everything, the last one nothing.
static Json describeRules() {
    // The order matters: describeResults() takes the type for each place by its index, and its own
    // list of rewards has to follow the same places.
    return {{{"Place", 1}, {"Type", "Win"}, {"Pool", "All"}, {"Source", "Actual"}, {"Value", 100}},
            {{"Place", 2}, {"Type", "Win"}, {"Pool", "Player"}, {"Source", "Actual"}, {"Value", 100}},
            {{"Place", 3}, {"Type", "Save"}, {"Pool", "Player"}, {"Source", "Original"}, {"Value", 100}},
            {{"Place", 4}, {"Type", "Loose"}, {"Pool", "Player"}, {"Source", "Actual"}, {"Value", 0}}};
}

Json CashbackTable::describeResults() const {
    auto ranking = players;
    // Sorts a copy, as the turn depends on the order of the seats. Players with equal balances
    // keep that order.
    std::stable_sort(ranking.begin(), ranking.end(),
                     [](auto& one, auto& other) { return one.balance > other.balance; });
    const double all = std::accumulate(players.begin(), players.end(), 0.0,
                                       [](double sum, const Player& player) { return sum + player.balance; });
    // With final balances of 900, 600, 300 and 200, the first gets 2000 and the second 600. The
    // third gets back what he brought, whatever his balance, and the last 0.
    const double rewards[] = {all, ranking[1].balance, ranking[2].start, 0};
    Json results = Json::array();
    for (std::size_t index = 0; index < ranking.size(); ++index)
        results.push_back({{"PlayerId", ranking[index].id},
                           {"Place", index + 1},
                           {"Reward", rewards[index]},
                           {"RewardType", describeRules()[index]["Type"]}});
    return results;
}

Json CashbackTable::describe(int afterRound) const {
    Json seats = Json::array();
    for (const Player& player : players)
        seats.push_back({{"Id", player.id},
                         {"Name", player.name},
                         {"BalanceOnGameStart", player.start},
                         {"Balance", player.balance}});
    // The prize is given as 0 even for full pots; what a pot held is only told by the round that
    // opened it.
    Json onTable = Json::array();
    for (const Pot& pot : pots)  // nobody has seen a pick before the table opens
        onTable.push_back({{"Id", pot.id},
                           {"PlayerId", pot.playerId},
                           {"IsEmpty", pot.isEmpty && !openedTime.empty()},
                           {"Prize", 0}});
    Json later = Json::array();
    for (const Json& round : rounds)
        if (round["Id"] > afterRound)
            later.push_back(round);
    Json table = {{"Id", id},
                  {"TableId", 1},
                  {"LastRoundId", rounds.size()},
                  {"ClockWise", isClockwise},
                  {"ExtraTurnsLeft", extraTurns},
                  {"Players", seats},
                  {"Pots", onTable},
                  {"Rounds", later},
                  {"TotalPlayers", players.size()},
                  {"TotalPots", pots.size()},
                  {"NextRealTurnStrategicPlayerId", -1},
                  {"Settings",
                   {{"Rewards", describeRules()},
                    {"BotTurnRangeFromInMS", 1200},
                    {"BotTurnRangeToInMS", 3000},
                    {"HumanAutoPlayAfterMS", 15000}}}};
    if (!openedTime.empty())
        table["OpenedTime"] = openedTime;
    if (!seatedTime.empty())
        table["SeatedTime"] = seatedTime;
    if (isOver())
        table["Results"] = describeResults();
    return table;
}

double CashbackTable::settle() {
    // The order of the two checks matters: a call before the end returns without marking the table
    // as settled, so the reward can still be had later.
    if (!isOver() || std::exchange(isSettled, true))
        return 0;
    for (const Json& result : describeResults())
        if (result["PlayerId"] == playerId)
            return result["Reward"];
    return 0;
}

void openCashbackTable(GameServer& server, const std::shared_ptr<std::optional<CashbackTable>>& table,
                       const std::function<Json(double)>& pay) {
    const auto read = [](const Json& parameters) { return Json::parse(parameters.at(0).get<std::string>()); };
    // Looks at the shared table at the time of the call, so it follows when the table is replaced
    // or removed. A request with the id of another table doesn't match.
    const auto isAbout = [table](const Json& request) {
        return *table && request.value("MiniGameId", "") == (*table)->getId();
    };
    server.setMethod("StartSocialCashbackMiniGame", [=](const Json& parameters) -> Json {
        const Json request = read(parameters);
        if (isAbout(request))
            (*table)->setStatus(request.at("Status"));
        return Json::object();
    });
    server.setMethod("PlaySocialCashbackMiniGameRound", [=](const Json& parameters) -> Json {
        const Json request = read(parameters);
        if (!isAbout(request))
            return nullptr;
        // Resume gets all rounds from the first one, a pick only those after the round it names.
        return request.contains("Resume") ? (*table)->describe()
                                          : (*table)->pick(request.at("PotId"), request.at("LastRoundId"));
    });
    // Who didn't get the answer asks again, when the table is closed.
    server.setMethod("SettleSocialCashbackMiniGame", [=, answers = Json::object()](const Json& parameters) mutable {
        const Json request = read(parameters);
        const std::string id = request.value("MiniGameId", "");
        if (isAbout(request))
            answers[id] = pay((*table)->settle());
        // When the table is gone or another has taken its place, the answer kept under its id is
        // given again without paying. An id that has no answer gets null.
        return answers.value(id, Json());
    });
}

}  // namespace host
