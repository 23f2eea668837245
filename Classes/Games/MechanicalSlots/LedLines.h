/*
 * Stands between the scene and the drawer of lamps on winning lines. The drawer asks through two
 * interfaces: one for the numbers, cells and lamps, the other for the layers to put them on. Most
 * answers are passed on from the scene, while the lamps are made here from the configuration.
 */
#pragma once

#include "Classes/Games/MechanicalSlots/MechanicalPart.h"
#include "Classes/Play/SlotMachine/WiningLineLedDrawer.h"

/// Lamps on the borders between the reels show what has won.
class LedLines : public MechanicalPart, public WiningLineLedDrawerDataSource, public WiningLineLedDrawerLayerContainer {
public:
    /// The layers are for lamps that are off, and for lit ones.
    LedLines(Scene& scene, engine::Layer* staticLayer, engine::Layer* animatedLayer);
    WiningLineLedDrawer* getWiningLineLedDrawer() const { return drawer; }

    // While this is null there are no unlit lamps.
    MECHANICAL_SETTING(engine::String*, getLedDrawerStaticLedFramePath, getString, nullptr,
                       "LedDrawerStaticLedFramePath")
    /// With a place for the number, from 0 on.
    MECHANICAL_SETTING(engine::String*, getLedDrawerAnimatedLedFrameFormat, getString, nullptr,
                       "LedDrawerAnimatedLedFrameFormat")
    MECHANICAL_SETTING(int, getIndicatorFramesCount, getInt, 0, "IndicatorFramesCount")
    MECHANICAL_SETTING(engine::Size, getIndicatorSize, getSize, engine::Size(), "IndicatorSize")
    MECHANICAL_SETTING(engine::Size, getAnimatedIndicatorSize, getSize, engine::Size(), "AnimatedIndicatorSize")

    int getLineLedDrawerReelsCount() override { return scene.getReelsCount(); }
    int getLineLedDrawerVisibleRowsCount() override { return scene.getVisibleRowsCount(); }
    Pairs* getLineLedDrawerCoordinatesOfIconsToHighlight(const WinningLine* line) override {
        return scene.getCoordinatesOfIconsToHighlight(line);
    }
    // Read from reel 0, so a row must have the same height on all reels.
    float getLineLedDrawerRowPositionY(int row) override { return scene.getIconPosition(0, row).y; }
    float getLineLedDrawerColumnPositionX(int column) override;
    bool lineLedDrawerIsRoundPlaying() override { return scene.isPlaying(); }
    engine::Array* getLineLedDrawerWinningLines() override { return scene.getWinningLines(); }
    engine::Node* lineLedDrawerGetStaticLed() override;
    // The cell makes no difference: lit lamps are alike.
    engine::Node* lineLedDrawerGetAnimatedLed(Pairs::Pair cell) override;
    // Sets the speed of the lit lamps too, as their frames are spread over this time. At 0 or less
    // there are none.
    float lineLedDrawerGetAnimationDuration() override { return scene.getLineDrawerBlinkStayDuration(); }
    engine::Node* winingLineLedDrawerGetStaticLayer() override { return staticLayer; }
    engine::Node* winingLineLedDrawerGetAnimationLayer() override { return animatedLayer; }

private:
    StrongPointer<engine::Layer> staticLayer;
    StrongPointer<engine::Layer> animatedLayer;
    // Made here, so that it exists before the constructor's body hands this object to it.
    StrongPointer<WiningLineLedDrawer> drawer = WiningLineLedDrawer::create();
};
