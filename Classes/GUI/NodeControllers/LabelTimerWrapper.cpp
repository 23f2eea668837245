/*
 * Shows a countdown in a label, in a time format picked by the style. Without an update source the
 * timer runs down to 0 by itself; with one it shows the value it was told. The shown value becomes
 * text in formatDisplayedValue(), and applyMutation() can also hide the label's node.
 */
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"

#include <cmath>

#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Nodes/Node.h"

LabelTimerWrapper* LabelTimerWrapper::create(engine::LabelProtocol* label, const char* format,
                                             const TimerStyle& style) {
    // The timer is looked up on the label's Object side, so a label that is no engine::Object gets
    // a new timer from each call.
    const auto* decorated = dynamic_cast<engine::Object*>(label);
    auto* known = decorated ? engine::cast<LabelTimerWrapper>(DecoratorUtils::getDecorator(decorated)) : nullptr;
    if (known && known->style.days == style.days && known->style.hours == style.hours &&
        known->style.fractionDigits == style.fractionDigits)
        return known;
    auto* timer = engine::autoreleased(new LabelTimerWrapper(label, format));
    timer->style = style;
    return timer;
}

// Defined here because the header only declares TimerUpdateProxy::Base, which the StrongPointer
// has to release.
LabelTimerWrapper::~LabelTimerWrapper() = default;

void LabelTimerWrapper::setSecondsLeft(long long seconds) {
    // 90 without a source means target 0, reached in 90 seconds; with a source it means target 90,
    // reached in no time.
    setTarget(updateSource ? seconds : 0);
    begin(static_cast<double>(seconds), updateSource ? 0 : static_cast<float>(seconds));
    if (updateSource)
        update(0);  // now: a source that tells something new in each frame would put it off for ever
}

void LabelTimerWrapper::setUpdateSource(TimerUpdateProxy::Base* source, bool applyNow) {
    updateSource = source;
    if (source && applyNow)
        setSecondsLeft(static_cast<long long>(source->getSecondsLeft()));
}

std::string LabelTimerWrapper::formatDisplayedValue() {
    static constexpr long long day = 86400;
    const double seconds = getShown();
    const auto whole = static_cast<long long>(seconds);
    std::string text;
    // Exactly 86400 seconds already count as a day. Below that a style with days falls through to
    // the hours or to the shorter form.
    if (style.days && whole >= day)
        text = (style.fullDays ? StringUtils::timeIncludingFullDaysStringFromSeconds(whole)
                               : StringUtils::timeIncludingDaysStringFromSeconds(whole))
                   ->getText();
    else if (style.hours)
        text = StringUtils::timeStringFromSeconds(std::max(whole, 0LL))->getText();
    else
        text = StringUtils::formatTimeSeparator(whole, ":", 2)->getText();
    if (style.fractionDigits <= 0)
        return text;
    // With 2 digits, 5.0625 leaves 6.25, cut to 6; the zero put before it makes ".06" instead of
    // ".6".
    const double fraction = (seconds - std::floor(seconds)) * std::pow(10, style.fractionDigits);
    const std::string digits = std::to_string(static_cast<long long>(fraction));
    return text + "." + std::string(std::max<int>(style.fractionDigits - static_cast<int>(digits.size()), 0), '0') +
           digits;
}

void LabelTimerWrapper::applyMutation(engine::LabelProtocol* label) {
    AbstractLabelCounterWrapper::applyMutation(label);
    auto* node = dynamic_cast<engine::Node*>(DecoratorProtocol<engine::LabelProtocol>::getDecoratedBy(label));
    // Set both ways, so a new countdown brings the hidden label back.
    if (style.hideAtZero && node)
        node->setVisible(getShown() > 0);
}
