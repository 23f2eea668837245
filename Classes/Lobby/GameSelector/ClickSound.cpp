/*
 * Looks a click sound up by its name in the GUI configuration and plays it; a name without an
 * entry stays silent.
 */
#include "Classes/Lobby/GameSelector/ClickSound.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Sound/AudioEngine.h"

void playLobbyClickSound(const char* name) {
    if (const auto* file = locator()->getGUIConfiguration()->findString("Lobby", "ClickSounds", name))
        locator()->getAudioEngine()->playSoundEffectGroup(file->getCString());
}
