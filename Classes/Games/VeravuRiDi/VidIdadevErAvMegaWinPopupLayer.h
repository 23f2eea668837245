#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// A large win counts up between coins that spin.
class VidIdadevErAvMegaWinPopupLayer : public PictureWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(VidIdadevErAvMegaWinPopupLayer)
    VidIdadevErAvMegaWinPopupLayer();

    engine::String* convertToAmountString(double value) override;
};
