/*
 * Shows the popup for a new version and tracks its display, the click on update and the closing.
 * The update button leads to the social service's rateApp, and the close button passes through the
 * back button's handler before the base class closes the popup.
 */
#include "Classes/App/StartUp/NewVersionPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Social/SocialService.h"

using engine::String;

bool NewVersionPopupLayer::init(bool forced, NewVersionPopupLayerDelegate* newDelegate) {
    // Stored before the base init, so that createGUI finds the value when it shows or hides the
    // close menu.
    closable = !forced;
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("NewVersion")}));
}

void NewVersionPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getUpdateBtn(), &NewVersionPopupLayer::updateClicked);
    show(getCloseMenu(), closable);
    locator()->getVizidTracker()->trackEvent("upgrade_popup_displayed");
}

void NewVersionPopupLayer::updateClicked(engine::Object*) {
    locator()->getVizidTracker()->trackEvent("upgrade_popup_upgrade_clicked");
    playClick();
    locator()->getSocialService()->rateApp();
}

void NewVersionPopupLayer::closeClicked(engine::Object* sender) {
    // Both ways of closing are thus tracked as the same event.
    onPopupClosedByAndroidHWBackButton();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void NewVersionPopupLayer::onPopupClosedByAndroidHWBackButton() {
    locator()->getVizidTracker()->trackEvent("upgrade_popup_closed");
    playClick();
}
