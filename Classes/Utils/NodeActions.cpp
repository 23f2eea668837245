#include "Classes/Utils/NodeActions.h"

#include <cmath>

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

void CCInstantFade::update(float) {
    if (auto* target = engine::cast<engine::ColorProtocol>(getTarget()))
        target->setOpacity(255);
}
