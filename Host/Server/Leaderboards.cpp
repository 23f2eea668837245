/*
 * Makes up a hundred players from lists of names and registers a method that answers two rankings
 * of them, by today's points and by all points. The method owns its copy of the players and lets
 * some of them win before each answer, so their points grow from question to question. The real
 * player is read anew each time through the shared pointer and is added only to the ranked copies.
 */
#include "Host/Server/Leaderboards.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Clock.h"

namespace host {

namespace {

using Json = GameServer::Json;

constexpr int playersCount = 100;

/// Milliseconds since 1970.
long long nextMidnight() {
    constexpr long long day = 24 * 3600 * 1000LL;
    // Division drops the part of the day that has passed, so at midnight itself the answer is the
    // next one. Days are those of UTC.
    return (engine::Clock::microseconds() / 1000 / day + 1) * day;
}

Json makePlayer(const Json& names, int number) {
    // The remainders let short lists serve any number of players. Last names advance by seven, so
    // that they don't run in step with the first names.
    const Json& first = names.at("First").at(number % names.at("First").size());
    const Json& last = names.at("Last").at(number * 7 % names.at("Last").size());
    return {{"UserId", 1000 + number},
            {"SCNMemberKey", std::to_string(1000 + number)},
            {"FirstName", first},
            {"LastName", last},
            {"FullName", first.get<std::string>() + " " + last.get<std::string>()},
            {"Rank", std::to_string(9 + number * 37 % 160)}};
}

/// With the player's own row where his points bring him; only so many of them.
Json ranked(Json players, const Json& player, const char* points, std::size_t most) {
    Json own;
    // What the player lacks becomes null, which sorts below every number.
    for (const char* key : {"UserId", "FirstName", "LastName", "FullName", "Rank", "Points", "PointsDaily"})
        own[key] = player.value(key, Json());
    players.push_back(own);
    std::sort(players.begin(), players.end(),
              [&](const Json& one, const Json& two) { return one.at(points) > two.at(points); });
    if (players.size() > most)
        players.erase(players.begin() + static_cast<std::ptrdiff_t>(most), players.end());
    return players;
}

}  // namespace

void openLeaderboards(GameServer& server, std::shared_ptr<const Json> player, const Json& names) {
    constexpr double bestToday = 250000, bestEver = 98000000, distance = 0.97;
    Json players = Json::array();
    for (int i = 0; i < playersCount; ++i) {
        players.push_back(makePlayer(names, i));
        players.back()["PointsDaily"] = std::floor(bestToday * std::pow(distance, i));
        // 37 and 100 share no factor, so each player gets a different place of the hundred: number
        // 1 has the 38th best sum of all time, but the second best of today.
        players.back()["Points"] = std::floor(bestEver * std::pow(distance, i * 37 % playersCount));
    }
    server.setMethod("GetTopPlayers", [=, question = 0](const Json& parameters) mutable -> Json {
        constexpr int largestWin = 4000;
        ++question;
        for (int i = 0; i < playersCount; ++i) {
            // One player in five wins each time. At the first question these are 3, 8, 13 and so
            // on, and number 3 gets (2307 + 331) % 4000 = 2638.
            const int win = (i * 31 + question * 17) % 5 == 0 ? (i * 769 + question * 331) % largestWin : 0;
            players[i]["PointsDaily"] = players[i]["PointsDaily"].get<double>() + win;
            players[i]["Points"] = players[i]["Points"].get<double>() + win;
        }
        const auto most = parameters.at(0).get<std::size_t>();
        return {{"Today", {{"ExpiredAt", nextMidnight()}, {"Players", ranked(players, *player, "PointsDaily", most)}}},
                {"HallOfFame", {{"Players", ranked(players, *player, "Points", most)}}}};
    });
}

}  // namespace host
