/*
 * Creation gives null and keeps no delegate; both show calls name the same subject to the marker
 * and change nothing else.
 */
#include "Classes/GUI/SceneLayers/NewPlayerExperience/NPEWelcomeLayer.h"

#include "Engine/Base/Unfinished.h"

NPEWelcomeLayer* NPEWelcomeLayer::create(NPEWelcomeLayerDelegate*) {
    UNFINISHED("the introduction to the VIP status");
    return nullptr;
}

void NPEWelcomeLayer::showIntro() {
    UNFINISHED("the introduction to the VIP status");
}

void NPEWelcomeLayer::showBuyCoinsTicker() {
    UNFINISHED("the introduction to the VIP status");
}
