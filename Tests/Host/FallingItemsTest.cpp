/*
 * Spins slot machines whose winning items vanish and let the rest fall, and checks the JSON that
 * comes back. Two tests build a machine from the shared rules plus hidden corners and a sweeping
 * wild card: one spins at random, the other wishes for a fixed grid. The third takes a machine
 * from the catalogue and hands the same memory to every spin, so each result depends on those
 * before it.
 */
#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"

using host::SlotMachine;
using Json = SlotMachine::Json;

namespace {

constexpr int columns = 7, rows = 5;
// Cells are numbered row by row from the top left, as row * columns + column, so the bottom row
// begins at 4 * 7 = 28 and ends at 34.
const std::vector<int> corners = {0, 6, 28, 34};

bool isHidden(int cell) {
    return std::find(corners.begin(), corners.end(), cell) != corners.end();
}

/// A grid without corners, whose wild cards sweep the items around them away.
SlotMachine makeMachine() {
    const Json catalogue = host::readCatalogue("Content/Server/SlotMachines");
    Json rules = catalogue["every_game"];
    rules.merge_patch(catalogue["every_falling_game"]);
    // A later patch overrides an earlier one, so this size beats both shared rule sets. Every
    // column and every row is a line, which makes 7 + 5 = 12.
    rules.merge_patch({{"Reels", columns}, {"Rows", rows}, {"LinesCount", columns + rows}});
    rules["Features"]["FallingItems"] = {{"Hidden", corners}, {"Sweep", "Neighbours"}};
    return SlotMachine(rules);
}

/// What a column keeps, from the lowest one up.
std::vector<std::string> column(const Json& state, int index, bool onlyStaying) {
    std::vector<std::string> names;
    // Column 0 visits the cells 28, 21, 14, 7 and 0; the first and last are hidden, so it yields
    // three names where column 1 yields five.
    for (int cell = index + (rows - 1) * columns; cell >= 0; cell -= columns) {
        const Json& icon = state["Icons"][static_cast<std::size_t>(cell)];
        if (!isHidden(cell) && !(onlyStaying && icon["ToDelete"]))
            names.push_back(icon["Name"]);
    }
    return names;
}

}  // namespace

TEST(FallingItems, stayWhereTheyHaveFallenTo) {
    const SlotMachine machine = makeMachine();
    SlotMachine::Random random(4);
    for (int spins = 0; spins < 200; ++spins) {
        const Json spin = machine.spin({.bet = 2, .lines = machine.getMaxLines(), .multiplier = 3}, random);
        const Json& states = spin["MatrixStates"];
        double win = 0;
        for (std::size_t index = 0; index < states.size(); ++index) {
            const Json& state = states[index];
            const bool isLast = index + 1 == states.size();
            // A line's WinValue leaves out the multiplier of the spin, so the 3 is applied here
            // before the sum is compared with the total.
            for (const auto& line : state["WinningLines"])
                win += 3 * line["WinValue"].get<double>();
            for (const int corner : corners)
                EXPECT_FALSE(state["Icons"][static_cast<std::size_t>(corner)]["ToDelete"]);
            EXPECT_TRUE(!isLast || state["WinningLines"].empty());
            for (int reel = 0; !isLast && reel < columns; ++reel) {
                // Items that stay must open the next column in the same order, with new ones above
                // them: if the middle one of A, B, C goes, the next column starts with A, C.
                const auto staying = column(state, reel, true), next = column(states[index + 1], reel, false);
                EXPECT_TRUE(std::equal(staying.begin(), staying.end(), next.begin())) << state["Icons"];
            }
        }
        EXPECT_EQ(spin["WinValue"], win);
    }
}

TEST(FallingItems, payInColumnsAndRowsAndGoWithTheWildCard) {
    const SlotMachine machine = makeMachine();
    SlotMachine::Random random(4);
    // The fourth row ends in three Icon8, and in the third the wild card joins two Icon1. No
    // column holds three alike, so exactly two lines win.
    const std::string wish =
        "Icon1,Icon2,Icon3,Icon4,Icon5,Icon6,Icon7,"
        "Icon2,Icon8,Icon1,Icon6,Icon7,Icon8,Icon1,"
        "Icon3,Icon1,WildCard,Icon1,Icon4,Icon5,Icon6,"
        "Icon4,Icon5,Scatter,Icon7,Icon8,Icon8,Icon8,"
        "Icon5,Icon6,Icon7,Icon8,Icon1,Icon2,Icon3";
    const Json state =
        machine.spin({.bet = 1, .lines = machine.getMaxLines(), .wish = wish}, random)["MatrixStates"][0];
    ASSERT_EQ(state["WinningLines"].size(), 2) << state["WinningLines"];
    // Rows are numbered after the columns and from below: the lowest is 8, this one 9 and the
    // middle one 10.
    EXPECT_EQ(state["WinningLines"][0]["LineIndex"], columns + 2) << "the second row from below";
    EXPECT_EQ(state["WinningLines"][1]["LineIndex"], columns + 3);
    std::string going;
    for (int cell = 0; cell < columns * rows; ++cell)
        going += state["Icons"][static_cast<std::size_t>(cell)]["ToDelete"] ? '*' : '.';
    // The wild card takes its neighbours, diagonal ones too, but the Scatter right below it stays.
    EXPECT_EQ(going,
              "......."
              ".***..."
              ".***..."
              ".*.****"
              ".......");
}

TEST(FallingItems, leaveOneKindAfterTheOtherAsWinsAreCounted) {
    const SlotMachine& machine = host::SlotMachines::in("Content/Server/SlotMachines")["derarizedevo"];
    SlotMachine::Random random(7);
    Json memory = machine.getFirstMemory();
    int excluded = 0, full = 0;
    for (int spins = 0; spins < 300; ++spins) {
        // Copied before the spin, because the spin writes to the memory. Its size picks the
        // multiplier, so at most three kinds may be gone by now.
        const Json before = memory.value("ExclusionSymbols", Json::array());
        const Json spin = machine.spin({.bet = 2, .lines = machine.getMaxLines(), .memory = &memory}, random);
        EXPECT_EQ(spin["RoundMultiplier"], (std::vector<int>{1, 2, 3, 5}[before.size()]));
        if (const std::string gone = spin.value("Data", Json::object()).value("ExclusionSymbols", ""); !gone.empty()) {
            ++excluded;
            EXPECT_EQ(memory["ExclusionSymbols"].size(), before.size() + 1);
            const Json& states = spin["MatrixStates"];
            // The kind that goes may still show in the first state, but only on items marked for
            // deletion; later states must be without it.
            for (std::size_t index = 0; index < states.size(); ++index)
                for (const auto& icon : states[index]["Icons"])
                    EXPECT_TRUE(icon["Name"] != gone || (index == 0 && icon["ToDelete"]));
        }
        if (spin.contains("CrossReward")) {
            ++full;
            SlotMachine::emptyCollection(memory);
        }
    }
    EXPECT_GT(full, 3);
    EXPECT_GE(excluded, 3 * full - 3);
    // The same memory with another bet has to start at multiplier 1 again.
    const Json raised = machine.spin({.bet = 1000, .lines = 1, .memory = &memory}, random);
    EXPECT_EQ(raised["RoundMultiplier"], 1);
}
