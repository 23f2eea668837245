/*
 * Asks whether to connect to Facebook and passes the answer on to the social service. Connecting
 * is requested at the click itself, while going on as a guest is settled in popupClosed, so that
 * every other way of closing counts as a refusal too.
 */
#include "Classes/App/StartUp/WelcomePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"

using engine::Array;
using engine::String;

bool WelcomePopupLayer::init() {
    return init(Array::create({String::create("Popups"), String::create("WelcomePopup")}));
}

void WelcomePopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (auto* place = getBackgroundNode()) {
        setBackgroundCCB(GUIConfigurablePopupLayer::create(Array::create({String::create("AppLoaderBackground")}),
                                                           engine::Point{0, 0}));
        // If the background can't be made, its place stays empty and the popup works without it.
        if (background)
            place->addChild(background);
    }
    connect(getConnectBtn(), &WelcomePopupLayer::connectClicked);
    connect(getCloseBtn(), &WelcomePopupLayer::closeClicked);
}

void WelcomePopupLayer::connectClicked(engine::Object*) {
    // Must be set before dismissSelf, since popupClosed reads it and would otherwise cancel the
    // connection just requested.
    connects = true;
    locator()->getGATracker()->trackEvent("First login to App", "Facebook Connect with FB");
    locator()->getVizidTracker()->trackEvent("facebook_login_get");
    locator()->getSocialService()->connectToFacebookRequested();
    playClick();
    dismissSelf();
}

void WelcomePopupLayer::closeClicked(engine::Object*) {
    playClick();
    dismissSelf();
}

void WelcomePopupLayer::popupClosed() {
    // Written for both answers, hence before the return.
    SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
    if (connects)
        return;
    locator()->getGATracker()->trackEvent("First login to App", "Facebook Connect Guest");
    locator()->getSocialService()->connectToFacebookCancelled();
}
