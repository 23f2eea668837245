#include "Engine/Actions/Action.h"

#include <algorithm>
#include <utility>

#include "Engine/Base/Assertion.h"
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
    unusedTime = elapsed;
    updated = true;
    update(1);
}

Action* InstantAction::reverse() const {
    return copy();
}

bool IntervalAction::initWithDuration(float seconds) {
    duration = seconds;
    return true;
}

void IntervalAction::startWithTarget(Object* newTarget) {
    Action::startWithTarget(newTarget);
    elapsedTime = 0;
    unusedTime = 0;
    stepped = false;
}

void IntervalAction::step(float elapsed) {
    stepped = true;
    const float total = elapsedTime + elapsed;
    elapsedTime = std::min(total, std::max(duration, 0.0f));
    unusedTime = total - elapsedTime;
    update(elapsedTime < duration ? elapsedTime / duration : 1);
}

bool IntervalAction::isDone() const {
    return stepped && elapsedTime >= duration;
}

float IntervalAction::getUnusedTime() const {
    return unusedTime;
}

}  // namespace engine
