/*
 * Spins a wheel of two rotors to a letter and tells a listener when each stage is over. findLetter
 * and findBonus list the sectors where a rotor may stop, spinRotor turns its nodes there and
 * returns the time this takes, and blinkLamps adds the time of the lamps. The notifications are
 * scheduled from these times and not from the end of the actions, so a change to the steps of a
 * spin must change the returned time too.
 */
#include "Classes/Features/CampaignGames/CrosswordPuzzle/WheelController.h"

#include <cmath>

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::Node;

namespace DynamicTemplateControllers::CrosswordPuzzle {

bool WheelController::init(const Configuration& newConfiguration, WheelListener* newListener) {
    configuration = newConfiguration;
    listener = newListener;
    return true;
}

// ---- Where to stop

WheelController::Targets WheelController::findLetter(char letter) const {
    // A letter can have several sectors, and the spin ends at the nearest. A letter that the wheel
    // lacks leaves the list empty.
    Targets targets{{}, static_cast<int>(configuration.lettersOrder.size()), configuration.firstLetterAngle};
    for (int sector = 0; sector < targets.sectorsCount; ++sector)
        if (configuration.lettersOrder[sector] == letter)
            targets.sectors.push_back(sector);
    return targets;
}

WheelController::Targets WheelController::findBonus(bool extraSpin) const {
    Targets targets{{}, static_cast<int>(configuration.bonusesOrder.size())};
    for (int sector = 0; sector < targets.sectorsCount; ++sector)
        if (configuration.bonusesOrder[sector] == extraSpin)
            targets.sectors.push_back(sector);
    return targets;
}

float WheelController::angleToTarget(const Targets& targets, float end, float velocity) {
    constexpr float round = 360;
    // A full round stands for no target, since a real way is shorter. The result is then 0, and
    // the rotor stops where the plain spin ends.
    float nearest = round;
    for (const int sector : targets.sectors) {
        const float part = static_cast<float>(sector) / static_cast<float>(targets.sectorsCount);
        // Later sectors need a smaller rotation: sector 2 of 8 lies at 360 * (1 - 0.25) = 270
        // degrees. From an end of 300 and a first angle of 0 that is -30, so 330 forwards.
        float way = std::fmod(targets.firstAngle + (sector == 0 ? 0 : round * (1 - part)) - end, round);
        if (way < 0)
            way += round;
        // Backwards it is the rest of the round, 30 in place of 330, and is returned as -30.
        if (velocity < 0 && way != 0)
            way = round - way;
        nearest = std::min(nearest, way);
    }
    if (nearest == round)
        return 0;
    return velocity < 0 ? -nearest : nearest;
}

// ---- The spin

/// Turns the node by `angle`, and exactly to `end`: nothing adds up over many spins.
static void addTurn(engine::Array* steps, Node* node, float seconds, float angle, float end,
                    engine::easing::Curve curve) {
    // spinRotor leaves the angle of such a step out of its end as well, so the two must agree on
    // this condition.
    if (seconds <= 0)
        return;
    steps->addObject(engine::Ease::create(engine::RotateBy::create(seconds, angle), curve, 2));
    steps->addObject(engine::CallClosure::create([node, end] { node->setRotation(end); }));
}

float WheelController::spinRotor(const RotorSettings& settings, const Targets& targets) const {
    const float velocity = settings.maxAngularVelocity;
    // Speeding up evenly from rest covers half the way of full speed: 360 degrees a second for 1
    // second give 180.
    const float accelerationAngle = velocity * settings.accelerationTime / 2;
    const float decelerationAngle = velocity * settings.decelerationTime / 2;
    float latest = 0;
    for (Node* node : settings.nodes) {
        if (!node)
            continue;
        // Each node gets a correction from its own rotation, so nodes that start apart still stop
        // at a target.
        const float start = node->getRotation();
        const float plainAngle = velocity * settings.maxVelocityTime;
        const float correction =
            angleToTarget(targets, start + accelerationAngle + plainAngle + decelerationAngle, velocity);
        float acceleration = settings.accelerationTime, deceleration = settings.decelerationTime;
        // The correction is turned at full speed and takes its own time: 90 degrees at 360 a
        // second add 0.25 seconds.
        float plain = settings.maxVelocityTime + (velocity != 0 ? correction / velocity : 0);
        const float usual = acceleration + settings.maxVelocityTime + deceleration;
        // Shortens all phases to fit the usual time but keeps their angles, so the rotor turns
        // faster: 5 seconds in place of 5.25 give a factor of about 0.95.
        if (configuration.preserveDurations && usual > 0) {
            const float factor = usual / (acceleration + plain + deceleration);
            acceleration *= factor;
            plain *= factor;
            deceleration *= factor;
        }
        auto* steps = engine::Array::create();
        if (settings.rotationDelayTime > 0)
            steps->addObject(engine::DelayTime::create(settings.rotationDelayTime));
        float end = start;
        const auto turn = [&](float seconds, float angle, engine::easing::Curve curve) {
            if (seconds > 0)
                end += angle;
            addTurn(steps, node, seconds, angle, end, curve);
        };
        turn(acceleration, accelerationAngle, engine::easing::in);
        turn(plain, plainAngle + correction, engine::easing::linear);
        turn(deceleration, decelerationAngle, engine::easing::softOut);
        if (acceleration <= 0 && plain <= 0 && deceleration <= 0)
            continue;
        node->runAction(engine::Sequence::create(steps));
        latest = std::max(latest, std::max(settings.rotationDelayTime, 0.0f) + std::max(acceleration, 0.0f) +
                                      std::max(plain, 0.0f) + std::max(deceleration, 0.0f));
    }
    return latest;
}

/// The end of what belongs to the spin.
float WheelController::blinkLamps(float end) const {
    const auto& lamps = configuration.lamps;
    const float half = lamps.blinkIntervalTime / 2, start = end + lamps.blinkStartOffsetTime;
    if (lamps.nodes.empty())
        return end;
    for (engine::Sprite* lamp : lamps.nodes) {
        if (!lamp)
            continue;
        // Ends the blinking of an earlier spin and undoes a fade it left halfway.
        lamp->stopAllActions();
        lamp->setOpacity(255);
        lamp->setVisible(start <= 0);
        lamp->runDelayedAction(engine::SetVisible::create(true), std::max(start, 0.0f));
        if (half > 0)
            lamp->runDelayedAction(engine::CallClosure::create([lamp, half] {
                                       lamp->runAction(engine::Repeat::create(engine::Sequence::create(
                                           {engine::FadeOut::create(half), engine::FadeIn::create(half)})));
                                   }),
                                   std::max(start, 0.0f));
    }
    // With an offset of 0.5, an interval of 1 and a count of 3 the spin is over 3.5 seconds after
    // the rotors stop. A negative sum does not move its end before that stop.
    float extra = lamps.blinkStartOffsetTime;
    if (lamps.blinkIntervalTime > 0 && lamps.blinkTimesCount >= 1)
        extra += lamps.blinkIntervalTime * static_cast<float>(lamps.blinkTimesCount);
    return end + std::max(extra, 0.0f);
}

void WheelController::animateRevealingLetter(char letter, bool extraSpin) {
    engine::log("[%s] %c, %s", __PRETTY_FUNCTION__, letter, extraSpin ? "true" : "false");
    const auto& [outer, inner] = std::tie(configuration.outerRotor, configuration.innerRotor);
    const float outerEnd = spinRotor(outer, findLetter(letter));
    const float innerEnd = spinRotor(inner, findBonus(extraSpin));
    const auto plan = [](ScheduleMethodWrapper& notification, float delay) {
        notification.unschedule();
        notification.scheduleOnce(std::max(delay, 0.0f));
    };
    // The rotor with the shorter delay starts the spin.
    plan(started, std::min(outer.rotationDelayTime, inner.rotationDelayTime));
    plan(letterRevealed, outerEnd);
    // Dropped in any case, or one left from an earlier spin could sound in a spin without an extra
    // win.
    extraWinRevealed.unschedule();
    if (extraSpin)
        plan(extraWinRevealed, innerEnd);
    plan(finished, blinkLamps(std::max(outerEnd, innerEnd)));
}

void WheelController::jumpToLetter(char letter) {
    engine::log("[%s] %c", __PRETTY_FUNCTION__, letter);
    // Measured forwards from 0, the way to a target is the rotation itself. The inner rotor rests
    // at a sector without an extra spin, and an unknown letter gives 0.
    const auto set = [](const RotorSettings& settings, float rotation) {
        for (Node* node : settings.nodes)
            if (node)
                node->setRotation(rotation);
    };
    set(configuration.outerRotor, angleToTarget(findLetter(letter), 0, 1));
    set(configuration.innerRotor, angleToTarget(findBonus(false), 0, 1));
}

// ---- What the listener hears

void WheelController::notifyStarted(float) {
    // Marked before the listener is called, since the listener may start a spin that schedules
    // this anew. The same goes for the methods below.
    started.markUnscheduled();
    if (listener)
        listener->wheelRotationStarted(this);
}

void WheelController::notifyLetter(float) {
    letterRevealed.markUnscheduled();
    if (listener)
        listener->wheelRevealedLetter(this);
}

void WheelController::notifyExtraWin(float) {
    extraWinRevealed.markUnscheduled();
    if (listener)
        listener->wheelRevealedExtraWin(this);
}

void WheelController::notifyFinished(float) {
    finished.markUnscheduled();
    if (listener)
        listener->wheelRotationFinished(this);
}

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
