#pragma once

#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The coins for a verified e-mail address, times what the player's loyalty adds.
class EmailVerificationClaimCouponPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(EmailVerificationClaimCouponPopupLayer)
    using GUIConfigurablePopupLayer::init;
    virtual bool init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Label, RewardLabel)
    LAZY_NODE(engine::MenuItem, CollectBtn)
    LAZY_NODE(engine::Node, BackgroundFrameCCB)

    void createGUI() override;
    void updateGUI() override;
    void onCollectBtnClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    /// The player has the coins, however he closes the popup.
    void popupClosed() override;

private:
    void finish(const char* action);

    StrongPointer<GameCoupon> coupon;
    WaitingListener<ClaimCouponPopupLayerDelegate> delegate;
};
