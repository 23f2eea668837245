/*
 * Takes a round from the moment the reels stop to the next round or to an idle game. The due
 * actions are queued in the current round first, and checkRoundCompletion() then decides what
 * comes next: queued actions, then popups, then the end of the round. Actions that the engine does
 * itself lead straight back to that check. Those that the scene shows halt the chain until a
 * completion handler calls the check again, so a handler that left the call out would leave the
 * round standing. The queue, the state and the awaited popups are what the steps share.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Rounds/FreeRoundsMemory.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

// How the engine ends a round.

using engine::String;
using Action = RoundCompletionAction;
using ProcessType = DynamicPopupsGameplayVisualPolicy::ProcessType;

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

// ---- The plan

void GameplayEngineImpl::handleRoundAnimationStopped() {
    if (state != GameEngineState::ReelsStop)
        return;  // a round pays once, however often it is told
    reports->reelsStopped(getLastCallback());
    // No result has arrived in this case to bring new counts, so the round just played is taken
    // off here. A scatter round uses up a scatter credit and no free credit, as it is tested
    // first.
    if (auto* zone = getLastCallback() ? nullptr : getPlayerZone()) {  // the round that an earlier visit has left
        if (isScatterRound())
            zone->setScatterCredits(zone->getScatterCredits() - 1);
        else if (isFreeRound())
            zone->setCredits(zone->getCredits() - 1);
    }
    if (getActiveCallback())
        getGameplay()->setWinValueForCurrentRound(getActiveCallback()->getWinValue());
    // The count goes back to 10 when it is used up or automatic play is off: with 3 rounds left
    // and autoplay on it stays 3, with 0 left it becomes 10. While autoplay is suspended for free
    // rounds the count is left alone.
    if ((isAutoPlayRoundsCountTooLow() || !isAutoplayEnabled()) && !isAutoplaySuspended())
        resetAutoPlayToInitialValue();
    // The queue must be filled before the check, which would otherwise find no actions and go on
    // to the end of the round.
    prepareAdditionalRoundCompletionActions();
    checkRoundCompletion();
}

// Fills the queue of the current round. The configuration alone sets the order and the conditions
// below only decide what is due, so the order of the candidates has no effect. All conditions are
// evaluated now, before the first action runs, and later changes don't alter the plan.
void GameplayEngineImpl::prepareAdditionalRoundCompletionActions() {
    const auto* sequence =
        getConfiguration() ? getConfiguration()->getArray(nullptr, "Game", "RoundCompletionActionSequence") : nullptr;
    // Without a sequence nothing is queued, and the round goes on to its end without settling a
    // reward or showing a win.
    if (!sequence)
        return REPORT_ASSERTION("Round completion actions haven't been found in configuration");
    if (!currentRound())
        return;

    const auto* spin = getActiveCallback();
    // A round restored without a last result still has a reward to settle, unless its active
    // callback is marked as settled.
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
                // An action is queued only at the one place that indexOfObject() gives for it, so
                // naming it twice in the configuration doesn't run it twice. What is pushed is the
                // constant of the candidate and not the string of the configuration, because the
                // actions are compared by address later.
                engine::log("          - %s", action->getCString());
                currentRound()->pushAction(action);
            }
    engine::log("****************************************************");
}

/// Whether the player can go on as soon as he has seen the result.
bool GameplayEngineImpl::canActivateUI() const {
    // Anything that still needs the player's attention or starts a round by itself keeps the
    // controls locked. With the controls enabled already there is nothing to do, so the answer is
    // false then too.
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
    // There must be a current round here; shouldExecuteAdditionalRoundCompletionActions() is the
    // test that makes sure of it.
    currentRound()->proceedToNextAction();
    executeCurrentCompletionAction();
}

/// An action that the scene shows.
struct GameplayEngineImpl::Presentation {
    // Compared by address, so it has to be one of the shared constants and not a string with the
    // same text.
    String* action;
    GameEngineState state;
    // Sent to ask for the presentation; the answer comes back through one of the completion
    // handlers.
    QuellarGameEvent* request;
};

const std::vector<GameplayEngineImpl::Presentation>& GameplayEngineImpl::presentations() {
    using State = GameEngineState;
    const auto& all = *events();
    // Built at the first call and kept from then on, so the events it points to have to live as
    // long as it is used. A new action for the scene needs a row here as well as a candidate in
    // the plan.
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

// Returns true when the action belongs to the scene. The caller must then do nothing more, as the
// round continues with the scene's answer.
bool GameplayEngineImpl::present(const String* action) {
    for (const auto& presentation : presentations()) {
        if (presentation.action != action)
            continue;
        // Set before any event goes out, so that listeners already find the engine in the new
        // state.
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

// Actions that aren't in the table of presentations are carried out at once and followed by the
// next check. SynchronizePlayer, SettleReward and UpdatePlayer in a row therefore run as nested
// calls, until an action for the scene ends the chain.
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
    // An unknown action is logged and passed over; the check below still runs, so the round
    // doesn't get stuck on it.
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
    // The reward is taken off only after a successful update, since otherwise the balance doesn't
    // contain it. If the server reports 1500 with a reward of 500, the player sees 1000 until
    // handleLevelClearedComplete() adds the 500.
    if (!locator()->getActivePlayerService()->updateActivePlayer(player, true))
        REPORT_ASSERTION("SynchronizePlayer failed!");
    else if (isRewardToCome)
        locator()->getActivePlayerService()->increasePlayerBalance(-getLevelReward());
    dispatchGameEvent(events()->BALANCE_UPDATED);
}

void GameplayEngineImpl::settleReward() {
    // A card with a bonus is settled after that, with all that it has won.
    if (!cards->getCurrentCard() || !currentRound()->hasPendingAction(Action::Bonus))
        settleGameLotteryReward();
}

void GameplayEngineImpl::updatePlayer() {
    auto* players = locator()->getActivePlayerService();
    const auto* spin = getActiveCallback();
    // A negative booster value counts as 0: a win of 200 with a booster value of 50 credits 250,
    // with -5 it credits 200.
    const double credit = spin ? spin->getWinValue() + std::max(0.0, spin->getBoosterWinValue()) : 0;
    if (credit > 0)
        players->increasePlayerBalance(credit);
    // Rank and loyalty are taken from the player in the result, and only when the round has
    // cleared a level.
    if (const auto* player = playerOfResult(); hasClearedLevel())
        players->updatePlayerRank(player->getRank(), player->getRankStatusId(), player->getLoyaltyStatusId(),
                                  player->getLoyaltyPoints());
    dispatchGameEvent(events()->BALANCE_UPDATED);
}

void GameplayEngineImpl::activateUIAfterRound() {
    // The controls stay locked when the next round starts by itself. If its stake can't be paid,
    // the player needs them to act.
    if (!shouldAttemptNewRoundAutomatically() || !stake.isAffordable())
        setUIEnabled(true);
}

// ---- When the scene has shown it

void GameplayEngineImpl::handleFreeRoundsSummaryComplete() {
    // The stake from before the series has to be back before the check, which can lead directly to
    // the next round.
    stake.popStakeOfSeries();
    checkRoundCompletion();
    multiplier.endSeries();
}

void GameplayEngineImpl::handleScatterWelcomeComplete() {
    checkRoundCompletion();
    multiplier.beginSeries();
}

void GameplayEngineImpl::handleWinSizeComplete() {
    dispatchGameEvent(events()->RESUME_ANIMATIONS);
    checkRoundCompletion();
}

void GameplayEngineImpl::handleBonusComplete() {
    locator()->getGATracker()->trackEvent("Games", "Bonus Win", zoneName());
    // Makes up for the settlement that settleReward() put off while the bonus was still pending.
    if (cards->getCurrentCard())
        settleGameLotteryReward();
    else
        messenger->endBonus();
    checkRoundCompletion();
}

/// An answer after the round's own has brought what the server credited with the new level. A card from the queue is
/// credited only when it is settled.
bool GameplayEngineImpl::isLevelRewardPaid() const {
    // Requests are numbered, and a higher number means a later balance. If the result belongs to
    // request 7 and the active player's balance to 9, the reward is in it; if both are 7, it is
    // still to be added. 0 counts as not paid.
    const std::int64_t request = playerOfResult()->getBalanceRequest();
    return request != 0 && !cards->getCurrentCard() &&
           locator()->getActivePlayerService()->getActivePlayer()->getBalanceRequest() > request;
}

void GameplayEngineImpl::handleLevelClearedComplete() {
    // Gives back what synchronizePlayer() held back, unless a later balance from the server has
    // brought it already; adding it then would pay it twice.
    if (const double reward = getLevelReward(); reward > 0 && !isLevelRewardPaid()) {
        locator()->getActivePlayerService()->increasePlayerBalance(reward);
        dispatchGameEvent(events()->BALANCE_UPDATED);
    }
    // The new level can change the limits of the bets, so they are renewed before a following
    // round can start.
    updateBetsRange();
    checkRoundCompletion();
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
    // Cleared before the call, because the popups can report their end while it still runs.
    // Clearing it afterwards would wipe out that report, and the round would wait for popups that
    // are gone.
    havePunchPopupsEnded = false;
    controller->showPunchProgramPopup();
    return !havePunchPopupsEnded;  // they end within the call when none can be shown
}

// Tells whether the engine was waiting for just these popups, and ends the waiting. A second
// report of the same end therefore gets false and can't continue the round twice.
bool GameplayEngineImpl::stopWaitingFor(AwaitedPopups popups) {
    const bool hasWaited = awaitedPopups == popups;
    if (hasWaited)
        awaitedPopups = AwaitedPopups::None;
    return hasWaited;
}

void GameplayEngineImpl::checkRoundCompletion() {
    // Queued actions come before all popups, so the player has seen the whole result before
    // anything else covers it.
    if (shouldExecuteAdditionalRoundCompletionActions())
        return executeAdditionalRoundCompletionActions();

    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* rewards = player ? player->getTournamentRewards() : nullptr;
    if (rewards && !rewards->isEmpty() && locator()->getGUIManager()->isInGame()) {
        // Set before the call, so that an end reported within it is recognised.
        awaitedPopups = AwaitedPopups::TournamentResults;
        return locator()->getControllers()->getTournamentsController()->showTournamentResultsIfAvailable(this);
    }
    if (const auto shown = showDuePopups(); shown != AwaitedPopups::None)
        awaitedPopups = shown;
    else
        interruption.interruptEndOfRound();
}

/// What the server and the punch programme have to say. Automatic rounds wait for all of it, the player only for the
/// latter.
GameplayEngineImpl::AwaitedPopups GameplayEngineImpl::showDuePopups() {
    if (shouldAttemptNewRoundAutomatically()) {
        locator()->getDynamicPopupsGameplayVisualPolicy()->enablePendingMessages(ProcessType::AutoPlay);
        messages()->checkPendingMessages();
        if (messages()->isDisplayed())
            return AwaitedPopups::Messages;
        if (!locator()->getPurchaseTransactionManager()->isBusy() && checkPunchProgramPopups())
            return AwaitedPopups::PunchProgram;
    }
    if (!messages()->hasPendingMessages())
        return checkPunchProgramPopups() ? AwaitedPopups::PunchProgram : AwaitedPopups::None;
    // The messages are started but not waited for: None lets the round end behind them.
    messages()->checkPendingMessages();
    return AwaitedPopups::None;
}

void GameplayEngineImpl::completeCurrentRound() {
    // During a series the state is stored after every round, so that a later visit can resume it;
    // after the last one it is forgotten.
    if (shouldNextRoundBeAnyKindOfFreeRound())
        FreeRoundsMemory::store(*getGameplay());  // with its bonus
    else
        FreeRoundsMemory::forget(*getGameplay());
    getGameplay()->completeRound();
    dispatchGameEvent(events()->ROUND_FINISHED);
    // Free rounds suspend autoplay instead of switching it off, which also protects the count of
    // automatic rounds from being reset when the reels stop.
    setAutoplaySuspended(shouldNextRoundBeAnyKindOfFreeRound());
    reports->roundFinished(getPrevCallback());
    // Without coins, automatic rounds wait for what the player does about it.
    if (shouldAttemptNewRoundAutomatically() && (doAttemptNewRound(nullptr) || isAutoplayEnabled()))
        return;
    state = GameEngineState::Idle;
    // Popups that close after this no longer count as awaited, so their end doesn't complete a
    // round that is already over.
    awaitedPopups = AwaitedPopups::None;
    setUIEnabled(true);
}
