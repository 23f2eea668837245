/*
 * Passes the age gate check on to the UNFINISHED macro, keeping no state.
 */
#include "Classes/Utils/SettingsManager.h"

#include "Engine/Base/Unfinished.h"

void SettingsManager::userHasPassedAgeGateCheck() {
    UNFINISHED("the settings store");
}
