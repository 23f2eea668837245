#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Samurai Hearts: Samurai. As long as a split symbol is on the reels, winning lines count one symbol more than they
/// show: swords cut the last one in two. In free rounds it stays on the last reel. Wild cards fill their reels.
class DidedeRavoSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- The split symbol

    Pairs* getSplitCoordinates() const { return getCoordinates(LotteryKind::Split); }
    /// Without the one that is more.
    int getSequenceCounter(const WinningLine* line) const override;
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    GAME_SETTING(float, getSplitInScatterSoundDuration, getFloat, 0, "Game", "Audio", "SplitInScatterSoundDuration")

    // ---- In free rounds all lines are cut before they show

    void stopRoundAnimation() override;
    void showWinningLinesAnimation() override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;
    bool needToAnimateWinningLinesInCurrentIteration(int) override { return !scatterLinesPending; }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;

    // ---- It stays there

    MACHINE_LAYER(StickyLayer, 15, addStickySplit(layer))
    void setInfoLayerVisible(bool visible) override;

    // ---- Wild cards that fill their reels, until these spin again

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    bool needWildCardAnimation() const override;
    void showWildCardAnimation() override;
    void willStartNewRound() override;

    // ---- A message tells of free rounds that are won in free rounds

    GAME_NODE(engine::Node, RescatterCCB, ForegroundLayer, "Announcement", "ScatterInScatter", "RescatterCCB")
    GAME_NODE(engine::Label, RescatterLabel, RescatterCCB, "Announcement", "ScatterInScatter", "RescatterLabel")
    void handleScatterInScatter() override;

    void handleBonus() override;
    using ClassicSlotMachineSceneLayer::createBonusAnimation;
    /// It glows.
    engine::Node* createBonusAnimation() override;
    int getMaxLengthForBet() const override { return 6; }

private:
    using Base = ClassicSlotMachineSceneLayer;

    void addStickySplit(engine::Layer* layer) const;
    bool isScatterRound() const;
    bool isIconSplit(const Pairs* cells) const;
    bool isTurnedWild(int reel, int row) const;
    void splitWildReel(int reel);
    engine::Sprite* createIconSplitSprite(int reel, int row);
    engine::Sprite* createReelFilm(const Film& film, int reel) const;
    void playSplitSounds() const;
    void showWinningLinesAgain(float) { showWinningLinesAnimation(); }
    void endWildCardAnimation(float) { didFinishWildCardAnimation(); }

    StrongPointer<Pairs> doubledCoordinates;  // of the symbols that count twice
    bool scatterLinesPending = false;
    bool lineFramesStarted = false;
};
