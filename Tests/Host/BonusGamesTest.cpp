/*
 * Plays bonus games step by step and checks what each move pays. BonusGames draws a game from a
 * catalogue and a seed, and from then on the whole state lies in the JSON array of steps, which
 * the static functions read and change. play gives no value for a move it refuses and 0 for one
 * that is taken but pays nothing, a difference the tests rely on. A later step depends on the ones
 * before it, such as on the lives they gave, so moves have to come in order.
 */
#include "Host/Server/BonusGames.h"

#include <gtest/gtest.h>

#include <set>

using host::BonusGames;

TEST(BonusGames, payWhatWasDecidedInItsTurn) {
    // A weight of 0 keeps option 2 of the first step from being drawn, which leaves two lives. In
    // the other games Repeat is either a number of steps or a range from which begin draws.
    const auto catalogue = BonusGames::Json::parse(R"({"picks": [
        {"Decision": "Pick", "Options": [{"Id": 1, "RewardType": "Selection", "RewardValue": 2},
                                         {"Id": 2, "RewardType": "Selection", "RewardValue": 3, "Weight": 0}]},
        {"Decision": "Row", "Options": [{"Id": 3, "RewardType": "Strike", "RewardValue": 9},
                                        {"Id": 4, "RewardType": "Multiplier", "RewardValue": 5}]},
        {"Decision": "Result", "Options": [{"Id": 5, "RewardType": "Multiplier", "RewardValue": 7}]}],
        "rolls": [{"Decision": "Result", "Options": []}, {"Repeat": 4, "Decision": "Result", "Options": []}],
        "spins": [{"Repeat": [2, 4], "Decision": "Pick", "Options": [{"Id": 1, "RewardType": "Multiplier"}]}]})");
    BonusGames games(catalogue, 1);
    EXPECT_EQ(games.getOptions("picks").size(), 3U);
    // Four repeated steps and the single one before them.
    EXPECT_EQ(games.getOptions("rolls").size(), 5U);
    // For a range the options are listed for the longest game, while begin may make it shorter.
    EXPECT_EQ(games.getOptions("spins").size(), 4U);
    std::set<std::size_t> counts;
    // Fifty games are enough for this seed to show each length from 2 to 4.
    for (int i = 0; i < 50; ++i)
        counts.insert(games.begin("spins").size());
    EXPECT_EQ(counts, (std::set<std::size_t>{2, 3, 4}));
    EXPECT_TRUE(games.begin("no such game").empty());
    auto steps = games.begin("picks");

    EXPECT_FALSE(BonusGames::play(steps, 0, 2));  // the other one was drawn
    EXPECT_EQ(BonusGames::play(steps, 0, 1), 0);  // lives pay nothing
    // A step that is decided can't be played again.
    EXPECT_FALSE(BonusGames::play(steps, 0, 1));
    EXPECT_FALSE(BonusGames::isOver(steps));
    // The Ids are read from the steps, as the test doesn't presume in which order the row was laid
    // out.
    const long long first = steps[1]["Options"][0]["Id"], second = steps[1]["Options"][1]["Id"];
    EXPECT_FALSE(BonusGames::play(steps, 1, second));
    // One of them is the strike, which costs a life and pays nothing: its 9 would make the sum 14.
    EXPECT_EQ(*BonusGames::play(steps, 1, first) + *BonusGames::play(steps, 1, second), 5);
    EXPECT_FALSE(BonusGames::isOver(steps));
    EXPECT_EQ(BonusGames::play(steps, 2, 5), 7);
    EXPECT_TRUE(BonusGames::isOver(steps));
    EXPECT_FALSE(BonusGames::play(steps, 2, 5));
    // There is no step 3, and a place past the end is refused like any wrong move.
    EXPECT_FALSE(BonusGames::play(steps, 3, 5));

    steps[0]["Selected"]["RewardValue"] = 1;  // the strike takes the only life
    // Opens the last step again, so that just the lost life can have ended the game.
    steps[2]["Selected"]["IsSelected"] = false;
    EXPECT_TRUE(BonusGames::isOver(steps));
}

TEST(BonusGames, payTheOfferThatThePlayerTakes) {
    const auto catalogue = BonusGames::Json::parse(R"({"offers": [
        {"Decision": "Offer", "Announced": [], "Options": [{"Id": 1, "RewardType": "Multiplier", "RewardValue": 30}]},
        {"Decision": "Offer", "Options": [{"Id": 2, "RewardType": "Multiplier", "RewardValue": 20}]},
        {"Decision": "Offer", "Options": [{"Id": 3, "RewardType": "Multiplier", "RewardValue": 50}]}]})");
    BonusGames games(catalogue, 1);
    // The first step has a list of its own under Announced, here an empty one, and that is shown
    // in place of its options.
    EXPECT_TRUE(games.getOptions("offers")[0].empty());
    auto steps = games.begin("offers");
    // There is nothing to take before the first offer has been opened.
    EXPECT_FALSE(BonusGames::play(steps, 0, BonusGames::takenOffer));
    EXPECT_EQ(BonusGames::play(steps, 0, 1), 30);
    EXPECT_FALSE(BonusGames::hasTakenOffer(steps));
    // The steps are plain data, so a copy lets the game go on in two ways.
    auto taken = steps;
    // Pays 0 because the 30 was already paid when the offer was opened.
    EXPECT_EQ(BonusGames::play(taken, 1, BonusGames::takenOffer), 0);
    EXPECT_TRUE(BonusGames::isOver(taken));
    // Opening the next offer gives up the last one, so the move pays the difference: 20 - 30 =
    // -10. The third then pays 50 - 20 = 30, and all three add up to the 50 that counts in the
    // end.
    EXPECT_EQ(BonusGames::play(steps, 1, 2), -10);
    EXPECT_FALSE(BonusGames::isOver(steps));
    EXPECT_TRUE(BonusGames::hasTakenOffer(steps));  // if nothing more comes
    EXPECT_EQ(BonusGames::play(steps, 2, 3), 30);
    EXPECT_TRUE(BonusGames::isOver(steps));
    EXPECT_FALSE(BonusGames::hasTakenOffer(steps));
}

TEST(BonusGames, turnCardsUntilThreeAreAlike) {
    const auto catalogue = BonusGames::Json::parse(R"({"cards": [
        {"Decision": "Groups", "Options": [{"Name": "A", "RewardType": "Scatter", "RewardValue": 5}]},
        {"Decision": "Groups", "Options": [{"Name": "A", "RewardType": "Multiplier", "RewardValue": 40}]}]})");
    auto steps = BonusGames(catalogue, 1).begin("cards");
    // For Groups the last argument is the place of a card instead of an Id. With A as the only
    // name any three cards are alike, and the third one brings the prize, here free rounds in
    // place of money.
    for (int place = 0; place < 3; ++place) {
        EXPECT_EQ(BonusGames::getFreeRounds(steps).count, 0);
        EXPECT_EQ(BonusGames::play(steps, 0, place), 0);
    }
    EXPECT_EQ(BonusGames::getFreeRounds(steps).count, 5);
    EXPECT_FALSE(BonusGames::isOver(steps));
    // The second step starts its own count of cards, so two of them still pay nothing.
    EXPECT_EQ(*BonusGames::play(steps, 1, 0) + *BonusGames::play(steps, 1, 1), 0);
    EXPECT_EQ(BonusGames::play(steps, 1, 2), 40);
    EXPECT_TRUE(BonusGames::isOver(steps));
}

TEST(BonusGames, openShellsForAPickEach) {
    // Written out rather than drawn, with IsSelected marking the pick that begin would have
    // chosen.
    auto steps = BonusGames::Json::parse(R"([
        {"Decision": "Pick", "Options": [{"Id": 1, "RewardType": "Selection", "RewardValue": 1, "IsSelected": true}]},
        {"Decision": "Shells", "Options": [{"Id": 2, "RewardType": "ExtraSelection", "RewardValue": 1},
                                           {"Id": 3, "RewardType": "Multiplier", "RewardValue": 6},
                                           {"Id": 4, "RewardType": "AllPicks", "RewardValue": 0},
                                           {"Id": 5, "RewardType": "Multiplier", "RewardValue": 8}]}])");
    BonusGames::play(steps, 0, 1);
    // Uses up the only pick and gives one back, so the game goes on for one more shell.
    BonusGames::play(steps, 1, 2);
    EXPECT_FALSE(BonusGames::isOver(steps));
    EXPECT_EQ(BonusGames::play(steps, 1, 3), 6);
    EXPECT_TRUE(BonusGames::isOver(steps));
    // Opens what is still closed and pays for it in one sum. That is 8, since the 6 was paid
    // before.
    EXPECT_EQ(BonusGames::play(steps, 1, 4), 8) << "and all that is left";
}

TEST(BonusGames, goOnAfterLostPicks) {
    const auto catalogue = BonusGames::Json::parse(R"({"picks": [
        {"Decision": "Pick", "Options": [{"Id": 1, "RewardType": "Selection", "RewardValue": 1}]},
        {"Decision": "Row", "Options": [{"Id": 2, "RewardType": "Multiplier", "RewardValue": 5},
                                        {"Id": 3, "RewardType": "Multiplier", "RewardValue": 5}]},
        {"Decision": "Result", "Options": [{"Id": 4, "RewardType": "Multiplier", "RewardValue": 7}]}]})");
    auto steps = BonusGames(catalogue, 1).begin("picks");
    const long long second = steps[1]["Options"][1]["Id"];
    // A refusal must leave the steps before it untouched, or the 10 below would come out smaller.
    EXPECT_FALSE(BonusGames::playUpTo(steps, 1, 4)) << "it isn't there";
    EXPECT_FALSE(BonusGames::playUpTo(steps, 3, 4));
    // Plays the first step, which pays nothing, and then both options of the row, 5 + 5.
    EXPECT_EQ(BonusGames::playUpTo(steps, 1, second), 10) << "with the pick before";
    // Unlike play, a repeated call isn't refused. It gives 0, as nothing was left to play.
    EXPECT_EQ(BonusGames::playUpTo(steps, 1, second), 0) << "its answer was lost";
    EXPECT_FALSE(BonusGames::isOver(steps));
    EXPECT_EQ(BonusGames::playUpTo(steps, 2, 4), 7);
    EXPECT_TRUE(BonusGames::isOver(steps));
}

TEST(BonusGames, finishWhatThePlayerHasLeft) {
    const auto catalogue = BonusGames::Json::parse(R"({
        "picks": [{"Decision": "Pick", "Options": [{"Id": 1, "RewardType": "Selection", "RewardValue": 2}]},
                  {"Decision": "Row", "Options": [{"Id": 2, "RewardType": "Multiplier", "RewardValue": 5},
                                                  {"Id": 3, "RewardType": "Multiplier", "RewardValue": 4}]},
                  {"Decision": "Result", "Options": [{"Id": 4, "RewardType": "GameOver", "RewardValue": 0}]},
                  {"Decision": "Result", "Options": [{"Id": 5, "RewardType": "Multiplier", "RewardValue": 90}]}],
        "offers": [{"Decision": "Offer", "Options": [{"Id": 1, "RewardType": "Multiplier", "RewardValue": 30}]},
                   {"Decision": "Offer", "Options": [{"Id": 2, "RewardType": "Multiplier", "RewardValue": 20}]}],
        "cards": [{"Decision": "Groups", "Options": [{"Name": "A", "RewardType": "Scatter", "RewardValue": 5}]}]})");
    const struct {
        const char* game;
        // The steps are played with Ids 1, 2 and so on, which fits the single options that these
        // games have there.
        int played;  // steps
        // The picks give 5 + 4 = 9 and stop at GameOver, before the 90. A first pick pays nothing,
        // so it leaves the same 9. An untouched round of offers ends with the first, 30, and once
        // that is open nothing more is due.
        double left;
    } cases[] = {{"picks", 0, 9},  {"picks", 1, 9},  {"offers", 0, 30},
                 {"offers", 1, 0}, {"offers", 2, 0}, {"cards", 0, 0}};
    for (const auto& [game, played, left] : cases) {
        auto steps = BonusGames(catalogue, 1).begin(game);
        for (int step = 0; step < played; ++step)
            EXPECT_TRUE(BonusGames::play(steps, static_cast<std::size_t>(step), step + 1));
        EXPECT_EQ(BonusGames::finish(steps), left) << game << played;
        // Finishing twice mustn't pay twice.
        EXPECT_EQ(BonusGames::finish(steps), 0) << game << played;
        // Free rounds are no money, so the cards leave 0 and still bring 5 rounds.
        EXPECT_EQ(BonusGames::getFreeRounds(steps).count, std::string_view(game) == "cards" ? 5 : 0);
    }
    // A null value stands for a player without a game.
    auto none = BonusGames::Json();
    EXPECT_EQ(BonusGames::finish(none), 0);
}

// Lets finish play whole games whose steps are written out by hand. Nothing is left to chance, and
// the options are opened in the order in which they stand.
TEST(BonusGames, countWhatTheStepsOfEachKindAreWorth) {
    const auto option = [](int id, const char* reward, double value) {
        return BonusGames::Json{{"Id", id}, {"Name", "Any"}, {"RewardType", reward}, {"RewardValue", value}};
    };
    const auto step = [](const char* decision, const std::vector<BonusGames::Json>& options,
                         BonusGames::Json more = {}) {
        BonusGames::Json all = {{"Decision", decision}, {"Options", options}};
        // Without extras more is null, and merging null would replace the whole step by null, so
        // an empty object goes in.
        all.merge_patch(more.is_null() ? BonusGames::Json::object() : more);
        return all;
    };
    const auto lives = [&](double count) {
        auto chosen = option(1, "Selection", count);
        // Marks the option as the one that begin would have drawn, so these lives count.
        chosen["IsSelected"] = true;
        return step("Pick", {chosen});
    };
    const auto win = [&](int id, double value) { return option(id, "Multiplier", value); };
    // The shells add their multipliers to one: (5 + 10) * (1 + 2 + 1) = 60, and the 2 also counts
    // for the 10 that comes after it. The multiplier at the end takes all before it: (5 + 7) * 4 =
    // 48. The stairs pay the last value instead of the sum, 20 and not 30, and the strike ends
    // them before the 50.
    const struct {
        const char* what;
        // In the unlocked level two picks open LevelUp and the 5, and the next level gives one
        // pick for the 7, which makes 12; without another LevelUp the last level stays shut. Where
        // lives go along, the 5 leaves two of three, LevelUp ends its level at once, before the
        // 100, and the two that are left fetch 1 + 1, so 7.
        BonusGames::Json steps;
        // The repeated round pays 5 + 6 with two picks and 7 with one, 18 in all. On the path,
        // jumps of 2 and 1 lead to the third place, worth 20, and Collect stops there. Of two
        // jumps in one step the first is taken. The consolation of 3 is paid after a strike, but
        // not after a win of 4.
        double win;
    } cases[] = {
        {"one and all multipliers multiply everything, also what comes later",
         {lives(4),
          step("Shells", {option(2, "BonusMultiplier", 2), win(3, 5), option(4, "BonusMultiplier", 1), win(5, 10)})},
         60},
        {"a multiplier at the end",
         {step("Row", {win(1, 5), win(2, 7)}),
          step("Result", {}, {{"Multiplies", "Product"}, {"Selected", win(3, 4)}})},
         48},
        {"the last step of the stairs",
         {lives(1), step("Row", {win(2, 10), win(3, 20), option(4, "Strike", 0), win(5, 50)}, {{"Pays", "Last"}})},
         20},
        {"a level that is unlocked, and one that isn't",
         {step("Stage", {option(1, "Selection", 2)}), step("Stage", {option(2, "LevelUp", 0), win(3, 5), win(4, 100)}),
          step("Stage", {option(5, "Selection", 1)}), step("Stage", {win(6, 7), win(7, 100)}),
          step("Stage", {win(8, 100)})},
         12},
        {"lives that go along with a level",
         {step("Stage", {option(1, "Selection", 3)}),
          step("Stage", {win(2, 5), option(3, "LevelUp", 0), win(4, 100)}, {{"EndsAtOnce", true}}),
          step("Stage", {win(5, 1), win(6, 1), win(7, 100)})},
         7},
        {"a round that is repeated",
         {step("Round", {win(1, 5), win(2, 6), win(3, 100), option(4, "Selection", 2), option(5, "RepeatBonus", 0)}),
          step("Round", {win(1, 7), win(2, 100), option(4, "Selection", 1), option(5, "GameOver", 0)})},
         18},
        {"the place reached on a path",
         {step("Path", {win(1, 5), win(2, 10), win(3, 20), win(4, 40)}),
          step("Jump", {option(1, "Skip", 2), option(2, "Skip", 1)}), step("Jump", {option(1, "Skip", 1)}),
          step("Jump", {option(1, "Collect", 0)}), step("Jump", {option(1, "Skip", 1)})},
         20},
        {"a consolation for the first pick",
         {lives(1), step("Row", {option(2, "Strike", 0), win(3, 9)}), step("Consolation", {win(4, 3)})},
         3},
        {"one that is left over",
         {lives(1), step("Row", {win(2, 4), win(3, 9)}, {{"KeepsLives", true}}), step("Consolation", {win(4, 3)})},
         4},
    };
    for (const auto& [what, steps, expected] : cases) {
        // A copy, because finish changes the steps and the cases are const.
        auto played = steps;
        EXPECT_EQ(BonusGames::finish(played), expected) << what;
        // finish gives what was still due and getWin the whole win. They agree here since nothing
        // was played before.
        EXPECT_EQ(BonusGames::getWin(played), expected) << what;
        EXPECT_TRUE(BonusGames::isOver(played)) << what;
    }
}
