#pragma once

#include "Classes/Features/Purchases/PurchaseTransaction.h"

/// The file of the purchases that have an order but aren't finished. Each change is written at once; the order's id
/// tells the entries apart.
class PurchaseTransactionsDAO : public engine::Object {
public:
    /// Reads what an earlier session has left.
    void initialize();
    engine::Array* getAllTransactions() const { return getIncompleteTransactions(); }
    /// In the place of the one with the same order.
    void saveTransaction(PurchaseTransaction* transaction);
    /// The very object.
    void deleteTransaction(const PurchaseTransaction* transaction);
    void clearAllTransactions();
    bool contain(const PurchaseTransaction* transaction) const;
    /// Null when there is none.
    PurchaseTransaction* getTransactionWithId(long long internalOrderId) const;
    void save() const;

    static engine::String* getJsonFromTransactionsList(const engine::Array* transactions);
    /// Null for a text that has no list.
    static engine::Array* getTransactionsListFromJson(const engine::String* json);

    virtual engine::Array* getIncompleteTransactions() const { return incompleteTransactions; }
    virtual void setIncompleteTransactions(engine::Array* transactions) { incompleteTransactions = transactions; }

private:
    StrongPointer<engine::Array> incompleteTransactions = engine::Array::create();
};
