/*
 * Shows a coupon's coins with what loyalty has added, and collects them on either button. initGUI
 * first settles the visual type and stores it in the coupon, where getGroup and getBenefit read
 * it, so that they agree on one look. It then fills that group's labels. updateGUI scales the
 * title and places the icons by the size of the labels, so it needs them filled.
 */
#include "Classes/Features/Coupons/ClaimCouponPopupNextLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::String;
using Popup = ClaimCouponPopupNextLayer;

static std::string spaced(long long value) {
    return StringUtils::formatAmount(value, {.separator = " "})->getText();
}

bool Popup::init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate) {
    coupon = newCoupon;
    delegate = newDelegate;
    return coupon && init(engine::Array::create({String::create("Popups"), String::create("ClaimCouponNext")}));
}

Popup::Group Popup::getGroup() const {
    switch (coupon->getVisualType()) {
        case Multiplier:
            return {getLoyaltyMultiplier(), getTitle_LM(), getCoins_LM(),     getLoyalty_LM(),
                    getTotal_LM(),          getCard_LM(),  getCoinsLeft_LM(), getCoinsRight_LM()};
        case Percentage:
            return {getLoyaltyPercentage(), getTitle_LP(), getCoins_LP(),     getLoyalty_LP(),
                    getTotal_LP(),          getCard_LP(),  getCoinsLeft_LP(), getCoinsRight_LP()};
        case Coins:
            return {getLoyaltyCoins(), getTitle_LC(), getCoins_LC(),     getLoyalty_LC(),
                    nullptr,           getCard_LC(),  getCoinsLeft_LC(), getCoinsRight_LC()};
        default:
            // The plain look has just a node and a title; its other members are null, as is the
            // total of the coins look, so whoever uses a group must expect gaps.
            return {.node = getBaseCoins(), .title = getTitle_BC()};
    }
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getCollectButton(), &Popup::collectButtonClicked);
    connect(getCloseButton(), &Popup::closeButtonClicked);
    for (Node* group : {getLoyaltyMultiplier(), getLoyaltyPercentage(), getLoyaltyCoins(), getBaseCoins()})
        show(group, false);
}

void Popup::chooseVisualType() const {
    if (coupon->getRewardType() == RewardType::Rank)
        coupon->setVisualType(Plain);
    else if (coupon->isFreeCoinsRewardType() && coupon->getVisualType() == -1)
        coupon->setVisualType(Multiplier);
    // Tested last, as it overrules the choices above: with a multiplier of 1 there is no benefit
    // to show. A coin coupon of type -1 becomes Multiplier with a factor of 3, but Plain with 1.
    if (coupon->getRewardMultiplier() == 1)
        coupon->setVisualType(Plain);
}

/// What the tier has added.
std::string Popup::getBenefit(long long base, long long total) const {
    // For a base of 1000 and a total of 3000 the factor is 3, which is written as "3", as "200%",
    // or as the 2000 coins added. A base of 0 gives a factor of 1 instead of a division by zero.
    const double factor = base > 0 ? static_cast<double>(total) / static_cast<double>(base) : 1;
    switch (coupon->getVisualType()) {
        case Multiplier:
            return engine::formatText("%.0f", factor);
        case Percentage:
            return engine::formatText("%.0f%%", factor * 100 - 100);
        default:
            return spaced(total - base);
    }
}

/// Large numbers are written smaller.
static void write(engine::Label* label, const std::string& text) {
    if (label)
        FitLabelWidthWrapper::create(label)->setString(text);
}

void Popup::initGUI() {
    // Must come first, since the group and the benefit below depend on the type it settles.
    chooseVisualType();
    const long long base = coupon->getBaseCalculatedReward();
    const long long total = base * coupon->getRewardMultiplier();
    const Group group = getGroup();
    const bool isPlain = coupon->getVisualType() == Plain;
    show(group.node, true);
    setText(dynamic_cast<engine::LabelProtocol*>(group.title),
            spaced(isPlain ? static_cast<long long>(coupon->getActualRewardValue()) : total) + " COINS");
    write(group.coins, spaced(base));
    write(group.loyalty, getBenefit(base, total));
    write(group.total, spaced(total));
    updateState(group.card);
}

void Popup::updateState(engine::Sprite* card) {
    LoyaltyStatusUtils::uppdateSpriteWithStatus(
        card, locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer(), true);
}

static void putBeside(Node* icon, const engine::Label* label) {
    constexpr float gap = 8, raise = 5;
    if (icon && label)
        icon->setPosition(
            label->getPositionX() + label->getContentSize().width / 2 + icon->getSizeScaled().width / 2 + gap,
            label->getPositionY() + raise);
}

void Popup::updateGUI() {
    const Group group = getGroup();
    fitTitle(group.title, group.node);
    putBeside(group.leftIcon, group.coins);
    // The coins look has no total, so its icon goes beside the added coins.
    putBeside(group.rightIcon, group.total ? group.total : group.loyalty);
}

void Popup::fitTitle(Node* label, const Node* node) {
    constexpr float widest = 0.8f;
    if (!label || !node || label->getContentSize().width <= 0)
        return;
    // Only shrinks: in a node 500 wide, a title of 800 is scaled by 500 * 0.8 / 800 = 0.5, while
    // one of 300 would get 1.33 and is left alone.
    const float scale = node->getContentSize().width * widest / label->getContentSize().width;
    if (scale < 1)
        label->setScale(scale);
}

void Popup::collect(engine::Object* sender, bool animate) {
    if (auto* button = dynamic_cast<engine::MenuItem*>(sender))
        button->setEnabled(false);
    // The close button skips the animation, but the delegate is told all the same.
    if (animate)
        locator()->getGUIManager()->presentOverlayBalanceAnimation(engine::cast<Node>(sender), 0);
    onPopupClosedByAndroidHWBackButton();
    dismissSelf();
}

void Popup::onPopupClosedByAndroidHWBackButton() {
    delegate.answer(&ClaimCouponPopupLayerDelegate::claimCouponPopupLayerCollectClicked, this, coupon);
}
