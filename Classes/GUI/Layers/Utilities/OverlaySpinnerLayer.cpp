/*
 * Defines the spinner's scale setter, which doesn't read its argument.
 */
#include "Classes/GUI/Layers/Utilities/OverlaySpinnerLayer.h"

#include "Engine/Base/Unfinished.h"

void OverlaySpinnerLayer::setScaleFactorFromScreenHeight(float) {
    UNFINISHED("the busy spinner");
}
