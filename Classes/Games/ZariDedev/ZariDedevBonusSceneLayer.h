/*
 * Declares a bonus in which the first step settles the cat and the further steps work on it. The
 * base class calls in through the overridden methods, and both startGameplay and
 * onBonusStepActivated end in activateBonusStep, which opens a step for picking.
 */
#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The player chooses a cat, and dresses it: in each further step he picks something from one of the stands.
class ZariDedevBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    // ---- Pages

    BONUS_PAGE(GameStepItemsLayer)
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onCongratulationScreenShown() override;

    // ---- Cats and stands, from 0 on

    bool isCatChoosingStep() const { return getStepIndex(getBonusStep()) == 0; }
    engine::SpriteMenuItem* getCatButton(int index) const { return getButton(firstCat, index); }
    engine::SpriteMenuItem* getStandButton(int index) const { return getButton(firstStand, index); }
    engine::SpriteMenuItem* getSelectedCatButton() const { return getCatButton(chosenCat); }
    void lotterySelectionButtonClicked(engine::Object* button);

    // ---- Steps

    void onWelcomeScreenShown() override { lockGameGUI(); }
    void startGameplay() override;
    void onBonusStepActivated() override { activateBonusStep(getStepIndex(getBonusStep())); }

private:
    // Tags run on from these: stands have 501 to 505, cats 511 to 515. A larger itemsCount needs
    // more nodes with tags in each group, and beyond 10 the stands would run into the cats.
    static constexpr int firstCat = 511, firstStand = 501, itemsCount = 5;

    engine::SpriteMenuItem* getButton(int first, int index) const;
    void lockGameGUI();
    void unlockGameGUIForStep(int step);
    void animateStandButtons(bool animated);

    void handleStepAnimations(int step, int picked, bool animated);
    void showLotteryWinDisplayingAnimation(int step, int item, const GameLottery* option, float delay);
    void setCatSkipped(int cat, bool animated);
    void showSleep(int cat);

    void activateBonusStep(int step);
    void showStandCurtainsDisappearingAnimation();
    void showStepPawMovingAnimation(int step);

    // Set by step 0; -1 means no cat yet, for which getSelectedCatButton gives null.
    int chosenCat = -1;
};
