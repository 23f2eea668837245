/*
 * Connects the events of the scene and the endings of popups with the steps of a round. One
 * callback takes in the events: handleGameEvent logs each and hands it to interruption, while
 * handleGameFlowEvent looks an event up in the table of answers() and runs the first method that
 * fits the round's current action. A spin pressed during the win display can book the next round
 * early through handleFinishEventInterruption. The popup handlers share awaitedPopups, the kind of
 * popup the round waits for, and lead on to checkRoundCompletion.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Engine/Base/Log.h"

// What the scene and popups tell the engine.

using engine::String;
using Action = RoundCompletionAction;

/// What to do on an event, for some events only while their own action is the current one.
struct GameplayEngineImpl::Answer {
    // Compared by address with the incoming event, so both must be the shared object from
    // events().
    QuellarGameEvent* event;
    // Null when the event is answered whatever the round is doing; otherwise compared by address
    // with the round's current action.
    const String* action;
    Method handle;
};

const std::vector<GameplayEngineImpl::Answer>& GameplayEngineImpl::answers() {
    using Self = GameplayEngineImpl;
    const auto& all = *events();
    // Built on the first call and kept until the program ends, so it holds the event pointers that
    // events() gave then. Rows are tried from the top and the first match wins. A new row needs no
    // separate subscription, because subscribeGameplayEvents walks this same table.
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
        {all.INCOMPLETE_ROUND_HANDLE_FINISHED, nullptr, &Self::doStartStateCompletionRound},
        {all.INCOMPLETE_ROUND_HANDLE_SKIPPED, nullptr, &Self::skipStateCompletionRound},
        {all.TOURNAMENT_FINISHED, nullptr, &Self::handleTournamentFinished},
    };
    return table;
}

void GameplayEngineImpl::subscribeGameplayEvents() {
    // The endings that the interruption needs arrive through the same callback, so the list starts
    // with them and the table's events are added.
    auto* awaited = FlowInterruption::endings();
    for (const auto& answer : answers())
        awaited->addObject(answer.event);
    GameEventsDispatcher::sharedInstance()->addCallbackForEvents(DELEGATE(this, handleGameEvent), awaited);
}

void GameplayEngineImpl::unsubscribeGameplayEvents() {
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, handleGameEvent));
}

void GameplayEngineImpl::handleGameEvent(const GameEvent* event) {
    const StrongPointer<GameplayEngineImpl> kept = this;  // the player may leave the game meanwhile
    // A missing event or one without a name is still logged, as (null).
    const std::string line = engine::format("GameplayEngineImpl incoming event: %s",
                                            event && event->getName() ? event->getName()->getCString() : "(null)");
    LogArchiver::saveLog(line.c_str());
    engine::log("%s", line.c_str());
    interruption.handleGameEvent(event);
}

void GameplayEngineImpl::handleGameFlowEvent(const GameEvent* event) {
    // Without a round the action is Unknown, which no row names, so just the rows with a null
    // action can match. BIGWIN_FINISHED arriving while Scatter is current fits no row and is
    // logged as ignored; a late ending thus can't push the round on.
    const auto* current = currentRound() ? currentRound()->getCurrentAction() : Action::Unknown;
    for (const auto& answer : answers())
        if (answer.event == event && (!answer.action || answer.action == current))
            return (this->*answer.handle)();
    engine::log("Ignoring event: %s", event->getName() ? event->getName()->getCString() : "(null)");
}

// ---- Spin, pressed while the last win is being shown

bool GameplayEngineImpl::shouldForceStartNewRound() const {
    // With nothing left to show, there is nothing to cut short.
    if (!currentRound() || !currentRound()->hasPendingActions())
        return true;
    const auto* states = getLastCallback() ? getLastCallback()->getMatrixStates() : nullptr;
    // Respins count from the second matrix state on: with one state a pending RespinSummary may be
    // passed over, with two it may not.
    const bool hasRespins = states && states->count() >= 2;
    const auto passesByItself = [&](const engine::Object* action) {
        // A null takes that action off the list. Pending WinningAnimation and BigWin give true
        // while hasGotBigWin() is false; once it is true, BigWin holds the new round back.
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
    // A single pending action that isn't on the list is enough to refuse.
    return std::all_of(pending.begin(), pending.end(), passesByItself);
}

void GameplayEngineImpl::handleFinishEventInterruption(QuellarGameEvent* event) {
    auto* logger = locator()->getGameplayLogger();
    logger->addMessage("GameplayEngineImpl::handleFinishEventInterruption");
    logger->addEvent(event);
    auto* linesShown = events()->WINNING_LINES_ANIMATION_FINISHED;
    // The ending of the lines is cancelled when it is the event at hand and also when their
    // animation is still pending, even if the checks below then refuse an early round.
    if (event == linesShown || (currentRound() && currentRound()->hasPendingAction(Action::WinningAnimation)))
        linesShown->setCanceled(true);
    if (isNewRoundStartedBeforehand() || !shouldForceStartNewRound() || !canStartNewRound())
        return;
    logger->addMessage("setNewRoundStartedBeforehand(true);");
    // doStartNewRound clears this flag; until then, further presses stop at the check above and
    // can't book a second round.
    setNewRoundStartedBeforehand(true);
    setUIEnabled(false);
}

// ---- Popups that the end of a round waits for

void GameplayEngineImpl::onAllPendingMessagesDisplayed() {
    // Messages may also end while the round isn't waiting for them, and then they must not
    // complete it.
    if (!stopWaitingFor(AwaitedPopups::Messages))
        return;
    locator()->getDynamicPopupsGameplayVisualPolicy()->disablePendingMessages();
    // The round may have to wait a second time, now for the punch program. In that case
    // onPunchProgramPopupsCompleted makes the call to checkRoundCompletion instead.
    if (checkPunchProgramPopups())
        awaitedPopups = AwaitedPopups::PunchProgram;
    else
        checkRoundCompletion();
}

void GameplayEngineImpl::onPunchProgramPopupsCompleted() {
    // Recorded even when the round isn't waiting for these popups.
    havePunchPopupsEnded = true;
    if (stopWaitingFor(AwaitedPopups::PunchProgram))
        checkRoundCompletion();
}

/// Each winner's popup says so; the round has waited for the first.
void GameplayEngineImpl::handleTournamentFinished() {
    if (stopWaitingFor(AwaitedPopups::TournamentResults))
        checkRoundCompletion();
}

void GameplayEngineImpl::onTournamentWinnerDismissed() {
    // Goes out as an ordinary event. Its row in the table names no action, so
    // handleTournamentFinished can answer it at whatever point the round is.
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(events()->TOURNAMENT_FINISHED);
}
