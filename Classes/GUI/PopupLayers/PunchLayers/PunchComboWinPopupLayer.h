#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The prize for several completed cards.
class PunchComboWinPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchComboWinPopupLayer* create(PunchProgramPopupDelegate* delegate);
};
