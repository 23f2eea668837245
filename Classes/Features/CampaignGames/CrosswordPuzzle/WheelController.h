#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"
#include "Engine/Nodes/Sprite.h"

namespace DynamicTemplateControllers::CrosswordPuzzle {

class WheelController;

class WheelListener {
public:
    virtual ~WheelListener() = default;
    virtual void wheelRotationStarted(WheelController* wheel) = 0;
    virtual void wheelRevealedLetter(WheelController* wheel) = 0;
    /// The bonus ring promises another spin.
    virtual void wheelRevealedExtraWin(WheelController* wheel) = 0;
    /// The lamps have blinked as well.
    virtual void wheelRotationFinished(WheelController* wheel) = 0;
};

/// Two rings that turn around one middle: the outer one has the letters, the inner one the extra spins. Both stop where
/// they are told.
class WheelController : public engine::Object, public IsRunningProtocol {
public:
    struct RotorSettings {
        std::vector<WeakPointer<engine::Node>> nodes;  // that turn together
        float maxAngularVelocity = 0;                  // degrees a second; below 0 the other way round
        // In seconds.
        float accelerationTime = 0;
        float decelerationTime = 0;
        float maxVelocityTime = 0;  // at least
        float rotationDelayTime = 0;
    };
    struct LampsSettings {
        std::vector<WeakPointer<engine::Sprite>> nodes;
        float blinkStartOffsetTime = 0;
        float blinkIntervalTime = 0;
        int blinkTimesCount = 0;  // that belong to the spin; the lamps go on blinking
    };
    struct Configuration {
        RotorSettings outerRotor;
        RotorSettings innerRotor;
        LampsSettings lamps;
        std::string lettersOrder;        // of the outer sectors
        float firstLetterAngle = 0;      // with the first of them at the pointer
        std::vector<bool> bonusesOrder;  // whether the inner sectors have an extra spin
        bool preserveDurations = false;  // a longer way is a faster one
    };
    /// The sectors of a ring where it may stop.
    struct Targets {
        std::vector<int> sectors;
        int sectorsCount = 0;
        float firstAngle = 0;  // with sector 0 at the pointer
    };

    CREATE_WITH_INIT_ARGUMENTS(WheelController)
    virtual bool init(const Configuration& newConfiguration, WheelListener* newListener);

    void animateRevealingLetter(char letter, bool extraSpin);
    void jumpToLetter(char letter);

    /// From `end` on in the direction of the velocity to the next target; 0 without one.
    static float angleToTarget(const Targets& targets, float end, float velocity);

private:
    Targets findLetter(char letter) const;
    Targets findBonus(bool extraSpin) const;
    /// Seconds until it stands.
    float spinRotor(const RotorSettings& settings, const Targets& targets) const;
    float blinkLamps(float end) const;

    void notifyStarted(float);
    void notifyLetter(float);
    void notifyExtraWin(float);
    void notifyFinished(float);

    Configuration configuration;
    WeakInterface<WheelListener> listener;
    ScheduleMethodWrapper started{this, &WheelController::notifyStarted};
    ScheduleMethodWrapper letterRevealed{this, &WheelController::notifyLetter};
    ScheduleMethodWrapper extraWinRevealed{this, &WheelController::notifyExtraWin};
    ScheduleMethodWrapper finished{this, &WheelController::notifyFinished};
};

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
