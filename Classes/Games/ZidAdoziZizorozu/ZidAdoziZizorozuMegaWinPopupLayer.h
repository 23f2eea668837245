#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Counts a large win up between trumpets and beams of light.
class ZidAdoziZizorozuMegaWinPopupLayer : public PictureWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZidAdoziZizorozuMegaWinPopupLayer)
    ZidAdoziZizorozuMegaWinPopupLayer();
};
