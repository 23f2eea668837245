#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

class GameCoupon;

/// A claimed coupon has brought punches.
class PunchAddedPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchAddedPopupLayer* create(GameCoupon* coupon, PunchProgramPopupDelegate* delegate);
};
