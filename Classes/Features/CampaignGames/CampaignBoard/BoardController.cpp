/*
 * Keeps the character's cell number and turns it into positions, timelines and actions on the
 * nodes of the configuration. A walk alternates between moveForward(), which plays a timeline for
 * one step, and onMovedForward(), which puts the node on the next cell, until position reaches
 * target. A slide is a single timed action that ends in onSlidingFinished(). Listeners hear of the
 * end of both, even when there was nothing to move. Prizes are placed with the same cell geometry,
 * which the functions of BoardControl work out without any state.
 */
#include "Classes/Features/CampaignGames/CampaignBoard/BoardController.h"

#include <algorithm>
#include <cmath>

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Dictionary.h"

using engine::Node;
using engine::Point;
using engine::String;

namespace DynamicTemplateControllers::CampaignBoard {

// A grid node of 500 by 300 with 5 columns and 3 rows gives cells of 100 by 100. Without a grid
// node the size is zero.
engine::Size BoardController::Configuration::getCellSize() const {
    const engine::Size size = gridNode ? gridNode->getContentSize() : engine::Size();
    return {size.width / static_cast<float>(gridSize.first), size.height / static_cast<float>(gridSize.second)};
}

bool BoardController::init(const Configuration& newConfiguration) {
    configuration = newConfiguration;
    // Whatever the layout holds in these containers is removed, so that only prizes added later
    // show.
    for (Node* container : {configuration.prizesContainer.getObject(), configuration.winningPrizeContainer.getObject()})
        if (container)
            container->removeAllChildren();
    return true;
}

// On a board of 5 by 3, 20 becomes 15 and -2 becomes 0, the place beside the board.
int BoardController::clamped(int cell) const {
    return std::clamp(cell, 0, configuration.getLastCell());
}

// ---- The character

void BoardController::blinkTo(int newPosition) {
    _blinkTo(clamped(newPosition));
    rotateAfterBlink();
}

// Takes the number as it is and leaves the pose alone, which suits the steps within a walk;
// blinkTo() adds both clamping and pose.
void BoardController::_blinkTo(int newPosition) {
    position = newPosition;
    BoardControl::moveNodeTo(
        configuration.characterNode,
        BoardControl::getCellPositionInNodeSpace(configuration.characterNode, position, configuration), nullptr, 0);
}

// Callers take 0 as a sign that the completion won't be called and go on by themselves.
float BoardController::runCharacterTimeline(const std::string& key, engine::CallSelector completion) {
    auto* name = configuration.characterTimelines ? configuration.characterTimelines->get<String>(key) : nullptr;
    if (!name || !configuration.characterAnimationNode)
        return 0;
    return CCBUtils::runTimelineWithCallback(configuration.characterAnimationNode, name, completion ? this : nullptr,
                                             completion);
}

void BoardController::rotateAfterBlink() {
    const auto type = BoardControl::getCellType(position, configuration.gridSize.first);
    // The pose for the kind of cell, such as "L_Default", is optional; the plain "Default" stands
    // in for it.
    if (runCharacterTimeline(BoardControl::getCharacterTimelineKey(type, "Default"), nullptr) <= 0)
        runCharacterTimeline("Default", nullptr);
}

void BoardController::moveTo(int newPosition) {
    if (configuration.characterNode && configuration.characterAnimationNode) {
        target = clamped(newPosition);
        // Returns without telling the listeners, since onMovedForward() does so on arrival. A jump
        // back, no distance or a missing character node reports at once.
        if (target > position)
            return moveForward(true);
        if (target < position)
            blinkTo(target);
    }
    listeners.notify(&BoardListener::boardMovementFinished, this);
}

void BoardController::moveForward(bool first) {
    // From 3 to 6 the character plays "Start" on 3, "Pass" on 4 and "Finish" on 5. A walk of a
    // single cell plays only "Start".
    const char* kind = first ? "Start" : position + 1 == target ? "Finish" : "Pass";
    const auto type = BoardControl::getCellType(position, configuration.gridSize.first);
    // Without a timeline no callback would come, so the step is completed directly and the walk
    // can't get stuck.
    if (runCharacterTimeline(BoardControl::getCharacterTimelineKey(type, kind), &BoardController::onMovedForward) <= 0)
        onMovedForward();
}

void BoardController::onMovedForward() {
    const StrongPointer<BoardController> kept = this;  // a listener may close the popup
    // A slide or a jump back begun during a step has already brought position to target, so a
    // timeline that ends later must not step on.
    if (position == target)
        return;
    // The timeline ran on the animation node; the character node itself changes cells only here.
    _blinkTo(position + 1);
    if (position != target)
        return moveForward(false);
    rotateAfterBlink();
    listeners.notify(&BoardListener::boardMovementFinished, this);
}

void BoardController::slideTo(int newPosition) {
    target = clamped(newPosition);
    if (target == position || !configuration.gridNode)
        return listeners.notify(&BoardListener::boardSlidingFinished, this);
    const engine::Size cell = configuration.getCellSize();
    const Point from = BoardControl::getCellPosition(position, configuration.gridSize, cell);
    const Point to = BoardControl::getCellPosition(target, configuration.gridSize, cell);
    const float speed = target < position ? configuration.linearDownSpeed : configuration.linearUpSpeed;
    // Three cells of 100 to the right at a speed of 600 take 0.5 seconds. A speed of 0 or less
    // gives no duration, and the character jumps.
    const float duration = speed > 0 ? std::hypot(to.x - from.x, to.y - from.y) / speed : 0;
    // Set before the action ends, so getPosition() names the goal while the character is still
    // sliding.
    position = target;
    // moveNodeTo() drops the completion when there is no node, so the end has to be called from
    // here.
    if (!configuration.characterNode)
        return onSlidingFinished();
    BoardControl::moveNodeTo(
        configuration.characterNode,
        BoardControl::getCellPositionInNodeSpace(configuration.characterNode, target, configuration),
        engine::CallFunction::create(this, &BoardController::onSlidingFinished), duration);
}

void BoardController::onSlidingFinished() {
    // The node has already arrived; this adds the pose that belongs to the new cell.
    blinkTo(target);
    listeners.notify(&BoardListener::boardSlidingFinished, this);
}

// ---- Prizes

static void remove(Node* node) {
    if (node)
        node->removeFromParent();
}

void BoardController::addPrizeOnBoard(int cell, const String* symbol) {
    // A cell holds one prize at most. The old one goes first, so the cell ends up empty if the new
    // one can't be created.
    removePrizeFromBoard(cell);
    if (auto* prize = BoardControl::createPrizeNode(configuration, configuration.prizesContainer, cell, symbol))
        prizes[cell] = prize;
}

void BoardController::removePrizeFromBoard(int cell) {
    const auto found = prizes.find(cell);
    if (found == prizes.end())
        return;
    // The node may have gone with its container, which remove() tolerates; the entry is erased
    // either way.
    remove(found->second);
    prizes.erase(found);
}

void BoardController::setWinningPrize(int cell, const String* symbol) {
    // There is only one winning prize, so the former one leaves the board before its pointer is
    // overwritten.
    remove(winningPrize);
    winningPrize = BoardControl::createPrizeNode(configuration, configuration.winningPrizeContainer, cell, symbol);
}

void BoardController::setWinningPrizeVisible(bool visible) {
    if (winningPrize)
        winningPrize->setVisible(visible);
}

// ---- Cells

namespace BoardControl {

CellType getCellType(int cellIndex, int gridWidth) {
    if (cellIndex < 0)
        REPORT_ASSERTION("cellIndex may not be negative!");
    if (gridWidth <= 0)
        return REPORT_ASSERTION("gridWidth must be positive!"), CellType::Start;
    if (cellIndex < 1)
        return CellType::Start;
    // The pattern repeats every two rows. With 5 columns, cells 1 to 4 are Right, 5 is RightEnd, 6
    // to 9 are Left, 10 is LeftEnd, and 11 is Right again.
    const int place = (cellIndex - 1) % (2 * gridWidth);  // in two rows, there and back
    if (place < gridWidth)
        return place + 1 == gridWidth ? CellType::RightEnd : CellType::Right;
    return place + 1 == 2 * gridWidth ? CellType::LeftEnd : CellType::Left;
}

Point getCellPosition(int cellIndex, std::pair<int, int> gridSize, const engine::Size& cellSize) {
    constexpr float besideTheBoard = -1.2f;
    if (cellIndex < 0)
        REPORT_ASSERTION("cellIndex may not be negative!");
    if (gridSize.first <= 0 || gridSize.second <= 0)
        return REPORT_ASSERTION("gridSize must be positive!"), Point();
    if (cellSize.width <= 0 || cellSize.height <= 0)
        REPORT_ASSERTION("cellSize must be positive!");
    // Position 0 lies left of the lowest row: with cells of 100 by 100 its middle is at (-70, 50).
    Point cell{besideTheBoard, 0};
    if (cellIndex >= 1) {
        const int row = (cellIndex - 1) / gridSize.first;
        const int column = (cellIndex - 1) % gridSize.first;
        // Odd rows count columns from the right. With 5 columns and cells of 100 by 100, cell 7
        // has row 1 and column 1, which becomes 3, so its middle is at (350, 150).
        cell = {static_cast<float>(row % 2 == 0 ? column : gridSize.first - 1 - column), static_cast<float>(row)};
    }
    return {(cell.x + 0.5f) * cellSize.width, (cell.y + 0.5f) * cellSize.height};
}

Point getCellPositionInNodeSpace(const Node* node, int cellIndex, const BoardController::Configuration& configuration) {
    const auto* parent = node ? node->getParent() : nullptr;
    if (!parent || !configuration.gridNode)
        return {};
    const Point onGrid = getCellPosition(cellIndex, configuration.gridSize, configuration.getCellSize());
    // Goes through world space because the node's parent needn't be the grid. The node must
    // already have a parent, otherwise the result is the origin.
    return parent->convertToNodeSpace(configuration.gridNode->convertToWorldSpace(onGrid));
}

std::string getCharacterTimelineKey(CellType type, const char* kind) {
    // The letters stand in the order of CellType and must change with it: RightEnd and "Finish"
    // give "E_Finish".
    return std::string(1, "SREBL"[static_cast<int>(type)]) + "_" + kind;
}

void moveNodeTo(Node* node, Point place, engine::Action* completion, float duration) {
    if (!node)
        return;
    if (duration > 0) {
        auto* move = engine::MoveTo::create(duration, place);
        node->runAction(completion ? static_cast<engine::Action*>(engine::Sequence::create({move, completion})) : move);
        return;
    }
    node->setPosition(place);
    // Even without a duration the completion runs as an action of the node, so callers get their
    // callback either way.
    if (completion)
        node->runAction(completion);
}

// An unknown symbol is reported but still gets the "Default" layout; only when that is missing too
// is the result null.
static String* findLayout(const engine::Dictionary* files, const String* symbol) {
    if (auto* file = files->get<String>(symbol->getText()))
        return file;
    const std::string failure = "file name not found for symbol '" + symbol->getText() + "'";
    REPORT_ASSERTION(failure.c_str());
    auto* usual = files->get<String>("Default");
    if (!usual)
        REPORT_ASSERTION("file name not found for symbol 'Default'");
    return usual;
}

Node* createPrizeNode(const BoardController::Configuration& configuration, Node* container, int cellIndex,
                      const String* symbol) {
    if (!container)
        return REPORT_ASSERTION("container may not be NULL!"), nullptr;
    if (cellIndex < 1 || cellIndex > configuration.getLastCell())
        return REPORT_ASSERTION("cellIndex is out of bounds!"), nullptr;
    if (!symbol)
        return REPORT_ASSERTION("symbol may not be NULL!"), nullptr;
    if (!configuration.prizeFileNames)
        return REPORT_ASSERTION("prizeFileNamesDictionary may not be NULL!"), nullptr;
    auto* file = findLayout(configuration.prizeFileNames, symbol);
    if (!file)
        return nullptr;
    auto* prize = CCBLayer::create(file, nullptr, true);
    if (!prize || !prize->getAnimationManager()) {
        const std::string failure = "failed to read file '" + file->getText() + "'";
        return REPORT_ASSERTION(failure.c_str()), nullptr;
    }
    // The position must mean the middle of the prize, as getCellPosition() gives the middle of a
    // cell.
    prize->setAnchorPoint(0.5f, 0.5f);
    prize->setIgnoreAnchorPointForPosition(false);
    // Added before it is placed, because the conversion to node space needs the parent.
    container->addChild(prize);
    moveNodeTo(prize, getCellPositionInNodeSpace(prize, cellIndex, configuration), nullptr, 0);
    return prize;
}

}  // namespace BoardControl

}  // namespace DynamicTemplateControllers::CampaignBoard
