#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/CampaignGames/CampaignBoard/BoardController.h"
#include "Classes/Features/CampaignGames/CampaignBoard/DiceController.h"
#include "Classes/Features/CampaignGames/CampaignBoard/Model.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"

namespace DynamicTemplateControllers::CampaignBoard {

/// A board game: the player throws the dice, his character walks and may slide on, and wins the prize of its cell.
class PopupController : public Campaign::PopupController<Model::TurnData, Model::ClientConfig>,
                        public BoardListener,
                        public DiceListener {
public:
    /// Each shows its own node.
    enum class State {
        None = -1,
        StateWelcome,
        StateTeaser,  // nothing was won
        StateThrowDice,
        StateCollectWin,
        StateSpinOverlay,  // there is no turn to play
        StateFinal,        // the board is completed
    };

    void bindToControllable(GUIControllable* controllable) override;
    void createGUI() override;

    void boardMovementFinished(BoardController* board) override;
    void boardSlidingFinished(BoardController* board) override;
    void diceRollFinished(DiceController* dice) override;

    LAZY_NODE(engine::Node, BoardGridNode)
    LAZY_NODE(engine::Node, PotsSetupNode)
    LAZY_NODE(engine::Node, ThrowDiceNode)
    LAZY_NODE(engine::Node, CollectOverlayNode)
    LAZY_NODE(engine::Node, SpinOverlayNode)
    LAZY_NODE(engine::Node, TeaserNode)
    LAZY_NODE(engine::Node, WelcomeNode)
    LAZY_NODE(engine::Node, FinalNode)
    LAZY_NODE(engine::Node, CharacterCCB)
    LAZY_NODE(engine::Node, WinningPotsNode)
    LAZY_NODE(engine::Node, DiceRollCCB)
    LAZY_NODE(engine::Node, DiceArrayNode)
    LAZY_NODE(engine::Node, CharacterNode)
    LAZY_NODE(engine::Menu, CollectPrizeMenu)
    LAZY_NODE(engine::Menu, PlayNowMenu)
    LAZY_NODE(engine::Menu, TakePrizeMenu)
    LAZY_NODE(engine::Menu, CloseMenu)
    LAZY_NODE(engine::Menu, ThrowDiceMenu)

    State getState() const { return state; }
    /// The sum of the dice.
    int getThrowResult() const;
    /// Where the character stands when the popup opens.
    int getStartPosition() const;
    int getFinalPosition() const;
    /// What the turn pays; -1 without one.
    double getCellWinValue() const;
    /// These belong to their nodes; null without them.
    BoardController* getBoardController() const;
    DiceController* getDiceController() const;

private:
    int lazyStartPosition() const;
    double lazyCellWinValue() const;
    BoardController* lazyBoardController() const;
    DiceController* lazyDiceController() const;
    void placePrizes(BoardController* board) const;

    void bindButtonHandlers();
    void onThrowDiceClicked(engine::Object* sender, engine::CallAction* continuation);
    void onPlayNowClicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectWinClicked(engine::Object* sender, engine::CallAction* continuation);
    void onCloseClicked(engine::Object* sender, engine::CallAction* continuation);
    void onTakePrizeClicked(engine::Object* sender, engine::CallAction* continuation);

    State getEntryState() const;
    void enterState(State newState);
    void updateState();
    void setThrowDiceButtonsEnabled(bool enabled);

    enum class Sound { Played, Silent };
    void onThrowDiceError() { showTurnResults(Sound::Silent); }
    void onTurnResultsDelayElapsed() { showTurnResults(Sound::Played); }
    void showTurnResults(Sound sound);
    void onPrizeTeaserDelayElapsed();
    void onTeaserDurationExpired() { dismissControllable(); }
    /// In the next frame when there is nothing to wait for.
    void callLater(float delay, engine::CallSelector call);
    float getNumber(const char* key, float missing) const;
    void playSound(const char* key) const;

    State state = State::None;
    LazyWrapper<int> startPosition;
    LazyWrapper<double> cellWinValue;
    LazyWrapper<WeakPointer<BoardController>> boardController;
    LazyWrapper<WeakPointer<DiceController>> diceController;
};

}  // namespace DynamicTemplateControllers::CampaignBoard
