#pragma once

#include "Classes/Features/SpecialBonus/RouletteWheelSprite.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

class ZodizU3DuvevBonusWheelSprite;

/// The machine turns over, and on its back is a prize wheel. Each step is a spin of it; a single one starts by itself.
class ZodizU3DuvevBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer, public RouletteWheelSpriteDelegate {
public:
    // ---- The wheel

    BONUS_NODE(engine::Node, WheelNode, GameLayer, "Wheel", "TagPaths", "WheelNode")
    BONUS_NODE(engine::Sprite, ArrowSprite, GameLayer, "Wheel", "TagPaths", "ArrowSprite")
    /// Around it.
    BONUS_NODE(engine::Node, WheelLayer, GameLayer, "Wheel", "TagPaths", "WheelLayer")
    /// In each of its nodes there is one for each sector, from 1 on.
    BONUS_NODE(engine::Node, WheelSectorLabelsContainer, GameLayer, "Wheel", "TagPaths", "WheelSectorLabelsContainer")
    /// The same, for the light on the sector that has won.
    BONUS_NODE(engine::Node, SectorWinAnimationContainer, GameLayer, "Wheel", "TagPaths", "SectorWinAnimationContainer")
    int numberOfSectors() const override { return 16; }
    void spinningFinished() override;

    // ---- The win

    BONUS_NODE(engine::Node, WinAnimationNode, GameLayer, "Wheel", "TagPaths", "WinAnimationNode")
    BONUS_NODE(engine::Node, WinAnimationLabelLayer, GameLayer, "Wheel", "TagPaths", "WinAnimationLabelLayer")
    BONUS_NODE(engine::Label, WinAnimationLabel, GameLayer, "Wheel", "TagPaths", "WinAnimationLabel")
    BONUS_NODE(engine::Label, FreeSpinsLabel, GameLayer, "Wheel", "TagPaths", "FreeSpinsLabel")
    BONUS_NODE(engine::Label, TotalWinStaticLabel, GameLayer, "Wheel", "TagPaths", "TotalWinStaticLabel")
    engine::Label* getWinLabel() const override { return findLabel(getGameLayer(), 5000); }

    // ---- The welcome, for several spins or for one

    BONUS_NODE(engine::Node, BigBonusLabelsContainer, WelcomeLayer, "Wheel", "TagPaths", "BigBonusLabelsContainer")
    BONUS_NODE(engine::Node, OneBonusLabelsContainer, WelcomeLayer, "Wheel", "TagPaths", "OneBonusLabelsContainer")
    BONUS_NODE(engine::Node, ButtonStartMenu, WelcomeLayer, "Wheel", "TagPaths", "ButtonStartMenu")
    BONUS_NODE(engine::Node, StartLabel, WelcomeLayer, "Wheel", "TagPaths", "StartLabel")
    BONUS_NODE(engine::MenuItem, BackToGameButton, CongratulationsLayer, "Wheel", "TagPaths", "BackToGameButton")

    // ---- The machine that turns over

    /// Has a sprite for each symbol of the spin that has won the bonus.
    BONUS_NODE(engine::Node, MockSlotMachineIconsContainer, AnimationLayer, "Wheel", "TagPaths",
               "MockSlotMachineIconsContainer")
    /// Has the machine's two sides.
    BONUS_NODE(engine::Node, MockSlotMachineAnimationContainer, AnimationLayer, "Wheel", "TagPaths",
               "MockSlotMachineAnimationContainer")

    GAME_SETTING(engine::String*, getBonusDefaultTimeline, getString, nullptr, "Bonus", "Timelines",
                 "BonusDefaultTimeline")
    GAME_SETTING(engine::String*, getBonusAppearTimeline, getString, nullptr, "Bonus", "Timelines",
                 "BonusAppearTimeline")
    GAME_SETTING(engine::String*, getBonusDisappearTimeline, getString, nullptr, "Bonus", "Timelines",
                 "BonusDisappearTimeline")
    GAME_SETTING(engine::String*, getBonusWinInBigBonusTimeline, getString, nullptr, "Bonus", "Timelines",
                 "BonusWinInBigBonusTimeline")
    GAME_SETTING(engine::String*, getBonusWinInSmallBonusTimeline, getString, nullptr, "Bonus", "Timelines",
                 "BonusWinInSmallBonusTimeline")
    GAME_SETTING(engine::String*, getBonusLoseTimeline, getString, nullptr, "Bonus", "Timelines", "BonusLoseTimeline")

    void createGUI() override;
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void recoverWinValue() override;
    void onWelcomeScreenShown() override;
    void onWelcomeScreenHidden() override;
    void onCongratulationScreenShown() override;

private:
    bool isSingleSpin() const { return getStepsCount() < 2; }
    void showBonus(float);
    void didShowBonus();
    void hideBonus(float);
    void leave() { exitGame(); }
    void leaveWelcome(float) { hideWelcomePage(); }
    void showSummary(float) { showCongratulationsPage(); }
    void backToReelsClicked(engine::Object*);
    void turnMachineOver(float);
    void setMockSlotMachineIcons();

    void startWheelSpinning(float);
    void stopWheelSpinning(float);
    void writeSectorValues();
    /// From 1 on.
    int getSector(const GameLottery* option) const;
    /// Answers its seconds.
    float showWinAnimation();
    void showWinOfSpin(float);
    void showTotal();

    WeakPointer<ZodizU3DuvevBonusWheelSprite> wheel;
};
