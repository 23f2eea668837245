#pragma once

#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

/// Four chambers of treasures. A scroll with the magic words opens the next one: it flies to its place below.
class VozevuvAzudoBonusSceneLayer : public ConfigurableMultiStrikeBonusSceneLayer {
public:
    std::span<const StrikeEffect> getEffects() const override;
    void animateWinValueUpdate() override;
    void loadLayer(LayerType type, int index) override;
    /// The timelines count stages from 1 on.
    engine::String* timelineNameForTransition(int from, int to) override;

    // ---- The chests of the first chamber open

    void openChest(engine::MenuItem* chest);
    void updateValues(GameLottery* option, engine::MenuItem* item) override;
    bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) override;
    void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) override;

    // ---- The scroll

    void launchedPickedItemAnimation(engine::Node* reward, GameLottery* option, bool waits) override;
    void animationFinishedCallback() override;
    void animateScrollFlight();
    void stateRecoveryFinished() override;

private:
    engine::Node* getScroll(int tag) const;

    WeakPointer<engine::Node> scrollFlightRewardNode;
    bool moveOnAfterScrollFlight = false;
};
