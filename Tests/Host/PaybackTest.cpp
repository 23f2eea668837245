#include "Host/Server/Payback.h"

#include <gtest/gtest.h>

/// So few rounds find only what is far off; `casino --payback` says it exactly.
TEST(Payback, ofEachGameIsAboutWhatItTakes) {
    constexpr int rounds = 1500;
    constexpr double least = 0.9, most = 1, doubt = 4;
    const auto games = host::getGames("Content/Server");
    const auto found = host::measurePayback("Content/Server", games, rounds, 1);
    ASSERT_GT(games.size(), 80U);
    for (std::size_t game = 0; game < games.size(); ++game) {
        const double whole = found[game].getWhole(), mayBeOff = doubt * found[game].deviation;
        EXPECT_GT(whole + mayBeOff, least) << games[game];
        EXPECT_LT(whole - mayBeOff, most) << games[game];
    }
}
