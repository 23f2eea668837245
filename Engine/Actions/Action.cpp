/*
 * Keeps an action's target and turns steps in seconds into calls of update(). startWithTarget()
 * resets what the last run left behind, so an action can run again after stop(). An interval
 * action divides its elapsed time by the duration, while an instant one jumps to 1 with its first
 * step.
 */
#include "Engine/Actions/Action.h"

#include <algorithm>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/Clock.h"
#include "Engine/Nodes/Node.h"

namespace engine {

void Action::startWithTarget(Object* newTarget) {
    target = newTarget;
    targetNode = dynamic_cast<Node*>(newTarget);
}

void Action::stop() {
    target = nullptr;
    targetNode = nullptr;
}

void Action::step(float) {}

void Action::update(float) {}

Action* Action::copy() const {
    auto* copied = static_cast<Action*>(copyWithZone());  // an action's copy is an action
    // Set here because subclasses such as FadeTo build the copy through create(), which knows no
    // tag.
    if (copied)
        copied->tag = tag;
    return copied;
}

Action* Action::reverse() const {
    REPORT_ASSERTION("This action has no way back");
    return nullptr;
}

void InstantAction::startWithTarget(Object* newTarget) {
    Action::startWithTarget(newTarget);
    updated = false;
    unusedTime = 0;
}

void InstantAction::step(float elapsed) {
    // Both are set before update(1): if that starts the action anew, the reset in
    // startWithTarget() has to stand.
    unusedTime = elapsed;
    updated = true;
    update(1);
}

Action* InstantAction::reverse() const {
    return copy();
}

bool IntervalAction::initWithDuration(float seconds) {
    setDuration(seconds);
    return true;
}

void IntervalAction::startWithTarget(Object* newTarget) {
    Action::startWithTarget(newTarget);
    ++starts;
    elapsedTime = 0;
    unusedTime = 0;
    ended = false;
}

void IntervalAction::step(float elapsed) {
    elapsedTime += elapsed;
    // With a duration of 0.5, two steps of 0.3 give update(0.6), then update(1) with 0.1 unused. A
    // duration of 0 ends with the first step, before the division.
    ended = elapsedTime + Clock::rounding >= duration;
    if (!ended)
        return update(static_cast<float>(elapsedTime / duration));
    unusedTime = static_cast<float>(std::max(elapsedTime - duration, 0.0));
    elapsedTime = duration;
    update(1);
}

}  // namespace engine
