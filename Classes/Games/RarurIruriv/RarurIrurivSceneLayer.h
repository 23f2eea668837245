#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Disco Night: a disco. Wild cards multiply the wins that they are part of, and show by how much.
class RarurIrurivSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- Wild cards are called after their multipliers

    engine::String* getRandomIconName(int reel) const override;
    engine::String* getPictureName(const GameLottery* symbol) const override;

    // ---- The lines of a win

    /// Symbols without a film are lit, too.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override {
        return ConfigurableSlotMachineBasedSceneLayer::getFrameAnimationIcon(reel, row);
    }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;
    void showBonusAnimation() override;

    // ---- From a reel that goes crazy on, all are lit

    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

    // ---- Free rounds

    GAME_NODE(engine::Node, BackgroundCCB, LayerGame, "BackgroundCCB")
    engine::Node* lazyBackgroundNode() const override { return getBackgroundCCB(); }
    void showFreeRoundsInfo() override;
    Nodes getNodesHiddenByInfoLayer() const override { return {getLogoHintsCCB()}; }

    // ---- On tablets the game's name takes turns with hints, over all visits

    engine::Node* getLogoHintsCCB() const;
    void showLogoHintsAnimation();
    void willStartNewRound() override;

    void play() override;
    void setAutoplayPanelVisibility(bool visible) override;
    void onEnterTransitionDidFinish() override;

protected:
    void configureLayers() override;

private:
    std::vector<engine::Node*> getGoingCrazyCCBs() const;

    bool hasSomeReelGoneCrazy = false;
    bool hasIntroSounded = false;
};
