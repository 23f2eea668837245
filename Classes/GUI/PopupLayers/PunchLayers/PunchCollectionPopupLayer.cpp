/*
 * create returns null, so no delegate call can come from this popup.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchCollectionPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchCollectionPopupLayer* PunchCollectionPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the collections");
    return nullptr;
}
