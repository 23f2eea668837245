#pragma once

#include "Classes/Features/CampaignGames/CrosswordPuzzle/CrosswordTable.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

namespace engine {
class AnimationManager;
}

namespace DynamicTemplateControllers::CrosswordPuzzle {

class BoardController;

class BoardListener {
public:
    virtual ~BoardListener() = default;
    virtual void boardStartedRevealingCell(BoardController* board, char letter, const std::string& style) = 0;
    /// With all words that it has completed.
    virtual void boardFinishedRevealingLetter(BoardController* board, char letter) = 0;
    /// It is `present` when the player sees all its cells already.
    virtual void boardCoundNotRevealLetter(BoardController* board, char letter, bool present) = 0;
    virtual void boardStartedRevealingWord(BoardController* board, const Model::WordData& word) = 0;
    /// The board goes on once nobody holds the token any more. Null for a word of an earlier turn.
    virtual void boardFinishedRevealingWord(BoardController* board, const Model::WordData& word,
                                            engine::Object* token) = 0;
};

/// Shows a puzzle cell by cell. The words come first, then the letters of earlier turns, then buildGUI().
class BoardController : public engine::Object, public IsRunningProtocol {
public:
    struct BoardCellStyle {
        StrongPointer<engine::String> fileName;
        StrongPointer<engine::String> revealTimeline;
        StrongPointer<engine::Array> letterLabelTagPath;
    };
    /// What happens around a complete word.
    struct WordFrameSettings {
        WeakPointer<engine::Node> framesPackNode;  // its children lie in one another and light up in turns
        engine::Size frameDeltaSize;               // from one to the next
        float blinkInterval = 0;
        // The letters grow and shrink one after the other.
        float letterIncreaseDuration = 0;
        float letterSwitchInterval = 0;
        float letterScaleUpRatio = 0;
    };
    struct Configuration {
        WeakPointer<engine::Node> boardNode;  // as large as the grid
        int gridWidth = 0;
        int gridHeight = 0;
        BoardCellStyle defaultCellStyle;
        BoardCellStyle multCellStyle;  // the file's name has the multiplier's style in the place of "%s"
        StrongPointer<engine::String> cellOutlineFileName;
        float letterRevealingInterval = 0;
        WordFrameSettings wordFrameSettings;
    };

    CREATE_WITH_INIT_ARGUMENTS(BoardController)
    BoardController();
    ~BoardController() override;
    virtual bool init(const Configuration& newConfiguration, BoardListener* newListener);

    void setupWord(const Model::WordData& word);
    void buildGUI();
    /// At once for the letters of earlier turns.
    void revealLetterAnimated(char letter, bool animated);
    /// Writes the grid into the log.
    void printTableState(bool showAll) const;

    virtual engine::Size getCellSize() const;
    /// The cell's middle on the board.
    engine::Point getCellNodePosition(int x, int y) const;

private:
    engine::Node* createCellFromCCB(engine::String* ccbFileName, int zOrder) const;
    engine::Node* createCellNode(const CrosswordTable::CellState& cell) const;
    void placeCell(engine::Node* node, int x, int y) const;

    /// Whether a timeline runs whose end will be reported.
    bool revealCell(engine::Node* node, const CrosswordTable::CellState& cell, bool pauseUntilDone);
    void showRevealedCell(const engine::Node* node, const CrosswordTable::CellState& cell) const;
    /// That of the cell's style; a multiplier without one has the plain cells' timeline.
    int findRevealTimeline(const engine::AnimationManager* manager, const CrosswordTable::CellState& cell) const;

    void revealNextLetter(float);
    void onLetterRevealed();
    void goOnAfterCell();
    void revealNextWord();
    void finishRevealingWord(float);
    void notifyWordRevealed(const Model::WordData& word, bool pauseFlow);
    void notifyLetterRevealFinished();
    void resumeRevealingLetter();
    /// Seconds until all letters have grown and shrunk.
    float animateWordFrame(const Model::WordData& word);
    float animateWordLetters(const Model::WordData& word);
    void blinkFrames(const engine::Size& size) const;

    Configuration configuration;
    WeakInterface<BoardListener> listener;
    CrosswordTable table;
    std::map<std::pair<int, int>, WeakPointer<engine::Node>> cellNodes;

    bool isRevealingLetter = false;  // cells are left
    char revealedLetter = 0;
    std::vector<std::pair<int, int>> cellsToReveal;
    std::size_t nextCellIndex = 0;
    std::vector<Model::WordData> wordsCompleted;  // by the latest cell, and not handed over yet
    bool isPausedForWord = false;
    WeakPointer<engine::AnimationManager> pausingAnimator;
    std::optional<Model::WordData> animatedWord;
    int revealZCounter = 0;  // later cells lie higher
    int frameZCounter = 0;
    ScheduleMethodWrapper letterReveal{this, &BoardController::revealNextLetter};
    ScheduleMethodWrapper wordReveal{this, &BoardController::finishRevealingWord};
};

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
