/*
 * Builds the popup's game tabs and ties pages, badges, locks and analytics names together by one
 * shared index. createGUI fills the tabs array in that order, and the later methods find a tab's
 * place by looking it up there. The tabs report back through the delegate methods: a chosen game
 * is tracked and then opened, and a change of availability moves the tab's lock.
 */
#include "Classes/Lobby/FavouriteGamesPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::String;
using FavouriteGamesTab::Abstract;

/// What the analytics call the tabs, in their order.
static constexpr const char* sources[] = {"Favorites", "Popular", "New", "Featured", "ComingSoon"};

bool FavouriteGamesPopupLayer::init() {
    return init(Array::create({String::create("Popups"), String::create("FavouriteGamesPopup")}));
}

static void addOrGap(Array* array, engine::Object* object) {
    // The placeholder keeps later entries in position: if tab 2 has no node, tab 3 still lands at
    // index 3.
    array->addObject(object ? object : engine::CCNull::create());
}

void FavouriteGamesPopupLayer::createGUI() {
    TabsPopupLayer::createGUI();
    auto* controller = getTabsContentController();
    controller->addTabDependentNode(getBadgesNode(), TabDependencyType::Stacked);
    for (int index = 0; index < getTabsCount(); ++index) {
        const auto* tab = createTab(TabsContentController::getTabSpecificNode(getPagedNode(), index), index);
        addOrGap(tabs, const_cast<Abstract*>(tab));
        // While a tab is being created it is not in the array yet, and a change it reports then is
        // dropped, so its state is asked for here.
        if (tab && !tab->isAvailable())
            controller->setTabLocked(index, true);
    }
    // The tabs have only just been made, so they still have to hear which of them is active.
    onTabSwitched(controller->getActiveTab());
    for (int index = 0; index < getTabsCount(); ++index)
        if (auto* badge = getTabBadge(index))
            badge->setDisplayedNumber(index);
    // Multiplies the scale the node already has: 0.9 with a global scale of 0.8 gives 0.72.
    // Running it twice on one node would shrink it twice.
    if (const auto* device = locator()->getDeviceManager(); device->getDeviceInset() && getContentNode())
        getContentNode()->setScale(getContentNode()->getScale() * device->getDeviceGlobalScale());
}

Abstract* FavouriteGamesPopupLayer::createTab(engine::Node* node, int index) {
    if (!node)
        return nullptr;
    using namespace FavouriteGamesTab;
    FavouriteGamesTab::Delegate* delegate = this;
    switch (index) {
        case 0:
            return Favourites::create(node, getConfiguration(), delegate);
        case 1:
            return MostPopular::create(node, getConfiguration(), delegate);
        case 2:
            return NewGames::create(node, getConfiguration(), delegate);
        case 3:
            return Featured::create(node, getConfiguration(), delegate);
        case 4:
            return ComingSoon::create(node, getConfiguration(), delegate);
        // An index without a class here becomes a gap in the array.
        default:
            return nullptr;
    }
}

// Has one entry for each tab, with gaps, so that a badge is found by its tab's index.
Array* FavouriteGamesPopupLayer::lazyTabBadges() const {
    auto* badges = Array::create();
    for (int index = 0; index < getTabsCount(); ++index) {
        auto* place = TabsContentController::getTabSpecificNode(getBadgesNode(), index);
        addOrGap(badges, place ? NumericBadgeCircleLayer::createInside(place) : nullptr);
    }
    return badges;
}

NumericBadgeCircleLayer* FavouriteGamesPopupLayer::getTabBadge(int index) const {
    return index < 0 ? nullptr : getTabBadges()->at<NumericBadgeCircleLayer>(index);
}

void FavouriteGamesPopupLayer::onTabSwitched(int index) {
    TabsPopupLayer::onTabSwitched(index);
    // Tabs that are not active are told so as well, which is how the one just left learns of it.
    for (unsigned place = 0; place < tabs->count(); ++place)
        if (auto* tab = tabs->at<Abstract>(place))
            tab->tabSelected(static_cast<int>(place) == index);
}

std::size_t FavouriteGamesPopupLayer::indexOf(const Abstract* tab) const {
    return tabs->indexOfObject(tab);
}

void FavouriteGamesPopupLayer::favouriteGamesTabSelectedGame(Abstract* tab, GameZone* zone, GameZoneStatus status) {
    if (!zone || status != GameZoneStatus::Available)
        return;
    auto* tracker = locator()->getVizidTracker();
    // Relies on sources having the order of the cases in createTab: index 3 is "Featured" in both.
    // From 5 on no Source is set, instead of reading past the names.
    if (const auto index = indexOf(tab); index < std::size(sources))
        tracker->getEventData("opengame")->setObject(String::create(sources[index]), "Source");
    // Goes by the tab's type, so it does not depend on the order.
    if (dynamic_cast<FavouriteGamesTab::NewGames*>(tab))
        tracker->trackEvent("newgames_playnow");
    locator()->getLobbyEngine()->attemptOpenGame(zone->getZoneId(), GameZoneStatus::Available);
}

void FavouriteGamesPopupLayer::favouriteGamesTabAvailabilityChanged(Abstract* tab) {
    const auto index = indexOf(tab);
    if (index == Array::notFound)
        return;  // it is still being made
    auto* controller = getTabsContentController();
    controller->setTabLocked(static_cast<int>(index), !tab->isAvailable());
    if (controller->getActiveTab() == static_cast<int>(index))
        controller->switchToTab(0);
}
