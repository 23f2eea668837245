/*
 * Opens a bonus in which a sliding finger picks dancers, and checks the win, the picks left and
 * what the server is told. The layout puts three dancers in a row, and decision() fixes the prizes
 * in the order of the picks, whichever dancer is chosen. slide() makes one whole gesture and waits
 * for its effects.
 */
#include "Classes/Games/RarurIruriv/RarurIrurivBonusSceneLayer.h"

#include "Engine/Input/Touch.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Three dancers in a row, each 100 wide.
struct RarurIrurivBonus : BonusStage {
    RarurIrurivBonus() {
        const std::string page = "  Node\n    size 1136 640\n", label = "      Label\n        font Arial\n";
        std::string dancers = "    Node 1\n", rewards = "    Node 2\n";
        // The dancers begin at 100, 200 and 300, so the tests touch them at 120, 220 and 320.
        for (const int x : {100, 200, 300}) {
            dancers +=
                "      Node\n        position " + std::to_string(x) + " 100\n        Node 7\n          size 90 90\n";
            rewards += "      Node\n        Label 1\n          font Arial\n";
        }
        // Indentation makes the tree: the dancers, the rewards and the label belong to the third
        // of five pages.
        writeLayout("disco.ccbi", "Node\n  size 1136 640\n" + page + page + page + dancers + rewards +
                                      "    Label 3\n      font Arial\n" + page + page + "end\n");
        writeSettings(R"({"InterfaceFileName": "disco.ccbi", "GameplayPage": {"dancersCCBNodeTagPath": "1",
            "pickRewardLabelsNodeTagPath": "2", "picksLabelTagPath": "3"},
            "GameplayConstants": {"proceedToNextRoundDelay": "0.2"}})");
    }
    // Two picks are granted for three prizes, so the last is never reached. With `isFirstPlayed`
    // the state is that of a game left after its first pick.
    static std::vector<Step> decision(bool isFirstPlayed = false) {
        return {{{{"Selection", 2, true}}, isFirstPlayed ? 0 : -1},
                {{{"Multiplier", 10, isFirstPlayed}, {"BonusMultiplier", 2}, {"Scatter", 5}}}};
    }
    void slide(RarurIrurivBonusSceneLayer* bonus, std::initializer_list<float> places) {
        // The touch begins at the first place, so the list must not be empty.
        const StrongPointer<Touch> touch = autoreleased(new Touch(1, {*places.begin(), 120}));
        bonus->ccTouchBegan(touch);
        for (const float x : places) {
            touch->moveTo({x, 120});
            bonus->ccTouchMoved(touch);
        }
        bonus->ccTouchEnded(touch);
        // Waits 0.4 seconds, longer than the delay of 0.2 before the next round.
        step(0.1f, 4);
    }
};

}  // namespace

TEST_F(RarurIrurivBonus, asksTheDancerWhereTheFingerLeaves) {
    auto* bonus = open<RarurIrurivBonusSceneLayer>(decision());
    ASSERT_TRUE(bonus);
    bonus->startButtonClicked(nullptr);
    // The finger passes two dancers and leaves at the third, who alone is asked.
    slide(bonus, {120, 220, 320});
    EXPECT_EQ(bonus->calculateWinSum(), 10 * 2);
    EXPECT_EQ(text(bonus->getPicksCountLabel()), "1");
    slide(bonus, {120, 320});  // he has danced
    EXPECT_EQ(bonus->getPicksAmount(), 1);
    slide(bonus, {120});
    // The bonus multiplier of 2 is added to one: 20 becomes 20 * 3.
    EXPECT_EQ(bonus->calculateWinSum(), 10 * 2 * 3);
    slide(bonus, {220});  // no picks are left
    EXPECT_EQ(bonus->getFreeSpinsAmount(), 0);
    // One entry is for the selection and two are for the picks; the refused slides have sent
    // nothing.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {10, 1}, {11, 1}}));
}

TEST_F(RarurIrurivBonus, goesOnAfterARestart) {
    auto* bonus = open<RarurIrurivBonusSceneLayer>(decision(true));
    ASSERT_TRUE(bonus);
    // The first prize counts again without the start button.
    EXPECT_EQ(bonus->calculateWinSum(), 10 * 2);
    EXPECT_EQ(bonus->getPicksAmount(), 1);
    slide(bonus, {320});  // the last one has danced
    EXPECT_EQ(bonus->getPicksAmount(), 1);
    slide(bonus, {120});
    EXPECT_EQ(bonus->calculateWinSum(), 10 * 2 * 3);
}
