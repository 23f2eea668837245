/*
 * Changes numbers of a target over time. Each kind tells how to find, read and write one value;
 * ValueAction reads the start in startWithTarget, works out the end from it and writes
 * valueAt(progress) in update, so the start has to come first. Jumps and curves replace valueAt,
 * and a curve also adapts turnBack. Blink works apart from this and switches a node's visibility.
 */
#include "Engine/Actions/ValueActions.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>

#include "Engine/Base/Log.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Node.h"
#include "Engine/Nodes/PercentageProtocol.h"

namespace engine {

// ---- What can change

namespace values {

using Rule = ValueAction::Rule;

template <class Owner, auto get, auto set>
constexpr ValueAction::Kind kind(Rule rule = Rule::Plain) {
    // The owner travels as void*, so get and set may only receive what findOwner of the same kind
    // returned: the cast back must name the type the pointer was made from.
    return {rule, [](Object* target) -> void* { return cast<Owner>(target); },
            [](const void* owner) -> Numbers { return get(*static_cast<const Owner*>(owner)); },
            [](void* owner, Numbers value) { set(*static_cast<Owner*>(owner), value); }};
}

// Rounds to the nearest whole number after clamping, so 254.6 becomes 255 and 260 stays at 255
// instead of wrapping round to 4.
static std::uint8_t byte(float number) {
    return static_cast<std::uint8_t>(std::lround(std::clamp(number, 0.0f, 255.0f)));  // eases overshoot
}

// Actions keep a reference to their kind, so kinds have to be static. constinit has them ready
// before any static initializer that runs code could create an action.
constinit const ValueAction::Kind position =
    kind<Node, [](const Node& node) { return node.getPosition(); },
         [](Node& node, Numbers to) { node.setPosition(to.point()); }>(Rule::AddsUp);

constinit const ValueAction::Kind anchorPoint =
    kind<Node, [](const Node& node) { return node.getAnchorPoint(); },
         [](Node& node, Numbers to) { node.setAnchorPoint(to.point()); }>(Rule::AddsUp);

constinit const ValueAction::Kind scale =
    kind<Node, [](const Node& node) { return Numbers(node.getScaleX(), node.getScaleY()); },
         [](Node& node, Numbers to) { node.setScale(to.x, to.y); }>(Rule::Multiplies);

constinit const ValueAction::Kind rotation =
    kind<Node, [](const Node& node) { return Numbers(node.getRotationX(), node.getRotationY()); },
         [](Node& node, Numbers to) { node.setRotationX(to.x), node.setRotationY(to.y); }>(Rule::Turns);

constinit const ValueAction::Kind skew =
    kind<Node, [](const Node& node) { return Numbers(node.getSkewX(), node.getSkewY()); },
         [](Node& node, Numbers to) { node.setSkewX(to.x), node.setSkewY(to.y); }>();

constinit const ValueAction::Kind opacity =
    kind<ColorProtocol, [](const ColorProtocol& colors) { return static_cast<float>(colors.getOpacity()); },
         [](ColorProtocol& colors, Numbers to) { colors.setOpacity(byte(to.x)); }>();

constinit const ValueAction::Kind color =
    kind<ColorProtocol, [](const ColorProtocol& colors) { return colors.getColor(); },
         [](ColorProtocol& colors, Numbers to) {
             colors.setColor({byte(to.x), byte(to.y), byte(to.z)});
         }>();

constinit const ValueAction::Kind percentage =
    kind<PercentageProtocol, [](const PercentageProtocol& part) { return part.getPercentage(); },
         [](PercentageProtocol& part, Numbers to) { part.setPercentage(to.x); }>();

}  // namespace values

// ---- How it changes

ValueAction::ValueAction(const Kind& kind, Goal goal, float seconds, Numbers given)
    : kind(kind), goal(goal), given(given) {
    initWithDuration(seconds);
}

void ValueAction::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    owner = kind.findOwner(newTarget);
    if (!owner)
        return log("An action changes nothing: %s has no such value", typeid(*newTarget).name());
    // The start must be known before endOf runs, which counts amounts from it.
    start = last = kind.get(owner);
    offset = {};
    end = endOf(given);
    // Moves the start by full turns and leaves the end as given. From 350 to 10 the remainder of
    // -340 is 20, so the start becomes -10 and the node turns 20 degrees forward, not 340 back.
    if (kind.rule == Rule::Turns && goal == Goal::End)
        start = end - Numbers(std::remainder(end.x - start.x, 360.0f), std::remainder(end.y - start.y, 360.0f));
}

Numbers ValueAction::endOf(Numbers endOrAmount) const {
    if (goal == Goal::End)
        return endOrAmount;
    // A scale of 2 with the factor 1.5 ends at 3; a rotation of 2 with the amount 1.5 ends at 3.5.
    return kind.rule == Rule::Multiplies ? Numbers(start.x * endOrAmount.x, start.y * endOrAmount.y)
                                         : start + endOrAmount;
}

void ValueAction::update(float progress) {
    if (!owner || !getTarget())  // stopped: the owner may be gone
        return;
    if (kind.rule != Rule::AddsUp)
        return kind.set(owner, valueAt(progress));
    // Whatever moved the value since the last update joins the offset. If this action left 50 and
    // finds 57, the 7 is added from now on, which lets two moves run on one node. Reading the
    // value back below keeps a setter's rounding from counting as such a change.
    offset = offset + (kind.get(owner) - last);
    kind.set(owner, valueAt(progress) + offset);
    last = kind.get(owner);  // setters may round
}

Numbers ValueAction::valueAt(float progress) const {
    return progress == 1 ? end : start + (end - start) * progress;  // the end without a rounding error
}

// Inverts the amount: a factor of 2 becomes 0.5, an amount of 30 becomes -30. Jumps use this as it
// is, so their arcs still rise on the way back.
void ValueAction::turnBack() {
    given = kind.rule == Rule::Multiplies ? Numbers(1 / given.x, 1 / given.y, 0) : Numbers() - given;
}

void FadeIn::startWithTarget(Object* newTarget) {
    auto* colors = cast<ColorProtocol>(newTarget);
    // Has to happen before the base reads the opacity as its start. A node at 100 goes on from
    // 100.
    if (colors && colors->getOpacity() == 255)
        colors->setOpacity(0);
    FadeTo::startWithTarget(newTarget);
}

// Defined here because FadeOut is declared after FadeIn in the header.
Action* FadeIn::reverse() const {
    return FadeOut::create(getDuration());
}

ProgressFromTo* ProgressFromTo::create(float duration, float from, float to) {
    auto* action = new ProgressFromTo(duration, to);
    action->from = from;
    return autoreleased(action);
}

void ProgressFromTo::startWithTarget(Object* newTarget) {
    // Set first, so that the base finds `from` when it reads the start.
    if (auto* part = cast<PercentageProtocol>(newTarget))
        part->setPercentage(from);
    ProgressTo::startWithTarget(newTarget);
}

// ---- Paths

template <class Move>
Jump<Move>* Jump<Move>::create(float duration, Point way, float height, unsigned jumps) {
    auto* action = new Jump(duration, way);
    action->height = height;
    action->jumps = jumps;
    return autoreleased(action);
}

template <class Move>
Numbers Jump<Move>::valueAt(float progress) const {
    const float place = progress * static_cast<float>(jumps);
    const float part = place - std::floor(place);  // of one jump
    // A parabola that is 0 at both ends of a jump and `height` in its middle. With 2 jumps,
    // progress 0.25 gives place 0.5 and thus the full height; at progress 1 the part is 0 and only
    // the end remains.
    return Move::valueAt(progress) + Point{0, height * 4 * part * (1 - part)};
}

template <class Move>
Bezier<Move>* Bezier<Move>::create(float duration, const BezierPoints& points) {
    auto* action = new Bezier(duration, points.end);
    action->control1 = points.control1;
    action->control2 = points.control2;
    return autoreleased(action);
}

template <class Move>
Numbers Bezier<Move>::valueAt(float progress) const {
    if (progress == 1)
        return Move::valueAt(1);
    const float rest = 1 - progress;
    // The four weights add up to 1. endOf places the control points: as given for a MoveTo,
    // counted from the start for a MoveBy.
    return this->getStart() * (rest * rest * rest) + this->endOf(control1) * (3 * progress * rest * rest) +
           this->endOf(control2) * (3 * progress * progress * rest) +
           Move::valueAt(1) * (progress * progress * progress);
}

template <class Move>
void Bezier<Move>::turnBack() {
    // Backwards the control points swap and count from the old end. On one axis, 10, 40 and an end
    // of 50 become -10, -40 and -50. The end is needed before the base negates it.
    const Point end = this->getGiven().point();
    const Point first = control1;
    control1 = control2 - end;
    control2 = first - end;
    Move::turnBack();
}

// The templates' bodies are in this file only, so other files can link just these four.
template class Jump<MoveTo>;
template class Jump<MoveBy>;
template class Bezier<MoveTo>;
template class Bezier<MoveBy>;

Blink* Blink::create(float duration, unsigned times) {
    auto* action = new Blink;
    action->times = times;
    return created(action, action->initWithDuration(duration));
}

void Blink::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    wasVisible = getTargetNode() && getTargetNode()->isVisible();
}

void Blink::stop() {
    // Without this, a blink stopped in a hidden phase would leave the node hidden.
    if (auto* node = getTargetNode())
        node->setVisible(wasVisible);
    IntervalAction::stop();
}

void Blink::update(float progress) {
    const float place = progress * static_cast<float>(times);
    // Each round hides first and then shows: with 2 times, progress 0.3 gives 0.6, shown, and 0.55
    // gives 0.1, hidden. At the end the part is 0 again, which would hide the node, hence the
    // separate case.
    if (auto* node = getTargetNode())
        node->setVisible(progress >= 1 ? wasVisible : place - std::floor(place) >= 0.5f);
}

}  // namespace engine
