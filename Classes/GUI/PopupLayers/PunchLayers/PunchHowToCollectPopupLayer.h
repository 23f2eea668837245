/*
 * Declares the popup that explains punches, made through create with a delegate.
 */
#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// Tells how punches are earned.
class PunchHowToCollectPopupLayer : public BasePunchProgramPopupLayer {
public:
    // May return null, so check the result before use.
    static PunchHowToCollectPopupLayer* create(PunchProgramPopupDelegate* delegate);
};
