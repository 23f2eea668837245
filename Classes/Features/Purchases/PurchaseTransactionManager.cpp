/*
 * Runs purchases one at a time: create the order, pay in the store, validate the payment on the
 * server, consume it. The active transaction's state drives everything: a successful step sets a
 * new state and lets performNextTransactionAction() choose what follows, a failed one goes to
 * handleCurrentStepActionFailed(), which retries, moves on or tells the observers. Others wait in
 * the queue until the active one completes or gives way. Once an order exists, the purchase is
 * also kept in a file, so that a later session can go on with it. Services, store and DAO must be
 * set before purchases are added.
 */
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Features/Purchases/StorePayments.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/PurchaseServices.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::log;
using engine::String;
using Manager = PurchaseTransactionManager;
using State = TransactionState;

Manager::PurchaseTransactionManager() : orders(engine::autoreleased(new PurchaseOrders)) {}
Manager::~PurchaseTransactionManager() = default;

bool Manager::init() {
    setQueue(engine::autoreleased(new TransactionQueue));
    setIncompletePurchases(engine::Array::create());
    onEnter();  // its schedules run from now on
    return true;
}

CreateDeviceCreditsOrderService* Manager::getCreateDeviceCreditsOrderService() const {
    // The three order services live in PurchaseOrders, and the accessors here only pass them
    // through.
    return orders->createService;
}

void Manager::setCreateDeviceCreditsOrderService(CreateDeviceCreditsOrderService* service) {
    orders->createService = service;
}

UpdateDeviceCreditsOrderService* Manager::getUpdateDeviceCreditsOrderService() const {
    return orders->updateService;
}

void Manager::setUpdateDeviceCreditsOrderService(UpdateDeviceCreditsOrderService* service) {
    orders->updateService = service;
}

SetDeviceProductConsumedService* Manager::getSetDeviceProductConsumedService() const {
    return orders->consumeService;
}

void Manager::setSetDeviceProductConsumedService(SetDeviceProductConsumedService* service) {
    orders->consumeService = service;
}

void Manager::setExternalPurchaseService(ExternalPurchaseService* service) {
    externalPurchaseService = service;
}

void Manager::setPurchaseTransactionsDAO(PurchaseTransactionsDAO* dao) {
    purchaseTransactionsDAO = dao;
}

/// An answer may come when another purchase has taken its place.
template <class Result>
PurchaseOrders::Answer<Result> Manager::answerTo(void (Manager::*method)(Result*)) {
    // The manager is held weakly, so an unanswered request doesn't keep it alive.
    return [self = WeakPointer(this), method](const PurchaseSubject& subject, Result* result) {
        // Holds the manager for the length of the call, even if the handler makes others let go of
        // it.
        const StrongPointer<Manager> manager = self;
        // isSameAs() is false for null, so handlers wrapped this way may use activeTransaction
        // without a check at their start.
        if (manager && subject.isSameAs(manager->activeTransaction))
            (manager.getObject()->*method)(result);
    };
}

// ---- The queue

void Manager::add(Product* product) {
    if (!product)
        return REPORT_ASSERTION("There is no product to buy");
    log("<purchase>Add product to purchase queue: %lld", product->getId());
    // Guards against a second tap on the same product. Recovered transactions come through the
    // other add(), which makes no such test.
    if (contain(product))
        return log("<purchase>Product already in queue: %lld", product->getId());
    add(PurchaseTransaction::create(PurchaseTransaction::Source::User, product));
}

void Manager::add(PurchaseTransaction* transaction) {
    locator()->getVizidTracker()->trackTransactionEvent("purchases_manager_add", transaction);
    getQueue()->push(transaction);
    // With a purchase under way the new one stays in the queue until the active one completes or
    // gives way.
    if (!activeTransaction)
        startNextIfWaiting();
}

bool Manager::contain(const Product* product) const {
    // The null test keeps a null product from matching an active purchase that has no product.
    return getQueue()->contain(product) || (product && getActive() == product);
}

bool Manager::contain(const String* productId) const {
    return getQueue()->contain(productId) || (getActive() && getActive()->getIdString()->isEqual(productId));
}

void Manager::startNextIfWaiting() {
    if (!getQueue()->isEmpty())
        startNextTransaction();
}

void Manager::startNextTransaction() {
    // Needs a queue that isn't empty, so callers come through startNextIfWaiting().
    setActiveTransaction(getQueue()->pop());
    locator()->getVizidTracker()->trackTransactionEvent("purchases_manager_start_next", activeTransaction);
    if (getActive())
        log("<purchase>Starting purchase transaction: %lld", getActive()->getId());
    else
        log("<purchase>Starting purchase transaction has empty product");
    notify(&Observer::onPurchaseStarted);
    // Restored purchases can arrive in a failed state. They go through the retry timer, so the
    // first attempt comes after one second if their count is 0.
    if (activeTransaction->isFailed())
        retryFailedAction();
    else
        performNextTransactionAction();
}

void Manager::performNextTransactionAction() {
    // Only states in which a step is finished lead on. CreatingOrder, Validating and Consuming
    // reach the default, because their answer has yet to come.
    switch (activeTransaction->getState()) {
        case State::New:
            return performCreate();
        case State::OrderCreated:
            return handleCreateComplete();
        case State::ExternalPurchaseApproved:
            return handleExternalPurchaseComplete();
        case State::Validated:
            return handleValidateComplete();
        case State::Completed:
            // Observers hear of the completion while the purchase is still active. Only then is
            // the place cleared for the next one.
            notify(&Observer::onPurchaseComplete);
            setActiveTransaction(nullptr);
            return startNextIfWaiting();
        case State::ExternalPurchasing:
        case State::Consumed:  // an earlier session ended here: the store knows more
            // Before the store's first answer nothing is asked here, and the purchase stays active
            // without a step.
            if (hasStoreAnswered)
                return requestForIncompletePurchases();
            [[fallthrough]];
        default:
            return log("<purchase>There is no next transaction action to be executed!");
    }
}

void Manager::notify(void (Observer::*event)(PurchaseTransaction*)) const {
    // An observer may cancel the purchase during the call, so this copy keeps it alive until all
    // have been told.
    const StrongPointer<PurchaseTransaction> transaction = activeTransaction;
    observers.notify(event, transaction.getObject());
}

void Manager::updateTransactionState(State state) {
    activeTransaction->setState(state);
    notify(&Observer::onTransactionStateChanged);
    // Only a purchase already in the file is updated. The first entry is made in
    // handleCreateComplete(), so those without an order aren't stored here, and one that has been
    // removed isn't written back.
    if (purchaseTransactionsDAO->contain(activeTransaction))
        purchaseTransactionsDAO->saveTransaction(activeTransaction);
}

void Manager::handleCurrentStepActionSuccessed() {
    // Each step counts its retries from 0.
    activeTransaction->resetRetriesAmount();
    performNextTransactionAction();
}

void Manager::removeFromFile(const PurchaseTransaction* transaction) const {
    // The file's own entry is looked up by order id, since the transaction given may be another
    // object.
    if (purchaseTransactionsDAO->contain(transaction))
        purchaseTransactionsDAO->deleteTransaction(
            purchaseTransactionsDAO->getTransactionWithId(transaction->getInternalOrderId()));
}

// ---- The order

void Manager::performCreate() {
    log("<purchase>Create cretits order: %lld", activeTransaction->getProductId());
    // Set before sending, because the answer is accepted only in this state.
    updateTransactionState(State::CreatingOrder);
    orders->create(activeTransaction, answerTo(&Manager::onCreateCreditsOrderReceived));
}

void Manager::onCreateCreditsOrderReceived(CreateDeviceCreditsOrderResult* result) {
    // Drops an answer to a request whose purchase has already moved on.
    if (activeTransaction->getState() != State::CreatingOrder)
        return;
    const auto* order = result && result->isSuccess() ? result->getDeviceCreditsOrder() : nullptr;
    const long long productId = activeTransaction->getProductId();
    // The id must be in place before validateCreateOrderData(), which tests it for being above 0.
    if (order)
        activeTransaction->setInternalOrderId(order->getInternalOrderId());
    if (order && activeTransaction->validateCreateOrderData()) {
        log("<purchase>Successfully created credits order data: %lld", productId);
        updateTransactionState(State::OrderCreated);
        notify(&Observer::onCreateCreditsOrderComplete);
        return handleCurrentStepActionSuccessed();
    }
    log(order ? "<purchase>Failed validate create credits order data: %lld"
              : "<purchase>Failed create credits order data: %lld",
        productId);
    // An order with id 0 gives CreateOrderInvalid, no order at all gives CreateOrderFailed. Both
    // are retried in the same way.
    updateTransactionState(order ? State::CreateOrderInvalid : State::CreateOrderFailed);
    handleCurrentStepActionFailed();
}

void Manager::handleCreateComplete() {
    // The purchase goes into the file before the store opens, so that it can be found again if the
    // app ends while the player is paying. From here on each change of state is saved.
    purchaseTransactionsDAO->keepOrder(activeTransaction);
    purchaseTransactionsDAO->saveTransaction(activeTransaction);
    performExtrernalPurchase();
}

// ---- The store

/// Nobody can pay for what an earlier session has ordered and the casino no longer sells.
void Manager::handleUnsoldProduct() {
    // A payment that has already been approved needs no product and goes on to validation.
    if (activeTransaction->isExternalPurchaseApproved())
        return handleExternalPurchaseApproved();
    // handleExternalPurchaseFailed() isn't used here, as it would go on to validate. cancel()
    // accepts this state and takes the purchase out of the file.
    updateTransactionState(State::ExternalPurchaseFailed);
    notify(&Observer::onExternalPurchaseTransactionFailed);
    cancel();
}

void Manager::performExtrernalPurchase() {
    if (!getActive())
        return handleUnsoldProduct();
    log("<purchase>Execute external purchase: %lld", activeTransaction->getProductId());
    // Set before the store is called, since onExternalPurchaseComplete() ignores answers in other
    // states.
    updateTransactionState(State::ExternalPurchasing);
    externalPurchaseService->executePurchase(getActive(),
                                             String::create(std::to_string(activeTransaction->getInternalOrderId())),
                                             this, &Manager::onExternalPurchaseComplete);
}

void Manager::onExternalPurchaseComplete(ExternalPurchaseResult* result) {
    // The store's answer doesn't pass through answerTo(), so this handler has to check for itself
    // that a purchase is still waiting for it.
    if (!activeTransaction || activeTransaction->getState() != State::ExternalPurchasing)
        return;
    // Without an entry for this product the transaction keeps the status it had.
    if (const auto* data = StorePayments::find(result, activeTransaction->getProductId()))
        StorePayments::copy(data, activeTransaction);
    if (activeTransaction->isExternalPurchaseApproved())
        return handleExternalPurchaseApproved();
    log("<purchase>Failed to complete external purchase: %lld", activeTransaction->getProductId());
    // A cancelled purchase is final. Any other failure may hide a payment, so the store's list
    // decides.
    if (activeTransaction->isExternalPurchaseCancelled())
        handleExternalPurchaseFailed();
    else
        requestForIncompletePurchases();  // a payment that hangs may be there
}

void Manager::handleExternalPurchaseApproved() {
    log("<purchase>Successfully complete external purchase: %lld", activeTransaction->getProductId());
    updateTransactionState(State::ExternalPurchaseApproved);
    notify(&Observer::onExternalPurchaseTransactionComplete);
    handleCurrentStepActionSuccessed();
}

void Manager::handleExternalPurchaseFailed() {
    updateTransactionState(State::ExternalPurchaseFailed);
    notify(&Observer::onExternalPurchaseTransactionFailed);
    // This state isn't retried by itself: the failure leads through
    // handleExternalPurchaseComplete() to a validation.
    handleCurrentStepActionFailed();
}

void Manager::handleExternalPurchaseComplete() {
    // Reached after an approval and after a failure. Only failures that nobody cancelled are
    // reported as errors.
    if (activeTransaction->isExternalPurchaseApproved())
        purchaseTransactionsDAO->saveTransaction(activeTransaction);
    else if (!activeTransaction->isExternalPurchaseCancelled())
        reportToServer("open payment transaction failed: %lld");
    performValidate();  // the server learns of failures too
}

// ---- The validation

void Manager::performValidate() {
    const auto* transaction = activeTransaction.getObject();
    log("<purchase>Update credits order: %lld", transaction->getProductId());
    // Nobody waits for a cancelled purchase, and a timeout already reported isn't started again
    // until the player retries.
    if (!transaction->getValidationTimeoutHandled() && !transaction->isExternalPurchaseCancelled())
        startValidationTimeout();
    updateTransactionState(State::Validating);
    // If this payment is already being checked, no second request goes out. The answer to the
    // first still reaches the handler, because it matches by payment id.
    orders->validate(activeTransaction, answerTo(&Manager::onUpdateCreditsOrderReceived));
}

static void takeOver(const UpdateDeviceCreditsOrderCallback* order, PurchaseTransaction* transaction) {
    transaction->setCurrencyId(order->getCurrencyId());
    transaction->setGrantedCoins(order->getGrantedCoins());
    transaction->setPaidAmount(order->getPaidAmount());
    // An answer without an order id must not wipe out the known one.
    if (order->getInternalOrderId() > 0)
        transaction->setInternalOrderId(order->getInternalOrderId());
    transaction->setInternalStatusCode(order->getInternalStatusCode());
    transaction->setGameInventory(order->getGameInventory());
}

void Manager::onUpdateCreditsOrderReceived(UpdateDeviceCreditsOrderResult* result) {
    const auto* order = result ? result->getUpdateDeviceCreditsOrderCallback() : nullptr;
    // Taken over even from an unsuccessful answer, so that later steps see the server's latest
    // status.
    if (order)
        takeOver(order, activeTransaction);
    const long long productId = activeTransaction->getProductId();
    // No usable answer means ValidationFailed, which is retried without limit. An answer that
    // doesn't settle the order is a verdict and goes to onUpdateCreditsOrderInvalid().
    if (!order || !result->isSuccess()) {
        log("<purchase>Failed to get updated credits order data: %lld", productId);
        updateTransactionState(State::ValidationFailed);
        return handleCurrentStepActionFailed();
    }
    if (!activeTransaction->validateUpdateOrderData())
        return onUpdateCreditsOrderInvalid();
    log("<purchase>Successfully updated credits order data: %lld", productId);
    // The timeout runs on through failed attempts and their retries, and stops only when there is
    // a verdict or the purchase ends.
    cancelValidationTimeout();
    updateTransactionState(State::Validated);
    notify(&Observer::onPurchaseValidationComplete);
    handleCurrentStepActionSuccessed();
}

void Manager::handleValidateComplete() {
    log("<purchase> HandleValidateComplete %s", textOf(activeTransaction->getExternalTransactionId()).c_str());
    // The payment is finished in the store only after the server has settled it. Before that, the
    // store's list could still bring it back.
    externalPurchaseService->finishPurchaseTransaction(activeTransaction->getExternalTransactionId());
    if (getActive())
        locator()->getControllers()->getDynamicPopupsController()->updateMaxDepositPerSession(
            getActive()->getPremiumPrice());
    // A new purchase rests in Validated until setConsumed() is called. A restored one has no such
    // caller to wait for and is consumed at once.
    if (!activeTransaction->getIsIncompleteAndRestored())
        return;  // the player looks at what he has bought
    // The consumption may end with another purchase or none being active, so the tracker gets this
    // copy.
    const StrongPointer<PurchaseTransaction> restored = activeTransaction;
    performSettleConsumed();
    locator()->getVizidTracker()->trackPurchaseEvent("PendingPurchaseSuccessful", true, restored, nullptr);
}

// ---- The consumption

void Manager::setConsumed(const Product* product) {
    // A popup may still be open when the next purchase has begun.
    if (product && getActive() == product && activeTransaction->getState() == State::Validated)
        performSettleConsumed();
}

void Manager::performSettleConsumed() {
    // Also called from the retry timer and after a restored validation, and there is nothing to do
    // without a purchase.
    if (!activeTransaction)
        return;
    log("<purchase>Set order consumed: %lld", activeTransaction->getProductId());
    updateTransactionState(State::Consuming);
    orders->consume(activeTransaction, answerTo(&Manager::onSetConsumedReceived));
}

void Manager::onSetConsumedReceived(SetDeviceProductConsumedResult* result) {
    const long long productId = activeTransaction->getProductId();
    if (!result || !result->isSuccess()) {
        log("<purchase>Failed to set product as consumed: %lld", productId);
        // The coins are already granted, so this is repeated until the server accepts it, and
        // cancel() refuses it.
        updateTransactionState(State::ConsumeFailed);
        return handleCurrentStepActionFailed();
    }
    log("<purchase>Successfully set product as consumed: %lld", productId);
    updateTransactionState(State::Consumed);
    notify(&Observer::onSetOrderConsumedComplete);
    // Removal stands between the two states: Consumed is still saved, Completed no longer is. If
    // the app ends before the removal, the next session finds Consumed and can ask the store.
    removeFromFile(activeTransaction);
    updateTransactionState(State::Completed);
    handleCurrentStepActionSuccessed();
}

// ---- When a step fails

static engine::Scheduler* timers() {
    return engine::Director::sharedDirector()->getScheduler();
}

void Manager::startTimer(engine::TimerSelector selector, double delay) {
    // The timer is known by this object and the selector, so endTimer() needs the same selector to
    // stop it.
    timers()->scheduleSelector(selector, this, 1, 1, delay, false);
}

void Manager::endTimer(engine::TimerSelector selector) {
    timers()->unscheduleSelector(selector, this);
}

bool Manager::shouldAutomaticallyRetryCurrentFailedAction() const {
    // A failed payment is validated instead of repeated, and an invalid one waits for a decision.
    // Failed validations and consumptions are repeated without limit. Only the creation of the
    // order gives up: the count is tested before it grows, so four retries follow the first
    // failure, after 1, 4, 9 and 16 seconds, and the fifth failure is reported.
    switch (activeTransaction->getState()) {
        case State::ExternalPurchaseFailed:
        case State::ValidationInvalid:
            return false;
        case State::ValidationFailed:
        case State::ConsumeFailed:
            return true;
        default:
            return !activeTransaction->hasReachedMaxSilentRetriesAmmount();
    }
}

void Manager::handleCurrentStepActionFailed() {
    if (shouldAutomaticallyRetryCurrentFailedAction())
        return retryFailedAction();
    switch (activeTransaction->getState()) {
        case State::CreateOrderInvalid:
        case State::CreateOrderFailed:
            return notify(&Observer::onCreateCreditsOrderFailed);
        case State::ExternalPurchaseFailed:
            // The server is told about the failed payment, and its answer decides how the purchase
            // ends.
            return handleExternalPurchaseComplete();
        case State::ValidationInvalid:
            cancelValidationTimeout();
            notify(&Observer::onValidateCreditsOrderFailed);
            // The observers have just been called and may have ended the purchase, hence the null
            // tests. A cancelled one leaves the file, one in process is put off, and any other
            // stays active until retry() or cancel().
            if (activeTransaction && activeTransaction->isExternalPurchaseCancelled())
                cancel();
            else if (activeTransaction && activeTransaction->isInProcess())
                postpone();
            return;
        default:
            return;
    }
}

void Manager::retryFailedAction() {
    activeTransaction->increaseRetriesAmount();
    const int retries = activeTransaction->getRetriesAmount();
    // The delay grows with the square of the count: 1, 4, 9 seconds and so on.
    startTimer(&Manager::doRetryFailedAction, retries * retries);
}

bool Manager::retry() {
    // False tells the caller that there was nothing to repeat, either because no purchase is
    // active or because its step hasn't failed.
    if (!activeTransaction || !activeTransaction->isFailed())
        return false;
    retryLastIncompleteAction();
    return true;
}

void Manager::retryLastIncompleteAction() {
    // retryFailedAction() raises the count to 1, so the step is repeated after one second however
    // long the earlier delays were.
    activeTransaction->resetRetriesAmount();
    activeTransaction->setValidationTimeoutHandled(false);  // the player waits anew
    const auto state = activeTransaction->getState();
    const bool isValidation = state == State::ValidationInvalid || state == State::ValidationFailed;
    // Without an approval there is nothing to validate, so the purchase goes back to the step that
    // opens the store. An approved one is only validated again.
    if (isValidation && !activeTransaction->isExternalPurchaseApproved())  // else he would pay twice
        updateTransactionState(State::ExternalPurchaseFailed);
    else
        log("<purchase>No rollback required");
    endTimer(&Manager::doRetryFailedAction);  // the delays begin again
    retryFailedAction();
}

void Manager::doRetryFailedAction(float) {
    // Ended first, so that it can't fire again for this failure, and so that a step that fails at
    // once can set a new timer.
    endTimer(&Manager::doRetryFailedAction);
    if (!activeTransaction)
        return;
    const auto state = activeTransaction->getState();
    log("<purchase>Retrying failed action: %d, retries count: %d", static_cast<int>(state),
        activeTransaction->getRetriesAmount());
    switch (state) {
        case State::CreateOrderInvalid:
        case State::CreateOrderFailed:
            return performCreate();
        case State::ExternalPurchaseFailed:
            // Opens the store again. The automatic path doesn't come here after a failed payment,
            // only retry() or a purchase that starts out in this state.
            return performExtrernalPurchase();
        case State::ValidationInvalid:
        case State::ValidationFailed:
            // From the fourth retry on each further attempt is reported, and the validation goes
            // on regardless.
            if (activeTransaction->hasReachedMaxSilentRetriesAmmount())
                reportToServer("update order failed: %lld");
            return performValidate();
        case State::ConsumeFailed:
            return performSettleConsumed();
        default:
            return;
    }
}

void Manager::reportToServer(const char* messageFormat) const {
    // The format must hold exactly one %lld, which takes the order id.
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(
        String::create("In App Purchase"),
        String::create(engine::formatText(messageFormat, activeTransaction->getInternalOrderId())),
        activeTransaction->getErrorMessage());
}

void Manager::startValidationTimeout() {
    constexpr double seconds = 7;
    // The exchange sets the flag and returns the old value, so only the first call starts the
    // timer. Retries of the validation therefore don't push the seven seconds back.
    if (!std::exchange(validationTimeoutRuns, true))
        startTimer(&Manager::notifyValidationTimeoutScheduledAction, seconds);
}

void Manager::cancelValidationTimeout() {
    // Flag and timer must go together: with the flag left on, no later validation could start the
    // timeout.
    validationTimeoutRuns = false;
    endTimer(&Manager::notifyValidationTimeoutScheduledAction);
}

void Manager::notifyValidationTimeoutScheduledAction(float) {
    cancelValidationTimeout();
    if (!activeTransaction || activeTransaction->getValidationTimeoutHandled())
        return;
    // Set before the observers are told, so that one wait is reported once, even if the validation
    // is repeated many times.
    activeTransaction->setValidationTimeoutHandled(true);
    notify(&Observer::onValidateCreditsOrderTimeout);
}

bool Manager::cancel() {
    if (!activeTransaction) {
        // A retry timer without a purchase has nothing left to repeat.
        endTimer(&Manager::doRetryFailedAction);
        return false;
    }
    // Relies on the order of the enum: ValidationFailed is 10 and can be cancelled, Validated is
    // 11 and can't, since the coins are granted.
    if (activeTransaction->getState() > State::ValidationFailed)
        return false;
    log("<purchase>Cancelling active transaction with order id: %lld, purchase id: %lld",
        activeTransaction->getInternalOrderId(), activeTransaction->getProductId());
    removeFromFile(activeTransaction);
    if (activeTransaction->isCancelledInStore())  // else the payment may still come through
        purchaseTransactionsDAO->forgetOrder(activeTransaction);
    giveWay();
    return true;
}

/// The payment is still under way. It stays in the file for the next start.
void Manager::postpone() {
    log("<purchase>Payment is in process, order id: %lld", activeTransaction->getInternalOrderId());
    // The locks are given up by hand, because they would otherwise last as long as the
    // transaction, which isn't over. Unlike cancel(), the file entry is left alone.
    activeTransaction->releaseLocks();
    giveWay();
}

void Manager::giveWay() {
    endTimer(&Manager::doRetryFailedAction);  // the next purchase has its own times
    cancelValidationTimeout();
    // The place is cleared before the observers are told, so one of them can add a purchase that
    // starts at once. The local pointer keeps the ended one alive for them.
    const StrongPointer<PurchaseTransaction> ended = std::exchange(activeTransaction, nullptr);
    observers.notify(&Observer::onPurchaseCancelled, ended.getObject());
    // An observer may have started a purchase just now, and taking another from the queue would
    // push it out.
    if (!activeTransaction)
        startNextIfWaiting();
}
