/*
 * Leads the player through one turn of a board game. createGUI builds the board and the dice,
 * listens to both and enters the first state. A throw then runs as a chain of callbacks: the dice
 * finish, the character walks by their sum, slides on if the turn ends elsewhere, and after a
 * delay the result picks the next state. Where the dice or the board are missing, the chain is
 * shortened instead of stopped, so the player still reaches a result.
 */
#include "Classes/Features/CampaignGames/CampaignBoard/PopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/Campaign/Sounds.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;
using Base = DynamicTemplateControllers::Campaign::PopupController<
    DynamicTemplateControllers::CampaignBoard::Model::TurnData,
    DynamicTemplateControllers::CampaignBoard::Model::ClientConfig>;

namespace DynamicTemplateControllers::CampaignBoard {

float PopupController::getNumber(const char* key, float missing) const {
    return getConfiguration()->getFloat(missing, key);
}

void PopupController::playSound(const char* key) const {
    Campaign::Sounds::play(getConfiguration(), key);
}

// The delay runs as an action of the root node, so callers make sure first that there is one.
// Negative delays, such as the -1 for a missing setting, become 0.
void PopupController::callLater(float delay, engine::CallSelector call) {
    getRootNode()->runAction(engine::Sequence::create(
        {engine::DelayTime::create(std::max(delay, 0.0f)), engine::CallFunction::create(this, call)}));
}

// ---- The turn

int PopupController::getThrowResult() const {
    return getTurnToPlay().hasValue() ? getTurnToPlay().value().getDiceTotal() : 0;
}

int PopupController::getStartPosition() const {
    return lazyAssignmentFunc(startPosition, this, &PopupController::lazyStartPosition);
}

// A turn that is still to be played starts at its StartPosition, while one that isn't leaves the
// character at its end. Without a turn, the current goal index picks the turn that comes next, and
// an index outside the list gives cell 0.
int PopupController::lazyStartPosition() const {
    if (const auto& turn = getTurnToPlay(); turn.hasValue())
        return shouldPlayTurn() ? turn.value().StartPosition : turn.value().FinalPosition;
    const auto& turns = getCampaignFlowConfig().first;
    const int next = getCampaignDataCache()->getCurrentGoalIndex();
    return next >= 0 && next < static_cast<int>(turns.size()) ? turns[next].data.StartPosition : 0;
}

// Without a turn the throw counts 0, so this is the start position.
int PopupController::getFinalPosition() const {
    return getTurnToPlay().hasValue() ? getTurnToPlay().value().FinalPosition : getStartPosition() + getThrowResult();
}

double PopupController::getCellWinValue() const {
    return lazyAssignmentFunc(cellWinValue, this, &PopupController::lazyCellWinValue);
}

// Callers test for more than 0, so a missing turn (-1) and a turn that pays 0 both count as no
// win.
double PopupController::lazyCellWinValue() const {
    const auto* turn = getTurnEntry();
    return turn ? static_cast<double>(turn->reward.getTotalRewardValue(false)) : -1;
}

// ---- Board and dice

BoardController* PopupController::getBoardController() const {
    return lazyAssignmentFunc(boardController, this, &PopupController::lazyBoardController);
}

BoardController* PopupController::lazyBoardController() const {
    constexpr std::pair<int, int> gridSize{8, 8};
    // Callers take null as a popup without a board and go on without it.
    if (!getBoardGridNode())
        return nullptr;
    const auto* configuration = getConfiguration();
    auto* board = BoardController::create(BoardController::Configuration{
        .gridNode = getBoardGridNode(),
        .gridSize = gridSize,
        .characterNode = getCharacterNode(),
        .characterAnimationNode = getCharacterCCB(),
        .characterTimelines = configuration->getDictionary(nullptr, "Timelines", "Character"),
        .prizeFileNames = configuration->getDictionary(nullptr, "PrizeFileNames"),
        .prizesContainer = getPotsSetupNode(),
        .winningPrizeContainer = getWinningPotsNode(),
        .linearUpSpeed = getNumber("LinearUpSpeed", 100),
        .linearDownSpeed = getNumber("LinearDownSpeed", 250),
    });
    // The new board is handed over, as getBoardController can't return it before this method has
    // ended.
    placePrizes(board);
    return board;
}

DiceController* PopupController::getDiceController() const {
    return lazyAssignmentFunc(diceController, this, &PopupController::lazyDiceController);
}

DiceController* PopupController::lazyDiceController() const {
    if (!getDiceArrayNode())
        return nullptr;
    return DiceController::create(DiceController::Configuration{
        .rollAnimationNode = getDiceRollCCB(),
        .diceNodes = getDiceArrayNode()->getChildren(),
        .diceSettings = getConfiguration()->getArray(nullptr, "DiceSettings"),
        .diceTimelines = getConfiguration()->getDictionary(nullptr, "Timelines", "Dice"),
    });
}

// Sets out the configured prizes, singles out the one this turn wins and clears the cells where
// earlier turns ended. It runs while the board is being made, so it may not ask getBoardController
// for it.
void PopupController::placePrizes(BoardController* board) const {
    const auto& [turns, game] = getCampaignFlowConfig();
    const int winningCell = getCellWinValue() > 0 ? getFinalPosition() : -1;
    const Model::Prize* winning = nullptr;
    for (const auto& prize : game.prizes) {
        board->addPrizeOnBoard(prize.Position, prize.Symbol);
        if (prize.Position == winningCell)
            winning = &prize;
    }
    if (winning) {
        board->setWinningPrize(winning->Position, winning->Symbol);
        // Hidden until updateState shows it for StateCollectWin.
        board->setWinningPrizeVisible(false);
    }
    // Those of earlier turns are gone; below 0, all turns were played.
    const int next = getTurnIndex().hasValue() ? getTurnIndex().value() : getCampaignDataCache()->getCurrentGoalIndex();
    // The cast makes a negative index huge, so the minimum picks the number of turns. With 5
    // turns, -1 clears the final cells of all 5, while 2 clears those of turns 0 and 1.
    const std::size_t played = std::min(static_cast<std::size_t>(next), turns.size());
    for (std::size_t turn = 0; turn < played; ++turn)
        board->removePrizeFromBoard(turns[turn].data.FinalPosition);
}

// ---- The popup

void PopupController::bindToControllable(GUIControllable* controllable) {
    Base::bindToControllable(controllable);
    // A popup without a turn to play isn't tracked as shown.
    if (shouldPlayTurn())
        VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

void PopupController::createGUI() {
    if (auto* board = getBoardController()) {
        // The lazy field refers to the board weakly, so it is the node that has to hold it. The
        // same goes for the dice below.
        getBoardGridNode()->setUserObject(board);
        board->addListener(this);
        // diceRollFinished adds the throw to the board's position, so the character has to stand
        // at the start before a throw.
        board->blinkTo(getStartPosition());
    }
    if (auto* dice = getDiceController()) {
        getDiceArrayNode()->setUserObject(dice);
        dice->addListener(this);
        dice->randomizeInitialState();
    }
    bindButtonHandlers();
    // Comes after the board is set up, because entering a state also switches the winning prize on
    // or off.
    enterState(getEntryState());
    Campaign::Sounds::playMusic(getConfiguration(), "MusicLoop", getBackgroundMusicChannel());
}

void PopupController::bindButtonHandlers() {
    injectClickHandler(getThrowDiceMenu(), DELEGATE(this, onThrowDiceClicked));
    injectClickHandler(getPlayNowMenu(), DELEGATE(this, onPlayNowClicked));
    injectClickHandler(getCollectPrizeMenu(), DELEGATE(this, onCollectWinClicked));
    injectClickHandler(getCloseMenu(), DELEGATE(this, onCloseClicked));
    injectClickHandler(getTakePrizeMenu(), DELEGATE(this, onTakePrizeClicked));
}

// The welcome is for players without progress; others go straight to the throw.
PopupController::State PopupController::getEntryState() const {
    if (!shouldPlayTurn())
        return State::StateSpinOverlay;
    return getCampaignDataCache()->getTotalProgress() != 0 ? State::StateThrowDice : State::StateWelcome;
}

void PopupController::enterState(State newState) {
    // The old state is compared after the new one is stored, so updateState already reads the new
    // one, and entering the current state again does nothing. The initial None makes the first
    // entry count.
    if (std::exchange(state, newState) != newState)
        updateState();
}

static void setItemsEnabled(const engine::Menu* menu, bool enabled) {
    if (menu)
        for (auto* item : menu->getChildren()->all<engine::MenuItem>())
            item->setEnabled(enabled);
}

void PopupController::setThrowDiceButtonsEnabled(bool enabled) {
    setItemsEnabled(getThrowDiceMenu(), enabled);
}

void PopupController::updateState() {
    const std::pair<State, Node*> nodes[] = {{State::StateWelcome, getWelcomeNode()},
                                             {State::StateTeaser, getTeaserNode()},
                                             {State::StateFinal, getFinalNode()},
                                             {State::StateThrowDice, getThrowDiceNode()},
                                             {State::StateCollectWin, getCollectOverlayNode()},
                                             {State::StateSpinOverlay, getSpinOverlayNode()}};
    // Nodes the layout lacks are skipped; of the rest, the one paired with the current state is
    // shown.
    for (const auto& [shown, node] : nodes)
        if (node)
            node->setVisible(shown == state);
    if (auto* board = getBoardController())
        board->setWinningPrizeVisible(state == State::StateCollectWin);
    // Leaving StateThrowDice disables the buttons too, whatever the click handler did before.
    setThrowDiceButtonsEnabled(state == State::StateThrowDice);
}

// ---- The throw

void PopupController::onPlayNowClicked(engine::Object*, engine::CallAction*) {
    VizidTracking::Campaign::Popup::trackPlayed(getEventMessage());
    enterState(State::StateThrowDice);
}

void PopupController::onThrowDiceClicked(engine::Object*, engine::CallAction*) {
    // Keeps a second click from starting another throw while the state is still StateThrowDice.
    setThrowDiceButtonsEnabled(false);
    auto* dice = getDiceController();
    // Without dice or a turn there is nothing to wait for, so the chain goes on directly. A
    // missing turn counts as a throw of 0.
    if (dice && getTurnToPlay().hasValue())
        dice->roll(getTurnToPlay().value().dice);
    else
        diceRollFinished(dice);
}

void PopupController::diceRollFinished(DiceController*) {
    if (auto* board = getBoardController())
        board->moveTo(board->getPosition() + getThrowResult());
    else
        onThrowDiceError();
}

// Compares the cell the dice lead to with the one where the turn ends. From cell 10 a throw of 7
// reaches 17: a final position of 25 slides up, 12 slides down, and 17 skips the slide and goes on
// to the result.
void PopupController::boardMovementFinished(BoardController* board) {
    const int reached = getStartPosition() + getThrowResult();
    if (!board)
        return onThrowDiceError();
    if (reached == getFinalPosition())
        return boardSlidingFinished(board);
    playSound(reached < getFinalPosition() ? "Sliding_Up" : "Sliding_Down");
    board->slideTo(getFinalPosition());
}

// Reached after a slide or directly when none is needed. A missing delay still goes through
// callLater, which waits 0; without a root node the results come at once.
void PopupController::boardSlidingFinished(BoardController*) {
    if (getRootNode())
        callLater(getNumber("TurnResultsDisplayDelay", -1), &PopupController::onTurnResultsDelayElapsed);
    else
        onTurnResultsDelayElapsed();
}

void PopupController::showTurnResults(Sound sound) {
    // The prize on the reached cell is taken off before the result is shown.
    if (auto* board = getBoardController())
        board->removePrizeFromBoard(board->getPosition());
    // Completion goes before the cell's win: a completed board leads to StateFinal even if the
    // cell pays nothing. Otherwise a win above 0 leads to StateCollectWin and the rest to the
    // teaser.
    const bool isCompleted = getTurnToPlay().hasValue() && getTurnToPlay().value().BoardCompleted;
    if (!isCompleted && getCellWinValue() <= 0)
        return enterState(State::StateTeaser);
    // The teaser has returned already, and the path through onThrowDiceError stays silent.
    if (sound == Sound::Played)
        playSound(isCompleted ? "Outcome_MegaWin" : "Outcome_SmallWin");
    enterState(isCompleted ? State::StateFinal : State::StateCollectWin);
}

// ---- The prize

void PopupController::onCollectWinClicked(engine::Object* sender, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
    if (auto* node = engine::cast<Node>(sender))
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(node, 0);
    // Disabled before the claim runs, so that further clicks can't claim again.
    setItemsEnabled(getCollectPrizeMenu(), false);
    if (continuation) {  // it claims the prize
        // Dismissal by the button is barred just for the claim, which leaves the closing to
        // onPrizeTeaserDelayElapsed after its delay.
        setButtonDismissAllowed(sender, false);
        continuation->execute();
        setButtonDismissAllowed(sender, true);
    }
    const float delay = getNumber("PrizeTeaserDisplayDelay", -1);
    if (delay > 0 && getRootNode())
        callLater(delay, &PopupController::onPrizeTeaserDelayElapsed);
    else
        onPrizeTeaserDelayElapsed();
}

void PopupController::onPrizeTeaserDelayElapsed() {
    // After a paid win the popup is done. Without one the teaser follows, and it closes by itself
    // only if a positive duration is configured; otherwise it stays until something else closes
    // it.
    if (getCellWinValue() > 0)
        return dismissControllable();
    enterState(State::StateTeaser);
    if (const float duration = getNumber("TeaserDisplayDuration", -1); duration > 0 && getRootNode())
        callLater(duration, &PopupController::onTeaserDurationExpired);
}

void PopupController::onTakePrizeClicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
    // The continuation does the rest; the state isn't changed here.
    if (continuation)
        continuation->execute();
}

void PopupController::onCloseClicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
}

}  // namespace DynamicTemplateControllers::CampaignBoard
