#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// A part that has settings and nodes of its own in the game's configuration: GAME_SETTING and GAME_NODE work in it as
/// they do in a scene.
class ConfiguredGamePart : public GamePart {
public:
    using GamePart::GamePart;

protected:
    const QuellarGameConfiguration* getConfiguration() const { return scene->getConfiguration(); }
    engine::Layer* getForegroundLayer() const { return scene->getForegroundLayer(); }
    engine::Layer* getLayerGame() const { return scene->getLayerGame(); }
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        return scene->findNode<T>(container, containerName, keys...);
    }
};
