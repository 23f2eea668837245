/*
 * Checks that lowering or raising the number of automatic rounds lands on the next tidy count.
 */
#include "Tests/Classes/Play/PlayedGame.h"

TEST_F(PlayedGame, automaticRoundsHaveTidyCounts) {
    open();
    Autoplay autoplay(*engine);
    autoplay.initialize();
    // From 7 it goes to 5 or 10; 4 stays when lowered, and so does 150 when raised.
    const struct {
        long long count, less, more;
    } cases[] = {{4, 4, 5}, {5, 5, 10}, {7, 5, 10}, {20, 10, 50}, {150, 100, 150}};
    for (const auto& [count, less, more] : cases) {
        session->setAutoPlayRoundsCount(count);
        autoplay.lowerRoundsCount();
        EXPECT_EQ(autoplay.getRoundsCount(), less) << count;
        session->setAutoPlayRoundsCount(count);
        autoplay.raiseRoundsCount();
        EXPECT_EQ(autoplay.getRoundsCount(), more) << count;
    }
}
