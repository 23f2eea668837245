/*
 * Ends the sound effect groups before the base class handles the close or dismissal.
 */
#include "Classes/Play/Popups/QuietMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"

void QuietMegaWinPopupLayer::onCloseOrDismiss() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    CCBMegaWinPopupLayer::onCloseOrDismiss();
}
