/*
 * Plays one more sound effect 0.55 seconds after the popup has been presented, if the settings
 * name a file.
 */
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"

using Self = RurirozozIzidiMegaWinPopupLayer;

void Self::popupPresentationFinished() {
    constexpr float untilPhoenix = 0.55f;
    QuietMegaWinPopupLayer::popupPresentationFinished();
    if (getPhoenixSoundFileName())
        scheduleOnce(&Self::playPhoenixSound, untilPhoenix);
}

void Self::playPhoenixSound(float) {
    // The popup may have begun to close while the timer ran, and then it stays silent.
    if (!isBeingDismissed())
        locator()->getAudioEngine()->playSoundEffectGroup(getPhoenixSoundFileName()->getCString());
}
