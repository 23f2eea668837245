/*
 * Checks what a round may cost and how bets are rounded, moved and refused. The tests set limits,
 * the player or features on the PlayedGame fixture, mostly before open(), then change the stake
 * through the engine and compare bets, costs and the events that heard() returns. With ten lines a
 * bet of 20 costs 200, which is where the tests of the features start from.
 */
#include "Tests/Classes/Play/PlayedGame.h"

#include "Classes/Model/Games/PayTableItem.h"

using MF_State = GameplayEngine::MF_State;

TEST(Stake, betsAreTidyNumbers) {
    // Bets go down to a tidy number, 12345 to 12300 and 7 to 5, but 0.7 goes up to 1 rather than
    // to nothing.
    const struct {
        double bet, rounded;
    } cases[] = {{0.7, 1}, {4.9, 4}, {7, 5}, {100, 100}, {101, 100}, {999, 990}, {1001, 1000}, {12345, 12300}};
    for (const auto& [bet, rounded] : cases)
        EXPECT_EQ(Stake::calculateRoundedBet(bet), rounded) << bet;
}

TEST_F(PlayedGame, betsStayWithinWhatThePlayerMayStake) {
    open();
    EXPECT_EQ(engine->getMaxTotalBet(), 1000);
    engine->raiseBet();
    EXPECT_FALSE(engine->isMaxBet());
    engine->raiseBet();
    EXPECT_EQ(engine->getTotalBet(), 1000);
    EXPECT_TRUE(engine->isMaxBet());
    // Empties the list of events, so that the next check sees only the answer to the raise that is
    // refused.
    heard();
    engine->raiseBet();
    EXPECT_EQ(heard(), "REACHED_MAX_TOTAL_BET");
    // This brings the total below its limit, so now it's the bet of 100 itself that can't grow.
    engine->decNumOfCards();
    engine->raiseBet();
    EXPECT_EQ(heard(), "REACHED_MAX_BET");
    EXPECT_EQ(engine->getCurrentBet(), 100);
    scene->lowestBet = 10;
    for (int time = 0; time < 6; ++time)
        engine->lowerBet();
    EXPECT_EQ(engine->getCurrentBet(), 10) << "the game allows no less";
    EXPECT_TRUE(engine->isLowestBet());
    // Ten isn't the first in the list of bets, so it was lowestBet that ended the six steps down.
    EXPECT_EQ(engine->getIndexForBet(10), 2);
}

TEST_F(PlayedGame, linesOfGivenRoundsFitTheGame) {
    visitedBefore(R"({"ScatterCredits": 5, "PlayerZoneData": {"LastBet": 5, "LastBetLines": 25}})");
    open();
    // Only the count of lines is cut, from 25 to the game's ten; the bet of 5 stays.
    EXPECT_EQ(engine->getCurrentBet(), 5);
    EXPECT_EQ(engine->getLines(), 10);
}

TEST_F(PlayedGame, thePlayersOwnBetsCountInTheSecondGeneration) {
    locator->getGamesModel()->getGamesBundle()->getEconomyProfile()->setEconomyVersion(2);
    locator->getActivePlayerService()->updateActivePlayer(
        PlayerParser::parse(R"({"Player": {"UserId": 4, "Rank": "2", "Credits": 10000, "DefaultTotalBet": 270,
                                           "BetOptions": [10, 25, 300]}})"),
        false);
    open();
    // The default total of 270 over ten lines is 27 a line, which is 2 away from 25 and 17 away
    // from 10.
    EXPECT_EQ(engine->getCurrentBet(), 25) << "the nearest one to 27";
    engine->raiseBet();
    EXPECT_EQ(engine->getTotalBet(), 3000) << "whatever the level";
    EXPECT_TRUE(engine->isMaxBet());
    locator->getActivePlayerService()->getActivePlayer()->setBetOptions(
        engine::Array::create({engine::CCNumber::create(400.0)}));
    heard();
    engine->updateBetsRange();
    EXPECT_THAT(scene->heard, testing::Contains("TOTAL_BET_UPDATED")) << "the bar tells what the next round costs";
    EXPECT_EQ(engine->getTotalBet(), 4000);
}

TEST_F(PlayedGame, paidReelsArePricedTogether) {
    open();
    auto* items = engine::Array::create();
    for (const auto& [name, value] : {std::pair("1", 2), {"1,2", 4}, {"0,1,2", 60}}) {
        auto* item = PayTableItem::create();
        item->setItem(engine::String::create("Price"));
        item->setName(engine::String::create(name));
        item->setValue(value);
        items->addObject(item);
    }
    auto* reels = engine->getUserActivatedFeatures()->getWildReels();
    reels->setPayTable(items, engine::String::create("Price"));
    EXPECT_TRUE(reels->setReelActive(1, true));
    EXPECT_TRUE(reels->setReelActive(2, true));
    // Reels 1 and 2 together have a price of their own, 4 bets, so the round costs 200 + 80 = 280.
    EXPECT_EQ(engine->getRoundCost(), 20 * 10 + 20 * 4);
    heard();
    // Reel 0 would make it 20 * 10 + 20 * 60 = 1400, so the call fails and the other two reels
    // stay as they were.
    EXPECT_FALSE(reels->setReelActive(0, true)) << "1400 is too much";
    EXPECT_EQ(heard(), "REACHED_MAX_TOTAL_COST");
    EXPECT_THAT(reels->getActiveReels(), testing::ElementsAre(1, 2));

    session->getGameZone()->getZoneData()->setMaxTotalCost(250);
    {
        // The scope ends the lock before the last check: 50 * 10 = 500 is over the limit of 250,
        // and the bet falls back to 20.
        const auto outer = reels->lockCostReporting();
        EXPECT_TRUE(reels->setReelActive(1, false));
        EXPECT_EQ(engine->getCurrentBet(), 20);
        engine->getStake().setCurrentBet(50);
    }
    EXPECT_EQ(engine->getCurrentBet(), 20) << "what the game allows with features";
}

TEST_F(PlayedGame, theMultiplierCostsWhileThePlayerWantsIt) {
    session->getGameZone()->getZoneData()->setMultiplierReelFeature(true);
    session->getGameZone()->getZoneData()->setPlayerActivatedFeatureGameBetMultiplier(1.5);
    settings->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(
                            R"({"Features": {"Multiplier_Feature": {"IsImplemented": "true"}}})"),
                        "General");
    open();
    engine->initMultiplierFeatureIfNeedTo();
    EXPECT_TRUE(engine->MF_isActivatedByPlayer());
    // A factor of 1.5 would make 300 of the 200, but the extra is at least the bet itself.
    EXPECT_EQ(engine->getRoundCost(), 400) << "at least as much as the bet";
    EXPECT_EQ(engine->MF_getMultiplier(), 1);
    spin(R"({"GameBetMultiplier": 2, "RoundMultiplier": 3, "Data": {"PlayerActivatedFeature": true}})");
    EXPECT_EQ(balance(), 9600);
    // The 3 comes from RoundMultiplier; GameBetMultiplier differs from it here to tell them apart.
    EXPECT_EQ(engine->MF_getMultiplier(), 3);
    // What the player has switched off must stay off when the feature is set up again, so the cost
    // is back at 200.
    engine->MF_setCurrentState(MF_State::Deactivated);
    engine->initMultiplierFeatureIfNeedTo();  // the scene comes back from a bonus
    EXPECT_EQ(engine->getRoundCost(), 200);
}
