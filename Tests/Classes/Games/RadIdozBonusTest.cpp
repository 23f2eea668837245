/*
 * Opens a dice bonus on a layout and settings written here, with rolls decided beforehand, and
 * checks how faces are read, how a swipe throws the dice and how the board keeps the results.
 * openWith() puts the faces into the extra data of the decided steps before it opens the layer.
 * The tests then press the button or move a touch and look at the requests the server has got, the
 * timeline of a die and the sprites on the board.
 */
#include "Classes/Games/Shared/RadIdozBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Input/Touch.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

// The tags 1, 2 and 3 on the fourth page are the paths in "GameplayLayer". On the board, place 0
// has two sprites, while the places 1 and 10 begin empty, so that sprites counted there come from
// rolls.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 1
        size 40 20
    Layout 2
      file die.ccbi
      size 200 100
    Node 3
      Node 0
        Node 1
          Sprite 1
          Sprite 2
            position 30 0
      Node 1
        Node 1
      Node 10
        Node 1
  Node
    size 1136 640
end
)";

struct RadIdozBonus : BonusStage {
    RadIdozBonus() {
        writeLayout("bonus.ccbi", pages);
        std::string die = "Node\n";
        // The names have to fit "Throw %d" of the settings. A throw lasts 0.1 seconds and is over
        // within the half second of wait().
        for (const char* variant : {"1", "2", "3"})
            die += std::string("  timeline Throw ") + variant + "\n    duration 0.1\n";
        writeLayout("die.ccbi", die + "end\n");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi",
                          "GameplayLayer": {"RollDiceButton": "1,1", "DicesCCB": "2", "Dice1CCB": "2", "RoundsResultDicesNode": "3"},
                          "TimelineNames": {"PlayingDiceAnimationTimeline": "Throw %d"}})");
    }
    /// Rolls that the server has decided, with these faces.
    RadIdozBonusSceneLayer* openWith(int count, const char* faces) {
        decide(std::vector<Step>(static_cast<std::size_t>(count), {{{"Multiplier", 1}}, 0}));
        for (const auto* step : rounds->callback->getSelectionBonus()->all<BonusStep>())
            step->getSelected()->setExtraData(String::createWithFormat(R"({"ClientOptions": %s})", faces));
        auto* bonus = open<RadIdozBonusSceneLayer>();
        wait();
        return bonus;
    }
    void wait() { step(0.1f, 5); }
};

}  // namespace

TEST_F(RadIdozBonus, showsFacesThatTheServerAllows) {
    struct {
        const char* faces;
        // Only the first entry of the list counts. A single face, an empty list or a mere number
        // gives 0 and 0.
        int first, second;
    } cases[] = {{R"(["3,4"])", 3, 4}, {R"(["3,4", "4,3"])", 3, 4}, {R"(["3"])", 0, 0}, {"[]", 0, 0}, {"7", 0, 0}};
    auto* bonus = openWith(1, "[]");
    ASSERT_TRUE(bonus);
    auto* option = GameLottery::create();
    for (const auto& [faces, first, second] : cases) {
        option->setExtraData(String::createWithFormat(R"({"ClientOptions": %s})", faces));
        const auto dice = bonus->getDicesFromLottery(option);
        EXPECT_EQ(dice.first, first) << faces;
        EXPECT_EQ(dice.second, second) << faces;
    }
}

TEST_F(RadIdozBonus, throwsTheDiceWhereTheFingerGoes) {
    struct {
        Point from, move;
        // The dice cover 200 × 100 points from the corner. A mostly level swipe throws variant 2,
        // a mostly upright one 3 and a diagonal one 1; a swipe back to the lower left, or one that
        // starts beside the dice, throws nothing.
        const char* thrown;
    } cases[] = {{{50, 50}, {20, 3}, "Throw 2"},
                 {{50, 50}, {3, 20}, "Throw 3"},
                 {{50, 50}, {20, 20}, "Throw 1"},
                 {{50, 50}, {-20, -20}, nullptr},
                 {{500, 50}, {20, 3}, nullptr}};
    for (const auto& [from, move, thrown] : cases) {
        // Two rolls are decided, so one is left for the second move, and only the disabled button
        // can refuse it.
        auto* bonus = openWith(2, R"(["1,2"])");
        ASSERT_TRUE(bonus);
        const Retained<Touch> touch = autoreleased(new Touch(1, from));
        touch->moveTo(from + move);
        bonus->ccTouchMoved(touch);
        EXPECT_EQ(server->settled.size(), thrown ? 1U : 0U);
        bonus->ccTouchMoved(touch);  // the button is disabled, as the dice fly
        EXPECT_EQ(server->settled.size(), thrown ? 1U : 0U);
        // Asked before any time passes, as the timeline is short.
        if (thrown)
            EXPECT_STREQ(CCBUtils::getRunningTimeline(bonus->getDice1CCB())->getCString(), thrown);
        // The next case opens a new bonus on the same server, so its count has to begin at zero.
        server->settled.clear();
        bonus->exitGame();
        step();
    }
}

TEST_F(RadIdozBonus, keepsTheLastTenRollsOnItsBoard) {
    auto* bonus = openWith(12, R"(["1,2"])");
    ASSERT_TRUE(bonus);
    // Counts the sprites of a place, two for a roll.
    const auto dicesAt = [&](int place) {
        return NodeUtils::getChildByTagPath(bonus->getRoundsResultDicesNode(), place, 1)->getChildrenCount();
    };
    for (int roll = 1; roll <= 12; ++roll) {
        bonus->getRollDiceButton()->activate();
        wait();
        EXPECT_EQ(dicesAt(1), 2U);
        // The newest roll takes place 1 and pushes the older ones on, so place 10 fills with the
        // tenth roll; the last two rolls push the oldest off the board.
        EXPECT_EQ(dicesAt(10), roll < 10 ? 0U : 2U) << roll;
    }
    EXPECT_FALSE(bonus->getSummaryLayer()->isVisible());
    // With no rolls left, the same button opens the summary.
    bonus->getRollDiceButton()->activate();
    EXPECT_TRUE(bonus->getSummaryLayer()->isVisible());
}
