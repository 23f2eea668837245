/*
 * create returns null, so callers must check before showing the card.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchStatusCardPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchStatusCardPopupLayer* PunchStatusCardPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the active card");
    return nullptr;
}
