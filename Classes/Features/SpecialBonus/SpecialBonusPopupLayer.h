/*
 * Brings the parts of a prize wheel together in one popup, which is the delegate of the wheel, the
 * extra reel, the product offer and the advertisement, and an observer of purchases. The parts
 * report to it, and it decides on the next step. The owner sets a delegate, is told through it
 * when a prize is needed, and answers with the two stop methods and the values of the prize. The
 * private flags carry the state from one scheduled step to the next.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/SpecialBonus/MultiplierSlotNode.h"
#include "Classes/Features/SpecialBonus/SpecialBonusAdLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusDelegates.h"
#include "Classes/Features/SpecialBonus/SpecialBonusProductPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusWheelSprite.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Text/BitmapFontLabel.h"

// A declaration is enough, since the header uses just a pointer to it.
class SettleBonusResult;

/// The prize wheel of the special bonus. The owner tells where it has to stop, and what the prize is multiplied by.
///
/// Each fifth bonus has an extra reel beside the wheel, with one more multiplier. While the wheel spins, a product may
/// be offered that multiplies the prize too; and an advertisement may give a second spin.
class SpecialBonusPopupLayer : public GUIConfigurablePopupLayer,
                               public RouletteWheelSpriteDelegate,
                               public MultiplierSlotNodeDelegate,
                               public PurchaseTransactionObserver,
                               public SpecialBonusProductPopupLayerDelegate,
                               public FacebookConnectGetCoinsPopupDelegate,
                               public PendingMessagesLocker,
                               public BoosterMultiplier::Logic::PopupsLocker,
                               public SpecialBonusAdLayerDelegate,
                               public ConnectionIssuePopupLayerDelegate {
public:
    SIMPLE_CREATE(SpecialBonusPopupLayer)
    SpecialBonusPopupLayer();
    ~SpecialBonusPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    // May be null, so drawPrize tests it before the call.
    SpeedBonusPopupLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(SpeedBonusPopupLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// Offered before the wheel stops, once the store has told its price.
    virtual void setPreSpinProduct(Product* product);

    /// Below 0 for a prize that the wheel doesn't show.
    virtual void stopWheelSpinningAtIndex(int index);
    /// Counted from 1.
    virtual void stopExtraMultiplierSpinningAtIndex(int position);
    // LotteryMultiplier is 0 just until the first resetStateAndAnimations, which sets it to 1;
    // that method doesn't touch the other two.
    PLAIN_VALUE(double, TotalWin, 0)
    PLAIN_VALUE(long long, LotteryWinValue, 0)  // of the sector that won
    PLAIN_VALUE(int, LotteryMultiplier, 0)      // of the extra reel
    /// Below 1 nothing changes.
    virtual void setMultiplier(long long newMultiplier);

    // ShouldAutoSpin has to be set before the wheel is ready, as showWheelIsReady reads it once
    // and then clears it.
    PLAIN_VALUE(bool, HasQuellarSpinBonus, false)  // the offer of another spin follows
    PLAIN_VALUE(bool, ShouldAutoSpin, false)       // as soon as the wheel is ready
    /// For the first spin and for a second one.
    virtual void resetStateAndAnimations();
    // Reached by the button, a swipe or ShouldAutoSpin. Without a connection it shows the
    // connection popup and the wheel stays still.
    virtual void spin();

    // The wheel is made once in createGUI. The slot is made anew by each reset and is null without
    // an extra reel. ProductLayer is set while an offer is open and null otherwise, and the
    // purchase callbacks rely on this.
    PLAIN_OBJECT(SpecialBonusWheelSprite, Wheel)
    PLAIN_OBJECT(MultiplierSlotNode, MultiplierSlot)
    PLAIN_OBJECT(SpecialBonusProductPopupLayer, ProductLayer)
    PLAIN_OBJECT(SpecialBonusAdLayer, SpecialBonusAdLayer)
    PLAIN_OBJECT(engine::ParticleSystem, CoinParticleSystem)

    LAZY_NODE(engine::Node, SpinLayer)
    LAZY_NODE_IN(SpinLayer, engine::Node, SpecialBonusTopLayer)
    LAZY_NODE_IN(SpinLayer, engine::Node, CircleLayer)
    LAZY_NODE_IN(CircleLayer, engine::Node, ComponentsLayer)
    LAZY_NODE_IN(ComponentsLayer, engine::Sprite, BackgroundCircleSprite)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, RouletteLayer)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, WheelSectorAnimationCCB)
    LAZY_NODE_IN(RouletteLayer, engine::Sprite, CircleSprite)
    LAZY_NODE_IN(RouletteLayer, engine::Sprite, CircleBlurSprite)
    LAZY_NODE_IN(RouletteLayer, engine::Node, CircleText)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, SparcleLayer)
    LAZY_NODE_IN(ComponentsLayer, engine::Sprite, BGSpinSprite)
    LAZY_NODE_IN(ComponentsLayer, engine::Sprite, FadeWheelSprite)
    LAZY_NODE_IN(ComponentsLayer, engine::MenuItem, SpinBtn)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, SpinBtnCCB)
    LAZY_NODE_IN(ComponentsLayer, engine::Sprite, ArrowSprite)
    LAZY_NODE_IN(CircleLayer, engine::Node, LightsAroundCCB)
    LAZY_NODE_IN(RouletteLayer, engine::Node, LightsOnWheelCCB)
    LAZY_NODE(engine::Node, BG_CCB)
    LAZY_NODE(engine::Node, HeaderAnimationsCCB)
    LAZY_NODE(engine::Node, HeaderLightningCCBFile)
    LAZY_NODE(engine::Node, WheelLightningCCB)
    LAZY_NODE_IN(SpinLayer, engine::Node, MultiplierComponentsCCB)
    LAZY_NODE(engine::Node, RewardAnimationCCB)
    LAZY_NODE_IN(RewardAnimationCCB, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, RewardLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, RewardFormulaLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Node, SummaryTotalWinBMFontLabel)  // any kind of label
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, SummaryWinFormatLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, SummaryLevelMultiplierFormatLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, SummaryExtraMultiplierFormatLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, SummaryLoyaltyBonusFormatLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, SummaryLoyaltyBonusDescFormatLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Sprite, SummaryLoyaltyCardSprite)
    LAZY_NODE(engine::Node, AnimationFireCCB)
    LAZY_NODE(engine::Node, AnimationFireFriendsCCB)
    LAZY_NODE_IN(SpinLayer, engine::Node, RankMultiplierCCB)
    LAZY_NODE_IN(SpinLayer, engine::Label, RankMultiplierLabel)
    LAZY_NODE_IN(SpinLayer, engine::BitmapFontLabel, RankMultiplierBMLabel)
    LAZY_NODE_IN(SpinLayer, engine::Node, PurchasedMultiplierCCB)
    LAZY_NODE_IN(PurchasedMultiplierCCB, engine::Label, PurchasedMultiplierLabel)

    void createGUI() override;
    void popupClosed() override { dismissAndUpdate(); }
    // The back button doesn't close the popup, so the player can't leave a turning wheel by
    // accident.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    /// Gives the wheel a push.
    void layerWasSwiped(Direction, engine::Touch*) override;
    // Both axes have the same limit, and layerWasSwiped ignores the direction, so a push of 15
    // counts whether it goes sideways, up or down.
    float getSwipeGestureMinimumDeltaX() const override { return shortestPush; }
    float getSwipeGestureMinimumDeltaY() const override { return shortestPush; }

    void spinningFinished() override;
    void multiplierSlotDidFinishSpin() override;
    void specialBonusProductBuyClicked() override;
    // Declining doesn't end the spin: the prize is drawn without the product's multiplier.
    void specialBonusProductCloseClicked() override { closeProductOffer(); }
    // Transactions of other products are ignored here and in the timeout below, so they don't
    // close the offer.
    void onPurchaseCancelled(PurchaseTransaction* transaction) override;
    void onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) override;
    // A null transaction closes the offer without a multiplier, so that the wheel doesn't wait any
    // longer.
    void onSetOrderConsumedComplete(PurchaseTransaction* transaction) override;
    void didPlaySpecialBonusAd(engine::Object* sender) override;
    void didCloseSpecialBonusAd(engine::Object* sender) override;
    // Nothing has to be undone or repeated: spin returned before it changed anything, so the
    // player can push the wheel again.
    void onRetry() override {}
    void onCancel() override { dismissAndUpdate(); }  // the wheel waits for a connection, the player needn't
    void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup*) override {}
    void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) override;

protected:
    // Called by each reset, so a second spin shows the values that hold at that time.
    virtual void setValuesForWheel();

private:
    static constexpr float shortestPush = 15;  // a finger that only trembles doesn't spin

    static void trackOpening();
    void showLevelMultiplier();
    // Called back by the background's timeline, or directly when there is none. Until then the
    // spin button takes no touches.
    void showWheelIsReady();
    void createMultiplierSlot();

    void spinClicked(engine::Object*) { spin(); }
    // The float is what scheduleOnce passes to its callbacks; the methods here that take one don't
    // use it.
    void offerOrGoOn(float);
    bool hasProductToOffer() const;
    // The default lets offerOrGoOn call this directly, while spin schedules it.
    void showProductOffer(float = 0);
    // An empty answer clears the product, and then there is no offer.
    void onProductPriceReceived(engine::Array* products);
    void showBoughtMultiplier(float);
    // Lets the scheduler, which passes a float, reach closeProductOffer.
    void endProductOffer(float) { closeProductOffer(); }
    void closeProductOffer();
    // Holds just while the offer is open and the transaction is for its product.
    bool isForOffer(const PurchaseTransaction* transaction) const;
    // Each way through a spin ends here: without an offer, after a closed one, or when its layer
    // couldn't be made.
    void drawPrize();
    void allowStop(float);

    void celebrateSpin(float secondsBeforeReward);
    void setResultLabelValues();
    long long getExtraMultiplier();
    void showLoyaltyBonus();
    void showRewardAnimation(float);
    static bool isLoyaltyFreeBonuses();
    engine::String* formatTotalWin(double value);

    void collectClicked(engine::Object*);
    void animateCoins();
    void hasInterstitialAd(bool available);
    void offerSpinAgain(float);
    void showSpinAgain();
    void didShowVideoAd(bool shown, bool, engine::String*, engine::String*, engine::String*, engine::String* start,
                        engine::String* end);
    void videoAdCallback(SettleBonusResult* result);
    void dismissAndUpdate();

    // The one who is told that the wheel spins and a prize is needed.
    WaitingListener<SpeedBonusPopupLayerDelegate> delegate;
    // Null until the store has answered with a price, so having a product here also means that its
    // price has been asked for.
    StrongPointer<Product> preSpinProduct;
    // 0 as long as nobody has set it. The owner can set 1 or more, and products below 2 aren't
    // offered.
    long long multiplier = 0;
    // Where the layout puts the button, read once; the shift for a missing reel is added to it at
    // each reset.
    engine::Point spinButtonPlace;
    // Set by allowStop, a moment after the delegate was told of the spin.
    bool stopAllowed = false;             // the wheel has spun long enough
    // Optional, because a negative index is a valid order and can't also mean that none has come.
    // A newer order replaces the one that waits.
    std::optional<int> pendingStopIndex;  // until then
    // False when the index was below 0: the sector under the needle then says nothing about the
    // prize.
    bool hasWinningSector = false;
    // Read from the player's progress once per reset, so that the slot, the place of the button
    // and the wheel's spin agree even if the counter changes meanwhile.
    bool hasMultiplierSlot = false;
    bool isDismissing = false;
};
