/*
 * Shows a win as a chain of timed steps: all winning cells together, then line after line, then
 * the next iteration. A step lights its lamps on the animation layer and passes its successor to
 * continueWith; currentIteration and currentLineIndex carry the place in the chain. It ends when
 * getPresentingSource gives null, when no winning lines are left, or when it is cancelled. Lamps
 * that are off go on the static layer, which clear() doesn't ask for.
 */
#include "Classes/Play/SlotMachine/WiningLineLedDrawer.h"

using engine::Node;

void WiningLineLedDrawer::setDataSource(WiningLineLedDrawerDataSource* source) {
    dataSource = source;
    createAndPlaceIndicators();
}

void WiningLineLedDrawer::setLayerContainer(WiningLineLedDrawerLayerContainer* container) {
    layerContainer = container;
    createAndPlaceIndicators();
}

// ---- Lamps

void WiningLineLedDrawer::createAndPlaceIndicators() {
    if (!dataSource || !layerContainer)
        return;
    Node* layer = layerContainer->winingLineLedDrawerGetStaticLayer();
    // There is one more border than reels: 5 reels and 3 rows get 6 * 3 = 18 lamps.
    for (int column = 0; column <= dataSource->getLineLedDrawerReelsCount(); ++column)
        for (int row = 0; row < dataSource->getLineLedDrawerVisibleRowsCount(); ++row)
            placeLed(layer, dataSource->lineLedDrawerGetStaticLed(), column, row);
}

void WiningLineLedDrawer::placeLed(Node* layer, Node* led, int column, int row) {
    if (!layer || !led)
        return;
    led->setPosition(dataSource->getLineLedDrawerColumnPositionX(column),
                     dataSource->getLineLedDrawerRowPositionY(row));
    layer->addChild(led);
}

/// Reels at the side have a lamp on the machine's edge alone.
void WiningLineLedDrawer::light(const Pairs* cells) {
    if (!cells || !layerContainer)
        return;
    Node* layer = layerContainer->winingLineLedDrawerGetAnimationLayer();
    const int last = dataSource->getLineLedDrawerReelsCount() - 1;
    for (int i = 0; i < cells->count(); ++i) {
        const auto [reel, row] = cells->at(i);
        // A lamp's column is a border, not a reel. With 5 reels, a cell on reel 0 lights border 0,
        // one on reel 2 lights borders 2 and 3, and one on reel 4 lights border 5.
        if (reel != last)
            placeLed(layer, dataSource->lineLedDrawerGetAnimatedLed({reel, row}), reel, row);
        // The second condition serves a machine with a single reel, which is first and last at
        // once and gets border 1.
        if (reel != 0 || reel == last)
            placeLed(layer, dataSource->lineLedDrawerGetAnimatedLed({reel, row}), reel + 1, row);
    }
}

void WiningLineLedDrawer::clear() {
    if (Node* layer = layerContainer ? layerContainer->winingLineLedDrawerGetAnimationLayer() : nullptr)
        layer->removeAllChildren();
}

// ---- The presentation

WiningLineLedDrawerDataSource* WiningLineLedDrawer::getPresentingSource() const {
    // A step that gets null returns without naming a successor, and that is what ends the chain.
    auto* source = dataSource.getInterface();
    return source && !source->lineLedDrawerIsRoundPlaying() ? source : nullptr;
}

std::vector<WinningLine*> WiningLineLedDrawer::getWinningLines() const {
    const auto* lines = dataSource ? dataSource->getLineLedDrawerWinningLines() : nullptr;
    return lines ? lines->all<WinningLine>() : std::vector<WinningLine*>();
}

void WiningLineLedDrawer::runWinningLinesAnimation() {
    currentIteration = 0;
    animateAllWinningLinesSimultaneously();
}

void WiningLineLedDrawer::stopWinningLineAnimation() {
    // The pending step has to go first, or it would light lamps again after the clearing.
    cancelNextStep();
    clear();
}

void WiningLineLedDrawer::animateAllWinningLinesSimultaneously() {
    // Keeps a run that starts during another from leaving two chains at work.
    cancelNextStep();
    clear();
    auto* source = getPresentingSource();
    if (!source)
        return;
    // By default only iteration 0 shows all lines at once; later ones go straight to the single
    // lines.
    if (!source->lineLedDrawerNneedToAnimateAllWinningLinesSimultaneously(currentIteration))
        return continueWith(&WiningLineLedDrawer::animateWinningLinesSeparatelyWithFrames);

    auto* all = Pairs::create(source->getLineLedDrawerReelsCount(), source->getLineLedDrawerVisibleRowsCount());
    for (const WinningLine* line : getWinningLines())
        if (const Pairs* cells = source->getLineLedDrawerCoordinatesOfIconsToHighlight(line))
            all->uniteWith(cells);
    light(all);
    continueWith(&WiningLineLedDrawer::didFinishAllWinningLinesSimultaneousAnimation,
                 source->lineLedDrawerGetAnimationDuration());
}

void WiningLineLedDrawer::didFinishAllWinningLinesSimultaneousAnimation() {
    clear();
    continueWith(&WiningLineLedDrawer::animateWinningLinesSeparatelyWithFrames);
}

void WiningLineLedDrawer::animateWinningLinesSeparatelyWithFrames() {
    currentLineIndex = 0;
    animateWinningLineLeds();
}

void WiningLineLedDrawer::animateWinningLineLeds() {
    clear();
    auto* source = getPresentingSource();
    if (!source)
        return;
    const auto lines = getWinningLines();
    // The lines are fetched anew for each step, so the index may lie past their end. Nothing is
    // lit then, but the chain still goes on to its next decision.
    if (const auto index = static_cast<std::size_t>(currentLineIndex); index < lines.size())
        light(source->getLineLedDrawerCoordinatesOfIconsToHighlight(lines[index]));
    continueWith(&WiningLineLedDrawer::didFinishWinningLineLedAnimation, source->lineLedDrawerGetAnimationDuration());
}

void WiningLineLedDrawer::didFinishWinningLineLedAnimation() {
    const int count = static_cast<int>(getWinningLines().size());
    // With 3 lines, indexes 0 and 1 lead to the next line, and 2 raises the iteration and starts
    // over. Without lines nothing follows.
    if (currentLineIndex < count - 1) {
        ++currentLineIndex;
        continueWith(&WiningLineLedDrawer::animateWinningLineLeds);
    } else if (count > 0) {
        ++currentIteration;
        continueWith(&WiningLineLedDrawer::animateAllWinningLinesSimultaneously);
    }
}
