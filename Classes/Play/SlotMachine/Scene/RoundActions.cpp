/*
 * Plays the actions of a round one after the other once the reels have stopped.
 * stopRoundAnimation() fills the queue, and the stop of the machine leads to
 * executePendingRoundActions(), which starts the next action or, when none is left, ends the
 * stopping of the round. An action ends at once, by a timer or by a callback, but always through
 * finishRoundAction(), which starts the next; one that never ends holds up the round. The index of
 * the matrix state selects the icons and the win to count, and countedWin holds what the win field
 * has received.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include <cmath>

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// The actions of the base.
static const String animateKiss("AnimateKiss");
static const String nextMatrixState("NextMatrixState");
static const String refill("Refill");
static const String respin("Respin");
static const String updateWinValue("UpdateWinValue");
static const String winningLinesAnimation("WinningLinesAnimation");

// These steps take fixed times here, whatever durations the configuration lists.
static constexpr float secondsToRespin = 1;
static constexpr float secondsToShowLines = 1;
static constexpr float secondsToCountLines = 0.1f;

// ---- Matrix states

Array* Scene::getMatrixStates() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getMatrixStates() : nullptr;
}

RespinParameters* Scene::getRespinParameters() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin && spin->getData() ? spin->getData()->getRespinParams() : nullptr;
}

bool Scene::areMatrixStatesAvailable() const {
    return getMatrixStates() && !getMatrixStates()->isEmpty();
}

MatrixState* Scene::getCurrentMatrixState() const {
    return areMatrixStatesAvailable() && getCurrentMatrixStateIndex() >= 0
               ? getMatrixStates()->at<MatrixState>(static_cast<std::size_t>(getCurrentMatrixStateIndex()))
               : nullptr;
}

int Scene::getMatrixStatesLeft() const {
    // With 3 states and index 0, 3 - 0 - 1 = 2 are left. An index past the end gives 0, not a
    // negative count.
    return areMatrixStatesAvailable()
               ? std::max(static_cast<int>(getMatrixStates()->count()) - getCurrentMatrixStateIndex() - 1, 0)
               : 0;
}

void Scene::showMatrixState() {
    setLastLotteriesReceivedAndTheirSprites(getIconsFromLastLotteriesReceived());
    getSlotMachineLayer()->reloadReels(true);
}

float Scene::refillReels() {
    if (!isSlotMachineGeneralPurpose()) {  // the others can't fall
        showMatrixState();
        return 0;
    }
    setLastLotteriesReceivedAndTheirSprites(getIconsFromLastLotteriesReceived());
    // Set before the fall starts, so that slotMachineCollapsed() knows the fall is its own to
    // finish. The result untilFinished means that no timer is set for the action.
    isRefilling = true;
    getSlotMachineLayer()->refill();
    return untilFinished;
}

void Scene::slotMachineCollapsed(::SlotMachineLayer*) {
    // The flag is cleared as it is read, so one refill ends one action, and other collapses end
    // none.
    if (std::exchange(isRefilling, false))
        finishRoundActionLater(getCurrentAction(), 0);
}

Array* Scene::getIconsFromLastLotteriesReceived() const {
    const auto* state = getCurrentMatrixState();
    return state ? state->getIcons() : SlotMachineBasedGameSceneLayer::getIconsFromLastLotteriesReceived();
}

// ---- The queue

bool Scene::hasPendingRoundActions() const {
    const auto* round = getGameplay()->getCurrentRound();
    return round && round->hasPendingActions();
}

const String* Scene::getCurrentAction() const {
    const auto* round = getGameplay()->getCurrentRound();
    // Never answers a null from the round: callers compare and copy the name without a check.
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
        // A null entry ends the list; the names after it aren't pushed.
        if (!name)
            return;
        pushRoundAction(name);
    }
}

// For 3 states the queue is: pre, first of many, completion, transition, completion, transition,
// completion, post last, post, then the actions before round completion. A single state has no
// transition and neither of the "many" lists. Without states only the last list is pushed.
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
    // An action still in progress is taken for a respin, since stopRespin() calls this while
    // "Respin" is current. The counts of the earlier states must then survive.
    const bool isRespin = hasActionInProgress();
    keepsWinField = isRespin && countedMatrixStates > 0 && addsUpWinsOfMatrixStates();
    if (!isRespin) {
        countedMatrixStates = 0;
        countsLines = false;
    }
    if (!keepsWinField)
        countedWin = 0;
    // A respin keeps its index and the rest of its queue; filling it again would repeat actions.
    // For a new round the actions of the parts go in first, so they run first.
    if (!hasPendingRoundActions() && !isRespin) {
        setCurrentMatrixStateIndex(0);
        pushFirstActionsOfParts();
        setPreCompletionActionsForCurrentRound();
    }
    SlotMachineBasedGameSceneLayer::stopRoundAnimation();
    tellParts(&GamePart::stopRoundAnimation);
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    // Without a response there is no result to act on, so the queue doesn't start.
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    didFinishWildCardAnimation();
}

void Scene::didFinishWildCardAnimation() {
    // After a respin its action is still the current one and has to be finished. After the first
    // spin none is, and the queue just starts.
    if (respin.isEqual(getCurrentAction()))
        finishRoundAction(&respin);
    else
        executePendingRoundActions();
}

void Scene::executePendingRoundActions() {
    auto* round = getGameplay()->getCurrentRound();
    // Asked before the step: once the last action has become the current one, none is pending, yet
    // it still has to run.
    const bool goesOn = hasPendingRoundActions();
    if (round)
        round->proceedToNextAction();
    if (goesOn)
        executeCurrentRoundAction();
    else
        didFinishStoppingRoundAnimation();
}

void Scene::executeCurrentRoundAction() {
    // A copy of its own, since the action may finish inside the call and move the round on while
    // the name is still in use.
    const StrongPointer<String> name = String::create(getCurrentAction()->getText());
    engine::log("Executing round action: %s", name->getCString());
    bgMusic_SendEvent(name);
    executeRoundAction(name);
}

void Scene::executeRoundAction(const String* name) {
    auto own = getRoundActions();
    // merge() keeps the entries that are there, so a game's own action wins over one of a part
    // with the same name.
    own.merge(getRoundActionsOfParts());
    // The order sets the precedence: a game can replace the base actions below by name, but not
    // "AnimateKiss" while it has kisses.
    if (hasKisses() && animateKiss.isEqual(name)) {
        const auto kisses = getKisses();
        finishRoundActionLater(name, kisses.empty() ? 0 : showKisses(kisses));
    } else if (const auto action = own.find(name->getText()); action != own.end()) {
        finishRoundActionLater(name, action->second());
    } else if (nextMatrixState.isEqual(name)) {
        setCurrentMatrixStateIndex(getCurrentMatrixStateIndex() + 1);
        finishRoundAction(name);
    } else if (refill.isEqual(name)) {
        finishRoundActionLater(name, refillReels());
    } else if (updateWinValue.isEqual(name)) {
        countWinOfLines();
        finishRoundActionLater(name, secondsToCountLines);
    } else if (respin.isEqual(name)) {
        // The action isn't finished here. The timer calls stopRoundAnimation(), and
        // didFinishWildCardAnimation() finishes it when the reels stand.
        didStartNewRound();
        scheduleOnce(&Scene::stopRespin, secondsToRespin);
    } else if (winningLinesAnimation.isEqual(name)) {
        showWinningLinesAnimationForMatrixState(name);
    } else {
        // An unknown name is finished at once, so a wrong entry in the configuration can't stall
        // the round.
        engine::log("Can't find handler for action: %s", name->getCString());
        finishRoundAction(name);
    }
}

void Scene::finishRoundActionLater(const String* name, float seconds) {
    // notDue ends the action within this call, and untilFinished leaves the end to whoever started
    // it. Other values set a timer, with a copy of the name that lasts until then.
    if (seconds == notDue)
        finishRoundAction(name);
    else if (seconds != untilFinished)
        scheduleOnce(&Scene::endRoundAction, String::create(name->getText()), seconds);
}

RoundAction Scene::timed(const char* name, std::function<void()> act) const {
    // The action holds copies of the name and the function, but only a pointer to the scene, so it
    // mustn't outlive it. The duration is read after the act, and is 0 when none is configured.
    return [this, action = std::string(name), act = std::move(act)] {
        act();
        const String key(action);
        return roundActionDuration(&key);
    };
}

void Scene::finishRoundAction(const String* name) {
    // Both checks keep a late timer from moving the queue on when its action is no longer the
    // current one.
    if (!hasActionInProgress())
        return engine::log("NO getCurrentAction!");
    if (!getCurrentAction()->isEqual(name))
        return engine::log("Tried to finish non-active or non-existent action: %s", getCurrentAction()->getCString());
    engine::log("Finished round action: %s", name->getCString());
    executePendingRoundActions();
}

void Scene::showWinningLinesAnimationForMatrixState(const String* action) {
    if (shouldDisableMistBlink())
        setHideMistEnabled(false);
    if (countsWinOfEachMatrixState())
        countWinOfMatrixState();
    // Without lines or a drawer nothing is drawn, but the action still takes its second.
    if (getWinningLines() && !getWinningLines()->isEmpty() && getLineDrawer())
        getLineDrawer()->runWinningLinesAnimation();
    finishRoundActionLater(action, secondsToShowLines);
}

// ---- The wins of the matrix states

void Scene::countWinOfMatrixState() {
    if (const auto* state = getCurrentMatrixState())
        countWin(std::max(0.0, static_cast<double>(state->getWinValue())));
}

/// Lines with a negative number have an animation of their own.
void Scene::countWinOfLines() {
    // The sum is cut to a whole number after each line, not at the end: 10.6 and 5.7 would give
    // 10, then 15.
    double win = 0;
    const auto* lines = getWinningLines();
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (line->getLineIndex() >= 0)
            win = std::trunc(win + line->getWinValue());
    countsLines = true;
    countWin(win);
}

/// Each state counts once.
void Scene::countWin(double win) {
    // At index 0 the first call raises countedMatrixStates from 0 to 1; a second one at index 0
    // stops here.
    if (getCurrentMatrixStateIndex() < countedMatrixStates)
        return;
    countedMatrixStates = getCurrentMatrixStateIndex() + 1;
    countUp(win);
}

void Scene::countWinAhead(double win) {
    // countedMatrixStates stays as it is, so the win of the current state can still be counted
    // afterwards.
    countsLines = true;
    countUp(win);
}

void Scene::countUp(double win) {
    constexpr float seconds = 1.5f;
    // The animation takes a start and an increase: with 60 counted, a win of 40 runs from 60 to
    // 100. The sum is kept even without a control bar.
    if (getControlBar())
        getControlBar()->animateWin(createIncreaseNumberAnimation(countedWin, win, seconds), 0);
    countedWin += win;
}

void Scene::countRestOfWin() {
    const double win = getGameplayEngine()->getWinValue();
    // With 60 counted of a whole win of 100, only the missing 40 run. When nothing is missing the
    // field is left alone.
    if (getControlBar() && win != countedWin)
        getControlBar()->animateWin(
            createIncreaseNumberAnimation(countedWin, win - countedWin, getWinValueUpdateAnimationDuration()), 0);
    countedWin = win;
}

void Scene::animateWinOfRound(float) {
    const bool hasSeries = getMatrixStates() && getMatrixStates()->count() > 1;
    // Only a field that has already counted goes on from its sum. A single state without counted
    // lines leaves the whole win to the base.
    if (addsUpWinsOfMatrixStates() && (countsLines || (hasSeries && countedMatrixStates > 0)))
        countRestOfWin();
    else
        SlotMachineBasedGameSceneLayer::animateWinUpdate();
}
