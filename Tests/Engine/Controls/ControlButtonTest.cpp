/*
 * Drives a ControlButton with simulated fingers and compares the events it sends with the expected
 * sequence. The fixture puts one button on the running scene and registers a Listener for a wide
 * mask of events. Listener stores the event numbers in order of arrival, and heard() hands them
 * over and empties the store, so each check sees just what came since the last one.
 */
#include "Engine/Controls/ControlButton.h"

#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

struct Listener : Object {
    void hear(Object*, unsigned event) { heard.push_back(event); }
    // Ends the touch from inside the button's own callback, so the button has to cope with losing
    // the touch while it is still sending. The cast relies on the sender being the ControlButton.
    void interrupt(Object* button, unsigned event) {
        heard.push_back(event);
        static_cast<ControlButton*>(button)->interruptTouch();
    }
    std::vector<unsigned> heard;
};

class ControlButtonTest : public Stage {
protected:
    ControlButtonTest() {
        auto* background = Node::create();
        // Centred on 50, 25, the button covers 0 to 100 across and 0 to 50 up: a touch at 90, 40
        // hits it and one at 120, 40 misses.
        background->setContentSize(Size{100, 50});
        button = ControlButton::create(background);
        button->setPosition(50, 25);
        button->addTarget(&listener, &Listener::hear, allEvents);
        scene->addChild(button);
    }
    std::vector<unsigned> heard() { return std::exchange(listener.heard, {}); }

    // 1023 has the ten lowest bits set, so one registration covers ten event flags.
    static constexpr unsigned allEvents = 1023;
    using Events = std::vector<unsigned>;
    Listener listener;
    ControlButton* button;
};

TEST_F(ControlButtonTest, tellsHowATouchEnds) {
    tap({90, 40});
    EXPECT_EQ(heard(), (Events{ControlEventTouchDown, ControlEventTouchUpInside}));
    swipe({90, 40}, {200, 40});
    EXPECT_EQ(heard(), (Events{ControlEventTouchDown, ControlEventTouchUpOutside}));
    down({90, 40});
    director->getTouchDispatcher()->touchCancelled(0);
    EXPECT_EQ(heard(), (Events{ControlEventTouchDown, ControlEventTouchCancel}));
    tap({120, 40});
    EXPECT_EQ(heard(), Events{});
}

TEST_F(ControlButtonTest, tellsOfALongTouchAfterASecond) {
    down({50, 25});
    step(0.99f);
    EXPECT_EQ(heard(), (Events{ControlEventTouchDown}));
    // 0.99 and 0.02 add up to 1.01 seconds, just past the limit. The five seconds after that must
    // not bring a second long touch.
    step(0.02f);
    step(5);
    EXPECT_EQ(heard(), (Events{ControlEventLongTouch}));
    up({50, 25});
    EXPECT_EQ(heard(), (Events{ControlEventTouchUpInside}));

    down({50, 25});
    up({50, 25});
    step(2);
    EXPECT_EQ(heard().size(), 2u);
}

TEST_F(ControlButtonTest, hearsNoMoreOfAnInterruptedTouch) {
    button->removeTarget(&listener, &Listener::hear, allEvents);
    button->addTarget(&listener, &Listener::interrupt, ControlEventLongTouch | ControlEventTouchUpInside);
    down({50, 25});
    step(1.1f);
    // The mask includes the lift inside, but the touch was interrupted during the long touch, so
    // nothing more is sent.
    up({50, 25});
    EXPECT_EQ(heard(), (Events{ControlEventLongTouch}));

    button->setInterruptedByMoves(true);
    swipe({50, 25}, {52, 25});  // no finger keeps still
    EXPECT_EQ(heard(), (Events{ControlEventTouchUpInside}));
    // Both moves stay inside the button, so it is the distance of 20 that ends the touch and not
    // leaving the area.
    swipe({50, 25}, {70, 25});
    EXPECT_EQ(heard(), Events{});

    down({50, 25});
    // Switching the button off drops the touch, and switching it on again doesn't bring the touch
    // back.
    button->setEnabled(false);
    button->setEnabled(true);
    up({50, 25});
    EXPECT_EQ(heard(), Events{});
}

TEST_F(ControlButtonTest, takesOneReceiverOnce) {
    // The same receiver and method are already registered for this event, so the tap gives two
    // events, down and up, and not three.
    button->addTarget(&listener, &Listener::hear, ControlEventTouchUpInside);
    tap({50, 25});
    EXPECT_EQ(heard().size(), 2u);
}

TEST_F(ControlButtonTest, showsItsStateAndGrowsUnderTheFinger) {
    auto *pressed = Node::create(), *title = Node::create();
    pressed->setContentSize(Size{10, 10});
    title->setContentSize(Size{120, 20});
    button->setBackground(pressed, ControlState::Highlighted);
    button->setTitle(title, ControlState::Normal);
    // The width comes from the title and the height from the first background; the 10 by 10
    // picture is stretched to match.
    EXPECT_EQ(button->getContentSize(), (Size{120, 50}));
    EXPECT_EQ(pressed->getSizeScaled(), (Size{120, 50}));
    EXPECT_FALSE(pressed->isVisible());
    down({50, 25});
    EXPECT_TRUE(pressed->isVisible());
    // No title was set for the highlighted state, so the normal one stays.
    EXPECT_TRUE(title->isVisible());
    EXPECT_GT(button->getScale(), 1);
    up({50, 25});
    EXPECT_FLOAT_EQ(button->getScale(), 1);

    button->setPreferredSize({200, 80});
    EXPECT_EQ(button->getContentSize(), (Size{200, 80}));
    EXPECT_EQ(title->getPosition(), (Point{100, 40}));
}

}  // namespace
