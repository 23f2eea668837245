/*
 * Runs the presentation of winning lines as a chain of timed steps. A data source supplies lines,
 * sprites, cells and timings, a container supplies the layers, and a delegate hears of a step
 * before its pictures appear. If the source wants it, all lines are shown together first; then
 * animateWinningLineWithFrames() takes them one at a time, after which currentIteration grows and
 * the chain starts over. A step clears what the last one left and books its successor with
 * continueWith(); one that returns before booking ends the chain, as happens once a round is
 * playing.
 */
#include "Classes/Play/SlotMachine/LineDrawer.h"

#include <cstdlib>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::Action;
using engine::Node;
using engine::Sprite;
using Container = LineDrawerLayerContainer;

namespace {

constexpr float shownAfterChange = 2;

void addAt(Node* layer, Node* node, engine::Point position) {
    if (!layer || !node)
        return;
    node->setAnchorPoint(0, 0);
    node->setPosition(position);
    layer->addChild(node);
}

float durationOf(const Action* action) {
    return action ? action->getDuration() : 0;
}

void stopAll(const std::vector<StrongPointer<Sprite>>& sprites) {
    for (const auto& sprite : sprites)
        if (sprite)
            sprite->stopAllActions();
}

}  // namespace

// ---- Layers

Node* LineDrawer::layer(LayerGetter getter) const {
    // Null without a container, so callers test the result before they add or empty something.
    auto* container = layerContainer.getInterface();
    return container ? (container->*getter)() : nullptr;
}

void LineDrawer::empty(LayerGetter getter) const {
    if (Node* emptied = layer(getter))
        emptied->removeAllChildren();
}

void LineDrawer::setMistVisible(bool visible) {
    if (Node* mist = layer(&Container::lineDrawerGetMistLayer))
        mist->setVisible(visible);
}

// ---- Lines

void LineDrawer::setDataSource(LineDrawerDataSource* source) {
    dataSource = source;
    configureLines();
}

void LineDrawer::setLayerContainer(LineDrawerLayerContainer* container) {
    layerContainer = container;
    configureLines();
}

void LineDrawer::configureLines() {
    auto* source = getDataSource();
    // Both setters come here, so source and container can be set in either order; the second one
    // brings the lines.
    if (!source || !layerContainer)
        return;
    linesCount = std::max(source->getLinesCount(), 0);
    lines.clear();
    auto* line = WinningLine::create();
    const int directions = source->hasSeparateSpritesForNegativeLines() ? 2 : 1;
    for (int slot = 0; slot < linesCount * directions; ++slot) {
        line->setLineIndex(slot < linesCount ? slot + 1 : linesCount - slot - 1);
        Sprite* sprite = source->getLine(line);
        lines.emplace_back(sprite);
        if (Node* target = layer(&Container::lineDrawerGetLineLayer); target && sprite && !sprite->getParent())
            target->addChild(sprite, slot);
    }
    hideLines();
}

bool LineDrawer::canAnimateLine(int line) const {
    const bool readsBothWays = static_cast<int>(lines.size()) > linesCount;
    return line != 0 && std::abs(line) <= linesCount && (line > 0 || readsBothWays);
}

Sprite* LineDrawer::spriteOf(int line) const {
    const bool readsBothWays = static_cast<int>(lines.size()) > linesCount;
    const int slot = std::abs(line) - 1 + (line < 0 && readsBothWays ? linesCount : 0);
    return line != 0 && std::abs(line) <= linesCount ? lines[static_cast<std::size_t>(slot)].getObject() : nullptr;
}

void LineDrawer::setVisibility(const Sprites& sprites, bool visible) {
    for (const auto& sprite : sprites)
        if (sprite) {
            // Opacity is set along with visibility, since a blink cut short can leave it at a
            // value in between.
            sprite->setOpacity(visible ? 255 : 0);
            sprite->setVisible(visible);
        }
}

void LineDrawer::hideLines() {
    setVisibility(lines, false);
}

void LineDrawer::showLine(int line) {
    setVisibility({spriteOf(line)}, true);
}

void LineDrawer::showLines(int count) {
    hideLines();
    for (int line = 1; line <= count; ++line)
        showLine(line);
    // A second call starts the time afresh; otherwise the first timer would hide the new lines too
    // early. Numbers past the last line have no sprite and show nothing.
    unschedule(&LineDrawer::hideLinesAgain);
    scheduleOnce(&LineDrawer::hideLinesAgain, shownAfterChange);
}

void LineDrawer::animateLine(int line, Action* action) {
    Sprite* sprite = canAnimateLine(line) ? spriteOf(line) : nullptr;
    if (action && sprite)
        sprite->runAction(action);
}

// Needs a data source once there is a blink. The sprite is made visible first, because hideLines()
// or blinkFrames() has hidden it. Where the source allows skipping, there is no hiding at the end,
// and that is left to clear().
Action* LineDrawer::createBlinkWrapperShowHide(Action* blink) const {
    if (!blink)
        return nullptr;
    Action* hide =
        getDataSource()->allowSkipBlinkingOnSingleWinningLineFeature() ? nullptr : engine::SetVisible::create(false);
    return engine::Sequence::create({engine::SetVisible::create(true), blink, hide});
}

bool LineDrawer::fixBlinkingOnSingleLine() const {
    auto* source = getDataSource();
    return source && source->allowSkipBlinkingOnSingleWinningLineFeature() && source->isSingleWinningLine();
}

// ---- The presentation

void LineDrawer::runWinningLinesAnimation() {
    currentIteration = 0;
    animateAllWinningLinesSimultaneously();
}

void LineDrawer::animateAllWinningLinesSimultaneously() {
    // A step still waiting from an earlier run would otherwise go on beside this one.
    cancelNextStep();
    stopActions();
    auto* source = getDataSource();
    if (!source || source->lineDrawerIsRoundPlaying())
        return;
    if (!source->needToAnimateAllWinningLinesSimultaneously(currentIteration))
        return continueWithSeparateLines();

    const auto* winningLines = source->getWinningLines();
    const auto won = winningLines ? winningLines->all<WinningLine>() : std::vector<WinningLine*>();
    auto* cells = Pairs::create(source->getReelsCount(), source->getVisibleRowsCount());
    for (const WinningLine* line : won)
        if (const Pairs* own = source->getCoordinatesOfIconsToHighlight(line))
            cells->uniteWith(own);
    if (delegate)
        delegate->willAnimateAllWinningLinesSimultaneously(currentIteration, cells);

    // Serves as a pattern: each line runs a copy of its own, and the original tells how long the
    // step lasts. Without a blink that is 0.
    const Action* blink = source->lineDrawerGetAllLinesBlink(currentIteration);
    if (blink && source->needToAnimateWinningLinesInCurrentIteration(currentIteration))
        for (const WinningLine* line : won)
            animateLine(line->getLineIndex(), createBlinkWrapperShowHide(blink->copy()));
    // Booked before the return below, so the chain also goes on where no symbols are shown.
    continueWith(&LineDrawer::didFinishAllWinningLinesSimultaneousAnimation, durationOf(blink));

    if (!source->needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(currentIteration))
        return;
    setMistVisible(true);
    // Empty means no frames at all; a null line inside means frames that stand for all lines, and
    // getFrame() is asked with that null.
    std::optional<const WinningLine*> frames;
    if (source->needToUseFramesInAllWinningLinesSimultaneousAnimation())
        frames = nullptr;
    showIcons(cells, source->needToAnimateIconsDuringAllWinningLinesAnimation(), frames);
    showReels(source->getIndicesOfReelsToHighlightForAllLines(), 0);
}

void LineDrawer::didFinishAllWinningLinesSimultaneousAnimation() {
    clear(false);
    auto* source = getDataSource();
    // Without this consent nothing is booked, and the chain ends after the lines shown together.
    if (source && source->needToProceedAnimation(currentIteration))
        continueWithSeparateLines();
}

void LineDrawer::continueWithSeparateLines() {
    // Both callers have checked that there is a source.
    const float delay = getDataSource()->getWinningLinesSeparatelyWithFramesAnimationDelay(currentIteration);
    if (delay > 0)
        continueWith(&LineDrawer::animateWinningLinesSeparatelyWithFrames, delay);
    else
        animateWinningLinesSeparatelyWithFrames();  // a frame without mist between the steps would be a flash
}

void LineDrawer::animateWinningLinesSeparatelyWithFrames() {
    currentLineIndex = 0;
    animateWinningLineWithFrames();
}

void LineDrawer::animateWinningLineWithFrames() {
    stopActions();
    auto* source = getDataSource();
    if (!source || source->lineDrawerIsRoundPlaying())
        return;
    const auto* winningLines = source->getWinningLines();
    const auto* line =
        winningLines ? winningLines->at<WinningLine>(static_cast<std::size_t>(currentLineIndex)) : nullptr;
    // With no line at this index nothing is booked, and the chain ends.
    if (!line)
        return;
    setMistVisible(true);
    Pairs* cells = source->getCoordinatesOfIconsToHighlight(line);
    if (!cells)
        cells = Pairs::create(0, 0);
    if (delegate)
        delegate->willAnimateWinningLineWithFrames(currentLineIndex, currentIteration, cells);

    const bool stays = fixBlinkingOnSingleLine();
    if (source->needToAnimateWinningLinesInCurrentIteration(currentIteration))
        animateLine(line->getLineIndex(), createBlinkWrapperShowHide(stays ? source->lineDrawerGetSinglelineBlink()
                                                                           : source->lineDrawerGetBlink()));
    // For a line that stays, clear() has left the symbols of the last step in their layer; without
    // this, new ones would pile up on them.
    if (stays)
        empty(&Container::lineDrawerGetIconLayer);
    showIcons(cells, true, line);
    showReels(source->getIndicesOfReelsToHighlight(line), line->getLineIndex());
    if (Node* value = source->getWinningLineWinValueAnimationContainerNode(line)) {
        empty(&Container::lineDrawerGetWinningLineWinValueAnimationLayer);
        if (Node* target = layer(&Container::lineDrawerGetWinningLineWinValueAnimationLayer))
            target->addChild(value);
    }
    blinkFrames();
    // The step takes the length of the ordinary blink, even where the line itself runs the
    // single-line one.
    continueWith(&LineDrawer::didFinishWinningLineWithFramesAnimation, durationOf(source->lineDrawerGetBlink()));
}

void LineDrawer::didFinishWinningLineWithFramesAnimation() {
    const auto* winningLines = getDataSource() ? getDataSource()->getWinningLines() : nullptr;
    const int count = winningLines ? static_cast<int>(winningLines->count()) : 0;
    // With 3 lines, indices 0 and 1 lead to the next line and 2 leads to the next iteration. The
    // count is signed, so a list that has become empty gives -1 and ends the pass too.
    if (currentLineIndex >= count - 1) {
        ++currentIteration;
        continueWith(&LineDrawer::animateAllWinningLinesSimultaneously);
    } else {
        ++currentLineIndex;
        continueWith(&LineDrawer::animateWinningLineWithFrames);
    }
}

// stopActions() can leave a single line standing, so clear(true) has to follow; the delegate
// therefore hears willClearLineDrawer() twice. Dropping all timers also drops the one of
// showLines(), whose lines are hidden here anyway.
void LineDrawer::stopWinningLineAnimation() {
    stopActions();
    unscheduleAllSelectors();
    clear(true);
}

void LineDrawer::stopActions() {
    // Actions are stopped before clear(), which forgets the frames and hides the lines; a blink
    // still running could show a line again.
    stopAll(lines);
    stopAll(frames);
    clear(false);
}

void LineDrawer::clear(bool hidesLines) {
    if (delegate)
        delegate->willClearLineDrawer();
    auto* source = getDataSource();
    if (source && source->isHideMistEnabled())
        setMistVisible(false);
    // A single line that stays keeps its symbols as well, unless the caller wants the lines gone.
    if (hidesLines || !fixBlinkingOnSingleLine()) {
        hideLines();
        empty(&Container::lineDrawerGetIconLayer);
    }
    frames.clear();
    empty(&Container::lineDrawerGetFrameLayer);
    if (source && source->isClearSubstratesEnabled())
        empty(&Container::lineDrawerGetSubstrateLayer);
    empty(&Container::lineDrawerGetAnimatedIconLayer);
    empty(&Container::lineDrawerGetWinningLineWinValueAnimationLayer);
}

// ---- What surrounds the symbols

void LineDrawer::showIcons(Pairs* cells, bool animated, std::optional<const WinningLine*> frameOf) {
    auto* source = getDataSource();
    // next() makes a cell the current one, and the substrate and foreground methods read it
    // through current(), so they have to be called before the loop moves on. Source and cells must
    // not be null here.
    for (cells->reset(); cells->hasNext();) {
        const auto [reel, row] = cells->next();
        if (frameOf)
            addFrame(source->getFrame(*frameOf), source->getFramePosition(reel, row));
        addSubstrateAndIconBackgroundAnimation(cells);
        Sprite* icon = source->lineDrawerGetIcon(cells, animated);
        if (Node* target = layer(&Container::lineDrawerGetIconLayer); target && icon)
            target->addChild(icon);
        addIconForegroundAnimation(cells);
    }
}

void LineDrawer::showReels(const std::vector<int>& reels, int line) {
    auto* source = getDataSource();
    for (const int reel : reels) {
        addFrame(source->getReelFrame(line), source->getFramePosition(reel, 0));
        auto* cells = Pairs::create(source->getReelsCount(), source->getVisibleRowsCount());
        for (int row = 0; row < source->getVisibleRowsCount(); ++row)
            cells->add(reel, row);
        while (cells->hasNext()) {
            cells->next();
            addSubstrateAndIconBackgroundAnimation(cells);
        }
    }
}

void LineDrawer::addFrame(Sprite* frame, engine::Point position) {
    if (!frame)
        return;
    // Remembered even where there is no layer, because blinkFrames() and stopActions() work on
    // this list.
    frames.emplace_back(frame);
    addAt(layer(&Container::lineDrawerGetFrameLayer), frame, position);
}

void LineDrawer::blinkFrames() {
    // This also sets the opacity to 0, and the wrapper only switches visibility back on, so the
    // blink itself has to raise the opacity. Without a blink the frames stay hidden.
    setVisibility(frames, false);
    for (const auto& frame : frames)
        if (Action* blink = createBlinkWrapperShowHide(getDataSource()->lineDrawerGetBlink()))
            frame->runAction(blink);
}

void LineDrawer::addSubstrateAndIconBackgroundAnimation(const Pairs* cells) {
    auto* source = getDataSource();
    Node* target = layer(&Container::lineDrawerGetSubstrateLayer);
    if (!source || !target)
        return;
    const auto [reel, row] = cells->current();
    addAt(target, source->getSubstrate(cells), source->getSubstratePosition(reel, row));
    addAt(target, source->getIconBackgroundAnimationSprite(cells),
          source->getIconBackgroundAnimationPosition(reel, row));
}

void LineDrawer::addIconForegroundAnimation(const Pairs* cells) {
    auto* source = getDataSource();
    Sprite* animation = source ? source->getIconForegroundAnimationSprite(cells) : nullptr;
    Node* target = layer(&Container::lineDrawerGetFrameLayer);
    if (!animation || !target)
        return;
    // Keeps its own anchor, unlike nodes placed by addAt(). It is not in the list of frames, so it
    // does not blink with them, but it goes when the frame layer is emptied.
    const auto [reel, row] = cells->current();
    animation->setPosition(source->getFramePosition(reel, row));
    target->addChild(animation);
}

void LineDrawer::animateFrames(int kind) {
    setMistVisible(true);
    if (auto* source = getDataSource())
        animateFrames(source->getCoordinates(kind));
}

void LineDrawer::animateFrames(Pairs* cells) {
    auto* source = getDataSource();
    if (!source || !cells)
        return;
    auto* line = WinningLine::create();
    line->setLineIndex(1);
    for (cells->reset(); cells->hasNext();) {
        const auto [reel, row] = cells->next();
        addFrame(source->getFrame(line), source->getFramePosition(reel, row));
    }
    blinkFrames();
}

void LineDrawer::runBackgroundAnimation(int kind) {
    // The mist appears even if there turn out to be no cells. clear() takes mist and substrates
    // away again, each only where the source enables it.
    setMistVisible(true);
    auto* source = getDataSource();
    Pairs* cells = source ? source->getCoordinates(kind) : nullptr;
    if (!cells)
        return;
    for (cells->reset(); cells->hasNext();) {
        cells->next();
        addSubstrateAndIconBackgroundAnimation(cells);
    }
}
