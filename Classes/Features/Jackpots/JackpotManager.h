#pragma once

#include <deque>
#include <map>
#include <string>

#include "Classes/Features/Jackpots/JackpotDelegates.h"
#include "Classes/Model/Games/Jackpot.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Base/Array.h"

class GameZone;
class GameplayData;
class GetJackpotInfoResult;
class JackpotWinner;
class PlayLotteryCallback;

/// Knows the jackpots: it asks the server for them again and again, tells what has changed, and announces the winners
/// one after the other.
class JackpotManager : public engine::Object {
public:
    /// Seconds; shown amounts grow from one answer to the next.
    static float getPollingInterval() { return 60; }
    /// Where the counting to the jackpot's payout begins.
    static double startPayoutValue(const Jackpot* jackpot);

    virtual void addObserver(JackpotObserver* observer) { observers.add(observer); }
    virtual void removeObserver(JackpotObserver* observer) { observers.remove(observer); }

    /// Null when there is none with that key.
    Jackpot* getJackpot(TextView key) const;

    // ---- Polling, for one place at a time

    virtual void startJackpotsPollingForLobby();
    virtual void startJackpotsPollingForGame(const GameZone* zone);
    virtual void stopJackpotsPolling();
    virtual void pauseJackpotsPolling() { stopJackpotsPolling(); }
    /// Goes on with the jackpots of the place that was left.
    virtual void resumeJackpotsPolling();

    // ---- Jackpots also come with other answers

    virtual void updateJackpotsFromPlayLotteryCallback(const PlayLotteryCallback* result);
    virtual void updateJackpotsFromGameplayData(const GameplayData* data);
    virtual void updatedJackpotsReceived(GetJackpotInfoResult* result);

    /// Whether the player won one with this spin; null is no spin.
    virtual bool hasUserWonAnyOfJackpotsFromPlayLotteryCallback(const PlayLotteryCallback* result) const {
        return getWinningJackpot(result) != nullptr;
    }
    Jackpot* getWinningJackpot(const PlayLotteryCallback* result) const;

private:
    void startJackpotPolling(double delay);
    void pollJackpotsFromKeysForInfinitePoll(float = 0) { getJackpotInfo(pollKeys); }
    void getJackpotInfo(engine::Array* keys);
    void updateJackpots(const engine::Array* jackpots);
    /// Answers whether the jackpot has begun anew.
    bool updateJackpot(Jackpot* jackpot);
    void handleLastJackpotWinners(const engine::Array* winners);
    void handleNextJackpotWinner(float = 0);

    InterfacedWeakPool<JackpotObserver> observers;
    std::map<std::string, StrongPointer<Jackpot>, std::less<>> jackpots;
    std::deque<StrongPointer<JackpotWinner>> pendingWinners;
    StrongPointer<engine::Array> pollKeys;  // null for all jackpots
};

/// Takes the manager's place where the server has switched jackpots off.
class JackpotManagerStub : public JackpotManager {
public:
    void addObserver(JackpotObserver*) override {}
    void removeObserver(JackpotObserver*) override {}
    void startJackpotsPollingForLobby() override {}
    void startJackpotsPollingForGame(const GameZone*) override {}
    void stopJackpotsPolling() override {}
    void pauseJackpotsPolling() override {}
    void resumeJackpotsPolling() override {}
    void updateJackpotsFromPlayLotteryCallback(const PlayLotteryCallback*) override {}
    void updateJackpotsFromGameplayData(const GameplayData*) override {}
    void updatedJackpotsReceived(GetJackpotInfoResult*) override {}
    bool hasUserWonAnyOfJackpotsFromPlayLotteryCallback(const PlayLotteryCallback*) const override { return false; }
};
