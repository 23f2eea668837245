/*
 * Offers a bonus for connecting and writes its size into the message. The amount comes from the
 * games bundle through bonusForConnecting, and writeMessage fits it into the label. Both menus end
 * in closeClicked, the connect menu after asking for a login, and popupClosed answers the
 * delegate.
 */
#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopup.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::String;

/// As the server names it, with separators when it is a number; empty when there is none.
static std::string bonusForConnecting() {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    // Each step may yield null, which is passed down until the answer is an empty text.
    const auto* settings = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    const auto* text = settings ? settings->getString("ConnectToSocialBonus", nullptr) : nullptr;
    const long long coins = text ? text->longLongValue() : 0;
    // The text 5000 is formatted as an amount; one that yields less than 1, such as a word, is
    // passed on as it stands.
    return textOf(coins >= 1 ? StringUtils::formatAmount(coins) : text);
}

bool FacebookConnectGetCoinsPopup::init(FacebookConnectGetCoinsPopupDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("FacebookConnectGetCoins")}));
}

void FacebookConnectGetCoinsPopup::initGUI() {
    writeMessage();
    connectAll(getConnectMenu(), &FacebookConnectGetCoinsPopup::connectButtonClicked);
    connectAll(getSkipMenu(), &FacebookConnectGetCoinsPopup::closeClicked);
}

void FacebookConnectGetCoinsPopup::writeMessage() {
    auto* label = getMessageText();
    const std::string coins = bonusForConnecting();
    // The message is built around the amount, so without one the label is emptied.
    if (!label || coins.empty())
        return setText(label, "");
    const std::string message =
        locator()->getLocalizer()->format(TargetAppUtils::facebookConnectMessageLocalizationKey, coins);
    const float width = label->getDimensions().width;
    // A label without a width sets no limit to fit into, so the text goes in directly.
    if (width <= 0)
        return setText(label, message);
    setText(FitLabelWidthWrapper::create(label, width), message);
}

void FacebookConnectGetCoinsPopup::connectButtonClicked(engine::Object* sender) {
    locator()->getSocialService()->reloginToFacebook(true);
    closeClicked(sender);
}

void FacebookConnectGetCoinsPopup::popupClosed() {
    delegate.answer(&FacebookConnectGetCoinsPopupDelegate::facebookConnectGetCoinsPopupCloseClicked, this);
}
