/*
 * Stands between the events of the scene and the game flow as a small state machine. While nothing
 * is interrupted, an event goes straight on to the flow, unless it starts an interruption: then it
 * is held and a request is dispatched for the boosters. Until an ending event comes, other events
 * are logged and dropped. Then the flow gets the held event, or completes the round if the end of
 * a round was held.
 */
#include "Classes/Play/Rounds/FlowInterruption.h"

#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"

engine::Array* FlowInterruption::endings() {
    const auto& all = *events();
    return engine::Array::create({all.BOOSTER_MULTIPLIER_HANDLE_WIN, all.BOOSTER_MULTIPLIER_HANDLE_WIN_FINISHED,
                                  all.BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN,
                                  all.BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN_FINISHED,
                                  all.BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED});
}

static const char* nameOf(const GameEvent* event) {
    return event && event->getName() ? event->getName()->getCString() : "(null)";
}

void FlowInterruption::handleGameEvent(const GameEvent* event) {
    if (interruption != GameEngineInterruption::None) {
        // The ending event is used up here: the flow gets what was held, not the event that ended
        // the waiting.
        if (checkInterruptionFinished(event))
            return restoreGameFlow(event);
        return engine::log("Ignoring game event '%s' due to interruption (%d)", nameOf(event),
                           static_cast<int>(interruption));
    }
    if (const auto started = startedBy(event); started != GameEngineInterruption::None)
        return interruptGameFlow(started, event);
    flow.handleGameFlowEvent(event);
}

void FlowInterruption::skipAtEndOfRound() {
    // Popups that were started by GAME_INITIALIZE_FINISHED can't be skipped this way, because the
    // flag is set by interruptEndOfRound alone.
    if (isEndOfRoundHeld)
        restoreGameFlow(nullptr);
}

GameEngineInterruption FlowInterruption::startedBy(const GameEvent* event) {
    // Events are told apart by their address, so they have to be the very objects that events()
    // holds.
    if (event == events()->WINNING_LINES_ANIMATION_FINISHED)
        return GameEngineInterruption::Win;
    if (event == events()->BONUS_HANDLE_FINISHED)
        return GameEngineInterruption::BonusWin;
    return event == events()->GAME_INITIALIZE_FINISHED ? GameEngineInterruption::Popups : GameEngineInterruption::None;
}

/// The first two kinds end with their own request: by then everybody who wanted to come before the engine has.
bool FlowInterruption::checkInterruptionFinished(const GameEvent* event) const {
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
    // Reached with None alone, which handleGameEvent has ruled out before it asks.
    REPORT_ASSERTION("Checking if no interruption finished.");
    return true;
}

void FlowInterruption::interruptGameFlow(GameEngineInterruption kind, const GameEvent* event) {
    engine::log("Game event '%s' caused interruption (%d)", nameOf(event), static_cast<int>(kind));
    // Kind and event are stored before the request goes out. The requests for Win and BonusWin
    // count as endings too, so if one comes back to handleGameEvent during the dispatch, it
    // already finds what it has to restore.
    interruption = kind;
    heldEvent = event;
    handleInterruption();
}

void FlowInterruption::interruptEndOfRound() {
    interruption = GameEngineInterruption::Popups;
    engine::log("Game flow interrupted (%d) with restore selector", static_cast<int>(interruption));
    // No event is held in this case; the flag tells restoreGameFlow to complete the round instead.
    isEndOfRoundHeld = true;
    handleInterruption();
}

void FlowInterruption::handleInterruption() const {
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

void FlowInterruption::restoreGameFlow(const GameEvent* event) {
    engine::log("Finishing interruption (%d) due to game event '%s'", static_cast<int>(interruption), nameOf(event));
    // Everything is cleared before the flow is called. The flow may cause new events or interrupt
    // the end of the round at once, and would otherwise find the old interruption still running,
    // or have its new one wiped out afterwards.
    const auto finished = std::exchange(interruption, GameEngineInterruption::None);
    const auto* held = std::exchange(heldEvent, nullptr);
    const bool isEndOfRound = std::exchange(isEndOfRoundHeld, false);
    if (held)
        flow.handleGameFlowEvent(held);
    else if (isEndOfRound)
        flow.completeCurrentRoundAfterInterruption();
    else
        REPORT_ASSERTION(
            engine::format("Unable to restore game flow after interruption (%d)", static_cast<int>(finished)).c_str());
}
