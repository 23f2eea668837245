#include "Classes/App/ActivePlayerService.h"

#include "Classes/Model/ZuvPlayer.h"
#include "Engine/Base/Unfinished.h"

ActivePlayerService::ActivePlayerService() = default;

ActivePlayerService::~ActivePlayerService() = default;

ZuvPlayer* ActivePlayerService::getActivePlayer() const {
    return activePlayer;
}

long long ActivePlayerService::getPremiumTurboBonusDurationInSeconds() const {
    UNFINISHED("the countdown of the turbo bonus");
    return 0;
}

long long ActivePlayerService::getPremiumXPRationDurationInSeconds() const {
    UNFINISHED("the countdown of the premium XP");
    return 0;
}
