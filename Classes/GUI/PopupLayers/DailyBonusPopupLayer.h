#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class DailyBonusPopupLayerDelegate;

/// The bonus of the day.
class DailyBonusPopupLayer : public BasePopupLayer {
public:
    static DailyBonusPopupLayer* create(DailyBonusPopupLayerDelegate* delegate);
};
