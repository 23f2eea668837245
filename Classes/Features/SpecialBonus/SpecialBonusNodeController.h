#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Text/Label.h"

/// The bonus that comes back every few hours: a button with its countdown, a light for each one collected in a row, a
/// tiny wheel that turns on when all are lit, what the player bought to multiply it, and a badge while it comes back
/// sooner.
class SpecialBonusNodeController : public ActiveElementController, public SpecialBonusActivationListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(SpecialBonusNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    void updateState() override { updateSpecialBonusCCB(); }
    void updateSpecialBonusCCB();
    void updateTimerLabel();
    void showTurboModeBadge();
    void hideTurboModeBadge();
    /// The first time in a session the lights run before the earned ones stay on.
    void updateSpecialBonusLights();

    void specialBonusTimerStarted() override { updateSpecialBonusCCB(); }
    void specialBonusTimerUpdated(long long) override { updateTimerLabel(); }
    void specialBonusTimerFinished() override { updateSpecialBonusCCB(); }
    void premiumTurboModeStarted() override { showTurboModeBadge(); }
    void premiumTurboModeEnded() override { hideTurboModeBadge(); }

    LAZY_NODE(engine::Node, SpecialBonusCCB)
    LAZY_NODE(engine::Label, SpecialBonusTimeboardLabel)
    LAZY_NODE(engine::Node, SpecialBonusTinyWheelCCB)
    LAZY_NODE(engine::Node, SpecialBonusWheelNode)
    LAZY_NODE(engine::Node, SpecialBonusWheelCCB)
    LAZY_NODE(engine::Node, SpecialBonusCounterLightsNode)
    LAZY_NODE(engine::Node, SpecialBonusPurchasedMultiplierNode)
    LAZY_NODE(engine::Node, SpecialBonusGlowingNode)
    LAZY_NODE(engine::Node, TurboModeBadgeNode)
    LAZY_NODE(engine::Node, TurboModeBadge_AnimatedBackCCB)
    LAZY_NODE(engine::Node, TurboModeBadge_ValueCCB)

    // ---- The section's values

    /// To the sprite in a light.
    engine::Array* getSpecialBonusCounterLightTagPath() const {
        return getConfiguration()->getTagPath(nullptr, "TagPaths", "SpecialBonusCounterLightTagPath");
    }
    /// Of a light's picture, with its number from 1 on.
    engine::String* getProgressBarSpriteNameFormat() const {
        return getConfiguration()->getString("SpriteNames", "ProgressBarSpriteNameFormat");
    }
    engine::String* getActivateTinyWheelTimeline() const {
        return getConfiguration()->getString("TimelineNames", "ActivateTinyWheelTimeline");
    }
    engine::String* getDeactivateTinyWheelTimeline() const {
        return getConfiguration()->getString("TimelineNames", "DeactivateTinyWheelTimeline");
    }
    float getLightsSpacing() const { return getConfiguration()->getFloat("EntryAnimation", "LightsSpacing"); }
    int getLightsCount() const { return getConfiguration()->getInt("EntryAnimation", "LightsCount"); }
    float getLightFadeDuration() const { return getConfiguration()->getFloat("EntryAnimation", "LightFadeDuration"); }
    float getDelayBetweenLights() const { return getConfiguration()->getFloat("EntryAnimation", "DelayBetweenLights"); }
    float getDelayBetweenIterations() const {
        return getConfiguration()->getFloat("EntryAnimation", "DelayBetweenIterations");
    }
    int getAmountOfIterations() const { return getConfiguration()->getInt("EntryAnimation", "AmountOfIterations"); }

    /// A sprite for each light; null when there are none.
    engine::Array* getSpecialBonusCounterLights() const;
    virtual engine::Array* lazySpecialBonusCounterLights() const;

private:
    void createCounterLights(engine::Node* place, int count, engine::Array* sprites) const;
    void showPurchasedMultiplier();
    void tintWheel(bool available);
    void runLightEntry(engine::Node* light, int index, bool earned);
    void updateTinyWheel(bool active);

    LazyWrapper<StrongPointer<engine::Array>> specialBonusCounterLights;
    bool tinyWheelActive = false;
    bool entryAnimationShown = false;
};
