#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The prize of a completed collection.
class PunchMegaPrizePopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchMegaPrizePopupLayer* create(PunchProgramPopupDelegate* delegate);
};
