#pragma once

#include "Engine/Base/Selector.h"
#include "Engine/Forward.h"

/// The way to the phone's store.
class ExternalPurchaseService : public engine::Object {
public:
    using ProductsSelector = engine::Selector<engine::Array*>;

    /// Asks for the prices in the player's currency; the selector gets the products with them.
    void getLocalizedPriceForProducts(engine::Array* products, engine::Object* target, ProductsSelector selector);
};
