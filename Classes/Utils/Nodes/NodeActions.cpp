/*
 * Actions that change a node over time or at once. The engine drives them through `update` with a
 * progress, or through `bend`, which maps the progress before the inner action sees it. The
 * jittering pair shares a base that decides when to draw a random offset and leaves it to `moveBy`
 * how that offset meets the node's place; both take the offset out again in `stop`. Each `create`
 * passes the result of its init to the engine's helper.
 */
#include "Classes/Utils/Nodes/NodeActions.h"

#include <cmath>
#include <numbers>

#include "Engine/Base/Random.h"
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
    if (auto* node = getTargetNode())
        node->setRotation(std::fmod(to + (1 - progress) * (to - from), 360.0f));
}

CCEaseWheelOut* CCEaseWheelOut::create(engine::Action* innerAction) {
    auto* action = new CCEaseWheelOut;
    return engine::created(action, action->initWithAction(innerAction));
}

float CCEaseWheelOut::bend(float progress) const {
    // Runs from 0 to 1 and is fast at first: after a tenth of the time about 65 % of the way is
    // done, after half of it about 94 %.
    return std::sin(static_cast<float>(std::pow(progress, 0.35f) * std::numbers::pi / 2));
}

engine::Action* CCEaseWheelOut::reverse() const {
    // Starts slowly and speeds up, but with a standard curve, not the exact mirror image of
    // `bend`.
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
    // The template overload casts the curve from a derived class, so the target must really be of
    // that class for this call to be valid.
    return target && curve ? (target->*curve)(progress) : progress;
}

void CCInstantFade::update(float) {
    if (auto* target = engine::cast<engine::ColorProtocol>(getTarget()))
        target->setOpacity(255);
}

// ---- Jitter

bool JitterAction::init(float duration, float newAmplitude, int newInterval) {
    amplitude = newAmplitude;
    interval = newInterval;
    // The step counter is taken modulo the interval, so 0 would divide by zero.
    return interval >= 1 && initWithDuration(duration);
}

void JitterAction::startWithTarget(engine::Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    // Makes the first step of every run draw an offset, also when the action is started again.
    stepCounter = 0;
}

void JitterAction::update(float) {
    // With an interval of 3, steps 0, 3, 6 and so on move the node. The counter goes on even while
    // there is no node.
    if (stepCounter++ % interval != 0 || !getTargetNode())
        return;
    // The quotient lies between 0 and 1, so an amplitude of 10 gives offsets from -10 to 10.
    const auto random = [this] { return amplitude * 2 * (static_cast<float>(engine::lrand48()) / 0x1p31f - 0.5f); };
    const float x = random();
    moveBy({x, random()});
}

Shake* Shake::create(float duration, float amplitude, int interval) {
    auto* action = new Shake;
    return engine::created(action, action->init(duration, amplitude, interval));
}

void Shake::moveBy(engine::Point randomOffset) {
    auto* node = getTargetNode();
    // Swaps the last offset for the new one and so keeps what others did meanwhile: a node at 100
    // with offset 3 is at 103; moved by 10 it is at 113, and a new offset of -2 gives 108, which
    // is 110 - 2.
    node->setPosition(node->getPosition() + randomOffset - applied);
    applied = randomOffset;
}

void Shake::stop() {
    if (getTargetNode())
        moveBy({0, 0});
    JitterAction::stop();
}

Quake* Quake::create(float duration, float amplitude, int interval) {
    auto* action = new Quake;
    return engine::created(action, action->init(duration, amplitude, interval));
}

void Quake::startWithTarget(engine::Object* newTarget) {
    // Goes first, since the node asked for below is the one that this call sets.
    JitterAction::startWithTarget(newTarget);
    if (const auto* node = getTargetNode())
        start = node->getPosition();
}

void Quake::moveBy(engine::Point randomOffset) {
    // Counts from the stored place, so a move made by something else during the quake is lost with
    // the next offset.
    getTargetNode()->setPosition(start + randomOffset);
}

void Quake::stop() {
    if (getTargetNode())
        moveBy({0, 0});
    JitterAction::stop();
}

// ---- Order among siblings

ChangeZOrder* ChangeZOrder::createWithDelta(int delta) {
    auto* action = new ChangeZOrder;
    return engine::created(action, action->initWithDelta(delta));
}

ChangeZOrder* ChangeZOrder::createWithDesignated(int zOrder) {
    auto* action = new ChangeZOrder;
    return engine::created(action, action->initWithDesignated(zOrder));
}

bool ChangeZOrder::init(Mode newMode, int newValue) {
    mode = newMode;
    value = newValue;
    return true;
}

void ChangeZOrder::update(float) {
    // A delta adds up with every run: 3 on a node at 2 gives 5, then 8.
    if (auto* node = getTargetNode())
        node->setZOrder(mode == Mode::Delta ? node->getZOrder() + value : value);
}

engine::Object* ChangeZOrder::copyWithZone() const {
    return mode == Mode::Delta ? createWithDelta(value) : createWithDesignated(value);
}

engine::Action* ChangeZOrder::reverse() const {
    // Running a delta and then its reverse restores the order. A designated 5 turns into -5,
    // whatever the node's order was before.
    return mode == Mode::Delta ? createWithDelta(-value) : createWithDesignated(-value);
}
