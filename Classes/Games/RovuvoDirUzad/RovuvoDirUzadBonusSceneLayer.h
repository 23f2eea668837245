#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// Three doors. The player picks one, another one opens, and he keeps his door or takes the one that is left. What lies
/// behind it is what the server has marked, whatever he does.
class RovuvoDirUzadBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    BONUS_NODE(engine::Label, DoorsWinLabel, GameLayer, "TagPaths", "WinLabel")
    engine::Label* getWinLabel() const override { return getDoorsWinLabel(); }
    BONUS_NODE(engine::MenuItem, StartGameButton, WelcomeLayer, "TagPaths", "StartGameButton")
    BONUS_NODE(engine::MenuItem, BackToGameButton, CongratulationsLayer, "TagPaths", "BackToGameButton")
    BONUS_NODE(engine::Label, SummaryWinLabel, CongratulationsLayer, "TagPaths", "SummaryWinLabel")
    engine::Label* getCongratulationsWinLabel() const override { return getSummaryWinLabel(); }

    // ---- Doors, from 1 on

    BONUS_NODE(engine::Node, DoorsContainer, GameLayer, "TagPaths", "DoorsContainer")
    /// Has menus with a button for each door.
    BONUS_NODE(engine::Node, GameButtonsContainer, GameLayer, "TagPaths", "GameButtonsContainer")
    void setDoorsButtonsEnable(bool enabled);
    void buttonClickedDoor(engine::Object* button);

    // ---- To keep the door, or to switch

    enum class Choice { Keep, Switch };
    BONUS_NODE(engine::Node, ChangeDesitionNode, GameLayer, "TagPaths", "ChangeDesitionNode")
    /// Has a menu for each door, with a button for each choice.
    BONUS_NODE(engine::Node, GameButtonsContainerConfirm, GameLayer, "TagPaths", "GameButtonsContainerConfirm")
    /// Has what moves beside these buttons, in the same order.
    BONUS_NODE(engine::Node, ButtonAnimationsContainer, GameLayer, "TagPaths", "ButtonAnimationsContainer")
    void setBottomButtonsEnable(int door, Choice choice, bool enabled);
    void stairButtonClicked(engine::Object* button);

    // ---- Sounds

    BONUS_SOUND(getSoundPopupWelcome, "SoundPopupWelcome")
    BONUS_SOUND(getWelcomePopupCloseSound, "WelcomePopupCloseSound")
    BONUS_SOUND(getMusicGameBackground, "MusicGameBackground")
    BONUS_SOUND(getSoundSpeach1intro, "SoundSpeach1intro")
    BONUS_SOUND(getSoundSpeach2DoorPicked, "SoundSpeach2DoorPicked")
    BONUS_SOUND(getSoundSpeach3RevealButtons, "SoundSpeach3RevealButtons")
    BONUS_SOUND(getSoundSpeach4PlayAgain, "SoundSpeach4PlayAgain")
    BONUS_SOUND(getCrownBigWinSound, "CrownBigWinSound")
    BONUS_SOUND(getSoundDoorOpen, "SoundDoorOpen")
    BONUS_SOUND(getSoundDoorLoose, "SoundDoorLoose")
    BONUS_SOUND(getSoundDoorWin, "SoundDoorWin")
    BONUS_SOUND(getPickStairSound, "PickStairSound")
    BONUS_SOUND(getSoundPopupSummary, "SoundPopupSummary")
    BONUS_SOUND(getSoundCounterWin, "SoundCounterWin")
    BONUS_SOUND(getSoundPopupSummaryClose, "SoundPopupSummaryClose")

    void initClickListeners() override;
    void onPrepareUIComplete() override { assignLocalizedStringsToChildLabels(); }
    void onWelcomeScreenShown() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    void onCongratulationButtonPressed() override { playSoundEffect(getSoundPopupSummaryClose()); }

private:
    enum class Stage { Doors, Picked, Offer, Decided };

    void startDoorsClicked(engine::Object*);
    engine::Node* getDoor(int door) const;
    float doorRun(int door, const char* timeline) const;
    void doorOpenRandom(float);
    void revealButtons(float);
    float openChosenDoor();
    void showWin(float) { updateWinValue(); }
    /// What the host says ends what he said before.
    void speak(const engine::String* sound, float delay = 0);

    Stage stage = Stage::Doors;
    int pickedDoor = 1;
    int otherDoor = 2;  // closed, too
    int activations = 0;
    SoundID speech;
};
