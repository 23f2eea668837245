/*
 * Declares a coupon popup that holds four alternative groups of nodes and shows one of them. The
 * coupon's visual type picks the group, and the popup keeps no copy of that choice: it is stored
 * in the coupon and read again when needed. Both buttons run through collect, which tells the
 * delegate and dismisses the popup.
 */
#pragma once

#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Nodes/Sprite.h"

/// The coins of a coupon, and what the player's tier has added: as a factor (LM), as a percentage (LP), as more coins
/// (LC), or not at all (BC). The coupon has a group of nodes for each. Closing collects too.
class ClaimCouponPopupNextLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ClaimCouponPopupNextLayer)
    using GUIConfigurablePopupLayer::init;
    // Fails without a coupon, which the other methods take for granted.
    virtual bool init(GameCoupon* newCoupon, ClaimCouponPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::Node, PopupNode)
    LAZY_NODE_IN(PopupNode, engine::Node, LoyaltyMultiplier)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Node, Title_LM)  // the titles are labels of any kind
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Label, Coins_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Label, Total_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Label, Loyalty_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Sprite, Card_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Sprite, CardLight_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Node, CoinsLeft_LM)
    LAZY_NODE_IN(LoyaltyMultiplier, engine::Node, CoinsRight_LM)
    LAZY_NODE_IN(PopupNode, engine::Node, LoyaltyPercentage)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Node, Title_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Label, Coins_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Label, Total_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Label, Loyalty_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Sprite, Card_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Sprite, CardLight_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Node, CoinsLeft_LP)
    LAZY_NODE_IN(LoyaltyPercentage, engine::Node, CoinsRight_LP)
    LAZY_NODE_IN(PopupNode, engine::Node, LoyaltyCoins)
    LAZY_NODE_IN(LoyaltyCoins, engine::Node, Title_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Label, Coins_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Label, Loyalty_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Sprite, Card_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Sprite, CardLight_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Node, CoinsLeft_LC)
    LAZY_NODE_IN(LoyaltyCoins, engine::Node, CoinsRight_LC)
    LAZY_NODE_IN(PopupNode, engine::Node, BaseCoins)
    LAZY_NODE_IN(BaseCoins, engine::Node, Title_BC)
    LAZY_NODE_IN(PopupNode, engine::MenuItem, CollectButton)
    LAZY_NODE_IN(PopupNode, engine::MenuItem, CloseButton)

    void createGUI() override;
    void initGUI() override;
    // Measures the labels, so it is of use only after initGUI has written them.
    void updateGUI() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    /// Tells the delegate, once.
    void onPopupClosedByAndroidHWBackButton() override;
    // Covers a popup that closes without a press on a button; after a press the delegate has had
    // its answer.
    void popupClosed() override { onPopupClosedByAndroidHWBackButton(); }
    void collectButtonClicked(engine::Object* sender) { collect(sender, true); }
    // Differs from the collect button only in leaving out the balance animation.
    void closeButtonClicked(engine::Object* sender) { collect(sender, false); }

private:
    /// Of the coupon; each of the first three has a group of its own.
    enum VisualType { Multiplier = 1, Percentage = 2, Coins = 3, Plain = 4 };
    // The nodes of one look under common names, so that initGUI and updateGUI need not know which
    // look it is. A part that the look lacks is null.
    struct Group {
        engine::Node *node, *title;
        engine::Label *coins, *loyalty, *total;
        engine::Sprite* card;
        // The left icon stands beside the base coins, the right one beside the total or, without a
        // total, beside the benefit.
        engine::Node *leftIcon, *rightIcon;
    };
    // Looks at the coupon's type on each call, so chooseVisualType has to run before it.
    Group getGroup() const;
    // Const for the popup alone: it changes the coupon, and whoever else holds that coupon sees
    // the new type.
    void chooseVisualType() const;
    // `total` is the base times the coupon's multiplier; the type decides whether the difference
    // is given as factor, percentage or coins.
    std::string getBenefit(long long base, long long total) const;
    static void fitTitle(engine::Node* label, const engine::Node* node);
    static void updateState(engine::Sprite* card);
    void collect(engine::Object* sender, bool animate);

    // Held strongly, because it also carries the chosen look and is handed to the delegate at the
    // end.
    StrongPointer<GameCoupon> coupon;
    WaitingListener<ClaimCouponPopupLayerDelegate> delegate;
};
