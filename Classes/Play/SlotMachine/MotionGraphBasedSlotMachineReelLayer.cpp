/*
 * Moves the icon containers of one reel along a MotionGraph. startSpinning() builds the beginning
 * of the graph, the two stops replace or extend its end, and onUpdate() advances the clock and
 * works out the containers' heights from it. Fillers close the gaps at the edges, and containers
 * outside the safe area go, except while the reel starts or stops. Both stops lay the result out
 * above the reel and let alignFinalPosition() adjust their timing before they append it.
 * Everything rests on graph, time and containers agreeing: a container falls by the graph's way
 * since its own start time.
 */
#include "Classes/Play/SlotMachine/MotionGraphBasedSlotMachineReelLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Text/MathUtils.h"

using engine::Node;
using Reel = MotionGraphBasedSlotMachineReelLayer;

namespace {

constexpr int containerZOrder = -30;
constexpr int mostFillers = 1000;  // beyond any sensible speed and duration

/// The server leaves out what isn't set with -1.
float known(double value) {
    return static_cast<float>(std::max(value, 0.0));
}

}  // namespace

// ---- Places

engine::Size Reel::getIconSize() const {
    // At least one row is assumed, so that there is no division by zero. A reel 300 high with 3
    // visible items has icons 100 high.
    const engine::Size& size = getContentSize();
    return {size.width, size.height / static_cast<float>(std::max(visibleItemsCount, 1))};
}

float Reel::restOf(int row) const {
    // Rows count upwards from the bottom and the height is that of the middle: with icons 100
    // high, row 0 rests at 50 and row 2 at 250.
    return (static_cast<float>(row) + 0.5f) * getIconSize().height;
}

// The node stands in the middle of its anchor row, and the rows before that lie below it. With
// icons 100 high, 3 rows, anchor row 1 and the node at 150, the span is 0 to 300.
Reel::Span Reel::spanOf(const Container& container) const {
    const float height = getIconSize().height;
    const float bottom =
        container.node->getPositionY() - height * (static_cast<float>(container.shape.anchorRow) + 0.5f);
    return {bottom, bottom + height * static_cast<float>(container.shape.rows)};
}

Reel::Span Reel::spanOf(const Containers& list) const {
    if (list.empty())
        return {0, 0};
    Span all = spanOf(list.front());
    for (const Container& container : list) {
        const Span span = spanOf(container);
        all = {std::min(all.bottom, span.bottom), std::max(all.top, span.top)};
    }
    return all;
}

// Counts both the drawn picture, scaled around the node's anchor, and the grid cells, so a tall
// icon is inside as soon as one of its cells is. Merely touching the edge isn't enough.
bool Reel::isInSafeArea(const Container& container) const {
    const Node* node = container.node;
    const engine::Rect& drawn = container.shape.drawnRect;
    const engine::Point corner = drawn.origin - node->getAnchorPointInPoints();
    engine::Rect covered(
        node->getPosition() + engine::Point{corner.x * node->getScaleX(), corner.y * node->getScaleY()},
        {drawn.size.width * node->getScaleX(), drawn.size.height * node->getScaleY()});
    const Span span = spanOf(container);
    MathUtils::extendRectToContain(covered, {0, span.bottom, getIconSize().width, span.top - span.bottom});
    const engine::Size common = covered.intersection(safeRect).size;
    return common.width > 0 && common.height > 0;
}

// ---- Containers

Reel::Container Reel::makeContainer(int row) {
    Container container;
    container.node = Node::create();
    container.node->setContentSize(getIconSize());
    container.node->setAnchorPoint(0.5f, 0.5f);
    container.row = row;
    // A container added during a spin moves only by the way from now on, not by what the graph has
    // already covered.
    container.startTime = time;
    normalize(container);
    addChild(container.node, containerZOrder);
    return container;
}

// Must run after the data source has filled in a shape. It keeps rows - anchorRow at 1 or more,
// without which the loop in preloadStaticIcons() might not end.
void Reel::normalize(Container& container) const {
    SlotMachineContainerShape& shape = container.shape;
    shape.rows = std::max(shape.rows, 1);
    shape.anchorRow = std::clamp(shape.anchorRow, 0, shape.rows - 1);
    MathUtils::extendRectToContain(shape.drawnRect, engine::Rect({0, 0}, getIconSize()));
}

void Reel::moveTo(Container& container, float height) const {
    container.node->setPosition(getIconSize().width / 2, height);
}

// Sets the height that onUpdate() measures from, whereas moveTo() alone changes just the present
// position.
void Reel::startFrom(Container& container, float height) const {
    container.startHeight = height;
    moveTo(container, height);
}

Reel::Containers Reel::preloadStaticIcons(bool final) {
    Containers icons;
    auto* source = dataSource.getInterface();
    for (int row = 0; source && row < visibleItemsCount;) {
        Container icon = makeContainer(row);
        if (final)
            source->slotMachineReelPrepareFinalContainerNode(this, icon.node, row, icon.shape);
        else
            source->slotMachineReelPrepareInitialContainerNode(this, icon.node, row, icon.shape);
        // Keeps show() from asking for interim content on top of this one.
        icon.prepared = true;
        normalize(icon);
        startFrom(icon, restOf(row));
        // Goes on above the rows that the icon covers: one of 3 rows with anchor row 1, placed at
        // row 0, covers -1 to 1, so the next is row 2.
        row += icon.shape.rows - icon.shape.anchorRow;
        icons.push_back(std::move(icon));
    }
    return icons;
}

// Content is requested only when a container first comes into the safe area, so fillers that never
// get there cost no preparation. The source may change the shape, hence the second normalize().
bool Reel::show(Container& container) {
    const bool isInside = isInSafeArea(container);
    container.node->setVisible(isInside);
    if (isInside && !std::exchange(container.prepared, true)) {
        if (auto* source = dataSource.getInterface())
            source->slotMachineReelPrepareInterimContainerNode(this, container.node, container.shape);
        normalize(container);
    }
    return isInside;
}

void Reel::showContainersInSafeArea(bool removeOthers) {
    // show() comes first in the condition because it has to run for the containers that are kept,
    // too.
    drop([&](Container& container) { return !show(container) && removeOthers; });
}

void Reel::drop(const std::function<bool(Container&)>& isUnwanted) {
    std::erase_if(containers, [&](Container& container) {
        if (container.node->getParent() != this)
            return true;  // somebody else has removed it
        if (!isUnwanted(container))
            return false;
        removeChild(container.node);
        return true;
    });
}

void Reel::populateEmptyArea(bool alsoBelow) {
    const float height = getIconSize().height;
    if (containers.empty())
        containers = preloadStaticIcons(false);
    // Without a height the loops below would never advance.
    if (containers.empty() || height <= 0)
        return;
    const auto addFiller = [&](float middle) {
        Container filler = makeContainer(-1);
        startFrom(filler, middle);
        show(filler);
        containers.push_back(std::move(filler));
    };
    const Span span = spanOf(containers);
    // A top exactly on the edge still gets one more filler: with icons 100 high and both at 300,
    // one is added at 350.
    for (float top = span.top; top <= safeRect.maxY(); top += height)
        addFiller(top + height / 2);
    for (float bottom = span.bottom; alsoBelow && bottom >= safeRect.minY(); bottom -= height)
        addFiller(bottom - height / 2);
}

void Reel::reloadItems(bool final) {
    resetSpinValues(false);
    containers.clear();
    removeAllChildren();
    auto* source = dataSource.getInterface();
    if (!source)
        return;
    // The number of rows has to be known before icons are made, since getIconSize() divides by it.
    visibleItemsCount = source->slotMachineReelGetNumberOfVisibleItems(this);
    safeRect = source->slotMachineReelGetHabitableRect(this);
    MathUtils::extendRectToContain(safeRect, engine::Rect({0, 0}, getContentSize()));
    containers = preloadStaticIcons(final);
    populateEmptyArea(true);
}

// Finds an icon by whichever of its rows is asked for; fillers, with row -1, are left out.
Node* Reel::getContainerNode(int row) {
    for (const Container& container : containers) {
        const int lowest = container.row - container.shape.anchorRow;
        const bool covers = container.row >= 0 && row >= lowest && row < lowest + container.shape.rows;
        if (covers && container.node->getParent() == this)
            return container.node;
    }
    return nullptr;
}

void Reel::removeContainerNode(int row) {
    bool found = false;
    // Goes by the anchor row alone and stops at the first match.
    drop([&](const Container& container) { return !found && (found = container.row == row); });
}

// ---- The movement

bool Reel::isStill() const {
    // Passing the end of the graph isn't enough: startSpinning() leaves it at full speed, so the
    // reel spins on until a stop has been appended and has run out.
    const float duration = graph.getDuration();
    return stopped || duration <= 0 || (time >= duration && graph.getFinalVelocity() == 0);
}

RoundModeProperties* Reel::extractModeProperties(const engine::Array* modes) const {
    auto* mode = getRoundProperties() ? getRoundProperties()->extractModeProperties(modes) : nullptr;
    if (!mode)
        return nullptr;
    // Has to happen before the scaling, after which a -1 could no longer be recognized.
    for (double* height : {&mode->getRise().height, &mode->getBounce().height})
        if (*height == -1)
            *height = 0;
    mode->scaleToReelHeight(getContentSize().height);
    // The stops divide by this speed, so a mode without a positive, finite one counts as missing.
    const double speed = mode->getMax().speed;
    return speed > 0 && std::isfinite(speed) ? mode : nullptr;
}

// Sets the clock back to 0 and takes the present heights as the new starting points, so that
// nothing jumps. Unless the rows are kept, the icons lose them and no longer pass for a result.
void Reel::resetSpinValues(bool keepRows) {
    activeTags.clear();
    graph.clear();
    time = 0;
    stopping = fastStopping = stopped = false;
    showContainersInSafeArea(true);
    for (Container& container : containers) {
        container.startHeight = container.node->getPositionY();
        container.startTime = 0;
        if (!keepRows)
            container.row = -1;
    }
}

void Reel::startSpinning(const engine::Array* modes) {
    auto* mode = extractModeProperties(modes);
    if (!mode)
        return onStopped();
    resetSpinValues(false);
    const BounceProperties& rise = mode->getRise();
    const MaxSpeedProperties& max = mode->getMax();

    graph.startTag("Starting");
    graph.append_Delay(mode->getStartDelay());
    graph.startTag("Rising");
    // A positive way leads down, so the minus lifts the icons before they fall.
    graph.append_Displacement(rise.action, static_cast<float>(rise.rate), -static_cast<float>(rise.height),
                              known(rise.duration));
    graph.closeTag("Rising");
    graph.startTag("Accelerating");
    graph.append_Velocity(0, static_cast<float>(max.speed), mode->getAccelerationDuration());
    graph.closeTag("Accelerating");
    graph.startTag("Progressing");
    graph.startTag("MaxSpeed");
    graph.append_Velocity(graph.getFinalVelocity(), 0, known(max.minimumDuration));
    // Progressing and MaxSpeed stay open on purpose of the sections that follow: time spent beyond
    // the minimum is appended with the same tags.
    graph.closeTag("Starting");
    // The next update's elapsed time reaches back to before the start, so it isn't counted.
    skipNextUpdate = true;
}

void Reel::onUpdate(float elapsed) {
    if (std::exchange(skipNextUpdate, false) || stopped || graph.getDuration() <= 0)
        return;
    // Read before the clock advances, so that the update that leaves the start still treats the
    // icons as starting.
    const bool starting = stateIs("Starting");
    time += elapsed;
    // Heights are worked out from the starting point each time instead of being added up, so
    // rounding doesn't pile up over the frames.
    for (Container& container : containers)
        moveTo(container, container.startHeight - graph.displacement(container.startTime, time - container.startTime));
    // While stopping, the result waits above the safe area and would be lost if outsiders were
    // removed; the rise and the bounce also move icons back up, which is why the area below is
    // filled then.
    showContainersInSafeArea(!starting && !stopping);
    populateEmptyArea(starting || stopping);
    reportTags(elapsed);
    if (isStill())
        onStopped();
}

void Reel::reportTags(float elapsed) {
    // One update may pass several borders, and each is compared with the one before, so even a
    // section shorter than a frame is reported.
    for (const MotionGraph::Tags& tags : graph.tagsPassed(time - elapsed, elapsed)) {
        const MotionGraph::Tags before = std::exchange(activeTags, tags);
        for (const auto& [tag, change] : MotionGraph::compareTagsMaps(before, tags)) {
            auto* listener = delegate.getInterface();
            if (!listener)
                return;
            const auto count = tags.find(tag);
            const int newCount = count == tags.end() ? 0 : count->second;
            // The old count is the new one less the change: a tag that closes has newCount 0 and
            // change -1, which gives 1.
            if (change > 0)
                listener->slotMachineReelEnteredTaggedSection(this, tag, newCount - change, newCount);
            else
                listener->slotMachineReelExitedTaggedSection(this, tag, newCount - change, newCount);
        }
    }
}

void Reel::onStopped() {
    const auto isPlaced = [this](const Container& container) {
        return container.row == 0 && std::abs(container.node->getPositionY() - restOf(0)) <= 0.5f;
    };
    // If no icon of row 0 is within half a point of its place, the movement didn't bring the
    // result home. The fillers then go and the icons that have rows are put where they belong.
    if (std::none_of(containers.begin(), containers.end(), isPlaced)) {
        drop([](const Container& container) { return container.row < 0; });
        for (Container& container : containers)
            startFrom(container, restOf(container.row));
        populateEmptyArea(true);
    }
    resetSpinValues(true);
    // Must follow the reset, which clears the flag, and precede the delegate's call, which may
    // start the next spin.
    stopped = true;
    if (delegate)
        delegate->slotMachineReelStoppedSpinning(this);
}

// ---- Stops

/// Lays the result out above everything else, with as many others between as the stop takes, and has it end exactly
/// where the result is in its place.
void Reel::alignFinalPosition(Stop& stop) {
    if (containers.empty())
        containers = preloadStaticIcons(false);
    Containers finals = preloadStaticIcons(true);
    const float height = getIconSize().height;
    const float bottom = spanOf(finals).bottom;
    // The least way the stop needs at full speed; decelerating evenly to 0 covers half of what
    // full speed would.
    const float shortest = stop.before + stop.speed * (stop.hold + stop.deceleration / 2);

    float way = spanOf(containers).top - bottom;
    int fillers = 0;
    do {
        Container filler = makeContainer(-1);
        startFrom(filler, bottom - (static_cast<float>(fillers) + 0.5f) * height);
        finals.push_back(std::move(filler));
        way += height;
    } while (++fillers < mostFillers && way - std::abs(stop.otherwise) < shortest);
    // Moves results and fillers up together, so that the lowest filler sits right on the present
    // icons and the result has exactly `way` to fall.
    for (Container& container : finals) {
        startFrom(container, container.startHeight + way);
        show(container);
        containers.push_back(std::move(container));
    }

    // At speed 1000 with hold 0.2, deceleration 0.4 and nothing before, the shortest way is 400.
    // If 520 is needed, 0.24 s passes from deceleration to hold: 0.44 s and 0.16 s cover 440 + 80.
    // The duration stays the same. Beyond 600 there is no deceleration left to trade, so the hold
    // alone is made to fit.
    const float needed = way - stop.otherwise;
    if (needed > stop.before + stop.speed * (stop.hold + stop.deceleration)) {
        stop.hold = (needed - stop.before) / stop.speed;
        stop.deceleration = 0;
    } else {
        const float longer = 2 * (needed - shortest) / stop.speed;
        stop.hold += longer;
        stop.deceleration -= longer;
    }
}

void Reel::startNormalStopping(const engine::Array* modes, int dependencyCount, bool goesCrazy) {
    if (isStill() || stopping)
        return;
    auto* mode = extractModeProperties(modes);
    if (!mode) {
        reloadItems(true);
        return onStopped();
    }
    skipNextUpdate = stopping = true;
    // Extends the graph up to the present, or the stop would begin in the past. With a duration of
    // 1.2 at time 1.5, 0.3 s is added.
    if (const float overrun = time - graph.getDuration(); overrun > 0)
        graph.append_Velocity(graph.getFinalVelocity(), 0, overrun);
    // From here on the graph holds only this stop, which startFastStopping() can then take away
    // again.
    graph.markCutoff();

    const MaxSpeedProperties& max = mode->getMax();
    const BounceProperties& bounce = mode->getBounce();
    const AnticipationProperties& anticipation = getRoundProperties()->getAnticipation();
    const auto dependencies = static_cast<float>(std::max(dependencyCount, 0));
    const bool hasOwnDelay = goesCrazy && anticipation.delayAfterResponse != -1;
    // Each dependency prolongs the hold: a delay of 0.3 and 0.5 for each of 2 dependencies make
    // 1.3 s.
    Stop stop{.speed = static_cast<float>(max.speed),
              .hold = known(hasOwnDelay ? anticipation.delayAfterResponse : max.delayAfterResponse) +
                      known(anticipation.dependencies.delayPerDependency) * dependencies,
              .deceleration = known(mode->getDecelerationDuration())};

    MotionGraph tail;
    tail.startTag("Progressing");
    tail.startTag("MaxSpeed");
    if (goesCrazy) {
        // The delay is spent at normal speed before the anticipation; stop.hold then takes on the
        // anticipation's own duration, which alignFinalPosition() may stretch.
        if (stop.hold > 0)
            tail.append_Velocity(stop.speed, 0, stop.hold);
        tail.closeTag("MaxSpeed");
        tail.startTag("CrazyRun");
        const float crazySpeed =
            anticipation.speed > 0 ? static_cast<float>(anticipation.speed) * getContentSize().height : stop.speed;
        tail.append_Velocity(stop.speed, crazySpeed - stop.speed, known(anticipation.transitionDuration));
        stop.speed = crazySpeed;
        stop.hold =
            known(anticipation.duration) + known(anticipation.dependencies.durationPerDependency) * dependencies;
    }
    // Taken before hold and deceleration are appended, because alignFinalPosition() still changes
    // both.
    stop.before = tail.getTotalDisplacement();
    const float remaining = graph.displacement(time, std::max(graph.getDuration() - time, 0.0f));
    // The rest of the minimum duration still leads down, while the bounce leads back up. The reel
    // therefore has to overshoot by the bounce's height first.
    stop.otherwise = remaining - static_cast<float>(bounce.height);
    alignFinalPosition(stop);

    tail.append_Velocity(stop.speed, 0, stop.hold);
    tail.closeAllTags();
    tail.startTag("Braking");
    tail.startTag("Decelerating");
    tail.append_Velocity(stop.speed, -stop.speed, stop.deceleration);
    tail.closeTag("Decelerating");
    // Braking stays open during the bounce, so a fast stop can no longer interfere.
    tail.startTag("Bounce");
    appendBounce(tail, bounce, static_cast<float>(bounce.height));
    graph += tail;
}

void Reel::startFastStopping() {
    if (fastStopping || isStill() || stateIs("Braking"))
        return;
    // Once part of the result is in sight it can't be replaced, so the normal stop runs to its
    // end.
    if (std::any_of(containers.begin(), containers.end(),
                    [this](const Container& container) { return container.row >= 0 && isInSafeArea(container); }))
        return;
    const FastStopProperties fastStop = getRoundProperties()->getFastStop();
    const float reelHeight = getContentSize().height;
    const float bounceHeight =
        fastStop.bounce.height == -1 ? 0 : static_cast<float>(fastStop.bounce.height) * reelHeight;
    // A reel that has barely started would crawl at its present speed, so it gets at least that of
    // the slowest mode. That speed is in reel heights, hence the factor.
    Stop stop{.speed = std::max(graph.velocity(time), getLowestMaxSpeed() * reelHeight),
              .hold = known(fastStop.delayAfterResponse),
              .deceleration = known(fastStop.decelerationDuration)};

    // What the first stop added goes, as far as it hasn't run.
    MotionGraph start = graph;
    start.performCutoff();
    // The reel is already within the first stop, so that part of the graph is kept and its time
    // counts towards the delay: 0.5 with 0.2 gone leaves 0.3.
    if (const float missing = time - start.getDuration(); missing > 0) {
        stop.hold = std::max(stop.hold - missing, 0.0f);
        start = graph;
    }
    start.trimAt(time);
    // Up to here only a copy has changed, so returning leaves the running stop as it was.
    if (start.tagsAt(start.getDuration()).contains("Braking"))
        return;
    skipNextUpdate = stopping = fastStopping = true;
    // Removes the first stop's result, still waiting above, before alignFinalPosition() lays out
    // another.
    showContainersInSafeArea(true);
    stop.before = start.displacement(time, std::max(start.getDuration() - time, 0.0f));
    stop.otherwise = -bounceHeight;
    alignFinalPosition(stop);

    MotionGraph tail;
    tail.startTag("FastStop");
    tail.append_Velocity(stop.speed, 0, stop.hold);
    tail.closeAllTags();
    tail.startTag("Braking");
    tail.append_Velocity(stop.speed, -stop.speed, stop.deceleration);
    tail.closeAllTags();
    tail.startTag("Bounce");
    appendBounce(tail, fastStop.bounce, bounceHeight);
    start += tail;
    graph = start;
}

// Speeds that are unset are passed over; 0 means that none was found.
float Reel::getLowestMaxSpeed() const {
    float lowest = 0;
    if (const auto* modes = getRoundProperties()->getModes())
        for (const auto& entry : *modes)
            if (auto* mode = engine::cast<RoundModeProperties>(entry.value))
                if (const float speed = known(mode->getMax().speed); speed > 0 && (lowest == 0 || speed < lowest))
                    lowest = speed;
    return lowest;
}

// Leads back up by the height that the stop has overshot.
void Reel::appendBounce(MotionGraph& tail, const BounceProperties& bounce, float height) {
    tail.append_Displacement(bounce.action, static_cast<float>(bounce.rate), -height, known(bounce.duration));
}

void Reel::drawIconTracks() const {
    const auto movement = std::make_shared<MotionGraph>(graph);
    for (const Container& container : containers)
        TimeOffsetFunction(movement, container.startTime).drawGraph();
}
