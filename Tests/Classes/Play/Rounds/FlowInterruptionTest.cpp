/*
 * Checks how an interruption holds up the flow of a game and lets it go on. The fixture is itself
 * the flow: it writes down the events passed on to it and the ends of rounds, and heard() takes
 * that text. An interruption begins with certain events or at the end of a round, and ends with a
 * booster event or a skip.
 */
#include "Classes/Play/Rounds/FlowInterruption.h"

#include <gtest/gtest.h>

#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct FlowInterruptionTest : testing::Test, GameServer, FlowInterruption::Flow {
    void handleGameFlowEvent(const GameEvent* event) override { news += event->getName()->getText() + " "; }
    void completeCurrentRoundAfterInterruption() override { news += "end "; }
    /// What the game has got since the last call.
    std::string heard() { return std::exchange(news, ""); }

    const QuellarGameEventManager& all = *QuellarGameEventManager::sharedManager();
    FlowInterruption interruption{*this};
    std::string news;
};

}  // namespace

TEST_F(FlowInterruptionTest, holdsBackTheEventAndDropsWhatComesMeanwhile) {
    const struct {
        const GameEvent *held, *ending;
    } cases[] = {{all.WINNING_LINES_ANIMATION_FINISHED, all.BOOSTER_MULTIPLIER_HANDLE_WIN},
                 {all.BONUS_HANDLE_FINISHED, all.BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN_FINISHED},
                 {all.GAME_INITIALIZE_FINISHED, all.BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED}};
    for (const auto& [held, ending] : cases) {
        // The same object goes through the cases in turn, so each ending must also leave it ready
        // to hold the next event.
        interruption.handleGameEvent(held);
        interruption.handleGameEvent(all.BIGWIN_FINISHED);
        interruption.skipAtEndOfRound();  // no round is under way
        EXPECT_EQ(heard(), "");
        interruption.handleGameEvent(ending);
        // The event that was dropped during the interruption passes straight through after it.
        interruption.handleGameEvent(all.BIGWIN_FINISHED);
        EXPECT_EQ(heard(), held->getName()->getText() + " BIGWIN_FINISHED ");
    }
}

TEST_F(FlowInterruptionTest, theRoundEndsOnce) {
    interruption.interruptEndOfRound();
    EXPECT_EQ(heard(), "");
    interruption.skipAtEndOfRound();
    interruption.skipAtEndOfRound();
    EXPECT_EQ(heard(), "end ");
    // Another interruption can follow a finished one; this one is ended by an event instead of a
    // skip.
    interruption.interruptEndOfRound();
    interruption.handleGameEvent(all.BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED);
    EXPECT_EQ(heard(), "end ");
}
