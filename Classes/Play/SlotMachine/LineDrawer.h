#pragma once

#include <optional>
#include <vector>

#include "Classes/Play/PresentationNode.h"
#include "Classes/Play/SlotMachine/LineDrawerProtocols.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Presents a win: all winning lines blink together, then each one alone with frames around its symbols, and again,
/// until the next round begins. It has no pictures of its own.
class LineDrawer : public PresentationNode {
public:
    SIMPLE_CREATE(LineDrawer)

    LineDrawerDataSource* getDataSource() const { return dataSource.getInterface(); }
    void setDataSource(LineDrawerDataSource* source);
    void setLayerContainer(LineDrawerLayerContainer* container);
    LineDrawerDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(LineDrawerDelegate* newDelegate) { delegate = newDelegate; }

    // ---- Lines by number, from 1. A negative number is the same line, read from the right.

    /// Shows the first lines for a moment.
    void showLines(int count);
    void showLine(int line);
    void hideLines();
    bool canAnimateLine(int line) const;
    virtual void animateLine(int line, engine::Action* action);

    // ---- The presentation

    void runWinningLinesAnimation();
    void stopWinningLineAnimation();
    /// Clears what the present step shows; the next one comes all the same.
    void stopActions();
    void clear(bool hidesLines);
    int getCurrentIteration() const { return currentIteration; }
    void setCurrentIteration(int iteration) { currentIteration = iteration; }
    /// In the list of winning lines.
    int getCurrentLineIndex() const { return currentLineIndex; }
    void setCurrentLineIndex(int index) { currentLineIndex = index; }

    // ---- Parts of it, for other presentations of the game

    void setMistVisible(bool visible);
    void animateFrames(int kind);
    void animateFrames(Pairs* cells);
    void runBackgroundAnimation(int kind);
    // For the current cell.
    void addSubstrateAndIconBackgroundAnimation(const Pairs* cells);
    void addIconForegroundAnimation(const Pairs* cells);

private:
    using Sprites = std::vector<StrongPointer<engine::Sprite>>;
    using LayerGetter = engine::Node* (LineDrawerLayerContainer::*)();

    void configureLines();
    /// Null where there is none.
    engine::Sprite* spriteOf(int line) const;
    static void setVisibility(const Sprites& sprites, bool visible);
    void hideLinesAgain(float = 0) { hideLines(); }

    void animateAllWinningLinesSimultaneously();
    void didFinishAllWinningLinesSimultaneousAnimation();
    void continueWithSeparateLines();
    void animateWinningLinesSeparatelyWithFrames();
    void animateWinningLineWithFrames();
    void didFinishWinningLineWithFramesAnimation();

    /// With frames of a line, or of all lines, if asked for.
    void showIcons(Pairs* cells, bool animated, std::optional<const WinningLine*> frameOf);
    void showReels(const std::vector<int>& reels, int line);
    void addFrame(engine::Sprite* frame, engine::Point position);
    void blinkFrames();
    engine::Action* createBlinkWrapperShowHide(engine::Action* blink) const;
    /// Whether the only winning line stays between the steps.
    bool fixBlinkingOnSingleLine() const;

    engine::Node* layer(LayerGetter getter) const;
    void empty(LayerGetter getter) const;

    WeakInterface<LineDrawerDataSource> dataSource;
    WeakInterface<LineDrawerLayerContainer> layerContainer;
    WeakInterface<LineDrawerDelegate> delegate;
    Sprites lines;  // those read from the right come after all others
    int linesCount = 0;
    Sprites frames;
    int currentIteration = 0;
    int currentLineIndex = 0;
};

/// For games whose lines never blink.
class LineDrawerNoLinesShown : public LineDrawer {
public:
    SIMPLE_CREATE(LineDrawerNoLinesShown)
    void animateLine(int, engine::Action*) override {}
};
