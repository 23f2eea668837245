#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The active card with its punches.
class PunchStatusCardPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchStatusCardPopupLayer* create(PunchProgramPopupDelegate* delegate);
};
