#pragma once

#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"
#include "Classes/Play/PicturePreloadSceneLayer.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

class ChasingWaves;
class WonderlandHeader;

/// Alice falls down the rabbit hole while the game is loaded.
extern const PicturePreload wonderlandPreload;

/// Wonderland: Alice's wonderland. A teapot pours each win into the win field, as suits of cards.
class WonderlandSceneLayer : public ClassicSlotMachineSceneLayer,
                             public ThrowingItemsBoardLayerDelegate,
                             public ThrowingItemsBoardLayerDataSource {
public:
    // ---- The lines and the cells of a win

    engine::Sprite* getLine(const WinningLine* line) override;
    /// Of its middle, in the layout; the game has the lines 1 to 25.
    engine::Point getLinePosition(int line) const;
    engine::Sprite* getFrame(const WinningLine* line) override;
    engine::Point getFramePosition(int reel, int row) override;
    /// The win is heard when the teapot pours it.
    void playLineSound(int) const override {}

    // ---- The teapot

    void animateWinUpdate() override;
    float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer* board) override;
    float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer* board) override;
    void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer* board, engine::Node* item,
                                               float duration) override;

    // ---- The reels

    float getDelayAfterSpinStartBeforeStopRoundAnimationMinimal() const override { return 1; }
    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

    // ---- The header, and the course of the game

    void createGUI() override;
    void deleteGUI() override;
    void didStartNewRound() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;
    void setInfoLayerVisible(bool visible) override;

protected:
    void configureLayers() override;

private:
    void configureLineLayer();
    void configureGoingCrazyAnimationLayer();
    void configureHeader();
    void configureThrowingItemsBoardLayer();
    engine::Node* getTeapot() const;
    engine::Sprite* createFlare() const;

    StrongPointer<ThrowingItemsBoardLayer> board;
    StrongPointer<ChasingWaves> waves;
    StrongPointer<WonderlandHeader> header;  // only on tablets
};
