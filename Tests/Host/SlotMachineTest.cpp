/*
 * Checks how the slot machine deals and pays, with the games of the catalogue or with some of
 * their rules changed. A board comes about in three ways: drawn at random, wished for, or laid out
 * by hand and given to describe, which needs no random numbers. The draws start from a fixed seed,
 * so a failure comes again. Icons in an answer lists the cells row by row, while a Board lists
 * reels.
 */
#include "Host/Server/SlotMachine.h"

#include <gtest/gtest.h>

#include <set>

#include "Host/Server/Catalogue.h"

using host::SlotMachine;
using Json = SlotMachine::Json;

// Read anew at each call, so a test may change its copy without touching another's.
static Json catalogue() {
    return host::readCatalogue("Content/Server/SlotMachines");
}

/// By its own part of the answer.
static bool hasCome(const std::string& feature, const Json& spin) {
    // The pointer looks for a nested key and simply finds nothing when OpenScatter is missing.
    if (feature == "FreeRounds")
        return spin["ScatterFreeGames"] > 0 ||
               spin.contains(Json::json_pointer("/OpenScatter/Choices"));  // of the player
    if (feature == "Bonus")
        return spin["BonusCounter"] > 0;
    if (feature == "Cards")  // which may win nothing
        return !spin["Cards"].empty();
    if (feature == "Cashback")
        return spin.contains("CrossReward");
    if (feature == "Jackpot")
        return spin["WinsJackpot"] == true;
    // One state would be the first spin alone; the second shows that the reels have spun again.
    if (feature == "Respins" || feature == "WalkingWild")
        return spin.contains("MatrixStates") && spin["MatrixStates"].size() >= 2;
    if (feature == "ExtraReel")
        return spin["RoundMultiplier"] > 1 && spin["Icons"].size() == 12 && spin["Icons"][7] == spin["Icons"][11];
    // A name that isn't listed above and doesn't end in "Win" passes here. For such a feature,
    // only the absence of FailedWish tells that the wish came true.
    return !feature.ends_with("Win") || spin["WinValue"] > 0;  // others may win nothing
}

TEST(SlotMachine, bringsEachFeatureThatADeveloperWishesFor) {
    const Json games = catalogue();
    host::SlotMachines machines(games);
    SlotMachine::Random random(1);
    for (const auto& [game, rules] : games.items())
        for (const auto& feature : machines[game].getFeatures())
            for (int attempt = 0; attempt < 4; ++attempt) {
                const auto& machine = machines[game];
                // A fresh memory for each attempt, so the feature must come from the wish and not
                // from earlier spins.
                Json memory = machine.getFirstMemory();
                const Json spin = machine.spin({.bet = 1,
                                                .lines = machine.getMaxLines(),
                                                .isFree = machine.comesInFreeRoundsOnly(feature),
                                                .wish = feature,
                                                .memory = &memory},
                                               random);
                EXPECT_TRUE(hasCome(feature, spin)) << game << ": " << feature;
                EXPECT_FALSE(spin.contains("FailedWish")) << game << ": " << feature;
            }
}

TEST(SlotMachine, winsNothingBesideTheWinThatADeveloperWishesFor) {
    const SlotMachine machine(catalogue()["every_game"]);
    SlotMachine::Random random(1);
    // The win must be met exactly, so no other line or symbol may pay by chance.
    const std::pair<const char*, double> wins[] = {{"Win", 25}, {"BigWin", 400}, {"MegaWin", 800}, {"EpicWin", 1500}};
    for (const auto& [wish, win] : wins)
        for (int attempt = 0; attempt < 10; ++attempt)
            EXPECT_EQ(machine.spin({.bet = 1, .lines = machine.getMaxLines(), .wish = wish}, random)["WinValue"], win);
}

TEST(SlotMachine, dealsTheSymbolsThatADeveloperWishesFor) {
    const SlotMachine machine(catalogue()["every_game"]);
    const auto symbols = machine.getSymbols();
    SlotMachine::Random random(1);
    // A wish names the middle symbol of each reel, by name or by number. Numbers wrap: with 12
    // symbols the last one here is 13, which means symbol 1 again.
    struct {
        std::string wish;
        std::vector<std::string> middleRow;
        double win;
    } cases[] = {
        {"Icon9,Icon9,Icon9,Icon9,Icon9", {"Icon9", "Icon9", "Icon9", "Icon9", "Icon9"}, 1500},
        {"0,Icon9,Scatter,1," + std::to_string(symbols.size() + 1),
         {symbols[0], "Icon9", "Scatter", symbols[1], symbols[1]},
         0},
    };
    for (const auto& [wish, middleRow, win] : cases) {
        const Json spin = machine.spin({.bet = 1, .lines = machine.getMaxLines(), .wish = wish}, random);
        // With five reels listed row by row, cells 5 to 9 are the middle row.
        for (std::size_t reel = 0; reel < middleRow.size(); ++reel)
            EXPECT_EQ(spin["Icons"][5 + reel]["Name"], middleRow[reel]) << wish;
        EXPECT_EQ(spin["WinValue"], win) << spin["WinningLines"];
        EXPECT_EQ(spin["ScatterFreeGames"], 0);
    }
}

TEST(SlotMachine, paysNothingBeyondAllBounds) {
    Json rules = catalogue()["every_game"];
    // The nth number pays for n equal symbols, so five of Icon1 now pay 20000.
    rules["Symbols"]["Icon1"]["Pays"] = {0, 0, 8, 25, 20000};
    const SlotMachine machine(rules);
    SlotMachine::Random random(1);
    const auto winOf = [&](const std::string& wish) {
        return machine.spin({.bet = 1, .lines = 20, .wish = wish}, random)["WinValue"].get<double>();
    };
    // A draw by chance stays within 500 times the total bet of 20, that is 10000, although one
    // line could pay twice as much. An explicit wish isn't held to this bound.
    for (int round = 0; round < 3000; ++round)
        EXPECT_LE(winOf(""), 500 * 20);
    EXPECT_EQ(winOf("Icon1,Icon1,Icon1,Icon1,Icon1"), 20000);
}

TEST(SlotMachine, letsTallSymbolsTakeSeveralRows) {
    Json rules = catalogue()["every_game"];
    rules["Rows"] = 4;
    // A symbol of three rows on a reel of four can hang over an edge. Starting two rows above the
    // top it shows as "x---", starting in the second row as "-xxx", and in the last as "---x".
    rules["Symbols"]["Icon1"]["Tall"] = 3;
    const SlotMachine machine(rules);
    SlotMachine::Random random(1);
    std::set<std::string> reels;  // "x" for each row that it covers
    for (int round = 0; round < 100; ++round) {
        const Json icons = machine.spin({.bet = 1, .lines = 1}, random)["Icons"];
        for (std::size_t reel = 0; reel < 5; ++reel) {
            std::string rows;
            for (std::size_t row = 0; row < 4; ++row)
                rows += icons[5 * row + reel]["Name"] == "Icon1" ? 'x' : '-';
            reels.insert(rows);
        }
    }
    // Equality works both ways: each form must turn up among the 500 reels, and no other may, such
    // as "-x--" or "x--x".
    EXPECT_EQ(reels, (std::set<std::string>{"----", "x---", "xx--", "xxx-", "-xxx", "--xx", "---x"}));
}

TEST(SlotMachine, paysEqualSymbolsFromTheLeftWithWildCardsAmongThem) {
    Json rules = catalogue()["every_game"];
    // One line through the middle row, so the symbols above and below it can't form a line.
    rules["Lines"] = {{1, 1, 1, 1, 1}};
    rules["Symbols"]["Icon1"]["PayRule"] = "Cherry";
    const SlotMachine machine(rules);
    // Bet 3 and multiplier 2 make 6. Three from the left pay 8 * 6 = 48, and the last Icon1 behind
    // the gap adds nothing. Five with wild cards among them pay 80 * 6 = 480. Two before a Scatter
    // are too few, and four that don't begin on the first reel don't count.
    struct {
        std::vector<std::string> middleRow;
        double win;
    } cases[] = {
        {{"Icon1", "Icon1", "Icon1", "Icon2", "Icon1"}, 48},
        {{"WildCard", "Icon1", "WildCard", "Icon1", "Icon1"}, 480},
        {{"Icon1", "Icon1", "Scatter", "Icon1", "Icon1"}, 0},
        {{"Icon2", "Icon1", "Icon1", "Icon1", "Icon1"}, 0},
    };
    for (const auto& [middleRow, win] : cases) {
        SlotMachine::Board board;
        for (const auto& symbol : middleRow)
            board.push_back({"Icon9", symbol, "Icon9"});
        const Json spin = machine.describe(board, {.bet = 3, .multiplier = 2});
        EXPECT_EQ(spin["WinValue"], win) << spin["Icons"];
        // Without a win there may be no first line to look at.
        if (win > 0)
            EXPECT_EQ(spin["WinningLines"][0]["PayRule"], "Cherry");
    }
}

TEST(SlotMachine, hasBlanksBetweenTheSymbolsOfMechanicalReels) {
    host::SlotMachines machines(catalogue());
    const auto& machine = machines["vintagesevens"];
    SlotMachine::Random random(1);
    for (int attempt = 0; attempt < 50; ++attempt) {
        const Json icons = machine.spin({.bet = 1}, random)["Icons"];
        // With three reels, cell + 3 lies right below, and exactly one of the two must be blank.
        // Adding on the left ends the loop before the last row without subtracting from an
        // unsigned size.
        for (std::size_t cell = 0; cell + 3 < icons.size(); ++cell)
            EXPECT_NE(icons[cell]["Name"] == "Blank", icons[cell + 3]["Name"] == "Blank") << icons;
    }
}

TEST(SlotMachine, paysOneSymbolWhereverItStandsOnALine) {
    Json rules = catalogue()["every_game"];
    rules["Lines"] = {{1, 1, 1, 1, 1}};
    rules["Anywhere"] = "Icon1";
    rules["Symbols"]["Icon1"]["Pays"] = {2, 5, 50};
    const SlotMachine machine(rules);
    // Two of Icon1 pay 5 and three pay 50, with gaps or without. In the third case three of Icon2
    // are worth 8 and two of Icon1 are worth 5: the line pays the better one, not 13.
    const std::pair<std::vector<std::string>, double> cases[] = {
        {{"Icon2", "Icon1", "Icon3", "Icon3", "Icon1"}, 5},
        {{"Icon1", "Icon3", "Icon1", "Icon1", "Icon3"}, 50},
        {{"Icon2", "Icon2", "Icon2", "Icon1", "Icon1"}, 8},
        {{"Icon2", "Icon3", "Icon2", "Icon3", "Icon2"}, 0},
    };
    for (const auto& [middleRow, win] : cases) {
        SlotMachine::Board board;
        // Icon1 also fills the rows above and below, where it must not count, as no line runs
        // there.
        for (const auto& symbol : middleRow)
            board.push_back({"Icon1", symbol, "Icon1"});
        EXPECT_EQ(machine.describe(board, {.bet = 1})["WinValue"], win) << Json(middleRow);
    }
}

TEST(SlotMachine, takesSymbolsAwayInFreeRounds) {
    Json entries = catalogue();
    // Null takes the symbol away, but only in the part for free rounds.
    entries["another"] = {{"InFreeRounds", {{"Symbols", {{"Icon1", nullptr}}}}}};
    host::SlotMachines machines(entries);
    SlotMachine::Random random(1);
    for (const bool isFree : {false, true}) {
        int found = 0;
        for (int spin = 0; spin < 100; ++spin) {
            const Json icons = machines["another"].spin({.bet = 1, .isFree = isFree}, random)["Icons"];
            for (const Json& icon : icons)
                found += icon["Name"].get<std::string>().ends_with("Icon1");
        }
        // Checks both ways: paid spins must show Icon1 at least once, or its absence from the free
        // ones would prove nothing.
        EXPECT_EQ(found == 0, isFree);
    }
}
