/*
 * Answers the calls about friends and pays out the gifts that wait for the player. The methods
 * outlive openFriends, so they share the player and the list of today's receivers through shared
 * pointers. Accepting a gift finds its request, pays coins or free rounds, removes the request and
 * then describes the player.
 */
#include "Host/Server/Friends.h"

#include <algorithm>

#include "Host/Server/Claims.h"

namespace host {

namespace {

using Json = GameServer::Json;

/// The free rounds in a gift's name; 0 for other gifts.
int roundsOf(const Json& gift) {
    const std::string name = gift.value("giftName", "");
    // The whole name has to fit: "Free10Spins" gives 10, "Free7Spins" gives 0.
    for (const int rounds : {5, 10, 15, 20})
        if (name == "Free" + std::to_string(rounds) + "Spins")
            return rounds;
    return 0;
}

}  // namespace

void openFriends(GameServer& server, std::shared_ptr<Json> player, const Json& friends,
                 std::function<double(double)> multiplyFreeCoins, FreeRoundsGrant grantFreeRounds,
                 const std::function<Json()>& describePlayer) {
    const auto receivers = std::make_shared<Json>(Json::array());  // of today
    server.setMethod("GetFriendsInGame", [friends](const Json&) { return friends; });
    server.setMethod("GetTodaySentRequestReceivers", [receivers](const Json&) { return *receivers; });
    server.setMethod("CreateRequest", [receivers](const Json& parameters) {
        // Keys may come as numbers: 123 is kept as "123". A text is taken by get, since dump would
        // put quotes around it.
        for (const auto& key : parameters.at(0))
            receivers->push_back({{"SCNMemberKey", key.is_string() ? key.get<std::string>() : key.dump()}});
        return Json::object();
    });
    server.setMethod("GetPendingRequests", [player](const Json&) { return player->at("PendingRequests"); });
    // Captures copies, describePlayer among them, because the call comes after openFriends has
    // returned.
    setClaim(server, "AcceptGift", describePlayer, [=](const Json& parameters) -> Json {
        auto& requests = player->at("PendingRequests");
        const auto request = std::find_if(requests.begin(), requests.end(),
                                          [&](const Json& each) { return each.at("RequestId") == parameters.at(0); });
        // A gift that was already accepted ends here too, since its request is gone; that keeps it
        // from being paid twice.
        if (request == requests.end())
            return nullptr;
        // Params is JSON written as a text inside the request, so it is parsed by itself. If that
        // fails, it throws before anything is paid.
        const Json gift = Json::parse(request->at("Params").get<std::string>());
        const int rounds = roundsOf(gift);
        // Free rounds need the number of a game to go to. The request stays, so the gift can still
        // be accepted later.
        if (rounds > 0 && !parameters.at(1).is_number())
            return nullptr;  // in no game
        Json product;
        if (rounds > 0) {
            grantFreeRounds(parameters.at(1), rounds);
            product = {{"Name", "FreeSpins"}, {"TypeName", "FreeMoves"}, {"ProductData", {{"FreePlays", rounds}}}};
        } else {
            const double coins = multiplyFreeCoins(gift.value("RewardCredits", 0.0));
            (*player)["Credits"] = player->value("Credits", 0.0) + coins;
            product = {{"Name", "FreeCoins"}, {"TypeName", "Credits"}, {"ProductData", {{"Credits", coins}}}};
        }
        // From here on the iterator is no longer valid. It comes before describePlayer, which so
        // finds the player without the request and with what he was paid.
        requests.erase(request);
        return {{"Id", 1}, {"IsGift", true}, {"Player", describePlayer()}, {"Product", product}};
    });
}

}  // namespace host
