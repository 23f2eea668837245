/*
 * Lets a player claim coupons, gives him one to publish and answers the form for his mail address.
 * A claim runs from claimCoupon, which takes the coupon out of where it lies, to accept, which has
 * redeem apply the reward, pays the coins and returns the coupon with the player in it. Taking it
 * out first makes each gift count once. Claim and form meet in IsEmailVerified of the player's
 * GameData: the mail's coupon sets it, and the form's status reads it.
 */
#include <algorithm>

#include "Host/Server/CasinoState.h"
#include "Host/Server/Claims.h"

// Coupons: those of messages, those behind links, and those that the player gives away. And the mail that has one.

namespace host {

using Json = GameServer::Json;

namespace {

const char* const mailAction = "EmailVerificationCompleted";

// Ranks are texts, here and in the list: "9" becomes 9, then "10" to be found. At the highest rank
// nothing matches, and rank and XP stay.
void levelUp(Json& player) {
    const std::string next = std::to_string(std::stoi(player["Rank"].get<std::string>()) + 1);
    for (const auto& rank : player["GameRanks"])
        if (rank["Rank"] == next) {
            player["Rank"] = next;
            player["XP"] = 0;
            return;
        }
}

/// What it is worth in coins; other rewards are given at once.
double redeem(Casino& casino, const Json& coupon) {
    const std::string type = coupon["RewardType"];
    const double value = coupon["RewardValue"];
    // These rounds wait for the next zone that the player opens, which takes them all: coupons for
    // 5 and 10 rounds make 15.
    if (type == "FreeRounds")
        casino.roundsToPlace += static_cast<int>(value);
    else if (type == "Punches")
        casino.punchCards->addPunches(static_cast<int>(value));
    else if (type == "Rank")
        for (int level = 0; level < value; ++level)
            levelUp(casino.player);
    else
        return worthOf(casino, coupon);
    return 0;
}

Json accept(Casino& casino, Json coupon) {
    const double coins = redeem(casino, coupon);
    pay(casino.player, coins);
    coupon["ActualRewardValue"] = coins;
    coupon["Status"] = "Accepted";
    coupon["Player"] = playerOf(casino);
    return coupon;
}

/// Takes the coupon out of the list; null when it isn't there.
Json take(Json& coupons, const Json& guid) {
    const auto found = std::ranges::find_if(coupons, [&](const Json& coupon) { return coupon["GUID"] == guid; });
    if (found == coupons.end())
        return nullptr;
    // Copied before erase, which makes `found` invalid.
    const Json coupon = *found;
    coupons.erase(found);
    return coupon;
}

/// A message goes with its last gift. Null for a gift that there isn't.
Json claimCoupon(Casino& casino, Json& links, const Json& guid) {
    auto& messages = casino.player["Messages"];
    for (auto message = messages.begin(); message != messages.end(); ++message) {
        // A copy, so what is left has to be written back below. Of gifts A and B, claiming A
        // leaves B; claiming B then removes the message.
        Json coupons = (*message)["Data"].value("Coupons", Json::array());
        const Json coupon = take(coupons, guid);
        if (coupon.is_null())
            continue;
        if (coupons.empty())
            messages.erase(message);
        else
            (*message)["Data"]["Coupons"] = coupons;
        // Only after the list is right, as accept puts the player with his messages into the
        // answer. Returning also leaves the loop, whose iterator erase has made invalid.
        return accept(casino, coupon);
    }
    const Json coupon = take(links, guid);
    if (coupon.is_null())
        return nullptr;
    if (coupon.value("Action", "") == mailAction)
        casino.player["GameData"]["IsEmailVerified"] = true;
    return accept(casino, coupon);
}

/// Friends get what it says, when they open the story's link.
Json publishCoupon(Casino& casino, const Json& name) {
    static constexpr int coins = 2000;
    const std::string guid = "story-" + std::to_string(++casino.publishedCoupons);
    return {{"CouponId", casino.publishedCoupons},
            {"Guid", guid},
            {"UserId", casino.player["UserId"]},
            {"Coupon",
             {{"Id", casino.publishedCoupons},
              {"Name", name},
              {"IsActive", 1},
              {"RepetitionsLimit", 10},
              {"RewardType", "Credits"},
              {"RewardValue", coins}}}};
}

/// The form for the player's address: `email` is what the server knows of him.
void addMail(GameServer& server, const SharedCasino& casino) {
    // Both handlers share this one object; a plain one would be copied into each, and the status
    // would miss the address.
    const auto email = std::make_shared<Json>(Json::object());
    server.setMethod("GetPlayerEmailStatus", [=](const Json&) {
        (*email)["IsVerified"] = casino->player["GameData"].value("IsEmailVerified", false);
        (*email)["FirstName"] = casino->player["FirstName"];
        (*email)["LastName"] = casino->player["LastName"];
        return *email;
    });
    server.setMethod("UpdatePlayerPersonalInfo", [=](const Json& parameters) -> Json {
        enum { Refused = 1, Sent = 2, TooOften = 5 };
        constexpr int mostMails = 3;
        const Json& address = parameters.at(0);
        if (!address.is_string() || address.get<std::string>().find('@') == std::string::npos)
            return {{"VerificationType", Refused}};
        // Refused addresses don't count. Attempts 1 to 3 are Sent, the fourth and later ones
        // TooOften, though each still replaces the address.
        const int attempt = email->value("AttemptNumber", 0) + 1;
        email->update({{"Email", address}, {"IsVerificationSent", true}, {"AttemptNumber", attempt}});
        return {{"VerificationType", attempt > mostMails ? TooOften : Sent}, {"AttemptNumber", attempt}};
    });
}

}  // namespace

void openCoupons(GameServer& server, const SharedCasino& casino, const Json& links) {
    // The handler's own copy, `left`, shrinks with each claim of a link, so such a coupon is gone
    // until the casino is opened again.
    setClaim(server, "ClaimCouponByGuid", whoPlays(casino),
             [casino, left = Json(links)](const Json& parameters) mutable {
                 return claimCoupon(*casino, left, parameters.at(0));
             });
    server.setMethod("PublishCoupon",
                     [casino](const Json& parameters) { return publishCoupon(*casino, parameters.at(0)); });
    addMail(server, casino);
}

}  // namespace host
