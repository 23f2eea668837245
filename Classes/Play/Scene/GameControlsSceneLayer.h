#pragma once

#include "Classes/Play/Scene/GameDisplaySceneLayer.h"

/// What the player does in a game: he presses the buttons of the control bar and of the pay table, and swipes over the
/// reels to spin them.
class GameControlsSceneLayer : public GameDisplaySceneLayer, public GameControlBarLayerDelegate {
public:
    // ---- When the controls work

    virtual void activateUI();
    virtual void activateUIRestrictedly();
    virtual void deactivateUI();

    // ---- Rounds

    void play() override;
    void autoPlay() override;
    void autoStop() override;
    virtual void setAutoplayEnabled(bool enabled);
    virtual void updateAutoPlay();
    virtual bool areInfiniteAutoplayRoundsEnabled() const;
    void increaseAutoPlayRoundsCount() override;
    void decreaseAutoPlayRoundsCount() override;
    void switchFastPlayMode() override;
    virtual void updateFastPlay();
    virtual float getFastPlaySpeedFactor() const;

    /// The game's reels or board; a swipe over them spins.
    virtual engine::Node* getSpinSwipeSensitiveNode() const = 0;
    virtual bool isLayerWasSwipedForPlay(Direction direction) const { return direction == Direction::Down; }
    bool areSwipeGesturesAllowed() const override;
    float getSwipeGestureMinimumDeltaX() const override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;

    // ---- The bet

    void increaseLines() override;
    void decreaseLines() override;
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxLinesButton() override;
    void pressMaxBetButton() override;

    // ---- The pay table

    void switchPayTableVisibility() override;
    void didPressNextButton() override;
    void didPressPreviousButton() override;
    void didPressBackToGameButton() override;

    // ---- How the control bar looks

    /// Fills the fields: the engine has told its values before there was a bar.
    void didInitializeControlBar() override;
    engine::String* getAutoPlayPanelPlayButtonTitle() override;
    engine::String* getAutoPlayPanelStopButtonTitle() override;
    float getFontModifierForNumberOfDigits(unsigned) override { return 1; }

    // ---- How the buttons sound

    void setAutoplayPanelVisibility(bool visible) override;
    virtual const char* getAutoplayPanelOpenSoundName() const { return "GeneralAutoplayOpenClose.wav"; }
    virtual const char* getAutoplayPanelCloseSoundName() const { return getAutoplayPanelOpenSoundName(); }
    GAME_SOUND(getSoundIncreaseLines, nullptr, "sound for increase lines")
    GAME_SOUND(getSoundDecreaseLines, getSoundIncreaseLines(), "sound for decrease lines")
    GAME_SOUND(getSoundIncreaseBet, getSoundIncreaseLines(), "sound for increase bet")
    GAME_SOUND(getSoundDecreaseBet, getSoundDecreaseLines(), "sound for decrease bet")
    GAME_SOUND(getSoundIncreaseAutoPlayRoundsCount, getSoundIncreaseLines(), "sound for increase autoplay rounds count")
    GAME_SOUND(getSoundDecreaseAutoPlayRoundsCount, getSoundDecreaseLines(), "sound for decrease autoplay rounds count")
    GAME_SOUND(getSoundStopAutoPlay, nullptr, "sound for stop autoplay")
    GAME_SOUND(getSoundOpenPayTable, nullptr, "sound for open pay table")
    GAME_SOUND(getSoundClosePayTable, nullptr, "sound for close pay table")
    GAME_SOUND(getSoundPayTableNextButton, nullptr, "sound for pay table's next button")
    GAME_SOUND(getSoundPayTablePreviousButton, nullptr, "sound for pay table's previous button")

    // ---- The game's idle animations

    virtual void pauseAnimations();
    virtual void resumeAnimationsAfterDelay(float seconds);
    virtual void resumeAnimations(float = 0) {}
    virtual void stopAllAnimations() {}

private:
    /// Tells the player when he is offline.
    bool isOffline();
    bool hasQueuedSpins() const;
    engine::String* getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const;
    bool lazyInfiniteAutoplayRoundsEnabled() const;

    LazyWrapper<bool> infiniteAutoplayRoundsEnabled;
};
