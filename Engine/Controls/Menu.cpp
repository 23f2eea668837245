/*
 * Turns touches on a layer into presses of the items that are its children. touchedItem() finds
 * the item under a finger, press() keeps at most one item selected as the finger slides, and
 * lifting the finger activates whatever item is then under it. The selection is cleared before the
 * activation, so the callback meets a menu at rest.
 */
#include "Engine/Controls/Menu.h"

#include <algorithm>

#include "Engine/Base/Array.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/ScrollView.h"
#include "Engine/Controls/TouchedItem.h"

namespace engine {

Menu* Menu::create(std::initializer_list<MenuItem*> items) {
    auto* menu = new Menu;
    if (!menu->init())
        return created(menu, false);
    for (auto* item : items)
        if (item)
            menu->addChild(item);
    return autoreleased(menu);
}

bool Menu::init() {
    if (!WithColor<Layer>::init())
        return false;
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    setTouchPriority(defaultTouchPriority);
    setTouchMode(TouchMode::OneByOne);
    setTouchEnabled(true);
    return true;
}

void Menu::alignItemsHorizontallyWithPadding(float padding) {
    const auto items = getChildren()->all<Node>();
    // Starting at minus one padding leaves gaps only between items. Three items 40 wide with
    // padding 10 give 140, so x starts at -70 and items with centred anchors land at -50, 0 and
    // 50.
    float width = -padding;
    for (const auto* item : items)
        width += item->getSizeScaled().width + padding;
    float x = -width / 2;
    for (auto* item : items) {
        const float itemWidth = item->getSizeScaled().width;
        item->setPosition(x + itemWidth * item->getAnchorPoint().x, 0);
        x += itemWidth + padding;
    }
}

MenuItem* touchedItem(const Menu* menu, const Touch* touch) {
    if (!menu->isEnabled())
        return nullptr;
    auto items = menu->getChildren()->all<MenuItem>();
    if (menu->isReverseTouchItemPassing())
        std::reverse(items.begin(), items.end());
    // An item that fails any of these tests lets the search go on to those behind it.
    const auto takesTouch = [touch](const MenuItem* item) {
        return item->isEnabled() && item->isTouchEnabled() && ScrollView::showsAt(item, touch) &&
               item->containsTouch(item->convertTouchToNodeSpace(touch));
    };
    const auto found = std::find_if(items.begin(), items.end(), takesTouch);
    return found == items.end() ? nullptr : *found;
}

MenuItem* Menu::itemUnder(const Touch* touch) const {
    return touchedItem(this, touch);
}

void Menu::press(MenuItem* item) {
    if (item == pressed)
        return;
    // The old item is unselected before the new one is selected. An item that has gone meanwhile
    // reads as null and is skipped.
    if (pressed)
        pressed->unselected();
    pressed = item;
    if (item)
        item->selected();
}

bool Menu::ccTouchBegan(Touch* touch) {
    if (finger)
        return false;
    press(itemUnder(touch));
    // Without an item the touch is not claimed, and the menu stays free for the next one.
    finger = pressed ? touch : nullptr;
    return pressed;
}

void Menu::ccTouchMoved(Touch* touch) {
    press(itemUnder(touch));
}

void Menu::ccTouchEnded(Touch* touch) {
    // Held, because unselecting or activating the item may remove it from the menu.
    const Retained<MenuItem> item = itemUnder(touch);
    ccTouchCancelled(touch);
    if (item)
        item->activate();
}

void Menu::ccTouchCancelled(Touch*) {
    press(nullptr);
    finger = nullptr;
}

void Menu::onExit() {
    ccTouchCancelled(nullptr);
    WithColor<Layer>::onExit();
}

}  // namespace engine
