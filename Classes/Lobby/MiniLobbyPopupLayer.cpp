/*
 * Offers games in tabs and reports one choice to a delegate. init settles the mode, which the
 * later steps read: createGUI hides tabs and shows an overlay for it, then builds a collection of
 * icons for each tab. Those collections come back to the popup for their games and with the picked
 * zone. A pick that passes the mode's checks is reported and closes the popup; dismissing it
 * without a pick reports a null zone, and hasReported keeps it to one report.
 */
#include "Classes/Lobby/MiniLobbyPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Node;
using engine::String;
using Mode = MiniLobbyPopupMode;

namespace {

struct Tab {
    GameZoneFilterType games;
    const char* event;
    const char* source;
};

// In the order of the popup's tabs, since tabAt looks them up by tab index.
constexpr Tab tabs[] = {
    {GameZoneFilterType::Sorted, "tab_allslots_click", "AllSlots"},
    {GameZoneFilterType::VideoSlots, "tab_videoslots_click", "VideoSlots"},
    {GameZoneFilterType::ClassicSlots, "tab_classicslots_click", "ClassicSlots"},
};

const Tab& tabAt(int index) {
    // An index outside the table, such as -1 or 3, falls back to the first row.
    return tabs[index >= 0 && index < static_cast<int>(std::size(tabs)) ? index : 0];
}

constexpr float besideTheScreen = 7000;

Array* zonesOfKind(GameZoneFilterType type) {
    return locator()
        ->getGamesModel()
        ->getGamesBundle()
        ->getGameZoneFiltersCollection()
        ->getFilter(type)
        ->getFilteredZones();
}

}  // namespace

bool MiniLobbyPopupLayer::init(Mode newMode, int newFreeSpins, Mission* newMission,
                               GameIconsCollectionDelegate* newDelegate) {
    // A mission of the two booster kinds overrules free spins: 5 spins and a LevelUp mission give
    // LevelUp, 5 spins alone give FreeSpins. Without a mission, or with one of another type, the
    // mode from here stands.
    mode = newFreeSpins >= 1 ? Mode::FreeSpins : newMode;
    freeSpins = newFreeSpins;
    delegate = newDelegate;
    mission = newMission;
    const auto type = mission ? mission->getModel()->getType() : BoosterMultiplier::Model::MissionType::Unknown;
    if (type == BoosterMultiplier::Model::MissionType::ExtraWins)
        mode = Mode::ExtraWins;
    else if (type == BoosterMultiplier::Model::MissionType::LevelUp)
        mode = Mode::LevelUp;
    return init(Array::create({String::create("Popups"), String::create("MiniLobbyPopup")}));
}

// ---- The GUI

void MiniLobbyPopupLayer::createGUI() {
    TabsPopupLayer::createGUI();
    setupLocksOverlay();
    createCollections();
    // Goes with isAllowedToDismissByAndroidHWBackButton, which refuses the back button in the same
    // mode.
    show(getCloseMenu(), mode != Mode::FreeSpins);
    if (const auto* device = locator()->getDeviceManager(); device->getDeviceInset() && getContentNode())
        getContentNode()->setScale(getContentNode()->getScale() * device->getDeviceGlobalScale());
}

Node* MiniLobbyPopupLayer::getOverlayNode(Mode of) const {
    const auto* overlays = getLocksOverlayNode();
    // Plain is 0 and has no overlay; FavouriteSlot, 1, is child 0 and LevelUp, 4, is child 3. The
    // overlays in the layout must therefore keep the order of the enumerators.
    const int index = static_cast<int>(of) - 1;
    return overlays && overlays->getChildren() && index >= 0 ? overlays->getChildren()->at<Node>(index) : nullptr;
}

void MiniLobbyPopupLayer::setupLocksOverlay() {
    show(getLocksOverlayNode(), mode != Mode::Plain);
    if (mode == Mode::Plain)
        return;
    // Starts at 1, so the first tab stays as the only choice.
    for (int tab = 1; tab < getTabsCount(); ++tab)
        getTabsContentController()->setTabHidden(tab, true);
    for (const auto each : {Mode::FavouriteSlot, Mode::FreeSpins, Mode::ExtraWins, Mode::LevelUp})
        show(getOverlayNode(each), each == mode);
    if (mission && (mode == Mode::ExtraWins || mode == Mode::LevelUp))
        BoosterMultiplier::Utils::replaceMarkers(getOverlayNode(mode), mission);
    if (const auto* format = getConfiguration()->findString("FreeSpinsCountFormat"))
        setText(getFreeSpinsCountLabel(), engine::formatText(format->getText(), freeSpins));
}

void MiniLobbyPopupLayer::createCollections() {
    collections.clear();
    const StrongPointer<AtlasRetainProxy> proxy = AtlasRetainProxy::create();
    const auto* format = getConfiguration()->findString("GamesCountFormat");
    const auto* counts = getGameCountsNode() ? getGameCountsNode()->getChildren() : nullptr;
    for (int tab = 0; tab < getTabsCount(); ++tab) {
        auto* page = TabsContentController::getTabSpecificNode(getPagedNode(), tab);
        // A tab without a page still gets an entry, because the position in collections is the
        // tab's index for tabOf and onTabSwitched.
        collections.emplace_back(page ? createCollection(page, tab, proxy) : nullptr);
        auto* label = counts ? dynamic_cast<engine::LabelProtocol*>(counts->objectAtIndex(tab)) : nullptr;
        const auto* zones = getGameZonesForTab(tab);
        if (format)
            setText(label, engine::formatText(format->getText(), zones ? static_cast<int>(zones->count()) : 0));
    }
}

GameIconsCollection* MiniLobbyPopupLayer::createCollection(Node* page, int tab, AtlasRetainProxy* proxy) {
    auto* collection = TargetAppUtils::createGameIconsCollection(2, false, this, this);
    auto* node = dynamic_cast<Node*>(collection);
    if (!node)
        return collection;
    if (auto* layer = dynamic_cast<BaseLayer*>(node))
        layer->setAtlasRetainProxy(proxy);
    node->setContentSize(page->getContentSize());
    node->setAnchorPoint(0, 0);
    node->setPositionX(tab == 0 ? 0 : besideTheScreen);
    page->addChild(node);
    return collection;
}

void MiniLobbyPopupLayer::onTabSwitched(int index) {
    TabsPopupLayer::onTabSwitched(index);
    // The collections stay children of their pages; switching only moves them.
    for (std::size_t tab = 0; tab < collections.size(); ++tab)
        if (auto* node = dynamic_cast<Node*>(collections[tab].getInterface()))
            node->setPositionX(static_cast<int>(tab) == index ? 0 : besideTheScreen);
    // Updates the tab that reportPickedZone names as the source, and sends the event only on a
    // real change: from 0 to 0 nothing goes out.
    if (std::exchange(currentTab, index) != index)
        locator()->getVizidTracker()->trackEvent(tabAt(index).event);
}

void MiniLobbyPopupLayer::onEnterTransitionDidFinish() {
    constexpr int animatedTag = 16;
    TabsPopupLayer::onEnterTransitionDidFinish();
    // Only the two mission modes look for a part to animate, once the popup has finished entering.
    const auto* overlay = mode == Mode::ExtraWins || mode == Mode::LevelUp ? getOverlayNode(mode) : nullptr;
    if (auto* animated = overlay ? overlay->getChildByTag(animatedTag) : nullptr)
        CCBUtils::runTimeline(animated, String::create("Default Timeline"), false);
}

// ---- The games

Array* MiniLobbyPopupLayer::getGameZonesForTab(int tab) const {
    auto* zones = zonesOfKind(tabAt(tab).games);
    // The counts on the labels come through here as well, so they leave out favourites just like
    // the icons.
    if (zones && mode == Mode::FavouriteSlot)
        zones->removeObjectsInArray(zonesOfKind(GameZoneFilterType::Favourite));
    return zones;
}

int MiniLobbyPopupLayer::tabOf(const GameIconsCollection* collection) const {
    const auto found = std::find_if(collections.begin(), collections.end(),
                                    [&](const auto& one) { return one.getInterface() == collection; });
    // A collection that isn't in the list counts as the first tab.
    return found == collections.end() ? 0 : static_cast<int>(found - collections.begin());
}

Array* MiniLobbyPopupLayer::gameZonesForCollection(GameIconsCollection* collection) {
    return getGameZonesForTab(tabOf(collection));
}

void MiniLobbyPopupLayer::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) {
    if (!zone)
        return;
    if (status == GameZoneStatus::UpdateRequired)
        return locator()->getGUIManager()->presentUpdateAppPopupLayer(-1, nullptr);
    auto* policy = locator()->getGameRulePolicy();
    // A game that the mode can't use leaves the popup open and unreported, so another can be
    // picked.
    if ((mode == Mode::FreeSpins && !policy->isGameAvailable(zone)) ||
        (mode == Mode::FavouriteSlot && !policy->shouldShowFavoriteFeature(zone)))
        return;
    // Holds the popup until the end, even if the delegate lets go of it while it is told.
    const StrongPointer<MiniLobbyPopupLayer> kept = this;
    // Has to come before dismissSelf, which would otherwise report a null zone first and shut out
    // the real one.
    reportPickedZone(zone, status, index);
    dismissSelf();
}

void MiniLobbyPopupLayer::reportPickedZone(GameZone* zone, GameZoneStatus status, int index) {
    // Set before the delegate is called, so that a dismissal from within that call doesn't report
    // again.
    if (std::exchange(hasReported, true))
        return;
    if (delegate)
        delegate->gameSelectorLayerSelectedGameZone(zone, status, index);
    locator()
        ->getVizidTracker()
        ->getEventData("opengame")
        ->setObject(String::create(tabAt(currentTab).source), "Source");
}

void MiniLobbyPopupLayer::dismissSelf() {
    const StrongPointer<MiniLobbyPopupLayer> kept = this;
    reportPickedZone(nullptr, GameZoneStatus::ComingSoon, -1);
    TabsPopupLayer::dismissSelf();
}
