#pragma once

#include "Classes/Utils/Time/WeakTimer.h"

class GameplayEngine;
class PlayLotteryCallback;
namespace engine {
class Dictionary;
}

/// What analytics hear of the rounds: what each spin was like, and which ones took long.
class SpinReports : public engine::Object {
public:
    /// The engine owns them.
    static SpinReports* create(const GameplayEngine* game);
    /// Reads from how many milliseconds on a spin is long.
    void initialize();
    /// The player leaves the game.
    void stop() { timer.stop(); }

    // ---- The moments of a round

    void spinPressed();
    void balanceWasTooLow();
    /// The reels begin to turn.
    void roundStarted();
    /// The server is asked from here on.
    void watchDuration();
    void roundStartCompleted();
    /// With the figures of the request, if there was one.
    void resultArrived(const PlayLotteryCallback* spin, engine::Dictionary* figures);
    void resultAccepted();
    /// The reels stand. Some games tell of a spin when its bonus is over, with what that has won. Null for a round that
    /// an earlier visit has left.
    void reelsStopped(const PlayLotteryCallback* spin);
    void bonusEnded();
    void roundFinished(const PlayLotteryCallback* previousSpin);

    long long getCurrentSpinDurationMilliseconds() const;
    void onSpinTimeoutCallback(float = 0);

private:
    bool isWaitingForBonus() const;
    void reportLastLotteryCallback(const PlayLotteryCallback* spin);

    const GameplayEngine* game = nullptr;
    long long threshold = 0;  // milliseconds; 0 for no reports of long spins
    // Milliseconds since 1970; 0 for never.
    long long spinClickTime = 0;
    long long roundStartedTime = 0;
    long long roundStartCompletedTime = 0;
    long long lowBalanceTime = 0;
    long long watchedSince = 0;
    StrongPointer<engine::Dictionary> record;
    bool isReportPending = false;

    WeakTimer timer{this, &SpinReports::onSpinTimeoutCallback};
};
