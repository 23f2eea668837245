#pragma once

#include "Classes/Games/Shared/RespinSeriesSceneLayer.h"
#include "Classes/Play/SlotMachine/FrozenReels.h"

/// The base of games with a series of respins. The reels that have started it stand still under copies of their
/// symbols, the others spin again, and what each board wins adds up in the win field.
///
/// The game's configuration says when which action comes: see getRoundActions().
class RespinsSceneLayer : public RespinSeriesSceneLayer {
public:
    RespinsSceneLayer();

    bool init(GameController* controller) override;

    // ---- The series

    bool countsWinOfEachMatrixState() const override { return true; }
    /// But for series of scatters and of four equal symbols in a row.
    bool addsUpWinsOfMatrixStates() const override;

    // ---- Reels that stand still

    /// Those that have started the series.
    void freezeReels();
    int getStickyIconsLayerZOrder() const override { return 10; }

    // ---- More free rounds

    GAME_SETTING(engine::String*, getSound_ScatterInScatter, getString, engine::String::create(), "Game", "Popup",
                 "ScatterInScatter", "SoundEffectName")
    void handleScatterInScatter() override;

    // ---- Reels that go crazy: those that may go on with the series

    engine::Array* getGoingCrazyActivatingPayRules() const override;
    bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String* payRule, int reel) const override;
    int getCountOfSymbolsRequiredToGoCrazy(const engine::String* payRule) const override;
    int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;

    // ---- The win

    MACHINE_LAYER(SubstrateLayer, getSubstrateLayerZOrder())
    virtual int getSubstrateLayerZOrder() const { return getLineLayer() ? getLineLayer()->getZOrder() + 1 : 1; }
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 11)
    GAME_SETTING(engine::String*, getIconBackgroundAnimationData, getString, engine::String::create(), "Game",
                 "SlotMachine", "IconBackgroundAnimationData")
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override { return getFramePosition(reel, row); }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }

    RoundActions getRoundActions() override;

protected:
    FrozenReels& frozenReels;
};
