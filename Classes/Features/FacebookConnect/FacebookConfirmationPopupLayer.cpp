/*
 * Asks for confirmation with localized texts and, once the player accepts, lets the base class
 * deal with the click and then has the social service log in again.
 */
#include "Classes/Features/FacebookConnect/FacebookConfirmationPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"

bool FacebookConfirmationPopupLayer::init() {
    const auto* localizer = locator()->getLocalizer();
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(localizer->getString("fbConfirmationTitle"));
    info->setMessage(localizer->getString("fbConfirmationMessage"));
    info->setAcceptButtonTitle(localizer->getString("fbConfirmationSure"));
    info->setCancelButtonTitle(localizer->getString("fbConfirmationNotSure"));
    // The texts are handed over first, so that they are there when the base class sets itself up.
    setInfo(info);
    return NotificationPopupLayer::init();
}

void FacebookConfirmationPopupLayer::onAcceptBtnClicked(engine::Object* sender) {
    NotificationPopupLayer::onAcceptBtnClicked(sender);
    locator()->getSocialService()->reloginToFacebook(false);
}
