/*
 * create returns null, so callers must check before showing the result.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchHowToCollectPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchHowToCollectPopupLayer* PunchHowToCollectPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("how punches are earned");
    return nullptr;
}
