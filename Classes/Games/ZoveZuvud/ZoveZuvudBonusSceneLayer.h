#pragma once

#include "Classes/Games/Shared/LevelButtonsBonusSceneLayer.h"

/// Telephones on five floors, up to the house on the hill: each call that wins puts a line through to the next floor.
class ZoveZuvudBonusSceneLayer : public LevelButtonsBonusSceneLayer {
public:
    ZoveZuvudBonusSceneLayer()
        : LevelButtonsBonusSceneLayer("zovezuvud", {.untilOthersOpen = 0.1f,
                                                    .untilSummary = 3.3f,
                                                    .untilNextStep = 0.2f,
                                                    .levelPulse = 0,
                                                    .untilTotal = 1.1f,
                                                    .totalDuration = 1}) {}

    // ---- Telephones: those of the floor in play, unless another one is asked for

    engine::Node* getItemsContainer() const override;
    std::vector<engine::Node*> getItems(int level) const;
    using LevelButtonsBonusSceneLayer::getItems;
    /// Another one for the telephone that was picked.
    engine::Label* getRewardValueLabel(int item) const override;
    engine::String* getRewardText(const GameLottery* option) const override;
    float animateItem(int item, const GameLottery* option, bool isTouched) override;
    void enableAllItems(bool enabled) override;

    // ---- Pages

    engine::Menu* getWelcomeMenu() const override;
    engine::Menu* getCongratulationsMenu() const override;
    engine::Label* getCongratulationsWinLabel() const override;
    void onWelcomeScreenShown() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onStateRecovered() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;

private:
    int getLevel() const { return getStepIndex(getBonusStep()); }
    void dim(const engine::Node* item, std::uint8_t opacity) const;
    void lightWire(int level, const char* timeline) const;
    float lightHouse(int item) const;
};
