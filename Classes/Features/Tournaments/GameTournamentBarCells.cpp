/*
 * Lays out the tournament bar's rows, picks the players shown in them, and animates a touched row
 * as well as a new standing. Two standings, previousTournament and tournament, are compared to
 * choose between a plain fill, an exchange with the neighbour above, a far climb and a flip of the
 * rows. The order of cells is the order on screen, so a move changes the vector as well as the
 * positions. The animations take the time at which they may start and return the time at which
 * they are over, and cellsAreAnimated holds back touches and further updates meanwhile.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::DelayTime;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Size;
using Bar = GameTournamentBarImpl;

static bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

// ---- Their places

int Bar::get_visiblePositions_count() const {
    return isTablet() ? 5 : 3;
}

static float gapFactor() {
    return isTablet() ? 1.0f / 24 : 0.05f;
}

// The layer's height holds the rows, a gap between neighbours and an eighth of a row free at the
// top and at the bottom. With 3 rows that makes 0.25 + 2 * 0.05 + 3 = 3.35 row heights, so a layer
// 335 high gives rows of 100. Without a layer the size is zero.
Size Bar::get_cell_sizeScaled() const {
    const auto rows = static_cast<float>(get_visiblePositions_count());
    const Size size = layerForCells ? layerForCells->getContentSize() : Size();
    return {size.width, size.height / (0.25f + gapFactor() * (rows - 1) + rows)};
}

// Index 0 is the top row, while y grows upwards from the bottom of the layer. With 3 rows of 100,
// the rows 0, 1 and 2 stand at 222.5, 117.5 and 12.5.
Point Bar::get_cell_position(int index) const {
    const auto below = static_cast<float>(get_visiblePositions_count() - 1 - index);
    return {0, get_cell_sizeScaled().height * ((gapFactor() + 1) * below + 0.125f)};
}

// Takes any number, also the -1 that stands for no row, and returns null outside the rows; callers
// use that as their range check.
TournamentRow* Bar::get_cell(int index) const {
    const auto place = static_cast<std::size_t>(index);
    return index >= 0 && place < cells.size() ? cells[place].getObject() : nullptr;
}

void Bar::populate_cells() {
    cells.clear();
    Node* area = statistics ? statistics->getChildByTag(3) : nullptr;
    if (!area)
        return;
    auto* layer = BaseLayer::create();
    // bigTakeOff sends rows over the layer's edges, and clipping hides them out there.
    layer->setClipsToBounds(true);
    layer->setContentSize(area->getContentSize());
    area->addChild(layer);
    // Set before the rows are made, because create_cell works out their size and place from this
    // layer.
    layerForCells = layer;
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (auto* cell = create_cell(index)) {
            cells.emplace_back(cell);
            layer->addChild(cell);
        }
}

TournamentRow* Bar::create_cell(int index) const {
    const Size designed{132, isTablet() ? 79.0f : 90.0f}, size = get_cell_sizeScaled();
    auto* cell = TournamentRow::create(getLayoutName("CellInterfaceFileName"), designed);
    if (!cell)
        return nullptr;
    cell->setPosition(get_cell_position(index));
    cell->setScale(size.width / designed.width, size.height / designed.height);
    if (auto* button = cell->getButton())
        button->setTarget(const_cast<Bar*>(this), &Bar::select_cell);
    return cell;
}

// ---- The players

static bool isActivePlayer(const TournamentPlayer* player) {
    const auto* active = locator()->getActivePlayerService()->getActivePlayer();
    return player && active && player->getPlayerId() == active->getUserId();
}

static Bar::Players playersOf(const TournamentInfo* info) {
    const auto* segment = info ? info->getPositionSegment() : nullptr;
    return segment && segment->getPositions() ? segment->getPositions()->all<TournamentPlayer>() : Bar::Players();
}

/// His place in the list; -1 when he isn't there.
static int findOwnRow(const Bar::Players& players) {
    const auto found = std::find_if(players.begin(), players.end(), isActivePlayer);
    return found == players.end() ? -1 : static_cast<int>(found - players.begin());
}

Bar::Players Bar::get_visiblePositionSegment(const TournamentInfo* info) const {
    const Players all = playersOf(info);
    const int rows = get_visiblePositions_count(), count = static_cast<int>(all.size());
    const int shown = std::min(count, rows), middle = (rows - 1) / 2;
    // His row goes to the middle unless the list ends too near. With 3 rows and 10 players, index
    // 6 shows 5 to 7, index 9 is held back to 7 to 9, and a player who isn't found (-1) gives the
    // first three. Since shown is at most count, the upper bound can't fall below 0, as clamp
    // requires.
    const int first = std::clamp(findOwnRow(all) - middle, 0, count - shown);
    return {all.begin() + first, all.begin() + first + shown};
}

/// Null when he takes no part.
static const TournamentPlayer* findPlayer(const TournamentInfo* info, long long id) {
    for (const auto* player : playersOf(info))
        if (player->getPlayerId() == id)
            return player;
    return nullptr;
}

static const TournamentPlayer* findActivePlayer(const TournamentInfo* info) {
    const auto* active = locator()->getActivePlayerService()->getActivePlayer();
    return active ? findPlayer(info, active->getUserId()) : nullptr;
}

// Negative when he has climbed: from place 5 to 2 gives -3. A player who is missing from either
// standing, or whose former place was below 2, counts as unchanged.
int Bar::get_activePlayer_placeChange() const {
    const auto *before = findActivePlayer(previousTournament), *now = findActivePlayer(tournament);
    return before && now && before->getPlace() >= 2 ? now->getPlace() - before->getPlace() : 0;
}

// Finds who stood one place above the player and how far he has moved since. A result of 1 means
// that he has dropped by one, which together with the player's climb of one makes a plain
// exchange.
int Bar::get_upstairsNeighborFromPreviousTournament_placeChange() const {
    const auto* before = findActivePlayer(previousTournament);
    if (!before || before->getPlace() < 2)
        return 0;
    for (const auto* neighbor : playersOf(previousTournament))
        if (neighbor->getPlace() == before->getPlace() - 1) {
            const auto* now = findPlayer(tournament, neighbor->getPlayerId());
            return now ? now->getPlace() - neighbor->getPlace() : 0;
        }
    return 0;
}

void Bar::update_cells() {
    const Players players = get_visiblePositionSegment(tournament);
    for (std::size_t index = 0; index < cells.size(); ++index)
        cells[index]->show(index < players.size() ? players[index] : nullptr);
}

// ---- A row that the player has touched

/// The row that a button belongs to. Those beside the rows have the number for their tag.
int Bar::get_cell_index(const Node* button) const {
    const auto row = std::find_if(cells.begin(), cells.end(), [&](auto& cell) { return cell->getButton() == button; });
    return row == cells.end() ? button->getTag() : static_cast<int>(row - cells.begin());
}

void Bar::select_cell(engine::Object* button) {
    constexpr double secondsShown = 2;
    const auto* item = engine::cast<Node>(button);
    if (cellsAreAnimated || !item)
        return;
    // The old countdown goes first, or it would close the newly opened row too early.
    unschedule(&Bar::unselectLater);
    const int touched = get_cell_index(item);
    if (auto* cell = get_cell(selectedCell))
        cell->runTimeline("slideIn");
    selectedCell = selectedCell == touched || !get_cell(touched) ? -1 : touched;
    if (auto* cell = get_cell(selectedCell)) {
        cell->runTimeline("slideOut");
        scheduleOnce(&Bar::unselectLater, secondsShown);
    }
    settleCells(0);
}

// Returns the seconds that turning the row back takes, 0 when nothing was selected, so that
// updateAnimated_cells can start its animations afterwards.
float Bar::unselect_cells() {
    constexpr float secondsToTurn = 0.23333335f;
    unschedule(&Bar::unselectLater);
    if (!get_cell(selectedCell)) {
        reset_cells_positions(0);
        return 0;
    }
    get_cell(selectedCell)->runTimeline("slideIn");
    selectedCell = -1;
    settleCells(0);
    return secondsToTurn;
}

void Bar::reset_cells_positions(float duration) {
    // The rows above a selected one move up and those below it down by an eighth of a row, which
    // uses up just the free margin: with rows of 100 the bottom one goes from 12.5 to 0.
    const float step = 0.125f * get_cell_sizeScaled().height;
    for (int index = 0; index < static_cast<int>(cells.size()); ++index) {
        auto* cell = get_cell(index);
        Point place = get_cell_position(index);
        if (selectedCell >= 0 && index != selectedCell)
            place.y += index < selectedCell ? step : -step;
        cell->finish();
        if (duration > 0)
            cell->runAction(MoveTo::create(duration, place));
        else
            cell->setPosition(place);
    }
}

// ---- A new standing

void Bar::try_updateAnimated_cells(float) {
    // Any number of requests during an animation leave one flag, so they end in a single update
    // after it.
    if (cellsAreAnimated)
        needsAnotherUpdate = true;
    else
        updateAnimated_cells();
}

void Bar::playLater(const char* sound, float delay) const {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, delay);
}

void Bar::updateAnimated_cells() {
    cellsAreAnimated = true;
    needsAnotherUpdate = false;
    for (const auto& cell : cells)
        cell->setZOrder(0);
    float time = unselect_cells();

    const auto *before = findActivePlayer(previousTournament), *now = findActivePlayer(tournament);
    // Place 0 means that he has none. Without this check a change from 5 to 0 would count as -5
    // and look like a climb.
    const bool hasNoPlace = (before && before->getPlace() == 0) || (now && now->getPlace() == 0);
    const int change = hasNoPlace ? 0 : get_activePlayer_placeChange();
    const int from = findOwnRow(get_visiblePositionSegment(previousTournament));
    const int to = findOwnRow(get_visiblePositionSegment(tournament));
    if (!previousTournament) {
        update_cells();  // nothing has been shown before
    } else if (change <= -2 && get_cell(from) && get_cell(to)) {
        time = bigTakeOff(from, to, time);
    } else {
        if (change == -1 && get_upstairsNeighborFromPreviousTournament_placeChange() == 1 && get_cell(from - 1) &&
            get_cell(from))
            time = takeOff(from, time);
        time = flip(time);
    }
    // Settling is due 1/15 second before the flag is cleared, so touches and further updates wait
    // until it has begun.
    scheduleOnce(&Bar::settleCells, time);
    scheduleOnce(&Bar::onComplete_updateAnimated_cells, time + 1.0f / 15);
}

void Bar::onComplete_updateAnimated_cells(float) {
    cellsAreAnimated = false;
    if (needsAnotherUpdate)
        scheduleOnce(&Bar::try_updateAnimated_cells, 0);
}

/// One row after the other.
float Bar::flip(float time) {
    // Three rows start 0, 0.22 and 0.43 seconds after the given time, and a whole second is
    // allowed for them.
    constexpr float secondsToFlip = 1.0f / 3, pause = 13.0f / 60;
    const Players players = get_visiblePositionSegment(tournament);
    for (std::size_t index = 0; index < cells.size(); ++index)
        cells[index]->flipTo(index < players.size() ? players[index] : nullptr,
                             time + static_cast<float>(index) * pause);
    return time + static_cast<float>(get_visiblePositions_count()) * secondsToFlip;
}

/// Touches don't count until they stand in their new places, so the rows have their new numbers from the start.
void Bar::exchange_cells(int one, int other) {
    std::swap(cells[static_cast<std::size_t>(one)], cells[static_cast<std::size_t>(other)]);
}

static constexpr float secondsToMove = 0.4f;

/// Over the row above, which then takes the free place. Now and then it has to be pushed.
float Bar::takeOff(int from, float time) {
    constexpr float bump = 0.1f, pause = 1.0f / 15, secondsToBreak = 0.53333336f, secondsToTakeOff = 0.8666667f;
    const bool breaks = engine::arc4random() % 4 == 0;
    // Both rows and both places are fetched before exchange_cells, after which the same numbers
    // mean the other row.
    TournamentRow *own = get_cell(from), *above = get_cell(from - 1);
    const Point place = get_cell_position(from), target = get_cell_position(from - 1);
    playLater(breaks ? "TournamentsBreakingTakeOff.wav" : "TournamentsTakeOff.wav", time);
    own->setZOrder(1);
    if (breaks) {
        const Point contact = place + Point{0, 0.25f * get_cell_sizeScaled().height};
        const auto push = [&] {
            return Sequence::create(
                {MoveTo::create(bump, contact), MoveTo::create(bump, place), DelayTime::create(pause)});
        };
        own->runAction(Sequence::create({DelayTime::create(time), push(), push()}));
        above->runAction(
            Sequence::create({DelayTime::create(time), engine::CallFunction::create(above, &TournamentRow::crack)}));
        // Two pushes of 0.1 + 0.1 + 1/15 seconds make up this time.
        time += secondsToBreak;
    }
    // The player's row moves for 0.4 seconds and the other one for the next 0.4; with 1/15 to
    // spare that is secondsToTakeOff.
    own->runAction(Sequence::create({DelayTime::create(time), MoveTo::create(secondsToMove, target)}));
    above->runAction(Sequence::create({DelayTime::create(time + secondsToMove), MoveTo::create(secondsToMove, place)}));
    exchange_cells(from, from - 1);
    return time + secondsToTakeOff;
}

/// The player has climbed far: the other rows make way for his new neighbours.
float Bar::bigTakeOff(int from, int to, float time) {
    constexpr float secondsToClimb = 1.5f, moment = 1.0f / 15;
    const Players players = get_visiblePositionSegment(tournament);
    const Point away{0, layerForCells->getContentSize().height};
    playLater("TournamentsBigTakeOff.wav", time);
    playLater("TournamentsTakeOff.wav", time);
    exchange_cells(from, to);
    for (int index = 0; index < static_cast<int>(cells.size()); ++index) {
        auto* cell = get_cell(index);
        const auto place = static_cast<std::size_t>(index);
        // Since the exchange, the row numbered from is the one that still stands at to, so it has
        // to leave from there.
        const Point target = get_cell_position(index), former = get_cell_position(index == from ? to : index);
        auto* showNext = engine::CallFunction::create(cell, &TournamentRow::showNext);
        cell->prepare(place < players.size() ? players[place] : nullptr);
        if (index == to) {
            cell->setZOrder(1);
            cell->runAction(Sequence::create({DelayTime::create(time), MoveTo::create(secondsToMove, target),
                                              DelayTime::create(2 * secondsToMove + moment), showNext}));
        } else {
            // Counted from the given time: wait until 0.4, drop out below until 0.8, change the
            // player at 0.93, jump above the layer at 1.0 and come down until 1.47, just within
            // secondsToClimb. The player's own row changes its content at 1.27.
            cell->runAction(
                Sequence::create({DelayTime::create(time + secondsToMove), MoveTo::create(secondsToMove, former - away),
                                  DelayTime::create(2 * moment), showNext, DelayTime::create(moment),
                                  engine::Place::create(target + away), DelayTime::create(moment),
                                  MoveTo::create(secondsToMove, target)}));
        }
    }
    return time + secondsToClimb;
}
