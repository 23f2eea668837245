/*
 * Fills a bar of points at random while the player bets, and lets a share of each bet grow a
 * prize. countRound() moves both until the bar is full and then puts a table into the shared
 * optional. From then on it changes nothing until begin() empties the optional again.
 */
#include "Host/Server/SocialCashback.h"

#include <cmath>

namespace host {

using Json = SocialCashback::Json;

SocialCashback::SocialCashback(const Json& data, std::uint32_t seed) : data(data), random(seed) {
    begin();
    points = data.at("FirstPoints");  // a new player has a start
}

void SocialCashback::begin() {
    ++cycle;
    prize = data.at("SmallestPrize");
    points = 0;
    received = Json::array();
    // Only the optional is emptied. The pointer stays the same, so whoever holds it from
    // getTable() sees the table go.
    table->reset();
}

Json SocialCashback::describe() const {
    Json instance = {{"InstanceId", cycle},
                     {"CycleId", cycle},
                     {"ProfileId", 1},
                     {"AccumulatedPrize", prize},
                     {"AccumulatedPoints", points},
                     {"TotalPoints", data.at("TotalPoints")}};
    if (*table)
        instance["MiniGame"] = (*table)->describe();
    return {{"GoalResetGraceReminderSeconds", data.at("GraceSeconds")},
            {"Profile", data.at("Profile")},
            {"Instance", instance}};
}

Json SocialCashback::settleRound() {
    Json state = describe();
    // The list is handed out and emptied in one step, so each gift is told once.
    state["ReceivedPoints"] = std::exchange(received, Json::array());
    return state;
}

void SocialCashback::countRound(const Json& player, double totalBet) {
    if (*table)
        return;
    const double total = data.at("TotalPoints");
    // Only whole coins are added: at 1 percent a bet of 250 brings 2, not 2.5.
    prize += std::floor(totalBet * data.at("Profile").at("ContributePercentageRangeFrom").get<double>() / 100);
    const auto senders = std::uniform_int_distribution(0, data.at("MostSenders").get<int>())(random);
    for (int sender = 0; sender < senders && points < total; ++sender) {
        // A gift is 2 to 5 percent of the bar, cut to what is missing: at 980 of 1000 points a
        // gift of 40 becomes 20.
        const double sent = std::min(total - points, std::uniform_int_distribution(2, 5)(random) * total / 100);
        points += sent;
        received.push_back({{"Points", sent}});
    }
    if (points >= total)
        table->emplace(player, prize, random());
}

Json SocialCashback::answerPoll(long mask) const {
    enum { LobbyCashback = 1, KeepAlive = 4 };
    Json answer = Json::object();
    if (mask & LobbyCashback)
        answer["SocialCashback"] = describe();
    if (mask & KeepAlive)
        answer["KeepAlive"] = {{"GoalResetGraceReminderSeconds", data.at("GraceSeconds")}};
    return answer;
}

}  // namespace host
