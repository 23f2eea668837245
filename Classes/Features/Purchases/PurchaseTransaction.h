#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Player/OwningPlayer.h"
#include "Classes/Model/Product.h"

/// How far a purchase has come. The numbers stand in the file of unfinished purchases.
enum class TransactionState {
    New = 0,
    CreatingOrder = 1,
    CreateOrderInvalid = 2,  // the server answered without an order
    CreateOrderFailed = 3,
    OrderCreated = 4,
    ExternalPurchasing = 5,  // the store is open
    ExternalPurchaseFailed = 6,
    ExternalPurchaseApproved = 7,
    Validating = 8,
    ValidationInvalid = 9,  // the server answered without settling the order
    ValidationFailed = 10,
    Validated = 11,  // the coins are granted
    Consuming = 12,
    ConsumeFailed = 13,
    Consumed = 14,
    Completed = 15,
};

/// A purchase on its way from the order to the granted coins. No message of the server and no popup of a booster
/// mission comes while one lives.
class PurchaseTransaction : public GameEntity,
                            public PendingMessagesLocker,
                            public BoosterMultiplier::Logic::PopupsLocker {
public:
    enum class Source {
        User,               // the player bought a product
        StoreRecovery,      // the store still had it
        PersistentStorage,  // it was kept on the device
    };

    static PurchaseTransaction* create(Source source, ::Product* product);

    Source getSource() const { return source; }
    /// Whether both are about the same product.
    bool isEqual(const engine::Object* other) const override;

    /// The retries of the step that failed.
    int getRetriesAmount() const { return retriesAmount; }
    void increaseRetriesAmount() { ++retriesAmount; }
    void resetRetriesAmount() { retriesAmount = 0; }
    bool hasReachedMaxSilentRetriesAmmount() const;

    bool isFailed() const;
    bool validateCreateOrderData() const { return getInternalOrderId() > 0; }
    bool validateUpdateOrderData() const;
    bool isExternalPurchaseApproved() const;
    bool isExternalPurchaseCancelled() const;
    /// By the player, who hasn't paid.
    bool isCancelledInStore() const;
    /// The player has paid, but the money hasn't arrived yet.
    bool isInProcess() const;
    /// The store still offers a purchase that the server calls invalid.
    bool shouldConsumeOnInvalidState() const;
    /// Messages and popups may come though this one isn't over.
    void releaseLocks();
    /// Adds what support needs to know, as texts.
    void serializeToDictionary(engine::Dictionary* dictionary) const;

    PLAIN_VALUE(OwningPlayer, Owner, OwningPlayer::present())  // who pays
    PLAIN_OBJECT(::Product, Product)
    PLAIN_VALUE(long long, ProductId, 0)
    PLAIN_VALUE(long long, InternalOrderId, 0)  // of the server; 0 until there is an order

    // What the store said

    PLAIN_OBJECT(engine::String, ExternalTransactionId)
    PLAIN_OBJECT(engine::String, ExternalStatusCode)  // "0" approved, "1" cancelled by the player, others are failures
    PLAIN_OBJECT(engine::String, ExternalStatusCreateDate)
    PLAIN_OBJECT(engine::String, ErrorCode)
    PLAIN_OBJECT(engine::String, ErrorMessage)
    PLAIN_OBJECT(engine::String, Receipt)
    PLAIN_OBJECT(engine::String, PaidCurrencyCode)

    // What the server said

    ENTITY_VALUE(int, CurrencyId, 0)
    ENTITY_VALUE(long long, GrantedCoins, 0)
    ENTITY_VALUE(double, PaidAmount, 0)
    ENTITY_OBJECT(engine::String, InternalStatusCode)  // "settled", "canceled", "in_process", "invalid"
    ENTITY_OBJECT(::GameInventory, GameInventory)      // with the player after the purchase

    PLAIN_VALUE(TransactionState, State, TransactionState::New)
    PLAIN_VALUE(bool, ValidationTimeoutHandled, false)  // reported already
    PLAIN_VALUE(bool, IsIncompleteAndRestored, false)   // came back from the file
    PLAIN_VALUE(bool, IsForcedComsumed, false)          // in the store, after the server called it invalid

private:
    PurchaseTransaction();

    Source source = Source::User;
    int retriesAmount = 0;
};
