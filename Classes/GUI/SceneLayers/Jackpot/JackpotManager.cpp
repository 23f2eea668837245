/*
 * The four calls that steer the polling of jackpots share one marker and keep no state between
 * them.
 */
#include "Classes/GUI/SceneLayers/Jackpot/JackpotManager.h"

#include "Engine/Base/Unfinished.h"

void JackpotManager::pauseJackpotsPolling() {
    UNFINISHED("jackpots");
}

void JackpotManager::resumeJackpotsPolling() {
    UNFINISHED("jackpots");
}

void JackpotManager::startJackpotsPollingForGame(const GameZone*) {
    UNFINISHED("jackpots");
}

void JackpotManager::stopJackpotsPolling() {
    UNFINISHED("jackpots");
}
