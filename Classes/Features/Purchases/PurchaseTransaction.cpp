/*
 * Answers questions about a purchase from the status texts of the store and the server, and writes
 * its main fields into a dictionary. The transaction does no steps itself: its owner sets the
 * state and the fields, and chooses the next step by these answers.
 */
#include "Classes/Features/Purchases/PurchaseTransaction.h"

#include "Classes/Utils/Text/TextFields.h"

using engine::String;

static bool is(const String* text, const char* expected) {
    // A missing text matches nothing, so a purchase without a status is neither approved nor
    // cancelled nor settled.
    return text && text->getText() == expected;
}

PurchaseTransaction::PurchaseTransaction() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

PurchaseTransaction* PurchaseTransaction::create(Source source, ::Product* product) {
    auto* transaction = engine::autoreleased(new PurchaseTransaction);
    transaction->source = source;
    transaction->setProduct(product);
    // Kept apart from the product, so that a purchase can still be matched when its product is
    // gone. Without a product it starts as 0.
    transaction->setProductId(product ? product->getId() : 0);
    return transaction;
}

bool PurchaseTransaction::isEqual(const engine::Object* other) const {
    const auto* transaction = dynamic_cast<const PurchaseTransaction*>(other);
    // Orders and payments play no part: two purchases of product 5 are equal whatever their ids.
    return transaction && transaction->getProductId() == getProductId();
}

bool PurchaseTransaction::hasReachedMaxSilentRetriesAmmount() const {
    constexpr int maxSilentRetries = 3;
    // A count of 3 is still within the limit, 4 is beyond it.
    return retriesAmount > maxSilentRetries;
}

bool PurchaseTransaction::isFailed() const {
    // These states can be retried. A new failed state must be added here, or
    // startNextTransaction() and retry() will pass it by.
    switch (getState()) {
        case TransactionState::CreateOrderInvalid:
        case TransactionState::CreateOrderFailed:
        case TransactionState::ExternalPurchaseFailed:
        case TransactionState::ValidationInvalid:
        case TransactionState::ValidationFailed:
        case TransactionState::ConsumeFailed:
            return true;
        default:
            return false;
    }
}

bool PurchaseTransaction::validateUpdateOrderData() const {
    // "settled" with 0 coins isn't enough, and neither are coins without "settled".
    return getGrantedCoins() > 0 && is(getInternalStatusCode(), "settled");
}

bool PurchaseTransaction::isExternalPurchaseApproved() const {
    return is(getExternalStatusCode(), "0");
}

bool PurchaseTransaction::isExternalPurchaseCancelled() const {
    return isCancelledInStore() || is(getInternalStatusCode(), "canceled");
}

bool PurchaseTransaction::isCancelledInStore() const {
    // The store's "1" counts only together with a transaction id.
    return getExternalTransactionId() && is(getExternalStatusCode(), "1");
}

bool PurchaseTransaction::isInProcess() const {
    return is(getInternalStatusCode(), "in_process");
}

void PurchaseTransaction::releaseLocks() {
    PendingMessagesLocker::releaseLock();
    PopupsLocker::releaseLock();
}

bool PurchaseTransaction::shouldConsumeOnInvalidState() const {
    // The flag limits the forced consumption to one pass.
    return !getIsForcedComsumed() && is(getInternalStatusCode(), "invalid");
}

void PurchaseTransaction::serializeToDictionary(engine::Dictionary* dictionary) const {
    TextFields fields(dictionary);
    // The id is taken from the product itself, so a purchase whose product is gone has no
    // "productId" entry.
    if (getProduct())
        fields.add("productId", getProduct()->getId());
    if (getInternalOrderId() != 0)
        fields.add("internalOrderId", getInternalOrderId());
    fields.add("state", static_cast<int>(getState()));
    fields.addIf("externalStatusCode", getExternalStatusCode());
    fields.addIf("externalTransactionId", getExternalTransactionId());
    fields.addIf("externalStatusCreateDate", getExternalStatusCreateDate());
    fields.addIf("errorCode", getErrorCode());
    fields.addIf("internalStatusCode", getInternalStatusCode());
}
