/*
 * create returns null, so callers need a path without the player's choice.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchCollectionWinExtraPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchCollectionWinExtraPopupLayer* PunchCollectionWinExtraPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the choice of a collection");
    return nullptr;
}
