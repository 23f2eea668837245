/*
 * Takes a set of reels through one spin and turns what they report into calls to the delegate.
 * run() resets the spin's state, hands the described reels their round properties and starts them;
 * update() moves them; brake() has them stop, and a second call in the same spin hurries those
 * that haven't stopped. The reels report back to this class, and stoppedReels collects their stops
 * until the last one ends the spin. Between spins allStopped is true, so that brake() does nothing
 * then.
 */
#include "Classes/Play/SlotMachine/MotionGraphBasedSlotMachineLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Utils/Files/PostponedLogKeeper.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"

using Machine = MotionGraphBasedSlotMachineLayer;
using Reel = MotionGraphBasedSlotMachineReelLayer;

namespace {

// Only the TIMEDIFF in the log uses it; if two machines spin at once, both count from the later
// start.
double runStart = 0;  // of the last machine that ran

}  // namespace

bool Machine::init(int count, MotionGraphBasedSlotMachineDelegate* newDelegate,
                   MotionGraphBasedSlotMachineDataSource* source) {
    delegate = newDelegate;
    dataSource = source;
    return SlotMachineLayer::init(count);
}

// Defined here because the header only declares PostponedLogKeeper, while destroying the logs can
// need the whole type.
Machine::~MotionGraphBasedSlotMachineLayer() = default;

SlotMachineDataSource* Machine::getDataSource() const {
    return dataSource.getInterface();
}

SlotMachineDelegate* Machine::getDelegate() const {
    return delegate.getInterface();
}

SlotMachineReelLayer* Machine::createReel() {
    auto* reel = Reel::create();
    reel->setDataSource(this);
    reel->setDelegate(this);
    return reel;
}

// The cast holds as long as createReel() makes this kind of reel; an override must keep to that.
Reel* Machine::reelAt(int reel) const {
    return static_cast<Reel*>(getReel(reel));
}

bool Machine::isSpinning() const {
    return std::any_of(getReels().begin(), getReels().end(), [](const auto& reel) { return !reel->isStill(); });
}

float Machine::getProgressReelDuration(int reel) const {
    return reel >= 0 && reel < getReelsCount() ? reelAt(reel)->getDurationForProgressingTag() : 0;
}

// Null as soon as one link is missing, for example without an open game. run() then starts no
// reel, and the next update() reports them as stopped, so the spin still comes to an end.
const engine::Array* Machine::getReelsRoundProperties() const {
    const auto* controller = locator()->getControllers()->getGameZoneLauncher()->getGameController();
    const auto* gameplay = controller ? controller->getGameplay() : nullptr;
    const auto* data = gameplay ? gameplay->getGameplayData() : nullptr;
    const auto* properties = data ? data->getRoundProperties() : nullptr;
    return properties ? properties->getReels() : nullptr;
}

// ---- The spin

void Machine::run() {
    run(dataSource ? dataSource->slotMachineGetSpinModes(this) : nullptr);
}

void Machine::run(const engine::Array* modes) {
    if (isSpinning())
        return;
    brakeRequested = allStopped = false;
    // Comes before the reels start, since startSpinning() reports a stop at once when a reel has
    // no usable mode.
    stoppedReels.assign(getReels().size(), false);
    runStart = TimeUtils::getCurrentTime();
    logs = {PostponedLogKeeper::create("IconsReport"), PostponedLogKeeper::create("ReelsColors"),
            PostponedLogKeeper::create("ReelsReport")};
    scheduleUpdate();

    const auto* properties = getReelsRoundProperties();
    const int described = properties ? static_cast<int>(properties->count()) : 0;
    // With 5 reels and 3 descriptions, reels 0 to 2 start here; 3 and 4 stay still and are
    // reported by update() once the others have stopped.
    for (int i = 0; i < std::min(described, getReelsCount()); ++i) {
        reelAt(i)->setRoundProperties(properties->at<ReelRoundProperties>(static_cast<std::size_t>(i)));
        reelAt(i)->startSpinning(modes);
    }
}

void Machine::update(float elapsed) {
    for (int i = 0; i < getReelsCount(); ++i)
        reelAt(i)->onUpdate(elapsed);
    // Those that had nothing to spin by. The delegate may start the next spin at once.
    for (int i = 0; i < getReelsCount() && !allStopped && !isSpinning(); ++i)
        if (!stoppedReels[static_cast<std::size_t>(i)])
            slotMachineReelStoppedSpinning(reelAt(i));
}

void Machine::brake() {
    if (dataSource)
        brake(dataSource->slotMachineGetSpinModes(this), dataSource->slotMachineGetReelsStoppingData(this));
    else
        brake(nullptr, {});
}

void Machine::brake(const engine::Array* modes, const std::vector<ReelStoppingInfo>& stoppingData) {
    if (allStopped)
        return;
    // False at the first call of a spin, which run() prepares by clearing the flag, and true from
    // the second on.
    const bool hurries = std::exchange(brakeRequested, true);
    for (std::size_t i = 0; i < stoppedReels.size(); ++i) {
        Reel* reel = reelAt(static_cast<int>(i));
        const ReelStoppingInfo info = i < stoppingData.size() ? stoppingData[i] : ReelStoppingInfo();
        if (!hurries && reel->isStill())
            reel->reloadItems(true);  // it had nothing to spin by
        else if (!hurries)
            reel->startNormalStopping(modes, info.dependencyCount, info.goesCrazy);
        else if (!stoppedReels[i])
            reel->startFastStopping();
    }
}

void Machine::slotMachineReelStoppedSpinning(SlotMachineReelLayer* reel) {
    const int index = indexOf(reel);
    tell(&SlotMachineDelegate::slotMachineReelStopped, index);
    if (allStopped)
        return;
    stoppedReels[static_cast<std::size_t>(index)] = true;
    if (std::find(stoppedReels.begin(), stoppedReels.end(), false) != stoppedReels.end())
        return;
    // Everything of the old spin is put away before the delegate hears of the end, because it may
    // call run() from there.
    logs = {};
    unscheduleUpdate();
    allStopped = true;
    tell(&SlotMachineDelegate::slotMachineStopped);
}

void Machine::slotMachineReelStoppedCollapsing(SlotMachineReelLayer* reel) {
    tell(&SlotMachineDelegate::slotMachineReelStopped, indexOf(reel));
}

void Machine::slotMachineReelEnteredTaggedSection(SlotMachineReelLayer* reel, const std::string& tag, int oldCount,
                                                  int) {
    // Only the step from 0 counts as entering: a tag going from 1 to 2 was already open and has
    // been reported.
    if (oldCount >= 1 || tag.empty())
        return;
    const int index = indexOf(reel);
    const double now = TimeUtils::getCurrentTime();
    engine::log("TIMELINE>>[%d] %s  TIME:%.02f TIMEDIFF:%.02f", index, tag.c_str(), now, now - runStart);

    using Event = void (SlotMachineDelegate::*)(SlotMachineLayer*, int);
    static const std::pair<const char*, Event> events[] = {
        {"Accelerating", &SlotMachineDelegate::slotMachineReelStartAccelerating},
        {"Decelerating", &SlotMachineDelegate::slotMachineReelStartDecelerating},
        {"FastStop", &SlotMachineDelegate::slotMachineReelStartFastStop},
        {"Braking", &SlotMachineDelegate::slotMachineReelWillStop},
        {"Bounce", &SlotMachineDelegate::slotMachineReelWillStartBouncing},
    };
    for (const auto& [name, event] : events)
        if (tag == name)
            tell(event, index);
    // Not in the table, because this event belongs to the derived delegate and doesn't fit the
    // table's pointer type.
    if (tag == "CrazyRun" && delegate)
        delegate->slotMachineReelWentCrazy(this, index);
}
