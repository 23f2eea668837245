/*
 * Feeds a list of players to a table view and keeps a separate row for the active player.
 * updatePlayersList() stores the list, looks up the player's place, fits the table and reloads it,
 * and the table then asks back for the count, size and content of its cells. playerIndex ties this
 * together: it decides whether room is left for the separate row and, at each movement, whether
 * that row is visible. Table indices count from the lower end, places and cell tags from the best
 * player.
 */
#include "Classes/Features/Leaderboard/LeaderboardTableDriver.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Node;
using engine::Point;
using engine::Size;
using Cell = LeaderboardTableViewCell;
using Driver = LeaderboardTableDriver;

namespace {

constexpr float rowHeight = 67;
constexpr int touchPriority = -1200;  // that of the popup
constexpr const char* ownBackground = "lb_cell_my_bg.png";

ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

std::string separated(double value) {
    return StringUtils::formatAmount(value)->getText();
}

std::string rankText(const engine::String* rank) {
    return StringUtils::formatAmount(StringUtils::toLongLong(rank))->getText();
}

}  // namespace

Driver::LeaderboardTableDriver() = default;

Driver::~LeaderboardTableDriver() {
    // The layout can outlive the driver, and the table was given the driver as its data source and
    // delegate. Either member is null if init() failed.
    for (Node* node : std::initializer_list<Node*>{tableView, currentUserCell})
        if (node)
            node->removeFromParent();
}

AppConfiguration* Driver::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "Leaderboard");
}

bool Driver::init(Node* node, LeaderboardTableDriverDataSource* newDataSource,
                  LeaderboardTableViewCellDelegate* newCellDelegate) {
    if (!node || !newDataSource)
        return false;
    tableContentNode = node;
    dataSource = newDataSource;
    cellDelegate = newCellDelegate;
    addTableView();
    addCurrentUserCell();
    return true;
}

void Driver::addTableView() {
    auto* model = getScrollView();
    Node* parent = model ? model->getParent() : tableContentNode.getObject();
    tableView = LeaderboardTableView::create(this, tableContentNode->getContentSize());
    tableView->setDirection(engine::ScrollDirection::Vertical);
    // The layout's scroll view only marks the place: the table takes over its anchor, position and
    // scale and becomes its sibling. Without one, the table goes straight into the content node.
    if (model) {
        tableView->setIgnoreAnchorPointForPosition(model->isIgnoreAnchorPointForPosition());
        tableView->setAnchorPoint(model->getAnchorPoint());
        tableView->setPosition(model->getPosition());
        tableView->setScale(model->getScaleX(), model->getScaleY());
    }
    tableView->setLeaderboardDelegate(this);
    parent->addChild(tableView);
    tableView->setTouchPriority(touchPriority);
}

void Driver::addCurrentUserCell() {
    currentUserCell = Cell::create();
    currentUserCell->showButtons(false);
    if (const auto* player = activePlayer()) {
        const std::string name = SettingsManager::isUserConnectedToFacebook()
                                     ? textOf(player->getFullName())
                                     : locator()->getLocalizer()->format("leaderBoard_Me");
        // The first -1 stands for no place yet. The XP shown here gives way to the points of the
        // board once updatePlayerIndex() runs.
        currentUserCell->setPlayerInfo(-1, -1, name, rankText(player->getRank()), separated(player->getXP()));
    }
    currentUserCell->setGameUserShort(getCurrentGameUserShort());
    currentUserCell->setAnchorPoint(0, 0);
    currentUserCell->setPosition(0, 0);
    currentUserCell->setPlayerBackground(ownBackground);
    tableContentNode->addChild(currentUserCell);
}

// Builds a new object at each call, so entries have to be compared by user id, as
// updatePlayerIndex() does, and not by pointer.
GameUserShort* Driver::getCurrentGameUserShort() {
    const auto* player = activePlayer();
    if (!player)
        return nullptr;
    auto* user = GameUserShort::create();
    user->setXP(player->getXP());
    user->setPoints(player->getPoints());
    user->setFirstName(player->getFirstName());
    user->setLastName(player->getLastName());
    user->setFullName(player->getFullName());
    user->setRank(player->getRank());
    user->setSquarePicURL(player->getSquarePicURL());
    user->setUserId(player->getUserId());
    return user;
}

// ---- The list

void Driver::updatePlayersList(engine::Array* list) {
    players = list;
    // Has to come first, since the height of the table depends on playerIndex.
    updatePlayerIndex();
    const auto [width, height] = tableContentNode->getContentSize();
    // A player who isn't on the list has his row shown all the time, so the table makes way for
    // it: of a height of 400 it gets 333. On the list he costs no room.
    const float ownRow = playerIndex < 0 ? rowHeight : 0;  // below the table
    tableView->setViewSize({width, height - ownRow});
    // Keeps the upper edge where it was while the table gets shorter: with an anchor of 0 it moves
    // up by 67, with 0.5 by 33.5, with 1 not at all.
    if (const auto* model = getScrollView())
        tableView->setPositionY(model->getPositionY() + ownRow * (1 - model->getAnchorPoint().y));
    tableView->reloadData();
    tableView->setContentOffset(tableView->getContentOffset());  // what moved would go on to where the old list ended
    // Comes after the reload, as it looks at the cells and the offset of the new list.
    updateCurrentUserCellVisibility();
}

void Driver::scrollToTop() {
    // The offset places the lower end of the content. Ten rows are 670 high, which in a view of
    // 333 gives -337; three rows give 132, so a short list also begins at the top.
    tableView->setContentOffset({0, tableView->getViewSize().height - tableView->getContentSize().height});
}

void Driver::updatePlayerIndex() {
    playerIndex = -1;
    auto* player = activePlayer();
    const auto users = players ? players->all<GameUserShort>() : std::vector<GameUserShort*>();
    // Stops at the first match, and doesn't run at all without an active player.
    for (std::size_t i = 0; player && i < users.size() && playerIndex < 0; ++i)
        if (users[i]->getUserId() == player->getUserId())
            playerIndex = static_cast<int>(i);
    // The row counts from 1, playerIndex from 0; -1 means no place in both.
    currentUserCell->setPlayerIndex(playerIndex < 0 ? -1 : playerIndex + 1);
    // Asks the data source, so that this row shows the same kind of points as the list.
    if (player)
        currentUserCell->setPoints(separated(
            dataSource ? dataSource->leaderboardTableDisplayedPointsOfUser(this, player) : player->getPoints()));
}

void Driver::updateCurrentUserCellVisibility() {
    if (currentUserCell)
        currentUserCell->setVisible(playerIndex < 0 || !isCurrentUserInView());
}

bool Driver::isCurrentUserInView() const {
    const float bottom = -tableView->getContentOffset().y;
    const auto& cells = tableView->getCells();
    return std::any_of(cells.begin(), cells.end(), [&](const auto* cell) {
        // A cell with a higher tag lies below the player's, so finding one means that he isn't
        // farther down. His own cell counts only if it starts above the lower edge: with an offset
        // of -100 that edge is 100, so a cell at 134 counts and one at 67, partly cut off,
        // doesn't.
        return cell->getTag() > playerIndex || (cell->getTag() == playerIndex && cell->getPositionY() > bottom);
    });
}

Size Driver::cellSizeForTable(engine::TableView*) {
    return {tableContentNode->getContentSize().width, rowHeight};
}

int Driver::numberOfCellsInTableView(engine::TableView*) {
    return players ? static_cast<int>(players->count()) : 0;
}

engine::TableViewCell* Driver::tableCellAtIndex(engine::TableView* table, int index) {
    // A reused cell still has the content of its former row, so buttons, room and player are set
    // again below.
    auto* cell = engine::cast<Cell>(table->dequeueCell());
    if (!cell)
        cell = Cell::create();
    const bool showsButtons = dataSource && dataSource->leaderboardTableShouldShowCellButtons(this);
    cell->showButtons(showsButtons);
    cell->leaveRoomForButtons(showsButtons);
    // The player's row has no buttons but leaves the same room, which keeps it in line with the
    // list.
    if (currentUserCell)
        currentUserCell->leaveRoomForButtons(showsButtons);
    // Turns the table's index into a place: of ten players, index 0 is place 9 and index 9 is
    // place 0.
    if (players)
        fill(*cell, static_cast<int>(players->count()) - 1 - index);  // the table begins at its lower end
    return cell;
}

void Driver::fill(Cell& cell, int place) {
    auto* user = players->at<GameUserShort>(place);
    // Set before the test for null, because isCurrentUserInView() reads the tag of every cell.
    cell.setTag(place);
    if (!user)
        return;
    const auto* player = activePlayer();
    const bool isPlayer = player && user->getUserId() == player->getUserId();
    // Overrides what tableCellAtIndex() has just set for the whole board, so fill() has to run
    // after it. The room for buttons remains.
    if (isPlayer || user->getGiftState() != GiftReceiverState::CanReceive)
        cell.showButtons(false);
    cell.setPlayerBackground(isPlayer ? ownBackground : "lb_cell_bg.png");
    const double points =
        dataSource ? dataSource->leaderboardTableDisplayedPointsOfUser(this, user) : user->getPoints();
    cell.setPlayerInfo(place + 1, user->getUserId(),
                       textOf(user->getFullName() ? user->getFullName() : user->getFirstName()),
                       rankText(user->getRank()), separated(points));
    cell.setGameUserShort(user);
    cell.setDelegate(cellDelegate.getInterface());
}

void Driver::alignTable(const Node* node) {
    const Node* parent = tableContentNode->getParent();
    // The width is a divisor below, so an empty node is turned away along with a missing one.
    if (!parent || !node || node->getContentSize().width <= 0)
        return;
    const auto [width, height] = node->getContentSize();
    // Going through world coordinates takes in the scales and positions of all nodes between the
    // two.
    const Point corner = parent->convertToNodeSpace(node->convertToWorldSpace({0, 0}));
    const Point end = parent->convertToNodeSpace(node->convertToWorldSpace({width, height}));
    // A node 300 wide whose edges are 450 apart in the parent gives 1.5. A mirrored one gives a
    // negative scale and is refused.
    const float scale = (end.x - corner.x) / width;
    if (scale <= 0)
        return;
    tableContentNode->setAnchorPoint(0, 0);
    tableContentNode->setRotation(0);
    tableContentNode->setPosition(corner);
    tableContentNode->setScale(scale);
    // Both axes use the horizontal scale, so rows aren't distorted. The height makes up for it:
    // 600 in the parent at a scale of 1.5 becomes 400.
    tableContentNode->setContentSize(width, (end.y - corner.y) / scale);
    // Puts the anchor at its own fraction of the new size: 0.5 of a width of 300 is 150.
    // updatePlayersList() starts from this position, so it has to be right before the call below.
    if (auto* model = getScrollView()) {
        const Size size = tableContentNode->getContentSize();
        model->setPosition(size.width * model->getAnchorPoint().x, size.height * model->getAnchorPoint().y);
        tableView->setPosition(model->getPosition());
    }
    // The same list again, to fit the table and its rows to the new size.
    updatePlayersList(players);
}
