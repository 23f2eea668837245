/*
 * Bends a node's way into a quarter of an ellipse by adding, at each step, the difference between
 * two points of the curve to the node's position. The last fraction links one step to the next, so
 * the action has to be started before it is updated.
 */
#include "Classes/Features/SocialCashback/SocialCashbackBarActions.h"

#include <cmath>
#include <numbers>

#include "Engine/Nodes/Node.h"

namespace SocialCashbackBarActions {

EllipticMoveBy* EllipticMoveBy::create(float duration, const engine::Size& delta, bool clockwise) {
    auto* action = new EllipticMoveBy;
    return engine::created(action, action->initWithDuration(duration, delta, clockwise));
}

bool EllipticMoveBy::initWithDuration(float newDuration, const engine::Size& newDelta, bool newClockwise) {
    delta = newDelta;
    clockwise = newClockwise;
    return IntervalAction::initWithDuration(newDuration);
}

engine::Point EllipticMoveBy::evaluateOffset(float progress) const {
    const float angle = progress * std::numbers::pi_v<float> / 2;
    // Halfway, the sine gives 0.71 and the other 0.29: for a delta of 100 by 50 the node stands at
    // 29, 35 when it rises first, and at 71, 15 otherwise.
    const float early = std::sin(angle), late = 1 - std::cos(angle);
    const bool risesFirst = clockwise == (delta.height > 0);
    return {delta.width * (risesFirst ? late : early), delta.height * (risesFirst ? early : late)};
}

void EllipticMoveBy::startWithTarget(engine::Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    lastFraction = 0;
}

void EllipticMoveBy::update(float progress) {
    if (auto* node = getTargetNode())
        node->setPosition(node->getPosition() + evaluateOffset(progress) - evaluateOffset(lastFraction));
    lastFraction = progress;
}

engine::Action* EllipticMoveBy::reverse() const {
    return create(getDuration(), {-delta.width, -delta.height}, !clockwise);
}

}  // namespace SocialCashbackBarActions
