/*
 * Swells a label twice while its text is exchanged and its stroke lights up for a while.
 */
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusWinUpdaterAction.h"

#include <cmath>

#include "Engine/Text/Label.h"

using Self = VozevuvAzudoBonusWinUpdaterAction;

Self* Self::create(float duration, engine::String* text) {
    if (!text)
        return nullptr;
    auto* action = new Self;
    action->setNewString(text);
    return engine::created(action, action->initWithDuration(duration));
}

void Self::update(float progress) {
    if (!getTargetNode())
        return;
    // One parabola for each half: the scale is 0.5 at progress 0, 1 at 0.25, 0.5 at 0.5, 1 at 0.75
    // and 0.5 at 1.
    const float fromPeak = std::abs(progress - 0.5f) - 0.25f;
    getTargetNode()->setScale(1 - 8 * fromPeak * fromPeak);
    auto* label = engine::cast<engine::Label>(getTargetNode());
    // True at most once for each flag, in the first update past its start, so skipped frames lose
    // no step.
    const auto isTimeFor = [&](bool& done, float start) {
        return progress > start && !std::exchange(done, true) && label;
    };
    if (isTimeFor(isTextSwapped, 0.5f))
        label->setString(getNewString()->getCString());
    if (isTimeFor(isStrokeLit, 0.1f))
        label->setStrokeColor({255, 255, 255});
    if (isTimeFor(isStrokeDimmed, 0.9f))
        label->setStrokeColor({0, 0, 0});
}
