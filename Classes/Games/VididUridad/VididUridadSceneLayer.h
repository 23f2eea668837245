#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Sugar Street: the sweet shop. What brings free spins or the bonus game shines over the reels from the moment it
/// lands, and the machine looks different as long as there are free spins.
class VididUridadSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Symbols that have landed

    MACHINE_LAYER(SpecialIconsForegroundLayer, 10)
    std::vector<LandedSymbol> getLandedSymbols() const override {
        return {{getScatterIconName(), getSoundScatterIconAppeared()},
                {getBonusIconName(), getSoundBonusIconAppeared()}};
    }
    /// A flash over it, then the symbol itself above the machine.
    void showLandedSymbol(const engine::String* name, int reel, int row) override;
    GAME_SETTING(engine::String*, getIconAppearedWildCardSpritePathFormat, getString,
                 engine::String::create("vididuridad/main/icons/VididUridadScatter_white.png"), "Game", "SlotMachine",
                 "IconAppearedWildCardSpritePathFormat")
    GAME_SETTING(engine::String*, getIconAppearedBonusSpritePathFormat, getString,
                 engine::String::create("vididuridad/main/icons/VididUridadBonus_white.png"), "Game", "SlotMachine",
                 "IconAppearedBonusSpritePathFormat")

    // ---- The look of free spins

    GAME_NODE(engine::Node, ScatterReelsBackgroundSprite, LayerGame, "TagPaths", "ScatterReelsBackgroundSprite")
    GAME_NODE(engine::Node, ScatterMultiplierBackgroundAnimationCCB, InfoLayer, "TagPaths",
              "ScatterMultiplierBackgroundAnimationCCB")
    GAME_NODE(engine::Node, ScatterMultiplierLabelAnimationCCB, InfoLayer, "TagPaths",
              "ScatterMultiplierLabelAnimationCCB")
    GAME_NODE(engine::Label, RescatterLabel, ForegroundLayer, "TagPaths", "RescatterLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getMultiplierLabelTagPath, getTagPath, nullptr, "Game", "TagPaths",
                          "ScatterMultiplierLabel")
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    void showBackground(BackgroundType type) override;
    void createGUI() override;
    void showFreeRoundsInfo() override;
    void handleScatterInScatter() override { showRetriggerMessage({.label = getRescatterLabel()}); }
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    // ---- Bonus and scatter animations: so many cycles of so many seconds, with the sound in the first two

    GAME_SETTING(int, getScatterAnimationIterations, getInt, 0, "Game", "scatter animation iterations")
    GAME_SETTING(int, getScatterAnimationCycle, getInt, 0, "Game", "scatter animation duration")
    GAME_SETTING(int, getBonusAnimationIterations, getInt, 0, "Game", "bonus animation iterations")
    GAME_SETTING(int, getBonusAnimationCycle, getInt, 0, "Game", "bonus animation duration")
    float getScatterAnimationDuration() const override {
        return static_cast<float>(getScatterAnimationIterations() * getScatterAnimationCycle());
    }
    float getBonusAnimationDuration() const override {
        return static_cast<float>(getBonusAnimationIterations() * getBonusAnimationCycle());
    }
    void showBonusAnimation() override;
    void showScatterAnimation() override;

    // ---- The reels and the win

    void updateGUI() override;
    void didStartNewRound() override;
    bool isReelLoopHeardInFreeRounds() const override { return false; }
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }
    /// Any symbol stands on the reels at first; those that pass by are no scatter and no bonus.
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    engine::String* getRandomIconName(int reel) const override;
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void animateWinUpdate() override { animateWinUpdateLater(); }

private:
    void setScatterNodesVisible(bool visible);
};
