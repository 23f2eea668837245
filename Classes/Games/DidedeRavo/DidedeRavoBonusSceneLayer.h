#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// Geishas and samurai lift their hats in turn. The game is over when a couple has found each other: both show the
/// prize, and kiss.
class DidedeRavoBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    DidedeRavoBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 0, .summaryWin = 4, .summaryCalculation = 6, .summaryDescription = 7}, {.start = 1, .back = 1}) {}

    GAME_SETTING(float, getCongratsPopupWinCountingDuration, getFloat, -1, "Bonus", "CongratsPopupWinCountingDuration")
    GAME_SETTING(engine::String*, getFormatForIncreasingCongratsTotalWin, getString, engine::String::create("%s"),
                 "Bonus", "FormatForIncreasingCongratsTotalWin")

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startGameplay() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override;
    engine::String* formatIncreasingCongratsTotalWin(double value);

    // ---- Nothing of it is remembered before the end

    bool isOver() const override;
    bool shouldRecoverState() const override { return false; }
    void recoverWinValue() override;

private:
    enum Side { Geishas = 0, Samurai = 1, Nobody = 2 };
    static Side otherOf(Side side) { return side == Geishas ? Samurai : Geishas; }
    std::vector<engine::Node*> getFigures(Side side) const;
    /// With the hat, the button and the value.
    static engine::Node* getAnimatedNode(const engine::Node* figure);
    static engine::Label* getValueLabel(const engine::Node* figure);
    static engine::MenuItem* getButton(const engine::Node* figure);
    /// Those that still have their hats on.
    std::vector<engine::Node*> getHidden(Side side) const;

    void startGameClicked(engine::Object* button);
    void figureClicked(engine::Object* button);
    void reveal(engine::Node* figure, const GameLottery* option);
    void step(Side side, bool forward);
    void letPick(Side side, bool allowed);
    void setInfo(const char* text);
    void animateKiss(double value);
    void animateSelectedRewardValue(float);
    void animateUnselected();
    void openSummary(float) { showCongratulationsPage(); }
    void enableExit(float);

    std::vector<engine::Node*> revealed;
    Side turn = Nobody;  // either may begin
    bool hasPrize[2] = {};
    bool isFinished = false;
};
