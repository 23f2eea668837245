#pragma once

#include <nlohmann/json.hpp>

namespace host {

/// Board games, treasure hunts and puzzles. The player wins their turns by playing rounds, and each one comes as a
/// message with its prizes, once he has collected those of the turn before.
class CampaignGames {
public:
    using Json = nlohmann::json;

    /// Each game has a `"Message"`, the coupons of its turns in `"Prizes"`, and `"RoundsPerTurn"`. The first turns come
    /// at once.
    CampaignGames(const Json& games, Json& messages);

    void countRound(Json& messages);

private:
    struct Campaign {
        Json game;
        int rounds = 0;        // since the last turn
        std::size_t turn = 0;  // that comes next
    };
    static void bringTurn(Campaign& campaign, Json& messages);

    std::vector<Campaign> campaigns;
};

}  // namespace host
