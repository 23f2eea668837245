#pragma once

#include "Classes/Play/SlotMachine/IconMask.h"
#include "Classes/Play/SlotMachine/Scene/SpinningReelsSceneLayer.h"

/// A layer over the machine, made when it is first asked for: `MACHINE_LAYER(SubstrateLayer, 1)` declares
/// getSubstrateLayer(), and onSubstrateLayerCreated() for whoever derives from the class. What the class itself does
/// with the new `layer` can follow: `MACHINE_LAYER(CoinsLayer, 9, layer->setClipsToBounds(true))`.
#define MACHINE_LAYER(Name, order, ...)                               \
    virtual engine::Layer* get##Name() {                              \
        if (!made##Name) {                                            \
            made##Name = createMachineLayer(order);                   \
            [[maybe_unused]] engine::Layer* const layer = made##Name; \
            __VA_ARGS__;                                              \
            on##Name##Created(made##Name);                            \
        }                                                             \
        return made##Name;                                            \
    }                                                                 \
    virtual void on##Name##Created(engine::Layer*) {}                 \
                                                                      \
private:                                                              \
    StrongPointer<engine::Layer> made##Name;                          \
                                                                      \
public:

/// Reels whose symbols, sizes and places stand in the game's configuration.
class ConfiguredReelsSceneLayer : public SpinningReelsSceneLayer {
public:
    GAME_SETTING_OVERRIDE(engine::Array*, lazyIconNames, getArray, nullptr, "Game", "SlotMachine", "IconNames")
    GAME_SETTING_OVERRIDE(engine::Size, getIconSize, getSize, engine::Size(), "Game", "SlotMachine", "IconSize")
    GAME_SETTING_OVERRIDE(engine::Size, getSlotMachineSize, getSize, engine::Size(), "Game", "SlotMachine",
                          "SlotMachineSize")
    GAME_SETTING_OVERRIDE(engine::Point, getSlotMachinePosition, getPoint, engine::Point(), "Game", "SlotMachine",
                          "SlotMachinePosition")
    /// Of a symbol in the middle of its cell.
    virtual engine::Point getFramePositionWithoutReelCorrection(int reel, int row) const;
    engine::Point getFramePosition(int reel, int row) override;
    /// The middle of a cell, for games whose reels stand elsewhere, or differ in height: see getReelRect().
    engine::Point getPlaceInReel(int reel, int row) const;
    engine::Array* getCustomSlotMachinePositionedLayers() const override;

    // ---- Symbols larger than a cell: the result has their name in each of their cells, and none passes by

    GAME_SETTING(engine::Array*, getIconBigNames, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "IconBigNames")
    engine::String* getRandomIconName(int reel) const override;
    /// By reel and row; the id is the name's place in the list, from 1 on.
    std::vector<IconMask::Run> findBigSymbols(const engine::Array* names,
                                              IconMask::Along along = IconMask::Along::Columns) const;
    /// One picture takes the place of their symbols, in the cell `place` of the run.
    void replaceSymbols(const IconMask::Run& run, engine::Sprite* picture, int place);

protected:
    /// In the game layer, as large as the machine.
    engine::Layer* createMachineLayer(int order);
    /// A layout that fills the reel; empty when there is no such layout.
    engine::Node* createReelLayout(const char* layout, int reel) const;
    /// A picture as high as the reel takes the place of its symbols, and leaves with it at the next spin. Its anchor is
    /// in the top row. Then the machine has to reload its reels.
    void replaceSymbolsOfReel(int reel, engine::Sprite* picture);
};
