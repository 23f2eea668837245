/*
 * Hands the player coins, free rounds or wheel turns that he has not bought. openGifts ties each
 * kind to a server method. The handlers change the shared casino first and read playerOf last, so
 * that the answer shows the new balance. Those behind setClaim give null when nothing is due,
 * which makes it repeat an earlier answer. The other two erase the message that offers the reward,
 * and so pay it once.
 */
#include <algorithm>

#include "Host/Server/CasinoState.h"
#include "Host/Server/Claims.h"

// What is given to the player.

namespace host {

using Json = GameServer::Json;

namespace {

// One day, 24 * 60 * 60.
constexpr int secondsBetweenGifts = 86400;
// Paid when the answer to a row's gift names no ActualRewardValue.
constexpr double coinsOfGift = 50000;
constexpr int roundsOfGift = 10;

/// What a row of gifts is worth, once the player has opened them all. He asks for it with a flag of the row's name.
void payForRow(Casino& casino, const std::string& flag) {
    auto& gameData = casino.player["GameData"];
    auto& messages = casino.player["Messages"];
    const auto row = std::find_if(messages.begin(), messages.end(), [&](const Json& message) {
        return flag == "FbPromo_" + message["Data"].value("DynamicBonusKey", "");
    });
    if (row == messages.end())
        return;
    const Json data = (*row)["Data"];
    // With 5 entries in RewardsOrder and TotalSpins at 4 nothing is paid, and the message stays so
    // that he can ask again later. A missing TotalSpins counts as 0.
    for (const auto& bonus : gameData["DynamicBonuses"])
        if (bonus["Key"] == data["DynamicBonusKey"] && bonus.value("TotalSpins", 0U) < data["RewardsOrder"].size())
            return;
    for (const auto& reward : data["Rewards"])
        pay(casino.player, freeCoins(casino, reward["RewardValue"]));
    gameData[flag] = true;
    messages.erase(row);
}

/// What the present gift of a row is.
std::string kindOfGift(const Casino& casino, const Json& bonus) {
    // TotalSpins counts from 1 and must be raised before this is called: the third gift has 3 and
    // reads order[2]. At 0 the index would wrap around.
    for (const auto& message : casino.player["Messages"])
        if (message["Data"].value("DynamicBonusKey", Json()) == bonus["Key"])
            if (const Json& order = message["Data"]["RewardsOrder"]; bonus["TotalSpins"] <= order.size())
                return order[bonus["TotalSpins"].get<std::size_t>() - 1];
    // Past the end of the order, or without a message for the row, the caller pays coins.
    return "";
}

/// Null before it is due.
Json playDynamicBonus(Casino& casino, const Json& key) {
    Json answer;
    for (auto& bonus : casino.player["GameData"]["DynamicBonuses"]) {
        if (bonus["Key"] != key || bonus["SecondsLeftForNextCollection"] != 0)
            continue;
        // An object, even an empty one, says that something was given; null would make the claim
        // look for an old answer.
        answer = Json::object();
        bonus["TotalSpins"] = bonus.value("TotalSpins", 0) + 1;
        if (bonus["Key"] == "DailyBounsLoginClasicSlot") {
            answer = casino.timedBonuses->playDaily(bonus, casino.player, casino.dataDictionary);
            casino.player["GameData"]["SequencedVisitsCounter"] = bonus["SequenceCounter"];
        }
        // Starts the next wait, so that the same key finds nothing due until it is over.
        bonus["SecondsLeftForNextCollection"] = secondsBetweenGifts;
        if (kindOfGift(casino, bonus) == "FreeRounds")
            casino.roundsToPlace += roundsOfGift;
        else
            pay(casino.player, answer.value("ActualRewardValue", coinsOfGift));
    }
    // Read after the payments, so that the player in the answer has them.
    if (!answer.is_null())
        answer["Player"] = playerOf(casino);
    return answer;
}

Json playSpecialBonus(Casino& casino) {
    Json answer = casino.timedBonuses->playSpecial(casino.player, casino.dataDictionary);
    if (!answer.is_null()) {
        pay(casino.player, answer["ActualRewardValue"]);
        answer["Player"] = playerOf(casino);
    }
    return answer;
}

/// What lies behind a button; the mask is a bit of those that are still there.
Json claimHiddenGift(Casino& casino, int mask) {
    auto& gameData = casino.player["GameData"];
    const int left = gameData.value("EntitlementHiddenGiftValue", 0);
    // A copy that must outlive the iterator found in it. A missing setting comes as null, which
    // holds no gifts.
    const Json gifts = findSetting(casino, "EntitlementHiddenGiftData");
    const auto found = std::ranges::find_if(gifts, [=](const Json& gift) { return gift["Mask"] == mask; });
    if (found == gifts.end() || !(left & mask))
        return nullptr;
    // With 7 left and mask 2 this keeps 5; asked again, 5 & 2 is 0 and nothing is given.
    gameData["EntitlementHiddenGiftValue"] = left & ~mask;
    pay(casino.player, (*found)["RewardValue"]);
    Json answer = *found;
    answer["Player"] = playerOf(casino);
    return answer;
}

/// Coins, or one more turn of the wheel, once.
void payForAd(Casino& casino, const Json& channel) {
    auto& messages = casino.player["Messages"];
    const auto offer = std::ranges::find_if(
        messages, [&](const Json& message) { return message["Data"].value("AdChannelId", 0) == channel; });
    if (offer == messages.end())
        return;
    // Any type other than Credits ends the wait for the next bonus instead.
    if ((*offer)["Data"].value("RewardType", "") == "Credits")
        pay(casino.player, freeCoins(casino, (*offer)["Data"]["RewardValue"]));
    else
        casino.player["SecondsToNextBonus"] = 0;
    // Without the offer a repeated call pays nothing and still gets the player.
    messages.erase(offer);
}

}  // namespace

void openGifts(GameServer& server, const SharedCasino& casino) {
    setClaim(server, "PlayDynamicBonus", whoPlays(casino),
             [casino](const Json& parameters) { return playDynamicBonus(*casino, parameters.at(0)); });
    setClaim(server, "PlayRouletteBonus", whoPlays(casino),
             [casino](const Json&) { return playSpecialBonus(*casino); });
    setClaim(server, "ClaimEntitlementHiddenGift", whoPlays(casino),
             [casino](const Json& parameters) { return claimHiddenGift(*casino, parameters.at(0)); });
    // Needs no claim: the answer is just the present player, so a lost one can be asked for again.
    server.setMethod("SettleAdReward", [casino](const Json& parameters) {
        payForAd(*casino, parameters.at(0));
        return playerOf(*casino);
    });
    server.setMethod("UpdatePlayerData", [casino](const Json& parameters) {
        payForRow(*casino, parameters.at(0));
        return playerOf(*casino);
    });
}

}  // namespace host
