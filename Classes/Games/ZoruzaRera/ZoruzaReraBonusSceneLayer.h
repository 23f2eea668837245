#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// The stairway to heaven. One of three gates gives the player some lives. Then he uncovers figures: an angel leads him
/// to a step of the stairway, a devil takes a life. The step on which he stands at the end is his prize.
class ZoruzaReraBonusSceneLayer : public PicksBonusSceneLayer {
public:
#define STAIRWAY_SOUND(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Bonus", "Sounds", #Name)
    STAIRWAY_SOUND(BackgroundMusic)
    STAIRWAY_SOUND(SoundPopupWelcome)
    STAIRWAY_SOUND(SoundPopup)
    STAIRWAY_SOUND(SoundGatePick)
    STAIRWAY_SOUND(SoundGateReveal)
    STAIRWAY_SOUND(SoundSilhouettePick)
    STAIRWAY_SOUND(SoundAngelPick)
    STAIRWAY_SOUND(SoundDevilPick)
    STAIRWAY_SOUND(SoundDevilBark)
    STAIRWAY_SOUND(SoundStairsHighlighted)
    STAIRWAY_SOUND(SoundFailsLeftCounter)
    STAIRWAY_SOUND(SoundCounterWin)
    STAIRWAY_SOUND(SoundPopupSummary)
#undef STAIRWAY_SOUND

    // ---- The gates

    void startBonusGameClicked(engine::Object* button);
    void heavenlyGateClicked(engine::Object* gate);

    // ---- The figures

    std::vector<engine::Node*> getItems() const override;
    void popupStartButtonClicked(engine::Object* button);
    void silhouetteClicked(engine::Object* item);
    float openItem(engine::Node* item, const GameLottery* option, Opening opening) override;
    float getMissedItemsDuration() const override { return 0; }
    bool everyPickCostsALife() const override { return false; }
    /// Only the last step counts, so it takes the place of the one before.
    double getWinOf(const GameLottery* option) const override;
    /// Whoever asks for it is about to change it, which is heard.
    engine::Label* getLivesLabel() const override;
    const char* getLivesLabelFormat() const override { return "BE CAREFUL, %lld DEMONS WILL END THE GAME."; }

    // ---- The pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onGameplayStarted() override;
    void onStateRecovered() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;
    engine::Label* getCongratulationsWinCalculationLabel() const override { return nullptr; }
    engine::String* constructWinCalculateDescriptionValue() override { return describeMultipliersAsConfigured(); }

private:
    void backgroundOpacityChanging(std::uint8_t opacity) const;
    void handleGameStarted();
    void handleLivesSelection(const engine::Node* gate);
    void showGateValues(int pickedGate) const;
    void allowGateButtonsInteraction(bool allowed) const;
    void fillStairsLabel() const;
    /// Shows who has hidden there. Answers how many seconds it takes.
    float animateAngelOpening(engine::Node* item, const std::string& timeline);
    void animateStairsStep(int step);
    void animateStairsLabel(int step);

    int stairLabelValue = 0;  // that of the step on which the player stands
};
