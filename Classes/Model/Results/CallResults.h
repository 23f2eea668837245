/*
 * Declares the answers of server calls as subclasses of ServerAPIResult, each adding what was read
 * from the response. create() stores only the result info; the reader of the answer fills the
 * added properties afterwards through their setters, so until then they hold their defaults.
 * Classes with a single object come from RESULT_CLASS, while those with several properties, plain
 * values or rules of their own are written out. Success follows from the base's result code,
 * except in SetStateFieldResult, which widens it.
 */
#pragma once

#include <vector>

#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Player/HiddenGift.h"
#include "Classes/Model/Player/PlayerEmailStatus.h"
#include "Classes/Model/Player/PlayerPersonalInfo.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Results/ServerAPIResult.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Model/Social/TopPlayers.h"
#include "Classes/Model/Social/TournamentInfo.h"

// What the calls give beside a player.

/// A result with one object.
#define RESULT_CLASS(Class, Type, Name)    \
    class Class : public ServerAPIResult { \
    public:                                \
        RESULT_CREATE(Class)               \
        PLAIN_OBJECT(Type, Name)           \
    };

// The name becomes the accessors, here getGameCoupon() and setGameCoupon(). The array types don't
// say what they contain, so the code that fills one and the code that reads it must agree on the
// elements.
RESULT_CLASS(ClaimCouponResult, ::GameCoupon, GameCoupon)
RESULT_CLASS(CreateDeviceCreditsOrderResult, ::DeviceCreditsOrder, DeviceCreditsOrder)
RESULT_CLASS(DeleteRequestResult, ::PendingRequest, PendingRequest)
RESULT_CLASS(DispatchGameEventResult, engine::Array, MessagesCallback)
RESULT_CLASS(DynamicBonusResult, ::GameLotteryCallback, GameLotteryCallback)
RESULT_CLASS(GetFriendsInGameResult, engine::Array, Friends)
RESULT_CLASS(GetPendingRequestsResult, engine::Array, PendingRequests)
RESULT_CLASS(GetPlayerEmailStatusResult, ::PlayerEmailStatus, PlayerEmailStatus)
RESULT_CLASS(GetTodaySentRequestReceiversResult, engine::Array, SCNMemberKeysWithUserIds)
RESULT_CLASS(GetTopPlayersResult, ::GameLeaderBoard, GameLeaderBoard)
RESULT_CLASS(OpenZoneResult, ::GameplayData, GameplayData)
RESULT_CLASS(PlaySocialCashbackMiniGameRoundResult, SocialCashbackMiniGame, MiniGame)
RESULT_CLASS(PollDataResult, PollDataCallback, Callback)
RESULT_CLASS(PublishCouponResult, ::GameCouponPublish, GameCouponPublish)
RESULT_CLASS(RouletteBonusResult, ::GameLotteryCallback, GameLotteryCallback)
RESULT_CLASS(UpdateDeviceCreditsOrderResult, ::UpdateDeviceCreditsOrderCallback, UpdateDeviceCreditsOrderCallback)
RESULT_CLASS(UpdatePlayerPersonalInfoResult, ::PlayerPersonalInfo, PlayerPersonalInfo)
RESULT_CLASS(WhoIsTheKingResult, ZuvPlayer, Winner)

class AcceptGiftResult : public ServerAPIResult {
public:
    // The two objects are set separately, so one being there doesn't prove that the other is.
    RESULT_CREATE(AcceptGiftResult)
    PLAIN_OBJECT(::Product, Product)
    PLAIN_OBJECT(::GameInventory, GameInventory)
};

/// The player stays out of the base's hands: the hidden gifts take over what they need.
class ClaimHiddenGiftResult : public ServerAPIResult {
public:
    // PlayerPOCO is a property apart from the base's Player; setting it leaves getPlayer() as it
    // was.
    RESULT_CREATE(ClaimHiddenGiftResult)
    PLAIN_OBJECT(HiddenGift, Gift)
    PLAIN_OBJECT(ZuvPlayer, PlayerPOCO)
};

// An empty list is also the default, so ask isSuccess() to tell a failed call from an answer
// without games.
class MostPopularGamesResult : public ServerAPIResult {
public:
    RESULT_CREATE(MostPopularGamesResult)
    PLAIN_VALUE(std::vector<int>, GameZonesIds, {})
};

// Adds no property: the outcome is in the base's result code.
class SendGiftRequestResult : public ServerAPIResult {
public:
    RESULT_CREATE(SendGiftRequestResult)
};

class SettleBonusResult : public ServerAPIResult {
public:
    RESULT_CREATE(SettleBonusResult)
};

// isSuccess() says that the call went through, Result what was answered. A successful call can
// still hold false.
class SetDeviceProductConsumedResult : public ServerAPIResult {
public:
    RESULT_CREATE(SetDeviceProductConsumedResult)
    PLAIN_VALUE(bool, Result, false)
    PLAIN_OBJECT(engine::Dictionary, Piggyback)
};

/// Succeeds with an empty answer too.
class SetStateFieldResult : public ServerAPIResult {
public:
    RESULT_CREATE(SetStateFieldResult)
    bool isSuccess() const override {
        // isEmpty() has to come first: it is true only with an info, because a missing one gives
        // Unknown, so the info can be used without a null check. NoBody with HTTP 200 succeeds,
        // NoBody with 500 fails, and so does NotParsed with 200.
        return ServerAPIResult::isSuccess() || (isEmpty() && getResultInfo()->getHttpResponseCode() == 200);
    }
};

class TournamentsLobbyServiceResult : public ServerAPIResult {
public:
    RESULT_CREATE(TournamentsLobbyServiceResult)
    PLAIN_OBJECT(engine::Array, Winners)
    PLAIN_OBJECT(engine::Array, Tournaments)
};

/// A null tournament keeps the one that is there.
class TournamentsServiceResult : public ServerAPIResult {
public:
    RESULT_CREATE(TournamentsServiceResult)
    TournamentInfo* getTournamentInfo() const { return tournamentInfo; }
    // A later tournament replaces an earlier one, but the setter can't clear it.
    void setTournamentInfo(TournamentInfo* info) {
        if (info)
            tournamentInfo = info;
    }

private:
    StrongPointer<TournamentInfo> tournamentInfo;
};

// Nothing here ties TotalEntries to the length of WinEntries, so loop by the array's own length.
class TournamentsWinHistoryResult : public ServerAPIResult {
public:
    RESULT_CREATE(TournamentsWinHistoryResult)
    PLAIN_VALUE(int, TotalEntries, 0)
    PLAIN_OBJECT(engine::Array, WinEntries)
};
