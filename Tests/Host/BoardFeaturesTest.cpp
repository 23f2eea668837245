/*
 * Spins machines from the real catalogue and works out independently what their answers should
 * say. The board tests patch one game to known prizes and wish for certain cells, while the tests
 * of scratch cards and bingo take their games as they are and add up the win from the cards in the
 * answer. Stakes are a bet of 10 and a multiplier of 2 throughout, so a prize counted in bets is
 * worth 20 times its number.
 */
#include "Host/Server/BoardFeatures.h"

#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
using Json = host::SlotMachine::Json;

namespace {

struct Board : testing::Test {
    Json spin(const std::string& cells, Json settings = Json::object()) {
        // Read afresh for each spin, so that settings don't leak into the next one.
        Json games = host::readCatalogue("Content/Server/SlotMachines");
        // A merge patch replaces an array as a whole, so 3 is the only prize left, whatever the
        // catalogue has. The settings come second and can override it.
        games["every_board"]["Features"]["Steps"].merge_patch({{"Prizes", {3}}});
        games["every_board"]["Features"]["Steps"].merge_patch(settings);
        return host::SlotMachines(games)["every_board"].spin({.bet = 10, .multiplier = 2, .wish = cells}, random);
    }
    // A fixed seed, and a new fixture for each test, make the draws the same in every run.
    host::SlotMachine::Random random{1};
};

}  // namespace

TEST_F(Board, paysEqualCellsWhereverTheyStand) {
    struct {
        const char* cells;
        // Null where nothing has won: two equal cells aren't enough.
        Json match;
        // Wild cards count along. In the third case one makes three of Icon1 as well as of Icon4,
        // and Icon1, which stands first, is paid.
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
        // Three alike pay 3 * 10 * 2 = 60, and four pay three times that, 180.
        EXPECT_EQ(step["WinValue"], timesPrize * 3 * 10 * 2) << cells;
        // Holds because the setting allows a single step; otherwise the answer adds up several.
        EXPECT_EQ(answer["WinValue"], step["WinValue"]) << cells;
        // The prize of 3 times the bet of 10. With PrizeIsInBets, below, the bet is left out and 3
        // remains.
        EXPECT_EQ(step["Multiplier"], 30) << cells;
    }
    EXPECT_EQ(spin("Icon1", {{"PrizeIsInBets", true}})["Steps"][0]["Multiplier"], 3);
}

TEST_F(Board, bringsNewCellsForThoseThatHaveWon) {
    std::size_t longest = 0;
    // The new cells are drawn at random, so it takes many rounds to see a long chain of wins.
    for (int round = 0; round < 60; ++round) {
        // Two of Icon1 and the wild card make three, so the first step wins.
        const Json answer = spin("Icon1,Scatter,WildCard,Icon2,Icon1"), steps = answer["Steps"];
        longest = std::max(longest, steps.size());
        double win = 0;
        // A step that isn't the last hands its cells on: those not marked ToDelete must have the
        // same name in the next. The last step has won nothing, unless the limit of 4 steps has
        // cut the chain.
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
    // Shows both that the limit is reached and that it isn't passed.
    EXPECT_EQ(longest, 4);
}

// ---- Scratch cards

TEST_F(Board, paysTheSignsOfEachCardThatThePointersShow) {
    host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
    const auto& zodiac = machines["dadado"];
    const Json table = zodiac.getPayTable();
    ASSERT_EQ(table.size(), 12u);
    for (const char* wish : {"", "Win", "Bonus", "BigWin", "13|13|0|1"})
        for (int lines = 1; lines <= 4; ++lines) {
            const Json spin = zodiac.spin({.bet = 10, .lines = lines, .multiplier = 2, .wish = wish}, random);
            // The wild card is there from the start, since it matches whatever the pointers show.
            std::map<std::string, int> shown{{"WildCard", 0}};
            for (const Json& sign : spin["Wheels"][0]["Options"]) {
                shown[sign["Name"]] = sign["Id"];
                // Ids count from 1, places in the pay table from 0.
                EXPECT_EQ(table[sign["Id"].get<std::size_t>() - 1]["Item"], sign["Name"]);
            }
            // Three different signs and the wild card; a sign shown twice would leave fewer.
            EXPECT_EQ(shown.size(), 4u);
            ASSERT_EQ(spin["Cards"].size(), static_cast<std::size_t>(lines));
            double win = 0;
            for (const Json& card : spin["Cards"]) {
                const auto matches = std::count_if(card["Cells"].begin(), card["Cells"].end(),
                                                   [&](const Json& cell) { return shown.contains(cell["Name"]); });
                // A single match is reported as none.
                EXPECT_EQ(card["Matches"], matches < 2 ? 0 : matches);
                // The prize is paid per match: 3 matches at a multiplier of 5 would give 3 * 5 *
                // 20 = 300.
                win += card["Matches"].get<int>() * card["Multiplier"].get<double>() * 20;
            }
            EXPECT_EQ(spin["WinValue"], win);
            // Of the wishes, "Win" and "BigWin" promise a win. The others may bring one or not.
            EXPECT_TRUE(win > 0 || !std::string(wish).ends_with("Win"));
            EXPECT_EQ(spin["BonusCounter"], spin["Cards"].dump().find("Bonus") == std::string::npos ? 0 : 1) << wish;
        }
}

// ---- Bingo

TEST_F(Board, paysFullRowsOfBingoCards) {
    host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
    // The prize is in bets, and 0 promises nothing about the win.
    for (const auto& [wish, prize] : {std::pair("", 0), {"Win", 25}, {"MegaWin", 500}, {"Bonus", 0}, {"FreeRounds", 0}})
        for (int lines = 1; lines <= 8; ++lines) {
            const Json spin =
                machines["bingo"].spin({.bet = 10, .lines = lines, .multiplier = 2, .wish = wish}, random);
            // Besides the numbers it can hold -1, which starts the bonus, and -2, which brings
            // free games.
            const auto drawn = spin["WinningBalls"].get<std::set<int>>();
            ASSERT_EQ(spin["Cards"].size(), static_cast<std::size_t>(lines));
            double win = 0;
            for (const Json& card : spin["Cards"])
                for (const Json& row : card["Rows"])
                    if (std::ranges::all_of(row, [&](int number) { return drawn.contains(number); })) {
                        win += card["Multiplier"].get<double>() * 20;
                        // A card pays once, however many of its rows are full.
                        break;
                    }
            EXPECT_EQ(spin["WinValue"], win) << wish;
            // Must hold for any number of cards: "Win" brings 25 * 20 = 500 with one card as with
            // eight.
            EXPECT_TRUE(prize == 0 || win == prize * 20) << wish;
            EXPECT_EQ(spin["BonusCounter"], drawn.contains(-1) ? 1 : 0) << wish;
            EXPECT_EQ(spin["ScatterFreeGames"] > 0, drawn.contains(-2)) << wish;
        }
}
