/*
 * Draws a crossword grid and plays the reveal of a letter as a chain of callbacks. The table
 * decides which cells are locked and which words are complete, and cellNodes leads from a place to
 * its node. revealLetterAnimated() collects the cells and a timer opens one per tick; a cell that
 * completes words stops the timer until each word's frame has played and its token is gone.
 * resumeRevealingLetter() then takes the next word, restarts the timer or reports the end. Words
 * and letters of earlier turns must be in the table before buildGUI(), which draws the table as it
 * stands at that moment.
 */
#include "Classes/Features/CampaignGames/CrosswordPuzzle/BoardController.h"

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/DeathReporter.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Text/LabelProtocol.h"

using engine::AnimationManager;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;

namespace DynamicTemplateControllers::CrosswordPuzzle {

// What lies above what. The letters of a complete word come above its frame.
static constexpr int outlineOrder = 0, plainOrder = 1, multiplierOrder = 2, revealedOrder = 3;
// This is 10000 below the largest 32-bit int, 2147483647, which leaves room above the frames for
// the letters that animateWordLetters() lifts to frameOrder + 1 + frameZCounter.
static constexpr int frameOrder = 2147473647;

BoardController::BoardController() = default;
BoardController::~BoardController() = default;

// Has to come before setupWord(), because the table skips letters outside the grid it has at that
// time. The configuration is copied, but its board and frame nodes stay weak pointers.
bool BoardController::init(const Configuration& newConfiguration, BoardListener* newListener) {
    configuration = newConfiguration;
    listener = newListener;
    table.resize(configuration.gridWidth, configuration.gridHeight);
    return true;
}

// Changes the table only. A word added after buildGUI() would get no nodes for its new cells.
void BoardController::setupWord(const Model::WordData& word) {
    engine::log("[%s]: '%s'", __PRETTY_FUNCTION__, word.Text.c_str());
    table.addWord(word);
}

void BoardController::printTableState(bool showAll) const {
    std::string text = "\n";
    for (int y = 0; y < table.getHeigth(); ++y) {
        text += '[';
        for (int x = 0; x < table.getWidth(); ++x) {
            const auto cell = table.getCellState(x, y);
            // A blank stands for a square without a letter and a question mark for a locked one. A
            // row with a locked C, an open A and an empty square reads "[?A ]", or "[CA ]" with
            // showAll.
            text += cell.letter == 0 ? ' ' : cell.locked && !showAll ? '?' : cell.letter;
        }
        text += "]\n";
    }
    engine::log("%s", text.c_str());
}

// ---- Cells

Size BoardController::getCellSize() const {
    if (!configuration.boardNode)
        return REPORT_ASSERTION("No board node specified!"), Size();
    const Size board = configuration.boardNode->getContentSize();
    // A board of 300 by 200 with 10 columns and 8 rows gives cells of 30 by 25. The lower limit of
    // 1 keeps an empty grid from dividing by zero.
    return {board.width / static_cast<float>(std::max(table.getWidth(), 1)),
            board.height / static_cast<float>(std::max(table.getHeigth(), 1))};
}

// Row 0 is the top one while y grows upwards on the board, hence the subtraction. With 8 rows of
// cells 30 by 25, cell (2,0) has its middle at (75, 187.5), and one in row 7 has y = 12.5.
Point BoardController::getCellNodePosition(int x, int y) const {
    const Size cell = getCellSize();
    return {cell.width * (static_cast<float>(x) + 0.5f),
            cell.height * (static_cast<float>(table.getHeigth() - y) - 0.5f)};
}

// Accepts null, so that the result of createCellFromCCB() can be passed on without a check.
void BoardController::placeCell(Node* node, int x, int y) const {
    if (node)
        node->setPosition(getCellNodePosition(x, y));
}

// With the anchor in the middle, setPosition() places the node's middle and scaling grows it
// evenly to all sides. The second call makes the position heed that anchor.
static void centre(Node* node) {
    node->setAnchorPoint(0.5f, 0.5f);
    node->setIgnoreAnchorPointForPosition(false);
}

// Builds two nodes, one in the other. The inner one carries the scale that fits the layout into
// the cell, so the outer one stays at scale 1 and animateWordLetters() can reset and change it
// without spoiling the fit. Gives null without a file name or a provider, and needs an existing
// boardNode, which buildGUI() checks.
Node* BoardController::createCellFromCCB(String* ccbFileName, int zOrder) const {
    if (!ccbFileName)
        return REPORT_ASSERTION("ccbFileName may not be NULL!"), nullptr;
    auto* provider = InterfaceProviderFactory::create(ccbFileName);
    if (!provider)
        return nullptr;
    const Size size = getCellSize();
    auto* inner = Node::create();
    inner->setContentSize(size);
    provider->layoutAsSinglePage(inner, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    // Comes after the layout has been put in, so that the loaded content is scaled to the cell
    // along with the node.
    inner->setSizeScaled(size);
    centre(inner);
    inner->setPosition(size.width / 2, size.height / 2);
    auto* outer = Node::create();
    outer->setContentSize(size);
    centre(outer);
    outer->addChild(inner);
    configuration.boardNode->addChild(outer, zOrder);
    if (auto* manager = CCBUtils::getAnimationManagerFromNode(inner))
        manager->runAutoPlay();
    return outer;
}

// Relies on the inner node being the first child of the outer one. The animation manager and the
// letter's label are looked up from there, not from the cell itself.
static Node* contentOf(const Node* cell) {
    return cell->getChildren()->at<Node>(0);
}

// Tries the multiplier's layout first and takes the plain one if the cell has no style, no such
// file is configured or it can't be created. With the name "cell_%s" and the style "x2" it asks
// for "cell_x2".
Node* BoardController::createCellNode(const CrosswordTable::CellState& cell) const {
    const auto* style = &configuration.multCellStyle;
    Node* node = nullptr;
    if (!cell.style.empty() && style->fileName)
        node = createCellFromCCB(String::create(engine::formatText(style->fileName->getText(), cell.style)),
                                 multiplierOrder);
    if (!node) {
        // The pointer moves along with the file, so that the label is searched by the path that
        // belongs to the layout in use.
        style = &configuration.defaultCellStyle;
        node = createCellFromCCB(style->fileName, plainOrder);
    }
    auto* place = node && style->letterLabelTagPath
                      ? NodeUtils::getChildByTagPath(contentOf(node), style->letterLabelTagPath)
                      : nullptr;
    // Locked cells get their letter here too. Revealing a cell later just runs a timeline and
    // writes no text.
    if (auto* label = DecoratorUtils::getFinalDecorator(place))
        label->setString(std::string(1, cell.letter).c_str());
    return node;
}

// Meant to run once: it removes no older nodes, so a second call would lay another set over the
// first.
void BoardController::buildGUI() {
    if (!configuration.boardNode)
        return REPORT_ASSERTION("No board node specified!");
    for (int y = 0; y < table.getHeigth(); ++y) {
        for (int x = 0; x < table.getWidth(); ++x) {
            const auto cell = table.getCellState(x, y);
            // Squares without a letter get neither an outline nor a node.
            if (cell.letter == 0)
                continue;
            placeCell(createCellFromCCB(configuration.cellOutlineFileName, outlineOrder), x, y);
            auto* node = createCellNode(cell);
            if (!node)
                continue;
            placeCell(node, x, y);
            // The board owns the node as its parent, and the map only points to it weakly. A cell
            // whose layout failed has no entry, which revealNextLetter() has to cope with.
            cellNodes[{x, y}] = node;
            if (!cell.locked)
                showRevealedCell(node, cell);
        }
    }
    // The frames wait hidden above the cells until animateWordFrame() places and shows them.
    if (Node* frames = configuration.wordFrameSettings.framesPackNode) {
        frames->setZOrder(frameOrder);
        frames->setVisible(false);
    }
}

// Asks the manager of the layout that was really loaded. A multiplier cell that fell back to the
// plain layout thus finds the plain timeline, if its own is unknown there.
int BoardController::findRevealTimeline(const AnimationManager* manager, const CrosswordTable::CellState& cell) const {
    const auto idOf = [manager](const BoardCellStyle& style) {
        return style.revealTimeline ? manager->getTimelineId(style.revealTimeline->getText())
                                    : AnimationManager::noTimeline;
    };
    const int own = cell.style.empty() ? AnimationManager::noTimeline : idOf(configuration.multCellStyle);
    return own != AnimationManager::noTimeline ? own : idOf(configuration.defaultCellStyle);
}

// Brings a cell to the look it has after its reveal, without playing it and without telling the
// listener. It jumps to the end of the timeline and then starts the one chained to it, as the end
// is not reached by playing.
void BoardController::showRevealedCell(const Node* node, const CrosswordTable::CellState& cell) const {
    auto* manager = CCBUtils::getAnimationManagerFromNode(contentOf(node));
    const int timeline = manager ? findRevealTimeline(manager, cell) : AnimationManager::noTimeline;
    if (timeline == AnimationManager::noTimeline)
        return;
    manager->jump(timeline, manager->getTimelineDuration(timeline));
    if (const int next = manager->getNextTimeline(timeline); next != AnimationManager::noTimeline)
        manager->run(next);
}

// On false no callback will come and the listener has heard nothing, so the caller must carry on
// by itself.
bool BoardController::revealCell(Node* node, const CrosswordTable::CellState& cell, bool pauseUntilDone) {
    auto* manager = node ? CCBUtils::getAnimationManagerFromNode(contentOf(node)) : nullptr;
    if (!manager)
        return false;
    // The first revealed cell gets order 3, the next 4, so each lies above the plain cells, the
    // multipliers and those revealed before it.
    node->setZOrder(revealedOrder + revealZCounter++);
    const int timeline = findRevealTimeline(manager, cell);
    if (timeline == AnimationManager::noTimeline)
        return false;
    // Both are set before the timeline starts, so that even one that ends at once finds its
    // callback.
    if (pauseUntilDone) {
        pausingAnimator = manager;
        manager->setCompletionCallback(this, &BoardController::onLetterRevealed);
    }
    manager->run(timeline);
    engine::log("[%s] %c [%s]", __PRETTY_FUNCTION__, cell.letter, cell.style.c_str());
    if (listener)
        listener->boardStartedRevealingCell(this, cell.letter, cell.style);
    return true;
}

// ---- A letter

void BoardController::revealLetterAnimated(char letter, bool animated) {
    engine::log("[%s]: '%c', '%s'", __PRETTY_FUNCTION__, letter, animated ? "true" : "false");
    // Locked cells only, row by row from the top and from left to right, which is also the order
    // in which they open.
    const auto cells = table.getAllLockedCellsWithLetter(letter);
    // Letters of earlier turns change just the table. Nodes are not touched, and the words they
    // complete are reported with a null token.
    if (!animated) {
        for (const auto& [x, y] : cells)
            for (const auto& word : table.unlockCell(x, y))
                notifyWordRevealed(word, false);
        return;
    }
    if (isRevealingLetter && letter != revealedLetter) {
        const std::string failure = engine::format(
            "Attempting to animate the revealing of letter '%c' while animating the revealing of letter '%c'", letter,
            revealedLetter);
        REPORT_ASSERTION(failure.c_str());
    }
    // Turns down a second request while cells are left, even for the same letter.
    // isRevealingLetter turns false when the last cell is taken up, before its animation ends, so
    // a caller should wait for boardFinishedRevealingLetter().
    if (cells.empty() || isRevealingLetter) {
        if (listener)
            listener->boardCoundNotRevealLetter(this, letter, table.hasLetter(letter));
        return;
    }
    isRevealingLetter = true;
    revealedLetter = letter;
    cellsToReveal = cells;
    nextCellIndex = 0;
    isPausedForWord = false;
    letterReveal.unschedule();
    // The count is that of repeats after the first call: 3 cells need 2. The list can't be empty
    // here, or the unsigned subtraction would wrap round to a huge number.
    letterReveal.schedule(configuration.letterRevealingInterval, static_cast<unsigned>(cells.size()) - 1, 0);
}

void BoardController::revealNextLetter(float) {
    if (nextCellIndex >= cellsToReveal.size())
        return REPORT_ASSERTION("Attempting to reveal a position out of bounds!");
    const auto [x, y] = cellsToReveal[nextCellIndex++];
    // From here on the flag tells whether cells remain after this one. With 3 cells it stays true
    // for the first two and turns false on the third.
    isRevealingLetter = nextCellIndex < cellsToReveal.size();
    wordsCompleted = table.unlockCell(x, y);
    isPausedForWord = !wordsCompleted.empty();
    // The timer must not open further cells while the words are celebrated.
    // resumeRevealingLetter() starts it again for the rest.
    if (isPausedForWord)
        letterReveal.unschedule();
    // Only a cell that completes a word, or the last one, is waited for. The others play on while
    // the timer opens their successors.
    const bool pausesUntilDone = isPausedForWord || !isRevealingLetter;
    const auto node = cellNodes.find({x, y});
    if (node == cellNodes.end()) {
        const std::string failure = engine::format("No cell at coordinates: ( %d ; %d )", x, y);
        REPORT_ASSERTION(failure.c_str());
    }
    const bool runs = node != cellNodes.end() && revealCell(node->second, table.getCellState(x, y), pausesUntilDone);
    if (!runs && pausesUntilDone)
        goOnAfterCell();  // there is no end to wait for
}

void BoardController::onLetterRevealed() {
    // The member is emptied first because goOnAfterCell() may lead to another cell, and the local
    // strong pointer keeps the manager alive meanwhile. Removing the callback stops later
    // timelines of this cell from reporting again.
    const StrongPointer<AnimationManager> manager = std::exchange(pausingAnimator, nullptr);
    if (!manager)
        return REPORT_ASSERTION("pausingAnimator disappeared!");
    manager->setCompletionCallback(nullptr, nullptr);
    goOnAfterCell();
}

// Without completed words this can only be the last cell, since no other plain cell is waited for.
void BoardController::goOnAfterCell() {
    if (!wordsCompleted.empty())
        revealNextWord();
    else
        notifyLetterRevealFinished();
}

// isRevealingLetter is false by now, so revealLetterAnimated() no longer turns down a request for
// the next letter.
void BoardController::notifyLetterRevealFinished() {
    engine::log("[%s] %c", __PRETTY_FUNCTION__, revealedLetter);
    if (listener)
        listener->boardFinishedRevealingLetter(this, revealedLetter);
}

// ---- A word

void BoardController::revealNextWord() {
    // A copy, since erasing the first element would leave a reference dangling. The list must not
    // be empty.
    const Model::WordData word = wordsCompleted.front();
    wordsCompleted.erase(wordsCompleted.begin());
    const float duration = animateWordFrame(word);
    // Zero means that no letter moves and -1 that a node is missing. The word is reported all the
    // same, so the flow does not stop for want of an animation.
    if (duration <= 0)
        return notifyWordRevealed(word, true);
    animatedWord = word;
    wordReveal.unschedule();
    wordReveal.scheduleOnce(duration);
}

void BoardController::finishRevealingWord(float) {
    wordReveal.markUnscheduled();
    // The word is taken out before it is reported, as the report can run straight on into
    // revealNextWord(), which stores the next one in the same member.
    if (const auto word = std::exchange(animatedWord, std::nullopt))
        notifyWordRevealed(*word, true);
}

void BoardController::notifyWordRevealed(const Model::WordData& word, bool pauseFlow) {
    engine::log("[%s] %s", __PRETTY_FUNCTION__, word.Text.c_str());
    if (!listener)
        return;
    if (!pauseFlow)
        return listener->boardFinishedRevealingWord(this, word, nullptr);
    // The token calls resumeRevealingLetter() when its last reference goes. A listener that
    // retains it holds the board up until it lets go; if none does, the release() below resumes at
    // once, still inside this call.
    auto* token = new DeathReporter(engine::CallFunction::create(this, &BoardController::resumeRevealingLetter));
    listener->boardFinishedRevealingWord(this, word, token);
    token->release();  // now, and not at the end of the frame
}

void BoardController::resumeRevealingLetter() {
    if (Node* frames = configuration.wordFrameSettings.framesPackNode) {
        frames->setVisible(false);
        // The blinking set up by blinkFrames() has no end of its own, so it is stopped here.
        for (auto* frame : frames->getChildren()->all<Node>())
            frame->stopAllActions();
    }
    if (!isPausedForWord)
        return REPORT_ASSERTION("Attempting to resume when non-paused!");
    // One cell can complete two crossing words. The second is shown before any other cell opens.
    if (!wordsCompleted.empty())
        return revealNextWord();
    isPausedForWord = false;
    if (!isRevealingLetter)
        return notifyLetterRevealFinished();
    letterReveal.unschedule();
    // Counts only what is left: with 5 cells and 2 of them open, 3 remain and 2 repeats are asked
    // for. At least one remains here, because isRevealingLetter is true.
    letterReveal.schedule(configuration.letterRevealingInterval,
                          static_cast<unsigned>(cellsToReveal.size() - nextCellIndex) - 1, 0);
}

// Fits the frames round the word, starts letters and frames together, and returns the seconds the
// letters take. The word needs at least one letter, as its first and last places are looked up.
float BoardController::animateWordFrame(const Model::WordData& word) {
    Node* frames = configuration.wordFrameSettings.framesPackNode;
    if (!configuration.boardNode)
        return REPORT_ASSERTION("boardNode missing!"), -1;
    if (!frames)
        return REPORT_ASSERTION("framesPackNode missing!"), -1;
    if (frames->getChildrenCount() == 0)
        return REPORT_ASSERTION("framesPackNode has no children!"), -1;
    const float duration = animateWordLetters(word);
    const auto [firstX, firstY] = word.getPlace(0);
    const auto [lastX, lastY] = word.getPlace(static_cast<int>(word.Text.size()) - 1);
    const Point first = getCellNodePosition(firstX, firstY), last = getCellNodePosition(lastX, lastY);
    const Size cell = getCellSize();
    Size size{std::abs(last.x - first.x) + cell.width, std::abs(last.y - first.y) + cell.height};
    // The frames are turned by 90 degrees for a vertical word, so they are measured as if it lay
    // flat. Four letters downwards in cells of 30 by 25 cover 30 by 100, which becomes 100 by 30
    // before the turn.
    if (word.isVertical)
        std::swap(size.width, size.height);
    frames->setPosition((first + last) * 0.5f);
    frames->setRotation(word.isVertical ? 90 : 0);
    blinkFrames(size);
    if (duration > 0) {
        frames->stopAllActions();
        frames->setVisible(true);
    }
    engine::log("[%s] %s", __PRETTY_FUNCTION__, word.Text.c_str());
    if (listener)
        listener->boardStartedRevealingWord(this, word);
    return duration;
}

float BoardController::animateWordLetters(const Model::WordData& word) {
    const auto& settings = configuration.wordFrameSettings;
    const float half = settings.letterIncreaseDuration / 2, ratio = settings.letterScaleUpRatio;
    // A ratio of 0 has to be ruled out because the way back divides by it. Returning 0 makes
    // revealNextWord() report the word at once.
    if (half <= 0 || ratio == 0)
        return 0;
    float longest = 0;
    for (int index = 0; index < static_cast<int>(word.Text.size()); ++index) {
        const auto found = cellNodes.find(word.getPlace(index));
        Node* node = found == cellNodes.end() ? nullptr : found->second.getObject();
        if (!node)
            continue;
        // The wait grows by the letter's index, and a negative interval counts as 0. With an
        // increase of 0.4 s, an interval of 0.1 s and 5 letters, the last one starts at 0.4 s and
        // the result is 0.8 s.
        const float delay = std::max(settings.letterSwitchInterval, 0.0f) * static_cast<float>(index);
        node->stopAllActions();
        node->setScale(1);  // another word may just have let it grow
        // Each letter rises above the frame only when its own turn comes. The two scalings cancel
        // out, such as 1.25 and then 0.8, so the cell ends at the scale it had.
        node->runDelayedAction(
            engine::Sequence::create(
                {ChangeZOrder::createWithDesignated(frameOrder + 1 + frameZCounter++),
                 engine::Ease::create(engine::ScaleBy::create(half, ratio), engine::easing::softOut, 2),
                 engine::Ease::create(engine::ScaleBy::create(half, 1 / ratio), engine::easing::in, 2)}),
            delay);
        longest = std::max(longest, 2 * half + delay);
    }
    return longest;
}

/// One after the other, each for one interval.
void BoardController::blinkFrames(const Size& size) const {
    const auto& settings = configuration.wordFrameSettings;
    const auto frames = settings.framesPackNode->getChildren()->all<Node>();
    const float interval = settings.blinkInterval;
    float place = 0;
    for (Node* frame : frames) {
        ++place;
        frame->stopAllActions();
        // Later frames are larger: round a word of 120 by 25 with a delta of 6 by 6, the first
        // measures 126 by 31 and the third 138 by 43.
        frame->setSizeScaled(
            {size.width + settings.frameDeltaSize.width * place, size.height + settings.frameDeltaSize.height * place});
        // Without an interval all frames stay lit together. Otherwise each begins dark and waits
        // for its turn.
        frame->setVisible(interval <= 0);
        if (interval <= 0)
            continue;
        // A frame is dark while the others have their turn. With 3 frames and 0.2 s the pause is
        // 0.4 s, and the second starts at 0.2 s, so just one is lit at a time.
        const float pause = interval * static_cast<float>(frames.size() - 1);
        // The first wait stands outside the repeated sequence, or it would be added to every
        // round. The values are captured by copy, because this function has long returned when the
        // closure runs.
        frame->runDelayedAction(engine::CallClosure::create([frame, interval, pause] {
                                    frame->runAction(engine::Repeat::create(engine::Sequence::create(
                                        {engine::SetVisible::create(true), engine::DelayTime::create(interval),
                                         engine::SetVisible::create(false), engine::DelayTime::create(pause)})));
                                }),
                                interval * (place - 1));
    }
}

}  // namespace DynamicTemplateControllers::CrosswordPuzzle
