#pragma once

#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Scenes/GameBonusSceneDelegate.h"
#include "Classes/Play/Scene/GameControlsSceneLayer.h"

/// What a game shows in the course of a round.
///
/// Each event of the engine has a hook, which a game may replace. A hook that stands for a step of the round ends with
/// the step's answer: the operation below it whose name begins with `did`, called when all has been shown. The hooks of
/// this class answer at once, so that a game without a feature still completes its rounds.
class GameRoundsSceneLayer : public GameControlsSceneLayer,
                             public ConnectionIssuePopupLayerDelegate,
                             public GameBonusSceneDelegate {
public:
    // ---- The start

    virtual void willStartNewRound();
    /// The reels start to spin.
    virtual void didStartNewRound();
    virtual void didFinishStartNewRound();
    virtual void didStartFreeRound();
    PLAIN_FLAG(FirstRound, true)
    float getTimePassedSinceRoundStarted() const;

    // ---- There will be no result

    virtual void didFailRound();
    void onRetry() override;
    void onCancel() override;
    /// The player doesn't try again, either: games stop first what still moves.
    virtual void giveUpRound();

    // ---- The result is there

    /// The reels stop on it. The base answers nothing: the game calls didFinishStoppingRoundAnimation() when they
    /// stand.
    virtual void stopRoundAnimation();
    virtual void didFinishStoppingRoundAnimation();
    /// Whether there is a button to stop the reels.
    virtual bool needStopMode() const;

    // ---- Wins

    virtual void showWinningLinesAnimation();
    virtual void didFinishWinningLinesAnimation();
    virtual float getDidFinishWinningLinesAnimationDelay() const { return 1.1f; }
    virtual void showEpicWinPopup();
    virtual void showMegaWinPopup();
    virtual void showBigWinPopup();
    virtual void handleMultipleInARowWin();
    virtual bool hasMultipleInARowWin() const { return false; }
    virtual void showMultipleInARowWinPopup();
    virtual void didHandleMultipleInARowWinPopup();

    // ---- Bonus games

    virtual void showBonusAnimation();
    virtual void didFinishBonusAnimation();
    /// Opens the bonus game; the answer is given when the player is back.
    virtual void handleBonus();
    virtual void handleBonusDelayed(float = 0);
    void onErrorOccured(BonusGameResultCode) override {}

    // ---- The end

    virtual void handleRespinSummary();
    virtual void didHandleRespinSummary();
    virtual void handleCashBack();
    virtual void didHandleCashBack();
    virtual void handleCashBackSummary();
    virtual void didHandleCashBackSummary();
    virtual void roundFinished();

protected:
    void startRound(bool free);
    bool isRoundRunning() const { return roundRuns; }
    using WinPopup = void (GameRoundsSceneLayer::*)();
    void showWinPopup(bool isDue, WinPopup popup, QuellarGameEvent* finished);

private:
    void bringBackPlayButton();
    /// Once, a player who isn't connected with the social network is told that friends could see his wins there.
    void tryToShowFacebookBragPopup() const;

    double roundStartTime = 0;
    bool roundRuns = false;
};
