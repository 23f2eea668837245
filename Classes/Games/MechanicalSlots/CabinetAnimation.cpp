/*
 * Plays a win timeline on the machine's node and steps through the lamp timelines of the frame in
 * turn. start() runs the win and enters the loop, which puts its next step off by the length of
 * what it has just run. stop() breaks that chain and brings both nodes to rest. ledFrameTimeline
 * isn't reset in between, so a later start goes on from there.
 */
#include "Classes/Games/MechanicalSlots/CabinetAnimation.h"

using engine::String;

static const String atRest("Default Timeline");

void CabinetAnimation::showAtRest() {
    run(getLedFrameAnimatedCCB(), &atRest);
}

void CabinetAnimation::start(Win win) {
    // In the order of Win, whose value is the index.
    const String* timelines[] = {getSlotMachineAnimatedRegularWinTimeline(),
                                 getSlotMachineAnimatedAnyWhereSequencePayRuleWinTimeline(),
                                 getSlotMachineAnimatedBonusWinTimeline()};
    run(getSlotMachineAnimatedCCB(), timelines[static_cast<int>(win)]);
    loopLedFrameAnimation();
}

void CabinetAnimation::loopLedFrameAnimation(float) {
    constexpr float leastSeconds = 0.1f;  // a missing timeline has none
    const auto* timelines = getLedFrameLoopAnimationTimeline();
    if (!getLedFrameAnimatedCCB() || !timelines || timelines->isEmpty())
        return;
    // With 3 timelines an index of 3 wraps to 0.
    ledFrameTimeline %= static_cast<int>(timelines->count());
    const float seconds =
        run(getLedFrameAnimatedCCB(), timelines->at<String>(static_cast<std::size_t>(ledFrameTimeline++)));
    scheduleOnce(&CabinetAnimation::loopLedFrameAnimation, std::max(seconds, leastSeconds));
}

void CabinetAnimation::stop() {
    unschedule(&CabinetAnimation::loopLedFrameAnimation);
    run(getSlotMachineAnimatedCCB(), &atRest);
    if (!getLedFrameAnimatedCCB())
        return;
    getLedFrameAnimatedCCB()->stopAllActions();
    ++ledFrameTimeline;
    showAtRest();  // or the lamps would stay as they are, maybe dark
}
