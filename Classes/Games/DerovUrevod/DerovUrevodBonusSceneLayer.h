/*
 * Fits the shared bonus game with level buttons to this theme: it hands its name and timings to
 * the base and overrides how presents are labelled, opened and carried away.
 */
#pragma once

#include "Classes/Games/Shared/LevelButtonsBonusSceneLayer.h"

/// The presents of an oil baron: what the player has picked flies to his car.
class DerovUrevodBonusSceneLayer : public LevelButtonsBonusSceneLayer {
public:
    DerovUrevodBonusSceneLayer()
        : LevelButtonsBonusSceneLayer("derovurevod", {.untilOthersOpen = 1.8f,
                                                      .untilSummary = 3.2f,
                                                      .untilNextStep = 4.1f,
                                                      .levelPulse = 0,
                                                      .untilTotal = 1.1f,
                                                      .totalDuration = 1}) {}

    engine::Node* getItemsContainer() const override;
    engine::Label* getRewardValueLabel(int item) const override { return findLabel(getItemPart(item, 2), 1); }
    engine::String* getRewardText(const GameLottery* option) const override;
    // Returns 0 in every case; its animations and sounds run on by themselves after the call.
    float animateItem(int item, const GameLottery* option, bool isTouched) override;
    void setValueForLevelLabel() override;

    void startGameplay() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;

private:
    void showPrize(engine::Label* label) const;
    // Does nothing if the present or the car is missing. Otherwise it also resets the label that
    // showPrize() has changed.
    void takeToCar(engine::Node* present, engine::Label* label) const;
};
