#pragma once

#include <nlohmann/json.hpp>

#include "Host/Server/ServerClock.h"

namespace host {

/// Lets time pass for the player: what he waits for comes nearer, offers and benefits end, and each day brings the same
/// messages and gifts again.
class Calendar {
public:
    using Json = nlohmann::json;

    /// With the messages and gifts of each day.
    explicit Calendar(const Json& player);

    void passTo(Json& player);

private:
    static void endOffers(Json& player, long long seconds);
    void bringPost(Json& player) const;

    const Json post;
    long long secondsToPost;
    ServerClock::time_point last = ServerClock::now();
};

}  // namespace host
