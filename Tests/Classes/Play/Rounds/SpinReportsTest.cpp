/*
 * Checks that analytics hear of a spin once, and of one with a bonus only when the bonus has its
 * win. Each spin leaves messages in java.messages, which reported() reads as JSON from a cursor
 * onward.
 */
#include "Tests/Classes/Play/PlayedGame.h"

namespace {

struct SpinReportsTest : PlayedGame {
    /// That field of each event that analytics have got since the last call.
    std::string reported(const char* field) {
        std::string values;
        // The cursor passes every message, also those that aren't about spins, so a later call
        // tells only what came after this one.
        for (; heardMessages < java.messages.size(); ++heardMessages) {
            const auto* json = CCJSONConverter::sharedConverter()->dictionaryFrom(java.messages[heardMessages]);
            const auto* event = json ? json->get<engine::Dictionary>("calling_method_params") : nullptr;
            const auto* name = event ? event->get<engine::String>("eventName") : nullptr;
            if (name && name->getText() == "spin")
                values += event->get<engine::String>(field)->getText() + " ";
        }
        return values;
    }
    std::size_t heardMessages = 0;
};

}  // namespace

TEST_F(SpinReportsTest, eachSpinIsToldOnceWithWhatItsBonusHasWon) {
    session->getGameZone()->getZoneData()->setDelayBonusTracking(true);
    open();
    spin(R"({"WinValue": 30})");
    engine->checkPendingLastLotteryCallback();
    EXPECT_EQ(reported("WinValue"), "30.000000 ");
    answer(Events::sharedManager()->WINNING_LINES_ANIMATION_FINISHED);
    answer(Events::sharedManager()->BIGWIN_FINISHED);

    spin(R"({"SelectionBonus": [{"Selected": {"Id": 1}}]})");
    EXPECT_EQ(reported("BonusWInValue"), "") << "it isn't played yet";
    session->setBonusWinValueForCurrentRound(70);
    engine->checkPendingLastLotteryCallback();
    // The second call must add nothing: the 70 is reported once.
    engine->checkPendingLastLotteryCallback();
    EXPECT_EQ(reported("BonusWInValue"), "70.000000 ");
}
