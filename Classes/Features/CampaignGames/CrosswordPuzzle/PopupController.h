/*
 * Declares the popup that joins a letter wheel and a crossword board. It holds both by strong
 * pointers and listens to both: the wheel reports the stages of a spin, the board those of a
 * reveal, and these calls carry the turn forward. updateGUI has to build the two before clicks and
 * callbacks can do their work. Pages are shown one at a time, apart from those that lie above the
 * board.
 */
#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/CampaignGames/CrosswordPuzzle/BoardController.h"
#include "Classes/Features/CampaignGames/CrosswordPuzzle/WheelController.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

class LabelBalanceCounterWrapper;

namespace DynamicTemplateControllers::CrosswordPuzzle {

/// A crossword. A wheel draws the letters of the turn, one by one; each shows its cells, and complete words pay.
class PopupController : public Campaign::PopupController<Model::TurnData, Model::ClientConfig>,
                        public BoardListener,
                        public WheelListener {
public:
    // The order matters: setTheOnlyPageVisible counts from 0 to WordFinishedPage, so a new page
    // has to go before that last one to be hidden with the others.
    enum class PageType {
        // Outside the counted range. Also the state after the current page was hidden with no
        // other taking its place.
        None = -1,
        WelcomePage,
        SpinMorePage,
        WheelSpinPage,  // above the board
        GridBoardPage,
        GameRulesPage,
        SummaryPage,
        TimesUpPage,
        WordFinishedPage,  // above the board
    };

    void uninitialize() override;
    // Sums up the coupons, so that jackpotTotal is ready before a word is taken off it.
    bool init(EventMessage* message) override;
    // Only tracks that the popup is shown; wheel, board and handlers come with updateGUI.
    void createGUI() override;
    /// Once: the board keeps what it shows.
    void updateGUI() override;

    void boardStartedRevealingCell(BoardController* board, char letter, const std::string& style) override;
    // Ends the letter's flow at once, whereas a letter that shows nothing first waits for its
    // tooltip.
    void boardFinishedRevealingLetter(BoardController* board, char letter) override;
    // The flag chooses the tooltip: one for a letter that has no more cells to show, one for a
    // letter that the puzzle lacks.
    void boardCoundNotRevealLetter(BoardController* board, char letter, bool present) override;
    void boardStartedRevealingWord(BoardController* board, const Model::WordData& word) override;
    // The board waits for as long as the token is held. With a null token the word is added to the
    // total without a summary.
    void boardFinishedRevealingWord(BoardController* board, const Model::WordData& word,
                                    engine::Object* token) override;
    void wheelRotationStarted(WheelController* wheel) override;
    void wheelRevealedLetter(WheelController* wheel) override;
    // Comes only in a spin that another letter follows.
    void wheelRevealedExtraWin(WheelController* wheel) override;
    // The last call of a spin. It hands the letter to the board and counts it as drawn.
    void wheelRotationFinished(WheelController* wheel) override;

    // In LAZY_NODE_IN the first name is the node that holds the last one: TooltipAbsentLetterLabel
    // lies in TooltipCCBNode, and that in GridBoardPage.
    LAZY_NODE(engine::Node, WelcomePage)
    LAZY_NODE(engine::Node, SpinMorePage)
    LAZY_NODE(engine::Node, WheelSpinPage)
    LAZY_NODE(engine::Node, GridBoardPage)
    LAZY_NODE(engine::Node, GameRulesPage)
    LAZY_NODE(engine::Node, SummaryPage)
    LAZY_NODE(engine::Node, TimesUpPage)
    LAZY_NODE(engine::Node, WordFinishedPage)
    LAZY_NODE_IN(WelcomePage, engine::MenuItem, WelcomeStartButton)
    LAZY_NODE_IN(WelcomePage, engine::MenuItem, WelcomeCloseButton)
    LAZY_NODE_IN(GridBoardPage, engine::Node, LettersGridNode)
    LAZY_NODE_IN(GridBoardPage, engine::MenuItem, BoardInfoButton)
    LAZY_NODE_IN(GridBoardPage, engine::MenuItem, BoardCloseButton)
    LAZY_NODE_IN(GridBoardPage, engine::MenuItem, BoardTurnWheelButton)
    LAZY_NODE_IN(GridBoardPage, engine::Label, BoardTotalWinLabel)
    LAZY_NODE_IN(GridBoardPage, engine::Node, WordFramesPackNode)
    LAZY_NODE_IN(GridBoardPage, engine::Node, TooltipCCBNode)
    LAZY_NODE_IN(GridBoardPage, engine::Node, PlusOneCCBNode)
    LAZY_NODE_IN(TooltipCCBNode, engine::Label, TooltipAbsentLetterLabel)
    LAZY_NODE_IN(WheelSpinPage, engine::Node, WheelCCBNode)
    LAZY_NODE_IN(WheelCCBNode, engine::Node, WheelOutlineRotorNode)
    LAZY_NODE_IN(WheelCCBNode, engine::Node, WheelLettersRotorNode)
    LAZY_NODE_IN(WheelCCBNode, engine::Node, WheelRepeatRotorNode)
    LAZY_NODE_IN(WheelCCBNode, engine::Sprite, WheelStopLampsSprite)
    LAZY_NODE_IN(GameRulesPage, engine::MenuItem, GameRulesCloseButton)
    LAZY_NODE_IN(GameRulesPage, engine::MenuItem, GamesRulesBackButton)
    LAZY_NODE_IN(WordFinishedPage, engine::Label, WordFinishedWinValueLabel)
    LAZY_NODE_IN(WordFinishedPage, engine::Label, WordFinishedMultValueLabel)
    LAZY_NODE_IN(WordFinishedPage, engine::Label, WordFinishedTotalValueLabel)
    LAZY_NODE_IN(WordFinishedPage, engine::MenuItem, WordFinishedCollectButton)
    LAZY_NODE_IN(SummaryPage, engine::Label, SummaryWinValueLabel)
    LAZY_NODE_IN(SummaryPage, engine::Label, SummaryMultValueLabel)
    LAZY_NODE_IN(SummaryPage, engine::Label, SummaryTotalValueLabel)
    LAZY_NODE_IN(SummaryPage, engine::MenuItem, SummaryCloseButton)

    BoardController* getBoardController() const { return board; }
    // A board set before updateGUI makes that call return at once, without a wheel, click handlers
    // or restored letters.
    void setBoardController(BoardController* controller) { board = controller; }
    WheelController* getWheelController() const { return wheel; }
    void setWheelController(WheelController* controller) { wheel = controller; }

protected:
    std::vector<engine::Object*> getTimedObjects() override;

private:
    using ClickHandler = void (PopupController::*)(engine::Object*, engine::CallAction*);

    /// The letters that this showing wins; null when it plays no turn.
    const Model::TurnData* getTurn() const;
    // False without a turn too, so whoever finds it true can use getTurn without a check.
    bool hasLettersLeft() const { return getTurn() && letterIndex < getTurn()->Letters.size(); }
    const char* getFormat(const char* key) const;
    float getTiming(const char* key, float missing) const;
    void playSound(const char* key) const;
    /// Its length; 0 when there is none.
    float runTooltip(const char* key);

    void createWheel();
    WheelController::RotorSettings readRotor(const char* prefix, std::initializer_list<engine::Node*> nodes) const;
    void createBoard();
    BoardController::BoardCellStyle readCellStyle(const char* fileKey, const char* labelKey) const;
    /// The last letter of them; 0 before the first.
    char restoreTurns(int count);

    engine::Node* getPage(PageType page) const;
    void switchToPageMode(PageType page);
    void setTheOnlyPageVisible(PageType page);
    // For a page laid over another one; showing it does not change currentPage.
    void setPageVisible(PageType page, bool visible);

    void bindButtonHandlers();
    void onTurnWheelClicked(engine::Object* sender, engine::CallAction* continuation);
    void onGameRulesShowClicked(engine::Object* sender, engine::CallAction* continuation);
    void onEnterBoardClicked(engine::Object* sender, engine::CallAction* continuation);
    // This handler and the two below run the button's continuation if there is one; the three
    // above ignore it.
    void onWordSummaryCollectClicked(engine::Object* sender, engine::CallAction* continuation);
    void onGameSummaryCollectClicked(engine::Object* sender, engine::CallAction* continuation);
    void onClosePopupClicked(engine::Object* sender, engine::CallAction* continuation);

    // The parameter is there for the timer; direct calls leave it out.
    void onSingleLetterFlowFinished(float = 0);
    void presentWordSummary(const Model::WordData& word, engine::Object* token);
    void presentFinalSummary();
    /// Null without the label.
    LabelBalanceCounterWrapper* getCounter(engine::Label* label, const char* formatKey) const;

    // Null until updateGUI, which takes a board as the sign that its work is done.
    StrongPointer<BoardController> board;
    StrongPointer<WheelController> wheel;
    StrongPointer<engine::Object> wordToken;  // the board waits while the player looks at a word
    PageType currentPage = PageType::None;
    // Moves on when the spin is over, so during a spin it is still the index of the letter being
    // drawn.
    std::size_t letterIndex = 0;  // letters of this turn that were drawn
    double totalWin = 0;
    long long jackpotTotal = 0;  // of the coupons, without the words that were summed up
    // Waits out the tooltip of a letter that showed no cell.
    ScheduleMethodWrapper letterFlowFinished{this, &PopupController::onSingleLetterFlowFinished};
};

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
