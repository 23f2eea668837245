#pragma once

#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <random>

#include "Host/Server/ServerClock.h"

namespace host {

/// A server that isn't always polite. It answers null, which says nothing, to whoever has no session; now and then it
/// refuses a call twice, or does what is asked and says nothing of it.
class Manners {
public:
    using Json = nlohmann::json;

    /// `"SessionSeconds"`, and the chances `"Refused"` and `"Silent"` of each call.
    Manners(const Json& settings, std::uint32_t seed) : settings(settings), random(seed) {}

    Json answer(const std::string& method, const std::function<Json()>& serve);

private:
    bool isRefused(const std::string& method);
    bool happens(const char* what) {
        return std::uniform_real_distribution(0.0, 1.0)(random) < settings.value(what, 0.0);
    }

    const Json settings;
    std::mt19937 random;
    ServerClock::time_point login;
    std::map<std::string, int> refusals;  // to come, by method
};

}  // namespace host
