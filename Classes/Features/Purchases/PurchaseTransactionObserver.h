#pragma once

class PurchaseTransaction;

/// Hears of every step of every purchase.
class PurchaseTransactionObserver {
public:
    virtual ~PurchaseTransactionObserver() = default;
    virtual void onPurchaseStarted(PurchaseTransaction*) {}
    virtual void onPurchaseCancelled(PurchaseTransaction*) {}
    virtual void onPurchaseComplete(PurchaseTransaction*) {}
    virtual void onTransactionStateChanged(PurchaseTransaction*) {}
    virtual void onCreateCreditsOrderFailed(PurchaseTransaction*) {}
    virtual void onExternalPurchaseTransactionFailed(PurchaseTransaction*) {}
    virtual void onValidateCreditsOrderFailed(PurchaseTransaction*) {}
    /// The validation takes long. It goes on.
    virtual void onValidateCreditsOrderTimeout(PurchaseTransaction*) {}
    /// Never comes: a failed consumption is repeated until it succeeds.
    virtual void onSetOrderConsumedFailed(PurchaseTransaction*) {}
    virtual void onCreateCreditsOrderComplete(PurchaseTransaction*) {}
    virtual void onExternalPurchaseTransactionComplete(PurchaseTransaction*) {}
    virtual void onPurchaseValidationComplete(PurchaseTransaction*) {}
    virtual void onSetOrderConsumedComplete(PurchaseTransaction*) {}
};
