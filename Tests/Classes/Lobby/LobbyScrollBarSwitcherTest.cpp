/*
 * Checks when the scroll bar nodes are shown and hidden as scroll offsets, drags, popups and time
 * go by. A scroll shows them once it has gone further than 0.08, and 2 seconds without one hide
 * them again.
 */
#include "Classes/Lobby/LobbyScrollBarSwitcher.h"

#include "Tests/Classes/GUI/GUIStage.h"

using engine::Array;
using engine::Node;

namespace {

struct ScrollBarSwitcher : GUIStage {
    ScrollBarSwitcher() {
        for (Node* node : {bar, dots})
            scene->addChild(node);
        switcher = LobbyScrollBarSwitcher::create(0.08f, 0.5f, 2, Array::create({bar}));
    }
    Node* bar = Node::create();
    Node* dots = Node::create();
    StrongPointer<LobbyScrollBarSwitcher> switcher;
};

}  // namespace

TEST_F(ScrollBarSwitcher, showsTheBarWhileThePlayerScrolls) {
    EXPECT_FALSE(bar->isVisible());
    switcher->tableScrolled(0.05f);
    EXPECT_FALSE(bar->isVisible());
    switcher->tableScrolled(0.1f);
    EXPECT_TRUE(bar->isVisible());
    switcher->addTarget(dots);
    EXPECT_TRUE(dots->isVisible());
    step(1.5f);
    // This scroll starts the 2 seconds anew: after 1.5 the bar is still there, after 2.5 it is
    // gone.
    switcher->tableScrolled(0.95f);
    step(1.5f);
    EXPECT_TRUE(bar->isVisible()) << "one idle time after the last scroll";
    step(1);
    EXPECT_FALSE(bar->isVisible() || dots->isVisible());

    // The offset begins anew after the last page.
    switcher->tableScrolled(0.02f);
    // From 0.95 over the end to 0.02 is 0.07, short of 0.08; going on to 0.05 makes it 0.10.
    EXPECT_FALSE(bar->isVisible());
    switcher->tableScrolled(0.05f);
    EXPECT_TRUE(bar->isVisible());
}

TEST_F(ScrollBarSwitcher, staysWhileItIsDraggedAndGoesForAPopup) {
    switcher->tableScrolled(0.5f);
    switcher->barDragStarted();
    // Five seconds are more than the idle time, so it is the drag that holds the bar.
    step(5);
    EXPECT_TRUE(bar->isVisible());
    switcher->barDragEnded();
    step(1);
    EXPECT_TRUE(bar->isVisible());
    switcher->popupPushedToScreen();
    EXPECT_FALSE(bar->isVisible());
    switcher->tableScrolled(0.5f);
    EXPECT_FALSE(bar->isVisible()) << "it counts from where it was hidden";
}
