#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace host {

/// What a game pays back of the bets: its shares, which add up to the whole.
struct Payback {
    double lines = 0;       // all that paid rounds win on the reels
    double freeRounds = 0;  // what free ones win there
    double bonus = 0;       // the bonus games of both
    double collected = 0;   // what the player has saved up with his bets
    double deviation = 0;   // how far the whole may be off: in two of three cases less
    double most = 0;        // that one paid round has brought with all that came of it, in bets

    double getWhole() const { return lines + freeRounds + bonus + collected; }
};

/// Plays so many paid rounds of each game on all lines, with what they bring, by the server's rules alone. The player
/// buys nothing, and takes the first of all choices and offers. Progressive jackpots don't count: other players fill
/// them, too.
std::vector<Payback> measurePayback(const std::string& serverFolder, const std::vector<std::string>& games, int rounds,
                                    std::uint32_t seed);

/// All games that the server has.
std::vector<std::string> getGames(const std::string& serverFolder);
/// Prints a line for each game, all of them for no names. Answers whether the server has them.
bool printPayback(const std::string& serverFolder, std::vector<std::string> games, int rounds, std::uint32_t seed);

}  // namespace host
