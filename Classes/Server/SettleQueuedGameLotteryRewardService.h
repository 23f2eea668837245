#pragma once

#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Server/Outbox.h"
#include "Classes/Server/ServerAPIService.h"
#include "Classes/Utils/Device/DeviceManager.h"

/// Settles the spins that a game has played from its bulk. No win may get lost: what isn't settled yet stays stored
/// until the server has answered, over crashes, kills and days without a connection.
///
/// Two things are stored: the cards of the bulk that is being played, and the bulks that wait to be sent, oldest first.
/// Whatever moves from the first to the second is written there before it is cleared here. Each knows its player.
class SettleQueuedGameLotteryRewardService : public ServerAPIService, public DeviceManagerObserver {
public:
    using Delegate = AbstractVoidDelegate1<SettleQueuedGameLotteryRewardResult*>;

    ~SettleQueuedGameLotteryRewardService() override;
    const char* description() const override { return "SettleQueuedGameLotteryRewardService"; }

    /// Records a card that was played. A full bulk is sent, unless this card's bonus win is still open; what is left
    /// follows after the polling interval in seconds.
    void settleQueuedGameLotteryReward(int zoneId, PlayLotteryResult* spin, int cardsLeft, int settleBulkSize,
                                       int pollingInterval, Delegate* delegate);
    /// Sends all that is stored, from earlier launches too. The delegate is always called: with the last answer, or
    /// with null when there is nothing to wait for.
    void restoreSettleRequestBodies(Delegate* delegate);
    void startQueuedRequests(Delegate* delegate);
    /// The player's bulks that wait, without those that have just failed.
    unsigned getQueueCount() const;
    /// Whether the server still has to hear of cards that the player has played. It has refused to hear of others.
    bool hasUnsettledCards() const;
    bool isDeviceOnline() const { return isOnline; }

    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override;

    /// A card as it is sent: JSON inside a JSON text.
    static engine::String* cardPOCOStringForCard(const PlayLotteryResult* card);

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
    bool shouldReloginOnFailure() const override { return false; }

    void timerDidFire(float);
    void storeCurrentUsedCardPOCOS() const;
    /// Puts the stored cards at the end of the queue.
    void closeBulk();
    void sendNext();
    void keepBulk(Outbox::Entry* bulk, SettleQueuedGameLotteryRewardResult* result);
    void answerCallers(SettleQueuedGameLotteryRewardResult* result);

    Outbox bulks{"STORED_SETTLE_REQUESTS_KEY"};  // "%i" in a body stands for the attempt
    StrongPointer<Outbox::Entry> inFlight;
    StrongPointer<engine::Array> usedCards;
    OwningPlayer cardsOwner = OwningPlayer::latest();
    std::vector<StrongPointer<Delegate>> callers;  // who waits for the queue to run empty
    bool isSuspended = false;                      // after a failure, until something new happens
    int attempts = 0;
    int zoneId = 0;
    int cardsLeft = 0;
    int settleBulkSize = 0;
    bool isOnline = true;
};
