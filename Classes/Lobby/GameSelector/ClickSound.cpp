#include "Classes/Lobby/GameSelector/ClickSound.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"

void playLobbyClickSound(const char* name) {
    auto* locator = IocContainer::sharedInstance();
    if (const auto* file = locator->getGUIConfiguration()->findString("Lobby", "ClickSounds", name))
        locator->getAudioEngine()->playSoundEffectGroup(file->getCString());
}
