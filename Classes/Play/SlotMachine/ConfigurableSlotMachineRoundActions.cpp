/*
 * Plays what happens between the stop of the reels and the end of a round as a queue of named
 * actions held by the current round. stopRoundAnimation fills the queue, slotMachineStopped starts
 * it, and finishRoundAction moves it on until nothing is pending and
 * didFinishStoppingRoundAnimation is called. A spin can bring several matrix states; the current
 * index picks the one whose icons and lines the getters return, and actions in the queue advance
 * it. Wins already shown are summed in countedWin.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Base = SlotMachineBasedGameSceneLayer;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// The actions of the base.
static const String nextMatrixState("NextMatrixState");
static const String respin("Respin");
static const String winningLinesAnimation("WinningLinesAnimation");

static constexpr float secondsToRespin = 1;
static constexpr float secondsToShowLines = 1;

// ---- The grids that a result goes through

Array* Scene::getMatrixStates() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getMatrixStates() : nullptr;
}

bool Scene::areMatrixStatesAvailable() const {
    return getMatrixStates() && !getMatrixStates()->isEmpty();
}

MatrixState* Scene::getCurrentMatrixState() const {
    return areMatrixStatesAvailable() && getCurrentMatrixStateIndex() >= 0
               ? getMatrixStates()->at<MatrixState>(static_cast<std::size_t>(getCurrentMatrixStateIndex()))
               : nullptr;
}

Array* Scene::getIconsFromLastLotteriesReceived() const {
    const auto* state = getCurrentMatrixState();
    return state ? state->getIcons() : Base::getIconsFromLastLotteriesReceived();
}

// Lines of the current state take precedence over those of the base, even when the state's array
// is empty. With special lines removed, the result is a new array on each call, so changing it
// leaves the source untouched.
Array* Scene::getWinningLines() const {
    const auto* state = getCurrentMatrixState();
    auto* lines = state && state->getWinningLines() ? state->getWinningLines() : Base::getWinningLines();
    if (!lines || !shouldRemoveSpecialWinningLines())
        return lines;
    auto* regular = Array::create();
    for (auto* line : lines->all<WinningLine>())
        if (!isSpecialWinningLine(line))
            regular->addObject(line);
    return regular;
}

bool Scene::isSpecialWinningLine(const WinningLine* line) const {
    return line->getPayRule() && getGoingCrazyActivatingPayRules()->containsObject(line->getPayRule());
}

// ---- The queue

bool Scene::hasPendingRoundActions() const {
    const auto* round = getGameplay()->getCurrentRound();
    return round && round->hasPendingActions();
}

// Hands out Unknown instead of null, since the callers below dereference the result unchecked.
const String* Scene::getCurrentAction() const {
    const auto* round = getGameplay()->getCurrentRound();
    return round && round->getCurrentAction() ? round->getCurrentAction() : RoundCompletionAction::Unknown;
}

void Scene::pushRoundAction(String* name) {
    auto* round = getGameplay()->getCurrentRound();
    if (!round || !name)
        return;
    engine::log("Action pushed to pending list: %s", name->getCString());
    round->pushAction(name);
}

void Scene::pushRoundActions(const Array* names) {
    for (std::size_t index = 0; names && index < names->count(); ++index) {
        auto* name = names->at<String>(index);
        if (!name)
            return;
        pushRoundAction(name);
    }
}

// For three states the queue reads: pre-states, first-of-many, completion, transition, completion,
// transition, completion, post-last-of-many, post-states, round pre-completion. One state drops
// the of-many lists and the transitions; without states just the last list is pushed.
void Scene::setPreCompletionActionsForCurrentRound() {
    if (areMatrixStatesAvailable()) {
        const unsigned states = getMatrixStates()->count();
        pushRoundActions(getPreMatrixStatesActions());
        if (states > 1)
            pushRoundActions(getFirstOfManyMatrixStatesActions());
        for (unsigned state = 0; state < states; ++state) {
            if (state > 0)
                pushRoundActions(getMatrixStateTransitionActions());
            pushRoundActions(getMatrixStateCompletionActions());
        }
        if (states > 1)
            pushRoundActions(getPostLastOfManyMatrixStatesActions());
        pushRoundActions(getPostMatrixStatesActions());
    }
    pushRoundActions(getRoundPreCompletionActions());
}

void Scene::cancelPendingRoundActions() {
    if (auto* round = getGameplay()->getCurrentRound())
        round->cancelAll();
}

float Scene::roundActionDuration(const String* name, float missing) const {
    const auto* seconds =
        name && getRoundActionsDurations() ? getRoundActionsDurations()->get<String>(name->getText()) : nullptr;
    return seconds ? seconds->floatValue() : missing;
}

// ---- One action after the other

void Scene::stopRoundAnimation() {
    // An action in progress here means the reels were turning for a respin within the same round,
    // so the counters, the state index and the queue must survive.
    const bool isRespin = hasActionInProgress();
    if (!isRespin) {
        countedMatrixStates = 0;
        countedWin = 0;
    }
    keepsWinField = isRespin && countsWinOfEachMatrixState();
    // Skipped while actions are pending, so a repeated call can't queue the same lists twice. The
    // queue must be filled before slotMachineStopped runs, which ends the sequence at once when
    // nothing is pending.
    if (!hasPendingRoundActions() && !isRespin) {
        setCurrentMatrixStateIndex(0);
        setPreCompletionActionsForCurrentRound();
    }
    Base::stopRoundAnimation();
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    // A respin stays the current action until the reels stop again; finishing it resumes the queue
    // where it was left.
    if (respin.isEqual(getCurrentAction()))
        finishRoundAction(&respin);
    else
        executePendingRoundActions();
}

void Scene::executePendingRoundActions() {
    auto* round = getGameplay()->getCurrentRound();
    // Read before proceedToNextAction: once the last action has become the current one, nothing is
    // pending any more, yet that action still has to run.
    const bool goesOn = hasPendingRoundActions();
    if (round)
        round->proceedToNextAction();
    if (goesOn)
        executeCurrentRoundAction();
    else
        didFinishStoppingRoundAnimation();
}

void Scene::executeCurrentRoundAction() {
    // Copied because an action may finish inside executeRoundAction, which moves the round to its
    // next action while this name is still in use.
    const StrongPointer<String> name = String::create(getCurrentAction()->getText());
    engine::log("Executing round action: %s", name->getCString());
    bgMusic_SendEvent(name);
    executeRoundAction(name);
}

// Handlers from getRoundActions are looked up first and so can replace the built-in names; such a
// handler runs at once and returns the seconds until its action ends. A name without a handler is
// finished immediately, otherwise the queue would stall on it.
void Scene::executeRoundAction(const String* name) {
    const auto own = getRoundActions();
    if (const auto action = own.find(name->getText()); action != own.end()) {
        scheduleOnce(&Scene::endRoundAction, String::create(name->getText()), action->second());
    } else if (nextMatrixState.isEqual(name)) {
        setCurrentMatrixStateIndex(getCurrentMatrixStateIndex() + 1);
        finishRoundAction(name);
    } else if (respin.isEqual(name)) {
        didStartNewRound();
        scheduleOnce(&Scene::stopRespin, secondsToRespin);
    } else if (winningLinesAnimation.isEqual(name)) {
        showWinningLinesAnimationForMatrixState(name);
    } else {
        engine::log("Can't find handler for action: %s", name->getCString());
        finishRoundAction(name);
    }
}

// Counts a state's win once. With wins of 10 and 25, the first call runs the field from 0 up by
// 10, the second from 10 up by 25, leaving countedWin at 35. Another call at the same index
// returns early, because countedMatrixStates is already index + 1.
void Scene::countWinOfMatrixState() {
    constexpr float seconds = 1.5f;
    const auto* state = getCurrentMatrixState();
    if (!state || getCurrentMatrixStateIndex() < countedMatrixStates)
        return;
    countedMatrixStates = getCurrentMatrixStateIndex() + 1;
    const double win = std::max(0.0, static_cast<double>(state->getWinValue()));
    if (getControlBar())
        getControlBar()->animateWin(createIncreaseNumberAnimation(countedWin, win, seconds), 0);
    countedWin += win;
}

// The second animation argument is the increase, not the target: with 35 counted and a total of 50
// it starts at 35 and adds 15.
void Scene::countRestOfWin() {
    const double win = getGameplayEngine()->getWinValue();
    if (getControlBar() && win != countedWin)
        getControlBar()->animateWin(
            createIncreaseNumberAnimation(countedWin, win - countedWin, getWinValueUpdateAnimationDuration()), 0);
    countedWin = win;
}

void Scene::showWinningLinesAnimationForMatrixState(const String* action) {
    if (countsWinOfEachMatrixState())
        countWinOfMatrixState();
    if (shouldDisableMistBlink())
        setHideMistEnabled(false);
    if (getWinningLines() && !getWinningLines()->isEmpty() && getLineDrawer())
        getLineDrawer()->runWinningLinesAnimation();
    scheduleOnce(&Scene::endRoundAction, String::create(action->getText()), secondsToShowLines);
}

// Accepts the name of the current action and no other. A late or doubled call for a different one
// is logged and dropped; letting it through would skip an action that is still running.
void Scene::finishRoundAction(const String* name) {
    if (!hasActionInProgress())
        return engine::log("NO getCurrentAction!");
    if (!getCurrentAction()->isEqual(name))
        return engine::log("Tried to finish non-active or non-existent action: %s", getCurrentAction()->getCString());
    engine::log("Finished round action: %s", name->getCString());
    executePendingRoundActions();
}
