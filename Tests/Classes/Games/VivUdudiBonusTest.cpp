/*
 * Opens safes in a bonus of two steps: the first decides how many may be chosen, the second what
 * they hold. Clicks are kept as a choice that can be changed until it is complete; then the safes
 * open and settle the server's options in order. The tests build the layout from text, click safes
 * and compare the settled ids, the win and the labels, which show multipliers times the bet of 2.
 */
#include "Classes/Games/VivUdudi/VivUdudiBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Six safes, of which two may be chosen.
struct VivUdudiBonus : BonusStage {
    VivUdudiBonus() {
        const std::string page = "  Node\n    size 1136 640\n";
        std::string safes = "    Menu 1\n", prizes = "    Node 2\n";
        // Safes and prize labels are made in equal number, six each, to match the six multipliers
        // in the decision.
        for (int place = 0; place < 6; ++place) {
            safes += "      SpriteMenuItem\n        position " + std::to_string(100 * place) + " 100\n";
            prizes += "      Label\n        font Arial\n";
        }
        writeLayout("vault.ccbi", "Node\n  size 1136 640\n" + page + page + page + safes + prizes +
                                      "    Label 3\n      font Arial\n" + page + "end\n");
        writeSettings(
            R"({"InterfaceFileName": "vault.ccbi", "TagPaths": {"safes": "1", "prizes": "2", "total": "3"}})");
    }
    static std::vector<Step> decision(bool isFirstPlayed = false) {
        // After a restart the first step counts as selected and the 50 as already opened. Ids are
        // 10 * step + place, so the 50 is 10 and the 5 is 11.
        return {{{{"Selection", 2, true}}, isFirstPlayed ? 0 : -1},
                {{{"Multiplier", 50, isFirstPlayed},
                  {"Multiplier", 5},
                  {"Multiplier", 10},
                  {"Multiplier", 20},
                  {"Multiplier", 30},
                  {"Multiplier", 40}}}};
    }
};

}  // namespace

TEST_F(VivUdudiBonus, opensTheChosenSafesAndSomeOthers) {
    auto* bonus = open<VivUdudiBonusSceneLayer>(decision());
    ASSERT_TRUE(bonus);
    const auto safes = bonus->getSafes()->getChildren()->all<Node>();
    EXPECT_EQ(text(bonus->getPrizeList()->getChildren()->at<Node>(0)), "10");  // the smallest one, for a bet of 2
    bonus->safeClicked(safes[1]);
    EXPECT_EQ(bonus->getChoises(), 2) << "the game hasn't begun";
    bonus->startGameClicked(nullptr);
    step(0.1f, 5);
    // Safes 1 and 4 use up both choices, the second click on 1 frees one again, and 5 takes it.
    // Safes 4 and 5 open with the first two options, 50 and 5.
    for (const int safe : {1, 4, 1, 5, 0})  // the first one is given back, and the last one comes too late
        bonus->safeClicked(safes[static_cast<std::size_t>(safe)]);
    EXPECT_EQ(bonus->getChoises(), 0);
    step(0.1f, 300);
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {10, 1}, {11, 1}}));
    EXPECT_EQ(bonus->getWinValue(), 55);
    // 50 + 5 = 55, and twice that for the bet.
    EXPECT_EQ(text(bonus->getTotal()), "110");
}

TEST_F(VivUdudiBonus, showsItAllOnceMoreAfterARestart) {
    auto* bonus = open<VivUdudiBonusSceneLayer>(decision(true));
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->getChoises(), 0);
    step(0.1f, 300);
    // The earlier pick isn't sent a second time, though its value is still part of the win.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{11, 1}}));
    EXPECT_EQ(bonus->getWinValue(), 55);
    EXPECT_EQ(text(bonus->getTotal()), "110");
}
