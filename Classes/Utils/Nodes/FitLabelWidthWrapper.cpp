/*
 * Stands between a label and the code that writes its text, and refits the font when the text's
 * length or a limit changes. init remembers the label's font size, and adjustLabelSize starts from
 * it each time, which lets the font grow back. The label is held weakly: once it is gone, writing
 * and fitting do nothing and getString gives an empty text.
 */
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"

#include <cstring>

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Text/Label.h"

using engine::Label;

FitLabelWidthWrapper* FitLabelWidthWrapper::create(Label* label, std::optional<float> maxWidth, Adjust adjust) {
    // For a label that already has a wrapper, `maxWidth` and `adjust` are ignored.
    if (auto* known = dynamic_cast<FitLabelWidthWrapper*>(DecoratorUtils::getFinalDecorator(label)))
        return known;
    auto* wrapper = new FitLabelWidthWrapper;
    return engine::created(wrapper, wrapper->init(label, maxWidth, adjust));
}

bool FitLabelWidthWrapper::init(Label* newLabel, std::optional<float> newMaxWidth, Adjust adjust) {
    if (!newLabel)
        return REPORT_ASSERTION("Label must be provided"), false;
    label = newLabel;
    initialFontSize = label->getFontSize();
    // Must be read before the dimensions are cleared below, as that can change the content size.
    maxWidth = newMaxWidth.value_or(label->getContentSize().width);
    saveDecorator(label, this);
    label->setDimensions({});
    if (newMaxWidth && maxWidth > 0 && adjust == Adjust::Now)
        NodeUtils::adjustFontSizeToFitWidth(label, maxWidth);
    return true;
}

void FitLabelWidthWrapper::setString(const char* text) {
    if (!text || !label)
        return;
    // Compared before the new text is written. The lengths are in bytes: "999" to "111" keeps the
    // font, "999" to "1000" refits it.
    const bool sameLength = std::strlen(text) == std::strlen(label->getString());
    label->setString(text);
    if (!sameLength && maxWidth > 0)
        adjustLabelSize();
}

const char* FitLabelWidthWrapper::getString() const {
    return label ? label->getString() : "";
}

void FitLabelWidthWrapper::setMaxWidth(float width) {
    maxWidth = width;
    adjustLabelSize();
}

void FitLabelWidthWrapper::setInitialFontSize(float size) {
    initialFontSize = size;
    adjustLabelSize();
}

void FitLabelWidthWrapper::adjustLabelSize() {
    if (!label)
        return;
    // Without a positive width the label just stays at this size.
    label->setFontSize(initialFontSize);
    if (maxWidth > 0)
        NodeUtils::adjustFontSizeToFitWidth(label, maxWidth);
}

void FitLabelWidthWrapper::runAction(engine::Action* action) {
    if (label)
        label->runAction(action);
}

void FitLabelWidthWrapper::getDecorated(engine::Node*& decorated) const {
    decorated = label;
}

void FitLabelWidthWrapper::getDecorated(engine::LabelProtocol*& decorated) const {
    decorated = label;
}
