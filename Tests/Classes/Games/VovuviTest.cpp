/*
 * Spins a field of one row and three columns and watches what is shown while the answer is late,
 * after a failed spin, and after a change of bet. The fixture writes a small layout and settings;
 * tests press the control bar, let time pass and then answer or fail the spin. A message is seen
 * by its scale, a creature by whether its place in the field holds an item.
 */
#include "Classes/Games/Vovuvi/VovuviSceneLayer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct Creatures : VovuviSceneLayer {
    bool shouldCreateTopInfoBarLayer() const override { return false; }
    const engine::Node* getMessage() {
        // The field has no list of children until the first one is added, hence the check before
        // taking it.
        const auto* field = getRaisedGameField();
        return field->getChildren() ? field->getChildren()->at<engine::Node>(0) : nullptr;
    }
    // The message stays in the tree when it is hidden, so its scale tells whether it can be seen.
    bool isMessageSeen() { return getMessage() && getMessage()->getScaleX() > 0; }
};

struct Vovuvi : HostedGame {
    Vovuvi() {
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Node 14
      Sprite 566
        size 30 30
    Node 20
      size 50 150
    Node 21
  Node
    size 960 640
    Menu 1
    Label 12
      font Arial
end
)");
        for (const char* name : {"a.png", "b.png", "luck.png"})
            engine::SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 10, 10}), name);
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({
            "Matrix": {"number of rows on game field": "1", "number of columns on game field": "3",
                       "item names for randomizing": ["a", "b"]},
            "MultiplierFeature": {"TagPaths": {"MultiplierBarMainMeterContainer": "20", "WaveAnimationContainer": "21"}},
            "Popup": {"Messages": {"MessageGoodLuckFramePath": "luck.png"}}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    ~Vovuvi() override { engine::SpriteFrameCache::shared().removeAllFrames(); }

    // Three icons fill the single row. No line wins, so the round can end without a show of
    // winnings.
    void answer() const {
        result(R"({"WinValue": 0, "MatrixStates": [{"WinningLines": [],
                   "Icons": [{"Name": "a"}, {"Name": "b"}, {"Name": "a"}]}]})");
    }
};

}  // namespace

TEST_F(Vovuvi, wishesGoodLuckWhileTheAnswerIsLate) {
    auto* game = host<Creatures>();
    game->getControlBar()->play();
    play(1);
    EXPECT_FALSE(game->isMessageSeen());
    // The message comes somewhere between 1 and 2.8 seconds of waiting.
    play(1.8f);
    EXPECT_TRUE(game->isMessageSeen());
    answer();
    EXPECT_FALSE(game->getItem(0)) << "the message stays for a moment";
    play(1);
    EXPECT_FALSE(game->isMessageSeen());
    EXPECT_TRUE(game->getItem(0));
    play(2);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());

    game->getControlBar()->play();
    play(0.1f);
    // Answered after a tenth of a second, the round shows its creatures without the message's
    // delay and must not bring the message up later.
    answer();
    play(1);
    EXPECT_TRUE(game->getItem(0)) << "it doesn't wait for the message";
    play(3);
    EXPECT_FALSE(game->isMessageSeen());
}

TEST_F(Vovuvi, leavesNoMessageAfterAFailedSpin) {
    auto* game = host<Creatures>();
    game->getControlBar()->play();
    play(2.7f);
    EXPECT_TRUE(game->isMessageSeen());
    failSpin();
    play(3);
    EXPECT_FALSE(game->isMessageSeen());
    // Cancelling the failed round must refill the field that the spin had emptied.
    game->onCancel();
    play(1);
    EXPECT_TRUE(game->getItem(0)) << "creatures come back";

    game->getControlBar()->play();
    play(0.1f);
    failSpin();
    play(1);
    // Retrying goes on with the same round: no second press of the control bar is needed before
    // the answer.
    game->onRetry();
    play(0.5f);
    answer();
    play(4);
    EXPECT_TRUE(game->getItem(0));
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(Vovuvi, showsAnEmptyTankForAHigherBet) {
    // The seven collected winnings belong to the bet of 10.
    visitedBefore(R"({"PlayerZoneData": {"LastBet": 10, "LastBetLines": 10,
                      "CrossRoundAccumulator": {"WinningsCount": 7}}})");
    auto* game = host<Creatures>();
    // The game must open above 10, or there would be no higher bet with an empty tank to compare
    // with.
    ASSERT_GT(game->getGameplayEngine()->getCurrentBet(), 10);
    const auto levelNow = [game] {
        // The wave needs time to reach its new height, so the position is read after 2.5 seconds.
        play(2.5f);
        return game->getWaveAnimationContainer()->getPositionY();
    };
    const float empty = levelNow();
    EXPECT_LE(empty, 10);
    // One step down reaches the bet with the winnings, and the level rises; one step up must bring
    // back exactly the height seen first.
    game->decreaseBet();
    const float collected = levelNow();
    EXPECT_GT(collected, empty);
    game->increaseBet();
    EXPECT_EQ(levelNow(), empty);
}
