#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalSetting.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

/// A part of the machine's scene that does one job, with the settings for it. It lies in the scene, unseen, so that
/// what it has put off waits when the scene does.
class MechanicalPart : public engine::Node {
public:
    using Scene = ConfigurableSlotMachineBasedSceneLayer;

protected:
    explicit MechanicalPart(Scene& scene) : scene(scene) {}

    QuellarGameConfiguration* getConfiguration() const { return scene.getConfiguration(); }
    GameplayEngine* getGameplayEngine() const { return scene.getGameplayEngine(); }
    engine::Layer* getLayerGame() const { return scene.getLayerGame(); }
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        return scene.findNode<T>(container, containerName, keys...);
    }
    /// Answers its length, 0 where there is nothing to run.
    static float run(engine::Node* node, const engine::String* timeline) {
        return node && timeline && !timeline->isEmpty() ? CCBUtils::runTimeline(node, timeline, false) : 0;
    }

    Scene& scene;
};
