/*
 * Plays one round per case and counts how often the message for lost free spins comes up. It
 * appears just when the round was a free one and won nothing.
 */
#include "Classes/Games/DurorerEzudore/DurorerEzudoreSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct RivieraGame : HostedGame {
    struct Game : DurorerEzudoreSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        // The message asks for its sound when it is shown, so counting the calls counts the
        // messages. The getter is const, hence the mutable counter, and null means that no sound
        // is played.
        engine::String* getSound_MessageExtraSpin() const override {
            ++messages;
            return nullptr;
        }
        mutable int messages = 0;
    };
    RivieraGame() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "RoundPreCompletionActions": ["MessageExtraSpin"], "Popup": {"Messages": {"MessageExtraSpinDuration": "2"}},
            "Line drawer": {"amount of reels": "3", "amount of lines": "0"},
            "SlotMachine": {"IconNames": ["a"], "SlotMachineSize": "{300, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
};

}  // namespace

TEST_F(RivieraGame, consolesForLostFreeSpinsOnly) {
    const struct {
        int freeSpins, win, messages;
    } cases[] = {{0, 0, 0}, {0, 5, 0}, {3, 5, 0}, {3, 0, 1}};
    for (const auto& [freeSpins, win, messages] : cases) {
        // The saved visit has to be written before host, because the game reads it when it starts.
        // A new game for each case also starts the counter at zero.
        visitedBefore(R"({"ScatterCredits": )" + std::to_string(freeSpins) +
                      R"(, "PlayerZoneData": {"LastBet": 20, "LastBetLines": 10}})");
        auto* game = host<Game>();
        // With free spins left the game may spin on its own, and a second press would disturb that
        // round.
        if (!spins->waiting)
            game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        EXPECT_EQ(game->getGameplayEngine()->isScatterRound(), freeSpins > 0);
        result(R"({"WinValue": )" + std::to_string(win) + R"(, "Icons": [{"Name": "a"}], "WinningLines": []})");
        play(6);
        EXPECT_EQ(game->messages, messages) << freeSpins << " free spins, " << win << " won";
    }
}
