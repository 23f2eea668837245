#pragma once

#include <optional>
#include <vector>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Node.h"

class PointerWheelDelegate {
public:
    virtual ~PointerWheelDelegate() = default;
    virtual void pointerWheelStarted() {}
    virtual void pointerWheelBrakes() {}
    virtual void pointerWheelStopped() {}
    virtual void pointerStopped(int /*index*/) {}
    /// Wheel and pointers.
    virtual void allPointersStopped() = 0;
};

/// A wheel of signs with pointers around it. It spins until the result is there, brakes, and turns each pointer to its
/// sign. The wheel's own place doesn't depend on the result.
///
/// It is an invisible part of the scene whose nodes it turns. Angles are in degrees, clockwise; times are in seconds.
class PointerWheel : public engine::Node {
public:
    struct Motion {
        // The wheel. It brakes by its turn and as much more as leads to a multiple of the distance between its signs.
        float speed;
        float leastSpin;
        float brakingTurn;
        float brakingTime;
        float signDistance;
        // The pointers. First they go home, each so far from the one before; then they spin.
        float homeTime;
        float homeDistance;
        float pointerSpeed;
        // To its sign each goes so much later than the one before, on the way of its speed.
        enum class Aim { WhileBraking, OnceTheWheelStands } aim;
        float aimGap;
        float aimSpeed;
        float shortestAim;
        float longestAim;
        float firstHome = 0;
        bool spinsAtOnce = false;  // while the pointers go home
    };

    /// Null without a wheel.
    static PointerWheel* create(engine::Node* wheel, std::vector<engine::Node*> pointers,
                                PointerWheelDelegate* delegate);

    void spin(const Motion& newMotion);
    /// The result: for each pointer the place of its sign on the wheel. One without a sign stops as it stands.
    void stopAt(std::vector<std::optional<float>> newPlaces);
    /// There will be no result: everything stops at once, and nobody is told.
    void stop();

private:
    void start(float);
    void endLeastSpin(float);
    void brakeWhenReady();
    void endBraking(float);
    void aimPointers();
    void aimPointer(engine::Object* node);
    void pointerHasStopped(engine::Object* node);
    void endAiming(float);
    int indexOf(const engine::Object* pointer) const;

    WeakPointer<engine::Node> wheel;
    std::vector<WeakPointer<engine::Node>> pointers;
    WeakInterface<PointerWheelDelegate> delegate;
    Motion motion{};
    std::optional<std::vector<std::optional<float>>> places;
    float restingPlace = 0;  // of the wheel
    bool mayBrake = false;
};
