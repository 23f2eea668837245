/*
 * Shows the popups that greet the player in the lobby, one kind after another. Entering schedules
 * attemptPopups(), which prepares a round and starts loopPopups(); that picks the most urgent
 * kind, shows it and is called again when a popup is dismissed, when none came, or when
 * watchForNothing() loses patience. With nothing left, finish() ends the login sequence and lets
 * ordinary messages through. The current priority, the set of fruitless ones and the message lock
 * are shared by these steps. Listeners at the end can bring the daily bonus or tournament results
 * outside the loop.
 */
#include "Classes/Lobby/LobbyGreetings.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Nodes/Scene.h"

using Priority = kLobbyPopupPriority;
namespace Booster = BoosterMultiplier::Logic;

static constexpr const char* dismissal = "DismissPopupLayerNotification";

static IocContainer_::Controllers* controllers() {
    return locator()->getControllers();
}

static DynamicPopupsController* messages() {
    return controllers()->getDynamicPopupsController();
}

static VIPStatusController* vipStatus() {
    return controllers()->getVIPStatusController();
}

static PunchProgramController* punchProgram() {
    return controllers()->getPunchProgramController();
}

static bool isEmpty(const engine::Array* array) {
    return !array || array->isEmpty();
}

LobbyGreetings::LobbyGreetings() : attemptPopupsSchedule(this, &LobbyGreetings::attemptPopupsScheduled) {}

bool LobbyGreetings::init(LobbyGreetingsDelegate* newDelegate) {
    delegate = newDelegate;
    // These three registrations are made once for the object; those for the player and for
    // purchases come and go with onEnter() and onExit().
    messages()->addObsever(this);
    punchProgram()->addListener(this);
    locator()->getStartUp()->addListener(this);
    return true;
}

void LobbyGreetings::uninitialize() {
    engine::NotificationCenter::sharedNotificationCenter()->removeAllObservers(this);
}

// ---- Entering and leaving

void LobbyGreetings::onEnter() {
    Node::onEnter();
    locator()->getActivePlayerService()->addListener(this);
    locator()->getPurchaseTransactionManager()->addObsever(this);
}

void LobbyGreetings::onEnterTransitionDidFinish() {
    Node::onEnterTransitionDidFinish();
    auto* engine = locator()->getLobbyEngine();
    // A false flag skips the popups for one entry: it is set back to true here, so the next entry
    // shows them again.
    if (!engine->getShouldDisplayPopupsInLobbyOnNextEnter())
        return engine->setShouldDisplayPopupsInLobbyOnNextEnter(true);
    // Locked before the delay starts, so that no message slips in ahead of the queue. loopPopups()
    // gives the lock up when the messages' turn comes.
    pendingMessagesLock = messages()->lockPendingMessages(true);
    scheduleAttemptPopups();
}

void LobbyGreetings::onExit() {
    locator()->getActivePlayerService()->removeListener(this);
    locator()->getPurchaseTransactionManager()->removeObsever(this);
    // The player may leave before the queue has reached the point where it drops the lock; kept
    // any longer, it would hold messages back outside the lobby.
    pendingMessagesLock = nullptr;
    attemptPopupsSpinner.hide();  // a game that opens by itself would stay below it
    Node::onExit();
}

// ---- The queue

void LobbyGreetings::scheduleAttemptPopups() {
    constexpr double delay = 0.5;
    // Several requests within the half second become one attempt, and the spinner is shown once.
    if (attemptPopupsSchedule.isScheduled())
        return;
    attemptPopupsSpinner.show("Attempt Popups scheduled");
    attemptPopupsSchedule.scheduleOnce(delay);
}

void LobbyGreetings::attemptPopupsScheduled(float) {
    // Marked first, since scheduleAttemptPopups() refuses while the schedule counts as running.
    attemptPopupsSchedule.markUnscheduled();
    attemptPopupsSpinner.hide();
    if (isRunning())
        attemptPopups();
}

void LobbyGreetings::attemptPopups() {
    constexpr double secondsBetweenLooks = 0.3;
    if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0)  // the player reads it first
        return scheduleOnce(&LobbyGreetings::attemptPopupsAgain, secondsBetweenLooks);
    unschedule(&LobbyGreetings::attemptPopupsAgain);
    if (delegate)
        delegate->claimFreeRoundsCouponIfAvailable();
    // A new round begins: kinds given up earlier may be tried again.
    fruitlessPriorities.clear();
    punchProgram()->updateState();  // what was put aside in a game is due again
    // Asked after updateState(), which can change the answer, and kept as a flag so that
    // takePunchPopups() can use it up.
    hasPunchPopups = punchProgram()->hasPendingPopups();
    if (vipStatus()->isVIPStatusActive())
        locator()->getPlayerServiceResourcesQueueMediator()->checkForGameResourcePacksToBePreloaded(
            locator()->getActivePlayerService()->getActivePlayer(), true, true);
    messages()->addAdListener(this);
    auto* notifications = engine::NotificationCenter::sharedNotificationCenter();
    // This method can run more than once before finish(). Removing the old observer first keeps
    // one dismissal from being handled twice.
    notifications->removeObserver(this, dismissal);
    notifications->addObserver(this, &LobbyGreetings::dismissPopupObserver, dismissal);
    loopPopups();
}

void LobbyGreetings::loopPopups(float) {
    constexpr float secondsBetweenLooks = 0.5f;
    looksInVain = 0;
    lobbyPopupPriority = selectNextPopup();
    // Relies on the order of the enum: kinds after CollectGifts release the lock, while earlier
    // ones keep messages back. None is tested by itself, so its place in the enum doesn't matter.
    if (lobbyPopupPriority == Priority::None || lobbyPopupPriority > Priority::CollectGifts)
        pendingMessagesLock = nullptr;
    if (lobbyPopupPriority != Priority::None) {
        // Scheduled before the popup is asked for, so that a feature that stays silent can't stall
        // the queue.
        schedule(&LobbyGreetings::watchForNothing, secondsBetweenLooks);
        return showNextPopups();
    }
    finish();
}

void LobbyGreetings::loopPopupsLater(double delay) {
    scheduleOnce(&LobbyGreetings::loopPopups, delay);
}

/// Now the messages may come.
void LobbyGreetings::finish() {
    unschedule(&LobbyGreetings::watchForNothing);
    engine::NotificationCenter::sharedNotificationCenter()->removeObserver(this, dismissal);
    // Cleared before the messages are checked: listeners such as onAllPendingMessagesDisplayed()
    // do nothing during the login sequence, and one called from within the check must already see
    // its end.
    locator()->getLobbyEngine()->setIsLoginSequence(false);
    messages()->checkPendingMessages();
    vipStatus()->setEnabledPendingPopups(true);
}

bool LobbyGreetings::isChoosingGame() const {
    return delegate && delegate->getIsFreeRoundsGameModeEnabled();
}

/// Once in an entry.
bool LobbyGreetings::takePunchPopups() {
    // While a game is being chosen the exchange isn't reached, so the flag survives and the popups
    // remain due.
    return !isChoosingGame() && std::exchange(hasPunchPopups, false);
}

/// A feature that was asked for its popup may have none after all: the queue goes on without it.
void LobbyGreetings::watchForNothing(float) {
    // With a look every half second, three in a row that find nothing make about 1.5 seconds
    // before the queue moves on.
    constexpr int patience = 3;
    // Kinds outside this list count as waiting below, so they are never given up here; the queue
    // goes on from them by other ways.
    static constexpr Priority asked[] = {Priority::ClaimCoupon,     Priority::CollectGifts, Priority::ServerPopups,
                                         Priority::BoosterMissions, Priority::PunchProgram, Priority::PunchReminder};
    const auto* manager = locator()->getGUIManager();
    const bool isWaiting = manager->getPopupsInQueueNumber() > 0 || manager->isOverlaySpinnerShown() ||
                           locator()->getPromotionsSchemeHandler()->isHandlingCoupon() || messages()->isDisplayed() ||
                           messages()->isInterstitialPlaying() ||
                           CollectedCoinsAnimationLayer::animatingTimeLeft() > 0 ||
                           std::ranges::find(asked, lobbyPopupPriority) == std::end(asked);
    // One sign of activity sets the count back to 0: two empty looks, a busy one and two more
    // empty ones give 1, 2, 0, 1, 2, which is still below the limit.
    looksInVain = isWaiting ? 0 : looksInVain + 1;
    if (looksInVain < patience)
        return;
    // Without this entry selectNextPopup() could pick the same kind again at once. PunchProgram
    // isn't looked up in the set, but its flag was already used up when it was chosen.
    fruitlessPriorities.insert(lobbyPopupPriority);
    loopPopups();
}

static bool hasPunchReminderPopups() {
    const auto* program = punchProgram()->getPunchProgram();
    return punchProgram()->getProgessRemindersMessage() && program && program->getActivePunchCard();
}

// The first condition that holds wins, and each call starts from the top, so something urgent that
// turns up during the round goes ahead of what is left. Not a plain query: choosing the punch
// programme uses up its flag.
Priority LobbyGreetings::selectNextPopup() {
    const auto mayCome = [this](Priority priority) { return !fruitlessPriorities.contains(priority); };
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* promotions = locator()->getPromotionsSchemeHandler();
    const bool isRaffleFirst = PunchProgramUtils::shouldShowPunchProgramRaffleBeforePromotions();
    if (vipStatus()->shouldShowWelcomeMessage())
        return Priority::VIPWelcome;
    if (player && player->getVisits() == 2 && isRunning() && isFirstTimeLevelStatus)
        return Priority::FirstTimeLevelStatus;
    if (shouldShowDailyBonusPopup())
        return Priority::DailyBonus;
    if (mayCome(Priority::ClaimCoupon) && isRunning() && !isEmpty(promotions->getPendingCoupons()))
        return Priority::ClaimCoupon;
    if (mayCome(Priority::CollectGifts) && isRunning() && promotions->isHandlingGift())
        return Priority::CollectGifts;
    if (vipStatus()->hasPendingPopups())
        return Priority::VIPExtension;
    // The same flag is taken either here or after the booster missions, depending on
    // isRaffleFirst, so the programme comes at one of two places and not at both.
    if (isRaffleFirst && takePunchPopups())
        return Priority::PunchProgram;
    if (mayCome(Priority::ServerPopups) && messages()->hasPendingMessages())
        return Priority::ServerPopups;
    if (messages()->hasCachingMessages())
        return Priority::ServerPopupsCaching;
    if (shouldShowTournamentWinnerPopups())
        return Priority::TournamentWinners;
    if (mayCome(Priority::BoosterMissions) &&
        controllers()->getBoosterMultiplierController()->hasPendingPopups(Booster::All))
        return Priority::BoosterMissions;
    if (!isRaffleFirst && takePunchPopups())
        return Priority::PunchProgram;
    return mayCome(Priority::PunchReminder) && hasPunchReminderPopups() ? Priority::PunchReminder : Priority::None;
}

void LobbyGreetings::showNextPopups() {
    constexpr double secondsBetweenLooks = 0.3;
    auto* promotions = locator()->getPromotionsSchemeHandler();
    // Branches that end in goOnWithoutPopup() or loopPopupsLater() arrange the next step
    // themselves. The others rely on a dismissal, a completion callback or watchForNothing().
    switch (lobbyPopupPriority) {
        case Priority::VIPWelcome:
            if (delegate)
                delegate->showVIPWelcomeLayer();
            return;
        case Priority::VIPExtension:
            vipStatus()->setEnabledPendingPopups(true);
            return goOnWithoutPopup(secondsBetweenLooks);  // it may have to wait for a gift
        case Priority::FirstTimeLevelStatus:
            attemptFirstTimeLevelStatusShowing();
            return goOnWithoutPopup();
        case Priority::DailyBonus:
            attemptDailyBonusPopup();
            promotions->checkForNextPendingCoupon();
            return goOnWithoutPopup();
        case Priority::ClaimCoupon:
            return promotions->checkForNextPendingCoupon();
        case Priority::CollectGifts:
            promotions->checkForNextPendingGifts();
            fruitlessPriorities.insert(lobbyPopupPriority);  // once in an entry
            return goOnWithoutPopup();
        case Priority::ServerPopups:
            // While a game is being chosen nothing is asked for. If nothing else is on screen
            // either, watchForNothing() then gives this kind up.
            if (!isChoosingGame())
                messages()->checkPendingMessages();
            return;
        case Priority::ServerPopupsCaching:
            // Looks again every 0.3 seconds for as long as messages are being cached and nothing
            // more urgent turns up.
            return loopPopupsLater(secondsBetweenLooks);
        case Priority::TournamentWinners:
            attemptTournamentWinnerPopupsShowing();
            return goOnWithoutPopup();
        case Priority::BoosterMissions:
            return controllers()->getBoosterMultiplierController()->showPopupsIfAvailable(Booster::All);
        case Priority::PunchProgram:
            // The queue goes on in onPunchProgramPopupsCompleted() or after a dismissal.
            return punchProgram()->loadPunchProgramPopupIfAvailable();
        case Priority::PunchReminder:
            punchProgram()->showPunchProgramReminderPopup();
            return goOnWithoutPopup();  // it is a bubble
        case Priority::None:
            return;
    }
}

/// Where no popup came, none will tell of its end.
void LobbyGreetings::goOnWithoutPopup(double delay) {
    // With a popup in the queue nothing is scheduled, because dismissPopupObserver() takes over
    // when it closes.
    if (locator()->getGUIManager()->getPopupsInQueueNumber() == 0)
        loopPopupsLater(delay);
}

/// Also when the programme couldn't be asked for.
void LobbyGreetings::onPunchProgramPopupsCompleted() {
    // The programme's popups can also be opened from elsewhere, for instance after a coupon. The
    // priority check keeps their end from pushing on a queue that is busy with another kind.
    if (isRunning() && lobbyPopupPriority == Priority::PunchProgram)
        goOnWithoutPopup();
}

void LobbyGreetings::dismissPopupObserver(engine::Object* popup) {
    // Waits for coins that are still flying: with 1.2 seconds left the next popup comes after 1.2
    // seconds, and a negative rest counts as 0.
    if (isRunning() && dynamic_cast<BasePopupLayer*>(popup) && goesOnAfter(popup))
        loopPopupsLater(std::max(0.0, CollectedCoinsAnimationLayer::animatingTimeLeft()));
}

/// Some features show several popups. The one that goes is still in the queue.
bool LobbyGreetings::goesOnAfter(engine::Object* popup) const {
    // Since the popup that goes is still counted, 1 means that nothing follows it.
    const bool isLast = locator()->getGUIManager()->getPopupsInQueueNumber() == 1;
    switch (lobbyPopupPriority) {
        case Priority::VIPWelcome:
            return false;  // the introduction goes on after its popup
        case Priority::FirstTimeLevelStatus:
        case Priority::ClaimCoupon:
        case Priority::CollectGifts:
            return isLast;
        case Priority::DailyBonus:
            // The cast can't give null, as the caller has already made the same one with success.
            // A connect offer lets the queue go on even when other popups are still in it.
            return isLast || dynamic_cast<BasePopupLayer*>(popup)->getPopupType() == PopupLayerType::ConnectOffer;
        case Priority::ServerPopups:
            return !messages()->hasPendingMessages();
        default:
            return true;
    }
}

// ---- The daily bonus

/// A game that only waits for its pack doesn't open yet.
static bool isGameOpening() {
    auto* zone = controllers()->getGameZoneLauncher()->getLaunchingGameZone();
    return zone && !locator()->getResourcesDownloadQueue()->containWaitingOrProcessing(zone);
}

/// Players who come back after a month are greeted otherwise; their bonus waits behind its button.
static bool hasBeenHereLately() {
    // A month is 2,592,000 seconds. After 10 days (864,000) the bonus is shown, after 40 days
    // (3,456,000) it isn't; -1, for a bonus not claimed so far, counts as lately.
    constexpr double month = 30 * 24 * 60 * 60, never = -1;
    const double seconds = locator()->getActivePlayerService()->secondsSinceLastDailyBonusClaimed();
    return seconds == never || seconds < month;
}

bool LobbyGreetings::shouldShowDailyBonusPopup() const {
    // The last flag limits the popup to one showing for the life of this object, even if the bonus
    // becomes available again.
    return !DEBUG_SKIP_DAILY_BONUS && locator()->getActivePlayerService()->isDailyBonusAvailable() &&
           locator()->getLobbyEngine()->getShouldDisplayDailyBonusPopup() && !SettingsManager::isLaunchedFirstTime() &&
           !locator()->getPurchaseTransactionManager()->isBusy() && !isGameOpening() && !isDailyBonusShown &&
           hasBeenHereLately();
}

bool LobbyGreetings::attemptDailyBonusPopup() {
    // Checked again although the queue has just asked, because listeners call this directly too.
    // False tells them that they may try the tournament results instead.
    if (!delegate || !shouldShowDailyBonusPopup())
        return false;
    delegate->showDailyBonusPopup();
    isDailyBonusShown = true;
    return true;
}

// ---- Winners of tournaments

bool LobbyGreetings::shouldShowTournamentWinnerPopups() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Results give way to messages that are loading, pending or on screen;
    // onAllPendingMessagesDisplayed() makes another attempt once these are through.
    return player && !isEmpty(player->getTournamentRewards()) && isRunning() && !messages()->hasLoudCachingMessages() &&
           !messages()->hasPendingMessages() && !messages()->isDisplayed() &&
           !locator()->getPurchaseTransactionManager()->isBusy() && !isGameOpening();
}

bool LobbyGreetings::attemptTournamentWinnerPopupsShowing() {
    if (!shouldShowTournamentWinnerPopups())
        return false;
    controllers()->getTournamentsController()->showTournamentResultsIfAvailable(nullptr);
    return true;
}

void LobbyGreetings::attemptFirstTimeLevelStatusShowing() {
    locator()->getGUIManager()->presentStatusUpgradePopupLayer(-1, nullptr);
    // Cleared so that the next pass of selectNextPopup() doesn't choose this kind again.
    isFirstTimeLevelStatus = false;
}

// ---- What else may bring one of them

void LobbyGreetings::attemptBonusOrWinners() {
    // The bonus goes first, and the results aren't tried when it was shown. During the login
    // sequence the queue brings the results at their own turn.
    if (!attemptDailyBonusPopup() && !locator()->getLobbyEngine()->getIsLoginSequence())
        attemptTournamentWinnerPopupsShowing();
}

void LobbyGreetings::onLoudMessagesCached() {
    // Unlike attemptBonusOrWinners(), this doesn't ask about the login sequence, so the results
    // may come while it still runs.
    if (!attemptDailyBonusPopup())
        attemptTournamentWinnerPopupsShowing();
}

void LobbyGreetings::onAllPendingMessagesDisplayed() {
    if (!locator()->getLobbyEngine()->getIsLoginSequence())
        attemptTournamentWinnerPopupsShowing();
}

void LobbyGreetings::activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool silent) {
    // Silent updates are left out, and so are those during the login sequence, when the queue
    // looks at the rewards itself.
    if (!silent && !locator()->getLobbyEngine()->getIsLoginSequence())
        attemptTournamentWinnerPopupsShowing();
}

void LobbyGreetings::onAdCompleted(EventMessage*) {
    loopPopups();
    // The listener serves for one advertisement; the next attemptPopups() adds it again.
    messages()->removeAdListener(this);
}

bool LobbyGreetings::isOnTopScene() const {
    // Climbs to the root of the node tree, which is the top scene exactly when the lobby is the
    // one on show.
    const engine::Node* top = this;
    while (top->getParent())
        top = top->getParent();
    return top == locator()->getGUIManager()->getTopScene();
}

void LobbyGreetings::onWelcomeBonusPopupClosed() {
    if (isOnTopScene())
        scheduleAttemptPopups();
    else
        pendingMessagesLock = nullptr;
}
