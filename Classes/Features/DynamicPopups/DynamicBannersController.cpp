#include "Classes/Features/DynamicPopups/DynamicBannersController.h"

#include "Engine/Base/Unfinished.h"

void DynamicBannersController::remove(EventMessage*) {
    UNFINISHED("banners that take turns");
}

EventMessage* DynamicBannersController::getCurrentMessage() const {
    UNFINISHED("banners that take turns");
    return nullptr;
}

engine::Array* DynamicBannersController::getMessagesForLocation(BannerLocation) const {
    UNFINISHED("banners by their place");
    return nullptr;
}
