/*
 * Moves a reel's cells in fixed ticks of a sixtieth of a second, whatever the frame rate. passTime
 * turns elapsed time into ticks; each tick of a moving reel changes the speed, then moves the
 * cells, closes gaps or, once the speed is gone, starts the bounce back. A stop is planned ahead:
 * planLanding counts the cells still to pass, and fillPassingCell turns that count into rows. A
 * leading reel hands its ticks, starts and stops on to its followers, which have no schedule of
 * their own. reloadItems has to come first, as it makes the cells and sets their height.
 */
#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineReelLayer.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::Node;
using Reel = GeneralPurposeSlotMachineReelLayer;

namespace {

constexpr float tickLength = 1.0f / 60;
// As a change of speed per tick it outweighs any speed below a million, so such a reel halts on
// the first tick after its extra path.
constexpr float immediateStop = -1000000;
constexpr float gentlestStop = 0.001f;  // with less a reel would run on for minutes
constexpr int bounceTag = 7101;

}  // namespace

// Followers are let go first, so that those still running get a schedule of their own; nothing
// else would tick them.
void Reel::uninitialize() {
    removeAllFollowingReels();
    SlotMachineReelLayer::uninitialize();
}

// ---- The cells

void Reel::reloadItems(bool final) {
    auto* source = dataSource.getInterface();
    if (!source)
        return;
    removeAllChildren();
    containerNodes.clear();
    sunk = 0;
    visibleItemsCount = std::max(source->slotMachineReelGetNumberOfVisibleItems(this), 0);
    // The visible cells alone share the height: 300 with 3 visible rows gives cells of 100, and
    // the extra ones wait from 300 upwards. The lower bound of 1 prevents a division by zero.
    containerSize = getContentSize();
    containerSize.height /= static_cast<float>(std::max(visibleItemsCount, 1));

    for (int row = 0; row < visibleItemsCount + countExtraCells(); ++row) {
        SlotMachineContainerNode* cell = addCell(row);
        if (row >= visibleItemsCount)
            source->slotMachineReelPrepareInterimContainerNode(this, cell);
        else if (final)
            source->slotMachineReelPrepareFinalContainerNode(this, cell, row);
        else
            source->slotMachineReelPrepareInitialContainerNode(this, cell, row);
    }
}

SlotMachineContainerNode* Reel::addCell(int row) {
    auto* cell = SlotMachineContainerNode::create();
    cell->setContentSize(containerSize);
    cell->setRowIndex(row);
    cell->setPosition(0, restOf(static_cast<std::size_t>(row)));
    addChild(cell);
    containerNodes.emplace_back(cell);
    return cell;
}

/// On the way to a stop the last cells that pass are the result, from the lowest row up, and those above the window.
void Reel::fillPassingCell(SlotMachineContainerNode* cell) {
    cell->removeAllChildren();
    // With 3 visible rows, an itemsLeft of 5 gives row -2, a cell that only passes; 3, 2 and 1
    // give rows 0, 1 and 2, the result; 0 gives row 3, above the window.
    const int row = visibleItemsCount - itemsLeft;
    cell->setRowIndex(row);
    const bool isStopping = acceleration < 0;
    if (isStopping)
        --itemsLeft;
    // The count has already gone down here, so the row numbers stay right even without a data
    // source.
    auto* source = dataSource.getInterface();
    if (!source)
        return;
    if (isStopping && row >= 0 && row < visibleItemsCount)
        source->slotMachineReelPrepareFinalContainerNode(this, cell, row);
    else
        source->slotMachineReelPrepareInterimContainerNode(this, cell);
}

int Reel::countExtraCells() const {
    auto* source = dataSource.getInterface();
    return source ? std::max(source->slotMachineReelGetNumberOfExtraContainerNodes(const_cast<Reel*>(this)), 0) : 0;
}

Node* Reel::getContainerNode(int row) {
    const auto cell = std::find_if(containerNodes.begin(), containerNodes.end(),
                                   [row](const auto& candidate) { return candidate->getRowIndex() == row; });
    return cell == containerNodes.end() ? nullptr : cell->getObject();
}

// The other cells keep their row numbers, and the missing number is how collapse finds the gap.
// containerNodes still holds the cell after removeChild, so the pointer stays valid until the
// erase.
void Reel::removeContainerNode(int row) {
    if (Node* cell = getContainerNode(row)) {
        removeChild(cell);
        std::erase(containerNodes, cell);
    }
}

std::vector<int> Reel::getVisibleIconTags() const {
    std::vector<int> tags;
    // Goes by the order in the chain, not by row numbers, so in the middle of a spin it gives the
    // cells that are lowest at that moment.
    for (const auto& cell : containerNodes)
        if (static_cast<int>(tags.size()) < visibleItemsCount)
            tags.push_back(cell->getTag());
    return tags;
}

// ---- Ticks

void Reel::onEnter() {
    SlotMachineReelLayer::onEnter();
    if (!reelToFollow)
        schedule(&Reel::passTime);
}

/// A frame that comes a little early or late still is one tick; a long one catches up.
void Reel::passTime(float elapsed) {
    // A frame of 0.05 s takes the countdown from 1/60 to -2/60, which makes three ticks and leaves
    // it at 1/60 again. What is left over carries into the next frame.
    for (untilNextTick -= elapsed; untilNextTick < tickLength / 4; untilNextTick += tickLength)
        tick();
}

void Reel::tick() {
    if (!isStill()) {
        changeSpeed();
        if (currentSpeed <= 0)
            bounceContainerNodes();
        else if (collapsing)
            fall();
        else
            moveDown();
    }
    // Runs over a copy, because a follower's tick can reach the delegate, and a change to
    // followingReels from there would break the loop.
    for (const auto& follower : std::vector(followingReels))
        follower->tick();
}

void Reel::changeSpeed() {
    // The extra path is run at unchanged speed and is a whole number of ticks long. A remainder
    // under half a tick can't be a real one; left in, it would add a tick and shift the landing.
    if (acceleration < 0 && extraPath > 0) {
        extraPath -= currentSpeed;
        if (extraPath < currentSpeed / 2)  // what rounding left
            extraPath = 0;
        return;
    }
    currentSpeed = std::max(currentSpeed + acceleration, 0.0f);
    // This also pulls the speed down at once when update has lowered the limit. Zero acceleration
    // then stands for a steady run.
    if (acceleration >= 0 && currentSpeed >= maxSpeed) {
        currentSpeed = maxSpeed;
        acceleration = 0;
    }
}

void Reel::moveDown() {
    if (cellHeight() <= 0)
        return;
    int passed = 0;
    // With cells of 100, 80 already sunk and a speed of 150, the 230 let two cells pass and leave
    // 30.
    for (sunk += currentSpeed; sunk > cellHeight() && !containerNodes.empty(); sunk -= cellHeight()) {
        std::rotate(containerNodes.begin(), containerNodes.begin() + 1, containerNodes.end());
        ++passed;
    }
    for (std::size_t place = 0; place < containerNodes.size(); ++place)
        containerNodes[place]->setPosition(0, restOf(place) - sunk);

    const int cells = static_cast<int>(containerNodes.size());
    // In a stop, 6 passes over 4 cells take 2 off here and 4 more in fillPassingCell, so the count
    // still matches the way travelled.
    itemsLeft -= std::max(passed - cells, 0);  // went by unseen
    for (int place = cells - std::min(passed, cells); place < cells; ++place)
        fillPassingCell(containerNodes[static_cast<std::size_t>(place)]);
}

// ---- Spins

void Reel::startSpinning(float newMaxSpeed, float newAcceleration) {
    if (!reelToFollow)
        start(newMaxSpeed, newAcceleration);
}

void Reel::updateSpinning(float newMaxSpeed, float newAcceleration) {
    if (!reelToFollow)
        update(newMaxSpeed, newAcceleration);
}

void Reel::stopSpinning(float deceleration) {
    if (!reelToFollow)
        stop(deceleration);
}

void Reel::start(float newMaxSpeed, float newAcceleration) {
    placeAtRest();
    collapsing = stopAfterCollapse = false;
    maxSpeed = newMaxSpeed;
    acceleration = std::max(newAcceleration, 0.0f);
    // Without acceleration the reel has its full speed from the first tick.
    currentSpeed = acceleration > 0 ? 0 : maxSpeed;
    for (const auto& follower : followingReels)
        follower->start(newMaxSpeed, newAcceleration);
}

void Reel::update(float newMaxSpeed, float newAcceleration) {
    maxSpeed = newMaxSpeed;
    acceleration = std::max(newAcceleration, 0.0f);
    for (const auto& follower : followingReels)
        follower->update(newMaxSpeed, newAcceleration);
}

void Reel::stop(float deceleration) {
    placeAtRest();
    acceleration = deceleration >= gentlestStop ? -deceleration : immediateStop;
    // planLanding divides by the speed, so a reel told to stop before it has moved gets one cell
    // per tick.
    if (currentSpeed <= 0)
        currentSpeed = cellHeight();
    collapsing = false;
    planLanding();
    for (const auto& follower : followingReels)
        follower->stop(deceleration);
}

/// Sets how far the reel runs on before it slows down, so that all its cells pass once more.
void Reel::planLanding() {
    const float height = cellHeight();
    if (height <= 0)
        return;
    // Adds up the braking ticks just as changeSpeed will run them: speed 30 and deceleration 10
    // give 20 + 10 = 30, on top of what has already sunk.
    float way = sunk;
    for (float speed = currentSpeed + acceleration; speed > 0; speed += acceleration)
        way += speed;
    const int extraCells = countExtraCells();
    const float shortest = height * static_cast<float>(visibleItemsCount + std::max(extraCells, 1));
    // Rounded up to whole ticks, as changeSpeed can't run a part of one. With cells of 100, 3
    // visible, 1 extra and a way of 30, 370 are missing; at 30 per tick that makes 13 ticks, or
    // 390.
    extraPath = std::ceil(std::max(shortest - way, 0.0f) / currentSpeed) * currentSpeed;

    // At rest on a border between cells, rounding would say which one is the lowest.
    const float margin = std::min(1.0f, height / 8);
    const auto endsOnBorder = [&] {
        const float rest = std::fmod(way + extraPath, height);
        return rest < margin || height - rest < margin;
    };
    for (int tries = 0; endsOnBorder(); ++tries) {
        if (tries == 3) {  // the speed itself is a whole number of cells
            // At 100 per tick over cells of 100 the remainder never changes, however many ticks
            // are added; at 90 it does.
            currentSpeed *= 0.9f;
            return planLanding();
        }
        extraPath += currentSpeed;
    }
    // A way of 30 and an extra path of 390 let 4 cells pass. Less 1 extra cell that leaves 3, so
    // the first cell to pass becomes row 0.
    itemsLeft = static_cast<int>((way + extraPath) / height) - extraCells;
}

// ---- The end of a movement

void Reel::bounceContainerNodes() {
    auto* source = dataSource.getInterface();
    if (delegate)
        delegate->slotMachineReelWillStartBouncing(this);
    float duration = acceleration == 0 ? 0 : -1.4166667f / acceleration;
    if (source)
        duration = stopAfterCollapse ? source->slotMachineReelGetCollapseBounceDuration(this)
                                     : source->slotMachineReelGetBounceDuration(this);
    // The speed is already 0, so this makes isStill true, and later ticks leave the cells to their
    // move actions.
    acceleration = 0;
    sunk = 0;
    bouncing = true;

    bool misplaced = false;
    for (std::size_t place = 0; place < containerNodes.size(); ++place) {
        SlotMachineContainerNode* cell = containerNodes[place];
        // Row numbers were given out while the cells passed. If they differ from the order in the
        // chain, the run didn't match its plan, and the reel is rebuilt with the result.
        misplaced = misplaced || cell->getRowIndex() != static_cast<int>(place);
        cell->runAction(engine::MoveTo::create(duration, {0, restOf(place)}))->setTag(bounceTag);
    }
    if (misplaced) {
        engine::log("Slot Machine ERROR: items misplaced");
        reloadItems(true);
    }
    scheduleOnce(&Reel::endBounce, duration);
}

// Cuts a bounce short and puts the cells in their rows. It also cancels endBounce, so when a new
// movement interrupts the bounce, the delegate isn't told that the old one ended.
void Reel::placeAtRest() {
    if (!std::exchange(bouncing, false))
        return;
    unschedule(&Reel::endBounce);
    for (const auto& cell : containerNodes) {
        cell->stopActionByTag(bounceTag);
        cell->setPosition(0, restOf(static_cast<std::size_t>(cell->getRowIndex())));
    }
}

void Reel::endBounce(float) {
    placeAtRest();
    // Cleared before the delegate hears of it, since the call may start the next movement.
    const bool collapsed = std::exchange(stopAfterCollapse, false);
    auto* listener = delegate.getInterface();
    if (!listener)
        return;
    if (collapsed)
        listener->slotMachineReelStoppedCollapsing(this);
    else
        listener->slotMachineReelStoppedSpinning(this);
}

// ---- Collapses

void Reel::collapse(const Fall& fall) {
    placeAtRest();
    const auto gapsAbove = [this](int row) {
        int gaps = 0;
        while (++row < visibleItemsCount)
            gaps += !getContainerNode(row);
        return static_cast<float>(gaps);
    };
    const int needed = visibleItemsCount + countExtraCells();
    // Counting from row -1 covers the whole window, so the path is one cell height for each gap.
    collapsePathLeft = cellHeight() * gapsAbove(-1);
    if (collapsePathLeft == 0 && static_cast<int>(containerNodes.size()) >= needed) {
        if (delegate)
            delegate->slotMachineReelStoppedCollapsing(this);
        return;
    }

    // Cells waiting above the window go, because they would otherwise fall into it with symbols
    // meant only to pass by.
    while (!containerNodes.empty() && containerNodes.back()->getRowIndex() >= visibleItemsCount)
        removeContainerNode(containerNodes.back()->getRowIndex());
    // Here the offset is a wait: a cell rests while the gaps above it close, then falls by the
    // gaps below it. With row 1 of 3 missing, row 0 waits the whole path and row 2 falls at once.
    for (const auto& cell : containerNodes)
        cell->setCollapseOffset(cellHeight() * gapsAbove(cell->getRowIndex()));

    auto* source = dataSource.getInterface();
    for (int above = visibleItemsCount; static_cast<int>(containerNodes.size()) < needed; ++above) {
        // The place in the chain is the row where the cell will land, while above is where it
        // starts. Only the landing row matters to the data source.
        const int row = static_cast<int>(containerNodes.size());
        SlotMachineContainerNode* cell = addCell(above);
        if (!fall.refill || !source)
            continue;
        if (row < visibleItemsCount)
            source->slotMachineReelPrepareRefillContainerNode(this, cell, row);
        else
            source->slotMachineReelPrepareInterimContainerNode(this, cell);
    }
    for (std::size_t place = 0; place < containerNodes.size(); ++place) {
        SlotMachineContainerNode* cell = containerNodes[place];
        // In this mode the offset is the cell's own distance to its new place, so all start at
        // once and each halts on arrival.
        if (fall.mode == SlotMachineCollapsingMode::Together)
            cell->setCollapseOffset(cell->getPositionY() - restOf(place));
        cell->setRowIndex(static_cast<int>(place));
    }

    collapsing = true;
    stopAfterCollapse = false;
    collapsingMode = fall.mode;
    collapseDecelerationPath = std::max(fall.decelerationPath, 0.001f);
    maxSpeed = fall.maxSpeed;
    acceleration = std::max(fall.acceleration, 0.0f);
    currentSpeed = acceleration > 0 ? 0 : maxSpeed;
    extraPath = 0;
}

/// Ends exactly where the gaps have closed; from there the whole reel runs on a little and bounces back.
void Reel::fall() {
    // Never more than the path left, so no cell overshoots its place while gaps close.
    const float step = std::min(currentSpeed, collapsePathLeft);
    collapsePathLeft -= step;
    for (const auto& cell : containerNodes) {
        const float offset = cell->getCollapseOffset();
        const bool together = collapsingMode == SlotMachineCollapsingMode::Together;
        const float way = together ? std::min(offset, step) : std::max(step - offset, 0.0f);
        cell->setCollapseOffset(std::max(offset - step, 0.0f));
        cell->setPositionY(cell->getPositionY() - way);
    }
    if (collapsePathLeft >= 0.001f)
        return;
    collapsing = false;
    stopAfterCollapse = true;
    // From v² = 2as: speed 20 and a path of 40 give 400 / 80 = 5 per tick. The ticks then move 15
    // + 10 + 5 = 30, a little less than the path, as the speed drops before each move.
    acceleration = -currentSpeed * currentSpeed / (2 * collapseDecelerationPath);
}

// ---- Reels that share one movement

void Reel::setReelToFollow(Reel* leader) {
    const StrongPointer<Reel> former = reelToFollow.getObject();
    if (leader == former)
        return;
    if (former)
        former->removeFollowingReel(this);
    if (leader)
        leader->addFollowingReel(this);
}

void Reel::addFollowingReel(Reel* follower) {
    if (!follower || follower->reelToFollow == this)
        return;
    for (const Reel* leader = this; leader; leader = leader->getReelToFollow())
        if (leader == follower)
            return;  // nobody would lead
    // The old leader may hold the last strong reference, which its removal would drop.
    const StrongPointer<Reel> kept = follower;
    if (follower->reelToFollow)
        follower->reelToFollow->removeFollowingReel(follower);
    // Has to follow the removal above, which gives a running reel its schedule back. With both,
    // the reel would tick twice as often.
    follower->unschedule(&Reel::passTime);
    followingReels.emplace_back(follower);
    follower->reelToFollow = this;
}

void Reel::removeFollowingReel(Reel* follower) {
    const StrongPointer<Reel> kept = follower;
    std::erase(followingReels, follower);
    if (!follower || follower->reelToFollow != this)
        return;
    follower->reelToFollow = nullptr;
    // A reel that isn't running gets its schedule in onEnter instead.
    if (follower->isRunning())
        follower->schedule(&Reel::passTime);
}

void Reel::removeAllFollowingReels() {
    while (!followingReels.empty())
        removeFollowingReel(followingReels.back());
}
