#pragma once

#include "Engine/Base/Object.h"

/// Keeps the text of a label within a width: its font shrinks for long texts. It is the label's user object.
class FitLabelWidthWrapper : public engine::Object {
public:
    float getMaxWidth() const { return maxWidth; }
    void setMaxWidth(float width) { maxWidth = width; }
    float getInitialFontSize() const { return initialFontSize; }
    void setInitialFontSize(float size) { initialFontSize = size; }

private:
    float maxWidth = 0;
    float initialFontSize = 0;
};
