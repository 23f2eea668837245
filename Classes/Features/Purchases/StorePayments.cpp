/*
 * Turns the store's answer about payments into purchase transactions and tells which payment
 * belongs to which purchase. Both find and recover first drop the payments of other players, for
 * which the DAO must have its list and orders loaded. recover then makes a transaction of each
 * payment left, copies the store's data into it and settles its state. The last three functions
 * compare such a transaction with one that exists already. Nothing is saved here; that is up to
 * the caller.
 */
#include "Classes/Features/Purchases/StorePayments.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::log;
using State = TransactionState;

/// Those of the player who is here.
static std::vector<ExternalPurchaseData*> paymentsIn(const ExternalPurchaseResult* result) {
    if (!result || !result->getPurchases())
        return {};
    // The payload is the order id as text. Without one, 0 is passed, and a payment whose order
    // isn't known can still be matched by the store's id.
    auto payments = result->getPurchases()->all<ExternalPurchaseData>();
    std::erase_if(payments, [](const ExternalPurchaseData* data) {
        return locator()->getPurchaseTransactionsDAO()->isOfAnother(
            data->getPayload() ? data->getPayload()->longLongValue() : 0, data->getExternalTransactionId());
    });
    return payments;
}

ExternalPurchaseData* StorePayments::find(const ExternalPurchaseResult* result, long long productId) {
    const auto purchases = paymentsIn(result);
    // A single payment is taken without looking at its product: asked for product 5, this returns
    // it even if it names product 9.
    if (purchases.size() == 1)
        return purchases.front();
    // Runs from the back, so that of several payments for the product the last in the store's list
    // is taken.
    for (auto purchase = purchases.rbegin(); purchase != purchases.rend(); ++purchase) {
        const auto* data = *purchase;
        // A missing id, or one that reads as 0, is replaced by that of the attached product.
        long long id = data->getProductId() ? data->getProductId()->longLongValue() : 0;
        if (id == 0 && data->getProduct())
            id = data->getProduct()->getId();
        log("PURCHASE: %lld %lld", id, productId);
        if (id != productId)
            continue;
        log("PURCHASE: %s ", textOf(data->getExternalTransactionId()).c_str());
        return *purchase;
    }
    return nullptr;
}

void StorePayments::copy(const ExternalPurchaseData* data, PurchaseTransaction* transaction) {
    // What the store knows overwrites the transaction's values, while order, product id and
    // product are filled in only where they are missing: order 12 stays 12 when the payload says
    // 15, but 0 becomes 15.
    transaction->setExternalTransactionId(data->getExternalTransactionId());
    transaction->setExternalStatusCode(data->getExternalStatusCode());
    transaction->setExternalStatusCreateDate(data->getExternalStatusCreateDate());
    transaction->setErrorCode(data->getErrorCode());
    transaction->setErrorMessage(data->getErrorMessage());
    transaction->setReceipt(data->getReceipt());
    if (data->getPayload() && transaction->getInternalOrderId() == 0)
        transaction->setInternalOrderId(data->getPayload()->longLongValue());
    if (data->getProductId() && transaction->getProductId() == 0)
        transaction->setProductId(data->getProductId()->longLongValue());
    if (data->getProduct() && !transaction->getProduct())
        transaction->setProduct(
            locator()->getGamesModel()->getGamesBundle()->getProductById(data->getProduct()->getId()));
    transaction->setPaidCurrencyCode(data->getProposedCurrencyCode());
    transaction->setPaidAmount(data->getProposedAmount());
    // Comes last, since the check is to see this payment's data and the receipt copied above must
    // go again.
    if (transaction->isExternalPurchaseCancelled())
        transaction->setReceipt(nullptr);
}

// ---- What was never finished

static Product* findProduct(const ExternalPurchaseData* data) {
    // Tries the payment's own product id first, then the store id kept in the settings if it is
    // above 0. Null when the bundle has neither, which recover accepts.
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    auto* product = data->getProductId() ? bundle->getProductById(data->getProductId()->longLongValue()) : nullptr;
    if (product)
        return product;
    log("PURCHASE: purchaseComplete --- product == NULL");
    const long long savedId = SettingsManager::getSavedStoreId();
    log("PURCHASE: purchaseComplete --- getSavedStoreId = %lld", savedId);
    product = savedId > 0 ? bundle->getProductById(savedId) : nullptr;
    if (product)
        log("PURCHASE: purchaseComplete --- productId > 0 product = %lld", product->getId());
    else
        log("<purchase>Failed to find product for incomplete transaction: %s", textOf(data->getProductId()).c_str());
    return product;
}

// Knows two outcomes only: whatever isn't approved, a cancelled payment included, ends as
// ExternalPurchaseFailed. It needs the data that copy brings, so recover calls it afterwards.
static void decide(PurchaseTransaction* transaction) {
    const bool isApproved = transaction->isExternalPurchaseApproved();
    const long long productId = transaction->getProductId(), orderId = transaction->getInternalOrderId();
    if (isApproved) {
        log("<purchase>Marked incomplete transaction as approved, product id: %lld, internalOrderId: %lld", productId,
            orderId);
    } else {
        log("<purchase>Marked incomplete transaction as failed, product id: %lld, internalOrderId: %lld", productId,
            orderId);
        log("<purchase>incomplete transaction errorCode: %s", textOf(transaction->getErrorCode()).c_str());
        log("<purchase>incomplete transaction externalTransactionId: %s",
            textOf(transaction->getExternalTransactionId()).c_str());
        log("<purchase>incomplete transaction externalStatusCode: %s",
            textOf(transaction->getExternalStatusCode()).c_str());
    }
    transaction->setState(isApproved ? State::ExternalPurchaseApproved : State::ExternalPurchaseFailed);
    locator()->getVizidTracker()->trackPurchaseEvent("PurchasePending", isApproved, transaction, nullptr);
}

Array* StorePayments::recover(const ExternalPurchaseResult* result) {
    log("<purchase>recoverIncompleteTransactions called");
    auto* transactions = Array::create();
    const auto purchases = paymentsIn(result);
    if (purchases.empty()) {
        log("<purchase>No products for incomplete transaction found!");
        // No payments gives an empty array, not null.
        return transactions;
    }
    for (const auto* data : purchases) {
        auto* product = findProduct(data);
        auto* transaction = PurchaseTransaction::create(PurchaseTransaction::Source::StoreRecovery, product);
        transaction->setIsIncompleteAndRestored(!product);  // it isn't sold any more: nobody waits for it
        copy(data, transaction);
        decide(transaction);
        transactions->addObject(transaction);
    }
    return transactions;
}

// ---- Which payment is which

void StorePayments::copyMissingOrder(const PurchaseTransaction* existing, PurchaseTransaction* recovered) {
    const auto* product = existing->getProduct();
    if (product && recovered->getProduct() && !recovered->getProduct()->getPayload())
        recovered->getProduct()->setPayload(product->getPayload());
    // If the store gave no payload, the order is still 0 here and comes from the existing
    // purchase; an order it did give is kept.
    if (recovered->getInternalOrderId() == 0)
        recovered->setInternalOrderId(existing->getInternalOrderId());
}

bool StorePayments::isSame(const PurchaseTransaction* one, const PurchaseTransaction* other) {
    // Either match is enough: ids "A" and "B" with equal receipts are one payment. Without a
    // receipt in the first, the ids alone decide.
    return textOf(one->getExternalTransactionId()) == textOf(other->getExternalTransactionId()) ||
           (one->getReceipt() && one->getReceipt()->isEqual(other->getReceipt()));
}

bool StorePayments::areTwo(const PurchaseTransaction* existing, const PurchaseTransaction* recovered) {
    // A purchase that didn't come from the store's list and isn't approved has no settled payment
    // yet, so the recovered one may be its own.
    if (existing->getSource() != PurchaseTransaction::Source::StoreRecovery && !existing->isExternalPurchaseApproved())
        return false;
    // Two known orders decide alone: 12 and 15 are two purchases, 12 and 12 are one, whatever the
    // store's ids say.
    if (existing->getInternalOrderId() > 0 && recovered->getInternalOrderId() > 0)
        return existing->getInternalOrderId() != recovered->getInternalOrderId();
    // With an order missing, it takes a store id on both sides to call them two; otherwise they
    // count as one.
    return existing->getExternalTransactionId() && recovered->getExternalTransactionId() &&
           !isSame(existing, recovered);
}
