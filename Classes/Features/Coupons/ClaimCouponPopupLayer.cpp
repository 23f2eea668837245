/*
 * Shows what a coupon has brought and collects it. createGUI connects the buttons and hides the
 * reward layers; initGUI then writes the common texts and lets the show method for the coupon's
 * type open its layer. Collecting shares the news if `shares` is set, tells the delegate and
 * dismisses the popup, in that order. The multipliers come from the active player's loyalty
 * status, the texts from the localizer.
 */
#include "Classes/Features/Coupons/ClaimCouponPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/SpriteHelpers.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Node;
using engine::String;
using Popup = ClaimCouponPopupLayer;

namespace {

// May be null; the callers then count with a multiplier of 1.
const LoyaltyStatus* status() {
    return locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
}

std::string textFor(const char* key) {
    const char* text = locator()->getLocalizer()->getCString(key);
    // A std::string must not be made from a null pointer, so a missing text becomes an empty one.
    return text ? text : "";
}

std::string factor(double multiplier) {
    // %g drops needless zeros: 2 gives "x2" and 1.5 gives "x1.5".
    return String::createWithFormat("x%g", multiplier)->getText();
}

std::string coins(double amount, unsigned short maxLength) {
    return StringUtils::formatAmount(amount, {.maxLength = maxLength})->getText();
}

}  // namespace

bool Popup::init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate) {
    // Both fields are set before the base is initialised, since building the popup reads the
    // coupon. Without a coupon the second init is not reached and creation fails.
    coupon = newCoupon;
    delegate = newDelegate;
    return coupon && init(engine::Array::create({String::create("Popups"), String::create("ClaimCoupon")}));
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    for (auto* button : {getCollectBtn(), getCreditsByRankCollectBtn()})
        connect(button, &Popup::collectButtonClicked);
    for (auto* button : {getShareBtn(), getCreditsByRankShareBtn()})
        connect(button, &Popup::shareAndSendButtonClicked);
    for (Node* layer : {getCoinsLayer(), getCreditsByRankLayer(), getRoundsLayer(), getLevelsLayer()})
        show(layer, false);
    // `shares` starts as false, so this first toggle turns sharing on and brings the buttons'
    // sprites in line with it.
    toggleShare();
}

void Popup::initGUI() {
    setText(getTitleLabel(), textFor("ClaimCoupon_Congratilation"));
    setText(getMessageLabel(), textFor("ClaimCoupon_YouHaveJustReceive"));
    setText(getCollectLabel(), textFor("ClaimCoupon_CollectAndShareBtn"));
    setText(getShareLabel(), textFor("ClaimCoupon_CollectOnlyBtn"));
    // The first matching type wins. A coupon of none of these types leaves the reward layers
    // hidden and shows just the common texts.
    if (coupon->isFreeCoinsRewardType())
        showCoins();
    else if (coupon->isCreditsByRankType())
        showCreditsByRank();
    else if (coupon->isLevelUpRewardType())
        showLevels();
    else if (coupon->isFreeRoundsRewardType())
        showRounds();
}

void Popup::showCoins() {
    constexpr unsigned short maxLength = 6;
    const double multiplier = status() ? status()->getFreeCoinsMultiplier() : 1;
    // The fraction is cut before multiplying: a reward of 100.9 with a multiplier of 1.5 shows 100
    // and a total of 150, not 151.35.
    const double award = std::trunc(coupon->getRewardValue());
    show(getCoinsLayer(), true);
    setText(getCoinsAwardLabel(), coins(award, maxLength));
    setText(getCoinsTotalLabel(), coins(award * multiplier, maxLength));
    setText(getCoinsMultiLabel(), factor(multiplier));
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getCoinsMultiSprite(), status(), true);
    setText(getCoinsFreeDesc(), textFor("ClaimCoupon_CoinsFreeDesc"));
    setText(getCoinsLoyaltyDesc(), textFor("ClaimCoupon_CoinsLoyaltyDesc"));
    setText(getCoinsTotalDesc(), textFor("ClaimCoupon_CoinsTotalDesc"));
}

void Popup::showCreditsByRank() {
    constexpr unsigned short maxLength = 15;
    show(getCreditsByRankLayer(), true);
    setText(getCreditsByRankTotalLabel(), coins(static_cast<double>(coupon->getTotalRewardValue(true)), maxLength));
    setText(getCreditsByRankTotalDesc(), textFor("ClaimCoupon_CreditsByRankTotalDesc"));
    setText(getCreditsByRankLoyaltyMultDesc(), textFor("ClaimCoupon_CreditsByRankLoyaltyMultDesc"));
    setText(getCreditsByRankCollectLabel(), textFor("ClaimCoupon_CollectAndShareBtn"));
    setText(getCreditsByRankShareLabel(), textFor("ClaimCoupon_CollectOnlyBtn"));
    // The layer brings its own buttons, so the common ones would be there twice. The list's type
    // is spelled out because buttons and labels have different pointer types, from which none
    // could be deduced.
    for (Node* node : std::initializer_list<Node*>{getCollectBtn(), getShareBtn(), getCollectLabel(), getShareLabel()})
        show(node, false);
}

void Popup::showLevels() {
    const double levels = coupon->getRewardValue();
    show(getLevelsLayer(), true);
    setText(getLevelsAwardLabel(),
            locator()->getLocalizer()->format("ClaimCoupon_AcceptedWinValue_LevelUp",
                                              StringUtils::formatRewardValue(levels)->getText()));
    setText(getLevelsAwardDesc(),
            textFor(levels == 1 ? "ClaimCoupon_LevelUpBoost_Desc" : "ClaimCoupon_LevelUpBoosts_Desc"));
}

void Popup::showRounds() {
    constexpr float badgeMargin = 25;
    const std::string multiplier = factor(status() ? status()->getFreeSpinsBetMultiplier() : 1);
    show(getRoundsLayer(), true);
    setText(getRoundsAwardLabel(), multiplier);
    if (auto* badge = getRoundsAwardBadge(); badge && getRoundsAwardLabel()) {
        const engine::Size label = getRoundsAwardLabel()->getContentSize();
        const float height = badge->getSizeScaled().height;
        // Gives the badge the label's proportions at its own height, plus a margin. A label of 120
        // by 40 and a badge 80 high make a width of 80 * 120 / 40 + 25 = 265. The label must have
        // its text by now, and one without height is skipped to avoid dividing by zero.
        if (label.height > 0)
            badge->setSizeScaled(height * label.width / label.height + badgeMargin, height);
    }
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getRoundsMultiSprite(), status(), true);
    setText(getRoundsAwardDesc(), locator()->getLocalizer()->format("ClaimCoupon_Rounds_Desc", multiplier));
    // Replaces the general message that initGUI has written, so it has to come after it.
    setText(getMessageLabel(),
            locator()->getLocalizer()->format("ClaimCoupon_YouReceiveFreeSpins",
                                              StringUtils::formatRewardValue(coupon->getRewardValue())->getText()));
}

// ---- The buttons

void Popup::toggleShare() {
    // Both share buttons change together, though one is visible at a time, so that either shows
    // the state of `shares`.
    for (auto* button : {getShareBtn(), getCreditsByRankShareBtn()})
        if (button)
            swapNormalWithSelectedStateSprites(button);
    shares = !shares;
}

void Popup::collectButtonClicked(engine::Object* sender) {
    auto* source = engine::cast<Node>(sender);
    // Disabled at once, so that a second press cannot collect again while the popup closes.
    if (auto* button = dynamic_cast<engine::MenuItem*>(sender))
        button->setEnabled(false);
    if (coupon->isFreeCoinsRewardType() || coupon->isCreditsByRankType())
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(source, 0);
    if (shares)
        share();
    // Reports the collection now, before the popup goes; popupClosed calls the same method later,
    // but the delegate is answered once.
    onPopupClosedByAndroidHWBackButton();
    // Comes after the delegate has been told, because the stars are for a level already reached.
    if (coupon->isLevelUpRewardType())
        playLevelUp(source);
    dismissSelf();
}

void Popup::share() const {
    auto* network = locator()->getSocialService();
    // Both kinds of coin reward are shared as the same gift; a coupon of another type than those
    // tested here is not shared.
    if (coupon->isFreeCoinsRewardType() || coupon->isCreditsByRankType())
        network->shareCouponCollectedCoupon(SocialServiceCollectedCouponType::CoinsGift);
    else if (coupon->isLevelUpRewardType())
        network->shareCouponCollectedCoupon(SocialServiceCollectedCouponType::LevelUpGift);
    else if (coupon->isFreeRoundsRewardType())
        network->shareCouponCollectedCoupon(SocialServiceCollectedCouponType::FreeSpinsGift);
}

void Popup::onPopupClosedByAndroidHWBackButton() {
    delegate.answer(&ClaimCouponPopupLayerDelegate::claimCouponPopupLayerCollectClicked, this, coupon);
}

/// The stars that fly only show how the last level has come.
void Popup::playLevelUp(Node* source) {
    locator()->getGUIManager()->presentOverlayLevelAnimation(source, 1, LevelStarsAnimationLayer::alreadyReached);
}
