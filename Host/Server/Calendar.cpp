/*
 * Measures the whole seconds since passTo() last counted and takes that number from the counters
 * in the player's JSON, in place. Where one reaches zero, a dynamic bonus becomes eligible, and a
 * benefit or message goes. When a day is used up, the post copied at construction refills the
 * lists.
 */
#include "Host/Server/Calendar.h"

#include <algorithm>

namespace host {

using Json = Calendar::Json;

static constexpr long long secondsOfADay = 86400;

Calendar::Calendar(const Json& player)
    : post{{"Messages", player.at("Messages")}, {"PendingRequests", player.at("PendingRequests")}},
      secondsToPost(secondsOfADay) {}

/// Answers whether it has come to its end just now.
static bool countDown(Json& owner, const char* key, long long seconds) {
    const auto left = owner.value(key, 0LL);
    // A counter that is missing or already at zero answers false, so an end is told once. With 5
    // left, 3 seconds leave 2 and answer false; 7 leave 0 and answer true.
    if (left <= 0)
        return false;
    owner[key] = std::max(left - seconds, 0LL);
    return left <= seconds;
}

/// Benefits are texts that hold JSON.
static void endBenefits(Json& benefits, long long seconds) {
    for (auto benefit = benefits.begin(); benefit != benefits.end();) {
        Json content = Json::parse(benefit->get<std::string>());
        const bool isOver = countDown(content, "SecondsLeft", seconds);
        *benefit = content.dump();
        benefit = isOver ? benefits.erase(benefit) : std::next(benefit);
    }
}

void Calendar::passTo(Json& player) {
    const long long seconds = std::chrono::floor<std::chrono::seconds>(ServerClock::now() - last).count();
    if (seconds <= 0)
        return;
    // Moves on by whole seconds only, so the fraction counts next time: calls 0.6 seconds apart
    // pass 0, then 1, and keep 0.2.
    last += std::chrono::seconds(seconds);
    countDown(player, "SecondsToNextBonus", seconds);
    player["SecondsFromLastBonus"] = player.value("SecondsFromLastBonus", 0LL) + seconds;
    for (auto& bonus : player["GameData"]["DynamicBonuses"])
        if (countDown(bonus, "SecondsLeftForNextCollection", seconds))
            bonus["IsEligible"] = true;
    if (player.contains("ActiveBenefits"))
        endBenefits(player["ActiveBenefits"], seconds);
    // Has to come before bringPost(), which skips ids that are still in the list: a message that
    // ends now can come again at once.
    endOffers(player, seconds);
    secondsToPost -= seconds;
    if (secondsToPost > 0)
        return;
    secondsToPost = secondsOfADay;
    bringPost(player);
}

void Calendar::endOffers(Json& player, long long seconds) {
    auto& messages = player["Messages"];
    for (auto message = messages.begin(); message != messages.end();)
        message = countDown(*message, "SecondsLeft", seconds) ? messages.erase(message) : std::next(message);
}

void Calendar::bringPost(Json& player) const {
    for (const auto& [kind, id] : {std::pair("Messages", "Id"), {"PendingRequests", "RequestId"}})
        for (const auto& piece : post[kind]) {
            auto& there = player[kind];
            if (std::ranges::none_of(there, [&, id = id](const Json& other) { return other[id] == piece[id]; }))
                there.push_back(piece);
        }
}

}  // namespace host
