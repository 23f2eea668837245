/*
 * Plays series of three boards in which the reels that started the series stand still, and checks
 * the win field along the way. The hosted game writes down the state of its reels and the win
 * field each time the machine stops, before the base class reacts. The fixture builds the settings
 * and the server's answer for a series, and the test compares the record of each series with the
 * expected one.
 */
#include "Classes/Games/Shared/RespinsSceneLayer.h"

#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// Three boards of three reels. Each wins, and the two symbols that have started the series hold their reels.
struct Respins : HostedGame {
    struct Game : RespinsSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        engine::String* getRespinName() const override { return getTriggerPayRule(); }
        std::string getWin() {
            const auto* field =
                NodeUtils::findRecursively(this, [](const engine::Node* node) { return node->getTag() == 12; });
            return engine::cast<const engine::Label>(field)->getString();
        }
        // The record is made before the base class is called, so it shows the board as it was when
        // the reels stopped, without the win of that board. "F-F100 " means that the outer reels
        // were held and the field still showed 100.
        void slotMachineStopped(::SlotMachineLayer* machine) override {
            for (int reel = 0; reel < getReelsCount(); ++reel)
                boards += isReelHeld(reel) ? 'F' : '-';
            boards += getWin() + " ";
            RespinsSceneLayer::slotMachineStopped(machine);
        }
        std::string boards;  // as the reels stop: those that stood still, and the win field
    };

    Respins() {
        configure({"WinningAnimation", "ActivateUI"});
        // The transition freezes reels before it takes the next board and spins again. Releasing
        // them is listed for after the last board.
        auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({
            "game prefix": "Ice",
            "MatrixStateCompletionActions": ["WinningLinesAnimation"],
            "MatrixStateTransitionActions": ["FreezeReels", "NextMatrixState", "Respin"],
            "PostLastOfManyMatrixStatesActions": ["UnfreezeReels"],
            "Line drawer": {"amount of reels": "3", "amount of visible rows": "1"},
            "SlotMachine": {"SlotMachineSize": "{300, 100}", "IconSize": "{100, 100}", "IconNames": ["IceFish", "IceWildCard"]}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }

    // The three boards are the first spin and its two respins, hence 2 rounds, and their wins add
    // up to the 600 of the whole result. The trigger lies on the first and the third reel, which
    // gives the "F-F" of the records.
    static std::string series(const std::string& trigger, const std::string& name) {
        std::string boards;
        for (const char* win : {"100", "200", "300"})
            boards += std::string(boards.empty() ? "" : ",") + R"({"WinValue": )" + win +
                      R"(, "WinningLines": [], "Icons": [{"Name": ")" + trigger +
                      R"("}, {"Name": "IceFish"}, {"Name": ")" + trigger + R"("}]})";
        return R"({"WinValue": 600, "Icons": [], "MatrixStates": [)" + boards +
               R"(], "Data": {"RespinParams": {"Rounds": 2, "AddRounds": true, "TriggerIcon": ")" + trigger +
               R"(", "StatsName": ")" + name + R"("}}})";
    }
};

}  // namespace

TEST_F(Respins, holdTheReelsThatHaveStartedThemAndAddUpTheWins) {
    // Only the first case counts up during the series: 0, then 100, then 100 + 200 = 300. With
    // another trigger or another name the field stays at 0 until the series is over, and 600 is
    // read at the end in each case.
    struct {
        const char *trigger, *name, *boards;
    } cases[] = {{"IceWildCard", "Wild", "---0 F-F100 F-F300 "},
                 {"IceScatter", "Wild", "---0 F-F0 F-F0 "},
                 {"IceWildCard", "4InARow", "---0 F-F0 F-F0 "}};
    auto* game = host<Game>();
    for (auto [trigger, name, boards] : cases) {
        // The record grows with each stop, so it has to be emptied before the next series.
        game->boards.clear();
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(series(trigger, name));
        play(20);
        EXPECT_EQ(game->boards, boards) << trigger << name;
        EXPECT_EQ(game->getWin(), "600");
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
        // A reel still held here would stand still in the first spin of the next case.
        EXPECT_FALSE(game->isReelHeld(0));
    }
}
