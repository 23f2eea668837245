#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/TextFormat.h"

using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

static String* numbered(const String* format, int number) {
    return format ? String::create(engine::formatText(format->getText(), number)) : nullptr;
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return numbered(getSoundReelWillBounceFormat(), reel);
}

String* Scene::getSoundIconAnimation(int number) const {
    return numbered(getSoundIconAnimationFormat(), number);
}

void Scene::silence() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}
