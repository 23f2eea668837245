#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Counts a large win up between stars that burst open.
class RedarOrIviDidiMegaWinPopupLayer : public PictureWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RedarOrIviDidiMegaWinPopupLayer)
    RedarOrIviDidiMegaWinPopupLayer();

    /// It swells when it is there.
    void popupPresentationFinished() override;
};
