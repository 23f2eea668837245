#pragma once

#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"

/// Five eggs on each branch: one of them is opened, until one holds no prize.
class RezEvaroBonusSceneLayer : public BaseSelectionBonusWithFixedOptionsSceneLayer {
public:
    void inflatePagesToLayers() override;

    // ---- The way through the game

    void showLaunchAnimation() override;
    void onWellcomeScreenShown() override;
    void onGameplayScreenShown() override;
    void animateSelectionResult() override;
    void animateStepExit() override;
    void animateStepEnter() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;

    engine::String* constructWinValue() override;
    engine::String* constructTotalWinValue() override;

    // ---- The egg of a page whose lid opens; the pages that there are have none

    void showEggAnimation(engine::Layer* page, float delay);
    void showEggCloseAnimation(engine::Layer* page, float delay);
    /// While the lid is open.
    PLAIN_OBJECT(engine::Action, TopEggSideMoveAction)

private:
    /// Where stars twinkle, and when.
    struct Stars {
        engine::Point middle;
        engine::Size area;
        float maxScale;
        bool forever;
        float baseDelay;
        int delaySteps;
    };

    void launchAnimationComplete(float);
    void showResultForUnselectedItems(float);
    void forgetTopEggSideMoveAction(float) { setTopEggSideMoveAction(nullptr); }
    void showEggLayerAppearAnimationAnimation(engine::Layer* page);
    void showPaperParkAppearAnimation(engine::Node* node, float offset) const;
    void showBird();
    void showSelectionResultAnimation(const GameLottery* option);
    void breakEgg(engine::Node* egg, bool withBird) const;
    void showSelectionTextAnimation(const engine::Node* egg, const GameLottery* option);
    void showSelectionLightAnimation(const engine::Node* egg);
    void showSelectionBoomAnimation(engine::Node* egg);
    static void showStarAnimation(engine::Node* parent, const Stars& stars);
};
