/*
 * Runs a small menu that drops from the top bar and offers rating, settings and support.
 * showForSeconds and hide switch the buttons together with the menu, so they react only while it
 * is shown. A button press goes through onBtnTouch, which locks the buttons, runs one action and
 * hides the menu; a touch beside the menu hides it too.
 */
#include "Classes/HUD/TopBarMenuLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Controls/Menu.h"

using engine::MenuItem;
using engine::String;

bool TopBarMenuLayer::init() {
    // The anchor is left alone when the layout fails to load.
    if (!BaseBarInfoLayer::init(String::create("top_bar_menu.ccbi")))
        return false;
    // The right edge, four fifths of the way up: on a menu of 200 by 100 that is the point 200,
    // 80.
    setAnchorPoint(1, 0.8f);
    return true;
}

AppConfiguration* TopBarMenuLayer::lazyConfiguration() const {
    // Shares the section of the top bar in the lobby, the same path TopInfoBarLayer starts from.
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "TopBar");
}

void TopBarMenuLayer::createGUI() {
    constexpr int menuPriority = -3900;
    // The base class goes first, as the buttons are looked up in the content it builds.
    BaseBarInfoLayer::createGUI();
    for (auto* button : {getMenuRateBtn(), getMenuSettingsBtn(), getMenuSupportBtn()})
        if (button)
            button->setTarget(this, &TopBarMenuLayer::onBtnTouch);
    // The touch priority belongs to the menu around the buttons, reached through the rate button.
    // Without that button the priority stays as it was.
    if (auto* menu = getMenuRateBtn() ? engine::cast<engine::Menu>(getMenuRateBtn()->getParent()) : nullptr)
        menu->setTouchPriority(menuPriority);
}

void TopBarMenuLayer::setBtnsEnabled(bool enabled) {
    for (auto* button : {getMenuRateBtn(), getMenuSettingsBtn(), getMenuSupportBtn()})
        if (button)
            button->setEnabled(enabled);
}

void TopBarMenuLayer::showForSeconds(float seconds) {
    BaseBarInfoLayer::showForSeconds(seconds);
    // Undoes the lock that hide and onBtnTouch leave behind; without it the menu would come back
    // with dead buttons.
    setBtnsEnabled(true);
}

void TopBarMenuLayer::hide(bool animated) {
    BaseBarInfoLayer::hide(animated);
    setBtnsEnabled(false);
}

bool TopBarMenuLayer::ccTouchBegan(engine::Touch* touch) {
    // Declining a touch inside leaves it to the buttons. A touch outside is claimed and closes the
    // menu.
    if (!isOnScreen() || doesIgnoreTouches() || isTouchInside(touch))
        return false;
    hide(true);
    return true;
}

// ---- The buttons

void TopBarMenuLayer::onBtnTouch(engine::Object* sender) {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    // Locked before the action starts, so a quick second tap can't start another one.
    setBtnsEnabled(false);
    if (sender == getMenuRateBtn())
        rateApp();
    else if (sender == getMenuSettingsBtn())
        showSettinsPopup();
    else if (sender == getMenuSupportBtn())
        mailToSupport();
    // The menu leaves with an animation when the settings open and at once in the other cases.
    hide(sender == getMenuSettingsBtn());
}

void TopBarMenuLayer::rateApp() {
    locator()->getGATracker()->trackEvent("Settings", "RateUs");
    locator()->getSocialService()->rateApp();
}

void TopBarMenuLayer::showSettinsPopup() {
    locator()->getGATracker()->trackEvent("Settings", "Settings Popup");
    locator()->getGUIManager()->presentSettingsPopup();
}

void TopBarMenuLayer::mailToSupport() {
    locator()->getGATracker()->trackEvent("Settings", "Support");
    const auto* device = locator()->getDeviceManager();
    auto* social = locator()->getSocialService();
    const auto userId = locator()->getActivePlayerService()->getUserIdThreadSafe();
    // The empty lines at the top leave room for the player's own words; the technical details
    // follow below them for support.
    const std::string body =
        "<html><body><br />&nbsp;<br />&nbsp;<br />&nbsp;<br /><p>Technical information:<br />"
        "UserID: " +
        std::to_string(userId) + "<br />Application Version: " + textOf(SettingsManager::getAppVersion()) +
        "<br />Device: " + textOf(social->getDeviceInfoString()) + " " + textOf(device->getDeviceModel()) +
        "<br />OS Version: " + textOf(device->getOsVersion()) + "</p></body></html>";
    social->openMailComposer(engine::Array::create({String::create(TargetAppUtils::customerSupportEmail)}),
                             String::create(TargetAppUtils::customerSupportSubject), String::create(body));
}
