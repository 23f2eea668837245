/*
 * Drives the server's punch cards directly, without a client: purchases bring pending punches,
 * punches fill a card, prizes are settled, and a draw brings the next card. The cards keep the
 * state, and describe() writes it into the player's JSON, where the tests read it. settle()
 * measures a prize by the change in credits, so 0 means that nothing was due. Time passes by
 * moving the engine's clock forward.
 */
#include "Host/Server/PunchCards.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Engine/Base/Clock.h"
#include "Host/World.h"

using host::PunchCards;
using Json = PunchCards::Json;

namespace {

enum Prize { Middle = 1, Final, Collection, Combo };

struct SamplePunchCards : testing::Test {
    // Flags beside the programme, such as PendingPunches, are as old as the last call, so call
    // this before reading them. The result refers into player and is no copy.
    const Json& describe() {
        cards.describe(player);
        return player["PunchProgram"];
    }
    const Json& card() { return describe()["ActivePunchCard"]; }
    /// What the prize brings.
    double settle(Prize prize) {
        const double before = player["Credits"];
        cards.settle(prize, player, 1);
        return player["Credits"].get<double>() - before;
    }
    // Ten punches are enough for a drawn card, which starts at 0, and more than enough for the
    // first one, which starts at 3. Both prizes have to be settled before the next draw.
    void fillCard() {
        for (int punch = 0; punch < 10; ++punch)
            cards.punch();
        settle(Middle);
        settle(Final);
    }

    host::World world;
    static constexpr int cardsForCombo = 13;
    PunchCards cards{Json::parse(std::ifstream("Content/Server/punch_program.json")), cardsForCombo, 7};
    Json player = {{"Credits", 0}, {"Rank", "7"}, {"GameRanks", {{{"Rank", "8"}}}}};
};

}  // namespace

TEST_F(SamplePunchCards, purchasesPunchThem) {
    cards.punch();
    EXPECT_EQ(card()["PunchesCompleted"], 3);
    cards.countPurchase(0.99);
    describe();
    EXPECT_FALSE(player["PendingPunches"]);
    // This purchase is worth two punches, which take the card from 3 to 5, where the middle prize
    // falls due. The one for 0.99 brought none.
    cards.countPurchase(4.99);
    describe();
    EXPECT_TRUE(player["PendingPunches"]);
    EXPECT_EQ(settle(Middle), 0);
    cards.punch();
    cards.punch();
    EXPECT_EQ(card()["PunchesCompleted"], 5);
    EXPECT_GT(settle(Middle), 0);
    EXPECT_EQ(settle(Middle), 0);
    EXPECT_FALSE(player["PendingPunches"]);
}

TEST_F(SamplePunchCards, fillTheCollectionThatThePlayerPicks) {
    constexpr int picked = 3;
    const int usual = card()["FinalReward"]["Amount"];
    for (int purchase = 0; purchase < 20; ++purchase)
        cards.countPurchase(19.99);
    fillCard();
    for (int drawn = 0; drawn < 5; ++drawn) {
        ASSERT_TRUE(describe()["IsDrawEligible"]);
        cards.draw(picked);
        ASSERT_EQ(card()["PunchCollectionId"], picked);
        ASSERT_EQ(card()["PunchesCompleted"], 0);
        const int extraPercent = card()["IsSpecial"] ? card()["SpecialCardExtraPercent"].get<int>() : 0;
        EXPECT_EQ(extraPercent > 0, card()["IsSpecial"]);
        // Whole-number arithmetic: a usual amount of 1000 with 25 percent extra gives 1000 * 125 /
        // 100 = 1250, and a card that isn't special keeps 1000.
        EXPECT_EQ(card()["FinalReward"]["Amount"], usual * (100 + extraPercent) / 100);
        fillCard();
    }
    EXPECT_GT(settle(Combo), 0);
    EXPECT_TRUE(describe()["PunchCollections"][2]["IsCompleted"]);
    EXPECT_GT(settle(Collection), 0);
    EXPECT_EQ(player["Rank"], "8");
    EXPECT_EQ(settle(Collection), 0);
}

TEST_F(SamplePunchCards, endWithTheLastOne) {
    int cardsSoFar = 0;
    for (cards.setPendingPunches(1000); describe().contains("ActivePunchCard"); cards.draw(nullptr), ++cardsSoFar) {
        // Ends the test if the programme never runs out of cards.
        ASSERT_LT(cardsSoFar, 20);
        fillCard();
    }
    EXPECT_EQ(cardsSoFar, 13);  // three of the first collection, and two others
    // Thirteen cards take at most 130 of the 1000 punches, yet the rest no longer counts as
    // pending once there is no card to put it on.
    EXPECT_FALSE(player["PendingPunches"]);
    EXPECT_FALSE(describe()["IsDrawEligible"]);
}

TEST_F(SamplePunchCards, areDrawnAnewWhenTheirTimeIsOver) {
    const auto pass = [this](const char* period) {
        // Moves the clock by exactly what is left of the period, so the next description is
        // already in the one that follows.
        engine::Clock::advance(card()["Expiration"][std::string(period) + "SecondsLeft"]);
    };
    const auto periods = [this]() -> const Json& { return card()["Expiration"]; };
    EXPECT_TRUE(periods()["IsInStandard"]);
    pass("Standard");
    EXPECT_TRUE(periods()["IsInExtension"]);
    EXPECT_TRUE(periods()["ShowExtensionAcknowledgment"]);
    cards.acknowledgePeriod();
    EXPECT_FALSE(periods()["ShowExtensionAcknowledgment"]);
    pass("Extension");
    EXPECT_TRUE(periods()["ShowExtensionPurchaseLimitationAcknowledgment"]);
    cards.countPurchase(4.99);
    EXPECT_TRUE(periods()["IsInFinal"]) << "that was the last chance";
    EXPECT_FALSE(describe()["IsDrawEligible"]);
    pass("Final");
    EXPECT_TRUE(periods()["IsExpired"]);
    cards.punch();
    EXPECT_EQ(card()["PunchesCompleted"], 3) << "the punches are for the next card";
    ASSERT_TRUE(describe()["IsDrawEligible"]);
    cards.draw(nullptr);
    EXPECT_TRUE(periods()["IsInStandard"]);
    EXPECT_FALSE(periods()["IsExpired"]);
    EXPECT_EQ(card()["PunchesCompleted"], 0);
}
