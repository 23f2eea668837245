#pragma once

#include "Classes/Model/Product.h"

/// A purchase on its way from the order to the granted coins.
class PurchaseTransaction : public GameEntity {
public:
    enum class Source {
        User,               // the player bought a product
        StoreRecovery,      // the store still had it
        PersistentStorage,  // it was kept on the device
    };

    static PurchaseTransaction* create(Source source, ::Product* product);

    Source getSource() const { return source; }

    PLAIN_OBJECT(::Product, Product)
    PLAIN_VALUE(long long, ProductId, 0)
    PLAIN_VALUE(long long, InternalOrderId, 0)           // of the server; 0 until there is an order
    PLAIN_OBJECT(engine::String, ExternalTransactionId)  // of the store

private:
    Source source = Source::User;
};
