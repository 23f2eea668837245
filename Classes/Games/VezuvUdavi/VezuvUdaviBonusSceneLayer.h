#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// A case of shelves, one for each step. The player touches one of the shelf's balls, which opens with what the server
/// has chosen; then the others show what is left.
class VezuvUdaviBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    VezuvUdaviBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 2, .summaryWin = 4, .summaryCalculation = 5, .summaryDescription = 6}, {.start = 1, .back = 1}) {}

    /// From the left. Of a step that the layout has no shelf for there are none.
    std::vector<engine::Node*> getBalls(int step) const;
    void bingoBallClicked(engine::Object* button);

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onWelcomeScreenHidden() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;
    engine::Label* getWinLabel() const override;
    engine::String* constructWinValue() override;
    engine::String* constructWinCalculateDescriptionValue() override;

private:
    engine::Node* getShelf(int step) const;
    std::vector<engine::Node*> getCurrentBalls() const { return getBalls(getStepIndex(getBonusStep())); }
    void showWinBoard(bool visible) const;
    void restoreShelf(int step);
    void moveArrows() const;
    void activateNextBallOnShelf(float = 0);
    void animateBallOpening(engine::Node* ball, const GameLottery* option);
    void animateUnselectedBalls(float);

    std::size_t nextBall = 0;  // to light up
    WeakPointer<engine::Node> openedBall;
};
