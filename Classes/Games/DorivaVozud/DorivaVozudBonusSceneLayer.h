#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// Presents under the tree. One of three hats gives the player some lives; then he unwraps boxes, in which there are
/// coins, more lives, or a grinch that takes one.
class DorivaVozudBonusSceneLayer : public PicksBonusSceneLayer {
public:
    void startGameClicked(engine::Object* button);
    void hatClicked(engine::Object* hat);
    void backClicked(engine::Object* button);

    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* box, const GameLottery* option, Opening opening) override;
    bool everyPickCostsALife() const override { return false; }
    /// The pictures of boxes, by their tags.
    static int getBoxTypeIndex(const engine::Node* box);

    engine::Label* getWinLabel() const override { return findLabel(getGameplayOverlayLayer(), 3); }
    engine::Label* getLivesLabel() const override { return findLabel(getGameplayOverlayLayer(), 2); }
    const char* getLivesLabelFormat() const override { return "%lldx"; }
    engine::Label* getCongratulationsWinLabel() const override { return findLabel(getCongratulationsLayer(), 4); }
    engine::Label* getCongratulationsWinCalculationLabel() const override {
        return findLabel(getCongratulationsLayer(), 3);
    }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override {
        return findLabel(getCongratulationsLayer(), 2);
    }
    engine::String* constructWinCalculateDescriptionValue() override;

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;

private:
    /// In the box, as the layout shows it beside the boxes.
    engine::Sprite* addToBox(engine::Node* box, int look) const;
    void openBox(engine::Node* box) const;
    void showFlash(engine::Node* box) const;
    void showWin(engine::Node* box, double value) const;
    void showExtraLives(engine::Node* box, bool isPicked);
    void showGrinch(engine::Node* box) const;
};
