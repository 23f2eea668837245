#pragma once

#include "Engine/Base/Object.h"

class Product;
class PurchaseTransaction;

/// Leads every purchase from the order to the granted coins.
class PurchaseTransactionManager : public engine::Object {
public:
    /// While a purchase is under way.
    virtual bool isBusy() const;
    /// Buys the product, after those that wait.
    virtual void add(Product* product);
    /// What is being bought, or null.
    PurchaseTransaction* getActiveTransaction() const;
};
