/*
 * Runs the timed life of an event popup. The end of the presentation tells the delegate, starts
 * the sound and arms one timer; that timer goes through popupDismissed to dismissSelf. The
 * delegate hears of the end only in popupClosed, not when the dismissal is asked for.
 */
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"

bool BaseGameEventPopupLayer::init(float seconds, GameEventPopupLayerDelegate* newDelegate) {
    if (!BasePopupLayer::init())
        return false;
    setBackgroundFadeColor(engine::Color4(255, 255, 255, 25));
    lifeDuration = seconds;
    delegate = newDelegate;
    return true;
}

void BaseGameEventPopupLayer::popupPresentationFinished() {
    BasePopupLayer::popupPresentationFinished();
    if (delegate)
        delegate->gameEventPopupDidPresent(this);
    if (const char* name = getSoundNameForPresentation())
        presentationSound = locator()->getAudioEngine()->playSoundEffectGroup(name);
    if (lifeDuration > 0)
        dismissPopupAfter(lifeDuration);
}

void BaseGameEventPopupLayer::dismissPopupAfter(float seconds) {
    // Clears the old timer first, so that a second call replaces the time left.
    unschedule(&BaseGameEventPopupLayer::lifeEnded);
    scheduleOnce(&BaseGameEventPopupLayer::lifeEnded, seconds);
}

void BaseGameEventPopupLayer::popupDismissed() {
    unschedule(&BaseGameEventPopupLayer::lifeEnded);
    dismissSelf();
}

void BaseGameEventPopupLayer::popupClosed() {
    BasePopupLayer::popupClosed();
    locator()->getAudioEngine()->stopSoundEffect(presentationSound);
    if (delegate)
        delegate->gameEventPopupDidDismiss(this);
}

bool BaseGameEventPopupLayer::keyBackClicked() {
    const bool used = BasePopupLayer::keyBackClicked();
    // The base has already called dismissSelf here. This second way is for the overrides of
    // popupDismissed.
    if (isAllowedToDismissByAndroidHWBackButton())
        popupDismissed();
    return used;
}
