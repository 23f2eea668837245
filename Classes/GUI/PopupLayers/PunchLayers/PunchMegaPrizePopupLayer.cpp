/*
 * create returns null, and the delegate passed in is not kept.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchMegaPrizePopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchMegaPrizePopupLayer* PunchMegaPrizePopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the prize of a collection");
    return nullptr;
}
