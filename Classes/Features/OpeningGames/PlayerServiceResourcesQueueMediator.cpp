/*
 * Walks the sorted games and puts the packs worth having early at the back of the download queue.
 * setup(), a gain in rank and the end of the popups all lead to
 * checkForGameResourcePacksToBePreloaded(), which first asks isGoodMoment() unless it is forced,
 * then judges game by game. The services have to be set before setup(), which uses them at once.
 * Between two checks it remembers only whether it is set up; what is already queued is asked of
 * the queue itself.
 */
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Time/TimeUtils.h"

// ---- When to look

bool PlayerServiceResourcesQueueMediator::setup() {
    // A second call must not add the listeners again.
    if (isSetup)
        return true;
    getActivePlayerService()->addListener(this);
    getDynamicPopupsController()->addObsever(this);
    checkForGameResourcePacksToBePreloaded(locator()->getActivePlayerService()->getActivePlayer(), false, false);
    return isSetup = true;
}

bool PlayerServiceResourcesQueueMediator::cleanup() {
    if (isSetup) {
        getActivePlayerService()->removeListener(this);
        getDynamicPopupsController()->removeObsever(this);
    }
    return isSetup = false;
}

void PlayerServiceResourcesQueueMediator::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    if (isPlayerRankChanged(previous, current))
        checkForGameResourcePacksToBePreloaded(current, false, false);
}

void PlayerServiceResourcesQueueMediator::onAllPendingMessagesDisplayed() {
    checkForGameResourcePacksToBePreloaded(locator()->getActivePlayerService()->getActivePlayer(), false, false);
}

// True only for a gain: 5 to 6 counts, 6 to 5 doesn't. Without a player or a rank on either side
// there is nothing to compare, so the answer is false.
bool PlayerServiceResourcesQueueMediator::isPlayerRankChanged(const ZuvPlayer* previous, const ZuvPlayer* current) {
    return previous && current && previous->getRank() && current->getRank() &&
           previous->getRankNumber() < current->getRankNumber();
}

// All of it has to hold at once. No timer repeats a check that was refused here: the next gain in
// rank or the end of the popups brings another.
bool PlayerServiceResourcesQueueMediator::isGoodMoment() const {
    auto* policy = getDeviceTypeRulePolicy() ? getDeviceTypeRulePolicy() : locator()->getDeviceTypeRulePolicy();
    const auto* popups = getDynamicPopupsController();
    return policy->getIsDevicePowerfulEnoughToPerformLazyLoad() && !popups->hasLoudCachingMessages() &&
           !popups->hasPendingMessages() &&
           locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeWiFi;
}

// ---- Which packs to queue

void PlayerServiceResourcesQueueMediator::checkForGameResourcePacksToBePreloaded(ZuvPlayer* player, bool force, bool) {
    if (!force && !isGoodMoment())
        return;
    const auto* bundle = getGamesModel()->getGamesBundle();
    const auto* zones = bundle ? bundle->getSortedGamesZones() : nullptr;
    if (!zones)
        return;
    for (auto* zone : zones->all<GameZone>())
        if (shouldGameZoneResourcesPackBePreloaded(zone, player))
            getResourcesDownloadQueue()->addToBack(zone);
}

bool PlayerServiceResourcesQueueMediator::shouldGameZoneResourcesPackBePreloaded(GameZone* zone,
                                                                                 const ZuvPlayer* player) const {
    auto* rules = locator()->getGameRulePolicy();
    // A pack that waits or is being processed is left alone, so checks in quick succession don't
    // queue it twice.
    if (!getResourcesManagementPolicy()->shouldUseExternalResourcesPack(zone) || !rules->isGameInBundle(zone) ||
        getResourcesDownloadQueue()->containWaitingOrProcessing(zone))
        return false;
    const bool isWanted = isGameZoneRankProperForResourcesPackPreloading(zone, player) ||
                          isGameZoneProperForAutoDownload(zone) || needsRefresh(zone);
    // One reason is enough to want a pack, but none of them outweighs a game that is locked or
    // coming soon.
    return isWanted && !rules->isGameLocked(zone) && !rules->isGameComingSoon(zone);
}

bool PlayerServiceResourcesQueueMediator::needsRefresh(GameZone* zone) const {
    const auto* policy = getResourcesManagementPolicy();
    // A pack that isn't loaded has nothing to refresh; only the other two reasons can bring it.
    return getResourcesDownloadQueue()->isLoaded(zone) &&
           (policy->shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(zone) ||
            policy->shouldForceUpdateExternalResourcesPack(zone) ||
            !GameResourcesLoader::isResourcesSizeAppropriate(zone->getName()));
}

bool PlayerServiceResourcesQueueMediator::isGameZoneRankProperForResourcesPackPreloading(const GameZone* zone,
                                                                                         const ZuvPlayer* player) {
    constexpr int ranksAhead = 3;
    if (!zone || !player || !IocContainer::currentGeneralConfiguration()->getAutoDownloadNextUnlockedGames())
        return false;
    // At rank 10, games that unlock at 10, 11 or 12 qualify. 13 is too far off, 9 is already
    // behind the player, and 0 never counts.
    const int unlocked = zone->getActualMinRank();
    const int rank = player->getRankNumber();
    return unlocked != 0 && unlocked >= rank && unlocked - rank < ranksAhead;
}

bool PlayerServiceResourcesQueueMediator::isGameZoneProperForAutoDownload(const GameZone* zone) {
    if (!zone || !zone->getZoneData() || !zone->getZoneData()->getAutoDownload())
        return false;
    const long long minutes = IocContainer::currentGeneralConfiguration()->getIgnoreAutoDownloadAfterRemoveMinutes();
    const double sinceRemoval =
        TimeUtils::getCurrentTime() - SettingsManager::getGameRemovalTimestamp(zone->getZoneId());
    // The setting is in minutes, the difference in seconds: with 30 minutes, a pack removed 1000
    // seconds ago stays away, and after more than 1800 seconds it may come again.
    return sinceRemoval > static_cast<double>(minutes) * 60;
}
