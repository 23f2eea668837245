#pragma once

#include <span>

#include "Classes/Games/Shared/CashbackSceneLayer.h"
#include "Engine/Controls/MenuItem.h"

/// A machine of three reels with sevens. It may have a lever that starts a round, and equalizers that dance to it.
class SevensSceneLayer : public CashbackSceneLayer {
public:
    // ---- The lever

    /// Null for a machine without one.
    virtual const char* getTriggerTimeline() const { return nullptr; }
    GAME_NODE(engine::Node, TriggerCCB, ForegroundLayer, "SlotMachine", "TriggerCCB")
    /// Lies over the lever, unseen.
    GAME_NODE(engine::SpriteMenuItem, TriggerBtn, TriggerCCB, "SlotMachine", "TriggerBtn")
    virtual void startTriggerAnimation();

    // ---- The equalizers

    /// Those while the machine rests, spins and wins, and further ones of the game; none for a machine without
    /// equalizers.
    virtual std::span<const char* const> getEqualizerTimelines() const { return {}; }
    GAME_NODE(engine::Node, EqualizersContainer, ForegroundLayer, "SlotMachine", "EqualizersContainer")
    void startEqualizerAnimation(int timeline);
    void stopEqualizerAnimation() { startEqualizerAnimation(0); }

    int getMistLayerTag() const override { return 460; }
    /// With few lines each one costs more.
    int getMaxLengthForBet() const override { return 3; }
    void createGUI() override;
    void activateUI() override;
    void deactivateUI() override;
    void didStartNewRound() override;
    void didFinishStoppingRoundAnimation() override;
    void showWinningLinesAnimation() override;

private:
    void setTriggerEnabled(bool enabled);
    void triggerPulled(engine::Object*) { play(); }
};
