#include "Classes/Play/SlotMachine/Scene/SlotSoundsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/TextFormat.h"

using engine::String;

static String* numbered(const String* format, int number) {
    return format ? String::create(engine::formatText(format->getText(), number)) : nullptr;
}

String* SlotSoundsSceneLayer::getSoundReelWillBounce(int reel) const {
    return numbered(getSoundReelWillBounceFormat(), reel);
}

String* SlotSoundsSceneLayer::getSoundIconAnimation(int number) const {
    return numbered(getSoundIconAnimationFormat(), number);
}

void SlotSoundsSceneLayer::silence() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}
