/*
 * Actions that change a node over time, and eases that bend the progress handed to an inner
 * action. Each create function makes the object, sets it up and passes it to engine::created along
 * with the result of its init method.
 */
#include "Classes/Utils/NodeActions.h"

#include <cmath>
#include <numbers>

#include "Engine/Nodes/ColorProtocol.h"

CCRotateFromTo* CCRotateFromTo::create(float duration, float fromAngle, float toAngle) {
    auto* action = new CCRotateFromTo;
    return engine::created(action, action->initWithDuration(duration, fromAngle, toAngle));
}

bool CCRotateFromTo::initWithDuration(float duration, float fromAngle, float toAngle) {
    from = fromAngle;
    to = toAngle;
    return IntervalAction::initWithDuration(duration);
}

void CCRotateFromTo::update(float progress) {
    // fmod keeps the sign, so -370 becomes -10 and not 350.
    if (auto* node = getTargetNode())
        node->setRotation(std::fmod(to + (1 - progress) * (to - from), 360.0f));
}

CCEaseWheelOut* CCEaseWheelOut::create(engine::Action* innerAction) {
    auto* action = new CCEaseWheelOut;
    return engine::created(action, action->initWithAction(innerAction));
}

float CCEaseWheelOut::bend(float progress) const {
    // Fast at first, then slowing down: at a progress of 0.1 the power is about 0.447, and the
    // sine of that share of a quarter turn about 0.65.
    return std::sin(static_cast<float>(std::pow(progress, 0.35f) * std::numbers::pi / 2));
}

engine::Action* CCEaseWheelOut::reverse() const {
    // Not the mirror image of bend: the reversed inner action gets the engine's exponential curve.
    return engine::Ease::create(getInnerAction()->reverse(), engine::easing::exponentialIn);
}

CCFunctionalEaseAction* CCFunctionalEaseAction::create(engine::Action* innerAction, engine::Object* target,
                                                       Curve curve) {
    auto* action = new CCFunctionalEaseAction;
    action->functionalTarget = target;
    action->curve = curve;
    return engine::created(action, action->initWithAction(innerAction));
}

float CCFunctionalEaseAction::bend(float progress) const {
    engine::Object* target = functionalTarget;
    // Without a target or a curve the progress passes unchanged, so the inner action runs as if it
    // had no ease.
    return target && curve ? (target->*curve)(progress) : progress;
}

void CCInstantFade::update(float) {
    // Sets full opacity on each update, whatever the progress; targets without a ColorProtocol are
    // left alone.
    if (auto* target = engine::cast<engine::ColorProtocol>(getTarget()))
        target->setOpacity(255);
}
