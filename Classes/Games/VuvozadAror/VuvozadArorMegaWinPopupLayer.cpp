/*
 * Keeps the coins of a win popup back until it has been presented and a configured delay has
 * passed. updateGUI() stops the particle systems, and the end of the presentation schedules their
 * restart.
 */
#include "Classes/Games/VuvozadAror/VuvozadArorMegaWinPopupLayer.h"

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Nodes/ParticleSystem.h"

using Popup = VuvozadArorMegaWinPopupLayer;

// Without a configured path or its container the list is empty, and the popup works without coins.
std::vector<engine::ParticleSystem*> Popup::getCoinParticleSystems() const {
    const auto* path = getCoinParticleSystemContainerNodeTagPath();
    const auto* container = path ? NodeUtils::getChildByTagPath(getCCBLayer()->getCCBContentNode(), path) : nullptr;
    return container ? container->getChildren()->all<engine::ParticleSystem>() : std::vector<engine::ParticleSystem*>();
}

void Popup::updateGUI() {
    CCBMegaWinPopupLayer::updateGUI();
    // Particle systems may run from the moment they are loaded, so they are stopped here.
    for (auto* coins : getCoinParticleSystems())
        coins->stopSystem();
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Popup::popupPresentationFinished() {
    CCBMegaWinPopupLayer::popupPresentationFinished();
    getCCBLayer()->runTimelineActions("run megawin animation");
    scheduleOnce(&Popup::runCoinsParticleSystem, getCoinParticleSystemStartDelay());
}

void Popup::runCoinsParticleSystem(float) {
    for (auto* coins : getCoinParticleSystems())
        coins->resetSystem();
}
