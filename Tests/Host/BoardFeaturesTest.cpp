#include "Host/Server/BoardFeatures.h"

#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
using Json = host::SlotMachine::Json;

namespace {

struct Board : testing::Test {
    Json spin(const std::string& cells, Json settings = Json::object()) {
        Json games = host::readCatalogue("Content/Server/SlotMachines");
        games["every_board"]["Features"]["Steps"].merge_patch({{"Prizes", {3}}});
        games["every_board"]["Features"]["Steps"].merge_patch(settings);
        return host::SlotMachines(games)["every_board"].spin({.bet = 10, .multiplier = 2, .wish = cells}, random);
    }
    host::SlotMachine::Random random{1};
};

}  // namespace

TEST_F(Board, paysEqualCellsWhereverTheyStand) {
    struct {
        const char* cells;
        Json match;
        int matches;
        double timesPrize;
    } cases[] = {
        {"Icon1,Icon2,Icon1,Icon3,Icon1", "Icon1", 3, 1},
        {"Icon5,WildCard,Icon5,Icon5,Icon2", "Icon5", 4, 3},
        {"Icon1,Icon1,WildCard,Icon4,Icon4", "Icon1", 3, 1},
        {"Icon1,Icon2,Icon1,Icon3,Scatter", nullptr, 0, 0},
    };
    for (const auto& [cells, match, matches, timesPrize] : cases) {
        const Json answer = spin(cells, {{"Steps", 1}}), step = answer["Steps"].at(0);
        EXPECT_EQ(step["MatchType"], match) << cells;
        EXPECT_EQ(step["Matches"], matches) << cells;
        EXPECT_EQ(step["WinValue"], timesPrize * 3 * 10 * 2) << cells;
        EXPECT_EQ(answer["WinValue"], step["WinValue"]) << cells;
        EXPECT_EQ(step["Multiplier"], 30) << cells;
    }
    EXPECT_EQ(spin("Icon1", {{"PrizeIsInBets", true}})["Steps"][0]["Multiplier"], 3);
}

TEST_F(Board, bringsNewCellsForThoseThatHaveWon) {
    std::size_t longest = 0;
    for (int round = 0; round < 60; ++round) {
        const Json answer = spin("Icon1,Scatter,WildCard,Icon2,Icon1"), steps = answer["Steps"];
        longest = std::max(longest, steps.size());
        double win = 0;
        for (std::size_t index = 0; index < steps.size(); ++index) {
            win += steps[index]["WinValue"].get<double>();
            if (index + 1 == steps.size())
                EXPECT_TRUE(steps[index]["Matches"] == 0 || steps.size() == 4);
            else
                for (std::size_t cell = 0; cell < 5; ++cell)
                    EXPECT_TRUE(steps[index]["Cells"][cell]["ToDelete"] ||
                                steps[index]["Cells"][cell]["Name"] == steps[index + 1]["Cells"][cell]["Name"]);
        }
        EXPECT_EQ(answer["WinValue"], win);
        EXPECT_EQ(steps[0]["Cells"][1]["ToDelete"], true) << "the scatter has had its effect";
        EXPECT_EQ(steps[0]["ScatterFreeGames"], 5);
    }
    EXPECT_EQ(longest, 4);
}
