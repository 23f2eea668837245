/*
 * Spins a wheel of sixteen sectors and checks that it stops on the decided one, that the win is
 * counted and how the bonus ends. start() decides the spins, names their options and only then
 * opens the scene. A lone spin runs and returns to the game without a click, while several end on
 * a page that waits for its button. Spins from before a restart are counted at once and not turned
 * again.
 */
#include "Classes/Games/ZodizU3Duvev/ZodizU3DuvevBonusSceneLayer.h"

#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

/// The wheel stands alone, without timelines. The player bets 2.
constexpr const char* pages = R"(Node
  Node
  Node
    Node 1
  Node
    Menu 1
      SpriteMenuItem 5100
  Node
    Node 1
    Label 5000
      font Arial
  Node
    Menu 1
      SpriteMenuItem 5200
end
)";

struct PrizeWheel : BonusStage {
    PrizeWheel() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi",
            "Wheel": {"TagPaths": {"WheelNode": "1", "BackToGameButton": "1,5200"}}})");
    }
    /// Each sector has its number's value.
    static Step spin(int sector, bool isOver = false) {
        std::vector<Option> options;
        for (int i = 1; i <= 16; ++i)
            options.push_back({"Multiplier", static_cast<double>(i), i == sector});
        return {options, isOver ? sector - 1 : -1};
    }
    ZodizU3DuvevBonusSceneLayer* start(const std::vector<Step>& spins) {
        // The options exist once the steps are decided, and their names have to be ready before
        // the scene opens; hence open() gets no steps here. A value of 7 gives a name that ends in
        // "-7".
        decide(spins);
        for (auto* step : rounds->callback->getSelectionBonus()->all<BonusStep>())
            for (auto* option : step->getOptions()->all<GameLottery>())
                option->setName(engine::String::create("7777ZevevOption1-" +
                                                       std::to_string(std::lround(option->getRewardValue()))));
        return open<ZodizU3DuvevBonusSceneLayer>();
    }
    void play(float seconds) { step(0.05f, static_cast<int>(seconds * 20)); }
    /// How far the middle of the sector is from the needle.
    static float distance(const ZodizU3DuvevBonusSceneLayer* bonus, int sector) {
        // A sector is 360 / 16 = 22.5 degrees wide. The middle of sector 1 is at -11.25, that of
        // sector 7 at 123.75, so the wheel has to stand at 236.25 for the latter. The remainder
        // folds whole turns away, and the result lies between 0 and 180.
        const float place = bonus->getWheelNode()->getRotation() + (static_cast<float>(sector) - 1.5f) * 22.5f;
        return std::abs(std::remainder(place, 360.0f));
    }
};

}  // namespace

TEST_F(PrizeWheel, spinsOnceByItselfAndReturns) {
    // The first and the last sector are neighbours on the wheel, where an error by one would show.
    for (const int sector : {1, 7, 16}) {
        auto* bonus = start({spin(sector)});
        play(3);
        EXPECT_TRUE(server->settled.empty());
        // Goes frame by frame, for ten seconds at most, so that the wheel is measured at the
        // moment of settling.
        for (int frame = 0; frame < 200 && server->settled.empty(); ++frame)
            play(0.05f);
        ASSERT_EQ(server->settled.size(), 1u);
        EXPECT_LT(distance(bonus, sector), 1) << sector;
        // The next sector has to begin with an empty list, as both the check after three seconds
        // and the loop look at it.
        server->settled.clear();
        play(2);
        EXPECT_EQ(game->win, 2 * sector);
    }
    EXPECT_EQ(game->endings, 3);
}

TEST_F(PrizeWheel, goesOnWhereThePlayerHasLeft) {
    // The finished spin shows 5 x 2 = 10 at once. The other two follow by themselves within 14
    // seconds, and the button then pays (5 + 3 + 2) x 2.
    auto* bonus = start({spin(5, true), spin(3), spin(2)});
    EXPECT_STREQ(bonus->getWinLabel()->getString(), "10");
    play(14);
    ASSERT_EQ(server->settled.size(), 2u);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    bonus->getBackToGameButton()->activate();
    play(1);
    EXPECT_EQ(game->win, 20);

    // Nothing is left to spin, so the last page is there without any time passing.
    bonus = start({spin(5, true), spin(3, true)});
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    bonus->getBackToGameButton()->activate();
    play(1);
    EXPECT_EQ(game->win, 16);
    EXPECT_EQ(game->endings, 2);
}
