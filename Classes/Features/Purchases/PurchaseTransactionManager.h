#pragma once

#include <optional>

#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/Purchases/TransactionQueue.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Nodes/Node.h"

class CreateDeviceCreditsOrderResult;
class CreateDeviceCreditsOrderService;
class PurchaseTransactionsDAO;
class SetDeviceProductConsumedResult;
class SetDeviceProductConsumedService;
class UpdateDeviceCreditsOrderResult;
class UpdateDeviceCreditsOrderService;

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

    /// Goes on with the purchases of the file, once.
    void initialize();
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

    CreateDeviceCreditsOrderService* getCreateDeviceCreditsOrderService() const { return createService; }
    void setCreateDeviceCreditsOrderService(CreateDeviceCreditsOrderService* service);
    UpdateDeviceCreditsOrderService* getUpdateDeviceCreditsOrderService() const { return updateService; }
    void setUpdateDeviceCreditsOrderService(UpdateDeviceCreditsOrderService* service);
    SetDeviceProductConsumedService* getSetDeviceProductConsumedService() const { return consumeService; }
    void setSetDeviceProductConsumedService(SetDeviceProductConsumedService* service);
    ExternalPurchaseService* getExternalPurchaseService() const { return externalPurchaseService; }
    void setExternalPurchaseService(ExternalPurchaseService* service);
    PurchaseTransactionsDAO* getPurchaseTransactionsDAO() const { return purchaseTransactionsDAO; }
    void setPurchaseTransactionsDAO(PurchaseTransactionsDAO* dao);

    PurchaseTransaction* getActiveTransaction() const { return activeTransaction; }
    void setActiveTransaction(PurchaseTransaction* transaction) { activeTransaction = transaction; }

private:
    /// How the server knows a payment: by its order, or by the store's id when the store has lost the order.
    struct PaymentId {
        explicit PaymentId(const PurchaseTransaction* transaction);
        bool operator==(const PaymentId&) const = default;

        long long internalOrderId;
        std::string externalTransactionId;
    };
    /// The purchase that a request to the server is about.
    struct Subject {
        WeakPointer<PurchaseTransaction> transaction;
        PaymentId payment;
    };
    template <class Result>
    class Answer;
    template <class Result>
    Answer<Result>* answerTo(void (PurchaseTransactionManager::*method)(const Subject&, Result*));
    /// The answer may come when another purchase has taken its place.
    bool isActive(const Subject& subject) const;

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
    void onCreateCreditsOrderReceived(const Subject& subject, CreateDeviceCreditsOrderResult* result);
    void handleCreateComplete();
    void performExtrernalPurchase();
    void onExternalPurchaseComplete(ExternalPurchaseResult* result);
    ExternalPurchaseData* choosePurchase(const ExternalPurchaseResult* result) const;
    static void populateTransactionDataFromExternalPurchaseData(PurchaseTransaction* transaction,
                                                                const ExternalPurchaseData* data);
    void handleUnsoldProduct();
    void handleExternalPurchaseApproved();
    void handleExternalPurchaseFailed();
    void handleExternalPurchaseComplete();
    void performValidate();
    void onUpdateCreditsOrderReceived(const Subject& subject, UpdateDeviceCreditsOrderResult* result);
    void onUpdateCreditsOrderInvalid();
    void handleValidateComplete();
    void performSettleConsumed();
    void onSetConsumedReceived(const Subject& subject, SetDeviceProductConsumedResult* result);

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

    // What the store still has

    void incompletePurchaseReceived(ExternalPurchaseResult* result);
    void incompletePurchaseAndroidReceived(ExternalPurchaseResult* result);
    void onIncompletePurchaseRequestComplete(bool success);
    static engine::Array* recoverIncompleteTransactions(const ExternalPurchaseResult* result);
    void merge(PurchaseTransaction* recovered);
    bool replaceInQueue(PurchaseTransaction* recovered);
    /// Whether the store's answer can tell anything about the active purchase.
    bool isActiveSinceRequest() const;

    InterfacedWeakPool<Observer> observers;
    StrongPointer<CreateDeviceCreditsOrderService> createService;
    StrongPointer<UpdateDeviceCreditsOrderService> updateService;
    StrongPointer<SetDeviceProductConsumedService> consumeService;
    WeakPointer<ExternalPurchaseService> externalPurchaseService;  // holds this object while it asks the store
    StrongPointer<PurchaseTransactionsDAO> purchaseTransactionsDAO;
    StrongPointer<PurchaseTransaction> activeTransaction;
    WeakPointer<PurchaseTransaction> activeAtRequest;
    std::optional<PaymentId> paymentInValidation;  // whose request is under way
    bool validationTimeoutRuns = false;
    bool hasStoreAnswered = false;  // told what it still has, in this session
};
