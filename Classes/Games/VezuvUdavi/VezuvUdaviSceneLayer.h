#pragma once

#include "Classes/Games/VezuvUdavi/VezuvUdaviCardLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Engine/Nodes/ProgressTimer.h"

/// A ball that the machine draws.
struct WinningBalls {
    enum Type { Number, Bonus, Scatter };
    long long number = 0;
    Type type = Number;
    WeakPointer<engine::Sprite> sprite;  // of a bonus or scatter ball that was fired, the picture at the side
    bool isPlaced = false;
};

/// Fairy Bingo: Bingo: as many cards are played as there are lines. A machine draws the balls of the result, which roll
/// into a rack and mark their numbers. It fires bonus and scatter balls to the side, and the balls after them wait so
/// long.
class VezuvUdaviSceneLayer : public QuellarGameSceneLayer {
public:
    /// Holds the board, with its origin in the middle of the screen.
    GAME_NODE(engine::Node, ContentNode, LayerGame, "TagPaths", "ContentNode")
    /// Free rounds are as fast.
    bool isFastPlay() const;
    const char* getGamePrefix() const override { return "Bingo"; }

    // ---- A round

    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void updateNumLines() override;

    // ---- The win

    void animateWinUpdate() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override { return createMegaWinPopup(size); }
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    bool hasMultipleInARowWin() const override;
    void showMultipleInARowWinPopup() override;
    void showFreeRoundsSummary() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    // ---- The board

    void createGUI() override;
    void onEnter() override;
    engine::Node* getSpinSwipeSensitiveNode() const override { return swipeLayer; }
    Nodes getNodesHiddenByInfoLayer() const override;
    void setPayTableVisible(bool visible) override;

private:
    template <class T = engine::Sprite>
    T* find(int tag) const {
        return getContentNode() ? engine::cast<T>(getContentNode()->getChildByTag(tag)) : nullptr;
    }
    /// Of the board, which is drawn larger for tablets.
    float getBoardScale() const;
    void createCards();
    void createProgressBar();
    void startFairies();
    void letFairiesFly(bool fly) const;
    std::vector<VezuvUdaviCardLayer*> getPlayedCards();

    // The draw.
    void clearRack();
    void runBallMachine() const;
    void stopBallMachine() const;
    void createBall(long long number);
    void playBalls(float);
    void placeBalls();
    engine::Point getRackPlace(std::size_t place) const;
    float slowDown(std::size_t place);
    float flyToRack(WinningBalls& ball, std::size_t place);
    void land(long long number, std::size_t place);
    void fire(WinningBalls ball);
    void endFiring(float);
    void finishRound(float);

    using Answer = void (VezuvUdaviSceneLayer::*)(float);
    void announce(WinningBalls::Type type, Answer answer);
    void endBonusAnnouncement(float);
    void endScatterAnnouncement(float);
    void removeFiredBalls(WinningBalls::Type type);

    std::vector<VezuvUdaviCardLayer> cards;
    std::vector<WinningBalls> balls;  // those for the rack, and those that wait to be fired
    std::vector<WinningBalls> firedBalls;
    std::vector<int> shownMultipliers;  // in this round
    StrongPointer<engine::Array> bingoCards;
    WeakPointer<engine::Node> swipeLayer;
    WeakPointer<engine::Node> drawnBalls;
    WeakPointer<engine::ProgressTimer> progress;
    int ballCounter = 0;  // since the last firing
    float bonusOffset = 0;
    float acceleration = 0;
};
