/*
 * create returns null and draws nothing; callers must check the result.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchRafflePopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchRafflePopupLayer* PunchRafflePopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("the draw of the next card");
    return nullptr;
}
