#pragma once

#include <deque>

#include "Classes/Features/Purchases/ExternalPurchaseResult.h"
#include "Classes/Utils/Objects/WaitingCaller.h"

/// The way to the phone's store. Of purchases the latest one alone gets its answer.
class ExternalPurchaseService : public engine::Object {
public:
    using ResultSelector = engine::Selector<ExternalPurchaseResult*>;
    using ProductsSelector = engine::Selector<engine::Array*>;

    ExternalPurchaseService();
    ~ExternalPurchaseService() override;

    /// Lets the player pay. The store keeps the server's order id with the purchase.
    virtual void executePurchase(::Product* product, engine::Object* target, ResultSelector selector);
    virtual void executePurchase(::Product* product, engine::String* orderId, engine::Object* target,
                                 ResultSelector selector);
    /// The player has what he paid for: the store may forget the purchase. Nothing happens without an id.
    virtual void finishPurchaseTransaction(engine::String* transactionId);
    /// Asks for what was paid and never finished.
    virtual void requestForIncompletePurchases(engine::Object* target, ResultSelector selector);
    /// Asks for the prices in the player's currency; the selector gets the products with them, at once when nothing has
    /// to be asked. Everybody who asks is answered, one after the other; without prices while the store is silent.
    void getLocalizedPriceForProducts(engine::Array* products, engine::Object* target, ProductsSelector selector);

    PLAIN_OBJECT(engine::Object, PurchaseTarget)
    PLAIN_VALUE(ResultSelector, PurchaseSelector, nullptr)
    PLAIN_OBJECT(engine::Object, RequestIncompleteTarget)
    PLAIN_VALUE(ResultSelector, RequestIncompleteSelector, nullptr)
    PLAIN_OBJECT(::Product, Product)  // the one that the store sells now

private:
    struct PriceRequest {
        StrongPointer<engine::Array> products;
        WaitingCaller<engine::Array*> caller;
    };

    void purchaseComplete(engine::Object* answer);
    ExternalPurchaseData* readPurchase(const engine::Dictionary* purchase) const;
    void incompletePurchaseReceived(engine::Object* answer);
    void requestNextPrices();
    void pricesReceived(engine::Object* answer);
    void waitNoLongerForPrices(float);
    void reportMissingPrices(const engine::Array* missing, const engine::Dictionary* answer) const;
    void externalPurchaseFlowRequested(engine::Object* parameters);

    std::deque<PriceRequest> priceRequests;  // the first one is on its way
    bool isStoreAskedForPrices = false;
    bool isStoreSilent = false;  // it owes the prices for too long
};
