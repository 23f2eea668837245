#pragma once

#include <mutex>
#include <optional>

#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Selector.h"

class DynamicBonus;
class DynamicBonusResult;
class PendingRequest;
class RealTimeClock;

class ActivePlayerUpdateListener {
public:
    virtual ~ActivePlayerUpdateListener() = default;
    /// `previous` is the player as he was before; null at first. What is `immediate` is shown without an animation.
    virtual void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) = 0;
};

class SpecialBonusActivationListener {
public:
    virtual ~SpecialBonusActivationListener() = default;
    virtual void specialBonusTimerStarted() = 0;
    virtual void specialBonusTimerUpdated(long long secondsLeft) = 0;
    virtual void specialBonusTimerFinished() = 0;
    virtual void premiumTurboModeStarted() = 0;
    virtual void premiumTurboModeEnded() = 0;
};

class StoreBonusListener {
public:
    virtual ~StoreBonusListener() = default;
    virtual void storeBonusTimerFinished() = 0;
};

class PendingRequestChangingListener {
public:
    virtual ~PendingRequestChangingListener() = default;
    virtual void pendingRequestChanged(engine::Array* requests) = 0;
};

/// Holds the current player, the one place where he changes, and runs his countdowns.
///
/// Everything but getUserIdThreadSafe() belongs to the GL thread.
class ActivePlayerService : public engine::Object {
public:
    ActivePlayerService();
    ~ActivePlayerService() override;

    bool isInitialized() const { return activePlayer != nullptr; }
    ZuvPlayer* getActivePlayer() const { return activePlayer; }
    /// 0 without a player.
    long long getUserIdThreadSafe();

    /// Takes over a player of the server. Listeners hear of it as of any change, and, when there was a player before,
    /// once more with `immediate`. False for null and for a player without an id. Nothing changes when the
    /// present one is from a later answer.
    bool updateActivePlayer(ZuvPlayer* player, bool immediate);

    /// False between two logins: nobody plays then, though the last player is still in sight.
    PLAIN_FLAG(InSession, true)
    /// Who played last before this launch; 0 for nobody.
    long long getUserIdBeforeLaunch() const { return userIdBeforeLaunch; }

    // ---- Changes of the present player; without one they do nothing

    void increasePlayerExperience(double experience);
    void increasePlayerBalance(double credits);
    /// What the answer to that request has paid comes into sight now, unless a later answer has brought it already. 0
    /// for an answer that is still to come.
    void showPaidCoins(double credits, std::int64_t request);
    void updatePlayerRank(engine::String* rank, int rankStatusId, int loyaltyStatusId, double loyaltyPoints);
    void updatePlayerTournamentRewards(engine::Array* rewards);
    void updatePlayerCampaignData(engine::Dictionary* data);
    void updatePlayerBetOptions(engine::Array* options);
    void updatePlayerSecondsLeftToSpecialBonusActivation(long long fromLastBonus, long long toNextBonus,
                                                         long long turboMembership, long long turboIntervalMinutes);

    // ---- Doubts: the balance changes here before the server says so, and calls fail after it has done its work

    void doubt();
    /// The server may have done what a call has asked for, though no answer has come.
    void missAnswer();
    /// Whether that is the reason.
    bool hasMissedAnswer() const { return doubtedSince && isAnswerMissed; }
    /// An answer has brought that player, and whoever asked for it may leave him: what he has since then is in doubt.
    void hearOf(const ZuvPlayer* player);
    /// Whether the server has been asked for the player since the last doubt, and has answered.
    bool isConfirmed() const { return !doubtedSince; }

    // ---- Questions

    bool isSpecialBonusAvailable() const;
    bool isDailyBonusAvailable() const;
    DynamicBonus* findDailyBonus() const;
    DynamicBonus* dynamicBonuseForName(const engine::String* name) const;
    /// -1 without a daily bonus.
    double secondsSinceLastDailyBonusClaimed() const;
    bool isGameDataFlagActive(const engine::String* name) const;
    engine::Array* getPlayerMessageBanners() const;

    // ---- Bets

    bool isSegmentedBets() const;
    engine::Array* getBetOptions() const;
    void updatePlayerMaxBet();
    double getBetOptionPlayerMaxBet() const;

    // ---- Countdowns, in seconds

    long long getSpecialBonusRenewingIntervalInMinutes() const;
    long long getSecondsToSpecialBonusActivation() const { return secondsToSpecialBonusActivation; }
    long long getPremiumTurboBonusDurationInSeconds() const { return premiumTurboBonusDuration; }
    long long getPremiumXPRationDurationInSeconds() const { return premiumXPRationDuration; }
    void updateSecondsToSpecialBonusActivation();
    void updatePremiumTurboBonusDuration();
    void updatePremiumXPRationDuration();

    /// One clock for each name, made on the first call.
    RealTimeClock* getDynamicBonusTimer(const std::string& name);
    RealTimeClock* getDailyBonusTimer();
    RealTimeClock* getSpecialBonusTimer();
    void removeDynamicBonusTimer(const std::string& name);
    void startDailyBonusTimer(DynamicBonus* dailyBonus);
    void updateDynamicBonusTimers();
    /// The coin store's bonus was collected: the next player brings the time of its next one.
    void restartStoreBonusTimer() { restartsStoreBonusTimer = true; }

    // ---- Gifts and invitations of friends

    engine::Array* getPendingRequest() const { return pendingRequests; }
    void setPendingRequest(engine::Array* requests);
    bool removePendingRequest(const engine::String* requestId);
    bool removePendingRequest(PendingRequest* request);
    void deletePendingRequest(PendingRequest* request);

    // ---- The rest

    /// Facts for reports of crashes.
    void setCrashlyticsKeys(engine::String* key, engine::String* value);
    void setCrashlyticsKeys(engine::Dictionary* keys);
    /// Posts what the server wants posted on the social network.
    void handleSCNGraphActions(ZuvPlayer* player);
    /// Whether the player lets the application write on the social network.
    static bool mayPublish();

    void addListener(ActivePlayerUpdateListener* listener) { playerListeners.add(listener); }
    void removeListener(ActivePlayerUpdateListener* listener) { playerListeners.remove(listener); }
    void addSpecialBonusActivationListener(SpecialBonusActivationListener* listener) { bonusListeners.add(listener); }
    void removeSpecialBonusActivationListener(SpecialBonusActivationListener* listener) {
        bonusListeners.remove(listener);
    }
    void addStoreBonusListenerListener(StoreBonusListener* listener) { storeListeners.add(listener); }
    void removeStoreBonusListenerListener(StoreBonusListener* listener) { storeListeners.remove(listener); }
    void addPendingRequestChangingListener(PendingRequestChangingListener* listener) { requestListeners.add(listener); }
    void removePendingRequestChangingListener(PendingRequestChangingListener* listener) {
        requestListeners.remove(listener);
    }
    void notifyListenersAboutPlayerUpdate(ZuvPlayer* previous, ZuvPlayer* current, bool immediate);

private:
    void setActivePlayer(ZuvPlayer* player);
    void takeOver(ZuvPlayer* player);
    /// Applies a change and tells the listeners.
    template <class Change>
    void changePlayer(Change change);
    void sendFactsForCrashReports();
    void sendPendingRequestChanged();
    void hanldePendingRequestChangedResponse(engine::Object*) {}

    void applicationBecameActiveUpdated(engine::Object* secondsAway);
    // In ActivePlayerAtServer.cpp, as what has to do with the social network.
    void listenToDailyBonus();
    void trackRank(engine::String* rank);
    void askForPlayer();

    void onDailyBonusResultReceived(DynamicBonusResult* result);
    void onDailyBonusTimerExpired();
    void onStoreBonusTimerExpired();
    void specialBonusTimerSecondPassed(float);
    void premiumTurboBonusTimerSecondPassed(float);
    void premiumXPRationTimerSecondPassed(float);
    void reportSpecialBonusSeconds();
    void setTicking(engine::TimerSelector tick, bool ticking);

    StrongPointer<engine::Array> pendingRequests;
    StrongPointer<ZuvPlayer> activePlayer;
    const long long userIdBeforeLaunch;
    long long secondsToSpecialBonusActivation = 0;
    double bonusTimesSince = 0;  // when the player's "SecondsFromLastBonus" was right
    long long premiumTurboBonusDuration = 0;
    long long premiumXPRationDuration = 0;
    InterfacedWeakPool<ActivePlayerUpdateListener> playerListeners;
    InterfacedWeakPool<SpecialBonusActivationListener> bonusListeners;
    InterfacedWeakPool<StoreBonusListener> storeListeners;
    InterfacedWeakPool<PendingRequestChangingListener> requestListeners;
    StrongPointer<engine::Dictionary> dynamicBonusTimers;
    bool restartsStoreBonusTimer = false;
    std::optional<std::int64_t> doubtedSince;  // the last request before the doubt
    bool isAnswerMissed = false;
    std::mutex playerLock;  // of the pointer to the player, against the Java layer's threads
};
