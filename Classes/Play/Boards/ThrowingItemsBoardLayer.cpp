/*
 * Throws a number of nodes one after another, each along an arc between random points of two
 * areas. A timer starts the flights and counts them down; every flight then runs by itself and
 * removes its node at the end. The arc is two Bézier curves that meet at the peak of a parabola.
 * The delegate fills each holder as it is thrown, and hears when the last one has started.
 */
#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"

#include <cmath>

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Node;
using engine::Point;

void ThrowingItemsBoardLayer::throwItems(int count, float interval) {
    removeAllChildren();
    unschedule(&ThrowingItemsBoardLayer::timeToThrowNextItemCallback);
    remainingItems = count;
    schedule(&ThrowingItemsBoardLayer::timeToThrowNextItemCallback, interval);
}

void ThrowingItemsBoardLayer::timeToThrowNextItemCallback(float) {
    // Throws first and counts afterwards, which is why a count of 0 still gives one item.
    throwItem();
    if (--remainingItems > 0)
        return;
    // Ends the timer before the delegate is told: a new throw started from there would otherwise
    // lose its timer.
    unschedule(&ThrowingItemsBoardLayer::timeToThrowNextItemCallback);
    if (auto* listener = getDelegate())
        listener->throwingItemsBoardLayerAllItemsThrown(this);
}

void ThrowingItemsBoardLayer::throwItem() {
    const Point start = getRandomPointInArea(getDepartureAreaRect()), end = getRandomPointInArea(getArrivalAreaRect());
    auto* source = getDataSource();
    const float height = source ? source->throwingItemsBoardLayerItemThrowingHeight(this) : 0;
    // The height counts from the start, not from the end.
    const Point vertex = getParabolaVertexPoint(start, end, start.y + height);
    const float duration = source ? source->throwingItemsBoardLayerItemThrowingDuration(this) : 1;
    // The time is shared out by straight distances: with 300 points to the peak, 100 after it and
    // 2 seconds, the parts last 1.5 and 0.5. Where start and end are one point without an arc, the
    // division would be by zero.
    const float way = start.distance(vertex) + vertex.distance(end);
    const float untilVertex = way > 0 ? duration * start.distance(vertex) / way : 0;

    // The outer node flies and the inner one scales, so the two actions stay apart and the
    // delegate's content keeps its own position and scale.
    auto* holder = Node::create();
    auto* flight = Node::create();
    flight->addChild(holder);
    flight->setPosition(start);
    addChild(flight);
    // The control points next to the peak lie at its height, so both curves run level there and
    // join without a kink.
    flight->runAction(engine::Sequence::create(
        {engine::BezierTo::create(untilVertex,
                                  {{start.x, (start.y + vertex.y) / 2}, {(start.x + vertex.x) / 2, vertex.y}, vertex}),
         engine::BezierTo::create(duration - untilVertex,
                                  {{(end.x + vertex.x) / 2, vertex.y}, {end.x, (end.y + vertex.y) / 2}, end}),
         engine::RemoveSelf::create()}));
    if (getShouldScaleThrowingItems()) {
        holder->setScale(getScaleFrom());
        holder->runAction(engine::ScaleTo::create(duration, getScaleTo()));
    }
    if (auto* listener = getDelegate())
        listener->throwingItemsBoardLayerItemJustThrown(this, holder, duration);
}

/// The games' areas are measured for this: their height spreads the items to the right, their width upwards.
Point ThrowingItemsBoardLayer::getRandomPointInArea(const engine::Rect& area) {
    constexpr int steps = 100;
    // An area 20 wide and 200 high spreads the items by up to 200 to the right and 20 upwards.
    const float right = MathUtils::getRandomFloatNumber(area.size.height, steps);
    const float up = MathUtils::getRandomFloatNumber(area.size.width, steps);
    return area.origin + Point{right, up};
}

/// Where the parabola through both points has its peak, at that height.
Point ThrowingItemsBoardLayer::getParabolaVertexPoint(Point from, Point to, float vertexHeight) {
    // On a parabola the sideways distance from the peak grows with the root of the drop. Drops of
    // 100 and 400 give roots 10 and 20, so the peak lies a third of the way along. The absolute
    // values keep the roots real whichever side of the peak's height a point is on.
    const float a = std::sqrt(std::fabs(from.y - vertexHeight)), b = std::sqrt(std::fabs(to.y - vertexHeight));
    const float part = a + b > 0 ? a / (a + b) : 0;  // a flat flight has its peak at the start
    return {from.x + part * (to.x - from.x), vertexHeight};
}
