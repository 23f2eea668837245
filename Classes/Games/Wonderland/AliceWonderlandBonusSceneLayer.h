#pragma once

#include "Classes/Games/Shared/ButtonRowsBonusSceneLayer.h"

/// Croquet with the Queen of Hearts. In each round the player picks one card of a row. The Queen strikes a hedgehog at
/// it; it shows what it holds, and so do the others while they fall. The cards of all rounds stand on one page.
class AliceWonderlandBonusSceneLayer : public ButtonRowsBonusSceneLayer {
public:
    engine::MenuItem* getCardButton(int option, int round) const { return getButton(option, round); }
    engine::MenuItem* getCardButton(const GameLottery* option) const { return getButton(option); }

    // ---- The course of the game

    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startGameplay() override;
    void showPick(engine::SpriteMenuItem* card) override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::Label* getWinLabel() const override { return findLabel(getBackgroundLayer(), 300); }
    float getWinLabelDelay() const override;
    engine::String* constructWinValue() override;

private:
    void updateRoundValue();

    void showQueenStrikeAnimation();
    void showHangehogFlyingAnimation(const engine::Node* card);
    void showStartRoundHangehogRollingAnimation();
    engine::Sprite* getHedgehog() const;
    engine::Sprite* addHedgehog(const char* picture, int order);
};
