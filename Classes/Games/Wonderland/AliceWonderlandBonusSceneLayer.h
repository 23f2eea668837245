#pragma once

#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// Croquet with the Queen of Hearts. In each round the player picks one card of a row. The Queen strikes a hedgehog at
/// it; it shows what it holds, and so do the others while they fall. The cards of all rounds stand on one page.
class AliceWonderlandBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer,
                                       public ThrowingItemsBoardLayerDataSource,
                                       public ThrowingItemsBoardLayerDelegate {
public:
    AliceWonderlandBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 300, .summaryWin = 700, .summaryCalculation = 701, .summaryDescription = 702},
              {.start = 400, .back = 704}) {}

    // ---- The cards. Null for an option without one

    engine::MenuItem* getCardButton(int option, int round) const;
    engine::MenuItem* getCardButton(const GameLottery* option) const;
    void enableCards();
    void cardClicked(engine::Object* card);

    // ---- The course of the game

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void initCurrentBonusStep() override;
    void onPrepareUIComplete() override;
    /// All rounds were played, or one that ended the game.
    bool isOver() const override;
    /// Whoever comes back is welcomed again.
    bool shouldRecoverState() const override { return false; }
    void onWelcomeScreenShown() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::Label* getWinLabel() const override { return findLabel(getBackgroundLayer(), 300); }
    float getWinLabelDelay() const override;
    engine::String* constructWinValue() override;

    // ---- Suits that rain on the summary

    float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer* board) override;
    float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer* board) override;
    void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer* board, engine::Node* item,
                                               float duration) override;

private:
    engine::Node* getCards() const;
    /// What the card of the current round holds.
    GameLottery* getLottery(const engine::Node* card) const;
    void updateRoundValue();

    void showQueenStrikeAnimation();
    void showHangehogFlyingAnimation(const engine::Node* card);
    void showStartRoundHangehogRollingAnimation();
    engine::Sprite* getHedgehog() const;
    engine::Sprite* addHedgehog(const char* picture, int order);

    void throwSuits(engine::Node* holder, float from, float to);

    bool isSelecting = false;
};
