#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// Stands beside the tournament's bar. The larger the win, the more the amount glows.
class VevuzIzUrevavMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(VevuzIzUrevavMegaWinPopupLayer)

    PLAIN_VALUE(engine::Point, PopupLayerOffsets, {})
    engine::Point popupPosition() const override {
        return CCBMegaWinPopupLayer::popupPosition() + getPopupLayerOffsets();
    }
    engine::Action* getAmountLabelAction() override;
};
