#pragma once

#include "Engine/Base/Object.h"

class Product;

/// Leads every purchase from the order to the granted coins.
class PurchaseTransactionManager : public engine::Object {
public:
    /// While a purchase is under way.
    virtual bool isBusy() const;
    /// Buys the product, after those that wait.
    virtual void add(Product* product);
};
