/*
 * All four notices about the active card's period answer create with null. They pass the same text
 * to UNFINISHED, so the text alone does not tell which notice was asked for.
 */
#include "Classes/GUI/PopupLayers/PunchLayers/PunchMessagePopupLayers.h"

#include "Engine/Base/Unfinished.h"

PunchMessageActivatedPopupLayer* PunchMessageActivatedPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("a notice about the active card's period");
    return nullptr;
}

PunchMessageExtendedPopupLayer* PunchMessageExtendedPopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("a notice about the active card's period");
    return nullptr;
}

PunchMessageLastChancePopupLayer* PunchMessageLastChancePopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("a notice about the active card's period");
    return nullptr;
}

PunchMessageNoticePopupLayer* PunchMessageNoticePopupLayer::create(PunchProgramPopupDelegate*) {
    UNFINISHED("a notice about the active card's period");
    return nullptr;
}
