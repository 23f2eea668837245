/*
 * Asks the player to update the app and tracks when the popup is displayed, accepted or closed. A
 * forced update hides the close menu. Both ways of closing share one handler, which informs the
 * delegate.
 */
#include "Classes/GUI/PopupLayers/NewVersionPopupLayer.h"

#include "Classes/App/AudioEngine.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/SocialService.h"
#include "Classes/App/VizidTracker.h"

using engine::String;

static IocContainer* locator() {
    return IocContainer::sharedInstance();
}

bool NewVersionPopupLayer::init(bool forced, NewVersionPopupLayerDelegate* newDelegate) {
    closable = !forced;
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("NewVersion")}));
}

void NewVersionPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getUpdateBtn())
        button->setTarget(this, &NewVersionPopupLayer::updateClicked);
    if (auto* menu = getCloseMenu())
        menu->setVisible(closable);
    locator()->getVizidTracker()->trackEvent("upgrade_popup_displayed");
}

// The update goes through the social service's rateApp. The popup is not closed here and the
// delegate is not told.
void NewVersionPopupLayer::updateClicked(engine::Object*) {
    locator()->getVizidTracker()->trackEvent("upgrade_popup_upgrade_clicked");
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    locator()->getSocialService()->rateApp();
}

// The shared handler tracks, plays the sound and tells the delegate before the base class handles
// the click. Repeating any of that here would do it twice.
void NewVersionPopupLayer::closeClicked(engine::Object* sender) {
    onPopupClosedByAndroidHWBackButton();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void NewVersionPopupLayer::onPopupClosedByAndroidHWBackButton() {
    locator()->getVizidTracker()->trackEvent("upgrade_popup_closed");
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    if (delegate)
        delegate->newVersionPopupLayerDidClose();
}
