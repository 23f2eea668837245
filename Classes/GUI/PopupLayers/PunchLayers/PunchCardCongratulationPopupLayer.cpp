/*
 * create returns null for the middle and the final prize alike.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchCardCongratulationPopupLayer.h"

#include "Engine/Base/Unfinished.h"

PunchCardCongratulationPopupLayer* PunchCardCongratulationPopupLayer::create(bool, PunchProgramPopupDelegate*) {
    UNFINISHED("the prizes of a card");
    return nullptr;
}
