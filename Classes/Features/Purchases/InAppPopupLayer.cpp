/*
 * Fills the popup about a troubled purchase and passes the player's choice on. The type set from
 * outside decides the message, the icon and whether a retry is offered; the coins appear in the
 * texts for rejected and pending purchases. A press on the retry button tells the delegate and
 * then closes the popup.
 */
#include "Classes/Features/Purchases/InAppPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Type = InAppPopupLayerType;

bool InAppPopupLayer::init(InAppPopupDelegate* newDelegate) {
    delegate = newDelegate;
    return FixedLayoutPopupLayer::init();
}

engine::Array* InAppPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("common_popup"), String::create("purchase_issues_popup")});
}

void InAppPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    connect(getCloseBtn(), &InAppPopupLayer::closeClicked);
    connect(getTryAgainButton(), &InAppPopupLayer::tryAgainClicked);
}

void InAppPopupLayer::initGUI() {
    const auto* localizer = locator()->getLocalizer();
    setText(getHeaderTitle(), localizer->format("purchase_confirmation_header_title"));
    setText(getHeaderSubtitle(), localizer->format("purchase_confirmation_header_subtitle"));
    setText(getTryAgainButtonLabel(), localizer->format("purchase_issues_try_again"));
    setText(getMessageText(), getMessage());
    showStatusIcon();
    // A pending purchase may still go through, so no second try is offered. The label is a node of
    // its own and has to be hidden along with the button.
    show(getTryAgainButton(), getType() != Type::Pending);
    show(getTryAgainButtonLabel(), getType() != Type::Pending);
}

std::string InAppPopupLayer::getMessage() const {
    const auto* localizer = locator()->getLocalizer();
    const auto* coins = StringUtils::formatAmount(getCoins());
    switch (getType()) {
        case Type::Rejected:
            return localizer->format("purchase_issues_not_successful", coins);
        case Type::Pending:
            return localizer->format("purchase_issues_in_process", coins);
        default:
            // Types other than Rejected and Pending get the general text, which names no amount.
            return localizer->format("purchase_issues_went_wrong");
    }
}

void InAppPopupLayer::showStatusIcon() {
    const char* name = getType() == Type::Rejected  ? "icon3.png"
                       : getType() == Type::Pending ? "icon2.png"
                                                    : "icon1.png";
    // The layout's icon only marks the place: the new sprite takes over its scale and position. It
    // is hidden only once the sprite exists, so without one the layout's own icon stays.
    auto* placeholder = getStatusIcon();
    auto* icon = placeholder ? locator()->getResourceProvider()->createSprite(name) : nullptr;
    if (!icon)
        return;
    icon->setScaleX(placeholder->getScaleX());
    icon->setScaleY(placeholder->getScaleY());
    icon->setPosition(placeholder->getPosition());
    placeholder->setVisible(false);
    getContentLayer()->addChild(icon);
}

void InAppPopupLayer::tryAgainClicked(engine::Object*) {
    // The retry is told first, because closing the popup answers the same delegate with onCancel.
    delegate.answer(&InAppPopupDelegate::onRetry, getType());
    dismissSelf();
}
