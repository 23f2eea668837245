#pragma once

#include "Classes/Games/Shared/ItemPickBonusSceneLayer.h"

/// Five chambers of a temple. In each the player touches one of five idols: with a treasure behind it, the door to the
/// next chamber opens. Otherwise the temple falls in, as it does after the last chamber.
class VoriraVuzadiBonusSceneLayer : public ItemPickBonusSceneLayer {
public:
    VoriraVuzadiBonusSceneLayer()
        : ItemPickBonusSceneLayer({.untilOthersOpen = 1.5f,
                                   .untilSummary = 5,
                                   .untilNextStep = 5.5f,
                                   .levelPulse = 0,
                                   .untilTotal = 3.8f,
                                   .totalDuration = 1}) {}

    // ---- Items

    engine::Node* getItemsContainer() const override { return getGameLayer()->getChildByTag(1); }
    engine::Label* getRewardValueLabel(int item) const override;
    float animateItem(int item, const GameLottery* option, bool isTouched) override;
    engine::String* getRewardText(const GameLottery* option) const override;
    const char* getWinPrefix() const override { return ""; }
    bool needsOptionForEachItem() const override { return false; }
    std::vector<engine::MenuItem*> getAllItemButtons() const override;

    // ---- The course

    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onWelcomeScreenShown() override;
    void onWelcomeScreenHidden() override;
    void onCongratulationScreenShown() override;
    void showCongratulationsPage() override;
    engine::Label* getWinLabel() const override { return findLabel(getAnimationLayer(), 5000); }
    int countTreasures() const;

private:
    bool isLastStep() const;
    void activateBonusStep(int chamber);
    void updateItemsTint(int chamber) const;
    void showTreasure(int chamber);
    void animateTreasureFlying(int chamber, float duration, float delay);
    void animateDoorOpening(float duration, float delay) const;
    void animateDoorClosing(float duration) const;
    void letTempleFallIn(float delay);
};
