/*
 * Climbs eight rows of bananas, where the server has marked one of three options in each row.
 * After a first press the climb goes on by itself, one settled option per row, until the
 * congratulations appear. The tests steer the connection through an overridden method, start in
 * the middle or at the end, and take away the level file.
 */
#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct Climb : VeduzaRaradBonusSceneLayer {
    // Overridden so that a test can cut the connection at a chosen moment by setting a field.
    bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
    bool isAtTheEnd() const { return getCongratulationsLayer()->isVisible(); }
    bool isOffline = false;
};

struct VeduzaRaradBonus : OwnBonusStage {
    VeduzaRaradBonus() : OwnBonusStage("veduzararad") {}

    /// The third banana of each row is marked, with 1, 2, 3 and so on.
    static std::vector<Step> rows(int played) {
        std::vector<Step> steps;
        // Played rows have option 2 selected, the others -1 for none. All rows together are worth
        // 1 + 2 + ... + 8 = 36, and the first three 6.
        for (int row = 0; row < 8; ++row)
            steps.push_back(
                {{{"Multiplier", 50}, {"Multiplier", 60}, {"Multiplier", row + 1.0, true}}, row < played ? 2 : -1});
        return steps;
    }
};

}  // namespace

TEST_F(VeduzaRaradBonus, eachRowBringsWhatTheServerHasMarked) {
    auto* bonus = open<Climb>(rows(0));
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.2f);
    bonus->getLeftButton()->activate();
    EXPECT_FALSE(bonus->getLeftButton()->isEnabled());
    // Advances in small steps to stop right after the first row is settled, before the second one
    // can be.
    while (server->settled.empty())
        play(0.1f);
    // The left banana was pressed, yet it brings the marked 1. The 50, which stands first in the
    // list, is shown on another one.
    EXPECT_EQ(text(bonus->getWinNode()->getChildByTag(1)), "X1");
    EXPECT_EQ(text(bonus->getWinNode()->getChildByTag(3)), "X50");

    bonus->isOffline = true;
    play(10);
    EXPECT_EQ(server->settled.size(), 1u) << "the monkey waits for the connection";
    bonus->isOffline = false;
    play(20);
    EXPECT_TRUE(bonus->isAtTheEnd());
    EXPECT_EQ(bonus->getWinValue(), 36);
    ASSERT_EQ(server->settled.size(), 8u);
    // The marked option is at place 2 of its row, so row 3 settles the id 32.
    for (int row = 0; row < 8; ++row)
        EXPECT_EQ(server->settled[static_cast<std::size_t>(row)], std::pair(10L * row + 2, row));
}

TEST_F(VeduzaRaradBonus, goesOnAfterARestart) {
    for (const int played : {3, 8}) {
        // The server outlives each bonus, so its list must be emptied before the next one opens.
        server->settled.clear();
        auto* bonus = open<Climb>(rows(played));
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->isAtTheEnd(), played == 8);
        EXPECT_EQ(bonus->getWinValue(), played == 8 ? 36 : 6);
        EXPECT_EQ(text(bonus->getCollectedLable()), std::to_string(played) + " out of 8");
        play(20);
        EXPECT_TRUE(bonus->isAtTheEnd());
        EXPECT_EQ(bonus->getWinValue(), 36);
        // Rows played before aren't sent again: five remain after 3, and none after 8.
        EXPECT_EQ(server->settled.size(), 8u - static_cast<unsigned>(played));
        bonus->exitGame();
        step();
    }
}

TEST_F(VeduzaRaradBonus, endsWithoutPalms) {
    auto* names = engine::Dictionary::create();
    // The level's name now leads to a file that doesn't exist, so the climb has no map. The bonus
    // must then go to its end instead of hanging.
    names->setObject(engine::String::create("missing.tmx"), "veduzararad_BonusGameLevel.tmx");
    files->setFilenameLookupDictionary(names);
    auto* bonus = open<Climb>(rows(0));
    ASSERT_TRUE(bonus);
    bonus->startGameplayClicked();
    play(0.2f);
    EXPECT_TRUE(bonus->isAtTheEnd());
    // Without the dictionary the level's name stands for itself again.
    files->setFilenameLookupDictionary(nullptr);
}
