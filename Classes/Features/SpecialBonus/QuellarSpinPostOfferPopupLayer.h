/*
 * Ties three roles together in one object: a popup with its layout, the listener of a prize wheel,
 * and the observer of a purchase. The owner creates it with a delegate, supplies the product, and
 * later sets the win values and the stopping index. Purchase and wheel answer through the
 * overridden callbacks, which move the popup on to its next step. The nodes of the layout are
 * fetched through nested lookups, a child being sought in its parent node.
 */
#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/SpecialBonus/SpecialBonusDelegates.h"
#include "Classes/Features/SpecialBonus/SpecialBonusWheelSprite.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Text/BitmapFontLabel.h"

class Product;

/// Sells one more spin of the special bonus, whose prize the product multiplies. The owner starts it with the product,
/// and tells where the wheel has to stop.
class QuellarSpinPostOfferPopupLayer : public GUIConfigurablePopupLayer,
                                       public RouletteWheelSpriteDelegate,
                                       public PurchaseTransactionObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(QuellarSpinPostOfferPopupLayer)
    QuellarSpinPostOfferPopupLayer();
    ~QuellarSpinPostOfferPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    // The delegate may be null: the popup then runs without telling anybody that the spin has
    // begun.
    virtual bool init(QuellarSpinPostOfferPopupDelegate* newDelegate);

    QuellarSpinPostOfferPopupDelegate* getDelegate() const { return delegate.getInterface(); }
    // Has to come before createGUI, which reads the product once to ask for its price and to work
    // out the highest win.
    void setPostSpinProduct(Product* product);
    /// A little later, so that the player sees the wheel spin. Below 0 for a prize that the wheel doesn't show.
    void stopSpinningAtIndex(int index);

    // Starts at 1, so the product in getWin is right without a purchase. The consumed order
    // replaces it with the multiplier of the product.
    PLAIN_VALUE(long long, Multiplier, 1)
    PLAIN_VALUE(long long, LotteryWinValue, 0)  // of the sector that won
    PLAIN_VALUE(long long, PaidValue, 0)        // by the server, which alone knows it in the second economy

    LAZY_NODE(engine::Node, BG_CCB)
    LAZY_NODE(engine::Node, HeaderAnimationsCCB)
    LAZY_NODE(engine::Node, HeaderLightningCCBFile)
    LAZY_NODE(engine::Node, WheelLightningCCB)
    LAZY_NODE(engine::Node, PunchAmountContainer)
    LAZY_NODE(engine::Node, SpinLayer)
    LAZY_NODE_IN(SpinLayer, engine::Node, PurchasedMultiplierCCB)
    LAZY_NODE_IN(PurchasedMultiplierCCB, engine::Label, PurchasedMultiplierLabel)
    LAZY_NODE_IN(SpinLayer, engine::Label, RankMultiplierLabel)
    /// Null in layouts without it.
    LAZY_NODE_IN(SpinLayer, engine::BitmapFontLabel, RankMultiplierBMLabel)
    LAZY_NODE_IN(SpinLayer, engine::Node, RankMultiplierCCB)
    LAZY_NODE_IN(SpinLayer, engine::Node, MultiplierInfoContainer)
    LAZY_NODE_IN(SpinLayer, engine::Label, MultiplierValueLabel)
    LAZY_NODE_IN(SpinLayer, engine::Label, PriceLabel)
    LAZY_NODE_IN(SpinLayer, engine::MenuItem, BuyBtn)
    LAZY_NODE_IN(SpinLayer, engine::Node, CircleLayer)
    LAZY_NODE_IN(CircleLayer, engine::Node, LightsAroundCCB)
    LAZY_NODE_IN(CircleLayer, engine::ColorLayer, ComponentsLayer)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, RouletteLayer)
    LAZY_NODE_IN(ComponentsLayer, engine::Sprite, ArrowSprite)
    LAZY_NODE_IN(RouletteLayer, engine::Node, CircleText)
    LAZY_NODE_IN(RouletteLayer, engine::Sprite, CircleBlurSprite)
    LAZY_NODE_IN(RouletteLayer, engine::Node, LightsOnWheelCCB)
    LAZY_NODE_IN(ComponentsLayer, engine::Node, WheelSectorAnimationCCB)
    LAZY_NODE_IN(RouletteLayer, engine::Sprite, CircleSprite)
    LAZY_NODE(engine::Node, RewardAnimationCCB)
    LAZY_NODE_IN(RewardAnimationCCB, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, RewardLabel)
    LAZY_NODE_IN(RewardAnimationCCB, engine::Label, RewardFormulaLabel)
    LAZY_NODE(engine::Node, WinUpToAnimationCCB)
    LAZY_NODE_IN(WinUpToAnimationCCB, engine::Label, WinUpToValueLabel)

    void createGUI() override;
    // The back button would get around the close menu, which is locked while a purchase or a paid
    // spin is under way.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    void closeClicked(engine::Object* sender) override;
    void popupClosed() override;

    // Closes the popup when there is no product to buy.
    virtual void buyProduct();
    virtual void spin();
    void collectClicked(engine::Object* sender);

    // Null closes the popup, and a transaction for another product is ignored.
    void onSetOrderConsumedComplete(PurchaseTransaction* transaction) override;
    void onPurchaseCancelled(PurchaseTransaction* transaction) override;
    void onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) override;
    // Called by the wheel once it rests, not by the owner.
    void spinningFinished() override;

    // Turns each number of the running reward counter into the text of its label.
    engine::String* constructWinAmountValue(double value);

private:
    // In units of the prize, with all multipliers applied.
    long long getWin() const;
    // False for null, for another product, without a product, and during dismissal.
    bool isForOffer(const PurchaseTransaction* transaction) const;
    // Hides the close menu as well as disabling it, and does nothing in a layout that has none.
    void allowClosing(bool allow);

    void runIntroTimelines();
    void backgroundAnimationDidFinished();
    void setValuesOnWheel();
    void setOpacityForValuesOnWheel(int opacity);
    void onPostSpinLocalizedPriceReceived(engine::Array* products);
    void setProduct();

    void buyClicked(engine::Object*) { buyProduct(); }
    void showPurchaseMultiplierAnimation(float);
    void buyMultiplayerAnimationFinished();
    void stopWheelAfterDelay(float);
    // Needs stopIndex as the owner gave it, since a negative one means that no sector is to be
    // marked.
    void showWheelWinSectorAnimation();
    void showRewardAnimation(float);
    void setResultLabelValues();

    WaitingListener<QuellarSpinPostOfferPopupDelegate> delegate;
    // Held strongly, because price and purchase are answered later and the callbacks still read
    // its id and multiplier. The price answer may replace it.
    StrongPointer<Product> postSpinProduct;
    StrongPointer<SpecialBonusWheelSprite> wheelSprite;
    // Any negative value stands for no sector, so the marking stays off until an index has been
    // given.
    int stopIndex = -1;
};
