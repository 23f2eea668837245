#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Tournaments/TournamentPopupDelegates.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Rounds/GameplayEngineFeatures.h"
#include "Classes/Play/Rounds/SpinMessenger.h"
#include "Classes/Utils/Time/WeakTimer.h"

class CreateBulkSpinsResult;
class PlayLotteryResult;
class ServerAPIResult;
class SettleGameLotteryRewardResult;
class SettleQueuedGameLotteryRewardResult;

/// What the engine is doing; for its own bookkeeping.
enum class GameEngineState {
    Constructed,
    Initializing,
    RoundStarts,
    ReelsStop,
    ResultAccepted,
    WinningLines = 6,
    MultipleInARow,
    EpicWin,
    MegaWin,
    BigWin,
    ScatterWelcome,
    ScatterInScatter,
    Scatter,
    ScatterAnimation,
    Bonus,
    BonusAnimation,
    FreeRoundsSummary,
    FreeCreditsSummary,
    ScatterCreditsSummary,
    LevelCleared,
    LoyaltyStatusRaised,
    CashBack,
    CashBackSummary,
    RespinSummary,
    JackpotWin,
    Idle,
};

/// Moments at which the booster missions come before the game.
enum class GameEngineInterruption { None, Win, BonusWin, Popups };

/// The engine of every game.
///
/// A round: the attempt, the start, the server's result, the stop of the reels on it; then its completion actions one
/// by one, in the order that the game's configuration gives them; at last the popups that are due, and the next round
/// or the player's turn.
class GameplayEngineImpl : public GameplayEngineFeatures,
                           public ActivePlayerUpdateListener,
                           public DynamicPopupObserver,
                           public SpinMessenger::Sender,
                           public TournamentsObserver,
                           public TournamentHasEndedPopupLayerDelegate,
                           public TournamentWinnerPopupLayerDelegate,
                           public PunchProgramControllerListener {
public:
    static GameplayEngineImpl* create(GameplayEnginePolicyDelegate* policy);
    virtual bool init(GameplayEnginePolicyDelegate* policy);
    void initialize() override;
    void unsubscribeAllGameplayEvents() override;

    GameEngineState getCurrentGameEngineState() const { return state; }
    RoundMode getCurrentRoundMode() const override { return roundMode; }
    void setUIEnabled(bool enabled);
    void activateUIBeforehand();
    bool isUIActivatedInRestrictedMode() const override { return uiActivatedInRestrictedMode; }

    // ---- Rounds

    bool canStartNewRound() const override;
    bool attemptNewRound(const char* roundOptions) override;
    void attemptAutoplayRound() override;
    void giveUpRound() override;
    bool shouldAttemptNewRoundAutomatically() const;
    /// Whether the rest of the round doesn't need the player.
    bool shouldForceStartNewRound() const;
    void handleFinishEventInterruption(QuellarGameEvent* event) override;

    void checkPendingLastLotteryCallback() override;
    long long getCurrentSpinDurationMilliseconds() const override;
    void onSpinTimeoutCallback(float = 0) override;

    // ---- How much the round has won

    bool hasGotEpicWin() const override;
    bool hasGotMegaWin() const override;
    bool hasGotBigWin() const override;
    bool shouldSuppressMegaWinInScatter() const;

    // ---- Completion actions

    bool shouldExecuteAdditionalRoundCompletionActions() const;
    void executeAdditionalRoundCompletionActions() { executeNextRoundCompletionAction(); }
    void cancelAllRoundCompletionActions();
    /// Goes on with what is left of the round, if only its end.
    void checkRoundCompletion();

    // ---- What others report

    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override {}
    void onAllPendingMessagesDisplayed() override;
    void onPunchProgramPopupsCompleted() override;
    void onTournamentFinished(TournamentInfo* info) override;
    void onTournamentWinnerDismissed() override;

private:
    using Method = void (GameplayEngineImpl::*)();
    using RestoreMethod = void (GameplayEngineImpl::*)(GameEngineInterruption);

    /// What the end of a round waits for.
    enum class AwaitedPopups { None, TournamentResults, Messages, PunchProgram };

    /// What the scene's answer to the start of a round leads to.
    enum class RoundStart { None, SendsRequest, ShowsSavedResult };

    // ---- Rounds
    bool doAttemptNewRound(engine::String* roundOptions);
    void doStartNewRound(engine::String* roundOptions);
    QuellarGameEvent* startFreeRound();
    QuellarGameEvent* startPaidRound();
    void prepareRequest(engine::String* roundOptions);
    void handleRoundStartCompleted();
    void showRoundResultAnimationScheduledAction(float) { startRoundResultAnimation(); }
    void startRoundResultAnimation();
    void stopReels(float = 0);

    // ---- Spins from the server, or from the queue of those that it has decided in advance
    SpinsQueue* enabledQueue() const;
    /// The card of the round in play; null when the server has decided that alone.
    PlayLotteryResult* queuedCard() const;
    void initPlayLottery();
    void sendPlayLottery(engine::String* roundOptions);
    void sendOnlinePlayLottery(engine::String* roundOptions);
    engine::String* describeRoundOptions(engine::String* roundOptions) const;
    engine::String* developerManipulation(engine::String* roundOptions) const;
    void leaveServer();
    LotteryMessage* describeSpin() override;
    void spinAnswered(PlayLotteryResult* result, engine::Dictionary* record) override;
    bool isResting() const override;
    void balanceCorrected() override { dispatchGameEvent(events()->BALANCE_UPDATED); }
    enum class Bet { Kept, Taken };
    void failRound(Bet bet);
    void acceptNewLotteryCallback(PlayLotteryResult* result);
    void acceptPlayer(ZuvPlayer* player);
    void processPlayerMessages(ZuvPlayer* player);
    void fetchBulkSpins();
    void requestBulkSpins(SettleQueuedGameLotteryRewardResult* = nullptr);
    void onCreateBulkSpinsResultReceived(CreateBulkSpinsResult* result, engine::Dictionary* figures);
    void settleGameLotteryReward();
    void settleQueuedCard();
    void settlementAnswered(SettleGameLotteryRewardResult* result) override;
    void onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result);

    // ---- Analytics
    const char* zoneName() const;
    bool isReportWaitingForBonus() const;
    void reportLastLotteryCallback();
    void reportRoundDuration();

    template <class Test>
    bool isWin(Test test) const;

    // ---- Completion actions
    struct Presentation;
    struct Answer;
    static const std::vector<Presentation>& presentations();
    static const std::vector<Answer>& answers();
    void handleRoundAnimationStopped();
    void prepareAdditionalRoundCompletionActions();
    bool canActivateUI() const;
    void executeNextRoundCompletionAction();
    void executeCurrentCompletionAction();
    bool present(const engine::String* action);
    void synchronizePlayer();
    void settleReward();
    void updatePlayer();
    void activateUIAfterRound();
    bool checkPunchProgramPopups();
    /// False when the round doesn't wait for them.
    bool stopWaitingFor(AwaitedPopups popups);
    void completeCurrentRoundAfterInterruption(GameEngineInterruption) { completeCurrentRound(); }
    void completeCurrentRound();

    // ---- The scene's answers
    void handleGameFlowEvent(const GameEvent* event);
    void handleInitializeComplete();
    void handleIncompleteRound();
    void doStartStateCompletionRound(bool skipped);
    void skipIncompleteRound();
    void completeIncompleteRound() { doStartStateCompletionRound(false); }
    void skipStateCompletionRound() { doStartStateCompletionRound(true); }
    void handleBeforeFirstCompleteFreeRoundOfAnyKind() { doAttemptNewRound(nullptr); }
    void handleFreeRoundsSummaryComplete();
    void handleScatterWelcomeComplete();
    void handleWinSizeComplete();
    void handleBonusComplete();
    bool hasLevelReward() const;
    void handleLevelClearedComplete();
    void handleTournamentFinished();
    void ignoreEvent() {}

    // ---- Interruptions
    engine::Array* gameplayEvents() const;
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();
    void handleGameEvent(const GameEvent* event);
    static GameEngineInterruption interruptionStartedBy(const GameEvent* event);
    bool checkInterruptionFinished(const GameEvent* event) const;
    void interruptGameFlow(GameEngineInterruption kind, const GameEvent* event);
    void interruptGameFlow(GameEngineInterruption kind, RestoreMethod method);
    void handleInterruption();
    void restoreGameFlow(const GameEvent* event);

    // ---- Tournaments
    void updatePlayerTournamentRewards(float = 0);
    void tournamentRewardsUpdated(ServerAPIResult* result);

    GameEngineState state = GameEngineState::Constructed;
    RoundMode roundMode = RoundMode::None;
    bool isInitialized = false;
    bool uiActivatedInRestrictedMode = false;
    StrongPointer<engine::Array> listeners;

    RoundStart roundStart = RoundStart::None;
    StrongPointer<SpinMessenger> messenger;
    StrongPointer<engine::String> cachedRoundOptions;
    StrongPointer<PlayLotteryResult> settledCard;
    StrongPointer<PlayLotteryCallback> settledSpin;
    bool awaitsResult = false;
    double unansweredCost = 0;  // taken for a round that the server may never hear of

    GameEngineInterruption interruption = GameEngineInterruption::None;
    WeakPointer<GameEvent> interruptedEvent;
    RestoreMethod restoreMethod = nullptr;

    AwaitedPopups awaitedPopups = AwaitedPopups::None;
    bool havePunchPopupsEnded = false;  // since they were last asked for
    bool isTournamentRefreshPending = false;

    // Milliseconds since 1970; 0 for never.
    long long spinClickTime = 0;
    long long roundStartedTime = 0;
    long long roundStartCompletedTime = 0;
    long long lowBalanceTime = 0;
    long long spinTimeoutStartTime = 0;
    long long spinReportThreshold = 0;  // milliseconds; 0 for no reports
    StrongPointer<engine::Dictionary> spinRecord;
    bool isReportPending = false;

    WeakTimer spinTimeoutTimer{this, &GameplayEngineImpl::onSpinTimeoutCallback};
    WeakTimer savedResultTimer{this, &GameplayEngineImpl::showRoundResultAnimationScheduledAction};
    WeakTimer reelsTimer{this, &GameplayEngineImpl::stopReels};
    WeakTimer tournamentRewardsTimer{this, &GameplayEngineImpl::updatePlayerTournamentRewards};
};
