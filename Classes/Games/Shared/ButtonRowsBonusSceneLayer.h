#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The base of bonus games with a row of buttons for each step, all on one page. The option that the server has marked
/// comes to the place of the button that the player touches. Whoever comes back is welcomed again.
class ButtonRowsBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    ButtonRowsBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 300, .summaryWin = 700, .summaryCalculation = 701, .summaryDescription = 702},
              {.start = 400, .back = 704}) {}

    // ---- The buttons stand for the options, in their order

    /// Null for an option without one.
    engine::SpriteMenuItem* getButton(int option, int step) const;
    /// In the step that is played.
    engine::SpriteMenuItem* getButton(const GameLottery* option) const;
    std::vector<engine::SpriteMenuItem*> getButtonsOfStep() const;
    GameLottery* getLottery(const engine::Node* button) const;
    void enableButtons();
    void buttonClicked(engine::Object* button);

    /// Shows what the step's buttons hold. The step ends by itself, getWinLabelDelay() after the pick.
    virtual void showPick(engine::SpriteMenuItem* picked) = 0;

    void initClickListeners() override;
    /// Only those buttons stand there that can still be picked.
    void initCurrentBonusStep() override;
    bool shouldRecoverState() const override { return false; }
    void startGameplay() override { enableButtons(); }
    void onBonusStepActivated() override;

private:
    std::vector<engine::SpriteMenuItem*> getAllButtons() const;

    bool isPicking = false;
};
