/*
 * Restores unfinished purchases from the file at the start of a session, and merges the store's
 * list of unfinished payments into the queue and the active purchase. A list is merged first, and
 * then the selector stored with the request decides what becomes of the active purchase: it is
 * approved, asked for again or failed. leave() ends the session, and store lists that arrive
 * before the next initialize() are ignored. The last part handles purchases that the server calls
 * invalid, which may have to be finished in the store before they count as failed.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Features/Purchases/StorePayments.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

// How the manager brings purchases back that stopped on their way: from its file, and from the store's list of what was
// paid and never finished.

using engine::log;
using engine::String;
using Manager = PurchaseTransactionManager;
using State = TransactionState;

// ---- The file

/// The step that was under way is taken for failed.
static void rollbackToCurrentFailedState(PurchaseTransaction* transaction) {
    // No request is under way after a restart, so a purchase left in Validating or Consuming would
    // wait for an answer that can't come. In the failed state startNextTransaction() retries it.
    if (transaction->getState() == State::Validating)
        transaction->setState(State::ValidationFailed);
    else if (transaction->getState() == State::Consuming)
        transaction->setState(State::ConsumeFailed);
    else
        log("<purchase>No rollback to current failed state required");
}

void Manager::initialize() {
    // Further calls do nothing until leave() clears the flag.
    if (getInitialized())
        return;
    setInitialized(true);
    hasLeft = false;
    purchaseTransactionsDAO->initialize();
    const auto transactions = purchaseTransactionsDAO->getOwnTransactions();
    // All states are rolled back before the first add(), because add() starts a purchase at once
    // when none is active.
    for (auto* transaction : transactions)
        rollbackToCurrentFailedState(transaction);
    // The strong pointer keeps the transaction alive while add() may run it and call observers.
    for (const StrongPointer<PurchaseTransaction> transaction : transactions) {
        add(transaction);
        log("<purchase>Found incomplete transaction in persistent storage adding to queue: %lld",
            transaction->getInternalOrderId());
    }
}

void Manager::leave() {
    setInitialized(false);
    hasLeft = true;
    hasStoreAnswered = false;
    setIncompletePurchaseSelector(nullptr);
    // The queue is emptied before giveWay(), which would otherwise start the next waiting purchase
    // of the session that is ending.
    setQueue(engine::autoreleased(new TransactionQueue));
    if (activeTransaction)
        giveWay();
}

// ---- The store's list

void Manager::requestForIncompletePurchases() {
    requestForIncompletePurchases(&Manager::onIncompletePurchaseRequestComplete);
}

void Manager::requestForIncompletePurchases(IncompletePurchaseSelector selector) {
    log("<purchase>Requested for incomplete transactions!");
    setIncompletePurchaseSelector(selector);
    // Remembered so that the answer can be told from a purchase that the player starts while the
    // store is still being asked.
    activeAtRequest = activeTransaction;
    externalPurchaseService->requestForIncompletePurchases(this, &Manager::incompletePurchaseReceived);
}

bool Manager::isActiveSinceRequest() const {
    // A purchase that didn't come from the player counts too, since merge() may have put a
    // recovered one in the place of the one that was active at the request.
    return activeTransaction && (activeTransaction == activeAtRequest.getObject() ||
                                 activeTransaction->getSource() != PurchaseTransaction::Source::User);
}

void Manager::incompletePurchaseReceived(ExternalPurchaseResult* result) {
    if (hasLeft)
        return;  // the next session asks again
    const bool isSuccess = result && result->isSuccess();
    // Set even when the request failed, and before merging: performNextTransactionAction() asks
    // the store about a purchase in ExternalPurchasing or Consumed only once this is true.
    hasStoreAnswered = true;
    if (isSuccess) {
        const auto* recovered = StorePayments::recover(result);
        log("<purchase>Received incomplete transactions: %u", recovered->count());
        for (const StrongPointer<PurchaseTransaction> transaction : recovered->all<PurchaseTransaction>())
            merge(transaction);
    } else {
        log("<purchase>Failed to received incomplete transactions!");
    }
    // Called after the merge, so that the selector judges the recovered transaction if that has
    // replaced the active one.
    getIncompletePurchaseSelector().call(this, isSuccess);
}

bool Manager::replaceInQueue(PurchaseTransaction* recovered) {
    for (const auto* waiting : getQueue()->getAllTransactions()->all<PurchaseTransaction>()) {
        const auto* id = waiting->getExternalTransactionId();
        log("<purchase>existingTransaction : %s", id ? id->getCString() : "<no ExternalTransactionId>");
        // isEqual() compares products only, so two payments for the same product need the second
        // test to stay apart.
        if (!waiting->isEqual(recovered) || StorePayments::areTwo(waiting, recovered))
            continue;
        // Done before the swap, so that the recovered purchase enters the queue with what it can
        // take from the waiting one.
        StorePayments::copyMissingOrder(waiting, recovered);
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
    // Consumed isn't in this set: a purchase found in that state asks the store again.
    const auto state = transaction->getState();
    return state == State::Validated || state == State::Consuming || state == State::ConsumeFailed;
}

void Manager::merge(PurchaseTransaction* recovered) {
    // The same payment has already been credited, so the store's copy is dropped. A different
    // payment for the same product goes on to the queue.
    if (activeTransaction && isCredited(activeTransaction) && activeTransaction->isEqual(recovered) &&
        StorePayments::isSame(activeTransaction, recovered))
        return;
    if (replaceInQueue(recovered))
        return;
    // The active purchase is replaced only if it is for the same product, not yet credited and not
    // a separate payment. With product 5 active in ConsumeFailed, another payment for product 5 is
    // queued behind it.
    if (!activeTransaction || !activeTransaction->isEqual(recovered) || isCredited(activeTransaction) ||
        StorePayments::areTwo(activeTransaction, recovered)) {
        log("<purchase>Added incomplete transaction to queue: %lld", recovered->getInternalOrderId());
        return add(recovered);
    }
    StorePayments::copyMissingOrder(activeTransaction, recovered);
    log("<purchase>Replaced active transaction from incomplete transactions: %lld", recovered->getInternalOrderId());
    // The recovered transaction goes on from its own state. Answers to requests made for the old
    // object still arrive if both have the same known payment id.
    setActiveTransaction(recovered);
    performNextTransactionAction();
}

void Manager::onIncompletePurchaseRequestComplete(bool success) {
    if (!activeTransaction)
        return;
    // The list says nothing about a purchase that the player began after the request, and a
    // credited one must not be taken back to approved or failed.
    if (!isActiveSinceRequest() || isCredited(activeTransaction))
        return setIncompletePurchaseSelector(nullptr);
    if (success && activeTransaction->isExternalPurchaseApproved()) {
        log("<purchase>Approved active transaction from incomplete purchases!");
        handleExternalPurchaseApproved();
        return setIncompletePurchaseSelector(nullptr);
    }
    if (!success) {
        // Only a failed request is repeated, at once and with the same selector. Counting comes
        // before the test, so from 0 there are three repeats, and the fourth failure gives up. A
        // list that arrives without the payment counts as a failure straight away.
        activeTransaction->increaseRetriesAmount();
        if (!activeTransaction->hasReachedMaxSilentRetriesAmmount()) {
            log("<purchase>Retrying to approve active transaction from incomplete purchases!");
            return requestForIncompletePurchases(getIncompletePurchaseSelector());
        }
    }
    log("<purchase>Failed to approve active transaction from incomplete purchases!");
    // The count belongs to asking the store. The validation that follows the failure starts its
    // own from 0.
    activeTransaction->resetRetriesAmount();
    handleExternalPurchaseFailed();
    setIncompletePurchaseSelector(nullptr);
}

// ---- Purchases that the server calls invalid

void Manager::onUpdateCreditsOrderInvalid() {
    // An "invalid" purchase of this player passes here twice. The first pass asks the store and
    // finishes the payment there, the second finds the forced flag set and ends in
    // ValidationInvalid.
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
    // Every other unsettled answer takes this branch, such as "canceled", "in_process", or
    // "settled" with 0 coins. handleCurrentStepActionFailed() then tells them apart.
    if (!activeTransaction->shouldConsumeOnInvalidState()) {
        updateTransactionState(State::ValidationInvalid);
        return handleCurrentStepActionFailed();
    }
    // Another player's payment must not be finished in the store. The purchase leaves this
    // device's file, and the next one gets its turn.
    if (!purchaseTransactionsDAO->isOwnOrder(activeTransaction)) {
        log("<purchase>The order is another player's, whose payment stays in the store");
        removeFromFile(activeTransaction);
        return giveWay();
    }
    const std::string externalId = textOf(activeTransaction->getExternalTransactionId());
    log("<purchase>Consuming invalid trasaction: %s,  %lld", externalId.c_str(), activeTransaction->getProductId());
    locator()->getGATracker()->trackEvent("purchase", "Forced Consumed",
                                          std::to_string(activeTransaction->getInternalOrderId()).c_str());
    log("<purchase> getExternalTransactionId() %s", externalId.c_str());
    // The list is asked for to find the store's id of the payment, which finishing needs. Its
    // answer goes to its own handler and isn't merged into the queue.
    externalPurchaseService->requestForIncompletePurchases(this, &Manager::incompletePurchaseAndroidReceived);
}

void Manager::incompletePurchaseAndroidReceived(ExternalPurchaseResult* result) {
    if (!activeTransaction)
        return;
    // If the list can't be had, the payment is finished with the id the transaction already has.
    if (result && result->isSuccess()) {
        const auto* recovered = StorePayments::recover(result);
        log("<purchase>Received incomplete transactions: %u", recovered->count());
        for (const auto* transaction : recovered->all<PurchaseTransaction>()) {
            auto* id = transaction->getExternalTransactionId();
            log("<purchase>2 transaction : %s", textOf(id).c_str());
            log("<purchase>2 transaction productId %lld", transaction->getProductId());
            // The order isn't compared here, the product alone decides whose id is taken.
            if (transaction->getProductId() != activeTransaction->getProductId())
                continue;
            log("<purchase> setExternalTransactionId: %s", textOf(id).c_str());
            activeTransaction->setExternalTransactionId(id);
        }
    }
    externalPurchaseService->finishPurchaseTransaction(activeTransaction->getExternalTransactionId());
    // Must be set before the call below, or shouldConsumeOnInvalidState() would hold again and the
    // store would be asked without end.
    activeTransaction->setIsForcedComsumed(true);
    // The text goes to the server with a later validation and with error reports.
    activeTransaction->setErrorMessage(String::create("Forced Consumed"));
    onUpdateCreditsOrderInvalid();
}
