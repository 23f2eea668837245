/*
 * Starts the reels' sounds with each round and stops the spinning sound when the machine stands
 * still.
 */
#include "Classes/Games/Shared/SoundingReelsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"

using Scene = SoundingReelsSceneLayer;

void Scene::didStartNewRound() {
    ConfigurableSlotMachineBasedSceneLayer::didStartNewRound();
    showAllIcons();  // the animations in their places are over
    auto* audio = locator()->getAudioEngine();
    audio->stopAllSoundEffectGroups(spinSounds);
    playSound(getSoundStartReel(), spinSounds);
    if (!getGameplayEngine()->isFreeRoundOfAnyKind() && getSoundReelSpin())
        reelSpinSound = audio->playSoundEffectGroup(getSoundReelSpin()->getCString(), 1, 1, false, 0, spinSounds);
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    if (isGoingCrazyModeEnabled())
        ConfigurableSlotMachineBasedSceneLayer::doUncommonOperationsAfterSlotMachineStopped();
    // Leaves an empty id behind, so that the next stop, perhaps after a free round without this
    // sound, doesn't refer to an old one.
    std::exchange(reelSpinSound, {}).stop();
}
