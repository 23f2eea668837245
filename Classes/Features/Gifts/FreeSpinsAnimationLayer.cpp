/*
 * Flies granted free rounds to a duplicate of the gifts' button in an overlay, and then adds them
 * to the requests that wait for the player. init opens the overlay, aims the flight at the
 * duplicate and fades its badge in. When the flight ends, allCoinsArrived merges the lists and
 * schedules closeDelayed, which fades the badge out and leaves.
 */
#include "Classes/Features/Gifts/FreeSpinsAnimationLayer.h"

#include <set>

#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Rect;

bool FreeSpinsAnimationLayer::init(Rect source, Rect destination, double total, engine::Array* rounds,
                                   CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate,
                                   int giftsCount, bool playSound) {
    grantedRounds = rounds;
    openOverlay("Gifts", false);
    if (const auto* original = rootOfOriginal(&HUDController::getGiftsNodeController); original && getDuplicate()) {
        // The original's anchor point, taken in world space, is where the bottom middle of the
        // duplicate is to stand.
        getDuplicate()->setDesiredAnchorPoint({0.5f, 0});
        getDuplicate()->setDesiredPosition(original->convertToWorldSpaceAR({}));
    }
    showDuplicate();
    Rect place = placeOrDuplicate(destination);
    if (getDuplicate())
        place.origin += getDuplicate()->getDestinationOffset();
    if (!init("free_spins", source, place, total, type, delegate, giftsCount, playSound, false, false)) {
        // The overlay is already open here, so a failed start has to close it again.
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

void FreeSpinsAnimationLayer::allCoinsArrived() {
    auto* service = locator()->getActivePlayerService();
    auto* requests = engine::Array::create();
    std::set<std::string> known;  // the server may name all that waits, and not only what has come
    // Either list may be null. Those already pending come first and win over a granted one with
    // the same id: pending A, B and granted B, C give A, B, C.
    for (const auto* part : {service->getPendingRequest(), grantedRounds.getObject()})
        for (auto* request : part ? part->all<PendingRequest>() : std::vector<PendingRequest*>())
            if (known.insert(textOf(request->getRequestId())).second)
                requests->addObject(request);
    service->setPendingRequest(requests);
    scheduleOnce(&FreeSpinsAnimationLayer::closeDelayed, 0.5);
}

void FreeSpinsAnimationLayer::closeDelayed(float) {
    fadeBadge(255, 0);
    closeAndLeave(0);
}
