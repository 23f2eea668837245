#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalPart.h"

/// The machine around the reels celebrates a win, and the lamps on its frame play their timelines in turn until the
/// next round.
class CabinetAnimation : public MechanicalPart {
public:
    explicit CabinetAnimation(Scene& scene) : MechanicalPart(scene) {}

    MECHANICAL_NODE(SlotMachineAnimatedCCB, LayerGame, "SlotMachineAnimatedCCB")
    MECHANICAL_SETTING(engine::String*, getSlotMachineAnimatedRegularWinTimeline, getString, nullptr,
                       "SlotMachineAnimatedRegularWinTimeline")
    /// For the symbol that pays wherever it stands.
    MECHANICAL_SETTING(engine::String*, getSlotMachineAnimatedAnyWhereSequencePayRuleWinTimeline, getString, nullptr,
                       "SlotMachineAnimatedAnyWhereSequencePayRuleWinTimeline")
    MECHANICAL_SETTING(engine::String*, getSlotMachineAnimatedBonusWinTimeline, getString, nullptr,
                       "SlotMachineAnimatedBonusWinTimeline")
    MECHANICAL_NODE(LedFrameAnimatedCCB, LayerGame, "LedFrameAnimatedCCB")
    MECHANICAL_SETTING(engine::Array*, getLedFrameLoopAnimationTimeline, getArray, nullptr,
                       "LedFrameLoopAnimationTimeline")

    enum class Win { Regular, AnyWhere, Bonus };
    void start(Win win);
    void stop();
    void showAtRest();

private:
    void loopLedFrameAnimation(float = 0);

    int ledFrameTimeline = 0;
};
