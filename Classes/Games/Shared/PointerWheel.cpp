/*
 * Takes a wheel and its pointers through a chain of timers: going home, spinning, braking, aiming.
 * Braking needs both the end of the least spin and a result from stopAt, in either order, and
 * brakeWhenReady is called by both. The wheel's resting place is fixed when braking starts, and
 * the pointers' targets are reckoned from it. The nodes are held weakly, hence the null checks at
 * each stage.
 */
#include "Classes/Games/Shared/PointerWheel.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Ease;
using engine::Node;
using engine::RotateBy;

PointerWheel* PointerWheel::create(Node* wheel, std::vector<Node*> pointers, PointerWheelDelegate* delegate) {
    if (!wheel)
        return nullptr;
    auto* created = engine::autoreleased(new PointerWheel);
    created->wheel = wheel;
    created->pointers.assign(pointers.begin(), pointers.end());
    created->delegate = delegate;
    return created;
}

// ---- The spin

static void turnForever(Node* node, float speed) {
    // One second for each turn by "speed" makes it degrees per second.
    if (node && speed != 0)
        node->runAction(engine::Repeat::create(RotateBy::create(1, speed)));
}

// Begins with stop, which discards any earlier result, so stopAt must come after this call. With a
// first home of 10 and a distance of 30, three pointers go to 10, 40 and 70.
void PointerWheel::spin(const Motion& newMotion) {
    stop();
    motion = newMotion;
    for (std::size_t index = 0; index < pointers.size(); ++index)
        if (auto* pointer = pointers[index].getObject())
            pointer->runAction(engine::RotateTo::create(
                motion.homeTime, motion.firstHome + motion.homeDistance * static_cast<float>(index)));
    if (motion.spinsAtOnce)
        start(0);
    else
        scheduleOnce(&PointerWheel::start, 2 * motion.homeTime);
}

void PointerWheel::start(float) {
    turnForever(wheel, motion.speed);
    for (auto& pointer : pointers)
        turnForever(pointer, motion.pointerSpeed);
    scheduleOnce(&PointerWheel::endLeastSpin, motion.leastSpin);
    if (delegate)
        delegate->pointerWheelStarted();
}

void PointerWheel::stop() {
    // A timer left from an earlier spin could otherwise let the next one brake too soon.
    unscheduleAllSelectors();
    places.reset();
    mayBrake = false;
    if (wheel)
        wheel->stopAllActions();
    for (auto& pointer : pointers)
        if (pointer)
            pointer->stopAllActions();
}

// ---- The wheel brakes

void PointerWheel::stopAt(std::vector<std::optional<float>> newPlaces) {
    places = std::move(newPlaces);
    // Surplus places are dropped and lacking ones become empty, so each pointer has an entry when
    // it is aimed.
    places->resize(pointers.size());
    brakeWhenReady();
}

void PointerWheel::endLeastSpin(float) {
    mayBrake = true;
    brakeWhenReady();
}

void PointerWheel::brakeWhenReady() {
    if (!mayBrake || !places || !wheel)
        return;
    // Keeps a second call of stopAt from starting the braking again.
    mayBrake = false;
    const float rotation = wheel->getRotation();
    // At rotation 100 with signs 45 apart, the next sign is at 135. A braking turn of 360 gives a
    // resting place of 495, so the wheel turns by 395. It rests on a sign only if the braking turn
    // is itself a multiple of the distance.
    const float nextSign = std::ceil(rotation / motion.signDistance) * motion.signDistance;
    restingPlace = nextSign + motion.brakingTurn;
    wheel->stopAllActions();
    wheel->runAction(
        Ease::create(RotateBy::create(motion.brakingTime, restingPlace - rotation), engine::easing::sineOut));
    scheduleOnce(&PointerWheel::endBraking, motion.brakingTime);
    if (delegate)
        delegate->pointerWheelBrakes();
    if (motion.aim == Motion::Aim::WhileBraking)
        aimPointers();
}

void PointerWheel::endBraking(float) {
    // 495 becomes 135. Setting it outright also removes what the action left over or overshot.
    restingPlace = std::fmod(restingPlace, 360.0f);
    if (wheel) {
        wheel->stopAllActions();
        wheel->setRotation(restingPlace);
    }
    if (delegate)
        delegate->pointerWheelStopped();
    if (motion.aim == Motion::Aim::OnceTheWheelStands)
        aimPointers();
}

// ---- The pointers go to their signs

void PointerWheel::aimPointers() {
    for (std::size_t index = 0; index < pointers.size(); ++index)
        if (auto* pointer = pointers[index].getObject())
            pointer->runDelayedAction(engine::CallWithNode::create(this, &PointerWheel::aimPointer),
                                      motion.aimGap * static_cast<float>(index));
    // The last pointer starts after all the gaps: three pointers 0.2 seconds apart and a longest
    // aim of 1 end after 1.4 seconds, or with the braking if that lasts longer. The maximum with 1
    // keeps an empty list from wrapping below zero.
    const float aiming = motion.aimGap * static_cast<float>(std::max<std::size_t>(pointers.size(), 1) - 1);
    const float braking = motion.aim == Motion::Aim::WhileBraking ? motion.brakingTime : 0;
    scheduleOnce(&PointerWheel::endAiming, std::max(braking, aiming + motion.longestAim));
}

int PointerWheel::indexOf(const engine::Object* pointer) const {
    const auto found = std::find(pointers.begin(), pointers.end(), pointer);
    return static_cast<int>(found - pointers.begin());
}

void PointerWheel::aimPointer(engine::Object* node) {
    auto* pointer = static_cast<Node*>(node);
    pointer->stopAllActions();
    // Without a place the pointer just stands still, and pointerStopped isn't called for it.
    const auto place = places->at(static_cast<std::size_t>(indexOf(pointer)));
    if (!place)
        return;
    // The way must have the sign of the speed. From 300 to a target of 135 + 90 it is -75, which
    // becomes 285 for a positive speed. A way of 0 stays 0 then, but is a full turn back for a
    // negative speed. The speed must not be 0.
    float way = std::fmod(restingPlace + *place - pointer->getRotation(), 360.0f);
    if (motion.aimSpeed < 0 && way >= 0)
        way -= 360;
    else if (motion.aimSpeed > 0 && way < 0)
        way += 360;
    // The upper bound matters to aimPointers, which times the end of all aiming by it.
    const float seconds = std::clamp(way / motion.aimSpeed, motion.shortestAim, motion.longestAim);
    pointer->runAction(
        engine::Sequence::create({Ease::create(RotateBy::create(seconds, way), engine::easing::sineOut),
                                  engine::CallWithNode::create(this, &PointerWheel::pointerHasStopped)}));
}

void PointerWheel::pointerHasStopped(engine::Object* node) {
    auto* pointer = static_cast<Node*>(node);
    pointer->setRotation(std::fmod(pointer->getRotation(), 360.0f));
    if (delegate)
        delegate->pointerStopped(indexOf(pointer));
}

// Comes from a timer and not from counting pointers, so it is also reached when none has a sign.
void PointerWheel::endAiming(float) {
    if (delegate)
        delegate->allPointersStopped();
}
