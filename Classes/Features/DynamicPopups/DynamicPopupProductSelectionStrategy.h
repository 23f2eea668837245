#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Array;
}
class EventMessage;

/// Finds the products that a sale offers.
class DynamicPopupProductSelectionStrategy : public engine::Object {
public:
    static DynamicPopupProductSelectionStrategy* create() {
        return engine::autoreleased(new DynamicPopupProductSelectionStrategy);
    }
    virtual bool init() { return true; }

    /// Null without a sale.
    engine::Array* selectProducts(const EventMessage* message) const;
};
