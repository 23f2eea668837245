#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Counts a large win up between stars that swing to and fro. Once it is told, the game can be touched again.
class RezEvaroMegaWinPopupLayer : public PictureWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RezEvaroMegaWinPopupLayer)
    RezEvaroMegaWinPopupLayer();

    void countingFinished(float) override { setTouchEnabled(false); }
};
