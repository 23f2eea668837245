/*
 * Plays the wins of one state as a chain of steps that wait, through runLater(), for the longest
 * time their hooks have answered. animateWinningLines() starts it and leads to
 * animateWildMovingItemsDown(), which shows the items still to go and picks what follows: bonus
 * items, scatters or the next state. The steps share wonCells: a cell entered there has had its
 * turn with the lines, and findLeftovers(), where the later steps get their items, leaves it out.
 */
#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Text/Label.h"

using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using Scene = MatrixWinsSceneLayer;

void Scene::removeLater(engine::Node* item, float delay) {
    item->runDelayedAction(engine::RemoveSelf::create(), delay);
}

// The address points into the table behind the span, so getPayRuleColors() must hand out one that
// outlives the call.
const engine::Color3* Scene::getColor(const WinningLine* line) const {
    for (const auto& [payRule, color] : getPayRuleColors())
        if (line->getPayRule() && line->getPayRule()->getText() == payRule)
            return &color;
    return nullptr;
}

engine::Color3 Scene::drawColor() const {
    const auto colors = getPayRuleColors();
    // An empty table is caught first, as the remainder by 0 is undefined.
    return colors.empty() ? engine::Color3()
                          : colors[static_cast<std::size_t>(engine::lrand48()) % colors.size()].color;
}

// The label must come with the scale and turn it is to rest at: with 1 and 10 it starts at 0.5 and
// -5. The answer leaves out the fading, which runs beside the movement: delay 0.5, coming 0.3,
// staying 1 and leaving 0.2 give 2.
float Scene::burst(engine::Label* motivation, const Burst& pace, float delay) {
    const float scale = motivation->getScale(), turn = motivation->getRotation();
    motivation->setScale(scale / 2);
    motivation->setRotation(-turn / 2);
    auto* swing =
        engine::Spawn::create({ScaleTo::create(pace.coming, scale), engine::RotateTo::create(pace.coming, turn)});
    motivation->runDelayedAction(
        engine::Spawn::create(
            {Sequence::create(
                 {swing, engine::DelayTime::create(pace.staying), ScaleTo::create(pace.leaving, pace.growth * scale)}),
             Sequence::create({engine::FadeTo::create(pace.coming, 255), engine::DelayTime::create(pace.staying),
                               engine::FadeTo::create(pace.fading, 0)})}),
        delay);
    return delay + pace.coming + pace.staying + pace.leaving;
}

// ---- The lines

std::vector<Scene::WonItem> Scene::collectWonItems() const {
    std::vector<std::string> payRules;
    std::vector<WonItem> items;
    int place = 0;
    for (const auto* line : getWinningLines()) {
        const std::string rule = line->getPayRule() ? line->getPayRule()->getText() : "";
        // Rules are numbered as they first turn up: lines with A, B, A give the groups 0, 1, 0.
        // Lines without a rule share the empty one.
        auto group = std::find(payRules.begin(), payRules.end(), rule);
        if (group == payRules.end())
            group = payRules.insert(group, rule);
        int placeInLine = 0;
        for (const int cell : getCells(line))
            items.push_back(
                {getItem(cell), cell, line, placeInLine++, place++, static_cast<int>(group - payRules.begin())});
    }
    // Only the order turns round; place, placeInLine and group keep the numbers counted forwards.
    if (startsWithLastItem())
        std::reverse(items.begin(), items.end());
    return items;
}

void Scene::animateWinningLines() {
    const auto lines = getWinningLines();
    std::set<const WinningLine*> shown;
    float seconds = 0;
    wonCells.clear();
    for (const WonItem& won : collectWonItems()) {
        // A wild card is passed over before its cell is entered, so that it remains for the step
        // after the lines. Entering a cell twice fails, which drops an item met again on another
        // line.
        if (!won.item || won.item->isWildCard() || !wonCells.insert(won.cell).second)
            continue;
        for (std::size_t index = 0; index < lines.size(); ++index)
            if (StringUtils::isStringsEquals(lines[index]->getPayRule(), won.line->getPayRule()) &&
                shown.insert(lines[index]).second)
                seconds = std::max(seconds, showLineWin(lines[index], static_cast<int>(index), won));
        seconds = std::max(seconds, showItemWin(won));
    }
    if (seconds == 0)
        return animateWildMovingItemsDown(false);
    runLater(didShowLineWins(seconds), [this] { animateWildMovingItemsDown(true); });
}

// ---- What else goes

/// Cells whose items are still there.
std::vector<int> Scene::findLeftovers() const {
    std::vector<int> cells;
    for (int cell = 0; cell < getCellsCount(); ++cell)
        if (getIcon(cell) && getIcon(cell)->getToDelete() && getItem(cell) && !wonCells.contains(cell))
            cells.push_back(cell);
    return cells;
}

/// Row by row, as far as they go and no other wild card has them.
std::vector<int> Scene::findNeighboursToDrawIn(int wildCard) const {
    const int columns = getNumberOfColumns();
    std::vector<int> neighbours = findLeftovers();
    // Columns are compared apart from rows, because consecutive cells may lie at opposite edges:
    // with 5 columns, cells 4 and 5 are in columns 4 and 0. The wild card itself goes out as a
    // special item.
    std::erase_if(neighbours, [&](int cell) {
        return getItem(cell)->isSpecialItem() || std::abs(cell % columns - wildCard % columns) > 1 ||
               std::abs(cell / columns - wildCard / columns) > 1;
    });
    return neighbours;
}

/// Answers when the last one is gone.
float Scene::drawNeighboursIn(int wildCard, const Suction& suction) {
    constexpr int aboveAll = std::numeric_limits<int>::max();
    constexpr float growth = 1.2f, bend = 0.15f, rise = 0.75f;
    auto* wild = getItem(wildCard);
    const auto neighbours = findNeighboursToDrawIn(wildCard);
    changeParentForItem(wild, this, aboveAll - 1);
    const engine::Size size = wild->getSizeScaled();
    const Point goal = wild->getPosition() + Point{suction.goal.x * size.width, suction.goal.y * size.height};
    for (const int cell : neighbours) {
        auto* item = getItem(cell);
        willDrawIn(item);
        changeParentForItem(item, this, aboveAll - 2);
        const float way = item->getPositionX() - goal.x, half = suction.duration / 2;
        const engine::PerAxis scale(item->getScaleX(), item->getScaleY());
        // The item waits below the wild card and comes above it when its flight starts. With way
        // at 100 the curve's control points lie 85 and 15 sideways from the goal; the item grows
        // to 1.2 times its scale in the first half and shrinks to 0 in the second.
        item->runDelayedAction(
            Sequence::create(
                {ChangeZOrder::createWithDesignated(aboveAll),
                 engine::Spawn::create(
                     {engine::BezierTo::create(suction.duration, {{goal.x + (1 - bend) * way, goal.y},
                                                                  {goal.x + bend * way, goal.y + rise * size.height},
                                                                  goal}),
                      Sequence::create(
                          {ScaleTo::create(half, {growth * scale.x, growth * scale.y}), ScaleTo::create(half, 0)})}),
                 engine::RemoveSelf::create()}),
            suction.delay);
    }
    return neighbours.empty() ? 0 : suction.delay + suction.duration;
}

void Scene::animateWildMovingItemsDown(bool afterLines) {
    constexpr float nextTick = 0.01f;
    Leftovers found;
    float seconds = 0;
    const auto cells = findLeftovers();
    if (const auto* suction = getWildCardSuction())
        for (const int cell : cells)
            if (auto* item = getItem(cell); item && item->isWildCard()) {
                found.others = true;
                // The braces evaluate from left to right, so the neighbours are drawn in before
                // the wild card's own animation starts.
                seconds = std::max({seconds, drawNeighboursIn(cell, *suction), animateWildItem(item, cell)});
            }
    for (const int cell : cells) {
        auto* item = getItem(cell);
        if (!item)
            continue;  // a wild card has it
        if (item->isScatter()) {
            found.scatter = true;
        } else if (item->isBonus()) {
            found.bonus = true;
        } else {
            found.others = true;
            seconds = std::max(seconds, animateWildItem(item, cell));
        }
    }
    const float untilFall = didAnimateWildItems(found, seconds);
    // Bonus items and scatters wait for seconds only; untilFall counts just when the field falls
    // next. Bonus items come first because animateBonus() leads on to the scatters itself.
    if (found.bonus)
        runLater(seconds, [this] { animateBonus(); });
    else if (found.scatter)
        runLater(seconds, [this] { animateScatter(); });
    else if (found.others || afterLines)
        runLater(found.others ? untilFall : nextTick, [this] { proceedToNextMatrixState(); });
    else
        applyNextMatrixState();
}

// The count is settled before the first hook runs, so that each item learns its place among all
// that go. Without a match the answer is 0.
float Scene::animateSpecialItems(bool (MatrixItemSprite::*isWanted)() const, SpecialItemHook animate) {
    std::vector<int> cells = findLeftovers();
    std::erase_if(cells, [&](int cell) { return !(getItem(cell)->*isWanted)(); });
    const int count = static_cast<int>(cells.size());
    float seconds = 0;
    for (int place = 0; place < count; ++place) {
        const int cell = cells[static_cast<std::size_t>(place)];
        seconds = std::max(seconds, (this->*animate)({getItem(cell), cell, place, count}));
    }
    return seconds;
}

void Scene::animateBonus() {
    const float seconds = animateSpecialItems(&MatrixItemSprite::isBonus, &Scene::animateBonusItem);
    runLater(seconds, [this] { animateScatter(); });
}

void Scene::animateScatter() {
    // Also reached after the bonus items when no scatter is there; then seconds is 0.
    const float seconds = animateSpecialItems(&MatrixItemSprite::isScatter, &Scene::animateScatterItem);
    runLater(seconds, [this] { proceedToNextMatrixState(); });
}
