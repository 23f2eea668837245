/*
 * Runs a slot machine whose reels are driven by speed: it decides when each reel starts, brakes or
 * collapses, while the reels do the moving. Figures come from the data source, and reels report
 * back here to have their news passed to the delegate with their index. A spin goes from run()
 * through brake() to a chain of timed callbacks that stop one reel after another; a collapse goes
 * through the reels in the same staggered way. Each ends with one message once every reel has come
 * to rest.
 */
#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"

#include <algorithm>

using Machine = GeneralPurposeSlotMachineLayer;
using Reel = GeneralPurposeSlotMachineReelLayer;

// A data source that is itself a node lends its own height. With a height of 300 and 3 visible
// items the path is 300 / 3 / 3, about 33 points; the lower bound of 1 avoids a division by zero.
float GeneralPurposeSlotMachineDataSource::slotMachineGetReelCollapseDecelerationPath(Machine* machine, int reel) {
    const auto* node = dynamic_cast<engine::Node*>(this);
    const float height = node ? node->getContentSize().height : slotMachineGetReelOperationalHeight(machine, reel);
    return height / static_cast<float>(std::max(slotMachineGetVisibleItemsNumber(machine, reel), 1)) / 3;
}

bool Machine::init(int count, SlotMachineDelegate* newDelegate, GeneralPurposeSlotMachineDataSource* source) {
    // Both are stored before the base init, so they are in place for anything it calls back.
    delegate = newDelegate;
    dataSource = source;
    return SlotMachineLayer::init(count);
}

// ---- The reels

void Machine::createGUI() {
    SlotMachineLayer::createGUI();
    // Needs the reels, so it comes after the base has built its GUI.
    reloadReelFollowRule();
}

SlotMachineReelLayer* Machine::createReel() {
    auto* reel = Reel::create();
    // The reel asks the machine, which adds the reel's index and passes the question on to its own
    // data source.
    reel->setDataSource(this);
    reel->setDelegate(this);
    return reel;
}

Reel* Machine::reelAt(int reel) const {
    // The cast relies on createReel() making nothing but this class.
    return static_cast<Reel*>(getReel(reel));
}

engine::Rect Machine::constructReelRect(int reel) const {
    engine::Rect place = SlotMachineLayer::constructReelRect(reel);
    auto* self = const_cast<Machine*>(this);
    auto* source = getDataSource();
    if (!source)
        return place;
    if (const float height = source->slotMachineGetReelOperationalHeight(self, reel); height != 0)
        place.size.height = height;
    // Centres the reel before the offset is added: in a machine 400 high, a reel of 300 starts at
    // 50.
    place.origin.y = (getContentSize().height - place.size.height) / 2;
    place.origin += source->slotMachineGetReelPositionOffset(self, reel);
    return place;
}

void Machine::reloadReelFollowRule() {
    // Old links all go first, so none outlives a changed rule. With answers of -1, 0, 0, reels 1
    // and 2 then follow reel 0.
    for (int i = 0; i < getReelsCount(); ++i)
        reelAt(i)->removeAllFollowingReels();
    auto* source = getDataSource();
    for (int i = 0; source && i < getReelsCount(); ++i) {
        const int leader = source->slotMachineGetReelToFollowForReel(this, i);
        if (leader >= 0 && leader < getReelsCount() && leader != i)
            reelAt(i)->setReelToFollow(reelAt(leader));
    }
}

std::vector<std::vector<int>> Machine::getVisibleIconTags() const {
    std::vector<std::vector<int>> tags;
    for (int i = 0; i < getReelsCount(); ++i)
        tags.push_back(reelAt(i)->getVisibleIconTags());
    return tags;
}

bool Machine::areAllAtRest() const {
    return std::all_of(getReels().begin(), getReels().end(), [](const auto& reel) {
        // A reel can be still and yet bouncing, so both are asked.
        return reel->isStill() && !static_cast<Reel*>(reel.getObject())->isBouncing();
    });
}

int Machine::slotMachineReelGetNumberOfExtraContainerNodes(SlotMachineReelLayer* reel) {
    auto* source = getDataSource();
    return source ? source->slotMachineGetExtraContainerNodesNumber(this, indexOf(reel)) : 0;
}

float Machine::slotMachineReelGetCollapseBounceDuration(SlotMachineReelLayer* reel) {
    auto* source = getDataSource();
    return source ? source->slotMachineGetReelCollapseBounceDuration(this, indexOf(reel)) : 0;
}

float Machine::slotMachineReelGetBounceDuration(SlotMachineReelLayer* reel) {
    auto* source = getDataSource();
    return source ? source->slotMachineGetReelBounceDuration(this, indexOf(reel)) : 0;
}

void Machine::slotMachineReelWillStartBouncing(SlotMachineReelLayer* reel) {
    tell(&SlotMachineDelegate::slotMachineReelWillStartBouncing, indexOf(reel));
}

// ---- Spins

void Machine::run() {
    auto* source = getDataSource();
    if (!source)
        return;
    spinning = true;
    // A stop left over from the last spin would otherwise brake a reel of this one.
    unschedule(&Machine::stopNextReelCallback);
    for (int i = 0; i < getReelsCount(); ++i)
        reelAt(i)->startSpinning(source->slotMachineGetMaxReelSpeed(this, i),
                                 source->slotMachineGetReelAcceleration(this, i));
}

void Machine::updateSpinningReels() {
    // Drops the pending stop as well, so the reels go on until brake() is called again.
    unschedule(&Machine::stopNextReelCallback);
    auto* source = getDataSource();
    for (int i = 0; source && i < getReelsCount(); ++i)
        if (Reel* reel = reelAt(i); !reel->isStill())
            reel->updateSpinning(source->slotMachineGetMaxReelSpeed(this, i),
                                 source->slotMachineGetReelAcceleration(this, i));
}

void Machine::brake() {
    if (spinning)
        scheduleNextStop();
}

int Machine::findReelToStop() const {
    // Followers are passed over because they share their leader's movement.
    for (int i = 0; i < getReelsCount(); ++i)
        if (const Reel* reel = reelAt(i); !reel->getReelToFollow() && !reel->isStill() && !reel->isStopping())
            return i;
    return -1;
}

void Machine::scheduleNextStop() {
    // A repeated brake() thus restarts the wait instead of adding to it. The first reel waits too:
    // with gaps of 0.3 and all at full speed, stops come about 0.3, 0.6 and 0.9 seconds after
    // brake().
    unschedule(&Machine::stopNextReelCallback);
    auto* source = getDataSource();
    const int reel = findReelToStop();
    if (source && reel >= 0)
        scheduleOnce(&Machine::stopNextReelCallback, source->slotMachineGetReelStoppingGap(this, reel));
}

void Machine::stopNextReelCallback(float) {
    auto* source = getDataSource();
    // Looked up afresh, as the reels may have changed during the wait.
    const int reel = findReelToStop();
    if (!source || reel < 0 || !source->slotMachineIsStoppageAllowed(this, reel))
        return;
    if (reelAt(reel)->isGatheringSpeed())  // a slow one would come to rest after those that are told later
        return scheduleOnce(&Machine::stopNextReelCallback, 0);
    // Must come before scheduleNextStop(), which would otherwise find this same reel again.
    reelAt(reel)->stopSpinning(source->slotMachineGetReelDeceleration(this, reel));
    tell(&SlotMachineDelegate::slotMachineReelWillStop, reel);
    scheduleNextStop();
}

void Machine::slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) {
    tell(&SlotMachineDelegate::slotMachineReelStopped, indexOf(reel));
    if (!spinning || !areAllAtRest())
        return;
    // Cleared before the delegate hears of it, so that a run() from inside that call keeps its own
    // flag.
    spinning = false;
    tell(&SlotMachineDelegate::slotMachineStopped);
}

// ---- Collapses

void Machine::startCollapse(bool withRefill) {
    collapsed = false;
    refilling = withRefill;
    nextToCollapse = 0;
    unschedule(&Machine::collapseNextReelCallback);
    collapseNextReelCallback();
}

/// Reels without gaps don't keep the next one waiting.
void Machine::collapseNextReelCallback(float) {
    auto* source = getDataSource();
    while (source && nextToCollapse < getReelsCount()) {
        // Advanced before collapse(), so a stop reported from within it already counts this reel
        // as begun.
        const int reel = nextToCollapse++;
        reelAt(reel)->collapse({.maxSpeed = source->slotMachineGetMaxReelCollapseSpeed(this, reel),
                                .acceleration = source->slotMachineGetReelCollapseAcceleration(this, reel),
                                .decelerationPath = source->slotMachineGetReelCollapseDecelerationPath(this, reel),
                                .refill = refilling,
                                .mode = source->slotMachineGetCollapsingMode(this)});
        // If reel 0 is still, reel 1 begins in the same pass; if reel 1 falls, reel 2 waits for
        // its own gap.
        if (nextToCollapse < getReelsCount() && !reelAt(reel)->isStill())
            return scheduleOnce(&Machine::collapseNextReelCallback,
                                source->slotMachineGetReelCollapsingGap(this, nextToCollapse));
    }
}

void Machine::slotMachineReelStoppedCollapsing(SlotMachineReelLayer* reel) {
    // Once the end has been told, late reports are dropped until the next startCollapse().
    if (collapsed)
        return;
    tell(&SlotMachineDelegate::slotMachineReelStopped, indexOf(reel));
    // Reels not yet begun are also at rest, so rest alone would end the collapse too early.
    if (nextToCollapse < getReelsCount() || !areAllAtRest())
        return;
    collapsed = true;
    tell(&SlotMachineDelegate::slotMachineCollapsed);
}
