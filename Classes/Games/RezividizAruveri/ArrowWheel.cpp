/*
 * Turns a wheel node one way and the arrow nodes the other by means of actions, and tells a
 * delegate how far that has got. spin starts everything and schedules reachFullSpeed; stopAt
 * replaces the running actions by braking ones, whose ways are worked out so that the arrows end
 * over the given places of the resting wheel. Both go through stop first, which also drops the
 * calls still scheduled. spawnArrows stands apart: it places the arrows anew, answers a duration
 * and tells the delegate nothing.
 */
#include "Classes/Games/RezividizAruveri/ArrowWheel.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::DelayTime;
using engine::Node;
using engine::RotateBy;
using engine::Sequence;
using engine::SetVisible;

namespace {

constexpr float wholeTurn = 360;
constexpr float rate = 2;  // of an even acceleration

// std::fmod keeps the sign of the angle, so a negative rest gets a whole turn more: -30 becomes
// 330, and 750 becomes 30.
float inOneTurn(float angle) {
    const float rest = std::fmod(angle, wholeTurn);
    return rest < 0 ? rest + wholeTurn : rest;
}

/// Speeds up to the angle's end.
engine::Action* speedUp(float seconds, float angle) {
    // With this rate the way grows as the square of the time, so the final speed is twice the
    // average. Callers pass speed * seconds / 2 as the angle, and goOn then continues without a
    // jerk.
    return engine::Ease::create(RotateBy::create(seconds, angle), engine::easing::in, rate);
}

// The mirror of speedUp: it begins at twice the average speed and ends at rest.
engine::Action* brake(float seconds, float angle) {
    return engine::Ease::create(RotateBy::create(seconds, angle), engine::easing::out, rate);
}

engine::Action* goOn(float speed) {
    return engine::Repeat::create(RotateBy::create(1, speed));
}

}  // namespace

ArrowWheel* ArrowWheel::create(Node* wheel, std::vector<Node*> arrows, const Motion& motion,
                               PointerWheelDelegate* delegate) {
    auto* created = engine::autoreleased(new ArrowWheel);
    created->wheel = wheel;
    created->arrows.assign(arrows.begin(), arrows.end());
    created->delegate = delegate;
    created->motion = motion;
    // These six numbers are divisors later on, so a missing setting that arrives as 0 becomes 1.
    for (float* number :
         {&created->motion.wheelSpeed, &created->motion.wheelAcceleration, &created->motion.wheelDeceleration,
          &created->motion.arrowSpeed, &created->motion.arrowAcceleration, &created->motion.arrowDeceleration})
        *number = std::max(*number, 1.0f);
    return created;
}

void ArrowWheel::stop() {
    unscheduleAllSelectors();
    if (wheel)
        wheel->stopAllActions();
    for (const auto& arrow : arrows)
        if (arrow)
            arrow->stopAllActions();
}

// ---- The spin

void ArrowWheel::spin(int arrowsCount) {
    const float speed = motion.wheelSpeed, seconds = speed / motion.wheelAcceleration;
    stop();
    if (wheel) {
        // Keeps the angle small over many rounds, since a float loses precision as it grows; the
        // picture stays the same.
        wheel->setRotation(std::fmod(wheel->getRotation(), wholeTurn));
        wheel->runAction(Sequence::create({speedUp(seconds, seconds * speed / 2), goOn(speed)}));
    }
    // Must follow stop, which would drop the scheduled call.
    scheduleOnce(&ArrowWheel::reachFullSpeed, std::max(seconds, spinArrows(arrowsCount)));
}

/// Each starts when the one before has the right distance. Answers when all are at full speed.
float ArrowWheel::spinArrows(int count) {
    const float speed = motion.arrowSpeed, seconds = speed / motion.arrowDeceleration;
    const float spacing = wholeTurn / static_cast<float>(std::max(count, 1));
    float first = 0, way = 0;
    for (int index = 0; index < static_cast<int>(arrows.size()); ++index) {
        Node* arrow = arrows[static_cast<std::size_t>(index)];
        if (!arrow)
            continue;
        arrow->setVisible(index < count);
        if (index >= count)
            continue;
        const float rotation = inOneTurn(arrow->getRotation());
        if (index == 0)
            first = rotation;
        // The way the arrows already running cover before this one starts. With three arrows all
        // at 0, the ways are 0, 120 and 240; at a speed of 240 they wait 0, 0.5 and 1 second.
        float own = first - (rotation - static_cast<float>(index) * spacing);
        // A whole turn more leaves the spacing as it is but keeps the starts in order, so the last
        // way is also the longest.
        while (own < way)
            own += wholeTurn;
        way = own;
        arrow->runAction(
            Sequence::create({DelayTime::create(way / speed), speedUp(seconds, -seconds * speed / 2), goOn(-speed)}));
    }
    return seconds + way / speed;
}

void ArrowWheel::reachFullSpeed(float) {
    if (delegate)
        delegate->pointerWheelStarted();
}

// ---- The end

void ArrowWheel::stopAt(const std::vector<std::optional<float>>& places) {
    // Braking evenly from full speed covers half of speed * time. Called at a lower speed, the
    // wheel would jump to full speed first.
    const float wheelTime = motion.wheelSpeed / motion.wheelDeceleration, wheelWay = motion.wheelSpeed * wheelTime / 2;
    const float speed = motion.arrowSpeed, brakingTime = speed / motion.arrowDeceleration;
    const float brakingWay = speed * brakingTime / 2;
    stop();
    const float resting = wheel ? wheel->getRotation() + wheelWay : 0;
    if (wheel)
        wheel->runAction(brake(wheelTime, wheelWay));
    float longest = 0;
    for (std::size_t index = 0; index < arrows.size(); ++index) {
        Node* arrow = arrows[index];
        const auto place = index < places.size() ? places[index] : std::nullopt;
        if (!arrow)
            continue;
        arrow->setVisible(place.has_value());
        if (!place)
            continue;
        // The arrow has to begin braking brakingWay before its goal. With a rotation of 100,
        // resting 50, brakingWay 30 and place 90, 100 - 170 gives 290; 100 - 290 - 30 is -220, the
        // same direction as 140, which is 50 + 90.
        const float way = inOneTurn(arrow->getRotation() - (resting + brakingWay + *place));
        longest = std::max(longest, way / speed);
        arrow->runAction(Sequence::create({RotateBy::create(way / speed, -way), brake(brakingTime, -brakingWay),
                                           engine::CallClosure::create([this, index] {
                                               if (delegate)
                                                   delegate->pointerStopped(static_cast<int>(index));
                                           })}));
    }
    scheduleOnce(&ArrowWheel::endWheel, wheelTime);
    scheduleOnce(&ArrowWheel::endAll, std::max(wheelTime, brakingTime + longest));
}

void ArrowWheel::endWheel(float) {
    if (delegate)
        delegate->pointerWheelStopped();
}

void ArrowWheel::endAll(float) {
    if (delegate)
        delegate->allPointersStopped();
}

// ---- New arrows

/// A short way ends before the full speed is reached.
engine::Action* ArrowWheel::turnFromRestToRest(float angle, float& seconds) const {
    const float speed = motion.arrowSpeed, up = motion.arrowAcceleration, down = motion.arrowDeceleration;
    const float starting = speed * speed / up / 2, braking = speed * speed / down / 2;
    const bool isShort = angle < starting + braking;
    // Both parts share the top speed up * t, so angle = up * t * t / 2 * (1 + up / down). With 100
    // for up, down and angle, t is 1 and both parts cover 50 degrees.
    const float startTime = isShort ? std::sqrt(2 * angle / (up * (up / down + 1))) : speed / up;
    const float startWay = up * startTime * startTime / 2, brakeTime = up * startTime / down;
    const float between = isShort ? 0 : angle - starting - braking;
    // Added to what the caller has already counted, not assigned.
    seconds += startTime + between / speed + brakeTime;
    return Sequence::create({speedUp(startTime, -startWay), RotateBy::create(between / speed, -between),
                             brake(brakeTime, startWay + between - angle)});
}

float ArrowWheel::spawnArrows(const engine::String* timeline) {
    const float spacing = wholeTurn / static_cast<float>(std::max<std::size_t>(arrows.size(), 1));
    float longest = 0;
    for (std::size_t index = 0; index < arrows.size(); ++index) {
        Node* arrow = arrows[index];
        if (!arrow)
            continue;
        const float waiting = index < motion.spawnTimings.size() ? motion.spawnTimings[index] : 0;
        // Turning back by this angle leaves the arrow at spacing * (index + 1): of six, the first
        // turns 300 degrees and rests at 60, while the last stays at 0.
        const float angle = wholeTurn - spacing * static_cast<float>(index + 1);
        float seconds = waiting + motion.launchDelay;
        arrow->setRotation(0);
        arrow->setVisible(false);
        arrow->runAction(Sequence::create(
            {DelayTime::create(waiting), SetVisible::create(true),
             timeline ? RunTimeline::create(timeline->getCString(), false, false) : nullptr,
             DelayTime::create(motion.launchDelay), angle > 0 ? turnFromRestToRest(angle, seconds) : nullptr}));
        longest = std::max(longest, seconds);
    }
    return longest;
}
