/*
 * create returns null, so callers have to do without the popup.
 */
#include "Classes/GUI/PopupLayers/DailyBonusPopupLayer.h"

#include "Engine/Base/Unfinished.h"

DailyBonusPopupLayer* DailyBonusPopupLayer::create(DailyBonusPopupLayerDelegate*) {
    UNFINISHED("the popup of the daily bonus");
    return nullptr;
}
