#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// A game whose reels are heard while they spin, but in free rounds.
class SoundingReelsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    GAME_SOUND(getSoundStartReel, nullptr, "sound for start round")
    GAME_SOUND(getSoundReelSpin, nullptr, "sound for reel spin")

    void didStartNewRound() override;
    void doUncommonOperationsAfterSlotMachineStopped() override;

protected:
    static constexpr const char* spinSounds = "SOUND_GROUP_SPIN";

private:
    SoundID reelSpinSound;
};
