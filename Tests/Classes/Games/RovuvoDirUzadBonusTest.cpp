/*
 * Plays a bonus in which the player picks a door, another one opens, and he then keeps his door or
 * switches. The fixture calls the layer's click handlers directly and describes the buttons on
 * offer in a short text. One test goes through both steps with repeated clicks, and the other cuts
 * the connection at each decision. Both watch what is settled with the server, which must happen
 * once for a step and only after the second decision.
 */
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadBonusSceneLayer.h"

#include "Engine/Controls/MenuItem.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/GUI/BonusStage.h"

using engine::Node;

namespace {

/// The doors have no timelines: the game goes on without them.
constexpr const char* pages = R"(Node
  Node
  Node
    SpriteMenuItem 1
  Node
    Node 2
      Menu 1
        SpriteMenuItem 1
        SpriteMenuItem 2
        SpriteMenuItem 3
    Node 3
      Menu 1
        SpriteMenuItem 1
        SpriteMenuItem 2
      Menu 2
        SpriteMenuItem 1
        SpriteMenuItem 2
      Menu 3
        SpriteMenuItem 1
        SpriteMenuItem 2
    Label 4
      font Arial
  Node
    Label 1
      font Arial
end
)";

struct DoorsBonus : BonusStage {
    struct Doors : RovuvoDirUzadBonusSceneLayer {
        // The test decides through the flag below whether the layer believes it is offline, and
        // can change it in the middle of a step.
        bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
        bool isOffline = false;
    };

    DoorsBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"StartGameButton": "1",
            "GameButtonsContainer": "2", "GameButtonsContainerConfirm": "3", "WinLabel": "4", "SummaryWinLabel": "1"}})");
    }
    void play(float seconds) { step(0.05f, static_cast<int>(seconds * 20)); }
    void start(const std::vector<Step>& decision) {
        bonus = open<Doors>(decision);
        // The button is pressed only while its page is showing.
        if (bonus->getStartGameButton()->getParent()->isVisible())
            bonus->getStartGameButton()->activate();
        play(0.5f);
    }
    // The handler is called without going through the button, so a second click reaches the layer
    // even if the button would no longer take it.
    void pick(int door) {
        bonus->buttonClickedDoor(bonus->getGameButtonsContainer()->getChildByTag(1)->getChildByTag(door));
    }
    std::vector<Node*> getOffers() const {
        std::vector<Node*> offers;
        for (const auto* menu : bonus->getGameButtonsContainerConfirm()->getChildren()->all<Node>())
            for (auto* button : menu->getChildren()->all<Node>())
                if (button->isVisible())
                    offers.push_back(button);
        return offers;
    }
    /// Door and choice of each.
    std::string offers() const {
        // The menu's tag is the door and the button's tag the choice, "k" to keep it and "s" to
        // switch to it. "1s2k" means that door 2 was picked and the player may change to door 1.
        std::string found;
        for (const auto* button : getOffers())
            found += std::to_string(button->getParent()->getTag()) + (button->getTag() == 1 ? "k" : "s");
        return found;
    }
    std::string win() const { return bonus->getWinLabel()->getString(); }

    Doors* bonus = nullptr;
};

}  // namespace

TEST_F(DoorsBonus, letsThePlayerKeepHisDoorOrSwitch) {
    start({{{{"Multiplier", 20, true}, {"GameOver", 0}}}, {{{"Multiplier", 50}, {"GameOver", 0, true}}}});
    EXPECT_EQ(offers(), "");
    pick(2);
    // The second pick must not count: door 2 remains the one that can be kept.
    pick(1);
    play(3.5f);
    // Either of the two other doors may open, so both outcomes are right: without door 3 the offer
    // is "1s2k", without door 1 it is "2k3s".
    ASSERT_TRUE(offers() == "1s2k" || offers() == "2k3s") << offers();
    EXPECT_TRUE(server->settled.empty());

    auto* offer = getOffers()[0];
    bonus->stairButtonClicked(offer);
    bonus->stairButtonClicked(offer);
    EXPECT_EQ(server->settled.size(), 1u);
    play(1);
    EXPECT_EQ(win(), "20");

    pick(3);
    play(3.5f);
    ASSERT_EQ(getOffers().size(), 2u) << "the next step begins";
    bonus->stairButtonClicked(getOffers()[1]);
    play(3);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    // The first option of step 0 and the second of step 1 are the ones marked as chosen. Which
    // offer the player took makes no difference to them.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {11, 1}}));
}

TEST_F(DoorsBonus, waitsForTheConnection) {
    start({{{{"Multiplier", 20, true}}}});
    // The connection returns before the popup is closed, so whatever closing it starts already
    // finds the layer online.
    const auto comeOnlineAgain = [&] {
        bonus->isOffline = false;
        director->getKeypadDispatcher()->backClicked();  // there is a popup
        play(1);
    };
    bonus->isOffline = true;
    pick(1);
    comeOnlineAgain();
    pick(3);
    // The connection is lost after the pick and before the door opens, which needs no answer from
    // the server.
    bonus->isOffline = true;
    play(3.5f);
    ASSERT_EQ(getOffers().size(), 2u) << "a door opens all the same";
    bonus->stairButtonClicked(getOffers()[0]);
    comeOnlineAgain();
    // The choice made offline was not settled, and both offers are still there so that it can be
    // made again.
    ASSERT_EQ(getOffers().size(), 2u);
    EXPECT_TRUE(server->settled.empty());
    bonus->stairButtonClicked(getOffers()[0]);
    EXPECT_EQ(server->settled.size(), 1u);
}
