#include <array>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Play/Rounds/FreeRoundsMemory.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

// How the engine ends a round, and how it begins a game.

using engine::String;
using Action = RoundCompletionAction;
using ProcessType = DynamicPopupsGameplayVisualPolicy::ProcessType;

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

/// What a player gets for reaching his level.
static double levelReward(const ZuvPlayer* player) {
    const auto* rank =
        player ? locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(player->getRankNumber())
               : nullptr;
    return rank ? static_cast<double>(rank->getBonus()) : 0;
}

// ---- The plan

void GameplayEngineImpl::handleRoundAnimationStopped() {
    if (state != GameEngineState::ReelsStop)
        return;  // a round pays once, however often it is told
    isReportPending = isReportWaitingForBonus();
    if (!isReportPending)
        reportLastLotteryCallback();
    if (auto* zone = getLastCallback() ? nullptr : getPlayerZone()) {  // the round that an earlier visit has left
        if (isScatterRound())
            zone->setScatterCredits(zone->getScatterCredits() - 1);
        else if (isFreeRound())
            zone->setCredits(zone->getCredits() - 1);
    }
    if (getActiveCallback())
        getGameplay()->setWinValueForCurrentRound(getActiveCallback()->getWinValue());
    if ((isAutoPlayRoundsCountTooLow() || !isAutoplayEnabled()) && !isAutoplaySuspended())
        resetAutoPlayToInitialValue();
    prepareAdditionalRoundCompletionActions();
    checkRoundCompletion();
}

void GameplayEngineImpl::prepareAdditionalRoundCompletionActions() {
    const auto* sequence =
        getConfiguration() ? getConfiguration()->getArray(nullptr, "Game", "RoundCompletionActionSequence") : nullptr;
    if (!sequence)
        return REPORT_ASSERTION("Round completion actions haven't been found in configuration");
    if (!currentRound())
        return;

    const auto* spin = getActiveCallback();
    const bool hasReward = getLastCallback() || (spin && !spin->getIsRewardSetteled());
    const struct {
        String* action;
        bool isDue;
    } candidates[] = {
        {Action::SynchronizePlayer, isPlayerSynchronizationNeeded()},
        {Action::WildCard, hasGotWildCard()},
        {Action::WinningAnimation, hasWon() || hasWinningLines()},
        {Action::SettleReward, hasReward},
        {Action::BonusAnimation, hasGotBonus()},
        {Action::Bonus, hasGotBonus()},
        {Action::ScatterAnimation, hasGotScatter()},
        {Action::UpdatePlayer, hasReward},
        // The scene knows whether there is something to show.
        {Action::EpicWin, true},
        {Action::MegaWin, true},
        {Action::BigWin, true},
        {Action::MultipleInARowWin, true},
        {Action::RespinSummary, true},
        {Action::FreeRoundsSummary, hasCompleteFreeRounds()},
        {Action::FreeCreditsSummary, hasCompleteFreeCredits()},
        {Action::ScatterCreditsSummary, hasCompleteScatterCredits()},
        {isScatterRound() ? Action::ScatterInScatter : Action::ScatterWelcome, hasGotScatter()},
        {Action::Scatter, hasGotScatter()},
        {Action::LevelCleared, hasClearedLevel()},
        {Action::LoyaltyStatusRaised, hasChangedLoayltyStatus()},
        {Action::CashBack, shouldSettleCashBack()},
        {Action::CashBackSummary, shouldSettleCashBack()},
        {Action::JackpotWin, hasWonJackpot()},
        {Action::ActivateUIBeforehand, spin && canActivateUI() && !messages()->hasPendingMessages()},
        {Action::ActivateUI, canActivateUI()},
    };

    engine::log("****************************************************");
    for (std::size_t place = 0; place < sequence->count(); ++place)
        for (const auto& [action, isDue] : candidates)
            if (isDue && sequence->indexOfObject(action) == place) {
                engine::log("          - %s", action->getCString());
                currentRound()->pushAction(action);
            }
    engine::log("****************************************************");
}

/// Whether the player can go on as soon as he has seen the result.
bool GameplayEngineImpl::canActivateUI() const {
    return !isUIEnabled() && !isAutoplayEnabled() && !hasGotScatter() && !hasGotBonus() && !hasWonJackpot() &&
           !hasCompleteFreeRounds() && !hasCompleteFreeCredits() && !hasCompleteScatterCredits() &&
           !shouldNextRoundBeAnyKindOfFreeRound() && !shouldSettleCashBack();
}

// ---- One action after the other

bool GameplayEngineImpl::shouldExecuteAdditionalRoundCompletionActions() const {
    return currentRound() && currentRound()->hasPendingActions();
}

void GameplayEngineImpl::cancelAllRoundCompletionActions() {
    if (currentRound())
        currentRound()->cancelAll();
}

void GameplayEngineImpl::executeNextRoundCompletionAction() {
    currentRound()->proceedToNextAction();
    executeCurrentCompletionAction();
}

/// An action that the scene shows.
struct GameplayEngineImpl::Presentation {
    String* action;
    GameEngineState state;
    QuellarGameEvent* request;
};

const std::vector<GameplayEngineImpl::Presentation>& GameplayEngineImpl::presentations() {
    using State = GameEngineState;
    const auto& all = *events();
    static const std::vector<Presentation> table = {
        {Action::WinningAnimation, State::WinningLines, all.WINNING_LINES_ANIMATION},
        {Action::MultipleInARowWin, State::MultipleInARow, all.MULTIPLE_IN_A_ROW_WIN},
        {Action::EpicWin, State::EpicWin, all.EPICWIN},
        {Action::MegaWin, State::MegaWin, all.MEGAWIN},
        {Action::BigWin, State::BigWin, all.BIGWIN},
        {Action::ScatterWelcome, State::ScatterWelcome, all.SCATTER_WELCOME_HANDLE},
        {Action::ScatterInScatter, State::ScatterInScatter, all.SCATTER_IN_SCATTER_HANDLE},
        {Action::Scatter, State::Scatter, all.SCATTER_HANDLE},
        {Action::ScatterAnimation, State::ScatterAnimation, all.SCATTER_ANIMATION},
        {Action::Bonus, State::Bonus, all.BONUS_HANDLE},
        {Action::BonusAnimation, State::BonusAnimation, all.BONUS_ANIMATION},
        {Action::FreeRoundsSummary, State::FreeRoundsSummary, all.FREE_ROUNDS_SUMMARY},
        {Action::FreeCreditsSummary, State::FreeCreditsSummary, all.FREE_CREDITS_SUMMARY},
        {Action::ScatterCreditsSummary, State::ScatterCreditsSummary, all.SCATTER_CREDITS_SUMMARY},
        {Action::LevelCleared, State::LevelCleared, all.LEVEL_CLEARED_HANDLE},
        {Action::LoyaltyStatusRaised, State::LoyaltyStatusRaised, all.LOYALTY_STATUS_HANDLE},
        {Action::CashBack, State::CashBack, all.CASH_BACK_HANDLE},
        {Action::CashBackSummary, State::CashBackSummary, all.CASH_BACK_SUMMARY_HANDLE},
        {Action::RespinSummary, State::RespinSummary, all.RESPIN_SUMMARY_HANDLE},
        {Action::JackpotWin, State::JackpotWin, all.JACKPOT_WIN_HANDLE},
    };
    return table;
}

bool GameplayEngineImpl::present(const String* action) {
    for (const auto& presentation : presentations()) {
        if (presentation.action != action)
            continue;
        state = presentation.state;
        if (action == Action::WinningAnimation)
            dispatchGameEvent(events()->WIN_UPDATED);
        if (action == Action::Bonus)
            locator()->getGATracker()->trackEvent("Games", "Bonus Open", zoneName());
        dispatchGameEvent(presentation.request);
        return true;
    }
    return false;
}

void GameplayEngineImpl::executeCurrentCompletionAction() {
    const auto* action = currentRound() ? currentRound()->getCurrentAction() : nullptr;
    if (!action || present(action))
        return;
    static const struct {
        const String* action;
        Method execute;
    } internal[] = {
        {Action::SynchronizePlayer, &GameplayEngineImpl::synchronizePlayer},
        {Action::SettleReward, &GameplayEngineImpl::settleReward},
        {Action::UpdatePlayer, &GameplayEngineImpl::updatePlayer},
        {Action::ActivateUI, &GameplayEngineImpl::activateUIAfterRound},
        {Action::ActivateUIBeforehand, &GameplayEngineImpl::activateUIBeforehand},
    };
    const auto* found = std::find_if(std::begin(internal), std::end(internal),
                                     [&](const auto& candidate) { return candidate.action == action; });
    if (found != std::end(internal))
        (this->*found->execute)();
    else
        engine::log("ERROR: Incorrect action handling!");
    checkRoundCompletion();
}

void GameplayEngineImpl::synchronizePlayer() {
    auto* player = getLastCallback() ? playerOfResult() : nullptr;
    // The server has credited the reward of a new level already. Here that waits until the player has seen it.
    const bool isRewardToCome = currentRound()->hasPendingAction(Action::LevelCleared);
    if (!locator()->getActivePlayerService()->updateActivePlayer(player, true))
        REPORT_ASSERTION("SynchronizePlayer failed!");
    else if (isRewardToCome)
        locator()->getActivePlayerService()->increasePlayerBalance(-levelReward(player));
    dispatchGameEvent(events()->BALANCE_UPDATED);
}

void GameplayEngineImpl::settleReward() {
    // A card with a bonus is settled after that, with all that it has won.
    if (!queuedCard() || !currentRound()->hasPendingAction(Action::Bonus))
        settleGameLotteryReward();
}

void GameplayEngineImpl::updatePlayer() {
    auto* players = locator()->getActivePlayerService();
    const auto* spin = getActiveCallback();
    const double credit = spin ? spin->getWinValue() + std::max(0.0, spin->getBoosterWinValue()) : 0;
    if (credit > 0)
        players->increasePlayerBalance(credit);
    if (const auto* player = playerOfResult(); hasClearedLevel())
        players->updatePlayerRank(player->getRank(), player->getRankStatusId(), player->getLoyaltyStatusId(),
                                  player->getLoyaltyPoints());
    dispatchGameEvent(events()->BALANCE_UPDATED);
}

void GameplayEngineImpl::activateUIAfterRound() {
    if (!shouldAttemptNewRoundAutomatically() || !isBetMeetsPlayerBalance(getCurrentBet(), getLines()))
        setUIEnabled(true);
}

// ---- The end

bool GameplayEngineImpl::shouldAttemptNewRoundAutomatically() const {
    return shouldStartDueToAutoPlayRounds() || shouldNextRoundBeAnyKindOfFreeRound() || isNewRoundStartedBeforehand();
}

/// Whether the game has to wait for popups of the punch programme.
bool GameplayEngineImpl::checkPunchProgramPopups() {
    auto* controller = locator()->getControllers()->getPunchProgramController();
    if (controller->hasDisplayedPopups())
        return true;
    const auto* program = controller->getPunchProgram();
    if (!program || program->isDrawEligible() || !controller->hasPendingPopups())
        return false;
    havePunchPopupsEnded = false;
    controller->showPunchProgramPopup();
    return !havePunchPopupsEnded;  // they end within the call when none can be shown
}

bool GameplayEngineImpl::stopWaitingFor(AwaitedPopups popups) {
    const bool hasWaited = awaitedPopups == popups;
    if (hasWaited)
        awaitedPopups = AwaitedPopups::None;
    return hasWaited;
}

void GameplayEngineImpl::checkRoundCompletion() {
    if (shouldExecuteAdditionalRoundCompletionActions())
        return executeNextRoundCompletionAction();

    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* rewards = player ? player->getTournamentRewards() : nullptr;
    if (rewards && !rewards->isEmpty() && locator()->getGUIManager()->isInGame()) {
        awaitedPopups = AwaitedPopups::TournamentResults;
        return locator()->getControllers()->getTournamentsController()->showTournamentResultsIfAvailable(this);
    }

    if (shouldAttemptNewRoundAutomatically()) {
        locator()->getDynamicPopupsGameplayVisualPolicy()->enablePendingMessages(ProcessType::AutoPlay);
        messages()->checkPendingMessages();
        if (messages()->isDisplayed()) {
            awaitedPopups = AwaitedPopups::Messages;
            return;
        }
        if (!locator()->getPurchaseTransactionManager()->isBusy() && checkPunchProgramPopups()) {
            awaitedPopups = AwaitedPopups::PunchProgram;
            return;
        }
    }
    if (messages()->hasPendingMessages()) {
        messages()->checkPendingMessages();
    } else if (checkPunchProgramPopups()) {
        awaitedPopups = AwaitedPopups::PunchProgram;
        return;
    }
    interruptGameFlow(GameEngineInterruption::Popups, &GameplayEngineImpl::completeCurrentRoundAfterInterruption);
}

void GameplayEngineImpl::completeCurrentRound() {
    if (shouldNextRoundBeAnyKindOfFreeRound())
        FreeRoundsMemory::store(*getGameplay());  // with its bonus
    else
        FreeRoundsMemory::forget(*getGameplay());
    getGameplay()->completeRound();
    dispatchGameEvent(events()->ROUND_FINISHED);
    setAutoplaySuspended(shouldNextRoundBeAnyKindOfFreeRound());
    reportRoundDuration();
    // Without coins, automatic rounds wait for what the player does about it.
    if (shouldAttemptNewRoundAutomatically() && (doAttemptNewRound(nullptr) || isAutoplayEnabled()))
        return;
    state = GameEngineState::Idle;
    awaitedPopups = AwaitedPopups::None;
    setUIEnabled(true);
}

// ---- The scene's answers

/// What to do on an event, for some events only while their own action is the current one.
struct GameplayEngineImpl::Answer {
    QuellarGameEvent* event;
    const String* action;
    Method handle;
};

const std::vector<GameplayEngineImpl::Answer>& GameplayEngineImpl::answers() {
    using Self = GameplayEngineImpl;
    const auto& all = *events();
    static const std::vector<Answer> table = {
        {all.GAME_INITIALIZE_FINISHED, nullptr, &Self::handleInitializeComplete},
        {all.ROUND_STARTED_FINISHED, nullptr, &Self::handleRoundStartCompleted},
        {all.STOP_ROUND_ANIMATION_FINISHED, nullptr, &Self::handleRoundAnimationStopped},
        {all.WIN_UPDATE_FINISHED, nullptr, &Self::ignoreEvent},
        {all.FREE_ROUNDS_SUMMARY_FINISHED, Action::FreeRoundsSummary, &Self::handleFreeRoundsSummaryComplete},
        {all.FREE_CREDITS_SUMMARY_FINISHED, Action::FreeCreditsSummary, &Self::checkRoundCompletion},
        {all.SCATTER_CREDITS_SUMMARY_FINISHED, Action::ScatterCreditsSummary, &Self::checkRoundCompletion},
        {all.MULTIPLE_IN_A_ROW_WIN_FINISHED, Action::MultipleInARowWin, &Self::handleWinSizeComplete},
        {all.EPICWIN_FINISHED, Action::EpicWin, &Self::handleWinSizeComplete},
        {all.MEGAWIN_FINISHED, Action::MegaWin, &Self::handleWinSizeComplete},
        {all.BIGWIN_FINISHED, Action::BigWin, &Self::handleWinSizeComplete},
        {all.BONUS_ANIMATION_FINISHED, Action::BonusAnimation, &Self::checkRoundCompletion},
        {all.SCATTER_ANIMATION_FINISHED, Action::ScatterAnimation, &Self::checkRoundCompletion},
        {all.WINNING_LINES_ANIMATION_FINISHED, Action::WinningAnimation, &Self::checkRoundCompletion},
        {all.SCATTER_HANDLE_FINISHED, Action::Scatter, &Self::checkRoundCompletion},
        {all.SCATTER_IN_SCATTER_HANDLE_FINISHED, Action::ScatterInScatter, &Self::checkRoundCompletion},
        {all.SCATTER_WELCOME_HANDLE_FINISHED, Action::ScatterWelcome, &Self::handleScatterWelcomeComplete},
        {all.BONUS_HANDLE_FINISHED, Action::Bonus, &Self::handleBonusComplete},
        {all.LEVEL_CLEARED_HANDLE_FINISHED, Action::LevelCleared, &Self::handleLevelClearedComplete},
        {all.LOYALTY_STATUS_HANDLE_FINISHED, Action::LoyaltyStatusRaised, &Self::checkRoundCompletion},
        {all.CASH_BACK_HANDLE_FINISHED, Action::CashBack, &Self::checkRoundCompletion},
        {all.RESPIN_SUMMARY_HANDLE_FINISHED, Action::RespinSummary, &Self::checkRoundCompletion},
        {all.CASH_BACK_SUMMARY_HANDLE_FINISHED, Action::CashBackSummary, &Self::checkRoundCompletion},
        {all.JACKPOT_WIN_HANDLE_FINISHED, Action::JackpotWin, &Self::checkRoundCompletion},
        {all.BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED, nullptr,
         &Self::handleBeforeFirstCompleteFreeRoundOfAnyKind},
        {all.INCOMPLETE_ROUND_HANDLE_FINISHED, nullptr, &Self::completeIncompleteRound},
        {all.INCOMPLETE_ROUND_HANDLE_SKIPPED, nullptr, &Self::skipStateCompletionRound},
        {all.TOURNAMENT_FINISHED, nullptr, &Self::handleTournamentFinished},
    };
    return table;
}

void GameplayEngineImpl::handleGameFlowEvent(const GameEvent* event) {
    const auto* current = currentRound() ? currentRound()->getCurrentAction() : Action::Unknown;
    for (const auto& answer : answers())
        if (answer.event == event && (!answer.action || answer.action == current))
            return (this->*answer.handle)();
    engine::log("Ignoring event: %s", event->getName() ? event->getName()->getCString() : "(null)");
}

void GameplayEngineImpl::handleFreeRoundsSummaryComplete() {
    popStakeOfSeries();
    checkRoundCompletion();
    MF_endSeries();
}

void GameplayEngineImpl::handleScatterWelcomeComplete() {
    checkRoundCompletion();
    MF_beginSeries();
}

void GameplayEngineImpl::handleWinSizeComplete() {
    dispatchGameEvent(events()->RESUME_ANIMATIONS);
    checkRoundCompletion();
}

void GameplayEngineImpl::handleBonusComplete() {
    locator()->getGATracker()->trackEvent("Games", "Bonus Win", zoneName());
    if (queuedCard())
        settleGameLotteryReward();
    else
        messenger->endBonus();
    checkRoundCompletion();
}

/// An answer after the round's own has brought what the server credited with the new level. A card from the queue is
/// credited only when it is settled.
bool GameplayEngineImpl::hasLevelReward() const {
    const std::int64_t request = playerOfResult()->getBalanceRequest();
    return request != 0 && !queuedCard() &&
           locator()->getActivePlayerService()->getActivePlayer()->getBalanceRequest() > request;
}

void GameplayEngineImpl::handleLevelClearedComplete() {
    if (const double reward = levelReward(playerOfResult()); reward > 0 && !hasLevelReward()) {
        locator()->getActivePlayerService()->increasePlayerBalance(reward);
        dispatchGameEvent(events()->BALANCE_UPDATED);
    }
    updateBetsRange();
    checkRoundCompletion();
}

/// Each winner's popup says so; the round has waited for the first.
void GameplayEngineImpl::handleTournamentFinished() {
    if (stopWaitingFor(AwaitedPopups::TournamentResults))
        checkRoundCompletion();
}

// ---- The start of a game

void GameplayEngineImpl::handleInitializeComplete() {
    state = GameEngineState::Idle;
    if (hasIncompleteState())
        handleIncompleteRound();
    else if (shouldNextRoundBeAnyKindOfFreeRound())
        dispatchGameEvent(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE);
    else
        setUIEnabled(true);
}

/// Adds to what is left of the series that the round belongs to.
static void addCredit(PlayerZone* zone, RoundMode mode, long long credit) {
    if (mode == RoundMode::Free)
        zone->setCredits(zone->getCredits() + credit);
    else if (mode == RoundMode::Scatter)
        zone->setScatterCredits(zone->getScatterCredits() + credit);
}

void GameplayEngineImpl::handleIncompleteRound() {
    locator()->getGATracker()->trackEvent("Games", "Incomplete Round Window Open", zoneName() ? zoneName() : "NULL");
    if (auto* zone = getPlayerZone())
        addCredit(zone, roundMode, 1);  // for the round that will be played again
    dispatchGameEvent(events()->INCOMPLETE_ROUND_HANDLE);
}

void GameplayEngineImpl::skipIncompleteRound() {
    if (auto* zone = getPlayerZone())
        addCredit(zone, roundMode, -1);
    if (openedZone())
        openedZone()->setState(nullptr);
    if (!shouldAttemptNewRoundAutomatically() || !doAttemptNewRound(nullptr))
        setUIEnabled(true);
}

void GameplayEngineImpl::doStartStateCompletionRound(bool skipped) {
    roundStartedTime = TimeUtils::getCurrentEpochTimestamp();
    if (skipped)
        return skipIncompleteRound();
    const auto* spin = getActiveCallback();
    if (!spin)
        return;
    setCurrentBet(spin->getBet());
    setLines(spin->getBetLines());
    getUserActivatedFeatures()->readSettings(spin);

    roundStart = RoundStart::ShowsSavedResult;
    auto* session = getGameplay();
    auto* started = events()->FREE_ROUND_STARTED;
    if (shouldNextRoundBeScatterRound() && roundMode == RoundMode::Scatter) {
        session->startNewScatterRound();
        session->incrementCompletedFreeRoundsCount();
        session->incrementCompletedScatterCreditsCount();
    } else if (shouldNextRoundBeFreeRound() && roundMode == RoundMode::Free) {
        session->startNewFreeRound();
        session->incrementCompletedFreeRoundsCount();
        session->incrementCompletedFreeCreditsCount();
    } else {
        session->startNewRound();
        started = events()->ROUND_STARTED;
    }
    dispatchGameEvent(started);
    if (isFreeRoundOfAnyKind())
        MF_keepOverSeries();
    MF_update();
}

// ---- How much the round has won

bool GameplayEngineImpl::shouldSuppressMegaWinInScatter() const {
    return getConfiguration() && getConfiguration()->getBool(false, "Game", "SuppressMegaWinInScatter");
}

namespace {

/// A win, and the sizes that the game's zone gives names to.
struct WinSize {
    double win;
    double cost;
    const ZoneData* zone;
    int megaFloor;

    bool reaches(double multiplier, double minimum) const { return win >= std::max(cost * multiplier, minimum); }
    const engine::Array* types() const { return zone->getWinTypeMultipliers(); }
    bool hasTypes() const { return types() && types()->count() == 2; }
    bool reachesType(std::size_t index) const {
        const auto* multiplier = types()->at<engine::CCNumber>(index);
        const double limit = multiplier ? cost * multiplier->getDoubleValue() : 0;
        return limit != 0 && win != 0 && win >= limit;
    }

    bool isEpic() const {
        return zone->getEpicWinMult() != -1 && reaches(zone->getEpicWinMult(), zone->getEpicWinMin());
    }
    bool isMega() const {
        if (isEpic())
            return false;
        if (zone->getMegaWinMult() > 0 && zone->getMegaWinMin() > 0)
            return reaches(std::max(zone->getMegaWinMult(), megaFloor), zone->getMegaWinMin());
        return hasTypes() && reachesType(1);
    }
    bool isBig() const {
        if (isEpic() || isMega())
            return false;
        if (types())
            return hasTypes() && reachesType(0);
        return zone->getBigWinMult() != -1 && reaches(zone->getBigWinMult(), zone->getBigWinMin());
    }
};

}  // namespace

template <class Test>
bool GameplayEngineImpl::isWin(Test test) const {
    const auto* spin = getActiveCallback();
    if (!spin || !zoneData() || (isScatterRound() && shouldSuppressMegaWinInScatter()))
        return false;
    const WinSize size{getTotalWinValue(), calculateRoundCost(spin->getBet(), spin->getBetLines()), zoneData(),
                       getPolicy() ? getPolicy()->gameEnginePolicyGetMegaWinMinMultiplier() : 0};
    return (size.*test)();
}

bool GameplayEngineImpl::hasGotEpicWin() const {
    return isWin(&WinSize::isEpic);
}

bool GameplayEngineImpl::hasGotMegaWin() const {
    return isWin(&WinSize::isMega);
}

bool GameplayEngineImpl::hasGotBigWin() const {
    return isWin(&WinSize::isBig);
}
