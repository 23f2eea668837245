#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace host {

/// How an evening went.
struct EveningReport {
    std::string guest;                // who has played, on what, and over which connection
    std::optional<std::string> find;  // that no player may meet; the evening ends with it
    double seconds = 0;               // that were played
    std::vector<std::string> acts;    // the last ones
    std::map<std::string, int> met;   // games, popups and calls of the server, and how often
};

/// Plays an evening of so many seconds on a new phone, by the seed: in what mood, over what connection, and what is
/// touched when. The same seed plays the same evening.
EveningReport playEvening(std::uint32_t seed, double seconds, const std::string& serverFolder);

/// Plays evenings of twenty minutes, the first one by `seed`, and prints what comes of them; false after a find.
bool playEvenings(int count, std::uint32_t seed, const std::string& serverFolder);

}  // namespace host
