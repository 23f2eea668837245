/*
 * Brings the game up and down, switches its controls, and takes a round from the press of spin to
 * the stopping of the reels. initialize has to run before rounds, and unsubscribeAllGameplayEvents
 * undoes its subscriptions. An attempt passes through doAttemptNewRound to doStartNewRound, which
 * books a free or paid round and tells the scene; when the scene reports the start as finished,
 * handleRoundStartCompleted asks the server or plays a saved result. The field result says how far
 * the answer has come, state how far the round has, and both are set before the step they
 * announce.
 */
#include "Classes/Play/Rounds/GameplayEngineImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/GamePopupsListener.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/Rounds/FreeRoundsMemory.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"

// The life of the game, and the start of its rounds.

using engine::Array;
using engine::String;
using ProcessType = DynamicPopupsGameplayVisualPolicy::ProcessType;

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

static DynamicPopupsGameplayVisualPolicy* messagesPolicy() {
    return locator()->getDynamicPopupsGameplayVisualPolicy();
}

static void note(const std::string& line) {
    locator()->getGameplayLogger()->addMessage(line.c_str());
}

// ---- The life of the game

GameplayEngineImpl* GameplayEngineImpl::create(GameplayEnginePolicyDelegate* policy) {
    auto* engine = new GameplayEngineImpl;
    return engine::created(engine, engine->init(policy));
}

bool GameplayEngineImpl::init(GameplayEnginePolicyDelegate* delegate) {
    policy = delegate;
    listeners = Array::create({BoosterMultiplier::Logic::GamePopupsListener::create()});
    reports->initialize();
    return true;
}

// Scatter is tested first, so a result marked both as scatter and as free counts as scatter. The
// result must not be null.
static RoundMode modeOf(const PlayLotteryCallback* spin) {
    if (spin->getIsScatterTurn())
        return RoundMode::Scatter;
    return spin->getIsFreeTurn() ? RoundMode::Free : RoundMode::Normal;
}

void GameplayEngineImpl::initialize() {
    state = GameEngineState::Initializing;
    // isInitialized is still false here, so setUIEnabled can't take its short way out and the
    // controls are really switched off.
    setUIEnabled(false);
    features = UserActivatedFeatures::create(this, this);
    // A round left unfinished goes on in the mode of its own result.
    if (hasIncompleteState())
        roundMode = modeOf(getActiveCallback());
    autoplay.initialize();
    stake.initialize();
    subscribeGameplayEvents();
    locator()->getActivePlayerService()->addListener(this);
    messages()->addObsever(this);
    locator()->getControllers()->getTournamentsController()->addObserver(prizes);
    locator()->getControllers()->getPunchProgramController()->addListener(this);
    messagesPolicy()->subscribe();
    // Messages and VIP popups are held back while the game comes up; setUIEnabled(true) lets them
    // through later.
    messagesPolicy()->disablePendingMessages();
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(false);
    cards = QueuedSpins::create(this, this);
    cards->initPlayLottery(static_cast<int>(stake.getMaxLines()));
    // Counts of free rounds are taken from memory just when a round is unfinished or a free one is
    // due. Otherwise they are forgotten, so that an old series can't leak into a new game.
    if (hasIncompleteState() || shouldNextRoundBeAnyKindOfFreeRound())
        FreeRoundsMemory::restore(*getGameplay(), hasIncompleteState());
    else
        FreeRoundsMemory::forget(*getGameplay());
    messenger = SpinMessenger::create(getGameplay()->getStrongGameZone(), this);
    messenger->enterGame();
    // Set at the very end: from now on setUIEnabled skips calls that change nothing, and
    // unsubscribeAllGameplayEvents has something to undo.
    isInitialized = true;
}

void GameplayEngineImpl::unsubscribeAllGameplayEvents() {
    // The flag is cleared as it is read, so a second call, or one before initialize, does nothing.
    if (!std::exchange(isInitialized, false))
        return;
    if (LazyService<GameEngine>::existing())  // the program may end
        leaveServer();
    locator()->getActivePlayerService()->removeListener(this);
    messages()->removeObsever(this);
    locator()->getControllers()->getTournamentsController()->removeObserver(prizes);
    reports->stop();
    // A timer left running would go on with a round in a game that has been left.
    savedResultTimer.stop();
    reelsTimer.stop();
    messagesPolicy()->unsubscribe();
    unsubscribeGameplayEvents();
}

// ---- The controls

void GameplayEngineImpl::setUIEnabled(bool enabled) {
    const auto text = [](bool value) { return value ? "true" : "false"; };
    const std::string call = engine::format("void GameplayEngineImpl::setUIEnabled(%s)", text(enabled));
    note(call);
    // A call that changes nothing ends here, except while the controls are active in restricted
    // mode: they are then on for the scene though isUIEnabled() may say otherwise, and the events
    // below must still go out.
    if (isInitialized && enabled == isUIEnabled() && !uiActivatedInRestrictedMode)
        return note(call + engine::format(" RETURN(isEnabled: %s, _UIActivatedInRestrictedMode: %s)",
                                          text(isUIEnabled()), text(uiActivatedInRestrictedMode)));
    getGameplay()->setUIEnabled(enabled);
    if (enabled) {
        uiActivatedInRestrictedMode = false;
        dispatchGameEvent(events()->ACTIVATE_UI);
        // Pending prizes go first; messages are not enabled in that case, so the two don't compete
        // for the screen.
        if (prizes->arePending())
            prizes->askSoon();
        else
            messagesPolicy()->enablePendingMessages(ProcessType::Normal);
    } else {
        dispatchGameEvent(events()->DEACTIVATE_UI);
        messagesPolicy()->disablePendingMessages();
    }
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(enabled);
    // After switching off, messages are checked just if a visual policy is set; after switching
    // on, in any case.
    if (enabled || messages()->getDynamicPopupsVisualPolicy())
        messages()->checkPendingMessages();
}

void GameplayEngineImpl::activateUIBeforehand() {
    dispatchGameEvent(events()->ACTIVATE_UI_RESTRICTEDLY);
    // The gameplay's own enabled flag stays untouched. This mark alone makes the next setUIEnabled
    // call go through even if its value seems unchanged.
    uiActivatedInRestrictedMode = true;
}

bool GameplayEngineImpl::isFastplayEnabled() const {
    return SettingsManager::isFastPlayEnabled(false);
}

void GameplayEngineImpl::switchFastPlayMode() {
    SettingsManager::setFastPlayEnabled(!isFastplayEnabled());
    dispatchGameEvent(events()->FASTPLAY_UPDATED);
}

// ---- The bet, and what it brings

void GameplayEngineImpl::executeMaxBetEventIfNeedTo() {
    locator()->getExtraXpService()->updateXpMode();
}

bool GameplayEngineImpl::isRoundWithMaxBetExtraXp() const {
    return locator()->getExtraXpService()->isMaxBetExtraXpOn();
}

bool GameplayEngineImpl::isRoundWithSuggestedBetExtraXp() const {
    return locator()->getExtraXpService()->isSuggestedBetExtraXpOn();
}

bool GameplayEngineImpl::isRoundWithDoubleXp() const {
    return locator()->getExtraXpService()->isDoubleXpOn();
}

bool GameplayEngineImpl::shouldPromptPlayerToCollectSpecialBonus() const {
    return !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() &&
           locator()->getActivePlayerService()->isSpecialBonusAvailable();
}

bool GameplayEngineImpl::shouldPromptPlayerToCollectDailyBonus() const {
    return !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() &&
           locator()->getActivePlayerService()->isDailyBonusAvailable();
}

bool GameplayEngineImpl::shouldPromptPlayerToBuyCoinsOrCollectSpecialBonus() const {
    // With an empty balance and no call to lower the bet, this prompt and
    // shouldPromptPlayerToBuyCoins exclude each other: an available special bonus is offered
    // first, and coins are offered when there is none.
    return getBalance() <= 0 && shouldPromptPlayerToCollectSpecialBonus();
}

bool GameplayEngineImpl::shouldPromptPlayerToBuyCoins() const {
    return getBalance() <= 0 && !shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() &&
           !locator()->getActivePlayerService()->isSpecialBonusAvailable();
}

// ---- The attempt

bool GameplayEngineImpl::canStartNewRound() const {
    // A free round that is due can start even when the stake is beyond the balance.
    return stake.isAffordable() || shouldNextRoundBeAnyKindOfFreeRound();
}

/// One at a time: whoever asks again before the result is there has tapped twice. Who asks while the last round waits
/// for popups that haven't come doesn't wait for them.
bool GameplayEngineImpl::attemptNewRound(const char* roundOptions) {
    interruption.skipAtEndOfRound();
    // Returns true though nothing new starts, because a round is under way and the caller must not
    // treat the tap as a failure.
    if (awaitsResult())
        return true;
    reports->spinPressed();
    locator()->getGATracker()->trackEvent("Games", "Play Spin", zoneName());
    const bool isStarted = doAttemptNewRound(roundOptions ? String::create(roundOptions) : nullptr);
    if (!isStarted && !isAutoplayEnabled())
        setUIEnabled(true);  // a round that has failed before left them off
    return isStarted;
}

// Goes straight to doAttemptNewRound, without the check for a second tap and the spin reports of
// attemptNewRound. When neither money nor a free round is left, autoplay ends through giveUpRound.
void GameplayEngineImpl::attemptAutoplayRound() {
    if (canStartNewRound()) {
        doAttemptNewRound(nullptr);
        return;
    }
    giveUpRound();
}

void GameplayEngineImpl::attemptMaxCards() {
    stake.setMaxLines();
    attemptNewRound(nullptr);
}

void GameplayEngineImpl::attemptMaxBet() {
    stake.setMaxBet();
    attemptNewRound(nullptr);
}

void GameplayEngineImpl::giveUpRound() {
    getGameplay()->completeRound();
    state = GameEngineState::Idle;
    setAutoplayEnabled(false);
    stake.setAutoAdjustEnabled(false);
    resetAutoPlayToInitialValue();
    // Comes last, when the state is Idle and autoplay is off, so that whoever hears of the active
    // controls finds the engine at rest.
    setUIEnabled(true);
}

bool GameplayEngineImpl::doAttemptNewRound(String* roundOptions) {
    getGameplay()->completeRound();
    locator()->getExtraXpService()->updateXpMode();
    // The bet and lines are lowered only when the stake can't be paid and adjusting is switched
    // on. This has to come before the check below, which then sees the lowered stake.
    if (stake.isAutoAdjustEnabled() && !stake.isAffordable())
        stake.autoAdjustBetAndLinesAccordingToPlayerBalance();
    if (canStartNewRound()) {
        // A round counts against autoplay only when it is really going to start, and not while
        // autoplay is suspended.
        if (isAutoplayEnabled() && !isAutoplaySuspended() && isAllowToReduceAutoPlayRounds())
            reduceAutoPlayRounds();
        // Whatever the last round still had to show is dropped, or it would be carried into the
        // new one.
        cancelAllRoundCompletionActions();
        doStartNewRound(roundOptions);
        return true;
    }
    if (!stake.isAffordable()) {
        reports->balanceWasTooLow();
        locator()->getGATracker()->trackEvent("Games", "Low Balance", zoneName());
        dispatchGameEvent(events()->REACHED_LOW_BALANCE);
    }
    return awaitsResult();  // who has heard of it may have gone on with a lower bet
}

// ---- The start

void GameplayEngineImpl::doStartNewRound(String* roundOptions) {
    // From here to the setting of awaitedPopups the leftovers of the last round are cleared, among
    // them the mark that this round was booked early.
    prizes->dontAsk();
    uiActivatedInRestrictedMode = false;
    setNewRoundStartedBeforehand(false);
    setRoundStoppingForced(false);
    setUIEnabled(false);
    state = GameEngineState::RoundStarts;
    awaitedPopups = AwaitedPopups::None;  // as the last round
    // Each count of credits survives only while its own kind of series goes on; a round of another
    // kind sets it back.
    if (!shouldNextRoundBeFreeRound())
        getGameplay()->resetCompletedFreeCreditsCount();
    if (!shouldNextRoundBeScatterRound())
        getGameplay()->resetCompletedScatterCreditsCount();
    // Both the progress of the result and the options are set before an event goes out.
    // ROUND_STARTED may bring the result at once, and setting them later would overwrite that
    // progress.
    result = Result::ToBeAskedFor;
    cachedRoundOptions = roundOptions;
    // The chosen method does the booking and returns the event that tells of it, which is
    // therefore sent after the booking is complete.
    dispatchGameEvent(shouldNextRoundBeAnyKindOfFreeRound() ? startFreeRound() : startPaidRound());
    reports->roundStarted();
    reports->watchDuration();
    multiplier.startRound();
}

/// The bar tells at once what the next round costs, should the lowest bet have risen.
void GameplayEngineImpl::updateBetsRange() {
    stake.initBetsRange();
    stake.setCurrentBet(getCurrentBet());
}

QuellarGameEvent* GameplayEngineImpl::startFreeRound() {
    // Scatter goes before other free rounds and repeats the bet and lines of the last result. For
    // the others the stake is pushed first, before the bet and lines of the free round replace it.
    // Both kinds raise the common count of free rounds.
    if (shouldNextRoundBeScatterRound()) {
        setBetAndLinesFromLastCallback();
        getGameplay()->startNewScatterRound();
        getGameplay()->incrementCompletedScatterCreditsCount();
    } else {
        stake.pushStakeOfSeries();
        stake.setBetAndLinesForFreeRound();
        getGameplay()->startNewFreeRound();
        getGameplay()->incrementCompletedFreeCreditsCount();
    }
    getGameplay()->incrementCompletedFreeRoundsCount();
    return events()->FREE_ROUND_STARTED;
}

QuellarGameEvent* GameplayEngineImpl::startPaidRound() {
    getGameplay()->resetCompletedFreeRoundsCount();
    getGameplay()->startNewRound();
    // The cost is read once, before the listeners of ROUND_STARTED can change anything. The same
    // number is kept as unanswered and taken from the balance: a cost of 50 changes it by -50.
    const double cost = unansweredCost = getRoundCost();
    dispatchGameEvent(events()->ROUND_STARTED);  // may bring the result at once
    locator()->getActivePlayerService()->increasePlayerBalance(-cost);
    return events()->BALANCE_UPDATED;
}

void GameplayEngineImpl::handleRoundStartCompleted() {
    constexpr double secondsToSavedResult = 2;
    reports->roundStartCompleted();
    // Asks the server once per round: result moves on before the sending, so a repeated event
    // finds AskedFor and does nothing. A saved result needs no request; it becomes Known and the
    // timer waits 2 seconds, so that the reels have time to turn.
    if (result == Result::ToBeAskedFor) {
        result = Result::AskedFor;
        sendPlayLottery(cachedRoundOptions);
    } else if (result == Result::Saved) {
        result = Result::Known;
        savedResultTimer.startOnce(secondsToSavedResult);
    }
}

// ---- The stop

void GameplayEngineImpl::startRoundResultAnimation() {
    state = GameEngineState::ResultAccepted;
    // Stored before the reels stop, so that the counts are already kept if the player leaves
    // during the animation. Without a result the win is stored as 0.
    FreeRoundsMemory::store(*getGameplay(), getActiveCallback() ? getActiveCallback()->getWinValue() : 0);
    if (DEBUG_STOP_ROUND_ANIMATION_DELAYED_RANDOM)
        reelsTimer.startOnce(static_cast<double>(engine::lrand48() % 100) / 10);
    else
        stopReels();
}

void GameplayEngineImpl::stopReels(float) {
    // Set before the event, whose listeners may answer at once. The scene's
    // STOP_ROUND_ANIMATION_FINISHED later leads to handleRoundAnimationStopped.
    state = GameEngineState::ReelsStop;
    dispatchGameEvent(events()->STOP_ROUND_ANIMATION);
}
