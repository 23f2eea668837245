/*
 * Shows the coins that a coupon brings and tells the delegate once the popup has closed. The
 * two-argument init stores both, and updateGUI writes the sum from the coupon and the loyalty
 * multiplier. Collect and close both disable the pressed button and go through finish, which
 * records the action and dismisses the popup. The delegate hears of it in popupClosed, not at the
 * press.
 */
#include "Classes/Features/Support/EmailVerificationClaimCouponPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::String;
using Popup = EmailVerificationClaimCouponPopupLayer;

static void track(const char* action) {
    locator()->getVizidTracker()->trackInAppDialogue(String::create("EmailSubscribeVerified"), String::create(action),
                                                     nullptr, nullptr);
}

bool Popup::init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate) {
    if (!init(engine::Array::create({String::create("Popups"), String::create("EmailVerificationClaimCoupon")})))
        return false;
    coupon = newCoupon;
    delegate = newDelegate;
    track("Show");
    return true;
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getCollectBtn(), &Popup::onCollectBtnClicked);
}

void Popup::updateGUI() {
    if (coupon) {
        const auto* status = locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
        // Without a loyalty status the factor is 1, so the label still shows a full sum with the
        // reward unchanged.
        const double multiplier = status ? status->getFreeCoinsMultiplier() : 1;
        const auto coins = [length = getConfiguration()->getInt("Formats", "CoinsDecimalPositionsMax")](double amount) {
            return StringUtils::formatAmount(amount, {.maxLength = length})->getText();
        };
        // Whole factors are printed without decimals: 2 gives "x 2", while 1.5 differs from its
        // floor of 1 and gives "x 1.5".
        const bool isWhole = multiplier == std::floor(multiplier);
        setText(getRewardLabel(),
                engine::formatText(isWhole ? "$%s x %.0f = $%s" : "$%s x %.1f = $%s", coins(coupon->getRewardValue()),
                                   multiplier, coins(coupon->getRewardValue() * multiplier)));
    }
    if (auto* frame = getBackgroundFrameCCB())
        CCBUtils::runTimeline(frame, String::create("Default Animation Timeline"), false);
}

// Disabling the button keeps a second tap from running finish again while the popup goes away.
static void press(engine::Object* sender) {
    BasePopupLayer::playClick();
    if (auto* button = dynamic_cast<engine::MenuItem*>(sender))
        button->setEnabled(false);
}

void Popup::onCollectBtnClicked(engine::Object* sender) {
    press(sender);
    // The animation takes the pressed button as its node, so it is started before finish dismisses
    // the popup.
    if (coupon && coupon->isFreeCoinsRewardType())
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(engine::cast<engine::Node>(sender), 0);
    finish("Collect");
}

void Popup::closeClicked(engine::Object* sender) {
    press(sender);
    finish("Close");
}

void Popup::finish(const char* action) {
    track(action);
    dismissSelf();
}

void Popup::popupClosed() {
    delegate.answer(&ClaimCouponPopupLayerDelegate::claimCouponPopupLayerCollectClicked, this, coupon);
}
