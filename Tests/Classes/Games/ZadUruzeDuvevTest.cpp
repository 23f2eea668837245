/*
 * Feeds a slot game of five reels and three rows with results of different length and checks where
 * the last symbol lands. One hosted game plays all the rounds in turn, so nothing from a longer
 * result may linger in a shorter one. Each length is played once at normal speed and once cut
 * short by a stop.
 */
#include "Classes/Games/ZadUruzeDuvev/ZadUruzeDuvevSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct ZadUruzeDuvev : HostedGame {
    struct Game : ZadUruzeDuvevSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    ZadUruzeDuvev() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "5", "amount of visible rows": "3", "amount of lines": "1"},
            "SlotMachine": {"IconNames": ["a", "b"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
};

}  // namespace

/// All but the last symbol are "a".
TEST_F(ZadUruzeDuvev, showsAsManySymbolsAsFit) {
    const struct {
        int symbols;
        int reel;  // where the last one stands, in the lowest row
    } cases[] = {{9, 3}, {15, 4}, {4, 4}};
    // It is hosted once for all six rounds. The fifteen symbols, which fill 5 x 3 places, come
    // just before the four, so the game has to go from a full matrix to a small one.
    auto* game = host<Game>();
    for (const auto& [symbols, reel] : cases)
        for (const bool isHurried : {false, true}) {
            game->play();
            play(0.5f);
            ASSERT_TRUE(spins->waiting);
            std::string icons;
            // Starts at 1 because the last symbol, "b", is added in the result itself. Nine
            // symbols are thus eight times "a" and one "b", and the comma after each "a" is always
            // followed by another symbol.
            for (int symbol = 1; symbol < symbols; ++symbol)
                icons += R"({"Name": "a"}, )";
            result(R"({"WinValue": 0, "WinningLines": [], "Icons": [)" + icons + R"({"Name": "b"}]})");
            // The stop comes after the result has arrived, and the round then has 1.5 seconds to
            // finish instead of 6.
            if (isHurried)
                game->stop();
            play(isHurried ? 1.5f : 6);
            EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << symbols << " symbols";
            EXPECT_EQ(game->getLotteryFromTheLastLotteriesReceived(reel, 0)->getName()->getText(), "b") << symbols;
        }
}
