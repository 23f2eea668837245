/*
 * create returns null, and the delegate passed in is not used.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchComboWinPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchComboWinPopupLayer* PunchComboWinPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the prize for several cards");
    return nullptr;
}
