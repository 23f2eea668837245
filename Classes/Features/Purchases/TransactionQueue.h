#pragma once

#include "Classes/Features/Purchases/PurchaseTransaction.h"

/// The purchases that wait for their turn, the oldest first.
class TransactionQueue : public engine::Object {
public:
    void push(PurchaseTransaction* transaction) { transactions->addObject(transaction); }
    /// Takes the first one out; null when there is none.
    PurchaseTransaction* pop();
    PurchaseTransaction* top() const { return transactions->at<PurchaseTransaction>(0); }
    bool isEmpty() const { return transactions->isEmpty(); }

    // These look for the very object.

    bool contain(const PurchaseTransaction* transaction) const {
        return indexOf(transaction) != engine::Array::notFound;
    }
    bool contain(const Product* product) const;
    /// False when `old` isn't here.
    bool replace(const PurchaseTransaction* old, PurchaseTransaction* other);

    /// By the product's id.
    bool contain(const engine::String* productId) const;

    engine::Array* getAllTransactions() const { return transactions; }

private:
    std::size_t indexOf(const PurchaseTransaction* transaction) const;

    StrongPointer<engine::Array> transactions = engine::Array::create();
};
