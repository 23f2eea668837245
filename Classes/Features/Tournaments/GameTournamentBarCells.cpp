#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;
using Bar = GameTournamentBarImpl;

static constexpr float secondsToMove = 0.4f;

static bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

static Node* find(Node* from, std::initializer_list<int> tags) {
    for (const int tag : tags)
        from = from ? from->getChildByTag(tag) : nullptr;
    return from;
}

static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

static void write(Node* label, const std::string& text, engine::Color3 color) {
    auto* texts = dynamic_cast<engine::LabelProtocol*>(label);
    if (!texts)
        return;
    texts->setString(text);
    if (auto* colored = engine::cast<engine::Label>(label))
        colored->setColor(color);
}

static void run(Node* layout, const char* name) {
    const String timeline(name);
    if (layout && CCBUtils::getAnimationManagerFromNode(layout))
        CCBUtils::runTimeline(layout, &timeline, false);
}

// ---- Their places

int Bar::get_visiblePositions_count() const {
    return isTablet() ? 5 : 3;
}

static float gapFactor() {
    return isTablet() ? 1.0f / 24 : 0.05f;
}

Size Bar::get_cell_sizeScaled() const {
    const auto rows = static_cast<float>(get_visiblePositions_count());
    const Size size = layerForCells ? layerForCells->getContentSize() : Size();
    return {size.width, size.height / (0.25f + gapFactor() * (rows - 1) + rows)};
}

Point Bar::get_cell_position(int index) const {
    const auto below = static_cast<float>(get_visiblePositions_count() - 1 - index);
    return {0, get_cell_sizeScaled().height * ((gapFactor() + 1) * below + 0.125f)};
}

Layer* Bar::get_cell(int index) const {
    const auto place = static_cast<std::size_t>(index);
    return index >= 0 && place < cells.size() ? cells[place].getObject() : nullptr;
}

void Bar::populate_cells() {
    cells.clear();
    Node* area = find(statistics, {3});
    if (!area)
        return;
    auto* layer = BaseLayer::create();
    layer->setClipsToBounds(true);
    layer->setContentSize(area->getContentSize());
    area->addChild(layer);
    layerForCells = layer;
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (auto* cell = create_cell(index)) {
            cells.emplace_back(cell);
            layer->addChild(cell);
        }
}

Layer* Bar::create_cell(int index) const {
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(getLayoutName("CellInterfaceFileName"), &type);
    if (!provider)
        return nullptr;
    const Size designed{132, isTablet() ? 79.0f : 90.0f}, size = get_cell_sizeScaled();
    auto* cell = Layer::create();
    cell->setContentSize(designed);
    provider->layoutAsSinglePage(cell, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    cell->setPosition(get_cell_position(index));
    cell->setScale(size.width / designed.width, size.height / designed.height);
    NodeUtils::adjustChildLabelVisualQuality(cell, true, true, false);
    return cell;
}

// ---- The players

bool Bar::isActivePlayer(const TournamentPlayer* player) {
    const auto* active = locator()->getActivePlayerService()->getActivePlayer();
    return player && active && player->getPlayerId() == active->getUserId();
}

static Bar::Players playersOf(const TournamentInfo* info) {
    const auto* segment = info ? info->getPositionSegment() : nullptr;
    return segment && segment->getPositions() ? segment->getPositions()->all<TournamentPlayer>() : Bar::Players();
}

int Bar::get_activePlayer_position(const Players& players) {
    const auto found = std::find_if(players.begin(), players.end(), isActivePlayer);
    return found == players.end() ? -1 : static_cast<int>(found - players.begin());
}

Bar::Players Bar::get_visiblePositionSegment(const TournamentInfo* info) const {
    const Players all = playersOf(info);
    const int rows = get_visiblePositions_count(), count = static_cast<int>(all.size());
    const int shown = std::min(count, rows), middle = (rows - 1) / 2;
    const int first = std::clamp(get_activePlayer_position(all) - middle, 0, count - shown);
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

int Bar::get_activePlayer_placeChange() const {
    const auto *before = findActivePlayer(previousTournament), *now = findActivePlayer(tournament);
    return before && now && before->getPlace() >= 2 ? now->getPlace() - before->getPlace() : 0;
}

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

// ---- What a row shows

static void showAvatar(Node* group, const TournamentPlayer* player) {
    constexpr const char* placeholder = "game_tournament_bar/common/players_bar/cell/avatar/placeholder.png";
    auto* resources = locator()->getResourceProvider();
    if (Node* frame = find(group, {2})) {
        frame->removeChildByTag(1);
        if (auto* avatar =
                resources->createAvatarSpriteTournamentPlayer(player, placeholder, ResourceProvider::Spinner::Hidden)) {
            avatar->setSizeScaled(frame->getContentSize());
            avatar->setAnchorPoint(0, 0);
            avatar->setPosition(0, 0);
            frame->addChild(avatar, 0, 1);
        }
    }
    auto* flag = engine::cast<engine::Sprite>(find(group, {10}));
    auto* picture =
        flag ? resources->createSprite(engine::format("CountryId_%d.png", player->getCountryId())) : nullptr;
    if (picture && picture->getDisplayFrame())
        flag->setDisplayFrame(picture->getDisplayFrame());
}

void Bar::update_cell(int index, const TournamentPlayer* player) {
    constexpr engine::Color3 white{255, 255, 255}, yellow{254, 227, 24};
    constexpr unsigned short mostCharacters = 4;
    Node* content = find(get_cell(index), {1});
    Node *score = find(content, {2}), *name = find(content, {3});
    if (!score || !name)
        return;
    content->setVisible(player != nullptr);
    if (!player)
        return;
    if (auto* button = engine::cast<engine::MenuItem>(find(content, {1, 1}))) {
        button->setTag(index);
        button->setTarget(this, &Bar::select_cell);
    }
    const bool isOwn = isActivePlayer(player), hasNoPlace = isOwn && player->getPlace() == 0;
    if (Node* avatar = find(score, {4})) {
        showAvatar(avatar, player);
        ::setVisible(find(avatar, {8}), isOwn);
        avatar->setPositionY(score->getContentSize().height * (hasNoPlace ? 0.5f : 0.57f));
    }
    write(find(score, {5}), "#" + std::to_string(player->getPlace()), white);
    write(
        find(score, {6}),
        StringUtils::formatThousandSeparatedString(player->getScore(), mostCharacters, ",", nullptr, false)->getText(),
        yellow);
    write(find(name, {8}), player->getFirstName() ? player->getFirstName()->getText() : "", yellow);
    for (const int tag : {5, 6, 12})
        ::setVisible(find(score, {tag}), !hasNoPlace);
    ::setVisible(find(score, {7}), hasNoPlace);
    for (Node* face : {score, name}) {
        ::setVisible(find(face, {2}), isOwn);
        ::setVisible(find(face, {3}), !isOwn);
    }
    ::setVisible(find(content, {8}), false);
}

void Bar::update_cells() {
    const Players players = get_visiblePositionSegment(tournament);
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        update_cell(index, static_cast<std::size_t>(index) < players.size() ? players[static_cast<std::size_t>(index)]
                                                                            : nullptr);
}

// ---- A row that the player has touched

void Bar::select_cell(engine::Object* button) {
    constexpr double secondsShown = 2;
    const auto* item = engine::cast<Node>(button);
    if (cellsAreAnimated || !item)
        return;
    unschedule(&Bar::unselectLater);
    const int touched = item->getTag();
    if (selectedCell >= 0)
        run(get_cell(selectedCell), "slideIn");
    selectedCell = selectedCell == touched ? -1 : touched;
    if (selectedCell >= 0) {
        run(get_cell(selectedCell), "slideOut");
        scheduleOnce(&Bar::unselectLater, secondsShown);
    }
    settleCells(0);
}

float Bar::unselect_cells() {
    constexpr float secondsToTurn = 0.23333335f;
    unschedule(&Bar::unselectLater);
    if (selectedCell < 0) {
        reset_cells_positions(0);
        return 0;
    }
    run(get_cell(selectedCell), "slideIn");
    selectedCell = -1;
    settleCells(0);
    return secondsToTurn;
}

void Bar::reset_cells_positions(float duration) {
    const float step = 0.125f * get_cell_sizeScaled().height;
    for (int index = 0; index < get_visiblePositions_count(); ++index) {
        auto* cell = get_cell(index);
        if (!cell)
            continue;
        Point place = get_cell_position(index);
        if (selectedCell >= 0 && index != selectedCell)
            place.y += index < selectedCell ? step : -step;
        cell->stopAllActions();
        if (duration > 0)
            cell->runAction(engine::MoveTo::create(duration, place));
        else
            cell->setPosition(place);
    }
}

// ---- A new standing

void Bar::try_updateAnimated_cells(float) {
    if (cellsAreAnimated)
        needsAnotherUpdate = true;
    else
        updateAnimated_cells();
}

void Bar::playLater(const char* sound, float delay) const {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, delay);
}

void Bar::updateAnimated_cells() {
    constexpr float secondsToFlip = 1.0f / 3, secondsToTakeOff = 0.8666667f, secondsToBreak = 0.53333336f,
                    secondsToClimb = 1.5f;
    cellsAreAnimated = true;
    needsAnotherUpdate = false;
    for (const auto& cell : cells)
        cell->setZOrder(0);
    float time = unselect_cells();

    const auto *before = findActivePlayer(previousTournament), *now = findActivePlayer(tournament);
    const bool hasNoPlace = (before && before->getPlace() == 0) || (now && now->getPlace() == 0);
    const int change = hasNoPlace ? 0 : get_activePlayer_placeChange();
    if (previousTournament && change <= -2) {
        playLater("TournamentsBigTakeOff.wav", time);
        scheduleOnce(&Bar::bigTakeOff, time);
        time += secondsToClimb;
    } else if (previousTournament) {
        if (change == -1 && get_upstairsNeighborFromPreviousTournament_placeChange() == 1) {
            const bool breaks = engine::arc4random() % 4 == 0;
            playLater(breaks ? "TournamentsBreakingTakeOff.wav" : "TournamentsTakeOff.wav", time);
            if (breaks) {
                scheduleOnce(&Bar::break_cell_upstairsNeighborOfActivePlayer, time);
                time += secondsToBreak;
            }
            scheduleOnce(&Bar::takeOff, time);
            time += secondsToTakeOff;
        }
        nextToFlip = nextToFill = 0;
        unschedule(&Bar::flip);
        schedule(&Bar::flip, 13.0f / 60, static_cast<unsigned>(get_visiblePositions_count() - 1), time);
        time += static_cast<float>(get_visiblePositions_count()) * secondsToFlip;
    } else {
        update_cells();  // nothing has been shown before
    }
    scheduleOnce(&Bar::settleCells, time);
    scheduleOnce(&Bar::onComplete_updateAnimated_cells, time + 1.0f / 15);
}

void Bar::onComplete_updateAnimated_cells(float) {
    cellsAreAnimated = false;
    if (needsAnotherUpdate)
        scheduleOnce(&Bar::try_updateAnimated_cells, 0);
}

/// One row after the other; each is filled anew while its edge is seen.
void Bar::flip(float) {
    constexpr double halfway = 1.0 / 6;
    run(get_cell(nextToFlip++), "flip");
    scheduleOnce(&Bar::update_cell_duringFlip, halfway);
}

void Bar::update_cell_duringFlip(float) {
    const Players players = get_visiblePositionSegment(tournament);
    const auto place = static_cast<std::size_t>(nextToFill);
    update_cell(nextToFill++, place < players.size() ? players[place] : nullptr);
}

void Bar::raiseRow(int index) {
    if (auto* cell = get_cell(index))
        cell->setZOrder(1);
}

void Bar::moveRow(int index, Point place, float delay) {
    auto* cell = get_cell(index);
    if (!cell)
        return;
    cell->stopAllActions();
    cell->runAction(
        engine::Sequence::create({engine::DelayTime::create(delay), engine::MoveTo::create(secondsToMove, place)}));
}

/// Over the row above, which then takes the free place.
void Bar::takeOff(float) {
    const int row = getRowBefore();
    if (row < 1)
        return;
    raiseRow(row);
    moveRow(row, get_cell_position(row - 1));
    moveRow(row - 1, get_cell_position(row), secondsToMove);
    activePlayerPositionChange = -1;
    scheduleOnce(&Bar::raise_activeCellPosition, 2 * secondsToMove);
}

void Bar::break_cell_upstairsNeighborOfActivePlayer(float) {
    constexpr float bump = 0.1f, pause = 1.0f / 15;
    const int row = getRowBefore();
    auto* cell = get_cell(row);
    if (row < 1 || !cell)
        return;
    raiseRow(row);
    const Point place = get_cell_position(row);
    cell->stopAllActions();
    cell->runAction(engine::Repeat::create(
        engine::Sequence::create({engine::MoveTo::create(bump, place + Point{0, 0.25f * get_cell_sizeScaled().height}),
                                  engine::MoveTo::create(bump, place), engine::DelayTime::create(pause)}),
        2));
    Node* crack = find(get_cell(row - 1), {1, 8});
    ::setVisible(crack, true);
    run(crack, "break");
}

void Bar::raise_activeCellPosition(float) {
    const int from = getRowBefore(), to = from + activePlayerPositionChange;
    if (activePlayerPositionChange != 0 && get_cell(from) && get_cell(to))
        std::swap(cells[static_cast<std::size_t>(from)], cells[static_cast<std::size_t>(to)]);
}

// ---- The player has climbed far: the other rows make way for his new neighbours

void Bar::bigTakeOff(float) {
    const int from = getRowBefore(), to = getRowNow();
    if (from >= 0 && to >= 0) {
        raiseRow(from);
        moveRow(from, get_cell_position(to));
        activePlayerPositionChange = to - from;
    }
    playLater("TournamentsTakeOff.wav", 0);
    scheduleOnce(&Bar::scroll_nonActiveCells_toBottom, 0.4);
    scheduleOnce(&Bar::raise_activeCellPosition, 0.8666667);
    scheduleOnce(&Bar::update_nonActiveCells, 0.93333334);
    scheduleOnce(&Bar::change_nonActiveCellsPositions_toScrollFromTop, 1.0);
    scheduleOnce(&Bar::scroll_nonActiveCells_fromTop, 1.0666667);
    scheduleOnce(&Bar::update_activeCell, 1.2666668);
}

void Bar::scroll_nonActiveCells_toBottom(float) {
    const float height = layerForCells ? layerForCells->getContentSize().height : 0;
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (index != getRowBefore())
            moveRow(index, get_cell_position(index) - Point{0, height});
}

void Bar::update_nonActiveCells(float) {
    const Players players = get_visiblePositionSegment(tournament);
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (index != getRowNow())
            update_cell(index, static_cast<std::size_t>(index) < players.size()
                                   ? players[static_cast<std::size_t>(index)]
                                   : nullptr);
}

void Bar::change_nonActiveCellsPositions_toScrollFromTop(float) {
    const float height = layerForCells ? layerForCells->getContentSize().height : 0;
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (auto* cell = index != getRowNow() ? get_cell(index) : nullptr) {
            cell->stopAllActions();
            cell->setPosition(get_cell_position(index) + Point{0, height});
        }
}

void Bar::scroll_nonActiveCells_fromTop(float) {
    for (int index = 0; index < get_visiblePositions_count(); ++index)
        if (index != getRowNow())
            moveRow(index, get_cell_position(index));
}

void Bar::update_activeCell(float) {
    if (getRowNow() >= 0)
        update_cell(getRowNow(), findActivePlayer(tournament));
}
