/*
 * Replaces the usual stopping order when deadWhite is set: the reels beside the middle one stop
 * together, and the middle one follows after a stretched gap.
 */
#include "Classes/Games/DeveDazaz/DevedazazGeneralPurposeSlotMachineLayer.h"

using Machine = DevedazazGeneralPurposeSlotMachineLayer;

static constexpr int middleReel = 2;

/// Answers whether there were any.
bool Machine::stopReels(std::initializer_list<int> reels) {
    bool areStopping = false;
    for (const int index : reels) {
        auto* reel = reelAt(index);
        if (!reel || reel->getReelToFollow() || reel->isStill() || reel->isStopping())
            continue;
        reel->stopSpinning(getDataSource()->slotMachineGetReelDeceleration(this, index));
        if (getDelegate())
            getDelegate()->slotMachineReelWillStop(this, index);
        areStopping = true;
    }
    return areStopping;
}

void Machine::stopNextReelCallback(float dt) {
    // Needs five reels, since indices up to middleReel + 2 = 4 are used below.
    if (deadWhite == 0 || getReelsCount() <= middleReel + 2)
        return GeneralPurposeSlotMachineLayer::stopNextReelCallback(dt);
    if (!getDataSource())
        return;
    if (reelAt(0)->isGatheringSpeed())  // it would come to rest after the middle one
        return scheduleOnce(&Machine::stopNextReelCallback, 0);
    // The first pass stops the outer reels and schedules another; by then they are still or
    // stopping, so stopReels answers false and the middle one stops. With a factor of 3 and a gap
    // of 0.5, that is 1.5 later.
    if (stopReels({0, 1, middleReel + 1, middleReel + 2}))
        scheduleOnce(&Machine::stopNextReelCallback,
                     deadWhite * getDataSource()->slotMachineGetReelStoppingGap(this, getReelsCount()));
    else
        stopReels({middleReel});
}
