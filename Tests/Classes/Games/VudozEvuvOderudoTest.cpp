/*
 * Hosts a slot game in which hands shift symbols from one matrix state to the next, and checks
 * that a round ends even when the hands are missing or report at an odd moment. The fixture merges
 * the game's settings, a test writes the layout of the hands before it hosts the game, and then it
 * plays, feeds a server result and lets time pass. The sign of a finished round is that the
 * gameplay engine has its UI enabled again.
 */
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Five reels of one row. The hands have no timelines.
struct VudozEvuvOderudo : HostedGame {
    struct Game : VudozEvuvOderudoSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    VudozEvuvOderudo() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "5", "amount of visible rows": "1", "amount of lines": "1"},
            "MatrixStateTransitionActions": ["RespinTwist", "NextMatrixState", "RespinTwistEnd"],
            "SlotMachine": {"IconNames": ["a", "b"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 100}"},
            "Shifting": {"GuiTag": {"LayerArmCCB": "51"}, "ArmCorrections": {"Speed": "4", "SpeedReturn": "4"}}})");
        // The entries are set one by one rather than as a whole dictionary, so keys that "Game"
        // already has and that are not named here stay.
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    void writeHands(int count) {
        const std::string page = "  Node\n    size 960 640\n";
        // Node 51 is indented beneath the last of the four pages, and its tag is the one that
        // LayerArmCCB names in the settings.
        std::string hands = "    Node 51\n";
        for (int hand = 0; hand < count; ++hand)
            hands += "      Node\n        position 300 600\n";
        folder.write("wheel.ccbi", "Node\n  size 960 640\n" + page + page + page + page + hands + "end\n");
    }
};

}  // namespace

/// Two symbols shift, from the last reel that has them.
TEST_F(VudozEvuvOderudo, goesOnWithTooFewHandsAndWithoutTimelines) {
    constexpr const char* before = R"([{"Name": "a"}, {"Name": "a"}, {"Name": "a"}, {"Name": "a"}, {"Name": "b"}])";
    constexpr const char* after = R"([{"Name": "b"}, {"Name": "b"}, {"Name": "a"}, {"Name": "a"}, {"Name": "b"}])";
    // The two states differ on reels 0 and 1, so two hands are needed. With none or one no hand
    // may move, yet the round must end and show the second state.
    for (const int hands : {0, 1, 2}) {
        writeHands(hands);
        auto* game = host<Game>();
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        const auto state = [](const char* icons) {
            return std::string(R"({"WinValue": 0, "WinningLines": [], "Icons": )") + icons + "}";
        };
        result(R"({"WinValue": 0, "WinningLines": [], "Icons": )" + std::string(before) + R"(, "MatrixStates": [)" +
               state(before) + ", " + state(after) + "]}");
        bool hasMoved = false;
        // Looks every quarter of a second over ten seconds and remembers any move away from x 300,
        // where the layout puts the hands. One look at the end could miss a hand that has already
        // returned.
        for (int moment = 0; moment < 40; ++moment) {
            play(0.25f);
            const auto& arms = game->getArms();
            hasMoved |= !arms.empty() && arms.back()->getHand()->getPositionX() != 300;
        }
        EXPECT_EQ(hasMoved, hands == 2);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << hands << " hands";
        // Reel 1 is "a" in the first state and "b" in the second, so this holds only when the last
        // state has been applied.
        EXPECT_EQ(game->getLotteryFromTheLastLotteriesReceived(1, 0)->getName()->getText(), "b");
    }
}

TEST_F(VudozEvuvOderudo, aRewardThatComesAfterItsActionChangesNothing) {
    writeHands(1);
    auto* game = host<Game>();
    game->play();
    play(0.1f);
    VudozEvuvOderudoHandControllerDelegate* listener = game;
    // The hand reports before any result has come, so there is no shift that the report could
    // belong to. The plain result that follows must still bring the round to its end.
    listener->onItemPutTime(game->getArms().back());
    result(R"({"WinValue": 0})");
    play(5);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}
