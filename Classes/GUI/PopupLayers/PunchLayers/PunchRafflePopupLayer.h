#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// Draws the next collection and card.
class PunchRafflePopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchRafflePopupLayer* create(PunchProgramPopupDelegate* delegate);
};
