/*
 * Stands between one game zone and the icon that draws it. Download events are filtered by zone
 * before they reach the display, while accepted touches are tracked and go on to the delegate. The
 * zone's status is cached: init() asks the policy for it, and later the policy's notifications or
 * the debug flag for unlocked games replace it. Touches and the download status read that cache.
 * The display and the delegate are weak and may be gone, so they are tested before use; the zone
 * isn't, so nothing else may be called unless init() has succeeded.
 */
#include "Classes/Lobby/GameSelector/GameIconController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Lobby/GameSelector/ClickSound.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Lobby/GameSelector/GameIconDisplay.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Base/Dictionary.h"

using engine::String;
using State = GameIconDisplay::DownloadingState;
using Status = GameIconDownloadStatus;

namespace {

const char* sourceNameOf(const GameZone* zone) {
    switch (zone->getIconType()) {
        case GameZone_IconType::Horizontal:
            return "HorizntalIcon";  // as the reports know it
        case GameZone_IconType::Vertical:
            return "VerticalIcon";
        case GameZone_IconType::Top:
            return "Regular";
        default:
            return "UndefinedIcon";
    }
}

}  // namespace

GameIconController* GameIconController::create(GameZone* zone, GameIconDisplay* display, GameIconDelegate* delegate) {
    auto* controller = new GameIconController;
    return engine::created(controller, controller->init(zone, display, delegate));
}

bool GameIconController::init(GameZone* zone, GameIconDisplay* newDisplay, GameIconDelegate* newDelegate) {
    gameZone = zone;
    display = newDisplay;
    delegate = newDelegate;
    if (!zone)
        return false;
    // Comes before the listeners are added, so that the first notification is compared with a real
    // status and not with the initial Locked.
    updateGameZoneStatus();
    locator()->getResourcesDownloadQueue()->addObsever(this);
    // The policy is reached through the display. Without a display there is nothing to listen to,
    // and the status stays ComingSoon.
    if (auto* policy = getGameRulePolicy())
        policy->addListener(this);
    locator()->getJackpotManager()->addObserver(this);
    auto* debug = locator()->getControllers()->getDebugInfoController();
    for (const char* flag : {"DisplayGamePackVersions", "DisplayGameZoneNames"})
        debug->registerGlobalFlagObserver(flag, this, &GameIconController::globalDebugFlagUpdated);
    // Has a handler of its own because it can change the status; the two flags above only change
    // the label's text.
    debug->registerGlobalFlagObserver("AllGamesUnlocked", this, &GameIconController::allGamesUnlockedChanged);
    return true;
}

GameRulePolicyProtocol* GameIconController::getGameRulePolicy() const {
    return display ? display->getGameRulePolicy() : nullptr;
}

// ---- What there is to show

void GameIconController::updateGameZoneStatus() {
    auto* policy = getGameRulePolicy();
    // An id below 1, such as 0, or a missing policy gives ComingSoon, which makes
    // attemptSelection() refuse the touch.
    gameZoneStatus =
        gameZone->getZoneId() < 1 || !policy ? GameZoneStatus::ComingSoon : policy->getGameZoneStatus(gameZone);
}

GameBadgeType GameIconController::getGameBadgeType() const {
    // The order is the precedence, since the first match wins: a zone that is in both the New and
    // the Featured filter gets the NewGame badge.
    static constexpr std::pair<GameZoneFilterType, GameBadgeType> badges[] = {
        {GameZoneFilterType::New, GameBadgeType::NewGame},
        {GameZoneFilterType::PremiumGranted, GameBadgeType::PremiumGranted},
        {GameZoneFilterType::RequiresPremium, GameBadgeType::PremiumRequired},
        {GameZoneFilterType::Featured, GameBadgeType::Featured},
        {GameZoneFilterType::ComingSoon, GameBadgeType::ComingSoon},
    };
    auto* filters = locator()->getGamesModel()->getGamesBundle()->getGameZoneFiltersCollection();
    for (const auto& [type, badge] : badges) {
        const auto* zones = filters->getFilter(type)->getFilteredZones();
        // A filter without a list is passed over like one that lacks the zone.
        if (zones && zones->containsObject(gameZone))
            return badge;
    }
    return GameBadgeType::None;
}

// Asks the policy afresh and not the cached status. Zone id 0 and a missing policy count as not
// locked.
bool GameIconController::isGameLocked() const {
    auto* policy = getGameRulePolicy();
    return gameZone->getZoneId() != 0 && policy &&
           (policy->isGameLocked(gameZone) || policy->isGameComingSoon(gameZone));
}

Status GameIconController::getDownloadStatus() const {
    auto* policy = getGameRulePolicy();
    if (!policy || gameZone->getZoneId() == 0 || !policy->isGameInBundle(gameZone))
        return Status::Unknown;
    // The cached status outranks the state of the pack: a game whose pack is already on the device
    // still reports UpdateNeeded when the status is UpdateRequired.
    if (gameZoneStatus == GameZoneStatus::UpdateRequired)
        return Status::UpdateNeeded;
    if (gameZoneStatus == GameZoneStatus::ComingSoon)
        return Status::ComingSoon;
    if (policy->isGameBuiltIn(gameZone))
        return Status::BuiltIn;

    const auto* queue = locator()->getResourcesDownloadQueue();
    if (queue->isLoaded(gameZone))
        return Status::Downloaded;
    // Cancelling is tested first, so a cancelled zone needs its pack even while the queue still
    // says that it is loading. Whatever gets past this line is loading or waiting, which leaves
    // only the pause to tell apart; a waiting zone that isn't paused reports Downloading.
    if (queue->isCanceled(gameZone) || (!queue->isLoading(gameZone) && !queue->containWaiting(gameZone)))
        return Status::PackNeeded;
    return queue->isPaused(gameZone) ? Status::Paused : Status::Downloading;
}

PremiumAccess GameIconController::getPremiumAccess() const {
    if (!gameZone->isPremiumGame())
        return PremiumAccess::NoPremiumGame;
    const auto* data = gameZone->getZoneData();
    // Without zone data the access counts as not granted.
    return data && data->getPremiumAccessGranted() ? PremiumAccess::Granted : PremiumAccess::Required;
}

bool GameIconController::shouldDisplayGamePackVersions() const {
    return locator()->getControllers()->getDebugInfoController()->getGlobalFlag("DisplayGamePackVersions");
}

bool GameIconController::shouldDisplayDownloadPercentage() const {
    return locator()->getControllers()->getDebugInfoController()->getGlobalFlag("DisplayDownloadPercentage");
}

bool GameIconController::shouldDisplayGameZoneNames() const {
    return locator()->getControllers()->getDebugInfoController()->getGlobalFlag("DisplayGameZoneNames");
}

std::string GameIconController::getDebugLabelText() const {
    std::string text;
    if (shouldDisplayGameZoneNames())
        text = gameZone->getName() ? gameZone->getName()->getText() : "?";
    const TextView version =
        shouldDisplayGamePackVersions() ? gameZone->getDownloadedResourcePackVersion(false) : nullptr;
    // The line break goes in only between two texts: name "A" and version "3" give two lines,
    // while either one alone gets no empty line beside it.
    if (!text.empty() && !version.empty())
        text += "\n";
    return text.append(version);
}

// ---- Touches

GameIconController::Attempt GameIconController::attemptSelection(engine::Object* userObject) {
    // ComingSoon is refused for every game, Locked only for games that aren't premium. A locked
    // premium game gets through, and the delegate learns of the lock from the status. The status
    // is copied here, so the result still tells what the touch met even if the delegate's work
    // changes the cached one.
    const Attempt attempt{gameZoneStatus, gameZoneStatus == GameZoneStatus::ComingSoon ||
                                              (gameZoneStatus == GameZoneStatus::Locked && !gameZone->isPremiumGame())};
    if (attempt.refused)
        return attempt;
    const StrongPointer<GameIconController> alive = this;  // the icon may go with its screen
    auto* policy = getGameRulePolicy();
    if (policy && policy->isGameInBundle(gameZone))
        playLobbyClickSound("Game");
    // Goes ahead of the delegate, so that the click is reported and the source stored before the
    // delegate acts on the choice.
    trackSelection();
    if (delegate)
        delegate->gameIconSelected(gameZone, attempt.status, userObject);
    return attempt;
}

void GameIconController::trackSelection() const {
    auto* tracker = locator()->getVizidTracker();
    auto* source = String::create(sourceNameOf(gameZone));
    tracker->trackGameIconClick(gameZone, source);
    // The mission is asked for only while the booster mask is shown; otherwise the click isn't
    // counted for the mask.
    const auto* mission = SettingsManager::isBoosterMaskShown()
                              ? locator()->getControllers()->getBoosterMultiplierController()->getFirstMission()
                              : nullptr;
    if (mission)
        VizidTracking::Booster::Mission::trackFeaturedGameMaskClick(mission, gameZone->getZoneId());
    // The source of the click is left in the data of the "opengame" event too, under "Source".
    tracker->getEventData("opengame")->setObject(source, "Source");
}

GameIconController::Attempt GameIconController::attemptLongTouch() {
    // A long touch is never refused, not even for a locked or coming game: the flag keeps its
    // default.
    const Attempt attempt{gameZoneStatus};
    if (delegate)
        delegate->gameIconReceivedLongTouch(gameZone);
    return attempt;
}

// ---- Jackpots

Jackpot* GameIconController::getJackpot() const {
    const auto* data = gameZone->getZoneData();
    // Only the first name in the zone's list counts, so a game with three jackpots shows the first
    // one. Missing data, a missing list or a missing name all lead to null, which hasJackpots()
    // takes as none.
    const auto* name = data && data->getJackpots() ? data->getJackpots()->at<String>(0) : nullptr;
    return name ? locator()->getJackpotManager()->getJackpot(name) : nullptr;
}

// Runs when the icon has entered and again after any jackpot's update, whichever jackpot that was,
// because onJackpotUpdated() ignores its arguments. Each run starts from a newly computed value.
void GameIconController::animateJackpotPayoutLabel() {
    const auto* jackpot = getJackpot();
    if (jackpot && display)
        display->animateJackpotPayoutLabel(JackpotManager::startPayoutValue(jackpot),
                                           static_cast<double>(jackpot->getPayout()));
}

void GameIconController::iconDisplayExitTransitionFinished() {
    if (hasJackpots() && display)
        display->stopJackpotAnimations();
}

// ---- Downloads

GameIconDisplay* GameIconController::getDisplayOf(const GameZone* zone) const {
    // The queue reports on whatever zone it handles, so each download handler asks here first and
    // does nothing on null.
    return gameZone->isEqual(zone) ? display.getInterface() : nullptr;
}

void GameIconController::onDownloadStarted(GameZone* zone) {
    if (auto* shown = getDisplayOf(zone))
        shown->updateDownloadingBar(State::Started);
}

void GameIconController::onDownloadProgress(GameZone* zone, int percent, String* versionText) {
    if (auto* shown = getDisplayOf(zone))
        shown->updateDownloadingBar(State::Downloading, percent, versionText);
}

void GameIconController::onDownloadPaused(GameZone* zone, bool) {
    if (auto* shown = getDisplayOf(zone))
        shown->updateDownloadingBar(State::Paused);
}

void GameIconController::onDownloadComplete(GameZone* zone) {
    if (auto* shown = getDisplayOf(zone)) {
        shown->updateDownloadingBar(State::Complete);
        // The pack's version is part of the debug text, and a finished download can change it.
        shown->updateDebugLabels();
    }
}

void GameIconController::onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode, int, String*, double) {
    // For the icon a failure is the same as a removal: the bar returns to NotDownloaded, and the
    // code and the message aren't shown.
    onRemoved(zone);
}

void GameIconController::onRemoved(GameZone* zone) {
    if (auto* shown = getDisplayOf(zone))
        shown->updateDownloadingBar(State::NotDownloaded);
}

// ---- Changes of the zone's status

void GameIconController::onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) {
    // Zones are compared by id here. A status that is already cached ends the call, which spares
    // the display a needless refresh.
    if (!zone || zone->getZoneId() != gameZone->getZoneId() || status == gameZoneStatus)
        return;
    // Must precede the refresh, so that a display that reads the status back gets the new one.
    gameZoneStatus = status;
    if (display)
        display->refreshGameZoneStatus();
}

void GameIconController::globalDebugFlagUpdated(bool) {
    if (display)
        display->updateDebugLabels();
}

// The flag's value doesn't matter, since the policy is asked again. The display is refreshed even
// if the status came out the same.
void GameIconController::allGamesUnlockedChanged(bool) {
    updateGameZoneStatus();
    if (display)
        display->refreshGameZoneStatus();
}
