#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// A part with settings, sounds and nodes of its own: GAME_SETTING, GAME_SOUND and GAME_NODE work as in a scene.
class ConfiguredPart : public GamePart {
public:
    using GamePart::GamePart;

protected:
    QuellarGameConfiguration* getConfiguration() const { return scene->getConfiguration(); }
    engine::Layer* getForegroundLayer() const { return scene->getForegroundLayer(); }
    engine::Layer* getLayerGame() const { return scene->getLayerGame(); }
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        return scene->findNode<T>(container, containerName, keys...);
    }
};
