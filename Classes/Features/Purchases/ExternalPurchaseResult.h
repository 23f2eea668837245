#pragma once

#include "Classes/Model/Product.h"

/// A purchase as the store tells of it.
class ExternalPurchaseData : public GameEntity {
public:
    SIMPLE_CREATE(ExternalPurchaseData)

    PLAIN_OBJECT(::Product, Product)
    PLAIN_OBJECT(engine::String, ExternalTransactionId)
    PLAIN_OBJECT(engine::String, ExternalStatusCode)
    PLAIN_OBJECT(engine::String, ExternalStatusCreateDate)
    PLAIN_OBJECT(engine::String, ErrorCode)
    PLAIN_OBJECT(engine::String, ErrorMessage)
    PLAIN_OBJECT(engine::String, Receipt)
    PLAIN_OBJECT(engine::String, ProposedCurrencyCode)
    PLAIN_VALUE(double, ProposedAmount, 0)
    PLAIN_OBJECT(engine::String, ProductId)
    PLAIN_OBJECT(engine::String, Payload)  // the server's order id
};

/// What the store answers: ExternalPurchaseData objects.
class ExternalPurchaseResult : public GameEntity {
public:
    SIMPLE_CREATE(ExternalPurchaseResult)

    PLAIN_OBJECT(engine::Array, Purchases)
    PLAIN_FLAG(Success, true)
};
