#pragma once

/// Whom a leaderboard compares.
enum class SelectedLeaderboard {
    Friends = 1,
    Live = 2,  // today's best players
    HallOfFame = 3,
    None = 4,
};
