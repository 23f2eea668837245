/*
 * Holds the popup's particles back while it comes in and starts them once it is there. updateGUI
 * stops them, popupPresentationFinished resets them, and both look them up afresh in the container
 * that the setting names.
 */
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeMegaWinPopupLayer.h"

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::ParticleSystem;
using Popup = DoroduveDizerodeMegaWinPopupLayer;

std::vector<ParticleSystem*> Popup::getParticles() const {
    const auto* path = getParticlesContainerNodeTagPath();
    // Without a path or a container the list stays empty, and the popup works without particles.
    const auto* container = path ? getCCBLayer()->getCCBLayerChildByTagPath(path) : nullptr;
    std::vector<ParticleSystem*> found;
    if (container)
        for (auto* child : container->getChildren()->all<engine::Node>()) {
            auto* particles = engine::cast<ParticleSystem>(child);
            if (!particles)
                break;
            found.push_back(particles);
        }
    return found;
}

void Popup::updateGUI() {
    CCBMegaWinPopupLayer::updateGUI();
    for (auto* particles : getParticles())
        particles->stopSystem();
}

void Popup::popupPresentationFinished() {
    CCBMegaWinPopupLayer::popupPresentationFinished();
    for (auto* particles : getParticles())
        particles->resetSystem();
}
