#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The wheel of the sun comes from its place beside the reels and grows. It spins once for each round; the player only
/// watches what that brings. Then it goes back. Behind it stands the machine as it won the bonus.
///
/// The wheel has eight sectors, counted clockwise from the top one, with the tags 0 to 7. An option's name ends in its
/// sector's number, from 1 on. What turns is the face, whose lower end points to the sector.
class DevorOvovaBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    // ---- Pages

    BONUS_PAGE(ShadeLayer)
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    /// The wheel grows first.
    void showWelcomePage() override;
    void onWelcomeScreenShown() override;
    void onWelcomeScreenHidden() override;
    void onWelcomeButtonPressed() override { playSoundEffect(getSoundEffect_WelcomeStart()); }
    /// After a restart, too.
    void startGameplay() override;
    void onCongratulationScreenShown() override;
    void onCongratulationButtonPressed() override { playSoundEffect(getSoundEffect_SummaryClose()); }

    // ---- Rounds

    void startNewRound();
    void startWheelSpinning();
    void onWheelSpinningStopped();
    void onRoundFinished();
    int getTotalRounds() const { return getStepsCount(); }
    int getCurrentRoundIndex() const { return std::max(0, getStepIndex(getBonusStep())); }
    void updateRoundsCountdownLabel();
    void updateTotalWinLabel();
    void setCellsRewardValuesForCurrentRound();
    /// The option's sector from 0 on, or -1.
    static int getLotteryOrderIndex(const GameLottery* option);
    /// Null for none.
    engine::Node* getWheelCell(const GameLottery* option) const;
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    engine::Label* getCongratulationsWinLabel() const override { return getRewardLabel(); }

    // ---- Nodes

#define WHEEL_NODE(Type, Name, Container) BONUS_NODE(engine::Type, Name, Container, "TagPaths", #Name)
    WHEEL_NODE(Node, FakeSlotMachinePlaceholder, BackgroundLayer)
    WHEEL_NODE(Node, BackgroundShadeCCB, BackgroundLayer)
    WHEEL_NODE(Node, WelcomePopupCCB, WelcomeLayer)
    WHEEL_NODE(Node, WelcomeSingleRoundNode, WelcomePopupCCB)
    WHEEL_NODE(Node, WelcomeMultipleRoundsNode, WelcomePopupCCB)
    WHEEL_NODE(Label, WelcomeRoundsAmountLabel, WelcomePopupCCB)
    WHEEL_NODE(Node, SummaryPopupCCB, CongratulationsLayer)
    WHEEL_NODE(Label, RewardLabel, SummaryPopupCCB)
    WHEEL_NODE(Label, PlayedRounsLabel, SummaryPopupCCB)  // has a place for their number
    /// Where the wheel stands in the game.
    WHEEL_NODE(Node, GameWheelModelNode, GameLayer)
    WHEEL_NODE(Node, WheelCCB, GameLayer)
    WHEEL_NODE(Node, WheelSunCCB, WheelCCB)
    WHEEL_NODE(Node, WheelFrameCCB, WheelCCB)
    WHEEL_NODE(Node, WheelFaceCCB, WheelCCB)
    WHEEL_NODE(Node, WheelCellsNode, WheelCCB)
    /// Its child 1 has the labels 1 and 2: what was won, and how much that is.
    WHEEL_NODE(Node, RoundRewardLabelCCB, GameLayer)
    WHEEL_NODE(Label, TotalWinLabel, GameLayer)
    WHEEL_NODE(Label, RoundsCountdownLabel, GameLayer)
    WHEEL_NODE(Node, RoundsCountdownBar, GameLayer)
#undef WHEEL_NODE
    /// In a sector: the node with its labels.
    GAME_SETTING(engine::Array*, getWheelCellLabelsNodeTagPath, getTagPath, nullptr, "Bonus", "TagPaths",
                 "WheelCellLabelsNodeTagPath")

    // ---- Settings

    /// The higher, the shorter a spin is.
    GAME_SETTING(float, getWheelMaxSpeed, getFloat, 0.1f, "Bonus", "RoundAnimationParameters", "WheelMaxSpeed")
    /// Whole turns before it stops.
    GAME_SETTING(int, getSpeedNumber, getInt, 3, "Bonus", "RoundAnimationParameters", "SpeedNumber")
    GAME_SETTING(float, getFirstRoundStartDelay, getFloat, 3, "Bonus", "RoundAnimationParameters",
                 "FirstRoundStartDelay")
    GAME_SETTING(float, getBackgroundMusicDelay, getFloat, 0.1f, "Bonus", "BackgroundMusicDelay")
#define WHEEL_TIMELINE(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Bonus", "Timelines", #Name)
    WHEEL_TIMELINE(DefaultTimeline)
    WHEEL_TIMELINE(AppearingTimeline)
    WHEEL_TIMELINE(DisappearingTimeline)
    WHEEL_TIMELINE(WinningTimeline)
    WHEEL_TIMELINE(HighlightingTimeline)
#undef WHEEL_TIMELINE

    // The machine of the game.
    GAME_SETTING(engine::Size, getIconSize, getSize, engine::Size(), "Game", "SlotMachine", "IconSize")
    GAME_SETTING(engine::Size, getSlotMachineSize, getSize, engine::Size(), "Game", "SlotMachine", "SlotMachineSize")
    GAME_SETTING(engine::Point, getSlotMachinePosition, getPoint, engine::Point(), "Game", "SlotMachine",
                 "SlotMachinePosition")
    GAME_SETTING(int, getReelsCount, getInt, 0, "Game", "Line drawer", "amount of reels")
    GAME_SETTING(int, getRowsCount, getInt, 0, "Game", "Line drawer", "amount of visible rows")

    BONUS_SOUND(getBonusBackgroundMusic, "BonusBackgroundMusic")
    BONUS_SOUND(getBonusBackground2ndMusic, "BonusBackground2ndMusic")
    BONUS_SOUND(getBonusBackgroundLastMusic, "BonusBackgroundLastMusic")
    BONUS_SOUND(getSoundEffect_Welcome, "SoundEffect_Welcome")
    BONUS_SOUND(getSoundEffect_WelcomeStart, "SoundEffect_WelcomeStart")
    BONUS_SOUND(getSoundEffect_Summary, "SoundEffect_Summary")
    BONUS_SOUND(getSoundEffect_SummaryCounter, "SoundEffect_SummaryCounter")
    BONUS_SOUND(getSoundEffect_SummaryClose, "SoundEffect_SummaryClose")
    BONUS_SOUND(getSoundEffect_WheelSpin, "SoundEffect_WheelSpin")
    BONUS_SOUND(getSoundEffect_BetterLuck, "SoundEffect_BetterLuck")
    BONUS_SOUND(getSoundEffect_Win, "SoundEffect_Win")
    BONUS_SOUND(getSoundEffect_Win1, "SoundEffect_Win1")
    BONUS_SOUND(getSoundEffect_GameOver, "SoundEffect_GameOver")

private:
    void initFakeSlotMachine();
    void initWelcomePopup();
    void setPopupVisible(engine::Node* popup, bool visible);
    /// Without a wheel it arrives at once.
    void moveWheel(const engine::Rect& place, engine::String* timeline, engine::CallSelector arrived);
    void onWheelAppearingAnimationFinished();
    void highlightCells(int sector);
    void leaveWithWheel(engine::Object* = nullptr);
    void showReward();
    void flyReward();
    void hideReward();
    void playMusic(const engine::String* name);
    void startBackgroundMusic(float) { playMusic(getBonusBackgroundMusic()); }
    void startRounds(float);

    engine::Rect smallWheel, largeWheel;
    int previousStop = 0;
    bool isFirstWin = true;
    bool hasGrown = false;
};
