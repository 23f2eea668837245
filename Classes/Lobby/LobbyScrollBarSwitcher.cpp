/*
 * Keeps a set of nodes hidden until scrolling has covered a given distance, then fades them in and
 * hides them after an idle time. Three states steer it: scrolling leads from Hidden to Shown, a
 * drag of the bar holds it in Dragged without a timer, and the idle timer or a popup leads back to
 * Hidden. The offset at the last hiding is where the next distance is measured from.
 */
#include "Classes/Lobby/LobbyScrollBarSwitcher.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Node;

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

static void resortTouches() {
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

LobbyScrollBarSwitcher* LobbyScrollBarSwitcher::create(float distance, float fadeDuration, float idleTime,
                                                       const engine::Array* targets) {
    auto* switcher = new LobbyScrollBarSwitcher;
    return engine::created(switcher, switcher->init(distance, fadeDuration, idleTime, targets));
}

bool LobbyScrollBarSwitcher::init(float newDistance, float newFadeDuration, float newIdleTime,
                                  const engine::Array* newTargets) {
    distance = newDistance;
    fadeDuration = newFadeDuration;
    idleTime = newIdleTime;
    // The state is still Hidden here, so the nodes start out invisible.
    for (auto* node : newTargets->all<Node>())
        addTarget(node);
    locator()->getGUIManager()->addListener(this);
    return true;
}

// ---- The nodes

std::vector<Node*> LobbyScrollBarSwitcher::getTargets() {
    // Nodes that are gone have turned their weak pointers null and are dropped first. Callers loop
    // over a copy, not over the member itself.
    std::erase(targets, nullptr);
    return {targets.begin(), targets.end()};
}

void LobbyScrollBarSwitcher::addTarget(Node* node) {
    if (!node)
        return REPORT_ASSERTION("target may not be NULL!");
    if (std::find(targets.begin(), targets.end(), node) != targets.end())
        return;
    targets.emplace_back(node);
    node->setVisible(state != State::Hidden);
}

void LobbyScrollBarSwitcher::removeTarget(Node* node) {
    std::erase(targets, node);
}

void LobbyScrollBarSwitcher::makeTargetFadeIn() {
    state = State::Shown;
    startIdleTimer();
    for (auto* node : getTargets()) {
        node->setVisible(true);
        node->runAction(engine::FadeIn::create(fadeDuration));
    }
    resortTouches();
}

void LobbyScrollBarSwitcher::hideTargets() {
    for (auto* node : getTargets()) {
        // A fade that is still running would otherwise go on while the node is hidden.
        node->stopAllActions();
        node->setVisible(false);
    }
}

// ---- When they are shown

void LobbyScrollBarSwitcher::tableScrolled(float offset) {
    // Kept in every state, because hiding copies it to hiddenOffset.
    lastOffset = offset;
    if (state == State::Shown) {
        removeIdleTimer();
        startIdleTimer();
    }
    if (state != State::Hidden)
        return;
    // Takes the shorter way round the loop. From 0.95 to 0.05 the difference is -0.9, which
    // becomes 0.1, a short step forward.
    float moved = offset - hiddenOffset;
    if (moved < -0.5f)
        moved += 1;
    else if (moved > 0.5f)
        moved -= 1;
    if (std::abs(moved) >= distance)
        makeTargetFadeIn();
}

void LobbyScrollBarSwitcher::barDragStarted() {
    if (state != State::Shown)
        return;
    removeIdleTimer();
    state = State::Dragged;
}

void LobbyScrollBarSwitcher::barDragEnded() {
    // A popup may have hidden the bar during the drag. The state is then Hidden, and letting go
    // must not start a timer.
    if (state != State::Dragged)
        return;
    state = State::Shown;
    startIdleTimer();
}

void LobbyScrollBarSwitcher::resetAndHideTargets() {
    hideTargets();
    removeIdleTimer();
    // If already hidden, hiddenOffset stays as it is, so a popup doesn't undo the distance
    // scrolled so far.
    if (state != State::Hidden)
        onIdleTimeFinished();
}

void LobbyScrollBarSwitcher::startIdleTimer() {
    scheduler()->scheduleSelectorOnce(&LobbyScrollBarSwitcher::onIdleTimeFinished, this, idleTime, false);
}

void LobbyScrollBarSwitcher::removeIdleTimer() {
    scheduler()->unscheduleSelector(&LobbyScrollBarSwitcher::onIdleTimeFinished, this);
}

void LobbyScrollBarSwitcher::onIdleTimeFinished(float) {
    hideTargets();
    state = State::Hidden;
    hiddenOffset = lastOffset;
    resortTouches();
}
