/*
 * Keeps the time of a membership inside the player's own Json and derives the rest from it.
 * update() compares the time left with its flags and adds or removes messages when a stage is
 * reached, so it has to be called again as time passes. The flags live in the object, not in the
 * player.
 */
#include "Host/Server/VipMembership.h"

#include <algorithm>
#include <string>

namespace host {

using Json = VipMembership::Json;

static constexpr const char* benefit = "VIPMembership";  // a text that holds JSON

long long VipMembership::getSecondsLeft(const Json& player) {
    const auto benefits = player.find("ActiveBenefits");
    if (benefits == player.end() || !benefits->contains(benefit))
        return 0;
    return Json::parse((*benefits)[benefit].get<std::string>()).value("SecondsLeft", 0LL);
}

void VipMembership::extend(Json& player, double hours) {
    // New time is added to what is left: 1800 seconds and 1.5 hours make 7200.
    const Json content = {{"SecondsLeft", getSecondsLeft(player) + static_cast<long long>(hours * 3600)}};
    player["ActiveBenefits"][benefit] = content.dump();
}

Json VipMembership::openBundle(Json gamesBundle, const Json& player) {
    constexpr double factor = 2;
    // The bundle is a copy, so the caller's stays as it was. The result must not be passed in
    // again, or its values would double twice.
    if (!isActive(player))
        return gamesBundle;
    for (auto& group : gamesBundle["GameZones"])
        for (auto& zone : group["SubZones"])
            zone["MinRank"] = "1";
    for (auto& status : gamesBundle["LoyaltyStatuses"])
        status["FreeCoinsMultiplier"] = status["FreeCoinsMultiplier"].get<double>() * factor;
    for (auto& prize : gamesBundle["RouletteBonus"])
        prize["RewardValue"] = prize["RewardValue"].get<double>() * factor;
    return gamesBundle;
}

void VipMembership::take(Json& player, const Json& message) {
    auto& messages = player["Messages"];
    messages.erase(std::remove_if(messages.begin(), messages.end(),
                                  [&](const Json& other) { return other["Name"] == message["Name"]; }),
                   messages.end());
}

void VipMembership::beginSession(Json& player) const {
    take(player, data["Extension"]);
    take(player, data["End"]);
}

void VipMembership::update(Json& player) {
    const long long left = getSecondsLeft(player);
    const bool endsSoon = left <= data["SecondsToOffer"];
    // The flag is cleared only when no time is left, so the end is told once for each membership.
    if (left == 0 && std::exchange(wasActive, false)) {
        take(player, data["Offer"]);
        player["Messages"].push_back(data["End"]);
    }
    if (left == 0)
        return;
    wasActive = true;
    // The flag comes last in the condition, so it is set only when the hours are really given. It
    // is never cleared: the next time the end is near, the offer follows instead.
    if (endsSoon && data["HoursForFree"] > 0 && !std::exchange(isExtended, true)) {
        extend(player, data["HoursForFree"]);
        player["Messages"].push_back(data["Extension"]);
    } else if (endsSoon && !std::exchange(isOffered, true)) {
        player["Messages"].push_back(data["Offer"]);
    } else if (!endsSoon && std::exchange(isOffered, false)) {  // he has bought it
        take(player, data["Offer"]);
    }
}

Json VipMembership::countRound(const Json& player) {
    // Rounds without a membership aren't counted. With "RoundsToCoins" at 50 the message comes at
    // rounds 50, 100 and so on.
    const bool isDue = isActive(player) && ++rounds % data["RoundsToCoins"].get<int>() == 0;
    return isDue ? data["Coins"] : Json();
}

}  // namespace host
