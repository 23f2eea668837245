#pragma once

#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"
#include "Classes/Play/SlotMachine/LineDrawerProtocols.h"
#include "Classes/Play/SlotMachine/Scene/SlotSoundsSceneLayer.h"

/// Where the reels and their cells are, and the layers over them.
///
/// Reels are counted from the left, rows from the lowest one. Positions are those in the machine.
class SlotGridSceneLayer : public SlotSoundsSceneLayer,
                           public LineDrawerDataSource,
                           public virtual SlotMachineDataSource {
public:
    GAME_SETTING_OVERRIDE(int, getLinesCount, getInt, 0, "Game", "Line drawer", "amount of lines")
    GAME_SETTING_OVERRIDE(int, getReelsCount, getInt, 5, "Game", "Line drawer", "amount of reels")
    GAME_SETTING_OVERRIDE(int, getVisibleRowsCount, getInt, 3, "Game", "Line drawer", "amount of visible rows")
    virtual int getRowsCount() const { return getVisibleRowsCount(); }
    int slotMachineGetVisibleItemsNumber(::SlotMachineLayer*, int) override { return getRowsCount(); }

    // ---- Places

    /// In the game layer, which is as large as the layout.
    virtual engine::Size getSlotMachineSize() const { return {}; }
    virtual engine::Point getSlotMachinePosition() const { return {}; }
    virtual engine::Size getIconSize() const { return getCellSize(); }
    engine::Size getCellSize() const;
    virtual engine::Rect getReelRect(int reel) const;
    /// The middle of a cell.
    virtual engine::Point getIconPosition(int reel, int row);
    /// Its lower left corner.
    engine::Point getFramePosition(int reel, int row) override;
    engine::Node* getSpinSwipeSensitiveNode() const override { return getSlotMachineLayer(); }

    // ---- The cells of the machine, and whether they are seen

    engine::Node* getContainerNode(int reel, int row) const;
    virtual void setContainerNodeVisible(int reel, int row, bool visible);
    void setContainerNodesVisible(const Pairs* cells, bool visible);
    void setAllContainerNodesVisible(bool visible);

    // ---- Layers, from the lowest one up; null before the GUI is there

    PLAIN_OBJECT(engine::Layer, GameLayer)  // the others lie in it
    PLAIN_OBJECT(::SlotMachineLayer, SlotMachineLayer)
    PLAIN_OBJECT(engine::Layer, LotteryAppearedAnimationLayer)
    PLAIN_OBJECT(engine::ColorLayer, MistLayer)  // null where the game has none
    PLAIN_OBJECT(engine::Layer, LineLayer)
    PLAIN_OBJECT(BaseLayer, IconLayer)
    PLAIN_OBJECT(engine::Layer, FrameLayer)
    /// Those that lie over the machine and are as large.
    virtual engine::Array* getCustomSlotMachinePositionedLayers() const { return nullptr; }
    /// Those that keep their size where the screen has an inset.
    virtual engine::Array* getScalableLayers() const;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void setMistVisible(bool visible);
    void setPayTableVisible(bool visible) override;

protected:
    virtual ::SlotMachineLayer* createSlotMachine(int reelsCount) = 0;
    virtual void createLayers();
    virtual void addLayers();
    virtual void configureLayers();
    virtual int getMistOpacity() const;
};
