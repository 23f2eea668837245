/*
 * Declares the popup that confirms a purchase and the delegate it reports to. The delegate hears
 * of one outcome per popup, play or close, whichever comes first. The popup keeps plain copies of
 * the amounts and not the transaction, so it doesn't depend on how long that lives.
 */
#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Sprite.h"

class PurchaseConfirmationPopupLayer;
class PurchaseTransaction;

class PurchaseConfirmationPopupLayerDelegate {
public:
    virtual ~PurchaseConfirmationPopupLayerDelegate() = default;
    // Called before the popup is dismissed, so the popup passed in is still there.
    virtual void purchaseConfirmationPopupLayerPlayClicked(PurchaseConfirmationPopupLayer* popup) = 0;
    // Optional: a delegate that only cares about play can leave it out.
    virtual void purchaseConfirmationPopupLayerCloseClicked(PurchaseConfirmationPopupLayer*) {}
};

/// What a purchase has brought: coins, loyalty points and perhaps hours of turbo bonuses and experience. The layout has
/// a line for each.
class PurchaseConfirmationPopupLayer : public FixedLayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(PurchaseConfirmationPopupLayer)
    PurchaseConfirmationPopupLayer() : FixedLayoutPopupLayer(nullptr, "PurchaseConfirmation") {}
    using FixedLayoutPopupLayer::init;
    // Both arguments may be null: without a transaction all amounts stay 0, and without a delegate
    // nobody is told.
    virtual bool init(const PurchaseTransaction* transaction, PurchaseConfirmationPopupLayerDelegate* newDelegate);

    LAZY_NODE_IN(ContentLayer, engine::Node, BackgroundSprite)
    LAZY_NODE_IN(ContentLayer, engine::Label, HeaderTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, HeaderSubtitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, CoinsTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, CoinsSubtitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, LoyaltyTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, LoyaltySubtitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, TurboTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, TurboSubtitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, XPTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, XPSubtitle)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, PlayBtn)
    LAZY_NODE_IN(ContentLayer, engine::Label, PlayButtonLabel)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, LoyaltyStatus)

    engine::String* getInterfaceFileName() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void initGUI() override;
    // Doesn't call the base version; it goes through onClose() and then dismisses the popup.
    void closeClicked(engine::Object* sender) override;
    void playClicked(engine::Object* sender);
    // Once an outcome is settled, the back button can't dismiss the popup a second time.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return !locked; }
    // Counts as a close, without the click sound.
    void onPopupClosedByAndroidHWBackButton() override { onClose(false, false); }
    /// The purchase has to go on when something else takes the popup away.
    void willBeRemovedFropPopupQueue() override;

private:
    void showLoyaltyStatus();
    /// Locks the popup and tells the delegate, once.
    void onClose(bool play, bool withSound);

    // Doesn't keep the delegate alive, so it is tested before each use.
    WeakInterface<PurchaseConfirmationPopupLayerDelegate> delegate;
    long long coins = 0;
    long long loyalty = 0;
    // For both durations 0 means that there is no such bonus, and its line is left out.
    long long turboDuration = 0;       // hours
    long long experienceDuration = 0;  // hours
    // Set by the first onClose() and never reset, so a popup serves for one answer.
    bool locked = false;
};
