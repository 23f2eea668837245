#include "Classes/Features/VIPStatus/VIPStatusController.h"

#include "Engine/Base/Unfinished.h"

bool VIPStatusController::isVIPStatusActive() const {
    UNFINISHED("the VIP status");
    return false;
}

bool VIPStatusController::shouldShowWelcomeMessage() const {
    UNFINISHED("the VIP status");
    return false;
}

void VIPStatusController::setEnabledPendingPopups(bool) {
    UNFINISHED("the VIP status");
}
