#pragma once

#include "Classes/Play/QuellarGameSceneLayer.h"

/// What a game with reels sounds like: names of files, from its configuration. Null is silent.
class SlotSoundsSceneLayer : public QuellarGameSceneLayer {
public:
    // ---- Reels

    GAME_SOUND(getSoundStopRoundAnimation, nullptr, "sound for stop round animation")
    GAME_SOUND(getSoundReelWillBounceFormat, nullptr, "sound for stop reel")
    /// One for each reel, by its number.
    virtual engine::String* getSoundReelWillBounce(int reel) const;
    GAME_SOUND(getSoundGoingCrazy, nullptr, "sound for going crazy reel")
    GAME_SOUND(getSoundWildCardAppeared, nullptr, "sound for wild card appeared")
    GAME_SOUND(getSoundBonusIconAppeared, nullptr, "sound for bonus icon appeared")
    GAME_SOUND(getSoundScatterIconAppeared, nullptr, "sound for scatter icon appeared")

    // ---- Wins

    GAME_SOUND(getSoundWin, nullptr, "sound for regular win")
    GAME_SOUND(getSoundMegaWin, nullptr, "sound for mega win")
    GAME_SOUND(getSoundBigWin, getSoundMegaWin(), "sound for big win")
    GAME_SOUND(getSoundMultipleInARow, nullptr, "sound for multiple in a row win")
    GAME_SOUND(getSoundAnimateAllWinningLines, getSoundWin(), "sound for all lines animation")
    GAME_SOUND(getSoundIconAnimationFormat, nullptr, "sound for icon win")
    /// One for each symbol, by its number.
    virtual engine::String* getSoundIconAnimation(int number) const;
    GAME_SOUND(getSoundWildCardAnimation, nullptr, "sound for wild card win")

    // ---- Bonus games and free rounds

    GAME_SOUND(getSoundBonusAnimation, nullptr, "sound for bonus win")
    virtual float getSoundBonusAnimationDelay() const { return 0; }
    GAME_SOUND(getSoundScatterAnimation, nullptr, "sound for scatter win")
    GAME_SOUND(getSoundChooseScatter, nullptr, "sound for choose scatter")
    GAME_SOUND(getSoundScatterWelcome, nullptr, "sound for scatter welcome pop-up")
    GAME_SOUND(getSoundFreeRoundsSummary, nullptr, "sound for scatter summary pop-up")

protected:
    /// All effects.
    static void silence();
};
