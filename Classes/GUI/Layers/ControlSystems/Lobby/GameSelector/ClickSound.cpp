/*
 * Looks the name up under Lobby and ClickSounds in the GUI configuration and plays the sound group
 * found there; a name without an entry stays silent.
 */
#include "Classes/GUI/Layers/ControlSystems/Lobby/GameSelector/ClickSound.h"

#include "Classes/App/AudioEngine.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Utils/AppConfiguration.h"

void playLobbyClickSound(const char* name) {
    auto* locator = IocContainer::sharedInstance();
    if (const auto* file = locator->getGUIConfiguration()->findString("Lobby", "ClickSounds", name))
        locator->getAudioEngine()->playSoundEffectGroup(file->getCString());
}
