#pragma once

#include "Classes/Games/Shared/ItemPickBonusSceneLayer.h"

/// The henhouse. On each level the player disturbs one hen; she lays an egg with a multiplier, or ends the game, and
/// the others show what they sat on. The best eggs of a level are of gold.
class VovuZoruvaBonusSceneLayer : public ItemPickBonusSceneLayer {
public:
    VovuZoruvaBonusSceneLayer()
        : ItemPickBonusSceneLayer(
              {.untilOthersOpen = 0.5f, .untilSummary = 3.2f, .untilNextStep = 2.9f, .levelPulse = 0.2f}) {}

    // ---- The hens. Each has a cage and a button

    engine::Node* getItemsContainer() const override;
    engine::Label* getRewardValueLabel(int hen) const override { return findLabel(getRewardValueNode(hen), 2); }
    engine::String* getRewardTimeline(bool isTouched) const override;
    engine::String* getRewardText(const GameLottery* option) const override;
    void enableAllItems(bool enabled) override;
    float animateItem(int hen, const GameLottery* option, bool isTouched) override;
    bool isMegaWin(const GameLottery* option) const;
    void setEggVisible(int hen, const GameLottery* option);
    /// New ones take the places of those that have flown up.
    void renewChickens(float duration);

    // ---- Pages

    engine::Label* getWinLabel() const override { return getHUDLabel(31); }
    engine::Label* getLevelLabel() const override { return getHUDLabel(32); }
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override;
    engine::String* constructWinAmountValue(double value) { return formatWin(value); }

private:
    engine::Label* getHUDLabel(int tag) const;
    engine::Node* getChicken(int hen) const { return getItemPart(hen, 2); }
    engine::Node* getRickWithEgg(int hen) const { return getItemPart(hen, 1); }
    engine::Node* getEggContainer(int hen) const;
};
