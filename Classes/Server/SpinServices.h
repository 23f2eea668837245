#pragma once

#include <deque>

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Server/LotteryMessages.h"
#include "Classes/Server/TypedServerAPIService.h"
#include "Classes/Server/UnsettledWins.h"

class EventMessage;
class PlayLotteryParser;

/// A spin's result, and figures about its way for analytics; the dictionary is null for a spin that failed.
using SpinDelegate = AbstractVoidDelegate2<PlayLotteryResult*, engine::Dictionary*>;

/// What analytics hear of a request: its attempts and their times.
struct RequestTiming {
    long long sent = 0;   // the first failed attempt while repeats go on, else the answered one
    long long start = 0;  // when the caller asked
    StrongPointer<engine::String> errorMessage;
    std::vector<long long> failureTimes;

    void attemptFailed(ServerAPIResultInfo* info);
    void writeTo(engine::Dictionary* figures, const engine::String* body, long long requestsForGameZone,
                 long long requestsBeforeLongRequest, long long retries) const;
};

/// One spin at a time.
class PlayLotteryService : public ServerAPIService {
public:
    PlayLotteryService();
    ~PlayLotteryService() override;
    const char* description() const override { return "PlayLotteryService"; }

    /// Before the first spin of a game.
    bool initWithGameZone(GameZone* zone);
    void playLottery(LotteryMessage* message, SpinDelegate* delegate);
    /// Asks the server to finish what a game left open. No spin waits for that; and it is too late for it once one has
    /// left, which may bring a bonus game of its own.
    void reportIncompleteRound(int zoneId, SpinDelegate* delegate);
    /// Whether the server has such a report to answer.
    bool isReporting() const { return reports && reports->isBusy(); }

    using Listener = AbstractVoidDelegate1<PlayLotteryResult*>;
    void registerListener(Listener* listener) { getListenersMultiCallback()->add(listener); }
    MulticastVoidDelegate1<PlayLotteryResult*>* getListenersMultiCallback();

    PLAIN_OBJECT(::GameZone, GameZone)

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
    void silentAttemptFailed(ServerAPIResultInfo* info, engine::String* text) override;
    const char* getDebugInfoResponseTag() const override { return "LastPlayLotteryResponse"; }

    void onCallbackParsed(PlayLotteryCallback* spin, SpinDelegate* delegate);
    void tell(SpinDelegate* delegate, engine::Dictionary* figures);
    void longRequestDetected(float) { isLongRequest = true; }

    RequestTiming timing;
    int requestsBeforeLongRequest = 0;
    int requestsForGameZone = 0;
    bool isLongRequest = false;
    StrongPointer<LotteryMessage> lotteryMessage;
    StrongPointer<PlayLotteryResult> result;  // one for every spin
    StrongPointer<PlayLotteryParser> parser;
    StrongPointer<MulticastVoidDelegate1<PlayLotteryResult*>> listeners;
    StrongPointer<PlayLotteryService> reports;  // sends them
};

/// The reward of a round that has ended.
class SettleGameLotteryRewardService : public TypedServerAPIService<SettleGameLotteryRewardResult> {
public:
    SettleGameLotteryRewardService()
        : TypedServerAPIService(
              {.name = "SettleGameLotteryRewardService", .debugTag = "LastSettleGameLotteryResponse"}) {}
    void settleGameLotteryReward(int zoneId, Delegate* delegate);
    using ServerAPIService::isBusy;

private:
    void read(SettleGameLotteryRewardResult* result, const String* text) override;
    void complete(SettleGameLotteryRewardResult* result, const String* text) override;

    std::deque<UnsettledWins::Round> rounds;  // the first one is on its way
};

/// The lottery that an event message offers.
class PlayDynamicLotteryService : public TypedServerAPIService<PlayDynamicLotteryResult> {
public:
    PlayDynamicLotteryService()
        : TypedServerAPIService({.name = "PlayDynamicLotteryService",
                                 .failureReport = "Play Dynamic Lottery failed",
                                 .debugTag = "LastPlayDynamicLotteryResponse"}) {}
    /// False, and nothing sent, for a message without data.
    bool playDynamicLottery(EventMessage* message, engine::Object* extra, Delegate* delegate);
    /// The target is held until the answer.
    void playDynamicLottery(long long lotteryId, const String* lotteryType,
                            const EventMessageData_::Accumulator* accumulator, const String* messageName,
                            engine::Object* extra, Delegate* delegate, engine::Object* target);

private:
    void read(PlayDynamicLotteryResult* result, const String* text) override;
};

/// What a game needs before it can start.
class OpenZoneService : public TypedServerAPIService<OpenZoneResult> {
public:
    OpenZoneService()
        : TypedServerAPIService(
              {.name = "OpenZoneService", .failureReport = "open game failed", .debugTag = "LastOpenZoneResponse"}) {
        reportsConnectionIssues = true;
    }
    void openZone(GameZone* zone, Delegate* delegate);

private:
    void read(OpenZoneResult* result, const String* text) override;
    void complete(OpenZoneResult* result, const String* text) override;

    StrongPointer<GameZone> gameZone;
};

/// A choice of the player that changes the current spin card.
class UpdateLotteryCardPropertiesService : public ServerAPIService {
public:
    const char* description() const override { return "UpdateLotteryCardPropertiesService"; }
    void updateLotteryCardProperties(LotteryCardPropertiesMessage* message, SpinDelegate* delegate);

    PLAIN_OBJECT(::GameZone, GameZone)

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
};
