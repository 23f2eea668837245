#pragma once

#include "Classes/Play/Scene/GameCampaignsSceneLayer.h"

/// The multiplier that some games sell, or give by chance. A game shows it by these hooks, which need no answer.
class GameMultiplierSceneLayer : public GameCampaignsSceneLayer {
public:
    /// The game's button.
    virtual void MF_Activate();
    virtual void MF_Deactivate();

    virtual void MF_showActivationAnimation(bool /*byPlayer*/) { isActivationShown = true; }
    virtual void MF_showDeactivationAnimation() { isActivationShown = false; }
    virtual void MF_updateFeatureCostValue(long long /*cost*/) {}
    virtual void MF_setFeatureCostVisible(bool visible, long long cost);
    virtual void MF_setMultiplierVisible(bool visible, int /*multiplier*/) { isMultiplierShown = visible; }
    virtual void MF_setConditionMultiplierVisible(bool visible, int) { isConditionMultiplierShown = visible; }

protected:
    static void addMultiplierEvents(engine::Array* events);
    void handleMultiplierEvent(const GameEvent* event);

private:
    struct Hooks;

    bool isActivationShown = false;
    bool isMultiplierShown = false;
    bool isFeatureCostShown = false;
    bool isConditionMultiplierShown = false;
};
