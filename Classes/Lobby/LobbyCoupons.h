#pragma once

#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/Lobby/FreeRoundsChoice.h"

/// Shows the player what the server has answered to his coupons, one at a time. Messages wait until he has seen it.
class LobbyCoupons : public engine::Object, public ClaimCouponPopupLayerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(LobbyCoupons)
    /// The choice keeps the coupon that is being claimed. The callback hears that the player has what it brings.
    bool init(FreeRoundsChoice* choice, AbstractVoidDelegate1<GameCoupon*>* newCallback);

    bool shouldShowClaimCouponPopup() const;
    void attemptClaimCouponPopupShowing();
    void claimCouponPopupLayerCollectClicked(engine::Object* popup, GameCoupon* coupon) override;
    void enablePendingMessagesAfterCouponClaiming();

private:
    bool isChoosingGame() const { return freeRounds && freeRounds->getIsFreeRoundsGameModeEnabled(); }
    bool presentCoupon(GameCoupon* coupon);

    WeakPointer<FreeRoundsChoice> freeRounds;
    StrongPointer<AbstractVoidDelegate1<GameCoupon*>> callback;
};
