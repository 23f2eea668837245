/*
 * Takes the coupon answer that the lobby engine holds, shows it and passes on what it brings.
 * attemptClaimCouponPopupShowing() removes the coupon from the engine, then shows a refusal or
 * lets presentCoupon() choose a popup. The popup's collect press, or a direct call where none will
 * come, ends in claimCouponPopupLayerCollectClicked(), which updates the player and tells the
 * callback. Refused and collected coupons both end in enablePendingMessagesAfterCouponClaiming(),
 * which lets messages come again.
 */
#include "Classes/Lobby/LobbyCoupons.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::String;

bool LobbyCoupons::init(FreeRoundsChoice* choice, AbstractVoidDelegate1<GameCoupon*>* newCallback) {
    freeRounds = choice;
    callback = newCallback;
    return true;
}

bool LobbyCoupons::shouldShowClaimCouponPopup() const {
    const auto* engine = locator()->getLobbyEngine();
    return engine->getNeedsToDisplayClaimCouponInLobby() && !isChoosingGame() &&
           engine->getClaimCouponToDisplayInLobby();
}

static String* getRefusal(const GameCoupon* coupon) {
    const auto* localizer = locator()->getLocalizer();
    // A status "Expired" looks up "ClaimCoupon_Expired"; when the localizer has no such text, that
    // of "ClaimCoupon_Invalid" is shown instead.
    const std::string key = "ClaimCoupon_" + textOf(coupon->getStatus());
    const char* text = localizer->getCString(key.c_str());
    return StringUtils::uppercaseString(String::create(text ? text : localizer->getString2Safe("ClaimCoupon_Invalid")));
}

void LobbyCoupons::attemptClaimCouponPopupShowing() {
    if (!shouldShowClaimCouponPopup())
        return;
    auto* engine = locator()->getLobbyEngine();
    // The strong pointer keeps the coupon alive once the next line clears the engine's field.
    // Clearing it before anything is shown keeps a second call from presenting the same coupon
    // again.
    const StrongPointer<GameCoupon> coupon = engine->getClaimCouponToDisplayInLobby();
    engine->setClaimCouponToDisplayInLobby(nullptr);
    engine::log("Coupon status: %s", textOf(coupon->getStatus()).c_str());
    if (textOf(coupon->getStatus()) != "Accepted") {
        locator()->getGUIManager()->presentClaimCouponNotificationPopupLayer(true, getRefusal(coupon));
        enablePendingMessagesAfterCouponClaiming();
    } else if (!presentCoupon(coupon)) {
        claimCouponPopupLayerCollectClicked(nullptr, coupon);  // he has it already
    }
}

/// False when no popup tells that the player has collected it.
bool LobbyCoupons::presentCoupon(GameCoupon* coupon) {
    auto* manager = locator()->getGUIManager();
    if (textOf(coupon->getAction()) == "EmailVerificationCompleted") {
        manager->presentEmailVerificationClaimCouponPopupLayer(true, coupon, this);
        return true;
    }
    if (coupon->isPunchRewardType()) {
        // This popup gets null where the others get this object, so no collect press comes back
        // from it; false makes the caller collect at once.
        manager->presentPunchAddedPopupLayer(coupon, nullptr);
        return false;
    }
    if (coupon->isLevelUpRewardType() || coupon->isFreeRoundsRewardType())
        return manager->presentClaimCouponPopupLayer(true, coupon, this);
    return manager->presentClaimCouponPopupNextLayer(true, coupon, this);
}

void LobbyCoupons::claimCouponPopupLayerCollectClicked(engine::Object*, GameCoupon* coupon) {
    if (!coupon)
        return;
    if (freeRounds)
        freeRounds->setGameCoupon(coupon);
    if (auto* player = coupon->getPlayer())
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    enablePendingMessagesAfterCouponClaiming();
    callback->execute(coupon);
    if (auto* program = locator()->getControllers()->getPunchProgramController(); program->shouldShowWelcomeRank())
        program->loadPunchProgramPopupIfAvailable();
}

void LobbyCoupons::enablePendingMessagesAfterCouponClaiming() {
    auto* engine = locator()->getLobbyEngine();
    // While a free rounds game is being chosen the flag stays set, so messages go on waiting until
    // a later call finds the choice over. Once the flag is cleared, further calls do nothing.
    if (!engine->getNeedsToDisplayClaimCouponInLobby() || isChoosingGame())
        return;
    engine->setNeedsToDisplayClaimCouponInLobby(false);
    locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
}
