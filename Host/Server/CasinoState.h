#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <random>

#include "Host/Server/Calendar.h"
#include "Host/Server/CampaignGames.h"
#include "Host/Server/GameRounds.h"
#include "Host/Server/GameServer.h"
#include "Host/Server/Jackpots.h"
#include "Host/Server/Missions.h"
#include "Host/Server/PunchCards.h"
#include "Host/Server/SocialCashback.h"
#include "Host/Server/TimedBonuses.h"
#include "Host/Server/Tournament.h"
#include "Host/Server/VipMembership.h"

namespace host {

/// The player's state in one game.
struct Game : GameRounds {
    double freeWins = 0;  // since the first of his free rounds
    int giftRounds = 0;   // that cost nothing, at a bet of the casino's choice
    double unsettledWin = 0;
    Json unsettledCall;  // that has asked for the spin; null when the player is known to have its answer
    Json lastSpin;
    Json bonusSpin;  // that has won the last bonus
};

/// What the server remembers. Its methods share it; one of them runs at a time.
struct Casino {
    using Json = GameServer::Json;

    Casino(SlotMachines& machines, std::uint32_t seed) : machines(machines), random(seed) {}

    SlotMachines& machines;
    std::mt19937 random;        // for the spins
    std::map<int, Game> games;  // by zone
    Json player;
    Json dataDictionary;     // the games bundle
    Json spinConfiguration;  // how the reels move
    Json dayRules;           // what is played otherwise today
    int roundsToPlace = 0;   // free ones, for the game that he opens next
    Json deviceSettings = {{"AllowNotifications", true}};
    std::optional<Calendar> calendar;
    std::optional<Jackpots> jackpots;
    std::optional<BonusGames> bonusGames;
    std::optional<Missions> missions;
    std::optional<TimedBonuses> timedBonuses;
    std::optional<PunchCards> punchCards;
    std::optional<SocialCashback> cashback;
    std::map<int, Tournament> tournaments;  // by game
    std::optional<CampaignGames> campaignGames;
    std::optional<VipMembership> vip;
    int publishedCoupons = 0;
};
using SharedCasino = std::shared_ptr<Casino>;

/// The player as he is now.
const Casino::Json& playerOf(Casino& casino);
/// For claims.
std::function<Casino::Json()> whoPlays(const SharedCasino& casino);
/// The prizes of goals that he has reached.
void tellNews(Casino& casino, Casino::Json& player);
void pay(Casino::Json& player, double coins);
/// Coins that are given are worth more to players of the higher tiers.
double freeCoins(const Casino& casino, double coins);
/// What a `"RewardType"` of coins and its `"RewardValue"` come to.
double worthOf(const Casino& casino, const Casino::Json& reward);

/// What the games bundle says to the key, read as JSON; null for nothing.
Casino::Json findSetting(const Casino& casino, const std::string& key);
/// Null for a game that there isn't.
Casino::Json findZone(const Casino& casino, int zoneId);
const SlotMachine& machineOf(Casino& casino, int zoneId);

/// Games, their spins, bonus games and tournaments. Some of them may decide spins in advance.
void openGames(GameServer& server, const SharedCasino& casino, const Casino::Json& spinsInAdvance);
/// For the ledger: what the player has won and not got yet. No number while that depends on his choices.
double countOpenWins(const Casino& casino);

/// Coupons of messages, and those of links, each once; stories with coupons for friends; the mail that has one.
void openCoupons(GameServer& server, const SharedCasino& casino, const Casino::Json& links);
/// Gifts, such as those of a row that the player opens one after the other.
void openGifts(GameServer& server, const SharedCasino& casino);

}  // namespace host
