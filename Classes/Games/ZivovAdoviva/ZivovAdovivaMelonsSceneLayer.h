#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

// Settings of the game's reels.
#define MELON_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", key)
#define MELON_TEXT(getter, missing, key) \
    MELON_SETTING(engine::String*, getter, getString, engine::String::create(missing), key)

/// The reels of the melon garden. A melon stands over two cells of a reel; the result has its name in both. One that
/// has toppled lies over two reels.
class ZivovAdovivaMelonsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    using Cell = Pairs::Pair;

    // ---- Which symbols

    MELON_SETTING(engine::Array*, getHighIconNames, getArray, getIconNames(), "HighIconNames")
    MELON_TEXT(getHighIconName, "ZivovAdovivaIcon2", "HighIconName")
    MELON_TEXT(getWideIconName, "ZivovAdovivaIcon22", "WideIconName")
    /// What a cell has to do with tall symbols: it has the foot of that one of the names, from 1 on, it is hidden by
    /// one, or nothing.
    enum Mark { Nothing = 0, HiddenByHigher = -1, HiddenByLower = -2 };
    int getIconMask(int reel, int row) const;
    /// Neither one that is tall nor one that lies.
    engine::String* getRandomIconName(int reel) const override;

    // ---- Their pictures. A tall one is as large as its size, with its foot in the middle, or its head if it goes down

    MELON_SETTING(engine::Size, getWatermelonIconSize, getSize, engine::Size(), "WatermelonIconSize")
    MELON_SETTING(engine::Size, getWatermelonAnimatedIconSize, getSize, engine::Size(), "WatermelonAnimatedIconSize")
    /// How far the anchor moves: for one that goes down, and for one that goes up.
    MELON_SETTING(engine::Array*, getIconBigStaticAnchorPoint, getArray, nullptr, "IconBigStaticAnchorPoint")
    MELON_SETTING(engine::Array*, getIconBigAnimatedAnchorPoint, getArray, nullptr, "IconBigAnimatedAnchorPoint")
    /// The upper part of one whose foot is cut off, or hidden.
    MELON_TEXT(getIconBigTopName, "ZivovAdovivaIcon2", "IconBigTopName")
    MELON_SETTING(engine::Point, getIconBigTopAnchorPoint, getPoint, engine::Point(0.5f, 0.5f), "IconBigTopAnchorPoint")
    engine::Sprite* getHighIconTopPart();
    // Lying ones, which have fallen from the cell in the middle.
    MELON_TEXT(getWatermelonWideRightIconData, "zivovadoviva/main/common/icons/ZivovAdovivaIcon22.png",
               "WatermelonWideRightIconData")
    MELON_TEXT(getWatermelonWideLeftIconData, "zivovadoviva/main/common/icons/ZivovAdovivaIcon23.png",
               "WatermelonWideLeftIconData")

    // ---- Those that lie

    /// From its own cell, to the neighbour.
    void layWatermelon(Cell own, bool right);
    void forgetLyingWatermelons() { lyingWatermelons.clear(); }
    /// The next result has them, too: in place of the symbols that they have squashed.
    void drawLyingWatermelons();

    // ---- Wins

    MELON_TEXT(getStarsSpriteOptions,
               "frames:12, frameRate:30 @ size:(400*400) @zivovadoviva/animations/animated_icons/stars/%04d.png",
               "StarsSpriteOptions")
    MELON_SETTING(int, getStarsAnimationTimes, getInt, 2, "StarsAnimationTimes")
    MELON_SETTING(float, getStarsAnimationScale, getFloat, 0.35f, "StarsAnimationScale")
    MELON_SETTING(float, getStarsAnimationDuration, getFloat, 0.5f, "StarsAnimationDuration")
    MELON_SETTING(int, getWatermelonIconTag, getInt, 0, "WatermelonIconTag")
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override;

    void updateLastLotteriesReceivedSprites() override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;

protected:
    bool isNamed(int reel, int row, const engine::String* name) const;

private:
    /// Where it has fallen to, and whether this is its own cell or the neighbour.
    struct Lying {
        bool right;
        bool isOwn;
    };
    int& maskAt(int reel, int row) { return iconMask[static_cast<std::size_t>(reel * getVisibleRowsCount() + row)]; }
    void findHighIcons(int reel);
    void changeIconToBig(int reel, int start, int last, int name);
    engine::Sprite* createWideIcon(Lying lying);
    engine::Sprite* createHighIconAnimation(int reel, int row);
    void showStars(int reel, int row);

    std::vector<int> iconMask;  // reel by reel
    std::map<Cell, Lying> lyingWatermelons;
    std::set<int> topRowPrepared;  // reels that have just got their last visible symbol
};
