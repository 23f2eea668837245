/*
 * Declares the feature's settings together with the state and steps of its animation. The settings
 * getters carry defaults, so the show has its timing even where the configuration says nothing. A
 * scene takes the actions from getRoundActions, and willStartNewRound clears the result of the
 * round before; in between, hasBestKiss tells whether the action found cells to turn wild.
 */
#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

// A forward declaration is enough, as only a reference is kept here.
class ZivedozOzeziSceneLayer;

/// The best kiss. Its symbols turn round and show a couple in their mirrors, and lips fly from there to the symbols
/// that the server has turned wild.
class BestKiss : public ConfiguredPart {
public:
    // The scene goes to the base class. The game is kept by reference and has to outlive this
    // object, scheduled animations included.
    BestKiss(ConfigurableSlotMachineBasedSceneLayer* scene, ZivedozOzeziSceneLayer& game);

// Each getter reads below "Game", "BestKissBonusFeature"; the trailing arguments are the rest of
// the path, such as "Audio" and a key. Both macros end with the settings.
#define KISS_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "BestKissBonusFeature", __VA_ARGS__)
// Wraps the default in a String, so text getters have one to return when the key is missing.
#define KISS_TEXT(getter, missing, ...) \
    KISS_SETTING(engine::String*, getter, getString, engine::String::create(missing), __VA_ARGS__)
    KISS_TEXT(getBestKissPayRule, "RandomWildTrigger", "PayRule")

    // ---- The mirrors

    /// By number, from 0 on.
    KISS_TEXT(getBestKissMirrorName, "bestKiss%04d.png", "MirrorName")
    KISS_SETTING(int, getBestKissMirrorsCount, getInt, 300, "MirrorsCount")
    KISS_SETTING(float, getBestKissWinningTime, getFloat, 1, "WinningTime")
    KISS_SETTING(float, getBestKissMirroringTime, getFloat, 0.5f, "MirroringTime")
    KISS_SETTING(float, getBestKissBeforeScaleTime, getFloat, 0.25f, "BeforeScaleTime")
    KISS_SETTING(float, getBestKissUpScaleTime, getFloat, 0.25f, "UpScaleTime")
    KISS_SETTING(float, getBestKissScaleDelayTime, getFloat, 0.5f, "ScaleDelayTime")
    KISS_SETTING(float, getBestKissDownScaleTime, getFloat, 0.25f, "DownScaleTime")
    KISS_SETTING(float, getBestKissAfterScaleTime, getFloat, 0, "AfterScaleTime")
    KISS_SETTING(float, getBestKissScaleRatio, getFloat, 1.2f, "BestKissScaleRatio")
    /// The one of the last kiss.
    std::string getMirrorPicture() const;

    // ---- The lips, which fly when the mirrors have been seen

    KISS_TEXT(getBestKissSpriteName, "kiss_lips.png", "SpriteName")
    KISS_TEXT(getBestKissStickyName, "kiss_sign.png", "StickyName")  // what they leave
    KISS_SETTING(engine::Size, getBestKissInitialSize, getSize, engine::Size(), "InitialSize")
    KISS_SETTING(engine::Point, getBestKissInitialPosition, getPoint, engine::Point(), "InitialPosition")
    KISS_SETTING(float, getBestKissInitialRotation, getFloat, 10, "InitialRotation")
    KISS_SETTING(engine::Size, getBestKissMaxDeltaSize, getSize, engine::Size(), "FinalSizeMaxDelta")
    KISS_SETTING(float, getBestKissMaxDeltaAngle, getFloat, 20, "FinalMaxDeltaAngle")
    KISS_SETTING(float, getBestKissMinDeltaAngle, getFloat, -20, "FinalMinDeltaAngle")
    KISS_SETTING(float, getBestKissFlyingSpeed, getFloat, 300, "FlyingSpeed")
    KISS_SETTING(float, getBestKissFlyingDelayTime, getFloat, 2, "FlyingDelayTime")

    // ---- Sounds

    /// By number, from 0 on.
    KISS_TEXT(getSound_KissLanded_Format, "button_click.wav", "Audio", "Sound_KissLanded_Format")
    KISS_SETTING(int, getSound_KissLanded_Count, getInt, 1, "Audio", "Sound_KissLanded_Count")
    KISS_TEXT(getSound_KissRotation, "button_click.wav", "Audio", "Sound_KissRotation")
    KISS_TEXT(getSound_BestKiss_Win, "button_click.wav", "Audio", "Sound_BestKiss_Win")
    KISS_TEXT(getSound_BestKiss_RegularWin, "button_click.wav", "Audio", "Sound_BestKiss_RegularWin")
#undef KISS_TEXT
#undef KISS_SETTING

    RoundActions getRoundActions() override;
    /// Answers its seconds.
    float animateKissSigns();
    /// Whether the present round has one.
    bool hasBestKiss() const { return bestKissFound; }
    // Must run before the round's actions, or hasBestKiss would still answer for the last round.
    void willStartNewRound() override;

private:
    // The delay before the lips appear. Changes to the timing in showMirror have to be matched
    // here.
    float getMirrorsDuration() const;
    void showMirror(int reel, int row);
    void turnSymbol(engine::Node* cell) const;
    // Both are icon positions; the configured offset and the random scatter are added inside.
    void flyLips(engine::Point from, engine::Point to);
    // The step is a fifth of the flight time, so longer flights also wobble more slowly.
    engine::Action* wobble(engine::PerAxis size, float step) const;
    void playKissRotation() const;
    void playKissLanded() const;

    ZivedozOzeziSceneLayer& game;
    // Written by the round action alone, apart from the reset.
    bool bestKissFound = false;
    // Shared by the flying mirrors and the pictures left on the reels, which therefore match.
    int mirrorIndex = 0;
};
