/*
 * Writes a number into a label on each step of a timed action. The number is the start value plus
 * the part of the increase that the progress stands for, turned into text by the formatter if
 * there is one.
 */
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Text/LabelProtocol.h"

IncreaseNumberBy* IncreaseNumberBy::create(double increase, double duration, double startValue,
                                           engine::Object* formatTarget, Format format) {
    auto* action = new IncreaseNumberBy;
    return engine::created(action, action->init(increase, duration, startValue, formatTarget, format));
}

bool IncreaseNumberBy::init(double newIncrease, double duration, double newStartValue, engine::Object* newFormatTarget,
                            Format newFormat) {
    increase = newIncrease;
    startValue = newStartValue;
    formatTarget = newFormatTarget;
    format = newFormat;
    return initWithDuration(static_cast<float>(duration));
}

void IncreaseNumberBy::update(float progress) {
    // Looked up on each step, so that the text goes through a wrapper such as FitLabelWidthWrapper
    // if the label has one.
    auto* label = DecoratorUtils::getFinalDecorator(getTargetNode());
    if (!label)
        return;
    // A finished action counts as exactly 1, so the last number is the full sum. From 100 by 50,
    // progress 0.5 gives a raise of 25 and the value 125.
    const double raise = increase * (isDone() ? 1 : progress);
    const double value = startValue + raise;
    engine::Object* formatter = formatTarget;
    if (!formatter || !format)
        label->setString(std::to_string(engine::truncated(value)));
    else if (const auto* text = (formatter->*format)(value))
        label->setString(text->getCString());
    // Kept even if the formatter gave null and the text stayed as it was.
    lastRaise = raise;
}

engine::Object* IncreaseNumberBy::copyWithZone() const {
    return create(increase, getDuration(), startValue, formatTarget, format);
}
