#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// What one of three leprechauns has under his hat is the number of picks. Then the player looks into pots of gold.
class ZaderaveziVazaBonusSceneLayer : public PicksBonusSceneLayer {
public:
    void startGameClicked(engine::Object* button);
    void leprechaunClicked(engine::Object* button);
    void exitGameClicked(engine::Object* button);

    // ---- Pots

    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* button, const GameLottery* option, Opening opening) override;
    float getMissedItemsDuration() const override { return 3.5f; }
    /// The reward counts when it has arrived.
    void increaseAndUpdateWinValue() override {}

    // ---- Pages and texts

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    engine::Label* getWinLabel() const override;
    engine::Label* getLivesLabel() const override;
    engine::Label* getCongratulationsWinLabel() const override { return findLabel(getCongratulationsLayer(), 4); }
    engine::Label* getCongratulationsWinCalculationLabel() const override {
        return findLabel(getCongratulationsLayer(), 5);
    }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override {
        return findLabel(getCongratulationsLayer(), 6);
    }
    engine::String* constructWinCalculateDescriptionValue() override;

private:
    std::vector<engine::Node*> getLeprechauns() const;
    engine::Node* getScoreboard() const;
    void showNumber(engine::Node* leprechaun, const GameLottery* option, bool isChosen) const;
    void showOtherNumbers(float);
    void sendReward(float);
    void countReward();
    void grayPot(float);

    int chosen = -1;  // of the leprechauns
};
