#include "Classes/Features/Gifts/FreeSpinsAnimationLayer.h"

#include <algorithm>

#include "Classes/Model/Social/PendingRequest.h"

using engine::Rect;

bool FreeSpinsAnimationLayer::init(Rect source, Rect destination, double total, engine::Array* rounds,
                                   CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate,
                                   int giftsCount, bool playSound) {
    grantedRounds = rounds;
    openOverlay("Gifts", false);
    if (const auto* original = rootOfOriginal(&HUDController::getGiftsNodeController); original && getDuplicate()) {
        getDuplicate()->setDesiredAnchorPoint({0.5f, 0});
        getDuplicate()->setDesiredPosition(original->convertToWorldSpaceAR({}));
    }
    showDuplicate();
    Rect place = placeOrDuplicate(destination);
    if (getDuplicate())
        place.origin += getDuplicate()->getDestinationOffset();
    if (!init("free_spins", source, place, total, type, delegate, giftsCount, playSound, false, false)) {
        closeOverlay();
        return false;
    }
    fadeBadge(0, 255);
    return true;
}

void FreeSpinsAnimationLayer::fadeBadge(int from, int to) const {
    if (getElement())
        NodeUtils::fadeAllChildren(getElement()->getBadgeNode(), 0.5f, from, to);
}

static bool contains(const engine::Array* requests, const engine::String* id) {
    const auto requestsWithId = requests->all<PendingRequest>();
    return id && std::ranges::any_of(requestsWithId, [=](const auto* one) { return id->isEqual(one->getRequestId()); });
}

/// The answer that granted the rounds may list all that waits for the player.
void FreeSpinsAnimationLayer::allCoinsArrived() {
    auto* service = locator()->getActivePlayerService();
    auto* requests = engine::Array::create();
    for (const auto* part : {service->getPendingRequest(), grantedRounds.getObject()})
        if (part)
            for (auto* request : part->all<PendingRequest>())
                if (!contains(requests, request->getRequestId()))
                    requests->addObject(request);
    service->setPendingRequest(requests);
    scheduleOnce(&FreeSpinsAnimationLayer::closeDelayed, 0.5);
}

void FreeSpinsAnimationLayer::closeDelayed(float) {
    fadeBadge(255, 0);
    closeAndLeave(0);
}
