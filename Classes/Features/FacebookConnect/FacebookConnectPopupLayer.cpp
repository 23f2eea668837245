/*
 * Fills a fixed layout with localized texts and wires its three buttons. Connecting asks for a
 * login and help presents the popup about the advantages, and neither handler dismisses this
 * popup. Closing does, and the delegate is answered from popupClosed rather than from the button.
 */
#include "Classes/Features/FacebookConnect/FacebookConnectPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"

engine::Array* FacebookConnectPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({engine::String::create("common_popup"), engine::String::create("info_popup")});
}

void FacebookConnectPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    const auto* localizer = locator()->getLocalizer();
    setText(getTitleLabel(), localizer->format("fbPopupTitle"));
    setText(getMessageLabel(), localizer->format("fbPopupTextLine1") + "\n" + localizer->format("fbPopupTextLine2"));
    setText(getConnectLabel(), localizer->format("fbPopupConnect"));
    connect(getCloseBtn(), &FacebookConnectPopupLayer::closeClicked);
    connect(getConnectBtn(), &FacebookConnectPopupLayer::connectClicked);
    connect(getHelpBtn(), &FacebookConnectPopupLayer::helpClicked);
}

void FacebookConnectPopupLayer::closeClicked(engine::Object*) {
    playClick();
    dismissSelf();
}

void FacebookConnectPopupLayer::popupClosed() {
    // The interface expects a FacebookConnectGetCoinsPopup, which this class is not, so null is
    // handed over and listeners must cope with it.
    delegate.answer(&FacebookConnectGetCoinsPopupDelegate::facebookConnectGetCoinsPopupCloseClicked, nullptr);
}

void FacebookConnectPopupLayer::connectClicked(engine::Object*) {
    locator()->getSocialService()->reloginToFacebook(true);
}

void FacebookConnectPopupLayer::helpClicked(engine::Object*) {
    playClick();
    locator()->getGUIManager()->presentAdvantagesOfConnectToFacebookPopup();
}
