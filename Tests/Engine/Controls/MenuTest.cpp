/*
 * Tests which menu item a finger presses, and when it must press none. The fixture adds a Menu to
 * the running scene, and add() gives it items whose target is a Hand. Hand appends the tag of the
 * pressed item to a string, which pressed() returns and empties, so an empty result means that
 * nothing was pressed since the last check. Other tests build picture and toggle items directly
 * and look at their state.
 */
#include "Engine/Controls/Menu.h"

#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/ScrollView.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

struct Hand : Object {
    void press(Object* item) { pressed += std::to_string(static_cast<Node*>(item)->getTag()); }
    std::string pressed;
};

class MenuTest : public Stage {
protected:
    MenuItem* add(int tag, const Rect& bounds) {
        auto* item = MenuItem::create(&hand, &Hand::press);
        item->setContentSize(bounds.size);
        // With the anchor in the corner, the position is the origin of the bounds, and tests can
        // give plain rectangles.
        item->setAnchorPoint(0, 0);
        item->setPosition(bounds.origin);
        menu->addChild(item, 0, tag);
        return item;
    }
    std::string pressed() { return std::exchange(hand.pressed, {}); }

    // The member initializers below run before this body, so the menu already exists here; Stage
    // has its scene running by then.
    MenuTest() { scene->addChild(menu); }

    Hand hand;
    Menu* menu = Menu::create();
};

TEST_F(MenuTest, pressesTheItemWhereTheFingerIsLifted) {
    auto* one = add(1, {0, 0, 100, 100});
    auto* two = add(2, {200, 0, 100, 100});
    tap({50, 50});
    EXPECT_EQ(pressed(), "1");
    down({50, 50});
    EXPECT_TRUE(one->isSelected());
    move({250, 50});
    EXPECT_FALSE(one->isSelected());
    EXPECT_TRUE(two->isSelected());
    up({250, 50});
    EXPECT_EQ(pressed(), "2");
    // The finger ends at 150, in the gap between the items at 0 to 100 and 200 to 300, so the
    // first item loses its press and no other gets it.
    swipe({50, 50}, {150, 50});
    EXPECT_EQ(pressed(), "");
}

TEST_F(MenuTest, leavesOutWhatCantBePressed) {
    auto* item = add(1, {0, 0, 100, 100});
    // Each switch turns one condition off or on. For the two scale rows the bool becomes a factor
    // of 0 or 1.
    const struct {
        const char* what;
        std::function<void(bool)> set;
    } switches[] = {
        {"item disabled", [&](bool on) { item->setEnabled(on); }},
        {"item without touches", [&](bool on) { item->setTouchEnabled(on); }},
        {"item hidden", [&](bool on) { item->setVisible(on); }},
        {"menu disabled", [&](bool on) { menu->setEnabled(on); }},
        {"layer above hidden", [&](bool on) { scene->setVisible(on); }},
        {"item scaled to nothing", [&](bool on) { item->setScale(on); }},
        {"layer above scaled to nothing", [&](bool on) { scene->setScale(on); }},
    };
    // Three rounds for each switch: off before the touch, turned off between down and up, and on
    // again. The last round also shows that the cut-off touch left nothing behind that would block
    // the next row.
    for (const auto& [what, set] : switches) {
        set(false);
        tap({50, 50});
        EXPECT_EQ(pressed(), "") << what;
        set(true);
        down({50, 50});
        set(false);
        up({50, 50});
        EXPECT_EQ(pressed(), "") << what << " while pressed";
        set(true);
        tap({50, 50});
        EXPECT_EQ(pressed(), "1") << what;
    }
}

TEST_F(MenuTest, takesTouchesInTheAreaSetForThem) {
    auto* item = add(1, {100, 100, 100, 40});
    // The factors apply to the item's size of 100 by 40: the area starts at -0.5 * 40 = -20 and is
    // 2.5 * 40 = 100 high. In the menu that is 80 to 180, so a tap at 85 counts although the item
    // itself begins at 100.
    item->setTouchAreaRelatively(0, -0.5f, 1, 2.5f);
    EXPECT_EQ(item->getTouchArea(), (Rect{0, -20, 100, 100}));
    tap({150, 85});
    EXPECT_EQ(pressed(), "1");
    // An empty area takes no touches, not even on the item itself. Setting a new content size
    // gives the item an area of that size again, here 100 to 150 both ways.
    item->setTouchArea({});
    tap({150, 120});
    EXPECT_EQ(pressed(), "");
    item->setContentSize(Size{50, 50});
    tap({140, 140});
    EXPECT_EQ(pressed(), "1");
    tap({160, 120});
    EXPECT_EQ(pressed(), "");
}

TEST_F(MenuTest, asksOverlappingItemsInOrderOrInReverse) {
    add(1, {0, 0, 100, 100});
    add(2, {50, 0, 100, 100});
    // 75 lies in both items, 0 to 100 and 50 to 150. The one added first wins until the order is
    // reversed.
    tap({75, 50});
    EXPECT_EQ(pressed(), "1");
    menu->setReverseTouchItemPassing(true);
    tap({75, 50});
    EXPECT_EQ(pressed(), "2");
}

TEST_F(MenuTest, showsThePictureOfItsState) {
    Node* images[] = {Node::create(), Node::create(), Node::create()};
    images[0]->setContentSize(Size{40, 20});
    images[0]->setScale(2);
    auto* item = SpriteMenuItem::create(images[0], images[1], images[2]);
    // One digit for each picture, in the order normal, selected, disabled.
    const auto shown = [&] {
        std::string visible;
        for (auto* image : images)
            visible += image->isVisible() ? '1' : '0';
        return visible;
    };
    // The item takes the scaled size of its normal picture, 40 by 20 times 2.
    EXPECT_EQ(item->getContentSize(), (Size{80, 40}));
    EXPECT_EQ(shown(), "100");
    item->selected();
    EXPECT_EQ(shown(), "010");
    item->setEnabled(false);
    EXPECT_EQ(shown(), "001");
    // Without a disabled picture the item falls back to the normal one, which gives the first
    // digit.
    item->setDisabledImage(nullptr);
    EXPECT_EQ(shown(), "101");  // the last one has left the item
    item->setEnabled(true);
    item->unselected();
    item->setOpacity(100);
    EXPECT_EQ(item->getDisplayedOpacity(), 100);
}

TEST_F(MenuTest, looksThroughTransparentPixelsWhenAsked) {
    struct Ring : Node {
        bool isOpaqueAt(Point own) const override { return own.x < 10 || own.x > 30; }
    };
    Node* ring = autoreleased(new Ring);
    ring->setContentSize(Size{40, 40});
    ring->setScale(2);
    auto* item = SpriteMenuItem::create(ring);
    EXPECT_TRUE(item->containsTouch({40, 40}));
    item->setChecksTransparency(true);
    // The scale of 2 turns 40 into 20 in the ring's own coordinates, which is in its hole from 10
    // to 30; 15 becomes 7.5 and hits the ring.
    EXPECT_FALSE(item->containsTouch({40, 40}));
    EXPECT_TRUE(item->containsTouch({15, 40}));
    // The ring would call this point opaque, since -2.5 is below 10, so the item's bounds have to
    // be checked as well.
    EXPECT_FALSE(item->containsTouch({-5, 40}));
}

TEST_F(MenuTest, goesThroughTheStatesOfAToggle) {
    auto* toggle = ToggleMenuItem::create({MenuItem::create(), MenuItem::create()}, &hand, &Hand::press);
    for (auto* state : toggle->getChildren()->all<Node>())
        state->setContentSize(Size{50, 50});
    toggle->setSelectedIndex(1);
    menu->addChild(toggle, 0, 7);
    // The press goes on from the last state to the first, and the target hears the tag of the
    // toggle and not that of the state inside it.
    tap({10, 10});
    EXPECT_EQ(pressed(), "7");
    EXPECT_EQ(toggle->getSelectedIndex(), 0);
    tap({10, 10});
    EXPECT_EQ(toggle->getSelectedIndex(), 1);
    // Two states have the indices 0 and 1, so 2 is ignored.
    toggle->setSelectedIndex(2);
    EXPECT_EQ(toggle->getSelectedIndex(), 1);
}

TEST_F(MenuTest, survivesWhatAPressDoes) {
    struct Remover : Object {
        // Takes the whole menu off the scene while that menu is still handling the touch.
        void remove(Object* item) { static_cast<Node*>(item)->getParent()->removeFromParent(); }
    } remover;
    add(1, {0, 0, 100, 100})->setTarget(&remover, &Remover::remove);
    tap({50, 50});
    EXPECT_FALSE(menu->isRunning());

    auto* other = Menu::create({MenuItem::create()});
    scene->addChild(other);
    auto* item = static_cast<MenuItem*>(other->getChildren()->firstObject());
    item->setContentSize(Size{50, 50});
    auto* gone = new Hand;
    item->setTarget(gone, &Hand::press);
    // The test gives up its own reference before the tap, so the item can't count on the test to
    // keep its target alive. There is no expectation after the tap; getting through it is the
    // check.
    gone->release();
    tap({10, 10});
}

TEST_F(MenuTest, hearsNothingOutsideTheScrollViewAroundIt) {
    auto* view = ScrollView::create({100, 50});
    // The menu is moved to a new parent and used again, so it leaves the scene without cleanup.
    menu->removeFromParentAndCleanup(false);
    view->addChild(menu);
    scene->addChild(view);
    add(1, {0, 0, 100, 100});
    tap({50, 25});
    EXPECT_EQ(pressed(), "1");
    // Inside the item, which is 100 high, but above the view's 50.
    tap({50, 75});
    EXPECT_EQ(pressed(), "");
}

TEST_F(MenuTest, alignsItsItemsInARow) {
    auto* one = add(1, {0, 0, 40, 10});
    auto* two = add(2, {0, 0, 20, 10});
    one->setAnchorPoint(0.5f, 0.5f);
    two->setScale(2);
    // The row is 40 + 10 + 20 * 2 = 90 wide and starts at -45. The first item is anchored in its
    // middle, so it sits at -45 + 20 = -25; the second is anchored at its left edge, at -45 + 40 +
    // 10 = 5.
    menu->alignItemsHorizontallyWithPadding(10);
    EXPECT_EQ(one->getPosition(), (Point{-25, 0}));
    EXPECT_EQ(two->getPosition(), (Point{5, 0}));
}

}  // namespace
