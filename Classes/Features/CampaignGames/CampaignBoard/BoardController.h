#pragma once

#include <map>
#include <string>
#include <utility>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Nodes/Node.h"

namespace DynamicTemplateControllers::CampaignBoard {

class BoardController;

class BoardListener {
public:
    virtual ~BoardListener() = default;
    virtual void boardMovementFinished(BoardController* board) = 0;
    virtual void boardSlidingFinished(BoardController* board) = 0;
};

/// Moves a character over a board, and places prizes on it.
///
/// The cells are numbered from 1 in the lower left corner on, one row to the right and the next one back to the left.
/// At position 0 the character stands beside the board. Positions beyond the board count as its ends.
class BoardController : public engine::Object {
public:
    struct Configuration {
        WeakPointer<engine::Node> gridNode;  // as large as the board
        std::pair<int, int> gridSize;        // columns and rows
        WeakPointer<engine::Node> characterNode;
        WeakPointer<engine::Node> characterAnimationNode;
        StrongPointer<engine::Dictionary> characterTimelines;  // names by BoardControl::getCharacterTimelineKey()
        StrongPointer<engine::Dictionary> prizeFileNames;      // layouts by symbol, or "Default"
        WeakPointer<engine::Node> prizesContainer;
        WeakPointer<engine::Node> winningPrizeContainer;
        float linearUpSpeed = 0;  // of a slide, in points a second
        float linearDownSpeed = 0;

        int getLastCell() const { return gridSize.first * gridSize.second; }
        engine::Size getCellSize() const;
    };

    CREATE_WITH_INIT_ARGUMENTS(BoardController)
    virtual bool init(const Configuration& newConfiguration);

    void addListener(BoardListener* listener) { listeners.add(listener); }
    void removeListener(BoardListener* listener) { listeners.remove(listener); }

    int getPosition() const { return position; }
    void blinkTo(int newPosition);
    /// Walks there cell by cell; backwards it jumps.
    void moveTo(int newPosition);
    /// In a straight line.
    void slideTo(int newPosition);

    void addPrizeOnBoard(int cell, const engine::String* symbol);
    void removePrizeFromBoard(int cell);
    /// The one that the turn wins lies above the others.
    void setWinningPrize(int cell, const engine::String* symbol);
    void setWinningPrizeVisible(bool visible);

private:
    int clamped(int cell) const;
    void _blinkTo(int newPosition);
    void rotateAfterBlink();
    void moveForward(bool first);
    void onMovedForward();
    void onSlidingFinished();
    /// Its length; 0 when there is none.
    float runCharacterTimeline(const std::string& key, engine::CallSelector completion);

    InterfacedWeakPool<BoardListener> listeners;
    Configuration configuration;
    int position = 0;
    int target = 0;
    std::map<int, WeakPointer<engine::Node>> prizes;
    WeakPointer<engine::Node> winningPrize;
};

namespace BoardControl {

/// Where the character goes from a cell; rows end with a step up.
enum class CellType { Start, Right, RightEnd, LeftEnd, Left };

CellType getCellType(int cellIndex, int gridWidth);
/// The cell's middle on the grid.
engine::Point getCellPosition(int cellIndex, std::pair<int, int> gridSize, const engine::Size& cellSize);
/// The same for the node's position.
engine::Point getCellPositionInNodeSpace(const engine::Node* node, int cellIndex,
                                         const BoardController::Configuration& configuration);
/// The type's letter and "Start", "Pass", "Finish" or "Default": "R_Start".
std::string getCharacterTimelineKey(CellType type, const char* kind);
void moveNodeTo(engine::Node* node, engine::Point place, engine::Action* completion, float duration);
/// Null, and a failed assertion, for what can't be placed.
engine::Node* createPrizeNode(const BoardController::Configuration& configuration, engine::Node* container,
                              int cellIndex, const engine::String* symbol);

}  // namespace BoardControl

}  // namespace DynamicTemplateControllers::CampaignBoard
