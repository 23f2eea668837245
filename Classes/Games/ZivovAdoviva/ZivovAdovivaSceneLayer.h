#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

// Settings of the game's reels.
#define MELON_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", key)
#define MELON_TEXT(getter, missing, key) \
    MELON_SETTING(engine::String*, getter, getString, engine::String::create(missing), key)

/// Melon Tumble: the melon garden. Melons shake when the reels have stopped. Some topple onto the next reel, others
/// roll away; then the board collapses, and what has come pays once more.
class ZivovAdovivaSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    using Cell = Pairs::Pair;

    // ---- The reels move by the game's own figures

    RoundProperties* getRoundProperties() const override { return nullptr; }
    GAME_SETTING_OVERRIDE(float, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal, getFloat, 0.203f, "Game",
                          "SlotMachine", "DelayAfterSpinStartBeforeStopRoundAnimationMinimal")
    GAME_SETTING_OVERRIDE(float, getReelStoppingGapOfAllReels, getFloat, 0.3f, "Game", "SlotMachine",
                          "ReelStoppingGapInNonStoppingMode")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    float slotMachineGetMaxReelSpeed(Machine* machine, int reel) override;
    MELON_SETTING(float, getReelBounceDuration, getFloat, 0.3f, "ReelBounceDuration")
    float slotMachineGetReelBounceDuration(Machine*, int) override { return getReelBounceDuration(); }
    MELON_SETTING(float, getReelCollapseBounceDuration, getFloat, 0.5f, "ReelCollapseBounceDuration")
    float slotMachineGetReelCollapseBounceDuration(Machine*, int) override { return getReelCollapseBounceDuration(); }
    /// In symbols.
    MELON_SETTING(float, getReelCollapseDecelerationPath, getFloat, 0.3f, "ReelCollapseDecelerationPath")
    float slotMachineGetReelCollapseDecelerationPath(Machine*, int) override {
        return getIconSize().height * getReelCollapseDecelerationPath();
    }
    float slotMachineGetMaxReelCollapseSpeed(Machine* machine, int reel) override;
    float slotMachineGetReelCollapseAcceleration(Machine*, int) override { return isTablet() ? 3.5f : 0; }

    // ---- They go crazy

    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel2, getString, nullptr,
                  "GoingCrazyBackgroundDataReel2")
    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel3, getString, nullptr,
                  "GoingCrazyBackgroundDataReel3")
    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel4, getString, nullptr,
                  "GoingCrazyBackgroundDataReel4")
    engine::String* getGoingCrazyBackgroundData() const override;
    void startGoingCrazyAnimation(int reel) override;
    void slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Melons shake, fall, and the board collapses

    RoundActions getRoundActions() override;
    bool countsWinOfEachMatrixState() const override { return true; }
    MELON_SETTING(float, getWinningLinesShowAllIconsDelay, getFloat, 0.2f, "WinningLinesShowAllIconsDelay")
    MELON_SETTING(float, getShakingWatermelonAnimationDelay, getFloat, 1.1f, "ShakingWatermelonAnimationDelay")
    MELON_TEXT(getWatermelonShakingSpriteOptions,
               "frames:33, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/%04d.png",
               "WatermelonShakingSpriteOptions")
    MELON_SETTING(engine::Point, getWatermelonShakingAnchorPoint, getPoint, engine::Point(0.5f, 0.5f),
                  "WatermelonShakingAnchorPoint")
    MELON_TEXT(getWatermelonFallingLeftSpriteOptions,
               "frames:39, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/l%04d.png",
               "WatermelonFallingLeftSpriteOptions")
    MELON_TEXT(getWatermelonFallingRightSpriteOptions,
               "frames:37, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/r%04d.png",
               "WatermelonFallingRightSpriteOptions")
    MELON_SETTING(float, getFallingWatermelonAnimationDelayAction, getFloat, 0.81f,
                  "FallingWatermelonAnimationDelayAction")
    MELON_SETTING(float, getFallingWatermelonAnimationDelay, getFloat, 2.85f, "FallingWatermelonAnimationDelay")
    MELON_SETTING(float, getClearIconDelay, getFloat, 2.5f, "ClearIconDelay")
    GAME_SOUND(getSound_Watermelon_Shaking, nullptr, "sound for watermelon shaking")
    GAME_SOUND(getSound_Watermelon_Dropping, nullptr, "sound for watermelon dropping")
    GAME_SOUND(getSound_Watermelon_Meet_Cherry, nullptr, "sound for watermelon meets cherry")
    GAME_SOUND(getSound_Collapsing, nullptr, "sound for collapsing")
    /// Answers its seconds, 0 when there is no melon.
    float shakeWatermelon();
    float checkWatermelonAnimation();
    float getWinningLinesSeparatelyWithFramesAnimationDelay(int iteration) override;
    void slotMachineCollapsed(::SlotMachineLayer* machine) override;

    // ---- Cherries above a melon that goes come back anew

    MELON_SETTING(float, getCherryFeatureDelay, getFloat, 3, "CherryFeatureDelay")
    MELON_SETTING(float, getCheryFeatureBackgroundAnimationDelay, getFloat, 0.7f,
                  "CheryFeatureBackgroundAnimationDelay")
    MELON_SETTING(float, getCheryFeatureDisapperIconsDelay, getFloat, 0.7f, "CheryFeatureDisapperIconsDelay")
    MELON_SETTING(float, getCherryAppearAnimationDelay, getFloat, 1.5f, "CherryAppearAnimationDelay")
    MELON_TEXT(getCherryChangeAnimationData, "", "CherryChangeAnimationData")
    MELON_TEXT(getCherryIconData, "zivovadoviva/main/common/icons/ZivovAdovivaIcon1.png", "CherryIconData")
    GAME_SOUND(getSound_CherryReplace, nullptr, "sound for cherry replace")
    float checkCherryChanges();

    // ---- The win

    MELON_SETTING(float, getWinningLinesAnimationDuration, getFloat, 1.7f, "WinningLinesAnimationDuration")
    GAME_SETTING(bool, isLineStripeVisualEnabled, getBool, true, "Game", "Line", "Enabled", "LineStripeVisualEnabled")
    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs*) override { return engine::Sprite::create(); }
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    /// That of its fruit: "sound for banana".
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundWin(); }
    engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                            engine::Size animatedSize, unsigned repeats) override;

    // ---- Scatters and free rounds

    MELON_TEXT(getScatterIconAnimationData, "zivovadoviva/animations/animated_icons/freespin/%04d.png",
               "ScatterIconAnimationData")
    MELON_SETTING(int, getScatterAnimationFrames, getInt, 21, "ScatterAnimationFrames")
    MELON_SETTING(float, getScatterAnimationRefreshRate, getFloat, 0.1f, "ScatterAnimationRefreshRate")
    MELON_SETTING(int, getScatterAnimationTimes, getInt, 3, "ScatterAnimationTimes")
    MELON_TEXT(getScatterAppearIconAnimationData, "zivovadoviva/animations/animated_icons/freespinappear/%04d.png",
               "ScatterAppearIconAnimationData")
    MELON_SETTING(int, getScatterAppearAnimationFrames, getInt, 34, "ScatterAppearAnimationFrames")
    MELON_SETTING(float, getScatterAppearAnimationRefreshRate, getFloat, 0.1f, "ScatterAppearAnimationRefreshRate")
    MELON_SETTING(int, getScatterAppearAnimationTimes, getInt, 1, "ScatterAppearAnimationTimes")
    MELON_SETTING(float, getScatterAppearAnimationDelay, getFloat, 1, "ScatterAppearAnimationDelay")
    MELON_SETTING(float, getScatterInScatterAnimationDelay, getFloat, 2.5f, "ScatterInScatterAnimationDelay")
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;
    engine::Node* createScatterAppearedAnimation() override;
    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    GAME_NODE(engine::Node, FreeSpinsGameField, LayerGame, "TagPaths", "FreeSpinsGameField")
    GAME_NODE(engine::Node, MessageScatterInScatterCCB, ForegroundLayer, "Popup", "Messages",
              "MessageScatterInScatterCCB")
    GAME_NODE(engine::Label, MessageSpinsLabel, MessageScatterInScatterCCB, "Popup", "Messages", "MessageSpinsLabel")
    GAME_SOUND(getSound_ScatterWelcomeStart, nullptr, "sound for scatter welcome popup start")
    void showScatterWelcome() override;
    void didHandleScatterWelcome() override;
    void handleScatterInScatter() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    void updateGUI() override;
    void didStartNewRound() override;

protected:
    void configureLayers() override;

private:
    struct Fall;
    bool hasWatermelonFoot(int reel, int row) const;
    void addToIconLayer(engine::Sprite* animation, engine::Point place, float seconds);
    engine::Sprite* createWatermelonAnimation(const engine::String* options);
    void animateFallingWatermelon(int reel, int row, const GameLottery* melon);
    void squash(int reel, int row);
    void playWatermelonMeetCherrySound(float) { playSound(getSound_Watermelon_Meet_Cherry()); }
    void changeSpriteToCherry(engine::Node* cell);
    float showNextMatrixState();
    void startScatterAnimation(float);
    engine::Sprite* createScatterFilm(const engine::String* format, int frames, float seconds, int times);

    std::set<Cell> changedCells;  // what stands above a melon that goes
    int crazyReel = 0;
    bool watermelonPhase = false;  // melons move; what lands isn't greeted
    bool shakeDuringLines = false;
    bool collapsing = false;
    bool watermelonFell = false;

public:
    // ==== ZivovAdovivaMelons.cpp
    //
    // A melon stands over two cells of a reel; the result has its name in both. One that has toppled lies over two
    // reels.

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

private:
    bool isNamed(int reel, int row, const engine::String* name) const;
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

#undef MELON_SETTING
#undef MELON_TEXT
