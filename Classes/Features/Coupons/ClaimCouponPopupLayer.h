/*
 * Declares the popup that shows a coupon's reward and lets the player collect it. The layers for
 * the kinds of reward lie side by side in FrameLayer, and the coupon's type decides which one is
 * shown. init stores the coupon and the delegate, which the later steps rely on. Whether the
 * player presses collect or the popup closes otherwise, the delegate is told through
 * onPopupClosedByAndroidHWBackButton.
 */
#pragma once

#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Nodes/Sprite.h"

/// What the player has got for a coupon: coins, levels or free rounds. He collects it, and shares it unless he says no.
class ClaimCouponPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ClaimCouponPopupLayer)
    using GUIConfigurablePopupLayer::init;
    // Fails without a coupon, so the other methods use `coupon` without testing it.
    virtual bool init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Label, TitleLabel)
    LAZY_NODE(engine::SpriteMenuItem, CollectBtn)
    LAZY_NODE(engine::SpriteMenuItem, ShareBtn)
    LAZY_NODE(engine::Node, RightLayer)
    LAZY_NODE_IN(RightLayer, engine::Label, MessageLabel)
    LAZY_NODE_IN(RightLayer, engine::Label, CollectLabel)
    LAZY_NODE_IN(RightLayer, engine::Label, ShareLabel)
    LAZY_NODE_IN(RightLayer, engine::Node, FrameLayer)
    LAZY_NODE_IN(FrameLayer, engine::Node, CoinsLayer)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsAwardLabel)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsTotalLabel)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsMultiLabel)
    LAZY_NODE_IN(CoinsLayer, engine::Sprite, CoinsMultiSprite)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsFreeDesc)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsLoyaltyDesc)
    LAZY_NODE_IN(CoinsLayer, engine::Label, CoinsTotalDesc)
    LAZY_NODE_IN(FrameLayer, engine::Node, RoundsLayer)
    LAZY_NODE_IN(RoundsLayer, engine::Sprite, RoundsMultiSprite)
    LAZY_NODE_IN(RoundsLayer, engine::Label, RoundsAwardLabel)
    LAZY_NODE_IN(RoundsLayer, engine::Label, RoundsAwardDesc)
    LAZY_NODE_IN(RoundsLayer, engine::Sprite, RoundsAwardBadge)
    LAZY_NODE_IN(FrameLayer, engine::Node, LevelsLayer)
    LAZY_NODE_IN(LevelsLayer, engine::Label, LevelsAwardLabel)
    LAZY_NODE_IN(LevelsLayer, engine::Label, LevelsAwardDesc)
    /// Has buttons of its own.
    LAZY_NODE_IN(FrameLayer, engine::Node, CreditsByRankLayer)
    LAZY_NODE_IN(CreditsByRankLayer, engine::Label, CreditsByRankTotalLabel)
    LAZY_NODE_IN(CreditsByRankLayer, engine::Label, CreditsByRankTotalDesc)
    LAZY_NODE_IN(CreditsByRankLayer, engine::Label, CreditsByRankLoyaltyMultDesc)
    LAZY_NODE_IN(CreditsByRankLayer, engine::SpriteMenuItem, CreditsByRankCollectBtn)
    LAZY_NODE_IN(CreditsByRankLayer, engine::SpriteMenuItem, CreditsByRankShareBtn)
    LAZY_NODE_IN(CreditsByRankLayer, engine::Label, CreditsByRankCollectLabel)
    LAZY_NODE_IN(CreditsByRankLayer, engine::Label, CreditsByRankShareLabel)

    void createGUI() override;
    // Has to follow createGUI, which hides the layers of which this shows one.
    void initGUI() override;
    // The hardware button does not dismiss the popup, although the method named after it reports
    // the collection on the other ways out.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    /// Tells the delegate, once.
    void onPopupClosedByAndroidHWBackButton() override;
    // A popup that closes without a press on collect still reports its coupon; after a press this
    // adds nothing.
    void popupClosed() override { onPopupClosedByAndroidHWBackButton(); }
    void collectButtonClicked(engine::Object* sender);
    // Sends nothing: it only flips the choice, which collectButtonClicked acts on.
    void shareAndSendButtonClicked(engine::Object*) { toggleShare(); }

private:
    void showCoins();
    void showCreditsByRank();
    void showLevels();
    void showRounds();
    void toggleShare();
    void share() const;
    static void playLevelUp(engine::Node* source);

    // Held strongly, as it is still read when the popup closes.
    StrongPointer<GameCoupon> coupon;
    WaitingListener<ClaimCouponPopupLayerDelegate> delegate;
    // Starts as false so that the toggle in createGUI turns it on along with the buttons' sprites.
    bool shares = false;
};
