/*
 * Drives the tablet and phone control bars with taps, swipes and steps of time, and checks what
 * the game is told and what the bar shows. show() creates a bar, connects it to the recording game
 * and fills it with nodes from a small layout text, whose tags the tests use to find buttons and
 * labels. The positions in that text decide where the taps must land.
 */
#include "Classes/Play/Bars/GameControlBarLayer_Phone.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Tests/Classes/GUI/GUIStage.h"
#include "Tests/Classes/Play/Bars/ControlledGame.h"

namespace {

struct GameControlBar : GUIStage {
    template <class Bar>
    Bar* show() {
        auto* bar = Bar::create();
        bar->setDataSource(game);
        bar->setDelegate(game);
        auto* layout = engine::LayoutReader::readText(R"(Node
  Menu 1
    MenuItem 5
      size 40 40
      position 400 20
    MenuItem 7
      size 100 80
      position 500 10
  Label 10
    font Arial
    fontSize 20
  Label 12
    font Arial
end
)",
                                                      "bar");
        for (auto* child : layout->getChildren()->template all<engine::Node>()) {
            // A node has one parent at a time, so it must leave the layout before it joins the
            // bar. Passing false keeps its actions and callbacks for its new place.
            child->removeFromParentAndCleanup(false);
            bar->addChild(child);
        }
        openScreen()->addChild(bar);
        step();
        return bar;
    }
    engine::Label* label(const engine::Node* bar, int tag) {
        return engine::cast<engine::Label>(bar->getChildByTag(tag));
    }

    StrongPointer<ControlledGame> game = engine::autoreleased(new ControlledGame);
};

}  // namespace

TEST_F(GameControlBar, takesTwoHastyPressesForOne) {
    auto* bar = show<GameControlBarLayer_Tablet>();
    // The middle of item 7, which is 100 by 80 and starts at 500, 10.
    tap({550, 50});
    step(0.1f);
    tap({550, 50});
    // Comes as early as the second tap and is dropped too: told has no 'm', so the pause applies
    // across buttons. The tap after another 0.25 seconds counts again.
    bar->pressMaxBetButton();
    step(0.25f);
    tap({550, 50});
    EXPECT_EQ(game->told, "pp");
    bar->setAutoplayEnabled(true);
    // Follows the last play at once and is ignored, so no 'a' appears, while the stop after it
    // gets through.
    bar->pressAutoPlayButton();
    bar->pressAutoPlayStopButton();
    EXPECT_EQ(game->told, "ppx") << "stopping is never too early";
    bar->deactivateUI();
    tap({420, 40});
    EXPECT_EQ(game->told, "ppx");
}

TEST_F(GameControlBar, fitsLongBetsAndShowsWinsAtOnceWhereTheGameWantsIt) {
    auto* bar = show<GameControlBarLayer_Tablet>();
    const engine::String bet("12,500");
    bar->updateBet(&bet);
    EXPECT_STREQ(label(bar, 10)->getString(), "12,500");
    EXPECT_FLOAT_EQ(label(bar, 10)->getFontSize(), 10);
    // No time passes before the check, so the 300 cannot come from a running animation.
    bar->animateWin(IncreaseNumberBy::create(300, 2, 0), 0);
    EXPECT_STREQ(label(bar, 12)->getString(), "300");
}

TEST_F(GameControlBar, ofPhonesHasPanelsThatAreSwipedIn) {
    auto* bar = show<GameControlBarLayer_Phone>();
    const float right = director->getWinSize().width - 60;
    // Swipes sideways, gives the panels 0.3 seconds to move, and returns whether the fast play and
    // the autoplay panel are open, in this order.
    const auto swiped = [&](engine::Point from, float way) {
        swipe(from, from + engine::Point{way, 0});
        step(0.3f);
        return std::pair(bar->isFastPlayPanelVisible(), bar->isAutoPlayPanelVisible());
    };
    using Open = std::pair<bool, bool>;
    EXPECT_EQ(swiped({150, 50}, 8), Open(false, false)) << "too far from the edge";
    EXPECT_EQ(swiped({90, 50}, 8), Open(true, false));
    // An open panel blocks the other buttons of the menu, but playing stays possible.
    EXPECT_TRUE(bar->getPlayButton()->isEnabled());
    EXPECT_FALSE(engine::cast<engine::MenuItem>(bar->getChildByTag(1)->getChildByTag(5))->isEnabled());
    EXPECT_EQ(swiped({right, 50}, -8), Open(true, true));
    // Closes only the fast play panel; the last check still finds the autoplay panel open.
    bar->deactivateUI();
    EXPECT_FALSE(bar->isFastPlayPanelVisible());
    // Goes the opposite way to the swipe that opened this panel, but at a height of 200 it must
    // have no effect.
    EXPECT_EQ(swiped({right, 200}, 8), Open(false, true)) << "above the bar";
}

TEST_F(GameControlBar, ofPhonesHidesItsPanelsBesideTheScene) {
    auto* bar = show<GameControlBarLayer_Phone>();
    bar->setAnchorPoint(0, 0);
    bar->setScale(0.5f);
    bar->setPositionX(-30);
    bar->updateGUI();
    // Found by its place as the last child, so a bar that adds another child after it breaks this
    // test.
    const auto* block = bar->getChildren()->at<engine::Node>(bar->getChildrenCount() - 1);
    // With half scale and the bar at -30, a local x appears at -30 + 0.5 * x, so the block must
    // stand at 60. To cover the 960 of the game it must be 1920 wide.
    EXPECT_EQ(bar->convertToWorldSpace(block->getPosition()).x, 0);
    EXPECT_EQ(block->getContentSize().width * 0.5f, game->getSize().width);
}
