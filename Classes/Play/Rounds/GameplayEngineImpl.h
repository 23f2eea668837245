/*
 * Holds the course of a round together: the public part mostly forwards to the stake, autoplay,
 * multiplier and report objects, while the private part decides what happens next. Questions about
 * the outcome start from getActiveCallback(), questions about the kind of round from the session
 * that getGameplay() returns. The steps share a few fields, above all state, result, awaitedPopups
 * and roundMode, so a step has to leave them right for the next one. The helper objects receive
 * the engine itself when they are made, which makes the order of the members part of the design.
 */
#pragma once

#include "Classes/Features/DynamicPopups/EventMessageQueue.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Tournaments/TournamentPopupDelegates.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Rounds/Autoplay.h"
#include "Classes/Play/Rounds/FlowInterruption.h"
#include "Classes/Play/Rounds/MultiplierFeature.h"
#include "Classes/Play/Rounds/QueuedSpins.h"
#include "Classes/Play/Rounds/SpinMessenger.h"
#include "Classes/Play/Rounds/SpinReports.h"
#include "Classes/Play/Rounds/Stake.h"
#include "Classes/Play/Rounds/TournamentPrizes.h"
#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Play/Rounds/WinSize.h"

/// What the engine is doing; for its own bookkeeping.
enum class GameEngineState {
    // The values run from 0 to 4, leave out 5 and go on from WinningLines at 6 up to Idle at 26. A
    // new entry in the middle shifts the number of those after it.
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

/// The engine of every game.
///
/// A round: the attempt, the start, the server's result, the stop of the reels on it; then its completion actions one
/// by one, in the order that the game's configuration gives them; at last the popups that are due, and the next round
/// or the player's turn.
///
/// | source | what is in it |
/// |---|---|
/// | GameplayEngineImpl.cpp | the life of the game, the controls, the start of a round |
/// | GameplayEngineSpins.cpp | the server's result, and that the player has got it |
/// | GameplayEngineCompletion.cpp | what comes after the reels, and the end of a round |
/// | GameplayEngineOpening.cpp | how a game begins, also with what an earlier visit has left |
/// | GameplayEngineEvents.cpp | what the scene and popups tell |
/// | GameplayEngineResults.cpp | what the last result and the session say of the rounds |
class GameplayEngineImpl : public GameplayEngine,
                           public ActivePlayerUpdateListener,
                           public DynamicPopupObserver,
                           public FlowInterruption::Flow,
                           public PunchProgramControllerListener,
                           public QueuedSpins::Player,
                           public SpinMessenger::Sender,
                           public TournamentHasEndedPopupLayerDelegate,
                           public TournamentWinnerPopupLayerDelegate,
                           public UserActivatedFeature::CostDelegate {
public:
    static GameplayEngineImpl* create(GameplayEnginePolicyDelegate* policy);
    virtual bool init(GameplayEnginePolicyDelegate* policy);
    // A second step after init(): messenger and cards are filled from here on, so nothing that
    // talks to the server may run earlier.
    void initialize() override;
    void unsubscribeAllGameplayEvents() override;

    GameEngineState getCurrentGameEngineState() const { return state; }
    RoundMode getCurrentRoundMode() const override { return roundMode; }
    // Without a session the answer is false, so a caller can ask before a game is attached.
    bool isUIEnabled() const override { return getGameplay() && getGameplay()->getUIEnabled(); }
    void setUIEnabled(bool enabled);
    void activateUIBeforehand();
    bool isUIActivatedInRestrictedMode() const override { return uiActivatedInRestrictedMode; }

    // ---- Rounds

    bool canStartNewRound() const override;
    // The result tells whether the round was really started. A caller that gets false still has to
    // see to the controls, as skipStateCompletionRound() does by enabling them.
    bool attemptNewRound(const char* roundOptions) override;
    void attemptAutoplayRound() override;
    void attemptMaxCards() override;
    void attemptMaxBet() override;
    void giveUpRound() override;
    /// Whether the rest of the round doesn't need the player.
    bool shouldForceStartNewRound() const;
    void handleFinishEventInterruption(QuellarGameEvent* event) override;

    bool shouldExecuteAdditionalRoundCompletionActions() const;
    // Public entry to the private step that takes the next completion action, for callers who
    // continue the chain from outside.
    void executeAdditionalRoundCompletionActions() { executeNextRoundCompletionAction(); }
    void cancelAllRoundCompletionActions();

    // The report of a spin may have to wait until its bonus is over; this passes on that the bonus
    // has ended.
    void checkPendingLastLotteryCallback() override { reports->bonusEnded(); }
    long long getCurrentSpinDurationMilliseconds() const override {
        return reports->getCurrentSpinDurationMilliseconds();
    }
    // The elapsed time that a timer hands over isn't needed, since the reports measure the
    // duration themselves.
    void onSpinTimeoutCallback(float) override { reports->onSpinTimeoutCallback(); }

    // ---- The last result

    PlayLotteryCallback* getActiveCallback() const override;
    PlayerZone* getPlayerZone() const override;
    bool hasIncompleteState() const override;

    double getWinValue() const override;
    double getBonusWinValue() const override;
    // Both parts already contain what the booster adds, so that must not be added again. A win of
    // 300 and a bonus win of 150 give 450, and getWinSize() judges this sum.
    double getTotalWinValue() const override { return getWinValue() + getBonusWinValue(); }
    bool hasWon() const override;
    bool hasWinningLines() const override;
    bool hasGotBonus() const override;
    bool isBonusSetteled() const override;
    bool hasGotScatter() const override;
    // The three questions compare one and the same WinSize, so at most one of them is true. An
    // epic win doesn't count as a mega or big win here, and code that means "big or more" has to
    // ask for each.
    bool hasGotEpicWin() const override { return getWinSize() == WinSize::Epic; }
    bool hasGotMegaWin() const override { return getWinSize() == WinSize::Mega; }
    bool hasGotBigWin() const override { return getWinSize() == WinSize::Big; }
    bool shouldSuppressMegaWinInScatter() const;
    bool shouldSettleCashBack() const;

    // Null has a meaning: getActiveCallback() then turns to the state saved in the opened zone,
    // and only then can hasIncompleteState() be true. Setting this field therefore changes the
    // answer of most questions about the result.
    PLAIN_OBJECT(PlayLotteryCallback, LastCallback)
    PLAIN_OBJECT(PlayLotteryCallback, PrevCallback)

    // ---- Kinds of rounds

    bool isNormalRound() const override;
    // Tells of the round in play, as the session has it, whereas shouldNextRoundBeFreeRound()
    // looks at the credits that are left. In the last round of a series the first can be true and
    // the second false.
    bool isFreeRound() const override { return getGameplay() && getGameplay()->isCurrentRoundFree(); }
    bool isScatterRound() const override { return getGameplay() && getGameplay()->isCurrentRoundScatter(); }
    bool isFreeRoundOfAnyKind() const override { return isFreeRound() || isScatterRound(); }
    bool isLastFreeRoundOfAnyKind() const override;
    bool isLastRoundFreeRoundOfAnyKind() const;
    bool isRespinRound() const override;
    // A round of a series is counted when it starts, as startSavedRound() shows: the count goes
    // from 0 to 1 and the first round sees 1 while it is in play. Before a series the count is 0
    // and the answer is false.
    bool isFirstRound() const override { return getCompletedFreeRoundsCount() == 1; }
    long long getCompletedFreeRoundsCount() const override;
    bool shouldNextRoundBeScatterRound() const override { return hasScatterRounds(); }
    // Scatter rounds go first. With 5 free credits and 2 scatter credits this is false until the
    // scatter credits are used up, then the free rounds get their turn.
    bool shouldNextRoundBeFreeRound() const { return hasFreeRounds() && !hasScatterRounds(); }
    bool shouldNextRoundBeAnyKindOfFreeRound() const override { return hasAnyKindOfFreeRounds(); }

    int getScatterMultiplier() const override;
    int getScatterAggregateCount() const override;
    int getScatterMultiplierForCurrentRound() const override;
    int getScatterAggregateCountForCurrentRound() const override;

    // ---- The stake

    Stake& getStake() { return stake; }
    long long getLines() const override { return stake.getLines(); }
    void incNumOfCards() override { stake.incNumOfCards(); }
    void decNumOfCards() override { stake.decNumOfCards(); }
    // Needs a session, unlike the questions above that cope without one.
    void fixNumOfCards() override { getGameplay()->setLinesNumberFixed(true); }

    // The bet and the lines live in the stake alone; the engine keeps no copy, so a change made
    // through getStake() shows here at once.
    double getCurrentBet() const override { return stake.getCurrentBet(); }
    void raiseBet() override { stake.raiseBet(); }
    void lowerBet() override { stake.lowerBet(); }
    bool isLowestBet() const override { return !stake.isSmallerBetAvailable(); }
    bool isMaxBet() const override { return stake.isMaxBet(); }
    bool isSuggestedBet() const override { return stake.isSuggestedBet(); }
    double getMaxBetForPlayer() const override { return stake.getMaxBetForPlayer(); }
    double calculateMaxBetForPlayerRank() const override { return stake.calculateMaxBetForPlayerRank(); }
    double suggestedBetForPlayer() const override { return stake.suggestedBetForPlayer(); }
    int getIndexForBet(double bet) const override { return stake.getIndexForBet(bet); }
    double getBetFromLastCallback() const override { return stake.getBetFromLastCallback(); }
    void setBetAndLinesFromLastCallback() override { stake.setBetAndLinesFromLastCallback(); }
    void updateBetsRange() override;
    void executeMaxBetEventIfNeedTo() override;
    bool isRoundWithMaxBetExtraXp() const override;
    bool isRoundWithSuggestedBetExtraXp() const override;
    bool isRoundWithDoubleXp() const override;

    double getTotalBet() const override { return stake.getTotalBet(); }
    double getMaxTotalBet() const override { return stake.getMaxTotalBet(); }
    double getRoundCost() const override { return stake.getRoundCost(); }
    double getBalance() const override { return Stake::getBalance(); }
    void autoAdjustBetAndLinesAccordingToPlayerBalance() override {
        stake.autoAdjustBetAndLinesAccordingToPlayerBalance();
    }
    // The prompt is tied to the stake's own answer whether it can adjust itself, so the player
    // isn't offered a lower total bet that autoAdjustBetAndLinesAccordingToPlayerBalance()
    // couldn't give.
    bool shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet() const override {
        return stake.canAutoAdjustBetAndLinesAccordingToPlayerBalance();
    }
    bool shouldPromptPlayerToCollectSpecialBonus() const;
    bool shouldPromptPlayerToCollectDailyBonus() const override;
    bool shouldPromptPlayerToBuyCoinsOrCollectSpecialBonus() const;
    bool shouldPromptPlayerToBuyCoins() const override;

    // ---- Autoplay and fast play

    bool isAutoplayEnabled() const override { return autoplay.isEnabled(); }
    void setAutoplayEnabled(bool enabled) override { autoplay.setEnabled(enabled); }
    bool isAutoplaySuspended() const { return autoplay.isSuspended(); }
    void setAutoplaySuspended(bool suspended) override { autoplay.setSuspended(suspended); }
    long long getAutoPlayRoundsCount() const override { return autoplay.getRoundsCount(); }
    bool hasAutoPlayRounds() const override { return autoplay.hasRounds(); }
    bool isAutoPlayRoundsCountTooLow() const { return !hasAutoPlayRounds(); }
    void resetAutoPlayToInitialValue() { autoplay.resetToInitialValue(); }
    void reduceAutoPlayRounds() { autoplay.reduceRounds(); }
    const std::vector<long long>& getPossibleAutoPlayRoundsCounts() const { return autoplay.getPossibleRoundsCounts(); }
    void setPossibleAutoPlayRoundsCounts(const std::vector<long long>& counts) {
        autoplay.setPossibleRoundsCounts(counts);
    }
    long long getBiggerAutoPlayRoundsCount() const { return autoplay.getBiggerRoundsCount(); }
    long long getSmallerAutoPlayRoundsCount() const { return autoplay.getSmallerRoundsCount(); }
    // A negative count stands for "there is no further step"; 0 would still pass as one. The
    // buttons for more and fewer rounds can rely on this without knowing the list of possible
    // counts.
    bool canRaiseAutoPlayRoundsCount() const { return getBiggerAutoPlayRoundsCount() >= 0; }
    bool canLowerAutoPlayRoundsCount() const { return getSmallerAutoPlayRoundsCount() >= 0; }
    void raiseAutoPlayRoundsCount() override { autoplay.raiseRoundsCount(); }
    void lowerAutoPlayRoundsCount() override { autoplay.lowerRoundsCount(); }
    bool shouldStartDueToAutoPlayRounds() const override { return autoplay.startsNextRound(); }
    bool isFastplayEnabled() const override;
    void switchFastPlayMode() override;

    // ---- Features that the player can add for a price

    UserActivatedFeatures* getUserActivatedFeatures() const override { return features; }
    // A feature's price is part of what the player pays, so a new price leads to the stake being
    // asked to come down to its maximum.
    void userFeatureCostChanged() override { stake.lowerToMaxTotalCost(); }
    // The cost is judged at the bet chosen now, so an answer doesn't hold any longer once the bet
    // has changed.
    bool validateCost(UserActivatedFeature::Abstract* feature, double cost) override {
        return stake.validateCost(feature, cost, getCurrentBet());
    }
    bool MF_isIncludedInGame() const override { return multiplier.isIncludedInGame(); }
    bool MF_isImplementedByClient() const { return multiplier.isImplementedByClient(); }
    bool MF_shouldActivateOnGameStart() const { return multiplier.shouldActivateOnGameStart(); }
    bool getMF_isImplementedByServer() const { return multiplier.isImplementedByServer(); }
    bool getMF_isMultiplierSavedOnScatterRounds() const { return multiplier.isMultiplierSavedOnScatterRounds(); }
    void initMultiplierFeatureIfNeedTo() override { multiplier.initIfNeedTo(); }
    MF_State MF_getCurrentState() const override { return multiplier.getCurrentState(); }
    void MF_setCurrentState(MF_State newState) override { multiplier.setCurrentState(newState); }
    bool MF_isActivated() const override { return multiplier.isActivated(); }
    bool MF_isActivatedByPlayer() const override { return multiplier.isActivatedByPlayer(); }
    // Worked out from the total bet at each call, so the price follows the bet and the lines and
    // must not be remembered across a change of the stake.
    double MF_getFeatureCost() const override { return stake.MF_calculateFeatureCost(getTotalBet()); }
    int MF_getMultiplier() const override { return multiplier.getMultiplier(); }
    int MF_getConditionalMultiplier() const override { return multiplier.getConditionalMultiplier(); }

    // ---- What others report

    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override {}
    void onAllPendingMessagesDisplayed() override;
    void onPunchProgramPopupsCompleted() override;
    void onTournamentWinnerDismissed() override;

private:
    using Method = void (GameplayEngineImpl::*)();

    /// How the round in play comes to its result. The server is asked, or a saved result is shown, once the reels turn.
    enum class Result { Known, ToBeAskedFor, AskedFor, Saved };

    /// What the end of a round waits for.
    enum class AwaitedPopups { None, TournamentResults, Messages, PunchProgram };

    // Null when the zone is missing or has no name, so a caller has to put something in its place.
    // The session itself must exist.
    const char* zoneName() const;
    const ZoneData* zoneData() const;
    /// The player's state when the game was opened.
    PlayerZone* openedZone() const;
    // Null without a session, and the win values then count as 0.
    Round* currentRound() const { return getGameplay() ? getGameplay()->getCurrentRound() : nullptr; }

    // ---- Rounds
    bool doAttemptNewRound(engine::String* roundOptions);
    void doStartNewRound(engine::String* roundOptions);
    // Starts the round and returns the event that tells of it; sending the event is left to the
    // caller, as with startSavedRound().
    QuellarGameEvent* startFreeRound();
    QuellarGameEvent* startPaidRound();
    void handleRoundStartCompleted();
    // Only fits the signature that savedResultTimer calls; the work is in
    // startRoundResultAnimation(), which can also be called directly.
    void showRoundResultAnimationScheduledAction(float) { startRoundResultAnimation(); }
    void startRoundResultAnimation();
    // The default argument lets the method serve both as the callback of reelsTimer and as a plain
    // call.
    void stopReels(float = 0);

    // ---- Spins and their results
    bool awaitsResult() const { return result == Result::ToBeAskedFor || result == Result::AskedFor; }
    void sendPlayLottery(engine::String* roundOptions);
    void sendOnlinePlayLottery(engine::String* roundOptions);
    engine::String* describeRoundOptions(engine::String* roundOptions) const;
    engine::String* developerManipulation(engine::String* roundOptions) const;
    LotteryMessage* describeSpin() override;
    void spinAnswered(PlayLotteryResult* answer, engine::Dictionary* figures) override;
    // With no queued spin left the engine asks the server directly, without round options.
    void cardsRanOut() override { sendOnlinePlayLottery(nullptr); }
    enum class Bet { Kept, Taken };
    void failRound(Bet bet);
    void acceptNewLotteryCallback(PlayLotteryResult* answer);
    void MF_update() { multiplier.update(); }
    void acceptPlayer(ZuvPlayer* player);
    void processPlayerMessages(ZuvPlayer* player);
    void settleGameLotteryReward();
    void settlementAnswered(SettleGameLotteryRewardResult* answer) override;
    bool isResting() const override;
    void balanceCorrected() override;
    void leaveServer();

    // ---- The last result
    WinSize getWinSize() const;
    bool hasGotWildCard() const;
    bool hasMatches() const;
    bool hasWonJackpot() const;
    /// The player as the last result has him.
    ZuvPlayer* playerOfResult() const;
    /// What he gets for his level.
    double getLevelReward() const;
    // Of the player, compared with that.
    bool hasClearedLevel() const;
    bool hasChangedLoayltyStatus() const;
    bool isPlayerSynchronizationNeeded() const;
    bool hasFreeRounds() const;
    bool hasScatterRounds() const;
    bool hasAnyKindOfFreeRounds() const { return hasFreeRounds() || hasScatterRounds(); }
    // Whether a series has just ended.
    bool hasCompleteFreeRounds() const { return !hasAnyKindOfFreeRounds() && isFreeRoundOfAnyKind(); }
    // Compares the credits left with the round in play, so it holds only at the end of the series.
    // With 0 free and 3 scatter credits after a free round this is true, while
    // hasCompleteFreeRounds() is false because scatter rounds still follow.
    bool hasCompleteFreeCredits() const { return !hasFreeRounds() && isFreeRound(); }
    bool hasCompleteScatterCredits() const { return !hasScatterRounds() && isScatterRound(); }
    // Takes the two getters as member pointers, so that the multiplier and the aggregate count
    // share one order of lookup; missing is returned when no source has a value.
    int scatterValueForNextRound(const int& (PlayerZoneData::*own)() const, const int& (ZoneData::*general)() const,
                                 int missing) const;

    // ---- Completion actions
    struct Presentation;
    // Presentation is only declared here, so the entries can be used only where the struct is
    // defined.
    static const std::vector<Presentation>& presentations();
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
    void handleFreeRoundsSummaryComplete();
    void handleScatterWelcomeComplete();
    void handleWinSizeComplete();
    void handleBonusComplete();
    bool isLevelRewardPaid() const;
    void handleLevelClearedComplete();

    // ---- The end of a round
    bool shouldAttemptNewRoundAutomatically() const;
    /// Goes on with what is left of the round, if only its end.
    void checkRoundCompletion();
    // Returns the kind of popups that the end of the round now has to wait for, None when there is
    // nothing to wait for.
    AwaitedPopups showDuePopups();
    bool checkPunchProgramPopups();
    /// False when the round doesn't wait for them.
    bool stopWaitingFor(AwaitedPopups popups);
    void completeCurrentRoundAfterInterruption() override { completeCurrentRound(); }
    void completeCurrentRound();

    // ---- The start of a game
    void handleInitializeComplete();
    void handleIncompleteRound();
    void doStartStateCompletionRound();
    void skipStateCompletionRound();
    QuellarGameEvent* startSavedRound();

    // ---- What the scene tells
    struct Answer;
    static const std::vector<Answer>& answers();
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();
    void handleGameEvent(const GameEvent* event);
    void handleGameFlowEvent(const GameEvent* event) override;
    // The outcome of the attempt isn't looked at, and the round gets no options.
    void handleBeforeFirstCompleteFreeRoundOfAnyKind() { doAttemptNewRound(nullptr); }
    void handleTournamentFinished();
    // Has the signature of Method, so it can be named as a handler where an event calls for no
    // action.
    void ignoreEvent() {}

    // Goes from Constructed to Idle by the time handleInitializeComplete() decides how the game
    // begins.
    GameEngineState state = GameEngineState::Constructed;
    // Picks the credits that handleIncompleteRound() and skipStateCompletionRound() change, and
    // must agree with the credits left for startSavedRound() to start a free or scatter round.
    RoundMode roundMode = RoundMode::None;  // of the round that an earlier visit has left
    bool isInitialized = false;
    bool uiActivatedInRestrictedMode = false;
    StrongPointer<engine::Array> listeners;

    // Stays ahead of stake, which is constructed from it; members are initialised in the order of
    // their declaration, whatever the order elsewhere.
    Stake::Policy policy;
    Stake stake{*this, policy};
    Autoplay autoplay{*this};
    // Takes the stake as well as the engine and so has to come after it.
    MultiplierFeature multiplier{*this, stake};
    StrongPointer<UserActivatedFeatures> features;
    FlowInterruption interruption{*this};
    // Created while the engine is still under construction: the members below, such as result,
    // have no values yet, so create() must not make use of them.
    StrongPointer<SpinReports> reports = SpinReports::create(this);
    StrongPointer<TournamentPrizes> prizes = TournamentPrizes::create(this);

    // From initialize() on.
    StrongPointer<SpinMessenger> messenger;
    StrongPointer<QueuedSpins> cards;

    // Known while nothing is outstanding. doStartStateCompletionRound() sets Saved before it tells
    // of the start, and awaitsResult() is true for the two values in between.
    Result result = Result::Known;
    StrongPointer<engine::String> cachedRoundOptions;
    StrongPointer<PlayLotteryCallback> settledSpin;
    double unansweredCost = 0;  // taken for a round that the server may never hear of

    // Remembers which popups the round stopped for, so that news of their end can be told from
    // news that the round doesn't wait for.
    AwaitedPopups awaitedPopups = AwaitedPopups::None;
    bool havePunchPopupsEnded = false;  // since they were last asked for

    // The timers are the last members and so the first to be destroyed, before the stake, the
    // reports and whatever else their callbacks may reach.
    WeakTimer savedResultTimer{this, &GameplayEngineImpl::showRoundResultAnimationScheduledAction};
    WeakTimer reelsTimer{this, &GameplayEngineImpl::stopReels};
};
