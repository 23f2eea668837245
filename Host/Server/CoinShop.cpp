#include "Host/Server/CoinShop.h"

#include <map>

namespace host {

namespace {

using Json = GameServer::Json;

struct Order {
    long long productId = 0;
    bool isSettled = false;
};

class CoinShop {
public:
    CoinShop(std::shared_ptr<Json> player, std::shared_ptr<const Json> gamesBundle)
        : player(std::move(player)), gamesBundle(std::move(gamesBundle)) {}

    Json order(const Json& request) {
        const long long id = 1000 + static_cast<long long>(orders.size());
        orders[id] = {request.at("iProductId")};
        return {{"InternalOrderId", id}};
    }

    /// The store's word on a purchase.
    Json settle(const Json& request) {
        const long long id = request.value("iInternalOrderId", 0LL);
        const auto found = orders.find(id);
        const Json* product = found == orders.end() ? nullptr : findProduct(found->second.productId);
        const bool isPaid = request.at("iExternalStatusCode") == "0";
        Json answer = {{"InternalOrderId", id},
                       {"InternalStatusCode", !product ? "invalid"
                                              : isPaid ? "settled"
                                                       : "canceled"},
                       {"CurrencyId", 1},
                       {"PaidAmount", request.at("iPaidAmount")},
                       {"GrantedCoins", 0}};
        if (!product || !isPaid)
            return answer;
        if (!std::exchange(found->second.isSettled, true))
            grant(*product);
        answer["GrantedCoins"] = product->at("AppPrice");
        answer["Inventory"] = {{"Id", id}, {"GameProductId", product->at("Id")}, {"Player", *player}};
        return answer;
    }

private:
    const Json* findProduct(long long id) const {
        for (const auto& product : gamesBundle->at("Products"))
            if (product.at("Id") == id)
                return &product;
        return nullptr;
    }

    void grant(const Json& product) {
        constexpr int pointsPerDollar = 10;
        const auto add = [this](const char* key, double value) { (*player)[key] = player->value(key, 0.0) + value; };
        add("Credits", product.at("AppPrice"));
        add("DepositsCount", 1);
        add("LoyaltyPoints", static_cast<int>(product.at("PremiumPrice").get<double>() * pointsPerDollar));
        for (const auto& status : gamesBundle->at("LoyaltyStatuses"))
            if (player->at("LoyaltyPoints") >= status.at("RequiredPoints"))
                (*player)["LoyaltyStatusId"] = status.at("StatusId");
    }

    std::shared_ptr<Json> player;
    std::shared_ptr<const Json> gamesBundle;
    std::map<long long, Order> orders;
};

}  // namespace

void openCoinShop(GameServer& server, std::shared_ptr<Json> player, std::shared_ptr<const Json> gamesBundle) {
    const auto shop = std::make_shared<CoinShop>(std::move(player), std::move(gamesBundle));
    const auto request = [](const Json& parameters) { return Json::parse(parameters.at(0).get<std::string>()); };
    server.setMethod("CreateDeviceCreditsOrderJSON", [=](const Json& call) { return shop->order(request(call)); });
    server.setMethod("UpdateDeviceCreditsOrderJSON", [=](const Json& call) { return shop->settle(request(call)); });
    server.setMethod("SetDeviceProductConsumedJSON", [=](const Json& call) -> Json {
        return {{"InternalOrderId", request(call).at("InternalOrderId")}};
    });
}

}  // namespace host
