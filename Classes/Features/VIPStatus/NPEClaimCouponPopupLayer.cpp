/*
 * Presents a coupon's reward as a sum: base coins, loyalty multiplier, VIP multiplier and total.
 * createGUI connects the collect button and starts the animations, while initGUI writes the texts.
 * A press on collect starts the balance animation and dismisses the popup; the delegate is
 * answered and the player updated in popupClosed.
 */
#include "Classes/Features/VIPStatus/NPEClaimCouponPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Utils/Text/StringUtils.h"

bool NPEClaimCouponPopupLayer::init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate) {
    coupon = newCoupon;
    delegate = newDelegate;
    return NPEPopupLayer::init();
}

void NPEClaimCouponPopupLayer::createGUI() {
    NPEPopupLayer::createGUI();
    connect(getCollectBtn(), &NPEClaimCouponPopupLayer::collectButtonClicked);
    run({getContentLayer(), getFrameCCB(), getVIPCCB(), getCollectCCB(), getFireworksCCB(), getSparksCCB()}, "show");
}

void NPEClaimCouponPopupLayer::initGUI() {
    // writeCoins reads the coupon unchecked, so this test also guards it against null.
    if (bringsCoins())
        writeCoins();
    writeText(getWowLabel(), "VipExtraCoins_Wow");
    writeText(getWowTextLabel(), "VipExtraCoins_WowText");
    writeText(getBonusTitleLabel(), "VipExtraCoins_BonusTitle");
    writeText(getX1Label(), "VipExtraCoins_X1");
    writeText(getLoyaltyTitleLabel(), "VipExtraCoins_LoyaltyTitle");
    writeText(getX2Label(), "VipExtraCoins_X2");
    writeText(getVIPTitleLabel(), "VipExtraCoins_VIPTitle");
    writeText(getTotalLabel(), "VipExtraCoins_Total");
    writeButtonText(getCollectLabel(), "VipExtraCoins_Collect", getCollectBtn());
}

void NPEClaimCouponPopupLayer::writeCoins() {
    constexpr int mostCharacters = 6;
    const auto* status = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    // Without a status or player data the multipliers are 1, which leaves the coins as they are.
    const double loyalty = status ? status->getFreeCoinsMultiplier() : 1;
    // A multiplier below 1 counts as 1, so a value of 0 cannot wipe out the total.
    const int vip = data ? std::max(1, data->getGiftCoinsMultiplierValue()) : 1;
    // Drops the fraction before multiplying, so that the total matches the base shown: 1000.9
    // counts as 1000.
    const double coins = std::trunc(coupon->getRewardValue());
    const auto write = [](engine::Label* label, double amount) {
        setText(label, StringUtils::formatAmount(amount, {.maxLength = mostCharacters})->getText());
    };
    write(getCoinsLabel(), coins);
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getStarSprite(), status, false);
    // %g leaves out needless zeros: 1.5 gives "x1.5" and 2 gives "x2".
    setText(getLoyaltyLabel(), engine::format("x%g", loyalty));
    setText(getVIPMultLabel(), engine::format("x%d", vip));
    // 1000 coins with loyalty 1.5 and VIP 2 give 3000.
    write(getCoinsTotalLabel(), coins * loyalty * vip);
}

void NPEClaimCouponPopupLayer::collectButtonClicked(engine::Object* sender) {
    disable(sender);
    // The pressed button is handed over as the node for the animation, so this comes before the
    // dismissal.
    if (bringsCoins())
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(engine::cast<engine::Node>(sender), 0);
    dismissSelf();
}

void NPEClaimCouponPopupLayer::popupClosed() {
    delegate.answer(&ClaimCouponPopupLayerDelegate::claimCouponPopupLayerCollectClicked, this, coupon);
    // Passes on the player that the coupon carries; this waits for the closing, after the delegate
    // has had its answer.
    if (coupon)
        locator()->getActivePlayerService()->updateActivePlayer(coupon->getPlayer(), false);
}
