/*
 * Builds the tabs of the popup and passes the player's choices on to its delegate. Init stores the
 * node, the configuration and the delegate, then has the concrete tab fill the node with a row of
 * icons or a single one. A list tab is handed to its icon collection as both data source and
 * delegate, so requests for zones and taps on icons come back to the tab. Chosen games leave
 * through report, and a change in whether there is anything to show leaves through setAvailable.
 * MostPopular and Favourites also keep state between calls: the zones received so far, the slot
 * being filled and the zone in remove mode.
 */
#include "Classes/Lobby/FavouriteGamesTab.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/GameSelector/GameSlotIconLayer.h"
#include "Classes/Lobby/MiniLobbyPopupLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::String;

namespace FavouriteGamesTab {

static GamesModel* model() {
    return locator()->getGamesModel();
}

static FavouriteGamesService* favourites() {
    return locator()->getRemoteEngineServices()->getFavouriteGamesService();
}

static GameConfigurationsBundle* configurations() {
    return model()->getGamesBundle()->getGameConfigurationsBundle();
}

/// Null when there are none.
static Array* zonesOfKind(GameZoneFilterType type) {
    return model()->getGamesBundle()->getGameZoneFiltersCollection()->getFilter(type)->getFilteredZones();
}

// Relies on zonesOfKind giving null rather than an empty array, since the first element is read
// without a look at the count.
static GameZone* firstOfKind(GameZoneFilterType type) {
    const auto* zones = zonesOfKind(type);
    return zones ? zones->at<GameZone>(0) : nullptr;
}

// ---- Abstract

bool Abstract::init(Node* newContentNode, AppConfiguration* newConfiguration, Delegate* newDelegate) {
    contentNode = newContentNode;
    configuration = newConfiguration;
    delegate = newDelegate;
    if (!newContentNode || !newConfiguration)
        return false;
    // Comes last because the tabs read the node and the configuration here and may already call
    // the delegate. The call is virtual, so it can't move to the constructor, where the override
    // wouldn't be reached.
    populateContentNode();
    return true;
}

// The delegate hears of changes only. A tab starts as available, so a first call with true is
// silent and a first call with false is reported. That can happen while init still runs, before
// the tab's creator has the finished object.
void Abstract::setAvailable(bool value) {
    if (std::exchange(available, value) != value && getDelegate())
        getDelegate()->favouriteGamesTabAvailabilityChanged(this);
}

void Abstract::report(GameZone* zone, GameZoneStatus status) {
    if (getDelegate())
        getDelegate()->favouriteGamesTabSelectedGame(this, zone, status);
}

// ---- List

void List::populateContentNode() {
    constexpr float largerThanTab = 1.3f;  // the icons are as much smaller
    collection = TargetAppUtils::createGameIconsCollection(1, false, this, this);
    auto* node = dynamic_cast<Node*>(getCollection());
    if (!node)
        return;
    const engine::Size size = getContentNode()->getContentSize();
    // The node is made larger and then scaled back, so it still covers the tab while its icons
    // shrink. For a tab 500 wide the node gets 650, and the scale of 1 / 1.3 brings it back to
    // 500.
    node->setContentSize(size.width * largerThanTab, size.height * largerThanTab);
    node->setScale(1 / largerThanTab);
    // With the anchor at the left edge's middle, x = 0 aligns the row with the tab's left side and
    // y is the middle of the row. A height of 0.4 in a tab 300 high puts it at 120.
    node->setIgnoreAnchorPointForPosition(false);
    node->setAnchorPoint(0, 0.5f);
    node->setPosition(0, size.height * height);
    // The member for the collection is weak, so it is the content node that keeps the list alive.
    getContentNode()->addChild(node);
}

void List::tabSelected(bool selected) {
    constexpr float besideTheScreen = 7000;
    // Only x changes, which leaves the row's height as populateContentNode set it.
    if (auto* node = dynamic_cast<Node*>(getCollection()))
        node->setPositionX(selected ? 0 : besideTheScreen);
    if (selected)
        locator()->getVizidTracker()->trackEvent(clickEvent);
}

void List::logSelection(const char* function, const GameZone* zone, int index) {
    engine::log("[%s] GameIcon selected: #%d, '%s'", function, index, zone ? textOf(zone->getName()).c_str() : "null");
}

// A game that needs a newer app never reaches the delegate; the player gets the update popup
// instead.
void List::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) {
    logSelection(__func__, zone, index);
    if (status == GameZoneStatus::UpdateRequired)
        locator()->getGUIManager()->presentUpdateAppPopupLayer(-1, nullptr);
    else
        report(zone, status);
}

// ---- Featured

Array* Featured::gameZonesForCollection(GameIconsCollection*) {
    return zonesOfKind(GameZoneFilterType::Featured);
}

void Featured::populateContentNode() {
    List::populateContentNode();
    setAvailable(zonesOfKind(GameZoneFilterType::Featured) != nullptr);
}

// ---- MostPopular

MostPopular::~MostPopular() {
    spinner.hide("MostPopular tab of FavouriteGames destoryed");
}

// Both a missing configuration and a missing entry give -1, which addZones takes as no limit.
int MostPopular::lazyMaxPopularGames() const {
    return configurations() ? configurations()->getInt("MaxPopularGames", -1) : -1;
}

// Zones that have arrived are handed out directly. While there are none, each call sends a request
// and returns an empty array, and the answer reaches onGetMostPopularGames later.
Array* MostPopular::gameZonesForCollection(GameIconsCollection*) {
    if (!zones->isEmpty())
        return zones;
    // Set before the request, so that an answer delivered during the call would still clear it.
    isWaiting = true;
    locator()->getRemoteEngineServices()->getMostPopularGamesService()->getMostPopularGames(
        DELEGATE(this, onGetMostPopularGames));
    return Array::create();
}

void MostPopular::addZones(const MostPopularGamesResult* result) const {
    auto ids = result->getGameZonesIds();
    // The limit applies to the ids as sent, before unknown and repeated ones are dropped. With a
    // limit of 3, the ids 7, 7, -1, 9 are cut to 7, 7, -1 and add one zone at most. The test for a
    // negative limit keeps -1 from reaching resize.
    if (getMaxPopularGames() >= 0 && getMaxPopularGames() < static_cast<int>(ids.size()))
        ids.resize(getMaxPopularGames());
    for (const int id : ids) {
        auto* zone = id < 0 ? nullptr : model()->getGameZoneWithZoneId(id);
        const auto isSame = [&](const GameZone* added) { return added->getZoneId() == id; };
        // Read anew for each id, so that repeats within one answer are found as well as zones from
        // an earlier one.
        const auto added = zones->all<GameZone>();
        if (zone && std::none_of(added.begin(), added.end(), isSame))
            zones->addObject(zone);
    }
}

void MostPopular::onGetMostPopularGames(MostPopularGamesResult* result) {
    if (result)
        addZones(result);
    if (auto* list = getCollection(); list && !zones->isEmpty()) {  // an empty list would ask the server for ever
        list->reloadData();
        list->scrollToRelativeContentOffset(0);
    }
    isWaiting = false;
    spinner.hide("Most popular games received");
    // Without a result, or with no id that the model knows, the zones stay empty and the tab
    // becomes unavailable.
    setAvailable(!zones->isEmpty());
}

void MostPopular::tabSelected(bool selected) {
    // The wait is shown only to a player who opens this tab; a request that runs behind another
    // tab stays unseen.
    if (selected && isWaiting)
        spinner.show("MostPopular tab focused while waiting for MostPopularGames response");
    List::tabSelected(selected);
}

// ---- Favourites

Array* Favourites::gameZonesForCollection(GameIconsCollection*) {
    return zonesOfKind(GameZoneFilterType::Favourite);
}

void Favourites::populateContentNode() {
    // Must exist before the list is made, because gameRulePolicyForCollection hands it to the
    // collection.
    statusProxy = GameRulePolicyProxy::create(nullptr);
    if (const auto* zones = zonesOfKind(GameZoneFilterType::Favourite))
        for (auto* zone : zones->all<GameZone>())
            statusProxy->overrideZoneStatus(zone, GameZoneStatus::Available);
    List::populateContentNode();
    if (getInstructionsNode())
        getInstructionsNode()->setZOrder(1);
    updateInstructions();
}

// Shown while there is at least one favourite and none is in remove mode. Call it after either of
// these changes.
void Favourites::updateInstructions() const {
    if (auto* node = getInstructionsNode())
        node->setVisible(favourites()->getAddedGamesCount() > 0 && !zoneInRemoveMode);
}

// Serves taps on the list as well as the answer from the mini lobby, so the order of the checks
// matters. Taps are ignored in remove mode, and a waiting slot takes the zone before it could be
// reported as a game to play. Tapping empty slot 2 stores 2 and opens the choice; the next call
// then fills slot 2.
void Favourites::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int index) {
    logSelection(__func__, zone, index);
    if (zoneInRemoveMode)
        return;
    if (pendingSlot.hasValue())
        return fillPendingSlot(zone);
    if (zone && zone->getZoneId() >= 0)
        return report(zone, status);
    // Stored before the popup opens, since only a pending slot marks the next call as its answer.
    pendingSlot = index;
    locator()->getGUIManager()->presentMiniLobbyPopupLayer(MiniLobbyPopupMode::FavouriteSlot, this);
}

/// The player has chosen, or, without a zone, closed the choice.
void Favourites::fillPendingSlot(GameZone* zone) {
    const int slot = pendingSlot.value();
    // Cleared even when the choice was closed without a game; otherwise the next tap on a
    // favourite would be taken for an answer.
    pendingSlot = {};
    if (!zone)
        return;
    favourites()->addGameZone(slot, zone->getZoneId(), true);
    // The service and the status are updated before the reload, so that the new icon appears at
    // once and as available.
    statusProxy->overrideZoneStatus(zone, GameZoneStatus::Available);
    if (getCollection())
        getCollection()->reloadData();
    updateInstructions();
    if (!locator()->getGameRulePolicy()->isGameDefault(zone) && !GameResourcesLoader::isGameDownloaded(zone))
        locator()->getResourcesDownloadQueue()->addOrBringWithHighestPriority(zone);
}

// Compares ids, so another object for the same zone matches too.
bool Favourites::isGameZoneInRemoveMode(const GameZone* zone) const {
    return zone && zoneInRemoveMode && zone->getZoneId() == zoneInRemoveMode->getZoneId();
}

void Favourites::setZoneInRemoveMode(GameZone* zone) {
    zoneInRemoveMode = zone;
    updateInstructions();
    if (getCollection())
        getCollection()->reloadData();
}

void Favourites::gameSelectorLayerLayerLongTouch(GameZone* zone) {
    // A second long touch changes nothing; the mode is left by cancelling or removing.
    if (!pendingSlot.hasValue() && !zoneInRemoveMode)
        setZoneInRemoveMode(zone);
}

// The slot is emptied and its status override dropped first, because leaving remove mode reloads
// the list and counts the favourites again.
void Favourites::gameSelectorLayerRemovedGameZone(GameZone* zone, int index) {
    favourites()->removeGameZone(index, -1, true);
    statusProxy->dropOverrideForZone(zone);
    setZoneInRemoveMode(nullptr);
}

// ---- SingleGame

void SingleGame::tabSelected(bool selected) {
    if (selected)
        locator()->getVizidTracker()->trackEvent(clickEvent);
}

void SingleGame::showIcon(GameZone* zone, Lock lock) {
    auto* place = getGameIconNode();
    auto* icon = place ? GameSlotIconLayer::create(zone, this) : nullptr;
    if (!icon)
        return;
    icon->setGameBadgeTypeIgnored(true, true);
    if (lock == Lock::Ignored)
        icon->setLockedStateIgnored(true, true);
    const engine::Size size = place->getContentSize();
    const engine::Size own = icon->getContentSize();
    // The smaller ratio fits the whole icon into its place: an icon of 100 x 100 in a place of 200
    // x 50 gets 0.5. An icon without a size keeps its scale, which avoids a division by zero.
    if (own.width > 0 && own.height > 0)
        icon->setScale(std::min(size.width / own.width, size.height / own.height));
    icon->setIgnoreAnchorPointForPosition(false);
    icon->setAnchorPoint(0.5f, 0.5f);
    icon->setPosition(size.width / 2, size.height / 2);
    place->addChild(icon);
}

// ---- NewGames

void NewGames::populateContentNode() {
    setAvailable(false);
    const auto* description = configurations() ? configurations()->getDictionary("NewGameText", nullptr) : nullptr;
    newGame = firstOfKind(GameZoneFilterType::New);
    // The configured zone is only a fallback for when the filter names no new game. A negative id
    // counts as none.
    if (!newGame && description) {
        const int id = StringUtils::getInt(description->objectForKey("ZoneId"), -1);
        newGame = id >= 0 ? model()->getGameZoneWithZoneId(id) : nullptr;
    }
    showIcon(newGame, Lock::Shown);
    writeTexts(description ? description->get<Array>("Text") : nullptr);
    // Without a game the status stays ComingSoon, so the button below is disabled and hidden.
    if (newGame)
        status = locator()->getGameRulePolicy()->getGameZoneStatus(newGame);
    if (auto* button = getPlayNowButton()) {
        button->setTarget(this, &NewGames::onPlayGameClicked);
        button->setEnabled(status == GameZoneStatus::Available);
        button->setVisible(status == GameZoneStatus::Available);
    }
    setAvailable(newGame != nullptr);
}

void NewGames::writeTexts(const Array* texts) const {
    const auto* labels = getTextLabelsNode();
    if (!labels || !labels->getChildren())
        return;
    unsigned index = 0;
    for (auto* child : *labels->getChildren()) {
        // Counts every child, including those that aren't labels. With a label, a picture and a
        // label, the texts 0 and 2 are used. Labels beyond the last text are emptied.
        const unsigned place = index++;
        auto* label = dynamic_cast<engine::LabelProtocol*>(child);
        if (!label)
            continue;
        const bool isGiven = texts && place < texts->count();
        const auto* text = isGiven ? texts->at<String>(place) : nullptr;
        label->setString(text ? text->getCString() : isGiven ? "--not-a-string--" : "");
    }
}

// ---- ComingSoon

void ComingSoon::populateContentNode() {
    auto* zone = firstOfKind(GameZoneFilterType::ComingSoon);
    showIcon(zone, Lock::Ignored);
    setAvailable(zone != nullptr);
}

}  // namespace FavouriteGamesTab
