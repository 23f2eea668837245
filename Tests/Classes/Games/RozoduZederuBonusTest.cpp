/*
 * Plays a lottery in which the player marks three of six cells and three tickets then open cells
 * one after the other. The layout is generated so that cells, their labels and the payout rows are
 * numbered from 1, and the tests press cells by that number. One test checks that the number of
 * marked cells opened follows the server's decision, and the other that marks can be taken back
 * before the play button is pressed.
 */
#include "Classes/Games/RozoduZederu/RozoduZederuBonusSceneLayer.h"

#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Six cells, of which the player picks three and the tickets open three.
struct Lottery : BonusStage {
    Lottery() {
        std::string cells, labels, payouts;
        for (int cell = 1; cell <= 6; ++cell) {
            cells += "      SpriteMenuItem " + std::to_string(cell) + "\n        size 40 40\n";
            labels += "      Label " + std::to_string(cell) + "\n        font Arial\n";
        }
        // Row n reads "prize n" and lies at the height n * 10 within a node that is itself 5
        // higher. The test reads both the text and the height.
        for (int row = 1; row <= 3; ++row)
            payouts += "      Label " + std::to_string(row) + "\n        text prize " + std::to_string(row) +
                       "\n        position 0 " + std::to_string(row * 10) + "\n";
        writeLayout("lottery.ccbi", "Node\n  size 1136 640\n  Node 1\n    Menu 1\n" + cells + "    Node 2\n" + labels +
                                        "    Node 3\n      position 0 5\n" + payouts +
                                        "    Menu 4\n      SpriteMenuItem 1\n        size 40 40\n    Label 5\n"
                                        "      font Arial\n    Sprite 6\n      visible no\n    Label 7\n"
                                        "      font Arial\nend\n");
        // Paths are given only for the first cell, label and payout, while the layout numbers the
        // others on from there.
        writeSettings(R"({"InterfaceFileName": {"Main": "lottery.ccbi"},
            "Model": {"PicksNumber": "3", "TicketsNumber": "3", "CellsNumber": "6"},
            "TagPath": {"Cell1Button": "1,1,1", "Cell1ButtonLabel": "1,2,1", "Payout1Label": "1,3,1",
                "PlayButton": "1,4,1", "InteractionMenu": "1,1", "WinValueLabel": "1,5", "WinPayoutLineSprite": "1,6",
                "PicksLeftValueLabel": "1,7"}})");
    }
    static void press(Node* button) { static_cast<MenuItem*>(button)->activate(); }
    static Node* cell(RozoduZederuBonusSceneLayer* bonus, int number) {
        return bonus->getInteractionMenu()->getChildByTag(number);
    }
};

}  // namespace

TEST_F(Lottery, opensAsManyChosenCellsAsTheServerHasDecided) {
    // The name of the option is the number of hits. As only three cells are marked, 7 is held to
    // min(7, 3) = 3.
    for (const int winning : {2, 0, 7}) {
        auto* bonus = open<RozoduZederuBonusSceneLayer>({{{{std::to_string(winning).c_str(), 40}}, 0}});
        ASSERT_TRUE(bonus);
        for (const int number : {2, 3, 5})
            press(cell(bonus, number));
        const StrongPointer<Array> chosen = bonus->getSelectedCellButtons();
        press(bonus->getPlayButton());
        press(bonus->getPlayButton());  // once more, as it is closing
        // After 3.3 seconds one ticket has opened one of the six cells. The 7 seconds that follow
        // are for the other two.
        step(0.1f, 33);
        EXPECT_EQ(bonus->getClosedCellButtons()->count(), 5u) << "the first ticket";
        // Strong pointers keep these objects readable after the long step, whatever the bonus does
        // with them at its end. The array is the live one: its count goes from 5 to 3 as the
        // tickets open.
        const StrongPointer<Array> closed = bonus->getClosedCellButtons();
        const StrongPointer<Label> prize = bonus->getWinValueLabel();
        const StrongPointer<Sprite> line = bonus->getWinPayoutLineSprite();
        step(0.1f, 70);
        int open = 0;
        // A marked cell that is no longer among the closed ones has been hit by a ticket.
        for (auto* button : chosen->all<Node>())
            open += !closed->containsObject(button);
        const int expected = std::min(winning, 3);
        EXPECT_EQ(open, expected);
        EXPECT_EQ(closed->count(), 3u);
        EXPECT_EQ(text(prize), expected ? "prize " + std::to_string(expected) : "");
        // Two hits put the line at 2 * 10 + 5 = 25. Without a hit it isn't moved and stays at 0.
        EXPECT_EQ(line->getPositionY(), expected ? expected * 10 + 5 : 0) << "over the prize";
        // The amount comes from the option's value of 40 and is the same however many cells were
        // hit.
        EXPECT_EQ(game->win, 80) << "times the bet";
        EXPECT_EQ(server->settled.size(), 1u);
        server->settled.clear();
        answer(nullptr);
    }
}

TEST_F(Lottery, letsThePlayerChangeHisMind) {
    auto* bonus = open<RozoduZederuBonusSceneLayer>({{{{"1", 40}}, 0}});
    const auto picksLeft = [&] { return text(bonus->getPicksLeftValueLabel()); };
    // A second press on a marked cell takes the mark back, so 1 goes off and on again. With no
    // pick left, cell 4 changes nothing. The last press frees cell 2, which leaves 1 and 3 marked.
    for (const auto& [number, left] : {std::pair(1, "2"), {2, "1"}, {1, "2"}, {1, "1"}, {3, "0"}, {4, "0"}, {2, "1"}}) {
        press(cell(bonus, number));
        EXPECT_EQ(picksLeft(), left) << number;
    }
    press(bonus->getPlayButton());
    step(0.1f, 10);
    EXPECT_EQ(bonus->getClosedCellButtons()->count(), 6u) << "one pick is missing";
}
