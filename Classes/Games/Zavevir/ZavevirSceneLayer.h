#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The buffalo game. In scatter rounds a great buffalo stands over the middle reel and counts as wild. When they are
/// over, the reel carries it away.
class ZavevirSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The buffalo

    virtual void showWildReel(int reel);
    virtual engine::Node* createStickyWildReelForegroundNode(int reel);
    virtual engine::Node* createGoldWildNode(int reel);
    virtual bool doReelNeedToClearStickyWildState(int reel);
    /// Its picture takes the place of the reel's symbols.
    virtual void prepareReelToClearStickyWildState(int reel);
    void prepareReelsToClearStickyWildStateIfNeedTo();
    virtual engine::Sprite* createWildReelSprite(int reel);
    MACHINE_LAYER(RunningZavevirLayer, 22)
    GAME_SETTING(engine::String*, getGoldWildCCBTimeLine, getString, nullptr, "Game", "SlotMachine",
                 "GoldWildCCBTimeLine")

    // ---- The background

    engine::Node* lazyBackgroundNode() const override {
        return findNode<engine::Node>(getLayerGame(), "LayerGame", "TagPaths", "BackgroundCCB");
    }
    engine::String* getShowScatterBackgroundTimeline() const override {
        return engine::String::create("Scatter Round Timeline");
    }
    engine::String* getHideScatterBackgroundTimeline() const override {
        return engine::String::create("Normal Round Timeline");
    }

    // ---- Lines

    engine::Sprite* getLine(const WinningLine* line) override { return drawLine(line, {getIconSize().height / 2, 0}); }
    bool shouldRemoveSpecialWinningLines() const override { return true; }

    // ---- The win

    engine::String* getSoundAnimateAllWinningLines() const override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override;
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 5; }
    void animateWinUpdate() override;

    void willStartNewRound() override;
    void didStartNewRound() override;

private:
    bool buffaloEntered = false;
};
