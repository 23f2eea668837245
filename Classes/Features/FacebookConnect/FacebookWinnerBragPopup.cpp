/*
 * Offers the player to connect, with a second button for the reasons. Connecting asks for a login
 * and then tells the delegate; asking why presents the advantages popup and dismisses this one.
 * Closing is reported from popupClosed, not from the button.
 */
#include "Classes/Features/FacebookConnect/FacebookWinnerBragPopup.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Social/SocialService.h"

using engine::String;

bool FacebookWinnerBragPopup::init(FacebookWinnerBragPopupDelegate* newDelegate) {
    // Kept before the base init, so that it is known from the start.
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("FacebookWinnerBrag")}));
}

void FacebookWinnerBragPopup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getConnectButton(), &FacebookWinnerBragPopup::connectButtonClicked);
    connect(getWhyConnectButton(), &FacebookWinnerBragPopup::whyConnectButtonClicked);
}

void FacebookWinnerBragPopup::connectButtonClicked(engine::Object*) {
    playClick();
    locator()->getSocialService()->reloginToFacebook(true);
    // This reports the click, not the outcome of the login, and the popup is not dismissed here.
    delegate.answer(&FacebookWinnerBragPopupDelegate::facebookWinnerBragPopupConnectClicked, this);
}

void FacebookWinnerBragPopup::whyConnectButtonClicked(engine::Object*) {
    playClick();
    locator()->getGUIManager()->presentAdvantagesOfConnectToFacebookPopup();
    dismissSelf();
}

void FacebookWinnerBragPopup::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void FacebookWinnerBragPopup::popupClosed() {
    delegate.answer(&FacebookWinnerBragPopupDelegate::facebookWinnerBragPopupCloseClicked, this);
}
