/*
 * Runs purchases from order to payment for one player. An order gets a number and its product;
 * settle checks the store's word and grants the product when the payment is new. The first
 * purchase leaves a message whose rewards settleRewards hands out later. The server methods share
 * one CoinShop, which writes straight into the shared player.
 */
#include "Host/Server/CoinShop.h"

#include <map>

#include "Host/Server/Claims.h"
#include "Host/Server/VipMembership.h"

namespace host {

namespace {

using Json = GameServer::Json;

// Null payment means that nothing has been granted for it yet.
struct Order {
    long long productId = 0;
    Json payment;  // the store's id, once it is paid
};

class CoinShop {
public:
    CoinShop(std::shared_ptr<Json> player, std::shared_ptr<const Json> gamesBundle, Json thanks,
             std::function<void(double)> countPurchase)
        : player(std::move(player)),
          gamesBundle(std::move(gamesBundle)),
          thanks(std::move(thanks)),
          countPurchase(std::move(countPurchase)) {}

    Json order(const Json& request) {
        constexpr long long mostOrders = 1000;  // of a player; others have other numbers
        // User 42 with 3 orders so far gets 42003. Orders are never removed, so the count gives a
        // new number each time; numbers stay apart from those of the next user for up to 1000
        // orders.
        const long long id = player->at("UserId").get<long long>() * mostOrders + static_cast<long long>(orders.size());
        orders[id] = {request.at("iProductId")};
        return {{"InternalOrderId", id}};
    }

    /// The store's word on a purchase.
    Json settle(const Json& request) {
        // Comes before the search below, as it may itself add the order.
        const long long id = findOrder(request);
        const auto found = orders.find(id);
        // Null for an unknown order as well as for an unknown product; both are answered as
        // invalid.
        const Json* product = found == orders.end() ? nullptr : findProduct(found->second.productId);
        const Json& payment = request.at("iExternalTransactionId");
        // Status 0 alone isn't enough: without a transaction id the purchase counts as canceled.
        const bool isPaid = request.at("iExternalStatusCode") == "0" && payment.is_string();
        Json answer = {{"InternalOrderId", id},
                       {"InternalStatusCode", !product ? "invalid"
                                              : isPaid ? "settled"
                                                       : "canceled"},
                       {"CurrencyId", 1},
                       {"PaidAmount", request.at("iPaidAmount")},
                       {"GrantedCoins", 0}};
        if (!product || !isPaid)
            return answer;
        // Stores the payment and grants only if there was none before. When the store reports the
        // same order again, the answer is of the same kind but no coins are added.
        if (std::exchange(found->second.payment, payment).is_null())
            grant(*product);
        answer["GrantedCoins"] = product->at("AppPrice");
        // The player is copied after the grant, so he has the coins already.
        answer["Inventory"] = {{"Id", id}, {"GameProductId", product->at("Id")}, {"Player", *player}};
        return answer;
    }

    /// Hands out the rewards of a message, which is done then. False when there is none.
    bool settleRewards(const Json& key) {
        auto& messages = (*player)["Messages"];
        for (auto message = messages.begin(); message != messages.end(); ++message) {
            // A copy, since erasing the message destroys its data before the rewards are read.
            const Json data = message->at("Data");
            if (key != data.value("DistributionKey", ""))
                continue;
            messages.erase(message);
            for (const auto& reward : data.at("Rewards"))
                if (reward.at("TypeName") == "Credits")
                    add("Credits", reward.at("Amount").get<double>() * getFreeCoinsMultiplier());
                else
                    add("LoyaltyPoints", reward.at("Amount"));
            // The iterator is no longer valid after the erase, so the loop must end here.
            return true;
        }
        return false;
    }

private:
    /// The store may have lost the order of a payment. Then its own id tells whether that is settled already.
    long long findOrder(const Json& request) {
        if (request.contains("iInternalOrderId"))
            return request.at("iInternalOrderId");
        // Without an order number, a payment seen before leads back to its order, so it isn't
        // granted twice. Otherwise a new order is made from the request, which must then name the
        // product.
        for (const auto& [id, known] : orders)
            if (known.payment == request.at("iExternalTransactionId"))
                return id;
        return order(request).at("InternalOrderId");
    }

    // A missing value counts as 0.
    void add(const char* key, double value) { (*player)[key] = player->value(key, 0.0) + value; }

    double getFreeCoinsMultiplier() const {
        for (const auto& status : gamesBundle->at("LoyaltyStatuses"))
            if (player->at("LoyaltyStatusId") == status.at("StatusId"))
                return status.at("FreeCoinsMultiplier");
        // A tier that isn't listed leaves the amount as it is.
        return 1;
    }

    const Json* findProduct(long long id) const {
        // The pointer leads into the games bundle, which the shop keeps alive and doesn't change.
        for (const auto& product : gamesBundle->at("Products"))
            if (product.at("Id") == id)
                return &product;
        return nullptr;
    }

    void grant(const Json& product) {
        constexpr int pointsPerDollar = 10;
        add("Credits", product.at("AppPrice"));
        add("DepositsCount", 1);
        if (const Json data = product.value("ProductData", Json::object()); data.contains("BonusMultiplier"))
            (*player)["GameData"]["BonusMultiplier"] = data["BonusMultiplier"];  // of the next special bonus
        else if (data.contains("VIPMembershipDuration"))
            VipMembership::extend(*player, data["VIPMembershipDuration"]);
        // DepositsCount was raised above, so 1 means that this is the first purchase.
        if (player->at("DepositsCount") == 1)
            (*player)["Messages"].push_back(thanks);
        const double dollars = product.at("PremiumPrice");
        // Fractions are cut off: a price of 4.99 gives 49 points.
        add("LoyaltyPoints", static_cast<int>(dollars * pointsPerDollar));
        countPurchase(dollars);
        // The last tier whose points are reached wins, so the list must run from the lowest to the
        // highest.
        for (const auto& status : gamesBundle->at("LoyaltyStatuses"))
            if (player->at("LoyaltyPoints") >= status.at("RequiredPoints"))
                (*player)["LoyaltyStatusId"] = status.at("StatusId");
    }

    std::shared_ptr<Json> player;
    std::shared_ptr<const Json> gamesBundle;
    const Json thanks;
    const std::function<void(double)> countPurchase;
    std::map<long long, Order> orders;
};

}  // namespace

void openCoinShop(GameServer& server, std::shared_ptr<Json> player, std::shared_ptr<const Json> gamesBundle,
                  const Json& thanks, const std::function<Json()>& describePlayer,
                  std::function<void(double)> countPurchase) {
    const auto shop = std::make_shared<CoinShop>(player, std::move(gamesBundle), thanks, std::move(countPurchase));
    // The first parameter is itself a text of JSON and is parsed before use.
    const auto request = [](const Json& parameters) { return Json::parse(parameters.at(0).get<std::string>()); };
    server.setMethod("CreateDeviceCreditsOrderJSON", [=](const Json& call) { return shop->order(request(call)); });
    server.setMethod("UpdateDeviceCreditsOrderJSON", [=](const Json& call) { return shop->settle(request(call)); });
    server.setMethod("OpenBonusDistributionList", [](const Json&) { return true; });
    // False becomes null, so that the claim repeats its earlier answer. That is the bare player,
    // which is replaced as a whole by the present one.
    setClaim(server, "SettleBonusDistributionList", describePlayer, [=](const Json& parameters) -> Json {
        if (!shop->settleRewards(parameters.at(0)))
            return nullptr;
        return describePlayer();
    });
    // Changes nothing and only confirms the number.
    server.setMethod("SetDeviceProductConsumedJSON", [=](const Json& call) -> Json {
        return {{"InternalOrderId", request(call).at("InternalOrderId")}};
    });
}

}  // namespace host
