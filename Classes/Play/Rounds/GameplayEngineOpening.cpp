/*
 * Decides what the player meets when a game opens, and brings a round left from an earlier visit
 * to its end. Such a round is either played again from its saved result or dropped. Both ways
 * count on handleIncompleteRound() having given the round its credit back first.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Server/Analytics/GATracker.h"

// How a game begins, also with what an earlier visit has left.

void GameplayEngineImpl::handleInitializeComplete() {
    state = GameEngineState::Idle;
    // The unfinished round goes before free rounds, and only the last case hands over the controls
    // here.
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
    // With 0 free credits left the zone goes to 1, so hasFreeRounds() holds and startSavedRound()
    // can still start the last round of a series as a free one.
    if (auto* zone = getPlayerZone())
        addCredit(zone, roundMode, 1);  // for the round that will be played again
    dispatchGameEvent(events()->INCOMPLETE_ROUND_HANDLE);
}

void GameplayEngineImpl::skipStateCompletionRound() {
    reports->roundStarted();
    // Comes before the state is cleared: getPlayerZone() prefers the zone inside the saved result,
    // and afterwards it could return a different one.
    if (auto* zone = getPlayerZone())
        addCredit(zone, roundMode, -1);
    if (openedZone())
        openedZone()->setState(nullptr);
    if (!shouldAttemptNewRoundAutomatically() || !doAttemptNewRound(nullptr))
        setUIEnabled(true);
}

void GameplayEngineImpl::doStartStateCompletionRound() {
    reports->roundStarted();
    const auto* spin = getActiveCallback();
    if (!spin)
        return;
    if (roundMode == RoundMode::Free)
        stake.pushStakeOfSeries();  // also when this was its last round
    stake.setCurrentBet(spin->getBet());
    stake.setLines(spin->getBetLines());
    features->readSettings(spin);

    // Set before the event goes out, so that its handlers already find a saved result.
    result = Result::Saved;
    dispatchGameEvent(startSavedRound());
    // Asked after the start, because only then does the session know the kind of this round.
    if (isFreeRoundOfAnyKind())
        multiplier.keepOverSeries();
    MF_update();
}

QuellarGameEvent* GameplayEngineImpl::startSavedRound() {
    auto* session = getGameplay();
    // Credit and saved mode must agree, otherwise an ordinary round starts.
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
        return events()->ROUND_STARTED;
    }
    return events()->FREE_ROUND_STARTED;
}
