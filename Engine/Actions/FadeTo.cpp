/*
 * Moves the opacity of a target in a straight line to a goal, and leaves targets without a
 * ColorProtocol alone.
 */
#include "Engine/Actions/FadeTo.h"

#include <algorithm>
#include <cmath>

#include "Engine/Nodes/ColorProtocol.h"

namespace engine {

FadeTo* FadeTo::create(float duration, std::uint8_t opacity) {
    auto* action = new FadeTo;
    action->end = opacity;
    return created(action, action->initWithDuration(duration));
}

void FadeTo::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    // Read at each start, so a repeated fade begins from the opacity it finds then.
    if (const auto* target = cast<ColorProtocol>(newTarget))
        start = target->getOpacity();
}

void FadeTo::update(float progress) {
    auto* target = cast<ColorProtocol>(getTarget());
    if (!target)
        return;
    // The difference is an int and may be negative: from 200 to 100, a progress of 0.25 gives 175.
    const float opacity = static_cast<float>(start) + progress * static_cast<float>(end - start);
    target->setOpacity(static_cast<std::uint8_t>(std::lround(std::clamp(opacity, 0.0f, 255.0f))));  // eases overshoot
}

}  // namespace engine
