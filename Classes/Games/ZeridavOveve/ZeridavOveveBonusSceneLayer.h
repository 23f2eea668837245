/*
 * Declares the steeplechase bonus: accessors for its pages, nodes, settings and sounds, and the
 * stages that use them. The accessors come from macros that look things up by key, with a default
 * for the timings and null for the timeline names. The public overrides are the stages; the
 * private methods carry the race from the countdown to the last arrival and report its end.
 */
#pragma once

#include "Classes/Games/Shared/RaceBonusSceneLayer.h"

/// The steeplechase: the player backs one of five riders. There is nothing to win for the last one, whom he never
/// backs.
class ZeridavOveveBonusSceneLayer : public RaceBonusSceneLayer {
public:
    // ---- Pages, and what lies in them

#define STEEPLECHASE(Type, Name, Container) BONUS_NODE(Type, Name, Container, "TagPath", #Name)
    // The three pages are found from the layout container, the other nodes from within their page.
    // STEEPLECHASE uses the accessor's name as the key as well, so renaming one also changes what
    // is looked up.
    BONUS_NODE(engine::Node, WelcomeLayer, LayoutContainerLayer, "TagPath", "Pages", "WelcomeLayer")
    BONUS_NODE(engine::Node, GameLayer, LayoutContainerLayer, "TagPath", "Pages", "GameLayer")
    BONUS_NODE(engine::Node, CongratulationsLayer, LayoutContainerLayer, "TagPath", "Pages", "CongratulationsLayer")
    STEEPLECHASE(engine::MenuItem, StartButton, WelcomeLayer)
    STEEPLECHASE(engine::Node, LabelsContainerWP, WelcomeLayer)
    STEEPLECHASE(engine::Node, StaticPlacesLabelsContainer, WelcomeLayer)
    STEEPLECHASE(engine::Node, ParentLabelsContainerWP, WelcomeLayer)
    STEEPLECHASE(engine::Node, FlagsCCB, GameLayer)
    STEEPLECHASE(engine::Node, MotivationLabelCCB, GameLayer)
    STEEPLECHASE(engine::Label, RaceStartedLabel, GameLayer)
    STEEPLECHASE(engine::Label, YouWinMotivationLabel, GameLayer)
    STEEPLECHASE(engine::Node, ButtonRidersContainerNode, GameLayer)
    STEEPLECHASE(engine::Node, StaticRidersNode, GameLayer)
    STEEPLECHASE(engine::Node, RidersAnimationNode, GameLayer)
    STEEPLECHASE(engine::Node, RidersWinAnimationNode, GameLayer)
    STEEPLECHASE(engine::Node, CountdownCCB, GameLayer)
    STEEPLECHASE(engine::Node, WinnerLinesContainer, GameLayer)
    STEEPLECHASE(engine::Node, FinishNode, GameLayer)
    STEEPLECHASE(engine::Node, RewardLabelsContainer, GameLayer)
    STEEPLECHASE(engine::MenuItem, CollectButton, CongratulationsLayer)
    STEEPLECHASE(engine::Label, WinAmountLabel, CongratulationsLayer)
#undef STEEPLECHASE

    // ---- Settings

#define STEEPLECHASE_SECONDS(missing, key) \
    GAME_SETTING(float, get##key, getFloat, missing, "Bonus", "AnimationParameters", #key)
    STEEPLECHASE_SECONDS(1, CongratsWinIncreaseDuration)
    STEEPLECHASE_SECONDS(0, RaceStartDelay)
    STEEPLECHASE_SECONDS(0, HorseRaceDurationValue)
#undef STEEPLECHASE_SECONDS
#define STEEPLECHASE_TIMELINE(key) \
    GAME_SETTING(engine::String*, get##key, getString, nullptr, "Bonus", "Timelines", #key)
    // With the rider's number.
    STEEPLECHASE_TIMELINE(RiderRunLoopTimelineName)
    STEEPLECHASE_TIMELINE(RiderWinLoopTimelineName)
    STEEPLECHASE_TIMELINE(YouWinLabelTimelineName)
#undef STEEPLECHASE_TIMELINE
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundEffect_Welcome, "SoundEffect_Welcome")
    BONUS_SOUND(getSoundEffect_WelcomeStart, "SoundEffect_WelcomeStart")
    BONUS_SOUND(getSoundEffect_SelectHorse, "SoundEffect_SelectHorse")
    BONUS_SOUND(getSoundEffect_StartRace, "SoundEffect_StartRace")
    BONUS_SOUND(getSoundEffect_Summary, "SoundEffect_Summary")
    BONUS_SOUND(getSoundEffect_SummaryCounter, "SoundEffect_SummaryCounter")
    BONUS_SOUND(getSoundEffect_SummaryClose, "SoundEffect_SummaryClose")

    // ---- The course

    int getWorstPlace() const override { return 1; }
    int getSelectRiderPlace() const { return getPlaceOfChosen(); }
    void handleInitialization() override;
    void showWelcomePopup() override;
    // Acts only while the welcome page is visible.
    void startClicked(engine::Object*);
    void handleInteractions() override;
    // Expects the tapped button itself, since the rider is read from its tag.
    void riderSelected(engine::Object* button);
    void handleAnimations() override;
    void showSummaryPopup() override;
    // Acts only while the summary page is visible.
    void collectClicked(engine::Object*);

private:
    void fillMultiplierLabelsForWelcomPopup();
    // The float is there because scheduleOnce() calls with one; it is not used, nor in the two
    // methods that end a stage.
    void handleGameStartedWithDelay(float);
    // Place 0 is the last one and racersCount - 1 the winner, here and in arrive().
    void runTo(int rider, int place);
    void arrive(int rider, int place);
    void animateYouWinLabel();
    void finishRace(float) { didHandleInteractions(nullptr); }
    void endAnimations(float) { didHandleAnimations(nullptr); }

    // Negative until a rider is chosen. Nothing sets it back, so one object serves for one race.
    int selectedRider = -1;
};
