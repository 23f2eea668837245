#include "Classes/App/Analytics/GATracker.h"
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

// How the manager brings purchases back that stopped on their way: from its file, and from the store's list of what was
// paid and never finished.

using engine::Array;
using engine::log;
using engine::String;
using Manager = PurchaseTransactionManager;
using State = TransactionState;

// ---- The file

/// The step that was under way is taken for failed.
static void rollbackToCurrentFailedState(PurchaseTransaction* transaction) {
    if (transaction->getState() == State::Validating)
        transaction->setState(State::ValidationFailed);
    else if (transaction->getState() == State::Consuming)
        transaction->setState(State::ConsumeFailed);
    else
        log("<purchase>No rollback to current failed state required");
}

void Manager::initialize() {
    if (getInitialized())
        return;
    setInitialized(true);
    purchaseTransactionsDAO->initialize();
    const auto transactions = purchaseTransactionsDAO->getAllTransactions()->all<PurchaseTransaction>();
    for (auto* transaction : transactions)
        rollbackToCurrentFailedState(transaction);
    for (const StrongPointer<PurchaseTransaction> transaction : transactions) {
        add(transaction);
        log("<purchase>Found incomplete transaction in persistent storage adding to queue: %lld",
            transaction->getInternalOrderId());
    }
}

// ---- The store's list

void Manager::requestForIncompletePurchases() {
    requestForIncompletePurchases(&Manager::onIncompletePurchaseRequestComplete);
}

void Manager::requestForIncompletePurchases(IncompletePurchaseSelector selector) {
    log("<purchase>Requested for incomplete transactions!");
    setIncompletePurchaseSelector(selector);
    activeAtRequest = activeTransaction;
    externalPurchaseService->requestForIncompletePurchases(this, &Manager::incompletePurchaseReceived);
}

static Product* findProduct(const ExternalPurchaseData* data) {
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

Array* Manager::recoverIncompleteTransactions(const ExternalPurchaseResult* result) {
    log("<purchase>recoverIncompleteTransactions called");
    auto* transactions = Array::create();
    const auto* purchases = result ? result->getPurchases() : nullptr;
    if (!purchases || purchases->isEmpty()) {
        log("<purchase>No products for incomplete transaction found!");
        return transactions;
    }
    for (const auto* data : purchases->all<ExternalPurchaseData>()) {
        auto* product = findProduct(data);
        if (!product)
            continue;
        auto* transaction = PurchaseTransaction::create(PurchaseTransaction::Source::StoreRecovery, product);
        populateTransactionDataFromExternalPurchaseData(transaction, data);
        decide(transaction);
        transactions->addObject(transaction);
    }
    return transactions;
}

bool Manager::isActiveSinceRequest() const {
    return activeTransaction && (activeTransaction == activeAtRequest.getObject() ||
                                 activeTransaction->getSource() != PurchaseTransaction::Source::User);
}

void Manager::incompletePurchaseReceived(ExternalPurchaseResult* result) {
    const bool isSuccess = result && result->isSuccess();
    hasStoreAnswered = true;
    if (isSuccess) {
        const auto* recovered = recoverIncompleteTransactions(result);
        log("<purchase>Received incomplete transactions: %u", recovered->count());
        for (const StrongPointer<PurchaseTransaction> transaction : recovered->all<PurchaseTransaction>())
            merge(transaction);
    } else {
        log("<purchase>Failed to received incomplete transactions!");
        if (isActiveSinceRequest() && activeTransaction->getState() == State::ExternalPurchasing)
            cancel();
    }
    getIncompletePurchaseSelector().call(this, isSuccess);
}

/// What the store doesn't know of the purchase.
static void copyMissingOrderData(const PurchaseTransaction* existing, PurchaseTransaction* recovered) {
    const auto* product = existing->getProduct();
    if (product && recovered->getProduct() && !recovered->getProduct()->getPayload())
        recovered->getProduct()->setPayload(product->getPayload());
    if (recovered->getInternalOrderId() == 0)
        recovered->setInternalOrderId(existing->getInternalOrderId());
}

/// The store can name a payment anew; its receipt stays.
static bool isSamePayment(const PurchaseTransaction* one, const PurchaseTransaction* other) {
    return textOf(one->getExternalTransactionId()) == textOf(other->getExternalTransactionId()) ||
           (one->getReceipt() && one->getReceipt()->isEqual(other->getReceipt()));
}

/// The store can list several payments for one product. Each has an order of its own, or at least an id in the store.
static bool areTwoPayments(const PurchaseTransaction* existing, const PurchaseTransaction* recovered) {
    if (existing->getSource() != PurchaseTransaction::Source::StoreRecovery && !existing->isExternalPurchaseApproved())
        return false;
    if (existing->getInternalOrderId() > 0 && recovered->getInternalOrderId() > 0)
        return existing->getInternalOrderId() != recovered->getInternalOrderId();
    return existing->getExternalTransactionId() && recovered->getExternalTransactionId() &&
           !isSamePayment(existing, recovered);
}

bool Manager::replaceInQueue(PurchaseTransaction* recovered) {
    for (const auto* waiting : getQueue()->getAllTransactions()->all<PurchaseTransaction>()) {
        const auto* id = waiting->getExternalTransactionId();
        log("<purchase>existingTransaction : %s", id ? id->getCString() : "<no ExternalTransactionId>");
        if (!waiting->isEqual(recovered) || areTwoPayments(waiting, recovered))
            continue;
        copyMissingOrderData(waiting, recovered);
        if (getQueue()->replace(waiting, recovered)) {
            log("<purchase>Replaced incomplete transactions in queue: %lld", recovered->getInternalOrderId());
            return true;
        }
        log("<purchase>Failed to replace incomplete transactions in queue: %lld", recovered->getInternalOrderId());
    }
    return false;
}

/// The server has credited it, and only its consumption is left: a late list of the store must not credit it again.
static bool isCredited(const PurchaseTransaction* transaction) {
    const auto state = transaction->getState();
    return state == State::Validated || state == State::Consuming || state == State::ConsumeFailed;
}

void Manager::merge(PurchaseTransaction* recovered) {
    if (activeTransaction && isCredited(activeTransaction) && activeTransaction->isEqual(recovered) &&
        isSamePayment(activeTransaction, recovered))
        return;
    if (replaceInQueue(recovered))
        return;
    if (!activeTransaction || !activeTransaction->isEqual(recovered) || isCredited(activeTransaction) ||
        areTwoPayments(activeTransaction, recovered)) {
        log("<purchase>Added incomplete transaction to queue: %lld", recovered->getInternalOrderId());
        return add(recovered);
    }
    copyMissingOrderData(activeTransaction, recovered);
    log("<purchase>Replaced active transaction from incomplete transactions: %lld", recovered->getInternalOrderId());
    setActiveTransaction(recovered);
    performNextTransactionAction();
}

void Manager::onIncompletePurchaseRequestComplete(bool success) {
    if (!activeTransaction)
        return;
    if (!isActiveSinceRequest() || isCredited(activeTransaction))
        return setIncompletePurchaseSelector(nullptr);
    if (success && activeTransaction->isExternalPurchaseApproved()) {
        log("<purchase>Approved active transaction from incomplete purchases!");
        handleExternalPurchaseApproved();
        return setIncompletePurchaseSelector(nullptr);
    }
    if (!success) {
        activeTransaction->increaseRetriesAmount();
        if (!activeTransaction->hasReachedMaxSilentRetriesAmmount()) {
            log("<purchase>Retrying to approve active transaction from incomplete purchases!");
            return requestForIncompletePurchases(getIncompletePurchaseSelector());
        }
    }
    log("<purchase>Failed to approve active transaction from incomplete purchases!");
    handleExternalPurchaseFailed();
    setIncompletePurchaseSelector(nullptr);
}

// ---- Purchases that the server calls invalid

void Manager::onUpdateCreditsOrderInvalid() {
    static constexpr const char* failure = "<purchase>Failed validate updated credits order data: ";
    if (!activeTransaction) {
        log("%s(no transaction))", failure);
        return log("<purchase> getActiveTransaction() NULL");
    }
    if (getActive())
        log("%s%lld", failure, getActive()->getId());
    else
        log("%s(no product)", failure);
    log("<purchase> getIsForcedComsumed %d", activeTransaction->getIsForcedComsumed());
    log("<purchase> getInternalStatusCode() %s", textOf(activeTransaction->getInternalStatusCode()).c_str());
    if (!activeTransaction->shouldConsumeOnInvalidState()) {
        updateTransactionState(State::ValidationInvalid);
        return handleCurrentStepActionFailed();
    }
    const std::string externalId = textOf(activeTransaction->getExternalTransactionId());
    log("<purchase>Consuming invalid trasaction: %s,  %lld", externalId.c_str(), activeTransaction->getProductId());
    locator()->getGATracker()->trackEvent("purchase", "Forced Consumed",
                                          std::to_string(activeTransaction->getInternalOrderId()).c_str());
    log("<purchase> getExternalTransactionId() %s", externalId.c_str());
    externalPurchaseService->requestForIncompletePurchases(this, &Manager::incompletePurchaseAndroidReceived);
}

void Manager::incompletePurchaseAndroidReceived(ExternalPurchaseResult* result) {
    if (!activeTransaction)
        return;
    if (result && result->isSuccess()) {
        const auto* recovered = recoverIncompleteTransactions(result);
        log("<purchase>Received incomplete transactions: %u", recovered->count());
        for (const auto* transaction : recovered->all<PurchaseTransaction>()) {
            auto* id = transaction->getExternalTransactionId();
            log("<purchase>2 transaction : %s", textOf(id).c_str());
            log("<purchase>2 transaction productId %lld", transaction->getProductId());
            if (transaction->getProductId() != activeTransaction->getProductId())
                continue;
            log("<purchase> setExternalTransactionId: %s", textOf(id).c_str());
            activeTransaction->setExternalTransactionId(id);
        }
    }
    externalPurchaseService->finishPurchaseTransaction(activeTransaction->getExternalTransactionId());
    activeTransaction->setIsForcedComsumed(true);
    activeTransaction->setErrorMessage(String::create("Forced Consumed"));
    onUpdateCreditsOrderInvalid();
}
