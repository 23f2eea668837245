#pragma once

#include "Classes/Games/Shared/ScatterPick.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Cat Walk: Cats who dress up. The player touches one of the scatters to see his free rounds, and a cat chases a mouse
/// over the reels of winning wild cards.
class ZariDedevSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- Free rounds

    void handleScatter() override;
    /// While the player picks there is a hint in place of the rounds.
    void setScatterStage(int stage) const;
    void didStartFreeRound() override;
    void showFreeRoundsSummary() override;
    Nodes getNodesHiddenByInfoLayer() const override { return {getChild(getLayerGame(), 12)}; }

    // ---- Wild cards that win

    MACHINE_LAYER(WildCardHolderLayer, 14)
    /// What runs over the reels is seen only there.
    BaseLayer* getWildCardAnimationLayer();
    bool needWildCardAnimation() const override { return getActiveWildCardCoordinates()->hasElements(); }
    void showWildCardAnimation() override;
    void stopWildCardAnimation();
    void didStartNewRound() override;
    void stopAllAnimations() override;

    // ---- The lines of a win: the whole win is heard first, then each line

    bool isLineHeard(int iteration) const override { return iteration == (isSingleWinningLine() ? 1 : 0); }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void showScatterAnimation() override;

    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void createGUI() override;

private:
    using Stage = void (ZariDedevSceneLayer::*)(float);
    /// `show` puts it over the wild card, and answers the seconds that it takes.
    template <class Show>
    void playWildCardStage(Show show, Stage next);
    void showColumns(float);
    void showChase(float);
    void showCaptions(float);
    engine::Node* createReelPicture(int reel) const;

    WeakPointer<ScatterPick> scatterPick;
    WeakPointer<BaseLayer> wildCardAnimationLayer;
};
