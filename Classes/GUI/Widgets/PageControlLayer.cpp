/*
 * Builds a menu with one inactive dot for each page and a single active dot, which updateGUI puts
 * in the place of the current page's inactive one. The index of a dot in the array of inactive
 * dots is its page number, both for the layout and for finding the page of a pressed dot. A new
 * number of pages rebuilds the whole GUI, while a new current page only lays it out again.
 */
#include "Classes/GUI/Widgets/PageControlLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Nodes/Sprite.h"

using engine::Array;
using engine::MenuItem;
using engine::SpriteMenuItem;

bool PageControlLayer::init() {
    if (!BaseLayer::init())
        return false;
    setTouchEnabled(true);
    return true;
}

void PageControlLayer::setPagesNumber(unsigned number) {
    if (number == pagesNumber)
        return;
    // Stored before the rebuild, because createGUI makes as many dots as this says. Before the GUI
    // exists, storing it is enough.
    pagesNumber = number;
    if (!isGUICreated())
        return;
    manageGUIDeletion();
    manageGUICreation();
    updateGUI();
}

void PageControlLayer::setCurrentPage(unsigned page) {
    if (page == currentPage)
        return;
    currentPage = page;
    updateGUI();
}

void PageControlLayer::createGUI() {
    static constexpr HiddenGiftType giftType = 16384;
    const auto picture = [](const char* name) { return locator()->getResourceProvider()->createSprite(name); };
    setMenu(engine::Menu::create());
    getMenu()->setTouchPriority(-140);
    addChild(getMenu());
    setInactiveDotSprites(Array::create());
    for (unsigned page = 0; page < pagesNumber; ++page) {
        auto* dot = SpriteMenuItem::create(picture("lobby/page_control/dot_disabled.png"),
                                           picture("lobby/page_control/dot_highlighted.png"));
        dot->setAnchorPoint(0.5f, 0.5f);
        getMenu()->addChild(dot);
        HiddenGiftBtnWrapper::create(dot, giftType, this, &PageControlLayer::menuItemSelected);
        getInactiveDotSprites()->addObject(dot);
    }
    const char* active = "lobby/page_control/dot_normal.png";
    setActiveDotSprite(SpriteMenuItem::create(picture(active), picture(active)));
    getActiveDotSprite()->setAnchorPoint(0.5f, 0.5f);
    getMenu()->addChild(getActiveDotSprite());
}

void PageControlLayer::updateGUI() {
    if (!getMenu() || !getActiveDotSprite() || !getInactiveDotSprites())
        return;
    const engine::Size size = getContentSize();
    getMenu()->setPosition(0, 0);
    getMenu()->setContentSize(size);
    // Shown again only if the loop meets the current page. When currentPage lies past the last
    // dot, all dots look inactive.
    getActiveDotSprite()->setVisible(false);
    const float gap = size.height * (locator()->getDeviceTypeRulePolicy()->isTablet() ? 1.2f : 0.95f);
    // Centres the row of dot centres. For a layer of 200 by 20 on a tablet the gap is 24, and five
    // pages start at (200 - 24 * 4) / 2 = 52 and end at 148. The cast comes before the subtraction
    // because an unsigned 0 - 1 would wrap.
    float place = (size.width - gap * (static_cast<float>(pagesNumber) - 1)) / 2;
    unsigned page = 0;
    for (auto* inactive : getInactiveDotSprites()->all<MenuItem>()) {
        const bool isCurrent = page++ == currentPage;
        inactive->setVisible(!isCurrent);
        auto* dot = isCurrent ? getActiveDotSprite() : inactive;
        dot->setVisible(true);
        dot->setPosition(place, size.height / 2);
        dot->setSizeScaled(size.height, size.height);
        place += gap;
    }
}

void PageControlLayer::deleteGUI() {
    removeAllChildren();
    setMenu(nullptr);
    setActiveDotSprite(nullptr);
    setInactiveDotSprites(nullptr);
}

void PageControlLayer::menuItemSelected(engine::Object* item) {
    const auto page = getInactiveDotSprites() ? getInactiveDotSprites()->indexOfObject(item) : Array::notFound;
    if (page >= pagesNumber)
        return;
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    setCurrentPage(static_cast<unsigned>(page));
    // Told after the layout, so the delegate finds the new page shown. Only presses get here:
    // setCurrentPage tells nobody, so a delegate can call it without being called back.
    if (auto* listener = getDelegate())
        listener->pageControlLayerSwitchedPage(this, currentPage);
}
