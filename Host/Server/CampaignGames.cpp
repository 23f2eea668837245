/*
 * Keeps a count of rounds for each campaign and puts a copy of its message, filled with the
 * coupons of the next turn, into the caller's list. The constructor brings the first turns,
 * countRound() the later ones.
 */
#include "Host/Server/CampaignGames.h"

#include <algorithm>
#include <string>

namespace host {

using Json = CampaignGames::Json;

CampaignGames::CampaignGames(const Json& games, Json& messages) {
    for (const auto& game : games)
        bringTurn(campaigns.emplace_back(game), messages);
}

void CampaignGames::countRound(Json& messages) {
    for (auto& campaign : campaigns)
        if (++campaign.rounds >= campaign.game["RoundsPerTurn"])
            bringTurn(campaign, messages);
}

/// The phone knows messages by their names.
void CampaignGames::bringTurn(Campaign& campaign, Json& messages) {
    const Json& prizes = campaign.game["Prizes"];
    Json message = campaign.game["Message"];
    const auto last =
        std::find_if(messages.begin(), messages.end(), [&](const Json& other) { return other["Id"] == message["Id"]; });
    const bool isCollected = last == messages.end() || !(*last)["Data"].contains("Coupons");
    // The count of rounds isn't reset here, so a turn that is due comes with the first round after
    // the coupons have gone from the message. After the last entry of Prizes nothing more comes.
    if (!isCollected || campaign.turn == prizes.size())
        return;
    if (last != messages.end())
        messages.erase(last);
    const std::string turn = std::to_string(campaign.turn + 1), name = message["Name"].get<std::string>() + " " + turn;
    message["Name"] = name;
    message["Data"]["TurnIndex"] = campaign.turn;
    for (Json coupon : prizes[campaign.turn]) {
        auto& coupons = message["Data"]["Coupons"];
        // With a message named X that has no coupons yet, the second coupon of the first turn gets
        // "X 1, 2".
        coupon["GUID"] = name + ", " + std::to_string(coupons.size() + 1);
        coupons.push_back(coupon);
    }
    messages.push_back(message);
    campaign.rounds = 0;
    ++campaign.turn;
}

}  // namespace host
