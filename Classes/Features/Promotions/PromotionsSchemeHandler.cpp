#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"

#include "Engine/Base/Unfinished.h"

void PromotionsSchemeHandler::enablePendingEvents() {
    UNFINISHED("promotion links");
}

void PromotionsSchemeHandler::disablePendingEvents() {
    UNFINISHED("promotion links");
}

void PromotionsSchemeHandler::checkForNextPendingCoupon() {
    UNFINISHED("promotion links");
}

void PromotionsSchemeHandler::checkForNextPendingGifts() {
    UNFINISHED("promotion links");
}
