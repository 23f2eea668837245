#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Games/ZoneData.h"
#include "Classes/Model/Player/PlayerZoneData.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"

class PlayerZone;

/// What the server decided for one spin; also the stored state of a game.
class PlayLotteryCallback : public GameEntity {
public:
    SIMPLE_CREATE(PlayLotteryCallback)
    PlayLotteryCallback();
    ~PlayLotteryCallback() override;

    bool hasWildCardWin() const;
    /// Turns the result of a unit bet into that of `bet`.
    void fixForBet(double bet);

    PlayerZone* getPlayerZone() const;
    void setPlayerZone(PlayerZone* zone);

    ENTITY_VALUE(double, Bet, 0)
    ENTITY_VALUE(double, WinValue, 0)       // coins won by the spin
    ENTITY_VALUE(double, BonusWinValue, 0)  // coins won in the bonus game the spin opened
    ENTITY_VALUE(int, BetLines, 0)
    ENTITY_VALUE(int, BonusCounter, 0)
    ENTITY_VALUE(int, BonusMultiplier, 0)
    ENTITY_VALUE(double, CrossReward, 0)       // reward carried across rounds; -1 means none
    ENTITY_OBJECT(engine::String, GenVersion)  // version of the server's result generator
    ENTITY_VALUE(int, GameBetMultiplier, 0)
    ENTITY_OBJECT(engine::String, Guid)  // identifier of this spin
    // the symbol matrix as a flat list, row by row, each row giving one symbol per reel from the first reel to the last
    ENTITY_OBJECT(engine::Array, Icons)
    ENTITY_VALUE(bool, IsFreeTurn, false)        // the spin was a free spin
    ENTITY_VALUE(bool, IsRewardSetteled, false)  // the server has already settled the spin's reward
    ENTITY_VALUE(bool, IsBonusSetteled, false)   // the server has already settled the bonus
    ENTITY_VALUE(bool, IsScatterTurn, false)     // the spin belongs to a scatter round
    ENTITY_VALUE(int, RoundMultiplier, 0)
    ENTITY_VALUE(int, ScatterFreeGames, 0)        // free games won by scatter symbols
    ENTITY_OBJECT(engine::String, Source)         // origin of the spin as named by the server
    PLAIN_OBJECT(engine::Array, CrossRoundItems)  // items that stay over from round to round
    ENTITY_VALUE(double, AdditionalPrice, 0)
    ENTITY_VALUE(double, Points, 0)
    ENTITY_OBJECT(engine::String, CustomOptions)  // options echoed back when queued spins are settled
    ENTITY_OBJECT(engine::String, LuckyBean)      // opaque value echoed back when queued spins are settled
    ENTITY_OBJECT(engine::String, LuckySauce)     // opaque value echoed back when queued spins are settled
    PLAIN_OBJECT(PlayLotteryData, Data)
    ENTITY_OBJECT(engine::Array, WinningLines)
    ENTITY_OBJECT(Scatter, Scatter)
    ENTITY_OBJECT(engine::Array, SelectionBonus)
    ENTITY_OBJECT(engine::Array, MatrixStates)  // successive matrices of a cascading result
    ENTITY_OBJECT(engine::Array, Wheels)        // the options of the wheel; null also when "Wheels" is empty
    ENTITY_OBJECT(engine::Array, Cards)
    ENTITY_OBJECT(engine::Array, WinningBalls)
    ENTITY_OBJECT(engine::Array, BingoCards)
    ENTITY_OBJECT(engine::Array, Dials)  // the dial options; set only when the key is present
    ENTITY_OBJECT(engine::Array, Steps)
    ENTITY_OBJECT(engine::String, EncodedResponse)  // the raw answer of the server
    ENTITY_OBJECT(engine::Array, Jackpots)
    ENTITY_VALUE(double, BoosterWinValue, 0)       // coins added by a booster
    ENTITY_VALUE(double, BoosterBonusWinValue, 0)  // bonus coins added by a booster
    ENTITY_VALUE(double, BoosterMultiplier, 0)

private:
    StrongPointer<PlayerZone> playerZone;
};

/// The player's state in one game zone.
class PlayerZone : public GameEntity {
public:
    SIMPLE_CREATE(PlayerZone)

    long long getAllCredits() const { return getCredits() + getScatterCredits(); }

    ENTITY_OBJECT(engine::String, CreationTime)
    ENTITY_VALUE(long long, Credits, 0)  // the zone's credit counter; games show it on their free-spins win label
    ENTITY_VALUE(long long, Rounds, 0)
    ENTITY_VALUE(long long, ScatterCredits, 0)
    ENTITY_VALUE(long long, TotalRounds, 0)
    ENTITY_VALUE(long long, UserId, 0)
    ENTITY_VALUE(int, Visits, 0)
    ENTITY_VALUE(int, ZoneId, 0)
    ENTITY_VALUE(int, ModeBitmap, 0)  // bit set of the zone's modes
    ENTITY_VALUE(long long, FreeSpinsBet, 0)
    ENTITY_OBJECT(engine::String, SerializedJSON)  // the zone as the server sent it
    ENTITY_OBJECT(ZuvPlayer, PLayer)
    ENTITY_OBJECT(::PlayerZoneData, PlayerZoneData)
    ENTITY_OBJECT(PlayLotteryCallback, State)            // the zone's stored round state
    ENTITY_OBJECT(engine::Dictionary, CampaignDataDict)  // campaign data that came with the zone
};
