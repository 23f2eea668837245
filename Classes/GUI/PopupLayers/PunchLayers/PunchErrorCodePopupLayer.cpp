/*
 * create returns null, so a refusal brings up no popup here.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchErrorCodePopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchErrorCodePopupLayer* PunchErrorCodePopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the refusal of an operation");
    return nullptr;
}
