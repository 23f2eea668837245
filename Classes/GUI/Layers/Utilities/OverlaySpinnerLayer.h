#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"

/// The busy indicator.
class OverlaySpinnerLayer : public BaseLayer {
public:
    SIMPLE_CREATE(OverlaySpinnerLayer)
    /// The ring's height as a part of the height of what it lies on.
    virtual void setScaleFactorFromScreenHeight(float factor);
};
