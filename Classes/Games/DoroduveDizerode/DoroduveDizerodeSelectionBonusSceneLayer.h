/*
 * Declares the scene of a chest-picking bonus as a set of hooks over a base class that leads
 * through welcome, steps and congratulations. The private methods work on the page of the current
 * step, except for the map and the title, which lie on the background.
 */
#pragma once

#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"

/// Five chests on each page. Those with a treasure add a piece to a map, until one is empty.
class DoroduveDizerodeSelectionBonusSceneLayer : public BaseSelectionBonusWithFixedOptionsSceneLayer {
public:
    // Found by tag in inflatePagesToLayers, so it can't be used before that has run.
    PLAIN_OBJECT(engine::Label, CurrentStepTitle)

    AbstractInterfaceProvider* createInterfaceProvider() override;
    void inflatePagesToLayers() override;
    /// Closed, full and empty.
    int getOptionStatesCount() const override { return 3; }
    void resetCurrentGameplayPage() override;
    void onInitialized() override;

    void onEnter() override;
    void onWellcomeScreenShown() override;
    void onGameplayScreenShown() override;
    void animateSelectionResult() override;
    void animateStepExit() override;
    void animateStepEnter() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;

private:
    // The order differs from that of the tags in the layout; getChest translates between them.
    enum class Chest { Closed, Full, Empty };
    // Null if the page has no such picture, so callers check.
    engine::Node* getChest(int option, Chest state) const;
    void showChest(int option, Chest state) const;
    void openChest(const GameLottery* option);
    void openOtherChests(float);
    void showSmoke(engine::Point place);
    void showMapAnimation();
    void updateTitleForCurrentBonusStep();
};
