/*
 * create returns null, which callers must take as no popup.
 */
#include "Classes/GUI/PopupLayers/SpecialBonus/SpecialBonusPopupLayer.h"

#include "Engine/Base/Unfinished.h"

SpecialBonusPopupLayer* SpecialBonusPopupLayer::create() {
    UNFINISHED("the wheel of the special bonus");
    return nullptr;
}
