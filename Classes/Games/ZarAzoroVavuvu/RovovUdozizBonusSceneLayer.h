#pragma once

#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

/// Suitcases with cash, multipliers and more picks. What one holds flies to its display, and counts when it is there.
class RovovUdozizBonusSceneLayer : public ConfigurableMultiStrikeBonusSceneLayer {
public:
    bool init(GameController* controller) override;
    std::span<const StrikeEffect> getEffects() const override;

    // ---- The win is shown without the bet, which comes in at the end with all multipliers

    double getWinOf(const GameLottery* option) const override { return option->getRewardValue(); }
    double calculateWinSum() const override;
    double finalCongratsWinValue() override { return calculateWinSum(); }
    engine::String* constructWinValue() override { return formatCoins(calculateWinSum()); }
    engine::String* winLabelFormat(double value);
    void updateWinLabel(bool animated) override;
    void animateWinValueUpdate() override;
    engine::String* rewardStringLorLottery(GameLottery* option) override;

    // ---- Suitcases

    void updateValues(GameLottery* option, engine::MenuItem* item) override;
    void animationFinishedCallback() override;
    bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) override;
    void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) override;
    void loadLayer(LayerType type, int index) override;

private:
    std::vector<engine::Node*> getGlows();
    void activateGlow(const engine::MenuItem* item);
    void countReward();

    double shownWin = 0;
};
