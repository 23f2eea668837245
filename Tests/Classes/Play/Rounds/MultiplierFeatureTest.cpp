/*
 * Checks that a multiplier switched on by the player pauses during a series of free rounds and
 * returns after it, while one that was off stays off.
 */
#include "Tests/Classes/Play/PlayedGame.h"

TEST_F(PlayedGame, aPaidMultiplierComesBackAfterFreeRounds) {
    session->getGameZone()->getZoneData()->setMultiplierReelFeature(true);
    settings->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(
                            R"({"Features": {"Multiplier_Feature": {"IsImplemented": "true"}}})"),
                        "General");
    open();
    for (const bool isPaid : {true, false}) {
        MultiplierFeature multiplier(*engine, engine->getStake());
        if (isPaid)
            multiplier.setCurrentState(MultiplierFeature::State::ActivatedByPlayer);
        // beginSeries() has to come before the free round and endSeries() after the next ordinary
        // one has begun.
        multiplier.beginSeries();
        session->startNewFreeRound();
        multiplier.startRound();
        EXPECT_FALSE(multiplier.isActivated());
        session->startNewRound();
        multiplier.endSeries();
        EXPECT_EQ(multiplier.isActivatedByPlayer(), isPaid);
    }
}
