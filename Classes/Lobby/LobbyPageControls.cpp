/*
 * Keeps the page dots, the floating scroll bar and the list of games in step. A dot switches to
 * its page and a drag of the bar scrolls the games, while scrolled() carries the games' own
 * movement back to the handle. init() makes the dots and, on phones whose configuration allows it,
 * the bar, its shadow and the switcher that shows and hides them; layOut() then settles whether
 * the dots stay visible or join the floating ones. Bar, shadow and switcher may be missing, so
 * their users check for them.
 */
#include "Classes/Lobby/LobbyPageControls.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Nodes/Sprite.h"

using engine::Size;
using engine::Sprite;

// The order of drawing, from back to front.
enum Order { Shadow, Dots, Scroll };

// Lower ones get touches first.
enum TouchPriority { ShownDots = -140, ShadowMenu = -1055, FloatingBar = -1060 };

bool LobbyPageControls::init(GameIconsCollection* newGames, const Size& size, float lowerBarHeight) {
    auto* dots = PageControlLayer::create();
    if (!dots)
        return false;
    games = newGames;
    setContentSize(size);
    dots->setDelegate(this);
    // A first choice, for tablets only; layOut() can replace it.
    dotsShown = TargetAppUtils::shouldEnableLobbyPagination && locator()->getDeviceTypeRulePolicy()->isTablet();
    dots->setVisible(dotsShown);
    addChild(dots, Dots);
    pageControlLayer = dots;
    // Reads the games and the content size, so both must be set by now.
    createScrollBar(lowerBarHeight);
    return true;
}

GameIconsPageableCollection* LobbyPageControls::getPages() const {
    // Null when the collection has no pages or is gone; callers then skip what concerns pages.
    return dynamic_cast<GameIconsPageableCollection*>(games.getInterface());
}

/// Without pages each game is one.
unsigned LobbyPageControls::countPages() const {
    if (const auto* pages = getPages())
        return pages->getRoomsNumber();
    // The games are used unchecked here, so the caller must have made sure of them, as
    // createScrollBar() does.
    auto* source = games->getDataSource();
    const auto* zones = source ? source->gameZonesForCollection(games.getInterface()) : nullptr;
    return zones ? zones->count() : 0;
}

// ---- The floating scroll bar

void LobbyPageControls::createScrollBar(float lowerBarHeight) {
    constexpr float fadeDuration = 0.5f;
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    // The configuration counts in hundredths of a page and in milliseconds: 50 becomes half a
    // page, 2000 becomes 2 seconds.
    const float distance = static_cast<float>(configuration->getPaginationFloatingBarDistanceToTrigger()) / 100;
    const float idleTime = static_cast<float>(configuration->getPaginationFloatingBarIdleShowMS()) / 1000;
    // A negative distance or time turns the bar off. The dots don't depend on these two.
    if (!TargetAppUtils::shouldEnableLobbyPagination || distance < 0 || idleTime < 0 ||
        !locator()->getDeviceTypeRulePolicy()->isPhone() || !games)
        return;
    // The handle covers one page's share of the bar: with 5 pages it is 0.2. An empty list counts
    // as one page, which avoids a division by zero.
    const float handleSize = 1 / static_cast<float>(std::max(1u, countPages()));
    auto* shadow = createShadow(lowerBarHeight);
    auto* bar = createBar(handleSize);
    // The shadow is shown only if there is a bar to go with it.
    shadow->setVisible(bar);
    scrollBarShadow = shadow;
    lobbyScrollBar = bar;
    // The distance is turned from pages into a part of the whole list, the unit of scrolled(): 5
    // pages and half a page give 0.2 * 0.5 = 0.1.
    scrollBarSwitcher = LobbyScrollBarSwitcher::create(handleSize * distance, fadeDuration, idleTime,
                                                       engine::Array::create({bar, shadow}));
}

engine::Menu* LobbyPageControls::createShadow(float height) {
    constexpr float besideInset = 1.2f;
    // Called twice below, as each of the item's two states needs a sprite of its own.
    const auto picture = [] { return Sprite::createWithFrameName("lobby/scroll_bar/Shadow.png"); };
    auto* item = engine::SpriteMenuItem::create(picture(), picture());
    auto* menu = engine::Menu::create({item});
    const Size size{getContentSize().width, height};
    menu->setContentSize(size);
    menu->setIgnoreAnchorPointForPosition(false);
    menu->setAnchorPoint(0, 0);
    menu->setTouchPriority(ShadowMenu);
    // On a device with an inset the picture grows by a fifth both ways, so a width of 1000 becomes
    // 1200; the menu's own size stays.
    const float scale = locator()->getDeviceManager()->getDeviceInset() ? besideInset : 1;
    item->setAnchorPoint(0, 0);
    item->setPosition(0, 0);
    item->setSizeScaled({size.width * scale, size.height * scale});
    addChild(menu, Shadow);
    return menu;
}

ScrollBar* LobbyPageControls::createBar(float handleSize) {
    const std::string folder = "lobby/scroll_bar/";
    auto* bar = ScrollBar::create(
        StretchableSpriteBar::create(folder + "Bar_Left.png", folder + "Bar_Middle.png", folder + "Bar_Right.png"),
        StretchableSpriteBar::create(folder + "Handle_Left.png", folder + "Handle_Middle.png",
                                     folder + "Handle_Right.png", folder + "Dots.png"),
        this);
    if (!bar)
        return nullptr;
    const Size own = getContentSize();
    addChild(bar, Scroll);
    // For an area of 1000 by 600 the bar is 800 by 42 at (500, 120). layOut() later replaces the
    // height of 120.
    bar->setPosition(own.width * 0.5f, own.height * 0.2f);
    bar->setSizeScaled({own.width * 0.8f, own.height * 0.07f});
    bar->setTouchPriority(FloatingBar);
    bar->setHandleSize(handleSize);
    // The handle starts at the page already open: the one with index 2 of 5 gives 0.4.
    if (const auto* pages = getPages())
        bar->setHandlePosition(handleSize * static_cast<float>(pages->currentRoomIndex()));
    // Lets the pieces of bar and handle fade together with the bar itself.
    NodeUtils::enableCascadeOpacityInTree(bar, true);
    return bar;
}

// ---- The layout

void LobbyPageControls::layOut(bool showDots, const Size& dots, float dotsY, float gamesY) {
    dotsShown = showDots;
    pageControlLayer->setContentSize(dots);
    pageControlLayer->setPositionY(dotsY);
    if (scrollBarShadow) {
        // The screen's origin in this node's coordinates, so the shadow starts in the corner
        // wherever the node lies.
        scrollBarShadow->setPosition(convertToNodeSpace({0, 0}));
        scrollBarShadow->setContentSize(getContentSize().width, gamesY);
    }
    // Halfway up the strip below the games: 60 when they begin at 120.
    if (lobbyScrollBar)
        lobbyScrollBar->setPositionY(gamesY / 2);

    // Dots with room of their own must not vanish with the bar, so the switcher lets go of them;
    // otherwise it hides and shows them too.
    if (scrollBarSwitcher && showDots)
        scrollBarSwitcher->removeTarget(pageControlLayer);
    else if (scrollBarSwitcher)
        scrollBarSwitcher->addTarget(pageControlLayer);
    // The switcher may have hidden them while they were floating.
    if (showDots)
        pageControlLayer->setVisible(true);
    // Floating dots lie over the shadow, whose menu takes touches at -1055, so they need the bar's
    // -1060 to come before it.
    pageControlLayer->getMenu()->setTouchPriority(showDots ? ShownDots : FloatingBar);
}

void LobbyPageControls::hideScrollBar() {
    if (scrollBarSwitcher)
        scrollBarSwitcher->resetAndHideTargets();
}

// ---- Turning pages

void LobbyPageControls::scrolled(float offset) {
    // During a drag the handle leads and the games follow; setting it from their offset would work
    // against the player's finger.
    if (lobbyScrollBar && !lobbyScrollBar->isDragged())
        lobbyScrollBar->setHandleOffset(offset);
    if (scrollBarSwitcher)
        scrollBarSwitcher->tableScrolled(offset);
}

void LobbyPageControls::pageControlLayerSwitchedPage(PageControlLayer*, unsigned page) {
    if (auto* pages = getPages())
        pages->switchToRoom(static_cast<float>(page), true);
}

void LobbyPageControls::scrollBarDragStarted(ScrollBar*) {
    if (scrollBarSwitcher)
        scrollBarSwitcher->barDragStarted();
    // Paging would pull the games to whole pages while the bar moves them freely.
    // scrollBarDragEnded() turns it on again.
    if (auto* pages = getPages())
        pages->setPagingEnabled(false);
}

void LobbyPageControls::scrollBarDragged(ScrollBar* bar) {
    if (games)
        games->scrollToRelativeContentOffset(bar->getHandlePosition());
}

void LobbyPageControls::scrollBarDragEnded(ScrollBar*) {
    if (scrollBarSwitcher)
        scrollBarSwitcher->barDragEnded();
    if (auto* pages = getPages())
        pages->setPagingEnabled(true);
}
