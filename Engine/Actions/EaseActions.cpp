/*
 * Wraps an action and passes it a bent progress. The inner action is started, updated and stopped
 * along with the ease but never stepped, so the ease alone keeps the time.
 */
#include "Engine/Actions/EaseActions.h"

namespace engine {

bool EaseAction::initWithAction(Action* innerAction) {
    inner = innerAction;
    // The test comes first because the duration is read from the inner action.
    return inner && initWithDuration(inner->getDuration());
}

void EaseAction::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    inner->startWithTarget(newTarget);
}

void EaseAction::stop() {
    inner->stop();
    IntervalAction::stop();
}

Ease* Ease::create(Action* innerAction, easing::Curve curve, float parameter) {
    auto* action = new Ease;
    action->curve = curve;
    action->parameter = parameter;
    return created(action, action->initWithAction(innerAction));
}

Ease* Ease::create(Action* innerAction, const Ease& other, bool backwards) {
    auto* action = create(innerAction, other.curve, other.parameter);
    if (action)
        action->backwards = backwards;
    return action;
}

float Ease::bend(float progress) const {
    // Makes the end exact, whatever the curve yields there.
    if (progress >= 1)
        return 1;
    // Backwards, the curve is turned about its middle. One that squares gives 0.5625 at 0.75
    // forwards, and 1 - 0.5625 = 0.4375 at 0.25 backwards.
    return backwards ? 1 - curve(1 - progress, parameter) : curve(progress, parameter);
}

Object* Ease::copyWithZone() const {
    return create(getInnerAction()->copy(), *this, backwards);
}

Action* Ease::reverse() const {
    // Both the inner action and the curve turn round; reversing twice restores the direction of
    // the curve.
    return create(getInnerAction()->reverse(), *this, !backwards);
}

}  // namespace engine
