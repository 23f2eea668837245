#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/Purchases/InAppPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Widgets/BusySpinner.h"

class DispatchGameEventResult;

/// Shows the player how his purchase goes: the busy spinner, the popups about problems, and at last what he has got.
/// Closing that one consumes the purchase.
class PurchaseTransactionManagerUIObserver : public engine::Object,
                                             public PurchaseTransactionObserver,
                                             public InAppPopupDelegate,
                                             public ConnectionIssuePopupLayerDelegate,
                                             public PurchaseConfirmationPopupLayerDelegate,
                                             public PendingMessagesLocker,
                                             public BoosterMultiplier::Logic::PopupsLocker {
public:
    PurchaseTransactionManagerUIObserver();
    ~PurchaseTransactionManagerUIObserver() override;

    void onPurchaseStarted(PurchaseTransaction* transaction) override;
    void onPurchaseCancelled(PurchaseTransaction* transaction) override;
    void onPurchaseComplete(PurchaseTransaction* transaction) override;
    void onTransactionStateChanged(PurchaseTransaction* transaction) override;
    void onCreateCreditsOrderFailed(PurchaseTransaction* transaction) override;
    void onExternalPurchaseTransactionFailed(PurchaseTransaction* transaction) override;
    void onValidateCreditsOrderFailed(PurchaseTransaction* transaction) override;
    void onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) override;
    void onPurchaseValidationComplete(PurchaseTransaction* transaction) override;

    void onCancel(InAppPopupLayerType type) override;
    void onRetry(InAppPopupLayerType type) override;
    void onBack(InAppPopupLayerType type) override;

    // The order couldn't be created.
    void onCancel() override;
    void onRetry() override;

    void purchaseConfirmationPopupLayerPlayClicked(PurchaseConfirmationPopupLayer* popup) override;
    void purchaseConfirmationPopupLayerCloseClicked(PurchaseConfirmationPopupLayer* popup) override;

    PLAIN_OBJECT(BasePopupLayer, PendingPopup)  // tells that the validation takes long
    /// Its player is due once the player has seen the purchase.
    PurchaseTransaction* getCompletedTransaction() const;
    void setCompletedTransaction(PurchaseTransaction* transaction);

private:
    /// The spinner is up or not, however many steps of a purchase want it so.
    void lock(bool locked);
    void dismissPendingPopup();
    void consumeActiveProduct();
    void consumeUnseenProduct(float);
    void updateActivePlayer();
    void showStatusUpgrade(const PurchaseTransaction* transaction) const;
    void onPaymentPageCancelDispatched(DispatchGameEventResult* result);

    StrongPointer<PurchaseTransaction> completedTransaction;
    BusySpinner spinner;
};
