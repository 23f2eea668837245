/*
 * Checks that the scripted player finds, presses, reads and watches what a person at the screen
 * could. The fixture places one button with a label in a menu, and its receiver counts presses and
 * long touches, so what the player reports can be compared with what really arrived. cover() lays
 * a layer over part of the screen to take the touches there.
 */
#include "Host/Player.h"

#include <gmock/gmock.h>

#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Text/Label.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Label;
using engine::Menu;
using engine::MenuItem;
using engine::Node;
using engine::Point;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

/// One button with a text in the middle of the screen.
struct PlayerTest : Stage {
    struct Receiver : engine::Object {
        int presses = 0;
        int longTouches = 0;
        void pressed(Object*) { ++presses; }
        void held(Object*, unsigned) { ++longTouches; }
    };

    // The text sits at (100, 40), the centre of the 200 by 80 button, so a tap aimed at it lands
    // on the button. With the menu at (500, 300) the button spans 400 to 600 across and 260 to 340
    // up, and the covers in the tests are measured against that.
    PlayerTest() {
        button->setContentSize(200, 80);
        menu->setPosition(500, 300);
        scene->addChild(menu);
        text->setPosition(100, 40);
        text->setAnchorPoint(0.5f, 0.5f);
        button->addChild(text);
        step();
    }
    bool isListed(const Node* node) const {
        const auto buttons = player.getButtons();
        return std::any_of(buttons.begin(), buttons.end(), [=](const auto& one) { return one.node == node; });
    }
    struct Cover : engine::Layer {
        bool ccTouchBegan(engine::Touch* touch) override { return isTouchInside(touch); }
    };
    /// What takes the touches on it.
    Node* cover(const engine::Rect& place) const {
        auto* layer = engine::autoreleased(new Cover);
        layer->init();
        layer->setContentSize(place.size);
        layer->setPosition(place.origin);
        layer->setTouchMode(engine::TouchMode::OneByOne);
        // A lower number is asked first, so one less than the menu's priority gives the layer a
        // touch before the menu sees it.
        layer->setTouchPriority(Menu::defaultTouchPriority - 1);
        layer->setTouchEnabled(true);
        scene->addChild(layer);
        return layer;
    }

    host::Player player;
    // Must stay before the button, which takes it as its target: members are initialised in the
    // order of their declaration, and the menu in turn needs the button.
    engine::Retained<Receiver> receiver = engine::Retained<Receiver>::adopt(new Receiver);
    MenuItem* button = MenuItem::create(receiver, &Receiver::pressed);
    Menu* menu = Menu::create({button});
    Label* text = Label::create("Collect now", "Arial", 20);
};

}  // namespace

TEST_F(PlayerTest, pressesWhatLiesOpen) {
    EXPECT_TRUE(isListed(button));
    EXPECT_TRUE(player.tap(button));
    EXPECT_TRUE(player.tap("Collect"));
    EXPECT_EQ(receiver->presses, 2);
    EXPECT_TRUE(player.doubleTap(button));
    EXPECT_EQ(receiver->presses, 4);
}

TEST_F(PlayerTest, reachesNothingThatAPersonCouldNot) {
    // Each change puts the button out of reach in one way. Its undo must restore the scene fully,
    // because the next case starts from it.
    const struct {
        const char* why;
        std::function<void()> change;
        std::function<void()> undo;
    } cases[] = {
        {"hidden", [&] { scene->setVisible(false); }, [&] { scene->setVisible(true); }},
        {"disabled", [&] { button->setEnabled(false); }, [&] { button->setEnabled(true); }},
        {"all disabled", [&] { menu->setEnabled(false); }, [&] { menu->setEnabled(true); }},
        {"transparent", [&] { menu->setOpacity(0); }, [&] { menu->setOpacity(255); }},
        {"off the screen", [&] { menu->setPosition(500, -300); }, [&] { menu->setPosition(500, 300); }},
        {"flat", [&] { menu->setScaleX(0); }, [&] { menu->setScaleX(1); }},
        {"covered",
         [&] {
             cover({300, 200, 400, 200})->setTag(7);
         },
         [&] { scene->removeChildByTag(7); }},
        {"no touches at all", [&] { director->getTouchDispatcher()->setDispatchEnabled(false); },
         [&] { director->getTouchDispatcher()->setDispatchEnabled(true); }},
    };
    for (const auto& [why, change, undo] : cases) {
        change();
        step();
        EXPECT_FALSE(isListed(button)) << why;
        EXPECT_FALSE(player.tap(button)) << why;
        EXPECT_FALSE(player.tap("Collect")) << why;
        undo();
        step();
        EXPECT_TRUE(isListed(button)) << "no longer " << why;
    }
    EXPECT_EQ(receiver->presses, 0);
}

TEST_F(PlayerTest, pressesBesideWhatCoversTheMiddle) {
    // Covers 450 to 550 across, so 50 points stay free at either end of the button. The player has
    // to find such a spot, while the text in the middle has none.
    cover({450, 250, 100, 100});
    EXPECT_TRUE(player.tap(button));
    EXPECT_FALSE(player.tap("Collect")) << "the text itself is covered";
    EXPECT_EQ(receiver->presses, 1);
}

TEST_F(PlayerTest, knowsDeadButtonsFromCoveredOnes) {
    auto* thief = cover({450, 250, 100, 100});
    EXPECT_THAT(player.findDeadButtons(), ElementsAre()) << "one sees what lies before it";
    // Drawn behind the button, the layer is no longer seen, but its touch priority is unchanged
    // and it still takes the touches in the middle. The button then looks usable and is not.
    scene->reorderChild(thief, -1);
    step();
    EXPECT_THAT(player.findDeadButtons(), ElementsAre(button));
}

TEST_F(PlayerTest, readsWhatIsShown) {
    auto* hidden = Label::create("null", "Arial", 20);
    hidden->setVisible(false);
    scene->addChild(hidden);
    auto* view = engine::ScrollView::create({100, 100});
    auto* beyond = Label::create("cut off", "Arial", 20);
    // Outside the 100 by 100 view, so it is cut off for as long as the view clips.
    beyond->setPosition(300, 300);
    view->addChild(beyond);
    scene->addChild(view);
    step();
    EXPECT_THAT(player.read(), ElementsAre("Collect now"));
    EXPECT_FALSE(player.sees(beyond));
    view->setClippingToBounds(false);
    EXPECT_TRUE(player.sees(beyond));
    EXPECT_EQ(player.findText("off"), beyond);
}

TEST_F(PlayerTest, noticesWhatMoves) {
    auto* label = Label::create("5", "Arial", 20);
    label->setPosition(100, 100);
    scene->addChild(label);
    step();
    EXPECT_THAT(player.watch(0.5f), ElementsAre());
    button->runAction(engine::MoveBy::create(1, {10, 0}));
    EXPECT_THAT(player.watch(0.5f), UnorderedElementsAre(button, text));
    // The move takes 1 second and half of it has been watched. The rest must be over before the
    // next watch, or the button would be listed again.
    player.wait(1);
    // The delay and the fade add up to 0.3 seconds, within the 0.5 that are watched.
    label->runDelayedAction(engine::FadeTo::create(0.1f, 0), 0.2f);
    EXPECT_THAT(player.watch(0.5f), ElementsAre(label)) << "it has gone";
    EXPECT_THAT(player.watch(0.5f), ElementsAre());
}

TEST_F(PlayerTest, swipesAndHolds) {
    auto* view = engine::ScrollView::create({300, 200});
    view->setContentSize(300, 2000);
    scene->addChild(view);
    auto* control = engine::ControlButton::create(nullptr, Label::create("Hold", "Arial", 40));
    control->setPosition(900, 500);
    control->addTarget(receiver, &Receiver::held, engine::ControlEventLongTouch);
    scene->addChild(control);
    step();

    player.swipe({150, 180}, {150, 80}, 0.5f);
    EXPECT_NEAR(view->getContentOffset().y, -100, 10);

    const auto place = player.reach(control);
    ASSERT_TRUE(place);
    player.hold(*place, 0.5f);
    EXPECT_EQ(receiver->longTouches, 0);
    // The long touch comes somewhere between 0.5 and 1.1 seconds. A count of 1 also shows that the
    // shorter hold left nothing behind.
    player.hold(*place, 1.1f);
    EXPECT_EQ(receiver->longTouches, 1);
}
