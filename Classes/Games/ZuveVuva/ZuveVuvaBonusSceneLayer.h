#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The shaft. Grandfather hangs over the first row of rocks and breaks the one that the player touches; what is in it
/// leads him down to the next row, unless the rock is empty. One that is worth as much as all others of its row
/// collects these.
class ZuveVuvaBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    enum class LotteryStatus { Win, MegaWin, GameOver };
    LotteryStatus getLotteryStatus(const GameLottery* option) const;

    void rockButtonClicked(engine::Object* button);

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void recoverWinValue() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinValue() override;
    engine::Label* getWinLabel() const override;

private:
    // ---- Rows

    engine::Node* getRoundNode(int step) const;
    int getCurrentRow() const { return getStepIndex(getBonusStep()); }
    std::vector<engine::Node*> getRocks(int step) const;
    engine::Node* getBarrow(int step) const;
    void enableRockButtons(bool enabled);
    void hideRow(int step);

    // ---- The miner

    engine::Node* getMinerNode() const;
    void moveMinerToNewRound(int step, float seconds);
    void moveMinerAboveSelectedButton(const engine::Node* rock);

    // ---- What is in the rocks

    void animateRockNode(engine::Node* rock, const GameLottery* option);
    void animateRockLabel(engine::Label* label, const GameLottery* option);
    /// Whether the game goes on when this one's value has arrived.
    bool isLastToArrive(const GameLottery* option) const;
    void handleAnimatingLabelComplete();
    void showWinValue();

    std::vector<WeakPointer<engine::Label>> shownValues;  // of the row
};
