/*
 * Tests the slot machine's special features one by one. A sample adds the rules of one feature to
 * the common game, and both tests run for each sample, whose name is also that of the feature and
 * the wish for it. One test wishes for the feature and expects no refusal. The other plays paid
 * and free rounds and compares the total win with the wins that the answer lists. The machine
 * itself is constant; what lasts from spin to spin lies in the memory and the random numbers.
 */
#include "Host/Server/SlotFeatures.h"

#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"

using host::SlotMachine;
using Json = SlotMachine::Json;

namespace {

/// What a game adds to every game's entry for each of them.
const char* const samples = R"({
    "ChangingCells": {"Features": {"ChangingCells": {"Trigger": "WildCard", "Count": [2, 4], "Stays": 2,
                                                     "OriginKey": "FeatureOrigination"}}},
    "Brooms": {"Features": {"Brooms": {"Kind": "ChangingCells", "Pair": ["Icon1", "Icon2"], "Count": 3,
                                       "TriggerKey": "HorizontalMatchingPairIcons"}}},
    "Mystery": {"Features": {"Mystery": {"Kind": "ChangingCells", "Chance": 0.2, "Count": [5, 8], "Into": "Drawn",
                                         "ShowsNew": true, "Marks": {"Data": {"PreviousSymbol": "Mystery"}}}}},
    "ExpandingWilds": {"Features": {"ExpandingWilds": {"Reels": "All"}}},
    "WildReels": {"Features": {"WildReels": {"Tells": "ScatterChangingWildReel"}}},
    "NextWildReel": {"Features": {"NextWildReel": {"After": "Icon9"}}},
    "BoughtWildReels": {"Features": {"BoughtWildReels": {"Item": "Reels"}},
                        "PayTable": [{"Item": "Reels", "Name": "13", "Value": 40}]},
    "StickyRespins": {"Symbols": {"Coin": {"Weight": 3, "Reels": [1, 2, 3, 4]}},
                      "Features": {"StickyRespins": {"Symbols": "Coin", "Needed": 3, "Rounds": 3, "Renews": true,
                                                     "Multipliers": {"1": 5, "5": 1}}}},
    "WalkingWild": {"Features": {"WalkingWild": {"Symbol": "WildCard", "Rounds": [2, 5]}}},
    "Cascade": {"Features": {"Cascade": {}}},
    "SymbolShifts": {"Features": {"SymbolShifts": {"From": [3, 4], "Count": [1, 3], "Chance": 0.3}}},
    "Kisses": {"Features": {"Kisses": {"Pair": ["Icon1", "Icon2"], "Multipliers": {"2": 3, "5": 1}}}},
    "SpecialSymbols": {"Symbols": {"Arrow": {"Weight": 2}},
                       "Features": {"SpecialSymbols": {"Symbols": "Arrow", "Rewards": [
                           {"RewardType": "TotalBetMultiplier", "RewardValue": 3},
                           {"RewardType": "ExtraScatterRounds", "RewardValue": 2}]}}},
    "Fortune": {"Symbols": {"Lamp": {"Weight": 2}},
                "Features": {"Fortune": {"Symbol": "Lamp", "Needed": 2, "Rewards": [
                    {"Type": "TotalBetMultiplier", "Value": 10}, {"Type": "Scatter", "Value": 5}]}}},
    "Pots": {"Features": {"Pots": {"Symbol": "Icon3", "Multipliers": {"2": 1, "4": 1}, "PotsInFreeRounds": 3}}},
    "CollectedScatters": {"Features": {"FreeRounds": null, "CollectedScatters": {"Needed": 8, "Rounds": 6}},
                          "Symbols": {"Scatter": {"Feature": null}}},
    "CountedSymbols": {"Features": {"CountedSymbols": {"Symbol": "Icon2", "Needed": 5, "Rounds": 2}}},
    "GrowingMultiplier": {"Features": {"GrowingMultiplier": {"Symbol": "Icon4", "Most": 7}}},
    "AlternatingModes": {"Features": {"AlternatingModes": {"Modes": ["Heaven", "Hell"], "Reel": 2}}},
    "Collection": {"Features": {"Collection": {"Items": {"Gold": {"Symbol": "Icon1", "Count": 3}}, "Share": 3}}},
    "Race": {"Symbols": {"Hurdle": {"Weight": 5}},
             "Features": {"Race": {"Symbol": "Icon4", "Riders": 5, "Length": 12, "Places": [10, 5, 2],
                                   "Hurdle": "Hurdle", "OnHurdles": 0.5}}},
    "SplitSymbols": {"Symbols": {"Split": {"Weight": 2}}, "Features": {"SplitSymbols": {"Symbol": "Split"}}},
    "Unlocks": {"Symbols": {"Trophy": {"Weight": 1}}, "Features": {"Unlocks": {"Symbol": "Trophy", "Most": 10}}},
    "ChangingSymbols": {"Symbols": {"Book": {"Weight": 1}},
                        "Features": {"ChangingSymbols": {"Symbol": "Book", "Into": {"Icon1": "Icon4", "Icon2": "Icon5"}}}}
})";

struct SlotFeatures : testing::TestWithParam<std::string> {
    // Static, because it runs while the members are still being set up.
    static SlotMachine makeMachine(const std::string& sample) {
        SlotMachine::Entry entry = host::readCatalogue("Content/Server/SlotMachines")["every_game"];
        // A merge patch joins objects, replaces lists as a whole and takes away what is null. So
        // the sample for CollectedScatters drops the common FreeRounds by giving null for it.
        entry.merge_patch(SlotMachine::Entry::parse(samples)[sample]);
        return SlotMachine(entry);
    }
    // Each spin bets 10 on 20 lines, 200 in total, and a free one has a multiplier of 2. The
    // memory goes in by its address, so what a feature has gathered in one spin is there in the
    // next.
    Json spin(const std::string& wish = "", bool isFree = false, long long freeRoundsLeft = 0) {
        return machine.spin({.bet = 10,
                             .lines = lines,
                             .multiplier = isFree ? 2 : 1,
                             .isFree = isFree,
                             .freeRoundsLeft = freeRoundsLeft,
                             .wish = wish,
                             .memory = &memory},
                            random);
    }

    static constexpr int lines = 20;
    // Must stand before the memory, which is made from it.
    const SlotMachine machine = makeMachine(GetParam());
    // The fixed seed brings a failure again with the same draws.
    SlotMachine::Random random{3};
    Json memory = machine.getFirstMemory();
};

double sumOf(const Json& list, const char* key) {
    double sum = 0;
    // An entry without the key adds nothing.
    for (const auto& one : list)
        sum += one.value(key, 0.0);
    return sum;
}

/// By lines and by symbols and draws with a reward of their own; coins that stay pay once they have spun again.
double toldBy(const Json& answer, double totalBet, const std::string& feature) {
    // With several states the whole win is the sum of theirs. Lines and rewards outside them
    // aren't added, or they would count twice.
    if (answer.contains("MatrixStates"))
        return sumOf(answer["MatrixStates"], "WinValue");
    // These rewards are counted in total bets: an Arrow worth 3 adds 3 * 200 = 600 to what the
    // lines pay.
    double bets = 0;
    for (const auto& icon : answer["Icons"])
        if (icon.value("RewardType", "") == "TotalBetMultiplier" && feature != "StickyRespins")
            bets += icon["RewardValue"].get<double>();
    // A constant Json must not be indexed with a key it lacks, so the key is looked for first.
    if (answer.contains("Data") && answer["Data"].value("RivivUzEdovedoRewardType", "") == "TotalBetMultiplier")
        bets += answer["Data"]["RivivUzEdovedoRewardValue"].get<double>();
    return sumOf(answer["WinningLines"], "WinValue") + bets * totalBet;
}

}  // namespace

TEST_P(SlotFeatures, comeWheneverADeveloperWishesForThem) {
    const std::string feature = GetParam();
    const bool isFree = machine.comesInFreeRoundsOnly(feature);
    // All attempts share one memory, so the wish must also come true when earlier spins have left
    // something there.
    for (int attempt = 0; attempt < 30; ++attempt) {
        // For a feature of free rounds, the wish in a paid spin has to bring such rounds; only the
        // next spin, a free one, must show the feature itself.
        if (isFree)
            EXPECT_GT(spin(feature)["ScatterFreeGames"], 0) << "in which it comes";
        const Json answer = spin(feature, isFree, 3);
        EXPECT_FALSE(answer.contains("FailedWish")) << answer;
    }
}

TEST_P(SlotFeatures, payWhatTheyTell) {
    for (int round = 0; round < 200; ++round) {
        // Four paid spins and four free ones by turns. Rounds 4 to 7 are free with 3, 2, 1 and 0
        // left, so a feature that lasts for several rounds also meets the final one.
        const bool isFree = round % 8 > 3;
        // Every fifth spin has the wish. As 5 and 8 share no factor, it falls on each place in the
        // turn of eight: rounds 0, 5, 10 and 15 are places 0, 5, 2 and 7.
        const Json answer = spin(round % 5 == 0 ? GetParam() : "", isFree, isFree ? 7 - round % 8 : 0);
        ASSERT_EQ(answer["WinValue"], toldBy(answer, 10 * lines, GetParam())) << answer;
    }
}

// A sample's name becomes part of the test's name, so it must be unique and made of letters,
// digits and underscores. A sample added above is tested without a further step.
INSTANTIATE_TEST_SUITE_P(OfSamples, SlotFeatures, testing::ValuesIn([] {
                             std::vector<std::string> names;
                             // Kept in a variable, because items() only refers to it and a
                             // temporary could be gone before the loop begins.
                             const Json entries = Json::parse(samples);
                             for (const auto& [name, entry] : entries.items())
                                 names.push_back(name);
                             return names;
                         }()),
                         [](const auto& sample) { return sample.param; });
