#pragma once

#include <vector>

#include "Classes/Model/Rounds/Pairs.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

// A game and the drawer of its pay lines. Cells are pairs of a reel and a row; where an operation is about one cell of
// a list, it is the list's current one. All sprites are new ones, but for the lines themselves.

/// Says what there is to see. Null leaves a thing out.
class LineDrawerDataSource {
public:
    virtual ~LineDrawerDataSource() = default;

    // ---- The machine and the round

    virtual int getLinesCount() const = 0;
    virtual int getReelsCount() const = 0;
    virtual int getVisibleRowsCount() const = 0;
    /// The presentation ends.
    virtual bool lineDrawerIsRoundPlaying() const = 0;
    /// WinningLines.
    virtual engine::Array* getWinningLines() const = 0;
    virtual bool isSingleWinningLine() const = 0;
    virtual Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const = 0;
    virtual std::vector<int> getIndicesOfReelsToHighlight(const WinningLine*) { return {}; }
    virtual std::vector<int> getIndicesOfReelsToHighlightForAllLines() { return {}; }
    /// The cells of one kind of symbol.
    virtual Pairs* getCoordinates(int kind) const = 0;

    // ---- Lines

    /// Asked once for each number.
    virtual engine::Sprite* getLine(const WinningLine* line) = 0;
    /// Whether a line that is read from the right has a sprite of its own.
    virtual bool hasSeparateSpritesForNegativeLines() { return false; }

    // ---- Symbols and what surrounds them

    /// In its place already.
    virtual engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) = 0;
    virtual engine::Sprite* getSubstrate(const Pairs* /*cells*/) { return nullptr; }
    virtual engine::Point getSubstratePosition(int /*reel*/, int /*row*/) { return {}; }
    virtual engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* /*cells*/) { return nullptr; }
    virtual engine::Point getIconBackgroundAnimationPosition(int reel, int row) {
        return getSubstratePosition(reel, row);
    }
    virtual engine::Sprite* getIconForegroundAnimationSprite(const Pairs* /*cells*/) { return nullptr; }
    /// Null stands for all lines.
    virtual engine::Sprite* getFrame(const WinningLine* /*line*/) { return nullptr; }
    /// Around a whole reel; 0 stands for all lines.
    virtual engine::Sprite* getReelFrame(int /*line*/) { return nullptr; }
    virtual engine::Point getFramePosition(int reel, int row) = 0;
    virtual engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine*) { return nullptr; }
    virtual bool showForegroundAnimationForLottery(int kind) = 0;

    // ---- How long things show. A blink is a new action.

    virtual engine::Action* lineDrawerGetBlink() = 0;
    virtual engine::Action* lineDrawerGetAllLinesBlink(int /*iteration*/) { return lineDrawerGetBlink(); }
    virtual engine::Action* lineDrawerGetSinglelineBlink() { return lineDrawerGetBlink(); }
    /// Lets a line that won alone stay.
    virtual bool allowSkipBlinkingOnSingleWinningLineFeature() = 0;

    // ---- The course of the presentation: all lines at once, each one alone, and again

    /// After all lines were shown.
    virtual bool needToProceedAnimation(int iteration) = 0;
    virtual bool needToAnimateWinningLinesInCurrentIteration(int /*iteration*/) { return true; }
    virtual bool needToAnimateAllWinningLinesSimultaneously(int /*iteration*/) { return true; }
    virtual bool needToUseFramesInAllWinningLinesSimultaneousAnimation() { return false; }
    virtual bool needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int /*iteration*/) { return false; }
    virtual bool needToAnimateIconsDuringAllWinningLinesAnimation() = 0;
    /// Seconds before the lines show alone.
    virtual float getWinningLinesSeparatelyWithFramesAnimationDelay(int /*iteration*/) { return 0; }
    virtual bool isClearSubstratesEnabled() = 0;
    virtual bool isHideMistEnabled() = 0;
};

/// Has the layers that everything goes into. Null leaves a layer out.
class LineDrawerLayerContainer {
public:
    virtual ~LineDrawerLayerContainer() = default;

    virtual engine::Node* lineDrawerGetLineLayer() = 0;
    virtual engine::Node* lineDrawerGetIconLayer() = 0;
    virtual engine::Node* lineDrawerGetFrameLayer() = 0;
    virtual engine::Node* lineDrawerGetSubstrateLayer() { return nullptr; }
    virtual engine::Node* lineDrawerGetMistLayer() { return nullptr; }
    virtual engine::Node* lineDrawerGetAnimatedIconLayer() { return nullptr; }
    virtual engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() { return nullptr; }
};

class LineDrawerDelegate {
public:
    virtual ~LineDrawerDelegate() = default;

    virtual void willAnimateAllWinningLinesSimultaneously(int /*iteration*/, Pairs* /*cells*/) {}
    virtual void willAnimateWinningLineWithFrames(int /*lineIndexInList*/, int /*iteration*/, Pairs* /*cells*/) {}
    /// For the game's own use: the drawer goes on until it is stopped.
    virtual void didFinishWinningLinesAnimation() = 0;
    virtual void willClearLineDrawer() {}
};
