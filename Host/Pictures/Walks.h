#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Forward.h"

namespace host {

class Tour;

/// Pictures that are taken on one way through the program.
struct Walk {
    enum class From {
        Lobby,  // where nothing else wants the player's attention
        Login,  // the lobby as it comes, with all that greets him
        Start,  // the first frame
    };
    std::vector<std::string> pictures;  // as they come; the name of a game stands for all of its pictures
    std::function<void(Tour&)> play;
    From from = From::Lobby;
    std::string game{};
    std::string guest{};                   // who plays, if not the casino's usual player
    std::vector<std::string> occasions{};  // of the day
};
using Walks = std::vector<Walk>;

/// One popup that `show` brings, so many seconds after its arrival.
Walk popup(const std::string& picture, const std::function<void()>& show, float seconds = 1);

// ---- What happens to the player on several of them

/// So long from now on.
void becomeVIP(long long seconds);
/// An icon over the scene offers an advertisement that pays coins.
void offerFreeCoins(engine::Node* scene, bool isLobby);

// ---- The table

/// All of them.
Walks allWalks();
/// What a player sees.
Walks comparedWalks();

// By feature. Each function is in the file of that name.
Walks startUpWalks();
Walks lobbyWalks();
Walks gameWalks();
Walks messageWalks();
Walks campaignGameWalks();
Walks purchaseWalks();
Walks giftWalks();
Walks bonusWalks();
Walks punchCardWalks();
Walks vipStatusWalks();
Walks loyaltyStatusWalks();
Walks leaderboardWalks();
Walks buffaloRunWalks();
Walks dragonNestWalks();
Walks socialCashbackWalks();
Walks developerToolsWalks();

}  // namespace host
