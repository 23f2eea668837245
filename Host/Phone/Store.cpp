/*
 * Sells products to the library by answering four of its messages. A purchase gets a number of its
 * own and stays in a list until the library reports its transaction as finished; until then it is
 * listed again on request, as after a break in the middle of buying. The shown price and the one
 * on the receipt come from the same function, so they agree.
 */
#include "Host/Phone/Store.h"

#include "Engine/Base/Clock.h"
#include "Engine/Base/String.h"

namespace host {

static constexpr const char* currency = "USD";

/// In dollars.
static std::string priceOf(const std::string& productId) {
    // Keys are product numbers: "2" costs "4.99", and a number that isn't here costs "49.99".
    static const std::map<int, double> prices{{1, 1.99},  {2, 4.99},  {3, 9.99},   {4, 19.99},
                                              {11, 1.99}, {12, 7.99}, {13, 14.99},  // on sale
                                              {31, 1.99}, {42, 4.99}};
    const auto known = prices.find(engine::String(productId).intValue());
    return engine::format("%.2f", known != prices.end() ? known->second : 49.99);
}

std::map<std::string, Phone::Answer> Store::answers() {
    // Phone copies an answer before it runs it. The copies share this one store through the
    // pointer; a store held by value would forget its purchases.
    const auto store = std::make_shared<Store>();
    return {
        {"executePurchase", [store](const Json& order) { return store->sell(order); }},
        {"finishPurchaseTransaction", [store](const Json& parameters) { return store->finish(parameters); }},
        {"requestForIncompletePurchases", [store](const Json&) { return store->listUnfinished(); }},
        {"requestForPrice", priceProducts},
    };
}

Store::Json Store::sell(const Json& order) {
    // The first is STORE-1. The number goes up with each sale and is never used twice by the same
    // store.
    const std::string id = "STORE-" + std::to_string(++purchases);
    const Json purchase = {{"externalTransactionId", id},
                           {"externalStatusCode", "0"},
                           {"externalStatusCreateDate", std::to_string(engine::Clock::microseconds() / 1000)},
                           {"receipt", "receipt of " + id},
                           {"currency", currency},
                           {"price", priceOf(order.at("externalProductId"))},
                           {"purchaseId", order.at("purchaseId")},
                           {"payload", order.value("internalOrderId", "")}};
    // Kept before the answer leaves. The product's and the purchase's id must be in the order, or
    // at() has thrown before this; the internal order id may be missing.
    unfinished[id] = purchase;
    return {{"purchases", {purchase}}};
}

Store::Json Store::finish(const Json& parameters) {
    // An id that isn't there, such as one that was finished before, changes nothing.
    unfinished.erase(parameters.at("transactionId"));
    return Json::object();
}

Store::Json Store::listUnfinished() const {
    Json purchases = Json::array();
    // Sorted by id as text, so STORE-10 comes before STORE-2.
    for (const auto& [id, purchase] : unfinished)
        purchases.push_back(purchase);
    return {{"success", "true"}, {"purchases", purchases}};
}

Store::Json Store::priceProducts(const Json& parameters) {
    Json products = Json::object();
    for (const std::string id : parameters.at("productIds"))
        products[id] = {{"price", priceOf(id)}, {"formatted", "$" + priceOf(id)}};
    return {{"currencyCode", currency}, {"currencySymbol", "$"}, {"raw", ""}, {"products", products}};
}

}  // namespace host
