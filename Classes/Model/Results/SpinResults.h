#pragma once

#include "Classes/Model/Results/ServerAPIResult.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Model/Social/TournamentInfo.h"

/// A spin, or one card of a bulk of spins.
class PlayLotteryResult : public ServerAPIResult {
public:
    RESULT_CREATE(PlayLotteryResult)
    PLAIN_OBJECT(::PlayLotteryCallback, PlayLotteryCallback)
};

class PlayDynamicLotteryResult : public ServerAPIResult {
public:
    RESULT_CREATE(PlayDynamicLotteryResult)
    PLAIN_OBJECT(PlayDynamicLotteryCallback, Callback)
};

class CreateBulkSpinsResult : public ServerAPIResult {
public:
    RESULT_CREATE(CreateBulkSpinsResult)
    PLAIN_OBJECT(engine::Array, CardsArray)
};

class GetJackpotInfoResult : public ServerAPIResult {
public:
    RESULT_CREATE(GetJackpotInfoResult)
    PLAIN_OBJECT(engine::Array, JackpotWinners)
    PLAIN_OBJECT(engine::Array, Jackpots)
    PLAIN_VALUE(long long, EpochTimestamp, 0)
    PLAIN_VALUE(bool, Visualize, false)
};

/// The settlement of a spin. A null tournament keeps the one that is there.
class SettleGameLotteryRewardResult : public ServerAPIResult {
public:
    RESULT_CREATE(SettleGameLotteryRewardResult)

    TournamentInfo* getTournamentInfo() const { return tournamentInfo; }
    void setTournamentInfo(TournamentInfo* info) {
        if (info)
            tournamentInfo = info;
    }

    PLAIN_OBJECT(::SocialCashback, SocialCashback)

private:
    StrongPointer<TournamentInfo> tournamentInfo;
};

/// The settlement of a bulk of queued spins.
class SettleQueuedGameLotteryRewardResult : public SettleGameLotteryRewardResult {
public:
    RESULT_CREATE(SettleQueuedGameLotteryRewardResult)
    PLAIN_VALUE(int, StatusCode, 0)
    PLAIN_OBJECT(GetJackpotInfoResult, Jackpots)
};
