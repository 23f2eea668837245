#pragma once

#include "Classes/Games/Shared/LevelButtonsBonusSceneLayer.h"

/// A row of hungry flowers. On each level the player feeds one of them: it is grateful, and all grow, or it bites.
class VevuzIzUrevavBonusSceneLayer : public LevelButtonsBonusSceneLayer {
public:
    VevuzIzUrevavBonusSceneLayer()
        : LevelButtonsBonusSceneLayer("vevuzizurevav", {.untilOthersOpen = 1.3f,
                                                        .untilSummary = 3.2f,
                                                        .untilNextStep = 2.5f,
                                                        .levelPulse = 0,
                                                        .untilTotal = untilTotal,
                                                        .totalDuration = 1}) {}

    // The container has the flowers, and for each one a holder with the label of its value.
    engine::Node* getItemsContainer() const override { return getGameLayer()->getChildByTag(700); }
    std::vector<engine::Node*> getItems() const override;
    engine::Label* getRewardValueLabel(int item) const override;
    engine::Label* getLevelLabel() const override { return findLabel(getGameLayer(), 5001); }
    const char* getWinPrefix() const override { return "x"; }

    float animateItem(int item, const GameLottery* option, bool isTouched) override;
    engine::String* getRewardText(const GameLottery* option) const override;

    void onPrepareUIComplete() override;
    void startGameplay() override;
    void onWelcomeScreenShown() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override {
        return describeMultipliers(getGame(), congratsCalculation);
    }

private:
    static constexpr float untilTotal = 1.1f;

    std::vector<engine::Node*> getChildren(bool withLabel) const;
    /// The values stand above the flowers, whatever their height.
    void raiseValues(int level) const;
    void growFlowers();
    void didGrow() { enableAllItems(true); }
};
