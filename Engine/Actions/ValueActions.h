#pragma once

#include "Engine/Actions/Action.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

/// One number for both axes, or one for each.
struct PerAxis : Point {
    PerAxis(float both) : Point{both, both} {}
    PerAxis(float x, float y) : Point{x, y} {}
};

/// Up to three numbers that change together.
struct Numbers {
    float x = 0, y = 0, z = 0;

    Numbers() = default;
    Numbers(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    Numbers(float number) : x(number) {}
    Numbers(Point point) : x(point.x), y(point.y) {}
    Numbers(Color3 color) : x(color.red), y(color.green), z(color.blue) {}

    Point point() const { return {x, y}; }

    friend Numbers operator+(Numbers a, Numbers b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Numbers operator-(Numbers a, Numbers b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Numbers operator*(Numbers a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
};

/// Takes a value of the target from where it stands to another one. Targets without such a value stay as they
/// are.
class ValueAction : public IntervalAction {
public:
    enum class Rule {
        Plain,
        AddsUp,      // other actions and outside changes stay as an offset
        Multiplies,  // an amount is a factor
        Turns,       // to an end by the shorter way round
    };
    struct Kind {
        Rule rule;
        void* (*findOwner)(Object* target);  // null when the target has no such value
        Numbers (*get)(const void* owner);
        void (*set)(void* owner, Numbers value);
    };

    void startWithTarget(Object* newTarget) override;
    void update(float progress) override;

protected:
    enum class Goal { End, Amount };

    ValueAction(const Kind& kind, Goal goal, float seconds, Numbers given);

    /// The value at `progress`, but for outside changes.
    virtual Numbers valueAt(float progress) const;
    /// An end as it is, an amount from where the value stood at the start.
    Numbers endOf(Numbers endOrAmount) const;
    Numbers getStart() const { return start; }
    Numbers getGiven() const { return given; }
    /// Makes an amount lead back.
    virtual void turnBack();

private:
    const Kind& kind;
    void* owner = nullptr;
    Goal goal;
    Numbers given;
    Numbers start;
    Numbers end;
    Numbers last;
    Numbers offset;
};

namespace values {
extern const ValueAction::Kind position, anchorPoint, scale, rotation, skew, opacity, color, percentage;
}

/// `MoveTo::create(2, {100, 50})`: changes the value to `end` within `duration` seconds.
template <const ValueAction::Kind& changed, class Value>
class ChangeTo : public ValueAction {
public:
    static ChangeTo* create(float duration, Value end) { return autoreleased(new ChangeTo(duration, end)); }
    Object* copyWithZone() const override { return autoreleased(new ChangeTo(*this)); }

protected:
    ChangeTo(float duration, Value end) : ValueAction(changed, Goal::End, duration, end) {}
};

/// `MoveBy::create(2, {100, 50})`: changes the value by `amount` within `duration` seconds.
template <const ValueAction::Kind& changed, class Value>
class ChangeBy : public ValueAction {
public:
    static ChangeBy* create(float duration, Value amount) { return autoreleased(new ChangeBy(duration, amount)); }
    Object* copyWithZone() const override { return autoreleased(new ChangeBy(*this)); }
    Action* reverse() const override {
        auto* back = static_cast<ChangeBy*>(copyWithZone());
        back->turnBack();
        return back;
    }

protected:
    ChangeBy(float duration, Value amount) : ValueAction(changed, Goal::Amount, duration, amount) {}
};

using MoveTo = ChangeTo<values::position, Point>;
using MoveBy = ChangeBy<values::position, Point>;
using AnchorPointTo = ChangeTo<values::anchorPoint, Point>;
using AnchorPointBy = ChangeBy<values::anchorPoint, Point>;
using ScaleTo = ChangeTo<values::scale, PerAxis>;
using ScaleBy = ChangeBy<values::scale, PerAxis>;      // a factor
using RotateTo = ChangeTo<values::rotation, PerAxis>;  // the shorter way round
using RotateBy = ChangeBy<values::rotation, PerAxis>;
using SkewTo = ChangeTo<values::skew, Point>;
using SkewBy = ChangeBy<values::skew, Point>;
using TintTo = ChangeTo<values::color, Color3>;
using TintBy = ChangeBy<values::color, Numbers>;
using FadeTo = ChangeTo<values::opacity, float>;
using FadeBy = ChangeBy<values::opacity, float>;
using ProgressTo = ChangeTo<values::percentage, float>;

/// Fades to full opacity; what is opaque already starts from nothing.
class FadeIn : public FadeTo {
public:
    static FadeIn* create(float duration) { return autoreleased(new FadeIn(duration)); }
    void startWithTarget(Object* newTarget) override;
    Object* copyWithZone() const override { return create(getDuration()); }
    Action* reverse() const override;

private:
    explicit FadeIn(float duration) : FadeTo(duration, 255) {}
};

class FadeOut : public FadeTo {
public:
    static FadeOut* create(float duration) { return autoreleased(new FadeOut(duration)); }
    Object* copyWithZone() const override { return create(getDuration()); }
    Action* reverse() const override { return FadeIn::create(getDuration()); }

private:
    explicit FadeOut(float duration) : FadeTo(duration, 0) {}
};

/// Fills what shows a percentage from one to another.
class ProgressFromTo : public ProgressTo {
public:
    static ProgressFromTo* create(float duration, float from, float to);
    void startWithTarget(Object* newTarget) override;
    Object* copyWithZone() const override { return autoreleased(new ProgressFromTo(*this)); }
    Action* reverse() const override { return create(getDuration(), getGiven().x, from); }

private:
    using ProgressTo::ProgressTo;
    float from = 0;
};

/// Moves in arcs of `height` points.
template <class Move>
class Jump : public Move {
public:
    static Jump* create(float duration, Point way, float height, unsigned jumps);
    Object* copyWithZone() const override { return autoreleased(new Jump(*this)); }

protected:
    Numbers valueAt(float progress) const override;

private:
    using Move::Move;
    float height = 0;
    unsigned jumps = 1;
};

using JumpTo = Jump<MoveTo>;
using JumpBy = Jump<MoveBy>;

/// Moves along a cubic curve, which sets out towards `control1` and arrives from `control2`. In BezierBy all
/// three count from the place at the start.
struct BezierPoints {
    Point control1;
    Point control2;
    Point end;
};

template <class Move>
class Bezier : public Move {
public:
    static Bezier* create(float duration, const BezierPoints& points);
    Object* copyWithZone() const override { return autoreleased(new Bezier(*this)); }

protected:
    Numbers valueAt(float progress) const override;
    void turnBack() override;

private:
    using Move::Move;
    Point control1;
    Point control2;
};

using BezierTo = Bezier<MoveTo>;
using BezierBy = Bezier<MoveBy>;

/// Hides the node and shows it again, `times` times; in the end it is as visible as before.
class Blink : public IntervalAction {
public:
    static Blink* create(float duration, unsigned times);
    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void update(float progress) override;
    Object* copyWithZone() const override { return create(getDuration(), times); }
    Action* reverse() const override { return create(getDuration(), times); }

private:
    unsigned times = 1;
    bool wasVisible = true;
};

}  // namespace engine
