#include "Classes/Features/VIPStatus/VIPStatusController.h"

#include "Engine/Base/Unfinished.h"

bool VIPStatusController::isVIPStatusActive() const {
    UNFINISHED("the VIP status");
    return false;
}

long long VIPStatusController::getVIPSecondsLeft() const {
    UNFINISHED("the VIP status");
    return 0;
}

bool VIPStatusController::shouldShowWelcomeMessage() const {
    UNFINISHED("the VIP status");
    return false;
}

void VIPStatusController::welcomeMessageWasShown() {
    UNFINISHED("the VIP status");
}

bool VIPStatusController::hasPendingPopups() const {
    UNFINISHED("the VIP status");
    return false;
}

bool VIPStatusController::getEnabledPendingPopups() const {
    UNFINISHED("the VIP status");
    return true;
}

void VIPStatusController::setEnabledPendingPopups(bool) {
    UNFINISHED("the VIP status");
}

void VIPStatusController::showExtentionPopupIfNeedTo() {
    UNFINISHED("the VIP status");
}

void VIPStatusController::clearPendingPoup() {
    UNFINISHED("the VIP status");
}

bool VIPStatusController::shouldShowFreeCoinsTicker() const {
    UNFINISHED("the VIP status");
    return false;
}

engine::Array* VIPStatusController::getVIPTickers() const {
    UNFINISHED("the VIP status");
    return nullptr;
}

bool VIPStatusController::isPaidExtentionMessage(const EventMessage*) const {
    UNFINISHED("the VIP status");
    return false;
}

Product* VIPStatusController::getProduct(const EventMessage*) const {
    UNFINISHED("the VIP status");
    return nullptr;
}
