/*
 * Forwards a game's lottery, settlement, bonus and state calls to service objects which the engine
 * holds and which are set from outside through the PLAIN_OBJECT accessors. Answers don't come back
 * through here: the delegate travels with the call to the service. The services have to be set
 * before the first call, because the methods use them without a null check. Beside them the engine
 * keeps an UnsettledWins, which LobbyEngine asks to settle before it pulls the player.
 */
#pragma once

#include "Classes/Server/BonusServices.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Server/UnsettledWins.h"

/// The server calls of a round, in one place for the games. Every call goes on unchanged.
class GameEngine : public engine::Object {
public:
    virtual void playLottery(LotteryMessage* message, SpinDelegate* delegate) {
        getPlayLotteryService()->playLottery(message, delegate);
    }
    virtual void settleGameLotteryReward(int zoneId, SettleGameLotteryRewardService::Delegate* delegate) {
        getSettleGameLotteryRewardService()->settleGameLotteryReward(zoneId, delegate);
    }
    virtual void settleQueuedGameLotteryReward(int zoneId, PlayLotteryResult* spin, int cardsLeft, int bulkSize,
                                               int pollingInterval,
                                               SettleQueuedGameLotteryRewardService::Delegate* delegate) {
        getSettleQueuedGameLotteryRewardService()->settleQueuedGameLotteryReward(zoneId, spin, cardsLeft, bulkSize,
                                                                                 pollingInterval, delegate);
    }
    virtual void settleBonus(int zoneId, long value, int step, bool flag, SettleBonusService::Delegate* delegate) {
        getSettleBonusService()->settleBonus(zoneId, value, step, flag, delegate);
    }
    void setStateField(int zoneId, const engine::String* field, const engine::String* json,
                       SetStateFieldService::Delegate* delegate) {
        getSetStateFieldService()->setStateField(zoneId, field, json, delegate);
    }
    // Sends the status as decimal text under a fixed field name, so 3 goes out as the string "3".
    // It passes through setStateField and so uses the same service.
    void setStateField_ScatterStatus(int zoneId, long long status, SetStateFieldService::Delegate* delegate) {
        setStateField(zoneId, engine::String::create("Scatter.ScatterStatus"),
                      engine::String::create(std::to_string(status)), delegate);
    }

    /// What the server may not have heard of.
    UnsettledWins* getUnsettledWins() const { return unsettledWins; }

    PLAIN_OBJECT(::PlayLotteryService, PlayLotteryService)
    PLAIN_OBJECT(::SettleBonusService, SettleBonusService)
    PLAIN_OBJECT(::SetStateFieldService, SetStateFieldService)
    PLAIN_OBJECT(::SettleGameLotteryRewardService, SettleGameLotteryRewardService)
    PLAIN_OBJECT(::SettleQueuedGameLotteryRewardService, SettleQueuedGameLotteryRewardService)

private:
    // Made together with the engine and not replaced here, so getUnsettledWins gives an object
    // from the start and LobbyEngine::pullPlayer can call settle on it without a null check.
    StrongPointer<UnsettledWins> unsettledWins = engine::autoreleased(new UnsettledWins);
};
