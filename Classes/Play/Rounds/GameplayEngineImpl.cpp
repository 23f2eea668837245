#include "Classes/Play/Rounds/GameplayEngineImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/GamePopupsListener.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Play/Rounds/FreeRoundsMemory.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::String;
using ProcessType = DynamicPopupsGameplayVisualPolicy::ProcessType;

static constexpr double tournamentRewardsDelay = 10;
static constexpr double savedResultDelay = 2;

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

static DynamicPopupsGameplayVisualPolicy* messagesPolicy() {
    return locator()->getDynamicPopupsGameplayVisualPolicy();
}

static TournamentsController* tournaments() {
    return locator()->getControllers()->getTournamentsController();
}

static void note(const std::string& line) {
    locator()->getGameplayLogger()->addMessage(line.c_str());
}

// ---- The life of the game

GameplayEngineImpl* GameplayEngineImpl::create(GameplayEnginePolicyDelegate* policy) {
    auto* engine = new GameplayEngineImpl;
    return engine::created(engine, engine->init(policy));
}

bool GameplayEngineImpl::init(GameplayEnginePolicyDelegate* policy) {
    setPolicy(policy);
    listeners = Array::create({BoosterMultiplier::Logic::GamePopupsListener::create()});
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    spinReportThreshold = configurations ? configurations->getInt("ReportSpinTimeoutEventMS", 0) : 0;
    return true;
}

static RoundMode modeOf(const PlayLotteryCallback* spin) {
    if (spin->getIsScatterTurn())
        return RoundMode::Scatter;
    return spin->getIsFreeTurn() ? RoundMode::Free : RoundMode::Normal;
}

void GameplayEngineImpl::initialize() {
    state = GameEngineState::Initializing;
    setUIEnabled(false);
    createFeatures();
    if (hasIncompleteState())
        roundMode = modeOf(getActiveCallback());
    initStake();
    subscribeGameplayEvents();
    locator()->getActivePlayerService()->addListener(this);
    messages()->addObsever(this);
    tournaments()->addObserver(this);
    locator()->getControllers()->getPunchProgramController()->addListener(this);
    messagesPolicy()->subscribe();
    messagesPolicy()->disablePendingMessages();
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(false);
    initPlayLottery();
    if (hasIncompleteState() || shouldNextRoundBeAnyKindOfFreeRound())
        FreeRoundsMemory::restore(*getGameplay(), hasIncompleteState());
    else
        FreeRoundsMemory::forget(*getGameplay());
    messenger = SpinMessenger::create(getGameplay()->getStrongGameZone(), this);
    messenger->enterGame();
    isInitialized = true;
}

void GameplayEngineImpl::unsubscribeAllGameplayEvents() {
    if (!std::exchange(isInitialized, false))
        return;
    if (LazyService<GameEngine>::existing())  // the program may end
        leaveServer();
    locator()->getActivePlayerService()->removeListener(this);
    messages()->removeObsever(this);
    tournaments()->removeObserver(this);
    for (auto* timer : {&spinTimeoutTimer, &savedResultTimer, &reelsTimer})
        timer->stop();
    messagesPolicy()->unsubscribe();
    unsubscribeGameplayEvents();
}

// ---- The controls

void GameplayEngineImpl::setUIEnabled(bool enabled) {
    const auto text = [](bool value) { return value ? "true" : "false"; };
    const std::string call = engine::format("void GameplayEngineImpl::setUIEnabled(%s)", text(enabled));
    note(call);
    if (isInitialized && enabled == isUIEnabled() && !uiActivatedInRestrictedMode)
        return note(call + engine::format(" RETURN(isEnabled: %s, _UIActivatedInRestrictedMode: %s)",
                                          text(isUIEnabled()), text(uiActivatedInRestrictedMode)));
    getGameplay()->setUIEnabled(enabled);
    if (enabled) {
        uiActivatedInRestrictedMode = false;
        dispatchGameEvent(events()->ACTIVATE_UI);
        if (isTournamentRefreshPending)
            tournamentRewardsTimer.startOnce(tournamentRewardsDelay);
        else
            messagesPolicy()->enablePendingMessages(ProcessType::Normal);
    } else {
        dispatchGameEvent(events()->DEACTIVATE_UI);
        messagesPolicy()->disablePendingMessages();
    }
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(enabled);
    if (enabled || messages()->getDynamicPopupsVisualPolicy())
        messages()->checkPendingMessages();
}

void GameplayEngineImpl::activateUIBeforehand() {
    dispatchGameEvent(events()->ACTIVATE_UI_RESTRICTEDLY);
    uiActivatedInRestrictedMode = true;
}

// ---- The attempt

bool GameplayEngineImpl::canStartNewRound() const {
    return isBetMeetsPlayerBalance(getCurrentBet(), getLines()) || shouldNextRoundBeAnyKindOfFreeRound();
}

/// One at a time: whoever asks again before the result is there has tapped twice. Who asks while the last round waits
/// for popups that haven't come doesn't wait for them.
bool GameplayEngineImpl::attemptNewRound(const char* roundOptions) {
    if (interruption == GameEngineInterruption::Popups && restoreMethod)
        restoreGameFlow(nullptr);
    if (awaitsResult)
        return true;
    spinClickTime = TimeUtils::getCurrentEpochTimestamp();
    locator()->getGATracker()->trackEvent("Games", "Play Spin", zoneName());
    const bool isStarted = doAttemptNewRound(roundOptions ? String::create(roundOptions) : nullptr);
    if (!isStarted && !isAutoplayEnabled())
        setUIEnabled(true);  // a round that has failed before left them off
    return isStarted;
}

void GameplayEngineImpl::attemptAutoplayRound() {
    if (canStartNewRound()) {
        doAttemptNewRound(nullptr);
        return;
    }
    giveUpRound();
}

void GameplayEngineImpl::giveUpRound() {
    getGameplay()->completeRound();
    state = GameEngineState::Idle;
    setAutoplayEnabled(false);
    setAutoAdjustEnabled(false);
    resetAutoPlayToInitialValue();
    setUIEnabled(true);
}

bool GameplayEngineImpl::doAttemptNewRound(String* roundOptions) {
    getGameplay()->completeRound();
    locator()->getExtraXpService()->updateXpMode();
    const auto isAffordable = [this] { return isBetMeetsPlayerBalance(getCurrentBet(), getLines()); };
    if (isAutoAdjustEnabled() && !isAffordable())
        autoAdjustBetAndLinesAccordingToPlayerBalance();
    if (canStartNewRound()) {
        if (isAutoplayEnabled() && !isAutoplaySuspended() && isAllowToReduceAutoPlayRounds())
            reduceAutoPlayRounds();
        cancelAllRoundCompletionActions();
        doStartNewRound(roundOptions);
        return true;
    }
    if (!isAffordable()) {
        lowBalanceTime = TimeUtils::getCurrentEpochTimestamp();
        locator()->getGATracker()->trackEvent("Games", "Low Balance", zoneName());
        dispatchGameEvent(events()->REACHED_LOW_BALANCE);
    }
    return false;
}

// ---- The start

void GameplayEngineImpl::prepareRequest(String* roundOptions) {
    roundStart = RoundStart::SendsRequest;
    awaitsResult = true;
    cachedRoundOptions = roundOptions;
}

void GameplayEngineImpl::doStartNewRound(String* roundOptions) {
    tournamentRewardsTimer.stop();
    uiActivatedInRestrictedMode = false;
    setNewRoundStartedBeforehand(false);
    setRoundStoppingForced(false);
    setUIEnabled(false);
    state = GameEngineState::RoundStarts;
    awaitedPopups = AwaitedPopups::None;  // as the last round
    if (!shouldNextRoundBeFreeRound())
        getGameplay()->resetCompletedFreeCreditsCount();
    if (!shouldNextRoundBeScatterRound())
        getGameplay()->resetCompletedScatterCreditsCount();
    prepareRequest(roundOptions);
    dispatchGameEvent(shouldNextRoundBeAnyKindOfFreeRound() ? startFreeRound() : startPaidRound());
    roundStartedTime = TimeUtils::getCurrentEpochTimestamp();
    if (spinReportThreshold > 0) {
        spinTimeoutStartTime = roundStartedTime;
        spinTimeoutTimer.startOnce(static_cast<double>(spinReportThreshold / 1000));
    }
    MF_startRound();
}

QuellarGameEvent* GameplayEngineImpl::startFreeRound() {
    if (shouldNextRoundBeScatterRound()) {
        setBetAndLinesFromLastCallback();
        getGameplay()->startNewScatterRound();
        getGameplay()->incrementCompletedScatterCreditsCount();
    } else {
        setBetAndLinesForFreeRound();
        getGameplay()->startNewFreeRound();
        getGameplay()->incrementCompletedFreeCreditsCount();
        pushStakeOfSeries();
    }
    getGameplay()->incrementCompletedFreeRoundsCount();
    return events()->FREE_ROUND_STARTED;
}

QuellarGameEvent* GameplayEngineImpl::startPaidRound() {
    getGameplay()->resetCompletedFreeRoundsCount();
    getGameplay()->startNewRound();
    const double cost = unansweredCost = getRoundCost();
    dispatchGameEvent(events()->ROUND_STARTED);  // may bring the result at once
    locator()->getActivePlayerService()->increasePlayerBalance(-cost);
    return events()->BALANCE_UPDATED;
}

void GameplayEngineImpl::handleRoundStartCompleted() {
    roundStartCompletedTime = TimeUtils::getCurrentEpochTimestamp();
    switch (std::exchange(roundStart, RoundStart::None)) {
        case RoundStart::SendsRequest:
            return sendPlayLottery(cachedRoundOptions);
        case RoundStart::ShowsSavedResult:
            return savedResultTimer.startOnce(savedResultDelay);
        case RoundStart::None:
            return;
    }
}

// ---- The stop

void GameplayEngineImpl::startRoundResultAnimation() {
    state = GameEngineState::ResultAccepted;
    FreeRoundsMemory::store(*getGameplay(), getActiveCallback() ? getActiveCallback()->getWinValue() : 0);
    if (DEBUG_STOP_ROUND_ANIMATION_DELAYED_RANDOM)
        reelsTimer.startOnce(static_cast<double>(engine::lrand48() % 100) / 10);
    else
        stopReels();
}

void GameplayEngineImpl::stopReels(float) {
    state = GameEngineState::ReelsStop;
    dispatchGameEvent(events()->STOP_ROUND_ANIMATION);
}

// ---- Events

Array* GameplayEngineImpl::gameplayEvents() const {
    const auto& all = *events();
    return Array::create({all.GAME_INITIALIZE_FINISHED,
                          all.ROUND_STARTED_FINISHED,
                          all.STOP_ROUND_ANIMATION_FINISHED,
                          all.WIN_UPDATE_FINISHED,
                          all.FREE_ROUNDS_SUMMARY_FINISHED,
                          all.FREE_CREDITS_SUMMARY_FINISHED,
                          all.SCATTER_CREDITS_SUMMARY_FINISHED,
                          all.MULTIPLE_IN_A_ROW_WIN_FINISHED,
                          all.EPICWIN_FINISHED,
                          all.MEGAWIN_FINISHED,
                          all.BIGWIN_FINISHED,
                          all.BONUS_ANIMATION_FINISHED,
                          all.SCATTER_ANIMATION_FINISHED,
                          all.WINNING_LINES_ANIMATION_FINISHED,
                          all.BONUS_HANDLE_FINISHED,
                          all.SCATTER_HANDLE_FINISHED,
                          all.SCATTER_IN_SCATTER_HANDLE_FINISHED,
                          all.SCATTER_WELCOME_HANDLE_FINISHED,
                          all.INCOMPLETE_ROUND_HANDLE_FINISHED,
                          all.INCOMPLETE_ROUND_HANDLE_SKIPPED,
                          all.BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED,
                          all.LEVEL_CLEARED_HANDLE_FINISHED,
                          all.LOYALTY_STATUS_HANDLE_FINISHED,
                          all.CASH_BACK_HANDLE_FINISHED,
                          all.CASH_BACK_SUMMARY_HANDLE_FINISHED,
                          all.RESPIN_SUMMARY_HANDLE_FINISHED,
                          all.JACKPOT_WIN_HANDLE_FINISHED,
                          all.TOURNAMENT_FINISHED,
                          all.BOOSTER_MULTIPLIER_HANDLE_WIN,
                          all.BOOSTER_MULTIPLIER_HANDLE_WIN_FINISHED,
                          all.BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN,
                          all.BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN_FINISHED,
                          all.BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED});
}

void GameplayEngineImpl::subscribeGameplayEvents() {
    GameEventsDispatcher::sharedInstance()->addCallbackForEvents(DELEGATE(this, handleGameEvent), gameplayEvents());
}

void GameplayEngineImpl::unsubscribeGameplayEvents() {
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, handleGameEvent));
}

static const char* nameOf(const GameEvent* event) {
    return event && event->getName() ? event->getName()->getCString() : "(null)";
}

void GameplayEngineImpl::handleGameEvent(const GameEvent* event) {
    const StrongPointer<GameplayEngineImpl> kept = this;  // the player may leave the game meanwhile
    const std::string line = engine::format("GameplayEngineImpl incoming event: %s", nameOf(event));
    LogArchiver::saveLog(line.c_str());
    engine::log("%s", line.c_str());
    if (interruption != GameEngineInterruption::None) {
        if (checkInterruptionFinished(event))
            return restoreGameFlow(event);
        return engine::log("Ignoring game event '%s' due to interruption (%d)", nameOf(event),
                           static_cast<int>(interruption));
    }
    if (const auto started = interruptionStartedBy(event); started != GameEngineInterruption::None)
        return interruptGameFlow(started, event);
    handleGameFlowEvent(event);
}

// ---- Interruptions

GameEngineInterruption GameplayEngineImpl::interruptionStartedBy(const GameEvent* event) {
    if (event == events()->WINNING_LINES_ANIMATION_FINISHED)
        return GameEngineInterruption::Win;
    if (event == events()->BONUS_HANDLE_FINISHED)
        return GameEngineInterruption::BonusWin;
    return event == events()->GAME_INITIALIZE_FINISHED ? GameEngineInterruption::Popups : GameEngineInterruption::None;
}

/// The first two kinds end with their own request: by then everybody who wanted to come before the engine has.
bool GameplayEngineImpl::checkInterruptionFinished(const GameEvent* event) const {
    switch (interruption) {
        case GameEngineInterruption::Win:
            return event == events()->BOOSTER_MULTIPLIER_HANDLE_WIN ||
                   event == events()->BOOSTER_MULTIPLIER_HANDLE_WIN_FINISHED;
        case GameEngineInterruption::BonusWin:
            return event == events()->BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN ||
                   event == events()->BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN_FINISHED;
        case GameEngineInterruption::Popups:
            return event == events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED;
        case GameEngineInterruption::None:
            break;
    }
    REPORT_ASSERTION("Checking if no interruption finished.");
    return true;
}

void GameplayEngineImpl::interruptGameFlow(GameEngineInterruption kind, const GameEvent* event) {
    engine::log("Game event '%s' caused interruption (%d)", nameOf(event), static_cast<int>(kind));
    interruption = kind;
    interruptedEvent = const_cast<GameEvent*>(event);
    handleInterruption();
}

void GameplayEngineImpl::interruptGameFlow(GameEngineInterruption kind, RestoreMethod method) {
    engine::log("Game flow interrupted (%d) with restore selector", static_cast<int>(kind));
    interruption = kind;
    restoreMethod = method;
    handleInterruption();
}

void GameplayEngineImpl::handleInterruption() {
    switch (interruption) {
        case GameEngineInterruption::Win:
            return dispatchGameEvent(events()->BOOSTER_MULTIPLIER_HANDLE_WIN);
        case GameEngineInterruption::BonusWin:
            return dispatchGameEvent(events()->BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN);
        case GameEngineInterruption::Popups:
            return dispatchGameEvent(events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS);
        case GameEngineInterruption::None:
            return REPORT_ASSERTION("Attempting to handle no interruption.");
    }
}

void GameplayEngineImpl::restoreGameFlow(const GameEvent* event) {
    engine::log("Finishing interruption (%d) due to game event '%s'", static_cast<int>(interruption), nameOf(event));
    const auto finished = std::exchange(interruption, GameEngineInterruption::None);
    const WeakPointer<GameEvent> heldBack = std::exchange(interruptedEvent, {});
    const auto method = std::exchange(restoreMethod, nullptr);
    if (heldBack)
        handleGameFlowEvent(heldBack);
    else if (method)
        (this->*method)(finished);
    else
        REPORT_ASSERTION(
            engine::format("Unable to restore game flow after interruption (%d)", static_cast<int>(finished)).c_str());
}

// ---- Spin, pressed while the last win is being shown

bool GameplayEngineImpl::shouldForceStartNewRound() const {
    if (!currentRound() || !currentRound()->hasPendingActions())
        return true;
    using Action = RoundCompletionAction;
    const auto* states = getLastCallback() ? getLastCallback()->getMatrixStates() : nullptr;
    const bool hasRespins = states && states->count() >= 2;
    const auto passesByItself = [&](const engine::Object* action) {
        for (const auto* quick :
             {Action::WinningAnimation, Action::SettleReward, Action::UpdatePlayer, Action::MultipleInARowWin,
              Action::ActivateUI, hasGotBigWin() ? nullptr : Action::BigWin,
              hasGotMegaWin() ? nullptr : Action::MegaWin, hasGotEpicWin() ? nullptr : Action::EpicWin,
              hasRespins ? nullptr : Action::RespinSummary})
            if (quick == action)
                return true;
        return false;
    };
    const auto pending = currentRound()->getPendingActions()->all<String>();
    return std::all_of(pending.begin(), pending.end(), passesByItself);
}

void GameplayEngineImpl::handleFinishEventInterruption(QuellarGameEvent* event) {
    note("GameplayEngineImpl::handleFinishEventInterruption");
    locator()->getGameplayLogger()->addEvent(event);
    auto* linesShown = events()->WINNING_LINES_ANIMATION_FINISHED;
    if (event == linesShown ||
        (currentRound() && currentRound()->hasPendingAction(RoundCompletionAction::WinningAnimation)))
        linesShown->setCanceled(true);
    if (isNewRoundStartedBeforehand() || !shouldForceStartNewRound() || !canStartNewRound())
        return;
    note("setNewRoundStartedBeforehand(true);");
    setNewRoundStartedBeforehand(true);
    setUIEnabled(false);
}

// ---- Popups that the end of a round waits for

void GameplayEngineImpl::onAllPendingMessagesDisplayed() {
    if (!stopWaitingFor(AwaitedPopups::Messages))
        return;
    messagesPolicy()->disablePendingMessages();
    if (checkPunchProgramPopups())
        awaitedPopups = AwaitedPopups::PunchProgram;
    else
        checkRoundCompletion();
}

void GameplayEngineImpl::onPunchProgramPopupsCompleted() {
    havePunchPopupsEnded = true;
    if (stopWaitingFor(AwaitedPopups::PunchProgram))
        checkRoundCompletion();
}

// ---- Tournaments

static bool hasCurrentPlayerWon(const TournamentInfo* info) {
    const auto* entry = info->getCurrentPlayerEntryFromTournamentWinners();
    return entry && entry->getScore() > 0;
}

void GameplayEngineImpl::onTournamentFinished(TournamentInfo* info) {
    const auto* zones = info && info->getBaseInfo() ? info->getBaseInfo()->getGameZoneIds() : nullptr;
    const auto isHere = [&](const engine::CCNumber* zone) {
        return zone->getIntValue() == getGameplay()->getGameZone()->getZoneId();
    };
    const auto ids = zones ? zones->all<engine::CCNumber>() : std::vector<engine::CCNumber*>();
    if (std::none_of(ids.begin(), ids.end(), isHere) || !hasCurrentPlayerWon(info))
        return;
    if (isUIEnabled())
        tournamentRewardsTimer.startOnce(tournamentRewardsDelay);
    else
        isTournamentRefreshPending = true;
}

void GameplayEngineImpl::updatePlayerTournamentRewards(float) {
    isTournamentRefreshPending = false;
    const String reason("TournamentsRewardPollingMobile");
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
        &reason, true, DELEGATE(this, tournamentRewardsUpdated));
}

void GameplayEngineImpl::tournamentRewardsUpdated(ServerAPIResult* result) {
    if (result && result->isSuccess() && result->getPlayer())
        locator()->getActivePlayerService()->updatePlayerTournamentRewards(result->getPlayer()->getTournamentRewards());
    if (isUIEnabled() && locator()->getGUIManager()->isInGame())
        tournaments()->showTournamentResultsIfAvailable(nullptr);
}

void GameplayEngineImpl::onTournamentWinnerDismissed() {
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(events()->TOURNAMENT_FINISHED);
}
