#pragma once

#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// How long reels spin that move by the game's own figures, and what is heard meanwhile.
class SpinningReelsSceneLayer : public SlotMachineBasedGameSceneLayer {
public:
    // ---- Seconds. Who presses stop doesn't wait for them

    /// From the start of the round until the first reel may stop.
    GAME_SETTING(float, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal, getFloat, 0, "Game", "SlotMachine",
                 "DelayAfterSpinStartBeforeStopRoundAnimationMinimal")
    // Before a reel stops; without them the usual gaps.
    GAME_SETTING(float, getReelStoppingGapOfAllReels, getFloat, usualGap, "Game", "SlotMachine",
                 "ReelStoppingGapInNonStoppingMode")
    GAME_SETTING(float, getReelStoppingGapInNonStoppingMode_NormalFirstReel, getFloat, getReelStoppingGapOfAllReels(),
                 "Game", "SlotMachine", "ReelStoppingGapInNonStoppingMode_NormalFirstReel")
    GAME_SETTING(float, getReelStoppingGapInNonStoppingMode_NormalOtherReel, getFloat, getReelStoppingGapOfAllReels(),
                 "Game", "SlotMachine", "ReelStoppingGapInNonStoppingMode_NormalOtherReel")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;

    // ---- Reels that move together

    /// For each reel the one that it follows, or -1.
    GAME_SETTING(engine::Array*, getReelsToFollowForReels, getArray, nullptr, "Game", "SlotMachine",
                 "ReelsToFollowForReels")
    int slotMachineGetReelToFollowForReel(Machine* machine, int reel) override;

    // ---- Sounds. The configuration has them under several names

    /// "sound for start reel" or "sound for start round".
    virtual engine::String* getSoundStartReel() const;
    /// As long as the reels spin: "sound for reel loop", "sound for loop reel" or "sound for reel spin".
    virtual engine::String* getSoundReelLoop() const;
    virtual bool isReelLoopHeardInFreeRounds() const { return true; }
    GAME_SETTING(float, getReelLoopSoundVolume, getFloat, 1, "Game", "Audio", "ReelLoopSoundVolume")
    /// Whether all effects end when the reels stand, or the loop alone.
    virtual bool shouldSilenceWhenReelsStand() const { return true; }
    void didFinishStartNewRound() override;
    void doUncommonOperationsAfterSlotMachineStopped() override;

protected:
    static constexpr const char* spinSounds = "SOUND_GROUP_SPIN";

private:
    static constexpr float usualGap = -1;
    engine::String* findSound(std::initializer_list<const char*> keys) const;

    SoundID reelLoopSound;
};
