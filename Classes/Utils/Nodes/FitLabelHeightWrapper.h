#pragma once

#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Engine/Math/Geometry.h"

/// Keeps the text of a label within a box: it is wrapped at the width, and the font shrinks until all lines fit the
/// height.
class FitLabelHeightWrapper : public FitLabelWidthWrapper {
public:
    /// Lengths of 0 and less stand for those of the label.
    static FitLabelHeightWrapper* create(engine::Label* label, float width, float height, Adjust adjust);
    static FitLabelHeightWrapper* create(engine::Label* label, const engine::Size& size, Adjust adjust) {
        return create(label, size.width, size.height, adjust);
    }
    static FitLabelHeightWrapper* create(engine::Label* label, Adjust adjust) { return create(label, -1, -1, adjust); }
    using FitLabelWidthWrapper::init;
    virtual bool init(engine::Label* label, float width, float height, Adjust adjust);

    virtual float getMaxHeight() const { return maxHeight; }
    virtual void setMaxHeight(float height);
    void adjustLabelSize() override;

private:
    float maxHeight = -1;
};
