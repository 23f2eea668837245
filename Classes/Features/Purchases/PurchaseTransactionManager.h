#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Utils/InterfacedPointers.h"

class Product;
class PurchaseTransaction;

/// Leads every purchase from the order to the granted coins.
class PurchaseTransactionManager : public engine::Object {
public:
    void addObsever(PurchaseTransactionObserver* observer) { observers.add(observer); }

    /// While a purchase is under way.
    virtual bool isBusy() const;
    /// Buys the product, after those that wait.
    virtual void add(Product* product);
    /// What is being bought, or null.
    PurchaseTransaction* getActiveTransaction() const;

private:
    InterfacedWeakPool<PurchaseTransactionObserver> observers;
};
