/*
 * Picks the preload layout by whether the game zone has a cross round type of at least 1, and
 * outlines the percentage label.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudPreloadSceneLayer.h"

#include "Engine/Text/Label.h"

void DorivaVozudPreloadSceneLayer::setParameters(engine::String* fileName, bool clips) {
    const auto* zone = getGameController() ? getGameController()->getGameZone() : nullptr;
    // Without a controller, zone or zone data the layout without a tree is used.
    const bool hasTree = zone && zone->getZoneData() && zone->getZoneData()->getCrossRoundType() >= 1;
    CCBPreloadSceneLayer::setParameters(hasTree ? fileName : engine::String::create("DorivaVozudPreload.ccbi"), clips);
}

void DorivaVozudPreloadSceneLayer::updateGUI() {
    constexpr float strokePart = 0.03f;
    CCBPreloadSceneLayer::updateGUI();
    if (auto* label = getPercentageLabel())
        label->enableStroke({99, 57, 12}, strokePart * label->getFontSize());
}
