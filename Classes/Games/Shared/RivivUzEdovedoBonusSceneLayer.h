/*
 * Declares a bonus wheel that its base class takes through initialization, welcome, spin and
 * summary. Nodes, sounds and durations come from the configuration, with the values given here for
 * missing entries. Timers and timeline callbacks carry control from one step to the next.
 * setWheelSectorValues() has to run before the spin, because it sets winSectorIndex, which places
 * the wheel and picks the highlight.
 */
#pragma once

#include "Classes/Play/Bonus/SingleOptionBonusSceneLayer.h"

/// A wheel of sectors with what the game's bonus can pay. It spins by itself and stops at what the server has chosen.
class RivivUzEdovedoBonusSceneLayer : public SingleOptionBonusSceneLayer {
public:
// One word serves as the getter's name and as the configuration key: WHEEL_NODE(NeedleCCB) gives
// getNeedleCCB() and looks under "NeedleCCB".
#define WHEEL_NODE(Name) BONUS_NODE(engine::Node, Name, LayoutContainerLayer, "TagPath", #Name)
    WHEEL_NODE(SpinContainerCCB)
    WHEEL_NODE(NeedleCCB)
    WHEEL_NODE(SpinLightsCCB)
    WHEEL_NODE(WinLightsAnimationCCB)
    WHEEL_NODE(WheelSectorLabelsContainer)
    WHEEL_NODE(ColorSectorsBG)
#undef WHEEL_NODE

    GAME_SETTING_FIXED(engine::String*, getDefaultTimelineName, getString, engine::String::create("Default Timeline"),
                       "Bonus", "Timelines", "DefaultTimelineName")
    GAME_SETTING_FIXED(int, getSectorsCount, getInt, 16, "Bonus", "SectorsCount")
    GAME_SETTING_FIXED(engine::String*, getRewardValuePrefix, getString, engine::String::create("x"), "Bonus",
                       "RewardValuePrefix")
#define WHEEL_DELAY(getter, missing, key) GAME_SETTING(float, getter, getFloat, missing, "Bonus", "Delays", key)
    WHEEL_DELAY(getDelayBeforeSummaryPopup, 1, "DelayBeforeSummaryPopup")
    GAME_SETTING_FIXED(float, getCongratsWinIncreaseDuration, getFloat, 1, "Bonus", "CongratulationPage",
                       "CongratsWinIncreaseDuration")
    WHEEL_DELAY(getSlowingWheelSpinDuration, 0.6f, "SlowingWheelSpinDuration")
    /// Sectors that pass while the wheel slows down.
    WHEEL_DELAY(getNumberOfStepToRotateBeforeWin, 10, "NumberOfStepToRotateBeforeWin")
    /// The time before the wheel spins.
    WHEEL_DELAY(getStateCompletionDuration, 7, "StateCompletionDuration")
    WHEEL_DELAY(getSoundVoiceOverDelay, 1, "SoundVoiceOverDelay")
    WHEEL_DELAY(getSoundBeepsDelay, 5, "SoundBeepsDelay")
#undef WHEEL_DELAY
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundEffect_Voice_Over, "SoundEffect_Voice_Over")
    BONUS_SOUND(getSoundEffect_Beeps, "SoundEffect_Beeps")
    BONUS_SOUND(getSoundEffect_Wheel_Spinning, "SoundEffect_Wheel_Spinning")
    BONUS_SOUND(getSoundEffect_Win, "SoundEffect_Win")
    BONUS_SOUND(getSoundEffect_SummaryPopup, "SoundEffect_SummaryPopup")
    BONUS_SOUND(getSoundEffect_ReelStop, "SoundEffect_ReelStop")

    void handleInitialization() override;
    void showWelcomePopup() override;
    void handleInteractions() override;
    void showSummaryPopup() override;
    engine::String* getSummaryPopupWinAmountString() override;
    engine::String* getSummaryPopupWinFormulaString() override { return engine::String::create(); }
    engine::String* getSummaryPopupWinFormulaDescriptionString() override { return engine::String::create(); }

    /// Writes what each sector pays, one character a label, and finds the one that wins.
    void setWheelSectorValues();
    void runSlowingWheelSpinAnimation();
    // Does nothing while winSectorIndex is negative.
    void setWheelAtWinSector();
    void didWheelSpinFinish(float = 0);
    // Turns the intermediate values of the count in the summary popup into text.
    engine::String* wrapperForSummaryPopupWinAmountString(double value) { return formatWin(value); }

protected:
    void fillSummaryPopup(LayoutPopupLayer* popup) override;

private:
    // Ends the welcome as well as the spin, each after its own delay.
    void leaveState(float) { handleStateCompletion(); }
    void hideSectorLabels(float) { hidePage(getWheelSectorLabelsContainer()); }
    void runSummaryTimeline(float);
    // 16 sectors give 22.5 degrees. A configured count of 0 or less is taken as 1, which avoids a
    // division by zero.
    float getSectorAngle() const { return 360.0f / static_cast<float>(std::max(getSectorsCount(), 1)); }
    /// A node without the timeline stays as it is.
    void runDefaultTimeline(engine::Node* node) const;

    // Counts from 0 through all groups; -1 until an option's id equals that of the bonus.
    int winSectorIndex = -1;
    // Set when the popup is filled. It does not keep the layer alive, so the delayed timeline
    // checks it first.
    WeakPointer<engine::Node> summary;
};
