/*
 * Declares the popup that shows what a coupon is worth after the loyalty and VIP multipliers. It
 * holds the coupon and a delegate from init until the popup closes, when the delegate gets its
 * answer. Rewards other than free coins use the same layout, but their amounts are not written.
 */
#pragma once

#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/Features/VIPStatus/NPEPopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The coins of a coupon, times what the player's loyalty adds, times what his VIP status adds.
class NPEClaimCouponPopupLayer : public NPEPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEClaimCouponPopupLayer)
    NPEClaimCouponPopupLayer() : NPEPopupLayer("vip_extra_coins", "ExtraCoins") {}
    using NPEPopupLayer::init;
    // Stores both arguments before the base class starts up. A null coupon is accepted; the popup
    // then shows its texts without amounts.
    virtual bool init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate);

    GameCoupon* getCoupon() const { return coupon; }
    float getVipExtraCoinsDismissInterval() const {
        return getConfiguration()->getFloat("VipExtraCoinsDismissInterval");
    }
    // The lookups come in two levels: TextLayer is itself found in MainLayer, and the labels and
    // sprites of the sum are then searched for within TextLayer. A layout that lacks TextLayer
    // therefore affects that whole group.
    LAZY_NODE_IN(MainLayer, engine::Node, AlphaLayer)
    LAZY_NODE_IN(MainLayer, engine::Sprite, VIPSprite)
    LAZY_NODE_IN(MainLayer, engine::Node, VIPCCB)
    LAZY_NODE_IN(MainLayer, engine::Label, WowLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, WowTextLabel)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(MainLayer, engine::Label, CollectLabel)
    LAZY_NODE_IN(MainLayer, engine::Node, FireworksCCB)
    LAZY_NODE_IN(MainLayer, engine::Node, SparksCCB)
    LAZY_NODE_IN(MainLayer, engine::Node, TextLayer)
    LAZY_NODE_IN(TextLayer, engine::Label, CoinsLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, BonusTitleLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, X1Label)
    LAZY_NODE_IN(TextLayer, engine::Label, LoyaltyTitleLabel)
    LAZY_NODE_IN(TextLayer, engine::Sprite, StarSprite)
    LAZY_NODE_IN(TextLayer, engine::Label, LoyaltyLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, X2Label)
    LAZY_NODE_IN(TextLayer, engine::Label, VIPTitleLabel)
    LAZY_NODE_IN(TextLayer, engine::Sprite, VIPMultSprite)
    LAZY_NODE_IN(TextLayer, engine::Label, VIPMultLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, EqualLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, CoinsTotalLabel)
    LAZY_NODE_IN(TextLayer, engine::Label, TotalLabel)

    void createGUI() override;
    void initGUI() override;
    void collectButtonClicked(engine::Object* sender);
    // Answers the delegate and passes on the coupon's player, work that the collect button leaves
    // to the closing.
    void popupClosed() override;

private:
    // False for a null coupon too, so both the sum and the balance animation are skipped.
    bool bringsCoins() const { return coupon && coupon->isFreeCoinsRewardType(); }
    // Call it only when bringsCoins is true.
    void writeCoins();

    // Held strongly, because the coupon is needed again after the popup has closed.
    StrongPointer<GameCoupon> coupon;
    WaitingListener<ClaimCouponPopupLayerDelegate> delegate;
};
