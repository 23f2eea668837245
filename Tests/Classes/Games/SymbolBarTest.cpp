/*
 * Checks a bar with five places that fills up as a certain symbol lands, and ends on the count the
 * server gives. The game here is a stub that supplies the counts before and after the round and
 * writes down each place it is asked to fill. One round with three such symbols is played per
 * case, then the bar's own round action is run by hand.
 */
#include "Classes/Games/Shared/SymbolBar.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

// The parameter picks one of two kinds of bar: one that begins anew after its last place, and one
// that starts with a place already filled and stops when full.
template <bool beginsAnew>
struct BarGame : ClassicSlotMachineSceneLayer, SymbolBar::Game {
    BarGame()
        : bar(addPart<SymbolBar>(
              *this, SymbolBar::Bar{.symbol = "Pot", .places = 5, .atFirst = !beginsAnew, .beginsAnew = beginsAnew})) {}
    bool shouldCreateTopInfoBarLayer() const override { return false; }
    // The bar reads both counts from here, so a test must set them before the round starts.
    int readBarCount(bool withThisRound) const override { return withThisRound ? after : before; }
    void showBar(int) override {}
    void hideBar() override {}
    // Each place takes one second; the returned delay is when the next one may begin.
    float fillPlace(int place, int, int, float delay) override {
        filled += std::to_string(place);
        return delay + 1;
    }

    SymbolBar& bar;
    int before = 0, after = 0;
    std::string filled;
};

struct SymbolBars : HostedGame {
    SymbolBars() {
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(
                R"({"IconNames": ["a", "Pot"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}"})"),
            "SlotMachine");
    }

    /// Three pots land.
    template <bool beginsAnew>
    std::pair<std::string, int> fill(int before, int after) {
        auto* game = host<BarGame<beginsAnew>>();
        game->before = before;
        game->after = after;
        EXPECT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        std::string icons;
        // The pots lie at the places 0, 7 and 14, which is one in each row of five.
        for (const char symbol : std::string("PaaaaaaPaaaaaaP"))
            icons +=
                std::string(icons.empty() ? "" : ",") + (symbol == 'P' ? R"({"Name": "Pot"})" : R"({"Name": "a"})");
        result(R"({"WinValue": 0, "Icons": [)" + icons + "]}");
        play(0.3f);
        game->setFirstRound(true);
        game->showFreeRoundsInfo();
        // Calls the bar's action directly, so all places are filled before the result is read.
        game->bar.getRoundActions().begin()->second();
        return {game->filled, game->bar.getBarCount()};
    }
};

}  // namespace

TEST_F(SymbolBars, fillsAPlaceForEachSymbolAndEndsOnTheServersCount) {
    struct {
        bool beginsAnew;
        int before, after;
        const char* filled;
        int count;
    } cases[] = {{false, 2, 4, "344", 4}, {false, 4, 9, "555", 5}, {false, 0, 4, "234", 4},
                 {true, 3, 1, "451", 1},  {true, 0, 3, "123", 3},  {true, 2, 0, "345", 0}};
    // From 2 to 4, three pots would reach 5, but the server's 4 is the limit: 3, 4, 4. From 0 the
    // first kind already has one place, so it fills 2, 3, 4. The second kind goes on from 3 with 4
    // and 5 and begins anew with 1. In the last case it fills 3, 4 and 5, yet ends on the server's
    // 0.
    for (const auto& [beginsAnew, before, after, filled, count] : cases) {
        const auto shown = beginsAnew ? fill<true>(before, after) : fill<false>(before, after);
        EXPECT_EQ(shown, std::pair(std::string(filled), count)) << before << " to " << after;
    }
}
