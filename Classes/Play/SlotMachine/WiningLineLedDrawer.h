#pragma once

#include "Classes/Model/Rounds/Pairs.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Play/PresentationNode.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Says where the lamps are and which lines won. Cells are pairs of a reel and a row.
class WiningLineLedDrawerDataSource {
public:
    virtual ~WiningLineLedDrawerDataSource() = default;

    virtual int getLineLedDrawerReelsCount() = 0;
    virtual int getLineLedDrawerVisibleRowsCount() = 0;
    virtual Pairs* getLineLedDrawerCoordinatesOfIconsToHighlight(const WinningLine* line) = 0;
    virtual float getLineLedDrawerRowPositionY(int row) = 0;
    /// Of a border between reels; border 0 is the left one of the first reel.
    virtual float getLineLedDrawerColumnPositionX(int column) = 0;
    /// The presentation ends.
    virtual bool lineLedDrawerIsRoundPlaying() = 0;
    virtual bool lineLedDrawerNneedToAnimateAllWinningLinesSimultaneously(int iteration) { return iteration == 0; }
    virtual bool lineLedDrawerNeedToAnimateWinningLinesInCurrentIteration(int /*iteration*/) { return true; }
    /// WinningLines.
    virtual engine::Array* getLineLedDrawerWinningLines() = 0;
    /// A new lamp that is off, or null.
    virtual engine::Node* lineLedDrawerGetStaticLed() = 0;
    /// A new lit lamp for a cell, or null.
    virtual engine::Node* lineLedDrawerGetAnimatedLed(Pairs::Pair cell) = 0;
    /// Seconds that each step shows.
    virtual float lineLedDrawerGetAnimationDuration() = 0;
};

class WiningLineLedDrawerLayerContainer {
public:
    virtual ~WiningLineLedDrawerLayerContainer() = default;

    virtual engine::Node* winingLineLedDrawerGetStaticLayer() = 0;
    virtual engine::Node* winingLineLedDrawerGetAnimationLayer() = 0;
};

/// Shows a win by lamps on the borders between the reels: beside all winning cells at first, then line by line until
/// the next round begins.
class WiningLineLedDrawer : public PresentationNode {
public:
    SIMPLE_CREATE(WiningLineLedDrawer)

    // Once both are set, the lamps that are off are placed.
    void setDataSource(WiningLineLedDrawerDataSource* source);
    void setLayerContainer(WiningLineLedDrawerLayerContainer* container);

    void runWinningLinesAnimation();
    void stopWinningLineAnimation();
    /// Puts the lamps out; the next step comes all the same.
    void stopActions() { clear(); }
    int getCurrentIteration() const { return currentIteration; }
    void setCurrentIteration(int iteration) { currentIteration = iteration; }
    int getCurrentLineIndex() const { return currentLineIndex; }
    void setCurrentLineIndex(int index) { currentLineIndex = index; }

private:
    void createAndPlaceIndicators();
    void placeLed(engine::Node* layer, engine::Node* led, int column, int row);
    void light(const Pairs* cells);
    void clear();
    /// Null once the presentation is over.
    WiningLineLedDrawerDataSource* getPresentingSource() const;
    std::vector<WinningLine*> getWinningLines() const;

    void animateAllWinningLinesSimultaneously();
    void didFinishAllWinningLinesSimultaneousAnimation();
    void animateWinningLinesSeparatelyWithFrames();
    void animateWinningLineLeds();
    void didFinishWinningLineLedAnimation();

    WeakInterface<WiningLineLedDrawerDataSource> dataSource;
    WeakInterface<WiningLineLedDrawerLayerContainer> layerContainer;
    int currentIteration = 0;
    int currentLineIndex = 0;
};
