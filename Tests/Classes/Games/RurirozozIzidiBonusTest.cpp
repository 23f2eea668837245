/*
 * Plays a marble bonus by touch: chains roll along a track, the player shoots at them, and a hit
 * costs a life and brings the next option of the decision. The fixture builds the track and the
 * decision, and shoot looks for a marble that a touch can hit. Time has to pass after a hit before
 * another shot counts.
 */
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiBonusSceneLayer.h"

#include "Engine/Input/Touch.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// One track runs straight to the right, above the frog.
struct RurirozozIzidiBonus : BonusStage {
    RurirozozIzidiBonus() {
        const std::string page = "  Node\n    size 1136 640\n", label = "\n        Label 1\n          font Arial\n";
        std::string track = "    Node 33\n";
        // Places lie 100 apart from x = -200, off the left edge, to 1100; place 7 at x = 500 is
        // straight above node 4501.
        for (int place = 0; place <= 13; ++place)
            track += "      Node " + std::to_string(place) + "\n        size 60 60\n        position " +
                     std::to_string(100 * place - 200) + " 500\n";
        writeLayout("marbles.ccbi",
                    "Node\n  size 1136 640\n" + page + page + page + track +
                        "    Node 34\n      Node 4501\n        position 500 100\n    Node 300\n      Node 31" + label +
                        "      Node 32" + label + page + "end\n");
        writeSettings(R"({"InterfaceFileName": "marbles.ccbi"})");
    }
    static std::vector<Step> decision(bool isFirstPlayed = false) {
        return {{{{"Selection", 2}}},
                {{{"ExtraSelection", 1, isFirstPlayed}, {"Multiplier", 10}, {"Multiplier", 5}, {"Multiplier", 3}}}};
    }
    /// At the first marbles that can be hit. Answers whether there were any.
    bool shoot(RurirozozIzidiBonusSceneLayer* bonus) {
        // Kept by value, so that a hit can't change the list under the loop. Even before the
        // chains come there must be an entry for the one track.
        const auto lines = bonus->getChains().getBalls();
        for (const auto& ball : lines[0]) {
            const StrongPointer<Touch> touch = autoreleased(new Touch(1, {ball.position.x, ball.position.y}));
            // A touch that isn't taken gets no end. One that is taken but sets off no fire is
            // followed by a try at the next marble.
            if (!bonus->ccTouchBegan(touch))
                continue;
            bonus->ccTouchEnded(touch);
            if (bonus->getChains().isFireSeen())
                return true;
        }
        return false;
    }
};

}  // namespace

TEST_F(RurirozozIzidiBonus, burstsMarblesUntilNoBallIsLeft) {
    auto* bonus = open<RurirozozIzidiBonusSceneLayer>(decision());
    ASSERT_TRUE(bonus);
    EXPECT_FALSE(shoot(bonus)) << "the chains haven't come yet";
    bonus->startButtonClicked(nullptr);
    bonus->startButtonClicked(nullptr);
    step(0.02f, 160);
    // There are two lives at first. The extra selection costs one and gives one, so 2 stay; the 10
    // and the 5 use them up, and the 3 is left unplayed.
    const struct {
        const char* left;
        double win;
    } picks[] = {{"2", 0}, {"1", 10}, {"0", 15}};
    for (const auto& [left, win] : picks) {
        ASSERT_TRUE(shoot(bonus));
        EXPECT_FALSE(shoot(bonus)) << "one at a time";
        step(0.02f, 200);
        EXPECT_EQ(text(bonus->getLivesLabel()), left);
        EXPECT_EQ(bonus->getWinValue(), win);
    }
    EXPECT_FALSE(shoot(bonus));
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{10, 1}, {11, 1}, {12, 1}}));
}

TEST_F(RurirozozIzidiBonus, goesOnAfterARestart) {
    auto* bonus = open<RurirozozIzidiBonusSceneLayer>(decision(true));
    ASSERT_TRUE(bonus);
    // The extra selection counts as played, 2 - 1 + 1 = 2 lives, so the next hit brings the 10.
    EXPECT_EQ(text(bonus->getLivesLabel()), "2");
    step(0.02f, 10);
    ASSERT_TRUE(shoot(bonus));
    step(0.5f, 12);  // a slow phone
    EXPECT_EQ(bonus->getWinValue(), 10);
    EXPECT_EQ(bonus->getLives(), 1);
}
