#pragma once

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// Ghosts rise from their graves, grow and fly away; some of them are always there. Whichever the player catches is
/// what the server has next: a good one with a prize, or an evil one that costs a life, and whose grave stays empty.
class RazadArOvezBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
    GAME_SETTING(float, getWinValueAnimationDuration, getFloat, 0, "Bonus", "TagPaths", "CongratsPopup",
                 "WinValueAnimationDuration")
    GAME_SETTING(bool, shouldPlayCounterSoundInCongratsPopup, getBool, false, "Bonus", "Constants",
                 "shouldPlayCounterSoundInCongratsPopup")

    // ---- Pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startGameClicked(engine::Object*);
    void onCongratulationScreenShown() override;
    void exitGameClicked(engine::Object* button);
    engine::Label* getWinLabel() const override { return findLabel(getScoreboard(), 3); }
    engine::Label* getLivesLabel() const override { return findLabel(getScoreboard(), 4); }
    engine::Label* getCongratulationsWinLabel() const override { return findLabel(getCongratulationsLayer(), 4); }
    engine::Label* getCongratulationsWinCalculationLabel() const override {
        return findLabel(getCongratulationsLayer(), 5);
    }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override {
        return findLabel(getCongratulationsLayer(), 6);
    }
    engine::String* constructWinCalculateValue() override { return engine::String::create(); }
    engine::String* constructWinCalculateDescriptionValue() override {
        return describeMultipliers("razadarovez", congratsCalculation);
    }

    // ---- The lives are the server's own: nobody picks them

    void sendSettleBonus() override;
    bool shouldRecoverState() const override;

    // ---- Ghosts

    void onGameplayStarted() override;
    void onRoundActivated() override { enableAllGhosts(true); }
    void showSelectionResultAnimation() override;
    /// The game counts it up when the prize arrives.
    void increaseAndUpdateWinValue() override {}

private:
    struct Ghost {
        engine::SpriteMenuItem* button;
        engine::Node* grave;
        engine::Point origin;
        float scale;
        bool isBusy = false;
    };

    engine::Node* getScoreboard() const;
    void ghostClicked(engine::Object* button);
    void runGhost(Ghost& ghost);
    void ghostNextAppear();
    void ghostHasFlown(engine::SpriteMenuItem* button);
    void enableAllGhosts(bool enabled);
    void stopAllGhosts(bool paused);
    engine::Sprite* createGhostResult(const Ghost& ghost, const char* picture, float growth);
    void showGoodGhost(const Ghost& ghost);
    void showBadGhost(const Ghost& ghost);
    void showPrize(engine::Point place);
    void goOn(float);
    void endHaunting(float);
    void updateGhostLives(bool blinks);

    std::vector<Ghost> ghosts;
};
