#pragma once

#include "Classes/Play/SlotMachine/Scene/CrazyReelsSceneLayer.h"

/// Symbols that stay while the reels spin again. Cells are counted row by row from the top, groups from 0 on.
class StickyIconsSceneLayer : public CrazyReelsSceneLayer {
public:
    using StickyIconFactory = engine::Sprite* (StickyIconsSceneLayer::*)(int reel, int row);
    engine::Sprite* getStickyIcon(int cell, int group);
    /// Made when there is none, or anew to replace it.
    engine::Sprite* getStickyIcon(int cell, int group, StickyIconFactory factory, bool replace);
    void setStickyIcon(int cell, int group, engine::Sprite* icon);
    void setStickyIconWithoutCheck(int cell, int group, engine::Sprite* icon);
    virtual int getStickyIconsTagGroupOffset() const;
    MACHINE_LAYER(StickyIconsLayer, getStickyIconsLayerZOrder())
    virtual int getStickyIconsLayerZOrder() const { return 11; }

    // ---- Which symbols

    /// Null for none.
    engine::Array* getStickyIconNames() const;
    /// By its name, or by itself.
    bool isLotterySticky(const GameLottery* symbol) const;
    Pairs* getStickyCells() const;
    Pairs* getCoordinatesOfLotteriesWithName(const engine::String* name) const { return getCoordinates(name); }
    GAME_SETTING(engine::Dictionary*, getStickyIconsOffsets, getDictionary, nullptr, "Game", "SlotMachine",
                 "StickyIconsOffsets")
    engine::Point offsetForStickyIcon(int reel, int row) const;
};
