#pragma once

#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseOrders.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/Purchases/TransactionQueue.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Nodes/Node.h"

class PurchaseTransactionsDAO;

/// Leads every purchase from the order to the granted coins, one after the other: the server makes an order, the store
/// takes the money, the server checks that and grants the coins, and once the player has seen them the order is marked
/// as consumed. From its order on a purchase is kept in a file, so that a later session can finish it.
///
/// Never part of a scene; a node for its schedules.
class PurchaseTransactionManager : public engine::Node {
public:
    /// Gets whether the store has answered.
    using IncompletePurchaseSelector = engine::Selector<bool>;

    SIMPLE_CREATE(PurchaseTransactionManager)
    PurchaseTransactionManager();
    ~PurchaseTransactionManager() override;
    bool init() override;

    void addObsever(PurchaseTransactionObserver* observer) { observers.add(observer); }
    void removeObsever(PurchaseTransactionObserver* observer) { observers.remove(observer); }

    /// Buys the product, after those that wait. Nothing happens when it waits already.
    virtual void add(Product* product);
    virtual void add(PurchaseTransaction* transaction);
    bool contain(const Product* product) const;
    /// By the product's id.
    bool contain(const engine::String* productId) const;

    /// While a purchase is under way.
    virtual bool isBusy() const { return hasActiveTransaction(); }
    bool hasActiveTransaction() const { return activeTransaction != nullptr; }
    /// What is being bought, or null.
    Product* getActive() const { return activeTransaction ? activeTransaction->getProduct() : nullptr; }

    /// The player has seen what he bought. Nothing happens for another product than the active one.
    void setConsumed(const Product* product);
    /// Repeats the step that failed. False when none did.
    bool retry();
    /// Gives the active purchase up. False when there is none, or when its coins are granted.
    bool cancel();

    // ---- What earlier sessions have left

    /// Goes on with the player's purchases in the file, once.
    void initialize();
    /// The player leaves, or logs in again. What he has paid for waits in the file, for the initialize() in his next
    /// session.
    void leave();
    /// Asks the store for what was paid and never finished.
    void requestForIncompletePurchases();
    void requestForIncompletePurchases(IncompletePurchaseSelector selector);
    void doRequestForIncompletePurchases() { requestForIncompletePurchases(); }

    PLAIN_VALUE(bool, Initialized, false)
    PLAIN_OBJECT(TransactionQueue, Queue)
    PLAIN_OBJECT(engine::Array, IncompletePurchases)
    /// Runs when the store has told what it has; empty when nobody waits for that.
    PLAIN_VALUE(IncompletePurchaseSelector, IncompletePurchaseSelector, nullptr)

    // ---- Collaborators

    CreateDeviceCreditsOrderService* getCreateDeviceCreditsOrderService() const;
    void setCreateDeviceCreditsOrderService(CreateDeviceCreditsOrderService* service);
    UpdateDeviceCreditsOrderService* getUpdateDeviceCreditsOrderService() const;
    void setUpdateDeviceCreditsOrderService(UpdateDeviceCreditsOrderService* service);
    SetDeviceProductConsumedService* getSetDeviceProductConsumedService() const;
    void setSetDeviceProductConsumedService(SetDeviceProductConsumedService* service);
    ExternalPurchaseService* getExternalPurchaseService() const { return externalPurchaseService; }
    void setExternalPurchaseService(ExternalPurchaseService* service);
    PurchaseTransactionsDAO* getPurchaseTransactionsDAO() const { return purchaseTransactionsDAO; }
    void setPurchaseTransactionsDAO(PurchaseTransactionsDAO* dao);

    PurchaseTransaction* getActiveTransaction() const { return activeTransaction; }
    void setActiveTransaction(PurchaseTransaction* transaction) { activeTransaction = transaction; }

private:
    template <class Result>
    PurchaseOrders::Answer<Result> answerTo(void (PurchaseTransactionManager::*method)(Result*));

    using Observer = PurchaseTransactionObserver;
    void notify(void (Observer::*event)(PurchaseTransaction*)) const;
    void updateTransactionState(TransactionState state);

    void startNextTransaction();
    void startNextIfWaiting();
    void performNextTransactionAction();
    void handleCurrentStepActionSuccessed();
    void removeFromFile(const PurchaseTransaction* transaction) const;

    // The steps

    void performCreate();
    void onCreateCreditsOrderReceived(CreateDeviceCreditsOrderResult* result);
    void handleCreateComplete();
    void performExtrernalPurchase();
    void onExternalPurchaseComplete(ExternalPurchaseResult* result);
    void handleUnsoldProduct();
    void handleExternalPurchaseApproved();
    void handleExternalPurchaseFailed();
    void handleExternalPurchaseComplete();
    void performValidate();
    void onUpdateCreditsOrderReceived(UpdateDeviceCreditsOrderResult* result);
    void onUpdateCreditsOrderInvalid();
    void handleValidateComplete();
    void performSettleConsumed();
    void onSetConsumedReceived(SetDeviceProductConsumedResult* result);

    // When one fails

    void handleCurrentStepActionFailed();
    bool shouldAutomaticallyRetryCurrentFailedAction() const;
    void retryFailedAction();
    void retryLastIncompleteAction();
    void doRetryFailedAction(float);
    /// Each timer ends itself when it has run.
    void startTimer(engine::TimerSelector selector, double delay);
    void endTimer(engine::TimerSelector selector);
    void reportToServer(const char* messageFormat) const;
    void startValidationTimeout();
    void cancelValidationTimeout();
    void notifyValidationTimeoutScheduledAction(float);
    void postpone();
    void giveWay();

    // What the store still has

    void incompletePurchaseReceived(ExternalPurchaseResult* result);
    void incompletePurchaseAndroidReceived(ExternalPurchaseResult* result);
    void onIncompletePurchaseRequestComplete(bool success);
    void merge(PurchaseTransaction* recovered);
    bool replaceInQueue(PurchaseTransaction* recovered);
    /// Whether the store's answer can tell anything about the active purchase.
    bool isActiveSinceRequest() const;

    InterfacedWeakPool<Observer> observers;
    StrongPointer<PurchaseOrders> orders;
    WeakPointer<ExternalPurchaseService> externalPurchaseService;  // holds this object while it asks the store
    StrongPointer<PurchaseTransactionsDAO> purchaseTransactionsDAO;
    StrongPointer<PurchaseTransaction> activeTransaction;
    WeakPointer<PurchaseTransaction> activeAtRequest;
    bool validationTimeoutRuns = false;
    bool hasStoreAnswered = false;  // told what it still has, in this session
    bool hasLeft = false;           // nobody buys until the next initialize()
};
