#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

float Scene::getUsualReelStoppingGap(Machine* machine, int reel) const {
    const float configured = reel == 0 ? getReelStoppingGapInNonStoppingMode_NormalFirstReel()
                                       : getReelStoppingGapInNonStoppingMode_NormalOtherReel();
    const float gap = configured >= 0
                          ? configured
                          : SlotMachineBasedGameSceneLayer::getReelStoppingGapInNonStoppingMode(machine, reel);
    return reel == 0 ? std::max(gap, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal() -
                                         getTimePassedSinceRoundStarted())
                     : gap;
}

int Scene::slotMachineGetReelToFollowForReel(Machine*, int reel) {
    return StringUtils::getIntFromStringsArray(getReelsToFollowForReels(), static_cast<std::size_t>(reel), -1);
}

// ---- Sounds

String* Scene::findSound(std::initializer_list<const char*> keys) const {
    for (const char* key : keys)
        if (auto* sound = getAudioFileName(key))
            return sound;
    return nullptr;
}

String* Scene::getSoundStartReel() const {
    return findSound({"sound for start reel", "sound for start round"});
}

String* Scene::getSoundReelLoop() const {
    return findSound({"sound for reel loop", "sound for loop reel", "sound for reel spin"});
}

void Scene::didFinishStartNewRound() {
    SlotMachineBasedGameSceneLayer::didFinishStartNewRound();
    playSound(getSoundStartReel(), spinSounds);
    const bool isHeard = isReelLoopHeardInFreeRounds() || !getGameplayEngine()->isFreeRoundOfAnyKind();
    if (const auto* loop = isHeard ? getSoundReelLoop() : nullptr)
        reelLoopSound = locator()->getAudioEngine()->playSoundEffectGroup(loop->getCString(), getReelLoopSoundVolume(),
                                                                          1, false, 0, spinSounds);
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    if (shouldSilenceWhenReelsStand())
        SlotMachineBasedGameSceneLayer::doUncommonOperationsAfterSlotMachineStopped();
    std::exchange(reelLoopSound, {}).stop();
}
