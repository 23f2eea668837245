#pragma once

#include "Classes/Games/Shared/ScatterPick.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Powder and Doubloons: Pirates. Powder barrels explode and turn the cells around them into wild cards, and a compass
/// shows the player his free rounds.
class VuvuzidOdirSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- Planks behind the symbols; beyond the outer reels, too

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                                int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    engine::Sprite* getSubstrate(const Pairs* cells) override;
    engine::Point getSubstratePosition(int reel, int row) override;

    // ---- Barrels explode

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    bool needWildCardAnimation() const override { return getCoordinates(LotteryKind::WildCard)->hasElements(); }
    void showWildCardAnimation() override;
    void didStartNewRound() override;
    using ClassicSlotMachineSceneLayer::getIcon;
    /// Nothing where a barrel was; then the plank is wild.
    engine::Sprite* getIcon(int reel, int row) override;

    // ---- The compass

    void handleScatter() override;
    void setScatterStage(int stage) const;
    Nodes getNodesHiddenByInfoLayer() const override { return {getChild(getLayerGame(), 12)}; }

    // ---- The lines of a win, and their cells

    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Sprite* getFrame(const WinningLine* line) override;
    engine::Point getFramePosition(int reel, int row) override { return getSubstratePosition(reel, row); }
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override {
        return getSubstratePosition(reel, row);
    }
    float getWinningLinesSeparatelyWithFramesAnimationDelay(int iteration) override {
        return iteration == 0 ? 0.5f : 1;
    }
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundAnimateAllWinningLines(); }

    // ---- Reels

    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

protected:
    void configureLayers() override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    Pairs* getWildCardActivatedCoordinates() const;
    engine::Sprite* getIconBG(int reel, int row);
    void addIconBG(engine::Node* cell, int reel, int row);
    void addExplosions(int reel, int row);
    void didFinishBarrelExplosion(float);
    void didFinishExplosion(float);
    /// The first film once, then the second one for ever.
    engine::Action* createFilms(const Film& begin, const Film& then, engine::Sprite* sprite) const;

    bool wildCardActivationModeEnabled = false;
    WeakPointer<ScatterPick> scatterPick;
};
