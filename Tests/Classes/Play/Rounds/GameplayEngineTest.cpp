/*
 * Plays whole rounds and checks which events the engine sends, what the balance is and when the
 * buttons are free. The engine announces a step, such as ROUND_STARTED, and mostly goes on once
 * answer() gives it the matching _FINISHED event; the spin's result comes from the test as JSON.
 * heard() returns what was sent since its last call, so calling it also clears the record.
 * configure() and visitedBefore() come before open(), and an engine that is to be replaced is
 * unsubscribed first. Unless a test changes it, a round costs 20 * 10 = 200 from a balance of
 * 10000.
 */
#include "Tests/Classes/Play/PlayedGame.h"

#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Server/CreateBulkSpinsService.h"
#include "Engine/Base/Random.h"
#include "Tests/Classes/Play/ObligingScene.h"

using Action = RoundCompletionAction;

namespace {

QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

}  // namespace

// The bet leaves the balance at the press, 10000 - 200 = 9800, but the request goes out only once
// the reels run. The win of 300 is added after the last animation has been answered, which makes
// 10100.
TEST_F(PlayedGame, aRoundFromThePressToTheWin) {
    open();
    EXPECT_EQ(engine->getCurrentBet(), 20);
    EXPECT_TRUE(engine->isUIEnabled());
    ASSERT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_EQ(heard(), "ROUND_STARTED");
    EXPECT_EQ(balance(), 9800);
    EXPECT_FALSE(engine->isUIEnabled());
    EXPECT_FALSE(spins->request) << "before the reels run";

    answer(events()->ROUND_STARTED_FINISHED);
    EXPECT_EQ(spins->request->getBet(), 20);
    EXPECT_EQ(spins->request->getCards(), 10);
    EXPECT_FALSE(spins->request->getRoundOptions());
    result(R"({"WinValue": 300})");
    EXPECT_EQ(heard(), "STOP_ROUND_ANIMATION");

    answer(events()->STOP_ROUND_ANIMATION_FINISHED);
    EXPECT_EQ(heard(), "WINNING_LINES_ANIMATION");
    answer(events()->BIGWIN_FINISHED);  // not its turn
    EXPECT_EQ(heard(), "");
    answer(events()->WINNING_LINES_ANIMATION_FINISHED);
    EXPECT_EQ(heard(), "BIGWIN");
    EXPECT_EQ(balance(), 9800);
    answer(events()->BIGWIN_FINISHED);
    EXPECT_EQ(heard(), "ROUND_FINISHED");
    EXPECT_EQ(balance(), 10100);
    EXPECT_EQ(spins->settled, 1);
    EXPECT_TRUE(engine->isUIEnabled());
    EXPECT_EQ(engine->getCurrentGameEngineState(), GameEngineState::Idle);
}

TEST_F(PlayedGame, endsRoundsInTheGamesOwnOrder) {
    // The result picks the actions and configure() gives their order. Rank 3 with 10300 needs no
    // SynchronizePlayer, because 10000 - 200 and the 500 for the new level make just that; Credits
    // of 1 do not fit the expected 9800, so it is planned.
    const struct {
        const char* result;
        const char* actions;
    } cases[] = {
        {R"({"WinValue": 0})", "BigWin SettleReward UpdatePlayer ActivateUI"},
        {R"({"WinValue": 5, "SelectionBonus": [{"Selected": {"Id": 1}}]})",
         "Bonus BigWin WinningAnimation SettleReward UpdatePlayer"},
        {R"({"Scatter": {"ScatterStatus": 1}})", "BigWin SettleReward UpdatePlayer ScatterWelcome Scatter"},
        {R"({"PlayerZone": {"Player": {"Rank": "3", "Credits": 10300, "XP": 5}}})",
         "BigWin SettleReward UpdatePlayer LevelCleared ActivateUI"},
        {R"({"PlayerZone": {"Player": {"Rank": "2", "Credits": 1, "XP": 5}}})",
         "BigWin SettleReward UpdatePlayer SynchronizePlayer ActivateUI"},
    };
    configure({"Bonus", "BigWin", "WinningAnimation", "SettleReward", "UpdatePlayer", "ScatterWelcome", "Scatter",
               "LevelCleared", "SynchronizePlayer", "ActivateUI"});
    for (const auto& [json, expected] : cases) {
        struct Watcher : engine::Object {
            /// Everything is still planned when the first action is shown.
            void shown(const GameEvent*) {
                // Two events are watched, and by the second one some actions are done, so the
                // first snapshot must not be overwritten.
                if (!actions.empty())
                    return;
                actions = session->getCurrentRound()->getCurrentAction()->getText();
                for (const auto* action : session->getCurrentRound()->getPendingActions()->all<engine::String>())
                    actions += " " + action->getText();
            }
            StrongPointer<Gameplay> session;
            std::string actions;
        };
        const StrongPointer<Watcher> watcher = engine::autoreleased(new Watcher);
        watcher->session = session;
        auto* callback = DELEGATE(watcher.getObject(), shown);
        // The plan begins with Bonus in one case and with BigWin in the others, so these two
        // events catch the start of each.
        GameEventsDispatcher::sharedInstance()->addCallbackForEvents(
            callback, engine::Array::create({events()->BIGWIN, events()->BONUS_HANDLE}));
        open();
        locator->getActivePlayerService()->increasePlayerBalance(10000 - balance());
        spin(json);
        EXPECT_EQ(watcher->actions, expected) << json;
        GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(callback);
        engine->unsubscribeAllGameplayEvents();
    }
}

// A press from inside the popup event starts the next round while the last one is still ending.
// The buttons must then stay locked for the new round, and its own request must go out.
TEST_F(PlayedGame, doesNotWaitForPopupsWhenThePlayerGoesOn) {
    struct Hasty : engine::Object {
        void hear(const GameEvent*) {
            // The call during open() is only counted, so engine may still be null then. The second
            // call presses, and later ones do nothing.
            if (round++ == 1)
                engine->attemptNewRound(nullptr);
        }
        GameplayEngineImpl* engine = nullptr;
        int round = 0;  // the first popups are those of the game's start
    };
    const StrongPointer<Hasty> player = engine::autoreleased(new Hasty);
    auto* callback = DELEGATE(player.getObject(), hear);
    GameEventsDispatcher::sharedInstance()->addCallbackForEvents(
        callback, engine::Array::create({events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS}));
    configure({"ActivateUI"});
    open();
    player->engine = engine;
    spin("{}");
    EXPECT_EQ(heard(), "ROUND_STARTED STOP_ROUND_ANIMATION ROUND_FINISHED ROUND_STARTED");
    EXPECT_FALSE(engine->isUIEnabled());
    answer(events()->ROUND_STARTED_FINISHED);
    EXPECT_TRUE(spins->waiting);
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(callback);
}

TEST_F(PlayedGame, survivesActionsThatNobodyHandles) {
    configure({"WildCard", "UpdatePlayer"});
    open();
    spin(R"({"WinValue": 7, "Icons": []})");
    EXPECT_EQ(heard(), "ROUND_STARTED STOP_ROUND_ANIMATION ROUND_FINISHED");
    // Without the Game settings a round must still reach its end and free the buttons, though
    // nobody answers BIGWIN here.
    settings->removeObjectForKey("Game");
    engine->unsubscribeAllGameplayEvents();
    open();
    spin("{}");
    EXPECT_TRUE(engine->isUIEnabled());
}

// Two credits are left from an earlier visit, and the engine starts their rounds without a press.
// No stake is taken, so the balance ends at 10000 + 100 + 30 = 10130. The summary comes before the
// last ROUND_FINISHED.
TEST_F(PlayedGame, playsFreeRoundsInARowForNothing) {
    configure({"SettleReward", "UpdatePlayer", "FreeRoundsSummary", "ActivateUI"});
    visitedBefore(R"({"Credits": 2, "FreeSpinsBet": 50})");
    open();
    EXPECT_EQ(heard(), "BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE");
    answer(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
    EXPECT_EQ(engine->getCurrentBet(), 50);
    finishSpin(R"({"WinValue": 100, "IsFreeTurn": true, "PlayerZone": {"Credits": 1, "FreeSpinsBet": -1}})");
    EXPECT_EQ(heard(), "FREE_ROUND_STARTED STOP_ROUND_ANIMATION ROUND_FINISHED FREE_ROUND_STARTED");
    // The answer carried -1, which must not overwrite the 50 that the visit began with.
    EXPECT_EQ(engine->getPlayerZone()->getFreeSpinsBet(), 50) << "remembered for the whole series";
    finishSpin(R"({"WinValue": 30, "IsFreeTurn": true, "PlayerZone": {"Credits": 0, "FreeSpinsBet": 0}})");
    EXPECT_EQ(heard(), "STOP_ROUND_ANIMATION FREE_ROUNDS_SUMMARY");
    EXPECT_EQ(session->getFreeRoundsWinSum(), 130);
    answer(events()->FREE_ROUNDS_SUMMARY_FINISHED);
    EXPECT_EQ(heard(), "ROUND_FINISHED");
    EXPECT_EQ(balance(), 10130);
    EXPECT_EQ(engine->getCurrentBet(), 20) << "as before the series";
    EXPECT_TRUE(engine->isUIEnabled());
}

TEST_F(PlayedGame, returnsToThePlayersOwnStakeAfterFreeRoundsThatHeHasWon) {
    configure({"SettleReward", "UpdatePlayer", "FreeRoundsSummary", "ActivateUI"});
    open();
    // Bet and lines are moved off their starting values, or a return to the default stake would
    // pass for a return to the player's own.
    engine->lowerBet();
    engine->decNumOfCards();
    const double bet = engine->getCurrentBet();
    const long long lines = engine->getLines();
    spin(R"({"WinValue": 10, "PlayerZone": {"Credits": 1, "FreeSpinsBet": 50}})");
    EXPECT_EQ(engine->getCurrentBet(), 50);
    finishSpin(R"({"WinValue": 30, "IsFreeTurn": true, "PlayerZone": {"Credits": 0, "FreeSpinsBet": 0}})");
    answer(events()->FREE_ROUNDS_SUMMARY_FINISHED);
    EXPECT_EQ(engine->getCurrentBet(), bet);
    EXPECT_EQ(engine->getLines(), lines);
}

// Follows one series of four rounds over three visits: 1000 + 200 + 30 = 1230, and 4 more make
// 1234. Each visit gets a new Gameplay on the same GameZone, so the sum has to outlive the session
// object.
TEST_F(PlayedGame, aSeriesIsSummedUpAlsoWhenItsPlayerWasAway) {
    const auto comeBack = [&](const std::string& zone) {
        if (engine)
            engine->unsubscribeAllGameplayEvents();
        session = Gameplay::create(session->getGameZone(), GameplayData::create());
        visitedBefore(zone);
        open();
    };
    configure({"UpdatePlayer", "FreeRoundsSummary", "ActivateUI"});
    comeBack(R"({"ScatterCredits": 4})");
    answer(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
    finishSpin(R"({"WinValue": 1000, "IsScatterTurn": true, "PlayerZone": {"ScatterCredits": 3}})");
    answer(events()->ROUND_STARTED_FINISHED);
    // The result has arrived but the reels have not stopped when the player leaves; the 200 belong
    // to the sum all the same.
    result(R"({"WinValue": 200, "IsScatterTurn": true, "PlayerZone": {"ScatterCredits": 2}})");

    comeBack(R"({"ScatterCredits": 2})");  // while the reels ran
    answer(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
    finishSpin(R"({"WinValue": 30, "IsScatterTurn": true, "PlayerZone": {"ScatterCredits": 1}})");
    EXPECT_EQ(session->getFreeRoundsWinSum(), 1230);

    // State holds the round of 30 once more. It is shown again but has been counted already, so
    // the series has four rounds at the end, not five.
    comeBack(R"({"ScatterCredits": 1, "State": {"WinValue": 30, "IsScatterTurn": true}})");
    answer(events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
    answer(events()->ROUND_STARTED_FINISHED);
    // A result known in advance is held back while the reels turn; a little over two seconds of
    // frames lets them stop.
    frame(2.1f);
    answer(events()->STOP_ROUND_ANIMATION_FINISHED);
    finishSpin(R"({"WinValue": 4, "IsScatterTurn": true, "PlayerZone": {"ScatterCredits": 0}})");
    EXPECT_EQ(session->getFreeRounds()->count(), 4);
    EXPECT_EQ(session->getScatterCreditsWinSum(), 1234);
    answer(events()->FREE_ROUNDS_SUMMARY_FINISHED);

    comeBack(R"({"Credits": 1})");
    EXPECT_EQ(session->getFreeRounds()->count(), 0) << "another series";
}

// Two tries fail and the third gets an answer. A try without an answer must not use up a credit,
// so both counts are 1 and not 3.
TEST_F(PlayedGame, aFreeRoundThatIsTriedAgainCountsOnce) {
    visitedBefore(R"({"Credits": 1, "FreeSpinsBet": 50})");
    open();
    answer(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
    for (int attempt = 0; attempt < 2; ++attempt) {
        answer(events()->ROUND_STARTED_FINISHED);
        failSpin();
        EXPECT_TRUE(engine->attemptNewRound(nullptr));
    }
    finishSpin(R"({"WinValue": 100, "IsFreeTurn": true, "PlayerZone": {"Credits": 0}})");
    EXPECT_EQ(session->getCompletedFreeRoundsCount(), 1);
    EXPECT_EQ(session->getCompletedFreeCreditsCount(), 1);
}

// A failed request gives the 200 back but keeps the buttons locked, since the round waits to be
// tried again. With an answer that came but could not be read the bet stays spent: 300 - 200 =
// 100, too little for another round, so the buttons are freed.
TEST_F(PlayedGame, aFailedSpinWaitsForTheNextAttempt) {
    open();
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    answer(events()->ROUND_STARTED_FINISHED);
    failSpin();
    EXPECT_EQ(heard(), "ROUND_STARTED ROUND_FAILED");
    EXPECT_EQ(balance(), 10000) << "the server knows nothing of the round";
    EXPECT_FALSE(engine->isUIEnabled());
    spin("{}");
    answer(events()->BIGWIN_FINISHED);
    EXPECT_TRUE(engine->isUIEnabled());

    locator->getActivePlayerService()->increasePlayerBalance(300 - balance());
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    answer(events()->ROUND_STARTED_FINISHED);
    auto* info = ServerAPIResultInfo::create();
    info->setResultCode(ServerAPIResultCode::NotParsed);
    // exchange() empties waiting before the callback runs, so a request made from inside the
    // callback would not be wiped out afterwards.
    std::exchange(spins->waiting, nullptr)->execute(PlayLotteryResult::create(info), nullptr);
    EXPECT_EQ(balance(), 100) << "the server has taken the bet";
    EXPECT_FALSE(engine->attemptNewRound(nullptr));
    EXPECT_TRUE(engine->isUIEnabled()) << "or the player could never leave";
}

// Unlike NotParsed, EmptyResponse returns the bet, from 9800 to 10000. The missed answer is noted
// nevertheless.
TEST_F(PlayedGame, aRefusedSpinCostsNothing) {
    open();
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    answer(events()->ROUND_STARTED_FINISHED);
    auto* info = ServerAPIResultInfo::create();
    info->setResultCode(ServerAPIResultCode::EmptyResponse);
    std::exchange(spins->waiting, nullptr)->execute(PlayLotteryResult::create(info), nullptr);
    EXPECT_EQ(balance(), 10000);
    EXPECT_TRUE(locator->getActivePlayerService()->hasMissedAnswer()) << "the server has the last word";
}

// attemptNewRound() also returns true for a press during a running round, so true does not mean
// that a new one has begun. The failure already returns the 200, and giveUpRound() must not add
// them again.
TEST_F(PlayedGame, aSecondTapCostsNoSecondBet) {
    open();
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    answer(events()->ROUND_STARTED_FINISHED);
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_EQ(balance(), 9800);
    failSpin();
    EXPECT_EQ(heard(), "ROUND_STARTED ROUND_FAILED");
    engine->giveUpRound();
    EXPECT_EQ(balance(), 10000);
}

// The stake of the unfinished free round is 7 * 5 = 35, yet nothing is charged for it: 10000 + 90
// = 10090. In the second visit the same offer is declined, and the state must be forgotten without
// a round being started.
TEST_F(PlayedGame, offersWhatAnEarlierVisitHasLeft) {
    const char* left = R"({"Credits": 0, "State": {"Bet": 7, "BetLines": 5, "WinValue": 90, "IsFreeTurn": true}})";
    configure({"UpdatePlayer", "ActivateUI"});
    visitedBefore(left);
    open();
    EXPECT_EQ(heard(), "INCOMPLETE_ROUND_HANDLE");
    answer(events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
    EXPECT_EQ(heard(), "FREE_ROUND_STARTED");
    EXPECT_EQ(engine->getTotalBet(), 35);
    answer(events()->ROUND_STARTED_FINISHED);
    EXPECT_EQ(heard(), "") << "the reels turn for a while, as ever";
    frame(2.1f);
    EXPECT_EQ(heard(), "STOP_ROUND_ANIMATION");
    answer(events()->STOP_ROUND_ANIMATION_FINISHED);
    EXPECT_EQ(balance(), 10090);
    EXPECT_FALSE(spins->waiting) << "no further round";
    EXPECT_TRUE(engine->isUIEnabled());

    engine->unsubscribeAllGameplayEvents();
    visitedBefore(left);
    open();
    heard();
    answer(events()->INCOMPLETE_ROUND_HANDLE_SKIPPED);
    EXPECT_EQ(heard(), "");
    EXPECT_FALSE(engine->hasIncompleteState());
    EXPECT_TRUE(engine->isUIEnabled());
}

// The repeated round sets the stake to 100 * 5 = 500. This engine has not seen the series begin,
// but the summary must still bring back 20 * 10 = 200.
TEST_F(PlayedGame, theBetOfFreeRoundsEndsWithThemAlsoForWhoComesBackToTheLast) {
    configure({"UpdatePlayer", "FreeRoundsSummary", "ActivateUI"});
    visitedBefore(R"({"Credits": 0, "State": {"Bet": 100, "BetLines": 5, "WinValue": 90, "IsFreeTurn": true}})");
    open();
    answer(events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
    EXPECT_EQ(engine->getTotalBet(), 500);
    answer(events()->ROUND_STARTED_FINISHED);
    frame(2.1f);
    answer(events()->STOP_ROUND_ANIMATION_FINISHED);
    answer(events()->FREE_ROUNDS_SUMMARY_FINISHED);
    EXPECT_TRUE(engine->isUIEnabled());
    EXPECT_EQ(engine->getTotalBet(), 200) << "what he plays for his own coins";
}

TEST_F(PlayedGame, aSpinWhoseAnswerWasLostKeepsItsStake) {
    open();
    // The cases change the bet alone, the lines alone and then both. The stake is put back to 20
    // and 10 before each spin, and the one in the answer must win over it.
    const struct {
        double bet;
        int lines;
    } cases[] = {{50, 10}, {20, 5}, {10, 4}};
    for (const auto& [bet, lines] : cases) {
        engine->getStake().setCurrentBet(20);
        engine->getStake().setLines(10);
        spin(engine::format(R"({"Bet": %g, "BetLines": %d})", bet, lines));
        EXPECT_EQ(engine->getCurrentBet(), bet);
        EXPECT_EQ(engine->getLines(), lines);
        answer(events()->BIGWIN_FINISHED);
    }
}

// The amount is the same in both visits, so the flag alone decides whether it is still owed.
TEST_F(PlayedGame, paysTheCashbackOfAnEarlierVisitOnce) {
    visitedBefore(R"({"State": {"CrossReward": 300, "IsRewardSetteled": false}})");
    open();
    EXPECT_TRUE(engine->shouldSettleCashBack());
    engine->unsubscribeAllGameplayEvents();
    visitedBefore(R"({"State": {"CrossReward": 300, "IsRewardSetteled": true}})");
    open();
    EXPECT_FALSE(engine->shouldSettleCashBack());
}

// ActivateUIBeforehand frees the buttons while the win is still shown. A press then starts nothing
// on the spot: the finish event is marked as cancelled, the press is remembered, and the next
// round follows once the current one has ended.
TEST_F(PlayedGame, aPressDuringTheWinStartsTheNextRoundAfterIt) {
    configure({"ActivateUIBeforehand", "WinningAnimation", "UpdatePlayer", "Bonus", "ActivateUI"});
    open();
    spin(R"({"WinValue": 40})");
    ASSERT_TRUE(engine->isUIActivatedInRestrictedMode());
    auto* linesShown = events()->WINNING_LINES_ANIMATION_FINISHED;
    engine->handleFinishEventInterruption(linesShown);
    EXPECT_TRUE(linesShown->isCanceled());
    EXPECT_TRUE(engine->isNewRoundStartedBeforehand());
    heard();
    answer(linesShown);
    EXPECT_EQ(heard(), "ROUND_FINISHED ROUND_STARTED");

    finishSpin(R"({"WinValue": 40})");
    session->getCurrentRound()->pushAction(Action::Bonus);
    engine->handleFinishEventInterruption(linesShown);
    EXPECT_FALSE(engine->isNewRoundStartedBeforehand()) << "the bonus needs the player";
}

// Lowering twice selects five rounds. spin() plays the first and the loop the other four, which
// costs 5 * 200 = 1000. Autoplay then switches itself off, and the count becomes 10 instead of
// returning to the 5 chosen.
TEST_F(PlayedGame, automaticRoundsRunUntilTheyAreCounted) {
    configure({"UpdatePlayer", "ActivateUI"});
    open();
    for (int time = 0; time < 2; ++time)
        engine->lowerAutoPlayRoundsCount();
    EXPECT_EQ(engine->getAutoPlayRoundsCount(), 5);
    engine->setAutoplayEnabled(true);
    spin("{}");
    for (int round = 1; round < 5; ++round) {
        EXPECT_FALSE(engine->isUIEnabled());
        finishSpin("{}");
    }
    EXPECT_FALSE(engine->isAutoplayEnabled());
    EXPECT_EQ(engine->getAutoPlayRoundsCount(), 10);
    EXPECT_TRUE(engine->isUIEnabled());
    EXPECT_EQ(balance(), 9000);
}

// A balance of 150 does not cover 200, so nothing may be taken. The adjustment lowers the bet to
// 10 on ten lines; the round costs 100 and leaves 50.
TEST_F(PlayedGame, refusesWhatTheBalanceDoesNotCover) {
    open();
    locator->getActivePlayerService()->increasePlayerBalance(150 - balance());
    EXPECT_FALSE(engine->attemptNewRound(nullptr));
    EXPECT_EQ(heard(), "REACHED_LOW_BALANCE");
    EXPECT_EQ(balance(), 150);
    engine->autoAdjustBetAndLinesAccordingToPlayerBalance();
    EXPECT_EQ(engine->getCurrentBet(), 10);
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_EQ(balance(), 50);
}

// The server's Credits already contain the reward of 500, so the balance stays 500 lower until the
// level popup is closed: 9800, then 10300. An unexpected figure is followed in the same way:
// 15000, then 15500.
TEST_F(PlayedGame, aNewLevelIsRewardedOnce) {
    const struct {
        int credits;
        const char* why;
    } cases[] = {{10300, "as expected"}, {15500, "the server knows better"}};
    for (const auto& [credits, why] : cases) {
        open();
        // The first case leaves the player at rank 3, and without this step the second would see
        // no new level.
        locator->getActivePlayerService()->updateActivePlayer(
            PlayerParser::parse(R"({"Player": {"UserId": 4, "Rank": "2", "Credits": 10000, "XP": 5}})"), false);
        spin(engine::format(R"({"PlayerZone": {"Player": {"UserId": 4, "Rank": "3", "Credits": %d, "XP": 9}}})",
                            credits));
        answer(events()->BIGWIN_FINISHED);
        EXPECT_EQ(balance(), credits - 500) << why;
        answer(events()->LEVEL_CLEARED_HANDLE_FINISHED);
        EXPECT_EQ(balance(), credits) << why;
        EXPECT_EQ(locator->getActivePlayerService()->getActivePlayer()->getRankNumber(), 3);
        engine->unsubscribeAllGameplayEvents();
    }
}

TEST_F(PlayedGame, aNewLevelIsNotRewardedAgainAfterALaterAnswer) {
    open();
    spin(R"({"PlayerZone": {"Player": {"UserId": 4, "Rank": "3", "Credits": 10300, "XP": 9}}})");
    engine->getLastCallback()->getPlayerZone()->getPLayer()->setBalanceRequest(7);
    answer(events()->BIGWIN_FINISHED);
    auto* later = PlayerParser::parse(R"({"Player": {"UserId": 4, "Rank": "3", "Credits": 10400, "XP": 9}})");
    // Number 8 marks this answer as later than the spin's, number 7. Its 10400 contain the reward,
    // and adding the withheld 500 on closing the popup would give 10900.
    later->setBalanceRequest(8);
    locator->getActivePlayerService()->updateActivePlayer(later, false);
    answer(events()->LEVEL_CLEARED_HANDLE_FINISHED);
    EXPECT_EQ(balance(), 10400);
}

// A win is measured against the whole stake of 20 * 10 = 200. At first a big win starts at ten
// times that, 2000; with the multipliers 5 and 20 the limits become 1000 for big and 4000 for
// mega.
TEST_F(PlayedGame, knowsABigWinFromAMegaWin) {
    auto* zone = session->getGameZone()->getZoneData();
    open();
    const auto sizeOf = [&](double win) {
        spin(engine::format(R"({"Bet": 20, "BetLines": 10, "WinValue": %f})", win));
        return std::string(engine->hasGotBigWin() ? "big" : "") + (engine->hasGotMegaWin() ? "mega" : "") +
               (engine->hasGotEpicWin() ? "epic" : "");
    };
    EXPECT_EQ(sizeOf(2000), "big");
    EXPECT_EQ(sizeOf(1999), "");
    zone->setWinTypeMultipliers(engine::Array::create({engine::CCNumber::create(5LL), engine::CCNumber::create(20LL)}));
    EXPECT_EQ(sizeOf(999), "");
    EXPECT_EQ(sizeOf(1000), "big");
    EXPECT_EQ(sizeOf(4000), "mega");
    // The epic limit is now 15 * 200 = 3000, below the mega limit. A win of 4000 meets both, and
    // only epic may be reported.
    zone->setEpicWinMult(15);
    EXPECT_EQ(sizeOf(4000), "epic");
}

TEST_F(PlayedGame, roundOptionsAreSentInsideAText) {
    open();
    engine->getUserActivatedFeatures()->getWildReels()->setReelActive(1, true);
    engine->getUserActivatedFeatures()->getWildReels()->setReelActive(3, true);
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    answer(events()->ROUND_STARTED_FINISHED);
    // Reels 1 and 3 become the digits 13. The raw literal keeps the backslashes, so they are
    // expected in the text itself. The answer below then replaces this choice with reel 4 and does
    // not add to it.
    EXPECT_EQ(spins->request->getRoundOptions()->getText(), R"({\"UserFeatures\":\"WildReels:13\"})");
    result(R"({"Data": {"WildReels": "4"}})");
    EXPECT_THAT(engine->getUserActivatedFeatures()->getWildReels()->getActiveReels(), testing::ElementsAre(4));
}

TEST_F(PlayedGame, settlesEachCardOfTheQueueOnce) {
    configure({"WinningAnimation", "SettleReward", "UpdatePlayer", "Bonus", "ActivateUI"});
    auto* queue = SpinsQueue::create();
    queue->setIsEnabled(true);
    auto* cards = engine::Array::create();
    for (const char* json : {R"({"Guid": "won", "WinValue": 3, "Bet": 1, "BetLines": 10})",
                             R"({"Guid": "bonus", "SelectionBonus": [{"Selected": {"Id": 1}}]})"}) {
        auto* card = PlayLotteryResult::create(ServerAPIResultInfo::create());
        card->setPlayLotteryCallback(PlayLotteryParser::create()->parse(json));
        cards->addObject(card);
    }
    queue->setAvailableCards(cards);
    session->getGameplayData()->setSpinsQueue(queue);
    open();
    const auto play = [&] {
        EXPECT_TRUE(engine->attemptNewRound(nullptr));
        answer(events()->ROUND_STARTED_FINISHED);
        answer(events()->STOP_ROUND_ANIMATION_FINISHED);
    };
    play();
    answer(events()->WINNING_LINES_ANIMATION_FINISHED);
    EXPECT_THAT(spins->settledCards, testing::ElementsAre("won"));
    // The card holds a win of 3 for a stake of 1 * 10 = 10. The player's stake of 200 is twenty
    // times as much, so he gets 3 * 20 = 60.
    EXPECT_EQ(balance(), 10000 - 200 + 60);
    // SettleReward stands before Bonus in the order, yet a card with a bonus must not be settled
    // until the bonus has been played.
    play();
    EXPECT_EQ(spins->settledCards.size(), 1u) << "the bonus is still to come";
    answer(events()->BONUS_HANDLE_FINISHED);
    EXPECT_THAT(spins->settledCards, testing::ElementsAre("won", "bonus"));
    EXPECT_FALSE(spins->waiting) << "nothing was asked of the server";

    auto* bulks = locator->getRemoteEngineServices()->getCreateBulkSpinsService();
    bulks->deviceManagerInternetConnectionTypeChanged(InternetConnectionTypeOffline);
    spin(R"({"WinValue": 5})");
    answer(events()->WINNING_LINES_ANIMATION_FINISHED);
    EXPECT_EQ(spins->settled, 1) << "without a card, as in any other game";
}

// The listener drops the fixture's reference while the spin that led to ROUND_FINISHED is still on
// the call stack, so the code that runs after the event must cope with the loss of the engine's
// owner.
TEST_F(PlayedGame, theSessionCanEndInTheMiddleOfAnEvent) {
    configure({"UpdatePlayer"});
    open();
    struct Leaver : engine::Object {
        void leave(const GameEvent*) {
            (*engine)->unsubscribeAllGameplayEvents();
            *engine = nullptr;
        }
        StrongPointer<GameplayEngineImpl>* engine;
    };
    const StrongPointer<Leaver> leaver = engine::autoreleased(new Leaver);
    leaver->engine = &engine;
    auto* callback = DELEGATE(leaver.getObject(), leave);
    GameEventsDispatcher::sharedInstance()->addCallbackForEvent(callback, events()->ROUND_FINISHED);
    spin("{}");
    EXPECT_FALSE(engine);
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(callback);
}

// Plays 200 random rounds, with a fixed seed so that a failure can be repeated. Once the scene has
// nothing left to answer, either the buttons are free or a request waits for its result; anything
// else counts as stuck.
TEST_F(PlayedGame, everyRoundReachesItsEnd) {
    configure({"SynchronizePlayer",
               "WildCard",
               "WinningAnimation",
               "SettleReward",
               "UpdatePlayer",
               "MultipleInARowWin",
               "EpicWin",
               "MegaWin",
               "BigWin",
               "JackpotWin",
               "BonusAnimation",
               "Bonus",
               "ScatterAnimation",
               "ScatterWelcome",
               "ScatterInScatter",
               "Scatter",
               "RespinSummary",
               "FreeRoundsSummary",
               "FreeCreditsSummary",
               "CashBack",
               "LevelCleared",
               "LoyaltyStatusRaised",
               "ActivateUIBeforehand",
               "ActivateUI"});
    open();
    const StrongPointer<ObligingScene> oblige = engine::autoreleased(new ObligingScene);
    oblige->listen();
    engine::seedRandom(5);
    const auto maybe = [](const char* json) { return engine::lrand48() % 4 == 0 ? std::string(json) : ""; };
    for (int round = 0; round < 200; ++round) {
        engine->setAutoplayEnabled(engine::lrand48() % 3 == 0);
        locator->getActivePlayerService()->increasePlayerBalance(10000 - balance());
        ASSERT_TRUE(engine->attemptNewRound(nullptr));
        // Credits and autoplay let the engine start further rounds by itself, so one press may
        // need several results before the buttons are free.
        while (!engine->isUIEnabled()) {
            while (oblige->goOn())
                if (engine->isUIActivatedInRestrictedMode() && engine::lrand48() % 2)
                    engine->handleFinishEventInterruption(events()->BIGWIN_FINISHED);
            if (engine->isUIEnabled())
                break;
            ASSERT_TRUE(spins->waiting) << "stuck in round " << round << " with "
                                        << static_cast<int>(engine->getCurrentGameEngineState());
            // Optional parts in front end with a comma and those inside PlayerZone begin with one,
            // so any mix is valid JSON, for example {"WinValue": 70, "PlayerZone": {"ZoneId": 42,
            // "Credits": 1}}.
            result("{" + maybe(R"("WinValue": 70, )") + maybe(R"("SelectionBonus": [{"Selected": {"Id": 1}}], )") +
                   maybe(R"("Scatter": {"ScatterStatus": 1}, )") + maybe(R"("CrossReward": 5, )") +
                   maybe(R"("Jackpots": [{"Key": "j", "Payout": 9, "WinValue": 9}], )") +
                   maybe(R"("MatrixStates": [{"WinValue": 1}, {"WinValue": 2}], )") + R"("PlayerZone": {"ZoneId": 42)" +
                   maybe(R"(, "Credits": 1)") + maybe(R"(, "ScatterCredits": 1)") +
                   maybe(R"(, "Player": {"UserId": 4, "Rank": "3", "Credits": 9900, "LoyaltyStatusId": 3})") + "}}");
        }
    }
    oblige->stopListening();
    // Shows that chance has reached the rarer endings; otherwise the loop could pass on plain
    // rounds alone.
    for (const char* event : {"BONUS_HANDLE", "SCATTER_IN_SCATTER_HANDLE", "FREE_ROUNDS_SUMMARY", "JACKPOT_WIN_HANDLE",
                              "LEVEL_CLEARED_HANDLE", "LOYALTY_STATUS_HANDLE", "RESPIN_SUMMARY_HANDLE"})
        EXPECT_GT(oblige->counts[event], 0) << event;
}

// The popups hold back the end of the round. Only their own notice releases it, and a second
// notice must not send ROUND_FINISHED again.
TEST_F(PlayedGame, waitsForThePopupsOfThePunchProgramme) {
    configure({"UpdatePlayer", "ActivateUI"});
    open();
    auto* player = locator->getActivePlayerService()->getActivePlayer()->copy();
    player->setPunchProgram(PunchProgram::create());
    player->getPunchProgram()->setErrorCode(1);  // a popup tells of it
    locator->getControllers()->getPunchProgramController()->tryInit();
    locator->getActivePlayerService()->updateActivePlayer(player, false);
    spin("{}");
    EXPECT_EQ(heard(), "ROUND_STARTED STOP_ROUND_ANIMATION");
    engine->onAllPendingMessagesDisplayed();  // it waits for something else
    EXPECT_EQ(heard(), "");
    locator->getControllers()->getPunchProgramController()->reset();
    engine->onPunchProgramPopupsCompleted();
    engine->onPunchProgramPopupsCompleted();
    EXPECT_EQ(heard(), "ROUND_FINISHED");

    locator->getControllers()->getPunchProgramController()->tryInit();
    locator->getActivePlayerService()->updateActivePlayer(player, false);
    spin("{}");
    // The press overtakes the popups, so their notice comes too late and must not end the round
    // now running.
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    EXPECT_EQ(heard(), "ROUND_STARTED STOP_ROUND_ANIMATION ROUND_STARTED");
    locator->getControllers()->getPunchProgramController()->reset();
    engine->onPunchProgramPopupsCompleted();
    EXPECT_EQ(heard(), "") << "they belonged to the last round";
}

// The request for prizes waits for the end of the round and then about ten seconds more: not yet
// after 9, but sent by 9 + 2 = 11. The 11 seconds that pass within the round do not count.
TEST_F(PlayedGame, asksForWonPrizesAfterTheTournament) {
    configure({"UpdatePlayer"});
    open();
    auto* player = TournamentPlayer::create();
    player->setPlayerId(4);
    player->setScore(10);
    auto* info = TournamentInfo::create();
    info->setPositionSegment(TournamentPositionSegment::create());
    info->getPositionSegment()->setPositions(engine::Array::create({player}));
    info->setBaseInfo(TournamentBaseInfo::create());
    info->getBaseInfo()->setGameZoneIds(engine::Array::create({engine::CCNumber::create(42LL)}));
    java.requests.clear();
    EXPECT_TRUE(engine->attemptNewRound(nullptr));
    locator->getControllers()->getTournamentsController()->onTimerReachedEnd(info);
    frame(11);
    const auto isAsked = [&] {
        for (std::size_t number = 0; number < java.requests.size(); ++number)
            if (call(number).parameters.find("TournamentsRewardPollingMobile") != std::string::npos)
                return true;
        return false;
    };
    EXPECT_FALSE(isAsked()) << "in the middle of a round";
    finishSpin("{}");
    frame(9);
    EXPECT_FALSE(isAsked());
    frame(2);
    EXPECT_TRUE(isAsked());
}
