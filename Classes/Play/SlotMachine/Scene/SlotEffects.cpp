/*
 * Lays animations and sounds over special symbols when they land or win, and judges whether a win
 * is long enough for a popup. A winning bonus or scatter stops the lines, covers its cells and
 * schedules its own end, which hands over to the base class. The node makers are virtual and
 * return null by default, so a game without animations still gets the sounds and the timing.
 */
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include <numeric>

using engine::Node;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

// ---- Special symbols have landed

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    // Disguised cells still show another symbol, and an animation or sound would give away the
    // real one. The sound depends on the cells left here, not on whether the game has an
    // animation.
    const auto* cells = getCoordinates(kind)->selectAllWhereFirstIs(reel)->relativeComplementOf(getDisguisedCells());
    for (int index = 0; index < cells->count(); ++index)
        if (Node* animation = createLotteryAppearedAnimation(kind)) {
            animation->setPosition(getIconPosition(reel, cells->at(index).second));
            getLotteryAppearedAnimationLayer()->addChild(animation);
        }
    if (cells->hasElements())
        playSound(sound, "SOUND_GROUP_SPIN");
}

Node* Scene::createLotteryAppearedAnimation(int kind) {
    switch (kind) {
        case LotteryKind::WildCard:
            return createWildCardAppearedAnimation();
        case LotteryKind::Scatter:
            return createScatterAppearedAnimation();
        case LotteryKind::Bonus:
            return createBonusAppearedAnimation();
        default:
            return createRegularIconAppearedAnimation();
    }
}

void Scene::startGoingCrazyAnimation(int) {
    playSound(getSoundGoingCrazy(), "SOUND_GROUP_GOING_CRAZY");
}

// ---- They win

void Scene::showAnimations(int kind, Node* (Scene::*create)(int, int)) {
    Pairs* cells = getCoordinates(kind);
    for (cells->reset(); cells->hasNext();) {
        const auto [reel, row] = cells->next();
        if (Node* animation = (this->*create)(reel, row)) {
            animation->setPosition(getIconPosition(reel, row));
            getIconLayer()->addChild(animation);
            if (shouldHideSymbolUnderAnimation(reel, row))
                hideSymbolUnderAnimation(reel, row);
        }
        // Called once for each cell, with the cursor of the set where next() left it, even if the
        // game made no animation for the cell.
        if (showForegroundAnimationForLottery(kind))
            getLineDrawer()->addIconForegroundAnimation(cells);
    }
}

void Scene::showBonusAnimation() {
    stopWinningLines();
    showAnimations(LotteryKind::Bonus, &Scene::createBonusAnimation);
    if (needToShowFramesDuringBonusAnimation())
        getLineDrawer()->animateFrames(LotteryKind::Bonus);
    getLineDrawer()->runBackgroundAnimation(LotteryKind::Bonus);
    // The end comes by time and not from the animations: after the configured duration, 1 by
    // default, didFinishBonusAnimation() stops the lines and calls the base class.
    scheduleOnce(&Scene::finishBonusAnimation, getBonusAnimationDuration());
    playSound(getSoundBonusAnimation(), "SOUND_GROUP_BONUS_ANIMATION", getSoundBonusAnimationDelay());
}

void Scene::didFinishBonusAnimation() {
    stopWinningLines();
    QuellarGameSceneLayer::didFinishBonusAnimation();
}

float Scene::getBonusAnimationDuration() const {
    return getConfiguration()->getFloat(1, "Game", "bonus animation duration");
}

void Scene::showScatterAnimation() {
    stopWinningLines();
    // Without scatter cells there is nothing to wait for, so this phase ends at once, before any
    // sound or mist.
    if (getCoordinates(LotteryKind::Scatter)->empty())
        return didFinishScatterAnimation();
    const String appears("generic_mechanicalslots_sfx_Scatter_Icon.wav");
    playSound(&appears);
    showAnimations(LotteryKind::Scatter, &Scene::createScatterAnimation);
    setMistVisible(true);
    if (needToShowFramesDuringScatterAnimation())
        getLineDrawer()->animateFrames(LotteryKind::Scatter);
    getLineDrawer()->runBackgroundAnimation(LotteryKind::Scatter);
    playSound(getSoundScatterAnimation(), "SOUND_GROUP_SCATTER_ANIMATION");
    scheduleOnce(&Scene::finishScatterAnimation, getScatterAnimationDuration());
}

void Scene::didFinishScatterAnimation() {
    stopWinningLines();
    QuellarGameSceneLayer::didFinishScatterAnimation();
}

float Scene::getScatterAnimationDuration() const {
    return getConfiguration()->getFloat(1, "Game", "scatter animation duration");
}

bool Scene::needToShowFramesDuringScatterAnimation() const {
    return getConfiguration()->getBool(false, "Game", "need to show frames during scatter animation");
}

// ---- Many symbols win in a row

bool Scene::hasMultipleInARowWin() const {
    const int count = howMuchInARow();
    // With the default threshold of 5 the rule for 4 has no effect. If a game lowers it to 3, wins
    // of 3 and 5 count, but a longest win of 4 needs a line of exactly 4 high icons, and
    // isHighIcon() denies that by default.
    return count >= getSufficientSequenceCounterForMultipleInARowWin() && (count != 4 || hasHighIconsInARowOf(4));
}

void Scene::showMultipleInARowWinPopup() {
    showMultipleInARowTicker(getGameplayEngine()->getWinValue());
    playSound(getSoundMultipleInARow(), "SOUND_GROUP_TICKER");
}

// ---- By lot

std::vector<int> Scene::getNonNegativeIntegralSequence(int count) {
    // A negative count would turn into a huge unsigned size, so it becomes 0 first.
    std::vector<int> numbers(static_cast<std::size_t>(std::max(count, 0)));
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
}

std::vector<int> Scene::getRandomNumberSequenceWithFirstPredefined(int first, const std::vector<int>& numbers) {
    // The other numbers keep their order; nothing is shuffled here. With 2 as the first, 0, 1, 2,
    // 3 becomes 2, 0, 1, 3. A number that was missing makes the sequence one longer.
    std::vector<int> sequence = numbers;
    std::erase(sequence, first);
    sequence.insert(sequence.begin(), first);
    return sequence;
}
