/*
 * Adds a height to the width fitting: the base class calls adjustLabelSize after changes of text,
 * width or font size, and the override wraps the text and shrinks the font to the box.
 */
#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Text/Label.h"

FitLabelHeightWrapper* FitLabelHeightWrapper::create(engine::Label* label, float width, float height, Adjust adjust) {
    auto* wrapper = new FitLabelHeightWrapper;
    return engine::created(wrapper, wrapper->init(label, width, height, adjust));
}

bool FitLabelHeightWrapper::init(engine::Label* label, float width, float height, Adjust adjust) {
    // Read before the base init, which clears the label's dimensions. With -1 for both lengths, a
    // label of 200 x 60 gets a box of 200 x 60.
    const engine::Size own = label ? label->getContentSize() : engine::Size();
    maxHeight = height > 0 ? height : own.height;
    if (!FitLabelWidthWrapper::init(label, width > 0 ? width : own.width, adjust))
        return false;
    // Must follow the base init, which also turns away a null label.
    label->setDimensions({getMaxWidth(), 0});
    return true;
}

void FitLabelHeightWrapper::setMaxHeight(float height) {
    maxHeight = height;
    adjustLabelSize();
}

void FitLabelHeightWrapper::adjustLabelSize() {
    auto* label = getLabel();
    if (!label)
        return;
    label->setDimensions({getMaxWidth(), 0});
    // Fitting only shrinks, so it starts from the full size.
    label->setFontSize(getInitialFontSize());
    NodeUtils::adjustFontSizeToFitRect(label, getMaxWidth(), maxHeight);
}
