#pragma once

#include "Engine/Base/Object.h"

/// Leads every purchase from the order to the granted coins.
class PurchaseTransactionManager : public engine::Object {
public:
    /// While a purchase is under way.
    virtual bool isBusy() const;
};
