/*
 * Shows what a purchase has granted and tells the delegate how the player leaves. init() copies
 * the amounts out of the transaction; they decide which layout is loaded and which texts initGUI()
 * fills in. Each way out, by button, back button or removal from the queue, passes through
 * onClose(), which lets only the first one reach the delegate.
 */
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;

bool PurchaseConfirmationPopupLayer::init(const PurchaseTransaction* transaction,
                                          PurchaseConfirmationPopupLayerDelegate* newDelegate) {
    constexpr double pointsPerDollar = 10;
    // The coins come from the transaction itself, so they are shown even when the product is gone.
    if (transaction)
        coins = transaction->getGrantedCoins();
    if (const auto* product = transaction ? transaction->getProduct() : nullptr) {  // null once it isn't sold any more
        // Outside Gen2 the points follow from the price, with the fraction cut off: a price of
        // 4.99 gives 49.9 and so 49 points.
        loyalty = EconomyProfileUtils::isEconomyVersionGen2()
                      ? product->getLoyaltyPoints()
                      : static_cast<long long>(product->getPremiumPrice() * pointsPerDollar);
        // Without a product both durations stay 0, which selects the layout without these lines.
        turboDuration = product->getTurboBonusDuration();
        experienceDuration = product->getPremiumXPRatioDuration();
    }
    delegate = newDelegate;
    return FixedLayoutPopupLayer::init();
}

String* PurchaseConfirmationPopupLayer::getInterfaceFileName() const {
    std::string name = "PurchaseConfirmationPopup";
    // The suffixes have a fixed order: without both bonuses the name is
    // PurchaseConfirmationPopupNoTurboNoXP.ccbi. The durations must be known before the name is
    // asked for.
    if (turboDuration == 0)
        name += "NoTurbo";
    if (experienceDuration == 0)
        name += "NoXP";
    return String::create(name + ".ccbi");
}

engine::Array* PurchaseConfirmationPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("common_popup"), String::create("purchase_confirmation_popup"),
                                  String::create("status_icons")});
}

void PurchaseConfirmationPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    connect(getCloseBtn(), &PurchaseConfirmationPopupLayer::closeClicked);
    connect(getPlayBtn(), &PurchaseConfirmationPopupLayer::playClicked);
}

/// Begun days count whole.
static std::string describeDays(long long hours, const std::string& key) {
    // 24 hours give 1 day, 25 give 2. The division has to be in floating point, or the begun day
    // would be lost before the rounding.
    const auto days = static_cast<long long>(std::ceil(static_cast<float>(hours) / 24));
    // Up to one day uses the key itself, more days the key with "_many".
    return locator()->getLocalizer()->format((days <= 1 ? key : key + "_many").c_str(), days);
}

void PurchaseConfirmationPopupLayer::initGUI() {
    const auto* localizer = locator()->getLocalizer();
    setText(getHeaderTitle(), localizer->format("purchase_confirmation_header_title"));
    setText(getHeaderSubtitle(), localizer->format("purchase_confirmation_header_subtitle"));
    setText(getCoinsTitle(), localizer->format("purchase_confirmation_coins_title", StringUtils::formatAmount(coins)));
    setText(getCoinsSubtitle(), localizer->format("purchase_confirmation_coins_subtitle"));
    setText(getLoyaltyTitle(), localizer->format("purchase_confirmation_loyalty_title"));
    setText(getLoyaltySubtitle(),
            std::to_string(loyalty) + " " + localizer->format("purchase_confirmation_loyalty_subtitle"));
    // The same test as in getInterfaceFileName(), so the texts match the layout that was chosen.
    if (turboDuration != 0) {
        setText(getTurboTitle(), localizer->format("purchase_confirmation_turbo_title"));
        setText(getTurboSubtitle(), describeDays(turboDuration, "purchase_confirmation_turbo_subtitle"));
    }
    if (experienceDuration != 0) {
        setText(getXPTitle(), localizer->format("purchase_confirmation_xp_title"));
        setText(getXPSubtitle(), describeDays(experienceDuration, "purchase_confirmation_xp_subtitle"));
    }
    setText(getPlayButtonLabel(), localizer->format("purchase_confirmation_play_title"));
    showLoyaltyStatus();
}

void PurchaseConfirmationPopupLayer::showLoyaltyStatus() {
    auto* placeholder = getLoyaltyStatus();
    if (!placeholder)
        return;
    // The placeholder only lends its scale and position to the badge and is then hidden. Its
    // position is copied unconverted, so it fits if the placeholder lies directly in the content
    // layer.
    auto* badge = engine::Sprite::create();
    LoyaltyStatusUtils::uppdateSpriteWithStatus(
        badge, locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer(), true);
    badge->setScaleX(placeholder->getScaleX());
    badge->setScaleY(placeholder->getScaleY());
    badge->setPosition(placeholder->getPosition());
    placeholder->setVisible(false);
    getContentLayer()->addChild(badge);
}

void PurchaseConfirmationPopupLayer::onClose(bool play, bool withSound) {
    // The first call wins. After a press on play, a later removal from the queue comes here too
    // and must not be reported as a close.
    if (std::exchange(locked, true))
        return;
    for (auto* button : {getCloseBtn(), getPlayBtn()})
        if (button)
            button->setEnabled(false);
    if (withSound)
        playClick();
    // Comes after the lock, so the popup is locked and its buttons are disabled even without a
    // delegate.
    if (!delegate)
        return;
    if (play)
        delegate->purchaseConfirmationPopupLayerPlayClicked(this);
    else
        delegate->purchaseConfirmationPopupLayerCloseClicked(this);
}

void PurchaseConfirmationPopupLayer::willBeRemovedFropPopupQueue() {
    FixedLayoutPopupLayer::willBeRemovedFropPopupQueue();
    // Silent, as the player pressed nothing. If a button was handled before, this does nothing.
    onClose(false, false);
}

void PurchaseConfirmationPopupLayer::closeClicked(engine::Object*) {
    // The delegate may let go of the popup while it is being told; this keeps it alive until
    // dismissSelf() is done.
    const StrongPointer<PurchaseConfirmationPopupLayer> kept = this;
    onClose(false, true);
    dismissSelf();
}

void PurchaseConfirmationPopupLayer::playClicked(engine::Object*) {
    const StrongPointer<PurchaseConfirmationPopupLayer> kept = this;
    onClose(true, true);
    // Starts from the play button, so it has to come before the popup is dismissed.
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(getPlayBtn(), 0);
    dismissSelf();
}
