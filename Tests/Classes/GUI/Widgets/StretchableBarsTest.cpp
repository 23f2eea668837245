/*
 * Checks bars that stretch between two end caps, progress bars made of two of them, and scroll
 * bars with a handle to drag. A bar's length is that of its middle, so its whole width is the
 * length plus both caps, and most expected numbers follow from this. The scroll bar tests send
 * touches and read the delegate's calls as a string. The sprites have sizes but no textures, as
 * nothing is judged by its looks.
 */
#include "Classes/GUI/Widgets/ProgressBar.h"
#include "Classes/GUI/Widgets/ScrollBar.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

struct StretchableBars : GUIStage {
    /// Caps of that length, and a thickness of 10.
    static StretchableSpriteBar* bar(float cap, float decoration = 0) {
        const auto frame = [](float width, float height) {
            return SpriteFrame::create(nullptr, {0, 0, width, height}, false, {}, {width, height});
        };
        return StretchableSpriteBar::create(frame(cap, 10), frame(4, 8), frame(cap, 10),
                                            decoration > 0 ? frame(decoration, 4) : nullptr);
    }
};

struct ScrollBars : StretchableBars {
    // Writes < for the start of a drag, - for a movement and > for the end.
    struct Ear : Object, ScrollBarDelegate {
        void scrollBarDragStarted(ScrollBar*) override { heard += "<"; }
        void scrollBarDragged(ScrollBar*) override { heard += "-"; }
        void scrollBarDragEnded(ScrollBar*) override { heard += ">"; }
        std::string heard;
    };

    ScrollBars() {
        scroll->setLength(100);
        scroll->setAnchorPoint(0, 0);
        scroll->setHandleSize(0.25f);
        screen->addChild(scroll);
        step();
    }

    engine::Layer* screen = openScreen();
    // Has to stand before the scroll bar, whose initializer already uses it.
    StrongPointer<Ear> ear = autoreleased(new Ear);
    ScrollBar* scroll = ScrollBar::create(bar(4), bar(2), ear);
};

}  // namespace

TEST_F(StretchableBars, stretchBetweenTheirCaps) {
    auto* bare = bar(6);
    EXPECT_EQ(bare->getContentSize(), (Size{12, 10}));
    auto* decorated = bar(6, 20);
    decorated->setLength(70);
    EXPECT_EQ(decorated->getContentSize(), (Size{82, 10}));
    const auto* children = decorated->getChildren();
    ASSERT_EQ(children->count(), 6);
    // The caps and the middle come first: 0, 6 and 6 + 70. Three decorations of 20 fit into 70,
    // and half of the 10 left over goes before them, so they start at 11.
    const float left[] = {0, 6, 76, 11, 31, 51};
    for (int i = 0; i < 6; ++i)
        EXPECT_EQ(children->at<Node>(i)->getBoundingBox().minX(), left[i]) << i;
    EXPECT_FLOAT_EQ(children->at<Node>(1)->getSizeScaled().width, 70);
    decorated->setColor({255, 0, 0});
    // A negative length leaves no room for decorations, but the three basic parts stay.
    decorated->setLength(-5);
    EXPECT_EQ(children->count(), 3);
    decorated->setLength(20);
    // This decoration was added after the colour was set and must take it over.
    EXPECT_EQ(children->at<Sprite>(3)->getDisplayedColor(), (Color3{255, 0, 0}));
    EXPECT_FALSE(StretchableSpriteBar::create("no", "such", "frames"));
}

TEST_F(StretchableBars, areFilledByTheirProgress) {
    auto* background = bar(12);
    auto* fill = bar(10);
    auto* progress = ProgressBar::create(background, fill, nullptr);
    progress->setLength(80);
    EXPECT_EQ(background->getLength(), 80);
    // The caps are 12 and 10 long, so the fill starts 2 in to be centred.
    EXPECT_EQ(fill->getPositionX(), 2);
    // A full fill is 80 + 20 = 100 wide. Half of it is 50, which leaves 30 between the caps. 0.05
    // gives 5, less than the caps need, so the length is 0 and the bar is squeezed to 5 / 20.
    // Values outside 0 to 1 are clamped.
    const struct {
        float progress, length, scale;
    } cases[] = {{0.05f, 0, 0.25f}, {0.5f, 30, 1}, {2, 80, 1}, {-1, 0, 0}};
    for (const auto& one : cases) {
        progress->setProgress(one.progress);
        EXPECT_FLOAT_EQ(fill->getLength(), one.length) << one.progress;
        EXPECT_FLOAT_EQ(fill->getScaleX(), one.scale) << one.progress;
    }
    scene->addChild(progress);
    // The action counts in percent, the bar from 0 to 1.
    progress->runAction(ProgressTo::create(1, 50));
    step(0.25f, 6);
    EXPECT_FLOAT_EQ(progress->getProgress(), 0.5f);
    EXPECT_EQ(progress->getLocationOfBarTip(ProgressBar::Space::Own), (Point{62, 5}));
    EXPECT_FALSE(ProgressBar::create(background, nullptr, nullptr));
}

TEST_F(StretchableBars, coverASizeWithoutDistortedCaps) {
    Node* progress = ProgressBar::create(bar(4), bar(4), nullptr);
    // The height sets one scale for both axes, 20 / 10 = 2. The width of 200 is then 100 in the
    // bar's own units, less 8 for the caps. The call goes through a Node pointer, so it has to be
    // virtual.
    progress->setSizeScaled(200, 20);
    EXPECT_EQ(progress->getScaleX(), 2);
    EXPECT_EQ(progress->getScaleY(), 2);
    EXPECT_EQ(dynamic_cast<ProgressBar*>(progress)->getLength(), 92);
}

TEST_F(ScrollBars, followTheFinger) {
    // The handle is 25 long, so its centre runs from 4 + 12.5 = 16.5 to 91.5, and 54 is halfway.
    // Touching the bar moves the handle there at once.
    down({54, 5});
    EXPECT_TRUE(scroll->isDragged());
    EXPECT_FLOAT_EQ(scroll->getHandlePosition(), 0.5f);
    // A drag goes on outside the bar, with the position held at its end.
    move({500, 50});
    EXPECT_EQ(scroll->getHandlePosition(), 1);
    up({16.5f, 5});
    EXPECT_FLOAT_EQ(scroll->getHandlePosition(), 0);
    EXPECT_EQ(ear->heard, "<--->");
    // The bar is 10 high, so this touch misses it.
    tap({54, 11});
    EXPECT_EQ(ear->heard, "<--->");
}

TEST_F(ScrollBars, goBackWhenTheDragIsCancelled) {
    scroll->setHandlePosition(0.1f);
    down({54, 5});
    // A cancelled touch restores the position from before the drag, and reports that as a movement
    // before the end.
    director->getTouchDispatcher()->touchCancelled(0);
    EXPECT_FLOAT_EQ(scroll->getHandlePosition(), 0.1f);
    EXPECT_FALSE(scroll->isDragged());
    EXPECT_EQ(ear->heard, "<-->");
}

TEST_F(ScrollBars, withNothingToScrollStandStill) {
    // A handle as long as the bar has no way to go. A division by that zero range must not reach
    // the position, though the delegate still hears of the touch.
    scroll->setHandleSize(1);
    tap({54, 5});
    EXPECT_EQ(scroll->getHandlePosition(), 0);
    EXPECT_EQ(scroll->getHandleOffset(), 0);
    scroll->setVisible(false);
    tap({54, 5});
    EXPECT_EQ(ear->heard, "<-->");
}

TEST_F(ScrollBars, canBeDraggedAgainAfterTheyWereGone) {
    // Keeps the bar alive while it is off its parent.
    const StrongPointer<ScrollBar> kept = scroll;
    const std::function<void()> absences[] = {[&] {
                                                  scroll->setVisible(false);
                                                  scroll->setVisible(true);
                                              },
                                              [&] {
                                                  scroll->removeFromParentAndCleanup(false);
                                                  screen->addChild(scroll);
                                              }};
    for (const auto& leaveAndReturn : absences) {
        down({54, 5});
        // The bar goes away and returns with the finger still down. The drag has to end by that,
        // or the bar would wait for the old finger and ignore the new tap.
        leaveAndReturn();
        EXPECT_FALSE(scroll->isDragged());
        up({54, 5});
        // What was reported during the absence is left open. The next tap has to give a complete
        // drag.
        ear->heard.clear();
        tap({54, 5});
        EXPECT_EQ(ear->heard, "<-->");
    }
}
