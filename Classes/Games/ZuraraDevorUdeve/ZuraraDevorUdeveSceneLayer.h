#pragma once

#include <vector>

#include "Classes/Games/Shared/TallSymbols.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

class ScatterChoice;

/// Aloha Limbo: a beach party with four dancers, who are three rows tall. Before free rounds the player picks one of
/// them, who is wild there: signs fly to him when he wins.
class ZuraraDevorUdeveSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    ZuraraDevorUdeveSceneLayer();
    ~ZuraraDevorUdeveSceneLayer() override;

    // ---- The dancers; each cell shows its part of them

    using ClassicSlotMachineSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    void updateLastLotteriesReceivedSprites() override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// Now and then one passes by.
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel) override;
    engine::String* getRandomIconName(int reel) const override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine* line) const override;

    // ---- Signs on who is wild; they leave with the reels

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    bool needWildCardAnimation() const override { return !findWilds().empty(); }
    void showWildCardAnimation() override;
    void willStartNewRound() override;

    // ---- The choice

    void showScatterWelcome() override;
    GAME_SETTING(float, getScatterWelcomeSoundWaitDelay, getFloat, 1, "Game", "Popup", "ScatterWelcome",
                 "ScatterWelcomeSoundWaitDelay")

    // ---- The reels

    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    float slotMachineGetReelDeceleration(Machine* machine, int reel) override;

protected:
    void configureLayers() override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    engine::String* getPartName(const engine::String* symbol, int part) const;
    std::vector<IconMask::Run> findWilds() const;
    void endWildCardAnimation(float) { didFinishWildCardAnimation(); }

    /// Who passes by on a reel, and which part of him.
    struct Passing {
        std::size_t dancer = 0;
        int part = -1;  // none
    };
    TallSymbols dancers;
    std::vector<Passing> passing;  // by reel
    StrongPointer<ScatterChoice> scatterChoice;
};
