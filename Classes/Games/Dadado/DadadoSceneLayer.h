#pragma once

#include "Classes/Games/Shared/PointerWheel.h"
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"

class DadadoCardSprite;

/// Zodiac Wheel: a wheel of twelve signs with pointers, and a row of scratch cards. As many cards are
/// played as there are lines. The signs that the pointers show win on each of them.
class DadadoSceneLayer : public QuellarGameSceneLayer,
                         public DadadoInGamePopupLayerDelegate,
                         public PointerWheelDelegate {
public:
    /// Holds the whole board.
    GAME_NODE(engine::Node, ContentNode, LayerGame, "TagPaths", "ContentNode")
    /// Free rounds are as fast.
    bool isInFastPlay() const;

    // ---- A round

    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void updateNumLines() override;
    void pointerWheelStarted() override;
    void pointerWheelStopped() override;
    void pointerStopped(int index) override;
    void allPointersStopped() override;

    // ---- The win

    void updateWin() override;
    float getUpdateWinDelay() const override;
    void showBonusAnimation() override;
    void showMegaWinPopup() override;
    void showBigWinPopup() override;
    void dadadoInGamePopupDidFinishShowing(DadadoInGamePopupLayer* popup) override;
    bool hasMultipleInARowWin() const override { return multipleInARowWin > 0; }
    void showMultipleInARowWinPopup() override;
    bool presentFreeSpinsCongratulationsPopup() override;
    /// For a card with three or four matches; null without one.
    PLAIN_OBJECT(engine::String, PublishCouponName)

    const char* getGamePrefix() const override { return "Dadado"; }
    engine::Node* getSpinSwipeSensitiveNode() const override;
    bool isLayerWasSwipedForPlay(Direction) const override { return true; }
    Nodes getNodesHiddenByInfoLayer() const override;

    void createGUI() override;
    void onEnter() override;

private:
    template <class T = engine::Node>
    T* find(int tag) const {
        return getContentNode() ? engine::cast<T>(getContentNode()->getChildByTag(tag)) : nullptr;
    }
    /// Those with the tags from `first` on, as far as there are any.
    template <class T>
    std::vector<WeakPointer<T>> findRow(int first, int count) const;
    void createCards();
    void createWheel();
    void turnDecorations() const;

    void clearBoard();
    void showCards() const;
    void finishRound(float) { didFinishStoppingRoundAnimation(); }
    float getSpeedFactor() const;

    std::vector<const Card*> findWinningCards() const;
    void lightWinningSigns(const std::vector<const Card*>& winning) const;
    void chooseCoupon(const std::vector<const Card*>& winning);
    void blinkLamps() const;
    void announceBonus(float);
    void announce(DadadoInGamePopupType type);

    StrongPointer<PointerWheel> wheel;
    std::vector<WeakPointer<DadadoCardSprite>> cardSprites;  // from the left, as all of these
    std::vector<WeakPointer<engine::Node>> pointers;
    std::vector<WeakPointer<engine::Node>> pointerGlows;
    std::vector<WeakPointer<engine::Sprite>> lamps;
    long long smallestSignId = 0;

    // The result; null until it is there.
    StrongPointer<engine::Array> wheelResults;
    StrongPointer<engine::Array> stoppedSigns;  // their names
    StrongPointer<engine::Array> cards;
    long long bet = 0;

    StrongPointer<BasePopupLayer> shownPopup;
    long long multipleInARowWin = 0;
    int inARowCount = 0;
    bool bonusPending = false;  // the win is shown once more when the player comes back
};
