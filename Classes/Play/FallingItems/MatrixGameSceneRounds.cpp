/*
 * Plays a round of falling items as a chain of delayed steps, from the old field's clearing to the
 * report that the round has ended. Items flicker while the result is awaited; the first fall
 * begins once the minimum wait is over and stopRoundAnimation() has taken the states. The front of
 * matrixStates describes what stands on the field, and the items vector holds the sprites by cell.
 * After each state but the last, animateWinningLines() must lead to proceedToNextMatrixState(),
 * which closes the gaps before the next state comes to the front.
 */
#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/FallingItems/MatrixGameSceneLayer.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::Action;
using engine::Array;
using engine::CallClosure;
using engine::DelayTime;
using engine::FadeTo;
using engine::Sequence;
using engine::String;
using Scene = MatrixGameSceneLayer;

// Two tags keep the chains apart: cancelling the round's steps leaves the idle animation alone,
// and the other way round.
static constexpr int stepTag = 192, idleTag = 193;

bool Scene::init(GameController* controller) {
    if (!QuellarGameSceneLayer::init(controller))
        return false;
    randomizingItemNames = getConfiguration()->getArray(nullptr, "Game", "Matrix", "item names for randomizing");
    // An empty list is refused here because drawItemName() takes a remainder by its count.
    return randomizingItemNames && !randomizingItemNames->isEmpty();
}

bool Scene::isInFastPlay() const {
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind();
}

// The tag goes on the whole sequence, so cancelling it during the delay also drops the step
// itself.
void Scene::runLater(float delay, std::function<void()> step) {
    auto* action = Sequence::create({DelayTime::create(delay), CallClosure::create(std::move(step))});
    action->setTag(stepTag);
    runAction(action);
}

void Scene::answerLater(float delay, std::function<void()> answer) {
    runDelayedAction(CallClosure::create(std::move(answer)), delay);
}

void Scene::cancelSteps() {
    // Several steps may be pending under the same tag, so this goes on until none is found.
    while (getActionByTag(stepTag))
        stopActionByTag(stepTag);
}

// ---- The field empties itself

void Scene::didStartNewRound() {
    QuellarGameSceneLayer::didStartNewRound();
    prepareForTheNextRound();
}

void Scene::prepareForTheNextRound() {
    cancelSteps();  // of a round that has failed
    stopActionByTag(idleTag);
    matrixStates.clear();
    // If this stayed true from an earlier round, stopRoundAnimation() would start the fall while
    // the old items are still going.
    waitingForCallback = false;
    countedWin = 0;
    winUpdateStep(nullptr);
    hideAllLines(true);
    // This must come after cancelSteps(), which would otherwise remove it. Items that are hidden
    // already need no time to go.
    runLater(itemsAreHidden ? 0 : hideItems(getItemsHiddingDuration() / getPlayDivisor()),
             [this] { finishPreparingForTheNextRound(); });
}

/// Seconds that an item waits for those before it in its row.
float Scene::staggerOf(int cell) const {
    constexpr float itemsPerSecond = 40;
    const int column = cell % getNumberOfColumns();
    // With five columns and direction 0, the rightmost column waits 0 s and the leftmost 4 / 40 =
    // 0.1 s. Direction 1 turns that round.
    const int place = getFallingDirection() == 1 ? column : getNumberOfColumns() - 1 - column;
    return static_cast<float>(place) / itemsPerSecond;
}

float Scene::hideItems(float duration) {
    constexpr float rowsPerSecond = 40;
    float longest = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        // Rows count from the bottom here, so the lowest one goes first. In a field of 5 by 5,
        // cell 0 is in row 4 and waits 0.1 s for its row, on top of its column's delay.
        const int row = getNumberOfRows() - 1 - cell / getNumberOfColumns();
        const float delay = staggerOf(cell) + static_cast<float>(row) / rowsPerSecond;
        if (auto* item = getItem(cell))
            item->disappear(delay, duration);
        // Empty cells count as well, so the time depends on the field's size and not on what is in
        // it. With 5 by 5 cells and a duration of 0.2 s it is 0.1 + 0.1 + 0.2 = 0.4 s.
        longest = std::max(longest, delay + duration);
    }
    return longest;
}

void Scene::clearField() {
    // Clearing before resizing leaves null in every cell; a resize alone would keep the old items.
    items.clear();
    items.resize(static_cast<std::size_t>(getCellsCount()));
    // This takes everything off the field sprite, not just items. Whatever must survive needs
    // another parent.
    if (gameField)
        gameField->removeAllChildren();
}

void Scene::finishPreparingForTheNextRound() {
    itemsAreHidden = false;
    clearField();
    startRandomizing();
    // The shortest time that the items flicker, even if the result is there at once.
    runLater(getCallbackWaitingDuration() / getPlayDivisor(), [this] { checkCallback(); });
}

// ---- Items flicker until the result is there

String* Scene::drawItemName() const {
    return randomizingItemNames->at<String>(static_cast<std::size_t>(engine::lrand48()) %
                                            randomizingItemNames->count());
}

/// Null where there is no picture, or no field.
MatrixItemSprite* Scene::addItem(String* name, int cell) {
    // A reference into the vector: assigning to it drops the cell's hold on its former item. That
    // item's sprite remains a child of the field until the caller removes it.
    auto& place = items[static_cast<std::size_t>(cell)];
    place = gameField ? createItemSpriteWithName(name, cellSize) : nullptr;
    if (!place)
        return nullptr;
    place->setPosition(getCellPosition(cell));
    // An item in a hidden cell is still made and kept, so falling and closing gaps treat it like
    // the others.
    place->setVisible(isItemInMatrixAtIndexVisible(cell));
    gameField->addChild(place);
    return place;
}

void Scene::startRandomizing() {
    for (int cell = 0; cell < getCellsCount(); ++cell)
        if (auto* item = addItem(drawItemName(), cell))
            randomizeItem(item);
}

// Replaces the item with a random one in the same cell, which calls this again when it has faded
// out. The chain runs on the items themselves and not on tagged steps, so cancelSteps() doesn't
// end it; clearing the field does.
void Scene::randomizeItem(MatrixItemSprite* item) {
    constexpr float dim = 150;
    const auto found = std::find(items.begin(), items.end(), item);
    // The item has lost its cell in the meantime, so its chain ends here.
    if (found == items.end())
        return;
    // addItem() drops the cell's reference and removeFromParent() the field's. This one keeps the
    // item alive until both are done.
    const StrongPointer<MatrixItemSprite> kept = item;
    auto* next = addItem(drawItemName(), static_cast<int>(found - items.begin()));
    item->removeFromParent();
    if (!next)
        return;
    const float blink = getRandomizeBlinkDuration() / getPlayDivisor();
    const float start = static_cast<float>(engine::lrand48() % 10) * getPlayDivisor() / 20;
    // With a blink of 0.2 s the item takes 0.6 s after its start: fading to 150, staying there,
    // and fading to 0.
    next->runAction(
        Sequence::create({DelayTime::create(start), FadeTo::create(blink, dim), DelayTime::create(blink),
                          FadeTo::create(blink, 0), CallClosure::create([this, next] { randomizeItem(next); })}));
    if (auto* action = next->getRandomizeAction(blink))
        next->runDelayedAction(action, start);
}

void Scene::giveUpRound() {
    cancelSteps();
    // Clearing the field ends the flickering, and a random field schedules no further steps, so
    // the items just come to rest.
    buildInitialMatrixState(true);
    QuellarGameSceneLayer::giveUpRound();
}

// ---- The result

void Scene::stopRoundAnimation() {
    QuellarGameSceneLayer::stopRoundAnimation();
    if (const auto* spin = getGameplayEngine()->getActiveCallback())
        takeMatrixStates(spin);
    if (matrixStates.empty())
        return dispatchEvent(QuellarGameEventManager::sharedManager()->ROUND_FAILED);
    // The wait and the result may end in either order. If the wait is still running,
    // checkCallback() will find the states and start the fall.
    if (waitingForCallback)
        startNewRound();
}

/// Copies: the states change on the field, and the result may be shown once more.
void Scene::takeMatrixStates(const PlayLotteryCallback* spin) {
    // A multiplier below 1 counts as 1, so a 0 doesn't wipe out the wins.
    const int multiplier = std::max(1, spin->getRoundMultiplier());
    setScatterMultiplierFromUpdateLotteryCardPropertiesResult(multiplier);
    if (!spin->getMatrixStates())
        return;
    for (const auto* sent : spin->getMatrixStates()->all<MatrixState>()) {
        // A state with fewer icons than cells is left out, as the steps that follow look up an
        // icon for every cell.
        if (!sent->getIcons() || static_cast<int>(sent->getIcons()->count()) < getCellsCount())
            continue;
        auto* state = engine::autoreleased(new MatrixState(*sent));
        // Copying the state alone is not enough: closeGaps() replaces entries in the icons, and
        // the loop below multiplies the wins. On shared lines, a win of 20 with multiplier 3 would
        // be 60 at first and 180 when taken again.
        state->setIcons(copiedDeeply(sent->getIcons()));
        state->setWinningLines(copiedDeeply(sent->getWinningLines()));
        if (state->getWinningLines())
            for (auto* line : state->getWinningLines()->all<WinningLine>()) {
                line->setWinValue(line->getWinValue() * multiplier);
                noteLongWin(line);
            }
        matrixStates.emplace_back(state);
    }
}

void Scene::noteLongWin(const WinningLine* line) {
    const int length = line->getSequenceCounter();
    if (length != 4 && length != 5)
        return;
    long long& first = length == 4 ? fourInARowWin : fiveInARowWin;
    // 0 stands for none noted yet, so later lines of the same length don't replace the first. The
    // fraction is cut off: 12.75 is noted as 12.
    if (first == 0)
        first = static_cast<long long>(line->getWinValue());
}

void Scene::checkCallback() {
    if (matrixStates.empty())
        waitingForCallback = true;
    else
        startNewRound();
}

void Scene::startNewRound() {
    waitingForCallback = false;
    buildInitialMatrixState(false);
}

GameLottery* Scene::getIcon(int cell) const {
    const auto* icons = getMatrixState() ? getMatrixState()->getIcons() : nullptr;
    return icons && cell >= 0 ? icons->at<GameLottery>(static_cast<std::size_t>(cell)) : nullptr;
}

// The lines belong to the front state, so the pointers must not be kept beyond its turn.
std::vector<WinningLine*> Scene::getWinningLines() const {
    const auto* lines = getMatrixState() ? getMatrixState()->getWinningLines() : nullptr;
    return lines ? lines->all<WinningLine>() : std::vector<WinningLine*>();
}

// ---- Items fall

Array* Scene::generateRandomIcons() const {
    constexpr unsigned specialItems = 3;  // the last ones
    auto* icons = Array::create();
    // The last three names are left out of a random field: of 11 names, the first 8 are drawn. A
    // list of three or fewer gives only its first.
    const unsigned ordinary =
        randomizingItemNames->count() > specialItems ? randomizingItemNames->count() - specialItems : 1;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        auto* icon = GameLottery::fakeGameLottery();
        icon->setName(randomizingItemNames->at<String>(static_cast<std::size_t>(engine::lrand48()) % ordinary));
        icons->addObject(icon);
    }
    return icons;
}

void Scene::buildInitialMatrixState(bool random) {
    const Array* icons = random ? generateRandomIcons() : getMatrixState() ? getMatrixState()->getIcons() : nullptr;
    if (!icons)
        return dispatchEvent(QuellarGameEventManager::sharedManager()->ROUND_FAILED);
    clearField();
    const float seconds = letItemsFall(icons, [](int) { return true; });
    // A random field has no result behind it, so nothing may follow its fall.
    if (!random)
        finishMatrixStateApplyingAfterDelay(seconds);
}

// Fills only the cells that the predicate accepts and leaves the others as they are. The answer is
// 0 if no item comes.
float Scene::letItemsFall(const Array* icons, const std::function<bool(int cell)>& comes) {
    const float fall = 0.2f * getItemsFallingDuration() / getPlayDivisor();
    float longest = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        const auto* icon = comes(cell) ? icons->at<GameLottery>(static_cast<std::size_t>(cell)) : nullptr;
        if (auto* item = icon ? addItem(icon->getName(), cell) : nullptr)
            longest = std::max(longest, performOneItemAppearing(item, cell, fall));
    }
    playSound(getItemsFallingSoundName(), "SOUND_GROUP_SPIN", fall / 2);
    return longest;
}

float Scene::performOneItemAppearing(MatrixItemSprite* item, int cell, float duration) {
    const float pace = getItemsFallingDuration() / getPlayDivisor();
    const float delay = staggerOf(cell) * getPlayDivisor();
    const engine::Point place = getCellPosition(cell);
    auto* landing = item->getPostFallingAction(true, 0.1f * pace);
    // The offset is cut to whole rows: 1.6 lifts the item by one cell height.
    item->setPosition(place + engine::Point{0, std::trunc(getItemsAppearingOffset()) * cellSize.height});
    auto* fall = engine::Spawn::create({
        FadeTo::create(duration / 2, 255),
        engine::MoveTo::create(item->doesItemSpriteSupportFalling() ? duration : 0, place),
        item->getAdditionalAppearingAction(0.15f * pace),
    });
    item->runAction(Sequence::create({DelayTime::create(delay), fall, landing}));
    // At a divisor of 1, an item that waits 0.1 s, falls for 0.2 s and has a landing at the
    // default pace stands after 0.4 s.
    return delay + duration + (landing ? 0.1f * pace : 0);
}

void Scene::finishMatrixStateApplyingAfterDelay(float delay) {
    // Wins are shown only while another state is to follow. A result of a single state therefore
    // goes straight to the finish.
    if (matrixStates.size() > 1)
        return runLater(delay, [this] { animateWinningLines(); });
    matrixStates.clear();
    proceedWithRoundFinishing();
}

// ---- From state to state

void Scene::proceedToNextMatrixState() {
    moveItemsDown();
    // The gaps must be closed by then, since applyNextMatrixState() finds the cells to fill by the
    // marks that closeGaps() leaves.
    runLater(getSecondsUntilNextItemsFall(), [this] { applyNextMatrixState(); });
}

void Scene::moveItemsDown() {
    const auto* state = getMatrixState();
    if (!state || !state->getIcons())
        return;
    const float duration = getItemsMovingDuration() / getPlayDivisor();
    if (state->getIsBonus())
        showBonusCatchAnimation(duration);
    if (state->getScatterFreeGames() > 0)
        showScatterCatchAnimation(duration);
    for (int column = 0; column < getNumberOfColumns(); ++column)
        closeGaps(column, duration);
}

/// What stays keeps its order; the rest of the column, at its top, waits for new items.
void Scene::closeGaps(int column, float duration) {
    auto* icons = getMatrixState()->getIcons();
    const int columns = getNumberOfColumns();
    // The lowest cell not yet taken. In a 5 by 5 field, column 2 starts at 2 + 4 * 5 = 22. If only
    // 17 is to go, 22 stays, 12 moves to 17, 7 to 12 and 2 to 7, and cell 2 is left free.
    int free = column + (getNumberOfRows() - 1) * columns;
    for (int cell = free; cell >= 0; cell -= columns) {
        auto* icon = getIcon(cell);
        if (!icon || icon->getToDelete())
            continue;
        if (free != cell) {
            if (auto* item = getItem(cell)) {
                const float way = getCellPosition(free).y - getCellPosition(cell).y;
                item->runAction(
                    Sequence::create({engine::MoveBy::create(duration, {0, way}),
                                      CallClosure::create([this, item] { itemDidFinishMovingDown(item); })}));
            }
            // Going upwards, the free cell is never above the one being read, so no icon is
            // overwritten before its turn. Icons and items must move together, or getIcon() and
            // getItem() would disagree about a cell.
            icons->replaceObjectAtIndex(static_cast<std::size_t>(free), icon);
            items[static_cast<std::size_t>(free)] = items[static_cast<std::size_t>(cell)];
        }
        free -= columns;
    }
    for (; free >= 0; free -= columns) {
        // The fake icon marks the cell for a new item. Emptying the item's place also removes the
        // second reference to an item that has moved down from here.
        icons->replaceObjectAtIndex(static_cast<std::size_t>(free), GameLottery::fakeGameLottery());
        items[static_cast<std::size_t>(free)] = nullptr;
    }
}

void Scene::itemDidFinishMovingDown(MatrixItemSprite* item) {
    if (auto* landing = item->getPostFallingAction(false, 0.1f * getItemsFallingDuration() / getPlayDivisor()))
        item->runAction(landing);
}

void Scene::applyNextMatrixState() {
    if (matrixStates.size() < 2) {
        matrixStates.clear();
        return proceedWithRoundFinishing();
    }
    // Erasing drops the vector's reference, but the fall below still reads this state's icons to
    // learn which cells were freed.
    const StrongPointer<MatrixState> last = matrixStates.front();
    matrixStates.erase(matrixStates.begin());
    const auto* icons = getMatrixState()->getIcons();
    const float seconds =
        icons ? letItemsFall(icons,
                             [&](int cell) {
                                 const auto* icon = last->getIcons()->at<GameLottery>(static_cast<std::size_t>(cell));
                                 return icon && icon->getFakeLottery();
                             })
              : 0;
    finishMatrixStateApplyingAfterDelay(seconds);
}

// ---- The end

void Scene::proceedWithRoundFinishing() {
    const auto* engine = getGameplayEngine();
    const bool isAutomatic = engine->isAutoplayEnabled() && !engine->isFreeRoundOfAnyKind();
    // With a falling duration of 1 s, the pause is 0.8 s in plain autoplay, 0.4 s in fast autoplay
    // or free rounds, and 0.3 s otherwise.
    const float part = isAutomatic && !engine->isFastplayEnabled()     ? 0.8f
                       : isAutomatic || engine->isFreeRoundOfAnyKind() ? 0.4f
                                                                       : 0.3f;
    finishRoundWithDelay(part * getItemsFallingDuration());
}

void Scene::finishRoundWithDelay(float delay) {
    // The idle animation goes on after the round has been reported as finished, until the next
    // round is prepared.
    performIdleAnimation();
    runLater(delay, [this] { didFinishStoppingRoundAnimation(); });
}

void Scene::performIdleAnimation() {
    constexpr float pause = 1;
    // Only one loop may run, however often this is called; each pass schedules the next.
    stopActionByTag(idleTag);
    const int cell = static_cast<int>(engine::lrand48() % std::max(getCellsCount(), 1));
    // From 0 to 4.99 s, in hundredths.
    const float delay = static_cast<float>(engine::lrand48() % 5) + static_cast<float>(engine::lrand48() % 100) / 100;
    auto* idling =
        Sequence::create({DelayTime::create(delay), CallClosure::create([this, cell] {
                              // The item is looked up only when its turn comes, as the cell may
                              // have been emptied or refilled during the delay.
                              if (auto* item = getItem(cell))
                                  item->performIdleAnimation();
                          }),
                          DelayTime::create(pause), CallClosure::create([this] { performIdleAnimation(); })});
    idling->setTag(idleTag);
    runAction(idling);
}

void Scene::didFinishStoppingRoundAnimation() {
    QuellarGameSceneLayer::didFinishStoppingRoundAnimation();
    // Music that follows states is left alone, and after a bonus has been won it plays on until
    // didFinishBonusAnimation() stops it.
    if (!backgroundMusicUsesStates() && !getGameplayEngine()->hasGotBonus() && isStopBackgroundMusicBetweenRounds())
        getBackgroundMusicChannel()->stop();
}

void Scene::didFinishBonusAnimation() {
    QuellarGameSceneLayer::didFinishBonusAnimation();
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
}
