#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Math/Geometry.h"

/// Turns the target to an angle; on the way it covers the distance between the two angles, but from the other side:
/// towards a smaller angle it turns clockwise.
class CCRotateFromTo : public engine::IntervalAction {
public:
    static CCRotateFromTo* create(float duration, float fromAngle, float toAngle);
    bool initWithDuration(float duration, float fromAngle, float toAngle);

    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(getDuration(), from, to); }

private:
    float from = 0;
    float to = 0;
};

/// Slows an action down to a stop, as a wheel of fortune does.
class CCEaseWheelOut : public engine::EaseAction {
public:
    /// Null without an action.
    static CCEaseWheelOut* create(engine::Action* innerAction);

    engine::Object* copyWithZone() const override { return create(getInnerAction()->copy()); }
    engine::Action* reverse() const override;

protected:
    float bend(float progress) const override;
};

/// Bends the progress of an action as an operation of some object says: `float Wheel::slowDown(float progress)`. Once
/// the object is gone the rest runs evenly.
class CCFunctionalEaseAction : public engine::EaseAction {
public:
    using Curve = float (engine::Object::*)(float);

    /// Null without an action.
    static CCFunctionalEaseAction* create(engine::Action* innerAction, engine::Object* target, Curve curve);
    template <std::derived_from<engine::Object> T>
    static CCFunctionalEaseAction* create(engine::Action* innerAction, engine::Object* target,
                                          float (T::*curve)(float)) {
        return create(innerAction, target, static_cast<Curve>(curve));
    }

    virtual engine::Object* getFunctionalTarget() const { return functionalTarget; }
    virtual void setFunctionalTarget(engine::Object* target) { functionalTarget = target; }
    engine::Object* copyWithZone() const override { return create(getInnerAction()->copy(), functionalTarget, curve); }

protected:
    float bend(float progress) const override;

private:
    WeakPointer<engine::Object> functionalTarget;
    Curve curve = nullptr;
};

/// Makes the target opaque at once, where it has an opacity.
class CCInstantFade : public engine::IntervalAction {
public:
    static CCInstantFade* create() { return engine::autoreleased(new CCInstantFade); }

    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(); }
    engine::Action* reverse() const override { return create(); }
};

/// The base of actions that jitter their node. A new place is drawn with every `interval`th step; each coordinate is
/// off by `amplitude` at most.
class JitterAction : public engine::IntervalAction {
public:
    /// False for an interval below 1.
    bool init(float duration, float amplitude, int interval);

    void startWithTarget(engine::Object* newTarget) override;
    void update(float progress) override;

protected:
    virtual void moveBy(engine::Point randomOffset) = 0;

    float amplitude = 0;
    int interval = 1;

private:
    int stepCounter = 0;
};

/// Jitters around wherever the node is meanwhile, and leaves it there.
class Shake : public JitterAction {
public:
    /// Null for an interval below 1.
    static Shake* create(float duration, float amplitude, int interval);

    void stop() override;
    engine::Object* copyWithZone() const override { return create(getDuration(), amplitude, interval); }
    engine::Action* reverse() const override { return copy(); }

protected:
    void moveBy(engine::Point randomOffset) override;

private:
    engine::Point applied;
};

/// Jitters around the node's place at the start, and brings it back there.
class Quake : public JitterAction {
public:
    /// Null for an interval below 1.
    static Quake* create(float duration, float amplitude, int interval);

    void startWithTarget(engine::Object* newTarget) override;
    void stop() override;
    engine::Object* copyWithZone() const override { return create(getDuration(), amplitude, interval); }
    engine::Action* reverse() const override { return copy(); }

protected:
    void moveBy(engine::Point randomOffset) override;

private:
    engine::Point start;
};

/// Lifts the node above its siblings, or lowers it.
class ChangeZOrder : public engine::InstantAction {
public:
    enum class Mode { Delta = 0, Designated = 1 };

    static ChangeZOrder* createWithDelta(int delta);
    static ChangeZOrder* createWithDesignated(int zOrder);
    bool initWithDelta(int delta) { return init(Mode::Delta, delta); }
    bool initWithDesignated(int zOrder) { return init(Mode::Designated, zOrder); }

    void update(float progress) override;
    engine::Object* copyWithZone() const override;
    /// The same with the negated number.
    engine::Action* reverse() const override;

private:
    bool init(Mode newMode, int newValue);

    Mode mode = Mode::Delta;
    int value = 0;
};
