#pragma once

#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Server/Outbox.h"

/// The file of the purchases that have an order but aren't finished. Each change is written at once; the order's id
/// tells a player's entries apart. Those of other players stay in the list until they are back.
class PurchaseTransactionsDAO : public engine::Object {
public:
    /// Reads what an earlier session has left.
    void initialize();
    engine::Array* getAllTransactions() const { return getIncompleteTransactions(); }
    /// Those of the player who is here.
    std::vector<PurchaseTransaction*> getOwnTransactions() const;
    /// Whether another player has made that payment: he is to get its coins.
    bool isOfAnother(long long internalOrderId, const engine::String* externalTransactionId) const;
    /// In the place of the one with the same order.
    void saveTransaction(PurchaseTransaction* transaction);
    /// The very object.
    void deleteTransaction(const PurchaseTransaction* transaction);
    /// But for those of other players.
    void clearAllTransactions();
    bool contain(const PurchaseTransaction* transaction) const;
    /// The player's own; null when there is none.
    PurchaseTransaction* getTransactionWithId(long long internalOrderId) const;
    void save() const;

    // An order outlives its purchase: the store may have a payment for it that nobody has heard of yet, or one that it
    // should have forgotten.

    void keepOrder(const PurchaseTransaction* transaction);
    /// The store never had a payment for it.
    void forgetOrder(const PurchaseTransaction* transaction);
    /// Whether the player who is here has made it, on this device.
    bool isOwnOrder(const PurchaseTransaction* transaction) const;

    static engine::String* getJsonFromTransactionsList(const engine::Array* transactions);
    /// Null for a text that has no list.
    static engine::Array* getTransactionsListFromJson(const engine::String* json);

    virtual engine::Array* getIncompleteTransactions() const { return incompleteTransactions; }
    virtual void setIncompleteTransactions(engine::Array* transactions) { incompleteTransactions = transactions; }

private:
    /// The file's text, or null.
    engine::String* load();

    StrongPointer<engine::Array> incompleteTransactions = engine::Array::create();
    Outbox orders{"STORE_ORDERS_KEY"};
};
