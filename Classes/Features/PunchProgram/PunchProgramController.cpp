/*
 * Keeps the player's current punch-card programme and steers what hangs on it: popups, pictures,
 * reminders and the clock of the active card. Server results are handed to the active player
 * service, and player updates arrive in activePlayerUpdated(), which merges the programme and
 * requests its packs. When the clock runs out, the programme is fetched again. The popup
 * controller exists only after tryInit(), so the methods that may run earlier check for it.
 */
#include "Classes/Features/PunchProgram/PunchProgramController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/FeatureServices.h"
#include "Engine/Files/NotificationCenter.h"

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

static PunchProgramService* service() {
    return locator()->getRemoteEngineServices()->getPunchProgramService();
}

PunchProgramControllerImpl::PunchProgramControllerImpl()
    : periodClock(RealTimeClock::create(-1, -1, -1)), assetsLoader(PunchProgramAssetsLoader::create(this)) {
    // The clock tells when the active card's period ends; mergePunchProgram() sets its time.
    periodClock->registerTimeElapsedCallback(DELEGATE(this, onActiveCardExpired));
    playerService()->addListener(this);
}

PunchProgramControllerImpl::~PunchProgramControllerImpl() = default;

void PunchProgramControllerImpl::tryInit() {
    popupsController = PunchProgramPopupsController::create(DELEGATE(this, handleServerResult));
}

// The clock isn't stopped, but without a programme its expiry asks the server for nothing. The
// next programme counts as news and sets the clock again.
void PunchProgramControllerImpl::reset() {
    program = nullptr;
    selectedCollectionId = -1;
    progressRemindersMessage = expirationReminderMessage = nullptr;
}

bool PunchProgramControllerImpl::hasPendingPunches() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getPendingPunches();
}

// ---- Whether the programme is open to the player

void PunchProgramControllerImpl::setIsActive(bool newActive) {
    active = newActive;
    if (!active)
        engine::log("PunchInactive");
}

bool PunchProgramControllerImpl::isWelcomeRank() const {
    const auto* player = playerService()->getActivePlayer();
    // True at exactly one rank. With a minimum of 20, rank 20 is the welcome rank, while rank 21
    // is only suitable.
    return player && player->getRankNumber() == minRank;
}

bool PunchProgramControllerImpl::isRankSuitable() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getRankNumber() >= minRank;
}

// Holds for any rank from the minimum on, not just for the welcome rank, as long as the player may
// draw a card and has none active.
bool PunchProgramControllerImpl::shouldShowWelcomeRank() const {
    return active && isRankSuitable() && program && !program->getActivePunchCard() && program->isDrawEligible();
}

// ---- Pictures

static constexpr const char* loadingReason = "Loading Punch resources";
// Posted and observed under this one name; punchResourcesDidLoad() depends on both sides using it.
static constexpr const char* loadedNotification = "punchProgramLoadedNotification";

void PunchProgramControllerImpl::checkResourcesToLoad() {
    const auto* collections = program ? program->getPunchCollections() : nullptr;
    // While a download runs, no second one is requested.
    if (collections && !collections->isEmpty() && !isLoadingResources())
        assetsLoader->downloadCollections(collections, nullptr);
}

void PunchProgramControllerImpl::onAssetsDownloadFinished(PunchProgramAssetsLoader*, int succeeded, int failed,
                                                          int processed, bool) {
    // Failed packs count as processed, so the notification also follows a batch with failures: 3
    // succeeded and 1 failed make 4. Whoever waits isn't held up by a missing pack, as its
    // pictures come from the default collection.
    if (succeeded + failed == processed)
        engine::NotificationCenter::sharedNotificationCenter()->postNotification(loadedNotification);
}

PunchAutoStampConfig* PunchProgramControllerImpl::getPunchAutoStampConfig() {
    // Read on first use and kept from then on.
    if (!autoStampConfig) {
        autoStampConfig = PunchAutoStampConfig::create();
        autoStampConfig->readFromJson(PunchProgramUtils::getAutoStampConfig());
    }
    return autoStampConfig;
}

// ---- Popups

bool PunchProgramControllerImpl::hasPendingPopups() const {
    return popupsController && popupsController->hasPendingPopups();
}

bool PunchProgramControllerImpl::hasDisplayedPopups() const {
    return popupsController && popupsController->hasDisplayedPopups();
}

bool PunchProgramControllerImpl::hasPopup(PunchProgramPopupType type) const {
    return popupsController && popupsController->hasPopup(type);
}

void PunchProgramControllerImpl::showPunchProgramPopup() {
    if (popupsController)
        popupsController->showPunchProgramPopup();
}

void PunchProgramControllerImpl::showPunchCardPopup() {
    if (popupsController)
        popupsController->showPunchCardPopup();
}

void PunchProgramControllerImpl::updateState() {
    if (!popupsController)
        return;
    popupsController->takeUpAgain();
    popupsController->updateDesignatedState();
}

void PunchProgramControllerImpl::handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup,
                                                              PunchProgramPopupEvent event, engine::Dictionary* data) {
    if (popupsController)
        popupsController->handlePunchProgramPopupEvent(popup, event, data);
}

// Without a popup controller there is nothing to end, so the listeners are told at once. Otherwise
// they hear of it here only if endFlow() returns true.
void PunchProgramControllerImpl::checkForPendingPunchPopups() {
    if (!popupsController || popupsController->endFlow())
        listeners.notify(&PunchProgramControllerListener::onPunchProgramPopupsCompleted);
}

// ---- Reminders

void PunchProgramControllerImpl::showPunchProgramReminderPopup() {
    if (progressRemindersMessage && reminderController) {
        reminderController->updateMessage(progressRemindersMessage);
        reminderController->show();  // for as long as the message says
    }
    // Cleared whether or not it was shown, so one message leads to one reminder at the most.
    progressRemindersMessage = nullptr;
}

// ---- The server

void PunchProgramControllerImpl::activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) {
    // An update without a programme leaves the old one in place.
    auto* newProgram = current ? current->getPunchProgram() : nullptr;
    if (!newProgram)
        return;
    // Has to come before checkResourcesToLoad(), which takes the collections from the merged
    // programme.
    mergePunchProgram(newProgram);
    if (newProgram->isWelcome())
        locator()->getCurrentSessionDataService()->setPunchProgramWelcome(true);
    checkResourcesToLoad();
}

/// What is left of the active card's period as the server said, and for which card.
static std::pair<int, double> periodOf(const PunchProgram* program) {
    const auto* card = program ? program->getActivePunchCard() : nullptr;
    const auto* periods = card ? card->getExpiration() : nullptr;
    // The value -1 stands for a missing card or period, so the pairs can be compared even when
    // there is none.
    return {card ? card->getCardId() : -1, periods ? periods->getCuttentExpirationSecondsLeft() : -1};
}

void PunchProgramControllerImpl::mergePunchProgram(PunchProgram* newProgram) {
    // The right to draw has just gone, which is taken as a card having been drawn. If no card of
    // its collection is finished yet, the collection counts as newly unlocked.
    if (program && program->isDrawEligible() && !newProgram->isDrawEligible()) {
        const auto* drawn = PunchProgramUtils::getActiveCollection(newProgram);
        newCollectionUnlocked = PunchProgramUtils::getFinishedCardsCount(drawn) == 0;
    }
    // Must be worked out before program is replaced. Example: card 7 came with 600 seconds and 40
    // have passed. If the same 600 arrives again, the clock stays at 560; setting it would give
    // the player the 40 seconds back. A different card or number sets it anew.
    const bool isNews = !program || periodOf(program) != periodOf(newProgram);  // else the time goes on
    program = newProgram;
    if (isNews)
        periodClock->setSecondsLeft(periodOf(program).second);
}

// Failed results and those without a player change nothing.
void PunchProgramControllerImpl::handleServerResult(ServerAPIResult* result) {
    if (result->isSuccess() && result->getPlayer())
        playerService()->updateActivePlayer(result->getPlayer(), false);
}

void PunchProgramControllerImpl::takeAvailability(ServerAPIResult* result) {
    // Availability and minimum rank are set before the player is passed on, because listeners of
    // that update, such as PunchNodeController, ask this controller for them.
    if (const auto* player = result->getPlayer()) {
        setIsActive(player->getPunchProgramEnabled());
        setPunchProgramMinRank(player->getPunchProgramMinRank());
    }
    handleServerResult(result);
}

void PunchProgramControllerImpl::loadPunchProgramPopupIfAvailable() {
    service()->getCurrentPunchProgram(DELEGATE(this, handleAvailableServerResult));
}

void PunchProgramControllerImpl::handleAvailableServerResult(ServerAPIResult* result) {
    if (!result->isSuccess())
        return checkForPendingPunchPopups();  // whoever waits goes on without it
    takeAvailability(result);
    // Asked only after the player was taken over, since that update can start downloads through
    // activePlayerUpdated().
    if (!isLoadingResources())
        return showPunchProgramPopup();
    // A second result during the wait must not add another observer or raise the spinner's count
    // again: punchResourcesDidLoad() takes back just one of each.
    if (std::exchange(isWaitingForResources, true))
        return;
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(
        this, &PunchProgramControllerImpl::punchResourcesDidLoad, loadedNotification);
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity(loadingReason);
}

// Undoes the three steps of the wait, the flag, the spinner and the observer, before it opens the
// popup, so a later request can wait afresh.
void PunchProgramControllerImpl::punchResourcesDidLoad(engine::Object*) {
    isWaitingForResources = false;
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity(loadingReason);
    engine::NotificationCenter::sharedNotificationCenter()->removeObserver(this, loadedNotification);
    showPunchProgramPopup();
}

void PunchProgramControllerImpl::onActiveCardExpired() {
    engine::log("Active punch card expired!");
    const auto* card = program ? program->getActivePunchCard() : nullptr;
    const auto* periods = card ? card->getExpiration() : nullptr;
    // The stored value doesn't run down with the clock: a card that came with 90 seconds still
    // says 90 when they are over, and a new state is fetched. If the server itself already said
    // zero or less, asking again is spared.
    if (periods && periods->getCuttentExpirationSecondsLeft() > 0)  // as the server last said
        service()->getCurrentPunchProgram(DELEGATE(this, handleExpiredServerResult));
}

void PunchProgramControllerImpl::handleExpiredServerResult(ServerAPIResult* result) {
    if (!result->isSuccess())
        return;
    takeAvailability(result);
    // Judged by the player just received. Pending punches leave the popups as they are, and with
    // none displayed there is nothing to replace.
    if (hasPendingPunches() || !hasDisplayedPopups())
        return;
    // The displayed popups still show the expired period, so they go before the pending ones are
    // checked. The controller can't be null here, because hasDisplayedPopups() was true.
    popupsController->dismissAllPopups();
    popupsController->checkPendingPopups();
}
