#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// A prize of the active card: the middle or the final one.
class PunchCardCongratulationPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchCardCongratulationPopupLayer* create(bool middle, PunchProgramPopupDelegate* delegate);
};
