/*
 * Turns the configured pay lines into sets of cells, finds the cells of each winning line, and
 * serves the line drawer that presents them. The wins are read from the active spin callback on
 * each request, so there are none without one. The line drawer calls back into the scene for
 * icons, layers and timing, and tells it before clearing, so that hidden symbols return. Stopping,
 * leaving the scene and deleting the GUI all end the line animation too.
 */
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Sprite;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

// ---- All lines

void Scene::generatePairsOfCoordinates() {
    pairsOfCoordinates.clear();
    const auto* lines = getLineCoords();
    for (std::size_t line = 0; lines && line < static_cast<std::size_t>(std::max(getLinesCount(), 0)); ++line) {
        const auto* places = lines->at<Array>(line);
        if (!places)
            return;
        auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
        for (const auto* place : places->all<String>())
            cells->add(StringUtils::stringToPair(place));
        pairsOfCoordinates.emplace_back(cells);
    }
}

void Scene::updateLines() {
    stopAllAnimations();
    if (getLineDrawer())
        getLineDrawer()->showLines(static_cast<int>(getGameplayEngine()->getLines()));
}

void Scene::increaseLines() {
    QuellarGameSceneLayer::increaseLines();
    updateLines();
}

void Scene::decreaseLines() {
    QuellarGameSceneLayer::decreaseLines();
    updateLines();
}

// ---- The lines that win

Array* Scene::getWinningLines() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getWinningLines() : nullptr;
}

WinningLine* Scene::getWinningLine(int index) const {
    const auto* lines = getWinningLines();
    // A negative index has to be caught before the cast, which would make a huge number of it.
    return lines && index >= 0 ? lines->at<WinningLine>(static_cast<std::size_t>(index)) : nullptr;
}

bool Scene::isSingleWinningLine() const {
    const auto* lines = getWinningLines();
    return lines && lines->count() == 1;
}

void Scene::printWinningLinesB() const {
    const auto* lines = getWinningLines();
    if (!lines || lines->isEmpty())
        return engine::log("printWinningLinesB: NO");
    for (const auto* line : lines->all<WinningLine>())
        engine::log("printWinningLinesB: %s", line->getPayRule() ? line->getPayRule()->getCString() : "noPayrule");
}

/// Of a line that brings its rows, counted from the top one.
static Pairs* generateCoordinates(const Array* rowsFromTheTop, int reels, int rows) {
    // Needs a row for each reel. The rows are then turned upside down, because the scene counts
    // from the lowest: of 3 rows, 0 becomes 2 and 2 becomes 0.
    if (!rowsFromTheTop || rowsFromTheTop->count() < static_cast<unsigned>(reels))
        return nullptr;
    auto* cells = Pairs::create(reels, rows);
    for (int reel = 0; reel < reels; ++reel)
        cells->add(reel,
                   rows - 1 - StringUtils::getInt(rowsFromTheTop->objectAtIndex(static_cast<std::size_t>(reel)), 0));
    return cells;
}

Pairs* Scene::getCoordinates(const WinningLine* line) const {
    // Index 0 marks a line that brings its own rows. For others the sign is just the reading
    // direction, so 3 and -3 both lead to the stored set at place 2. That set is the shared one,
    // not a copy: changing it would change the line for later wins.
    if (line->getLineIndex() == 0)
        return generateCoordinates(line->getLineCoords(), getReelsCount(), getVisibleRowsCount());
    const auto place = static_cast<std::size_t>(std::abs(line->getLineIndex())) - 1;
    return place < pairsOfCoordinates.size() ? pairsOfCoordinates[place].getObject() : nullptr;
}

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    // An empty set means that there is nothing to highlight, while null further down means that
    // the line's cells are unknown. Callers have to handle both.
    if (!line || getLastLotteriesReceived()->isEmpty())
        return Pairs::create(getReelsCount(), getVisibleRowsCount());
    const String bonus("Bonus"), scatter("Scatter");
    // Such wins aren't tied to a line, so where the game asks for this check, all cells of the
    // kind are taken.
    if (needBonusPayRuleCheck() && bonus.isEqual(line->getPayRule()))
        return getCoordinates(LotteryKind::Bonus);
    if (needScatterPayRuleCheck() && scatter.isEqual(line->getPayRule()))
        return getCoordinates(LotteryKind::Scatter);
    const Pairs* cells = getCoordinates(line);
    if (!cells) {
        engine::log("Coordinates for line %d not found!", line->getLineIndex());
        return nullptr;
    }
    // Both ends are included: a start of 0 and a count of 3 select 0 to 2.
    const int start = getSequenceStartIndex(line);
    return cells->selectPairsBetween(start, start + getSequenceCounter(line) - 1);
}

// ---- How many symbols win in a row

int Scene::getSequenceStartIndex(const WinningLine* line) const {
    const bool isReadFromTheRight = line->getLineIndex() < 0;
    // A line read from the right ends at the last reel, so 3 symbols on 5 reels start at 2. This
    // takes the line's own counter, not getSequenceCounter(), which a game may override.
    return isReadFromTheRight ? getReelsCount() - line->getSequenceCounter() : line->getSequenceStartIndex();
}

int Scene::howMuchInARow() const {
    int most = 0;
    if (const auto* lines = getWinningLines())
        for (const auto* line : lines->all<WinningLine>())
            most = std::max(most, line->getSequenceCounter());
    return most;
}

bool Scene::hasHighIconsInARowOf(int count) const {
    const auto lines = getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>();
    return std::any_of(lines.begin(), lines.end(), [&](const WinningLine* line) {
        // The length must match exactly; a longer line with a high icon doesn't count.
        return line->getSequenceCounter() == count && isHighIcon(line->getPayRule());
    });
}

Pairs* Scene::getActiveWildCardCoordinates() const {
    // A longest win of 3 selects reels 0 to 2. Without a win the range runs from 0 to -1 and holds
    // no reel.
    return getCoordinates(LotteryKind::WildCard)->selectAllWhereFirstIsBetween(0, howMuchInARow() - 1);
}

// ---- The line drawer

void Scene::createLineDrawer() {
    setLineDrawer(LineDrawer::create());
    getLineDrawer()->setDataSource(this);
    getLineDrawer()->setLayerContainer(this);
    getLineDrawer()->setDelegate(this);
}

bool Scene::allowSkipBlinkingOnSingleWinningLineFeature() {
    return TargetAppUtils::allowSkipBlinkingOnSingleWinningLineFeature;
}

Sprite* Scene::lineDrawerGetIcon(const Pairs* cells, bool animated) {
    // The cell is the one at the cursor of the set, so the set must have been moved to it before
    // this call.
    const auto [reel, row] = cells->current();
    if (animated && shouldHideSymbolUnderAnimation(reel, row))
        hideSymbolUnderAnimation(reel, row);
    Sprite* icon = animated ? getFrameAnimationIcon(reel, row) : nullptr;
    // The symbol may already be hidden by now, so a game without an icon for the animation gets
    // the ordinary one in its place.
    if (!icon)
        icon = getIcon(reel, row);
    icon->setPosition(getIconPosition(reel, row));
    return icon;
}

engine::Action* Scene::lineDrawerGetBlink() {
    // The fades are so short that the icon seems to switch on, stay for 2.5 seconds and switch
    // off.
    return engine::Sequence::create(
        {engine::FadeIn::create(0.01f), engine::DelayTime::create(2.5f), engine::FadeOut::create(0.01f)});
}

bool Scene::needToAnimateIconsDuringAllWinningLinesAnimation() {
    return getConfiguration()->getBool(true, "Game", "Line drawer",
                                       "need to animate icons during all winning lines animation");
}

bool Scene::showForegroundAnimationForLottery(int kind) {
    if (kind != LotteryKind::Bonus && kind != LotteryKind::Scatter)
        return true;
    return getConfiguration()->getBool(false, "Game", "show foreground animation for lottery",
                                       kind == LotteryKind::Bonus ? "bonus" : "scatter");
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs*) {
    if (iteration == 0)
        playSound(getSoundAnimateAllWinningLines(), "SOUND_GROUP_WINNING_LINES");
}

// ---- Symbols under their animations

void Scene::hideSymbolUnderAnimation(int reel, int row) {
    // Remembers that something is hidden, so that willClearLineDrawer() knows to bring it back.
    // Hiding a cell directly through setContainerNodeVisible() leaves no such note.
    hidesSymbols = true;
    setContainerNodeVisible(reel, row, false);
}

void Scene::willClearLineDrawer() {
    // The flag is reset along with the check, so the symbols are restored once. This shows all
    // cells, including those hidden for another reason; if no symbol was hidden here, it leaves
    // them alone.
    if (std::exchange(hidesSymbols, false))
        showAllIcons();
}

// ---- When the lines show

void Scene::showWinningLinesAnimation() {
    didFinishWinningLinesAnimation();  // the lines are shown as long as nothing else is
    // Fetched after the round has gone on, so these are the wins that are current then.
    const auto* lines = getWinningLines();
    if (lines && !lines->isEmpty() && getLineDrawer())
        getLineDrawer()->runWinningLinesAnimation();
}

bool Scene::shouldNextRoundBeAnyKindOfFreeOrAutoplayRound() const {
    return getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound();
}

void Scene::stopWinningLines() {
    // There may be no line drawer yet, and this is also called while the GUI is being taken down.
    if (getLineDrawer())
        getLineDrawer()->stopWinningLineAnimation();
}

void Scene::stopAllAnimations() {
    QuellarGameSceneLayer::stopAllAnimations();
    stopWinningLines();
    setMistVisible(false);
}

void Scene::pauseAnimations() {
    QuellarGameSceneLayer::pauseAnimations();
    if (getLineDrawer())
        getLineDrawer()->pauseSchedulerAndActions();
}

void Scene::resumeAnimations(float) {
    QuellarGameSceneLayer::resumeAnimations();
    if (getLineDrawer())
        getLineDrawer()->resumeSchedulerAndActions();
}

void Scene::deleteGUI() {
    QuellarGameSceneLayer::deleteGUI();
    stopWinningLines();
}

void Scene::onExit() {
    QuellarGameSceneLayer::onExit();
    stopWinningLines();
}
