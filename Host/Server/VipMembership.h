#pragma once

#include <nlohmann/json.hpp>

namespace host {

/// What a VIP gets while his time lasts, and how it ends: it is extended once for free, then he can buy more of it.
class VipMembership {
public:
    using Json = nlohmann::json;

    /// The messages, and when they come.
    explicit VipMembership(Json data) : data(std::move(data)) {}

    static bool isActive(const Json& player) { return getSecondsLeft(player) > 0; }
    static double getExperienceFactor(const Json& player) { return isActive(player) ? 2 : 1; }
    static void extend(Json& player, double hours);

    /// As the player finds it: all games are open to a VIP, and whatever he is given is worth twice as much.
    static Json openBundle(Json gamesBundle, const Json& player);

    /// For a player who logs in: what he was told before is over.
    void beginSession(Json& player) const;
    /// Some time has passed for him.
    void update(Json& player);
    /// The message that tells of the coins for so many rounds; null in between.
    Json countRound(const Json& player);

private:
    static long long getSecondsLeft(const Json& player);
    static void take(Json& player, const Json& message);

    const Json data;
    bool wasActive = false, isExtended = false, isOffered = false;
    int rounds = 0;
};

}  // namespace host
