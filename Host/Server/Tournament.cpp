/*
 * Runs a tournament against made-up players whose points grow with the time that has passed, not
 * with rounds. No timer drives it: each public method calls letOthersPlay() first, which brings
 * the points up to date and, past the end, rewards the player and begins the next tournament.
 * getId() and getBaseInfo() read the state as it is and rely on that call.
 */
#include "Host/Server/Tournament.h"

#include <algorithm>

namespace host {

using Json = Tournament::Json;
using namespace std::chrono_literals;

static constexpr auto duration = 10min;

/// The last place of each group with its coins.
static constexpr std::pair<int, double> prizes[] = {{1, 250000}, {3, 100000}, {10, 20000}};

Tournament::Tournament(int zoneId) : zoneId(zoneId) {
    begin();
}

void Tournament::begin() {
    // The number is part of the id, the name and the speed of the others, so it changes with each
    // tournament.
    ++number;
    ownPoints = 0;
    lastMove = Clock::now();
    end = lastMove + duration;
    constexpr const char* names[] = {"Mia", "Leon", "Ava", "Noah", "Zoe", "Max",
                                     "Ida", "Tom",  "Eva", "Sam",  "Lea", "Ben"};
    entries.clear();
    for (const char* name : names) {
        const auto place = static_cast<long long>(entries.size());
        // The others start 4300 points apart, from 52000 for the first down to 4700 for the
        // twelfth.
        entries.push_back({9000 + place, name, 840, static_cast<double>(52000 - place * 4300)});
    }
}

void Tournament::letOthersPlay() {
    const auto now = Clock::now();
    if (now >= end) {
        // The reward has to come first, because begin() clears the player's points and changes the
        // number that the reward names. However long the pause was, only one new tournament
        // begins, and it runs from now.
        rewardPlayer();
        begin();
    }
    const auto seconds = std::chrono::duration<double>(now - lastMove).count();
    lastMove = now;
    // Each one gains 20 to 49 points a second: in tournament 1 the entry with index 5 gets 20 + 36
    // % 30 = 26.
    for (std::size_t index = 0; index < entries.size(); ++index)
        entries[index].points +=
            seconds * static_cast<double>(20 + (index * 7 + static_cast<std::size_t>(number)) % 30);
}

void Tournament::rewardPlayer() {
    // Only those with more points are ahead, so a tie goes to the player.
    const auto better =
        std::count_if(entries.begin(), entries.end(), [this](const Entry& entry) { return entry.points > ownPoints; });
    const auto place = static_cast<int>(better) + 1;
    // The groups are sorted by their last place, so the first that reaches far enough is his:
    // place 5 falls into the group up to 10 and wins 20000, place 11 wins nothing.
    const auto* prize =
        std::find_if(std::begin(prizes), std::end(prizes), [=](const auto& one) { return place <= one.first; });
    if (ownPoints > 0 && prize != std::end(prizes))
        reward = {{"Token", getId()},
                  {"TournamentName", getBaseInfo()["Name"]},
                  {"WinningPlace", place},
                  {"Prize", prize->second},
                  {"PrizeTypeId", 1}};
}

Json Tournament::takeReward() {
    letOthersPlay();
    return std::exchange(reward, nullptr);
}

void Tournament::addPoints(double points) {
    // Called before adding, so that a win after the end counts for the new tournament and not for
    // the one that is over.
    letOthersPlay();
    ownPoints += points;
}

std::string Tournament::getId() const {
    return std::to_string(zoneId) + "-" + std::to_string(number);
}

Json Tournament::getBaseInfo() const {
    const auto left = std::chrono::duration_cast<std::chrono::seconds>(end - Clock::now()).count();
    return {{"Name", "Gold Rush " + std::to_string(number)},
            {"GameZoneIds", {zoneId}},
            {"NumberOfWinPlaces", 10},
            {"SecondsToFinish", left},
            {"TotalSeconds", std::chrono::seconds(duration).count()}};
}

Json Tournament::announce() {
    letOthersPlay();
    Json info = getBaseInfo();
    // The prize pool is the sum of the table above: 250000 + 2 * 100000 + 7 * 20000 = 590000. It
    // has to change with the table, as does the number of winning places in getBaseInfo().
    info.update({{"Id", getId()},
                 {"DefaultGameZoneId", zoneId},
                 {"IsEligible", true},
                 {"HasAlreadyJoined", ownPoints > 0},
                 {"Priority", 1},
                 {"SecondsToStart", 0},
                 {"TotalPrizePool", 590000},
                 {"TotalJackpot", 0},
                 {"MininumRank", 1},
                 {"EntryType", 0}});
    return info;
}

static Json listPrizes() {
    Json list = Json::array();
    // Each group begins after the last place of the one before: 1 to 1, 2 to 3, 4 to 10.
    int place = 1;
    for (const auto& [lastPlace, prize] : prizes) {
        list.push_back({{"FromPlace", place}, {"ToPlace", lastPlace}, {"Prize", prize}});
        place = lastPlace + 1;
    }
    return list;
}

Json Tournament::describe(const Json& player) {
    letOthersPlay();
    // The player is added to a copy, so he never becomes one of the entries that gain points by
    // themselves.
    auto all = entries;
    if (ownPoints > 0)
        all.push_back({player.at("UserId"), player.value("FirstName", "You"), 840, ownPoints});
    std::sort(all.begin(), all.end(), [](const Entry& one, const Entry& other) { return one.points > other.points; });
    Json positions = Json::array();
    for (const Entry& entry : all)
        positions.push_back({{"PlayerId", entry.playerId},
                             {"FirstName", entry.name},
                             {"CountryId", entry.countryId},
                             {"Place", positions.size() + 1},
                             {"Score", entry.points}});
    // Until then he stands at the end with place 0 and isn't counted among the participants.
    if (ownPoints <= 0)  // he joins with his first win
        positions.push_back({{"PlayerId", player.at("UserId")}, {"FirstName", "You"}, {"Place", 0}, {"Score", 0}});
    return {{"TournamentBaseInfo", getBaseInfo()},
            {"PositionSegment", {{"Positions", positions}}},
            {"TournamentSegmentInfo",
             {{"TournamentId", getId()},
              {"FromRank", 1},
              {"ToRank", 100},
              {"NumberOfParticipants", all.size()},
              {"Prizes", listPrizes()}}}};
}

}  // namespace host
