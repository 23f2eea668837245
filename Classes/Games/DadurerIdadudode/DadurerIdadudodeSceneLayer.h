#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Santa's Helper: Santa and his helper. The reels are stairs: each of the first ones shows a row more than the one
/// before. When Santa fills the first reel he freezes, with all others of his kind, and the reels spin again. The
/// helper, a leprechaun, sends a star to each that is new.
///
/// Bonus and scatter symbols are big: three rows tall, as far as an edge doesn't cut them off.
class DadurerIdadudodeSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

#define SANTA_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", key)
#define SANTA_SOUND(getter, key) GAME_SOUND(getter, engine::String::create("GeneralAutoplayOpenClose.wav"), key)

    // ---- The stairs

    bool isIconOnPosiitonVisible(int reel, int row) const;
    using ConfigurableSlotMachineBasedSceneLayer::getCoordinates;
    /// Bonus and scatter symbols count from the first reel on, until one has none.
    Pairs* getCoordinates(int kind, bool toDeleteOnly) const override;
    /// Those that are seen.
    Pairs* getCoordinates(const engine::String* name) const override;
    SANTA_SETTING(engine::Array*, getReelPositionOffsetCorrection, getArray, engine::Array::create(),
                  "ReelPositionOffsetCorrection")
    engine::Point slotMachineGetReelPositionOffset(Machine*, int reel) override;
    engine::Rect slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) override;

    // ---- Big symbols

    /// How far their anchor points move: where the lower edge cuts them off, and elsewhere.
    SANTA_SETTING(engine::Array*, getIconBigStaticAnchorPoint, getArray, engine::Array::create(),
                  "IconBigStaticAnchorPoint")
    SANTA_SETTING(engine::Array*, getIconBigAnimatedAnchorPoint, getArray, engine::Array::create(),
                  "IconBigAnimatedAnchorPoint")
    void updateLastLotteriesReceivedSprites() override;
    engine::Node* createBonusAnimation(int reel, int row) override;
    engine::Node* createScatterAnimation(int reel, int row) override;

    // ---- Symbols

    SANTA_SETTING(engine::Size, getStaticIconSize, getSize, engine::Size(), "StaticIconSize")
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(const engine::String* name, bool, float) override { return getStaticIcon(name); }
    engine::Sprite* getStaticIcon(const engine::String* name);
    int getIconZOrder(int icon) const override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// Nothing passes where a big symbol stands out of the window.
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;

    // ---- The first reel's pictures, as high as its window

    SANTA_SETTING(float, getHeightOfFirstReel, getFloat, 0, "HeightOfFirstReel")
    SANTA_SETTING(engine::Point, getBigSantaAnchorOffset, getPoint, engine::Point(), "BigSantaAnchorOffset")
    SANTA_SETTING(engine::String*, getBigSantaAnimationData, getString, nullptr, "BigSantaAnimationData")
    SANTA_SETTING(float, getBigSantaFadeDuration, getFloat, 0, "BigSantaFadeDuration")
    SANTA_SETTING(engine::String*, getBigFreezingFrameAnimationData, getString, nullptr,
                  "BigFreezingFrameAnimationData")
    /// For a cell of any row, in the same place.
    engine::Sprite* makeFirstReelSpriteAnimation(const engine::String* data, int row);
    engine::Sprite* bigSantaSprite(int row);
    /// When it shows Santa or a big symbol. Answers whether it glows.
    bool commandReelOneGlowAnimation(bool show);
    SANTA_SOUND(getSoundReelEmph, "sound for reel emph")

    // ---- Respins

    RoundActions getRoundActions() override;
    bool isSeries() const { return getMatrixStates() && getMatrixStates()->count() >= 2; }
    SANTA_SETTING(engine::String*, getSmallFreezingFrameAnimationData_Background, getString, nullptr,
                  "SmallFreezingFrameAnimationData_Background")
    SANTA_SETTING(engine::String*, getSmallFreezingFrameAnimationData, getString, nullptr,
                  "SmallFreezingFrameAnimationData")
    SANTA_SETTING(float, getSmallFreezingIconAnimationDuration, getFloat, 0, "SmallFreezingIconAnimationDuration")
    engine::Sprite* freezingFrame_Background(int reel, int row);
    engine::Sprite* freezingIcon(int reel, int row);
    engine::Sprite* freezingFrame(int reel, int row);
    GAME_NODE(engine::Node, RespinCounterNode, ForegroundLayer, "SlotMachine", "RespinCounterNodeTagPath")
    GAME_NODE(engine::Label, RespinCounterLabel, RespinCounterNode, "SlotMachine", "RespinCounterLabelTagPath")
    GAME_NODE(engine::Node, RespinStartCCB, ForegroundLayer, "SlotMachine", "RespinStartCCBTagPath")
    SANTA_SETTING(engine::String*, getRespinsStartTimelineName, getString, nullptr, "RespinsStartTimelineName")
    SANTA_SETTING(engine::String*, getRespinCountFormatLocalizationKey, getString, nullptr,
                  "RespinCountFormatLocalizationKey")
    SANTA_SOUND(getMusicForRespin, "music for respin")
    SANTA_SOUND(getSoundStickyIconLocked, "sound for sticky icon locked")
    SANTA_SOUND(getSoundStickyDustSent, "sound for sticky dust sent")
    SANTA_SOUND(getSoundRespinsLeft, "sound for respins left")
    SANTA_SOUND(getSoundRespinStarts, "sound for respin starts")
    SANTA_SOUND(getSoundRespinWin, "sound for respin win")
    engine::String* getSoundAnimateAllWinningLines() const override;
    bool enableStoppingBackgroundMusic() const override;

    // ---- The leprechaun

    enum class LeprechaunAnimation {
        Default = 0,
        NormalAppear = 1,  // he is idle at once
        NormalIdle = 2,
        NormalGaze = 3,
        NormalDisappear = 4,
        RespinAppear = 5,
        RespinClap = 6,
        RespinDisappear = 7
    };
    engine::Node* getUnitLeprechaun() const { return getChild(getForegroundLayer(), 1346); }
    /// He claps only when there are stars to send.
    void laprechaunAnimaitonStart(LeprechaunAnimation animation);
    void laprechaunAnimaitonStarToIconMove(int reel, int row, float delay);
    engine::Sprite* createLeprechaunStarAnimated();
    SANTA_SETTING(engine::String*, getUnitLeprechaunStarAnimation, getString, nullptr, "UnitLeprechaunStarAnimation")
    SANTA_SETTING(int, getLeprechaunIdleProbabilityInt, getInt, 50, "LeprechaunIdleProbabilityInt")
    SANTA_SOUND(getSoundElfIdle, "sound for elf idle")
    SANTA_SOUND(getSoundElfPoof, "sound for elf poof")
    void updateLogoHintsPanel() override;

    // ---- Reels that go crazy: as long as each one before has brought a symbol

    bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String* payRule, int reel) const override;
    int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const override;
    void startGoingCrazyAnimation(int reel) override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    engine::String* getSoundStopRoundAnimation() const override { return nullptr; }
    bool shouldSilenceWhenReelsStand() const override { return false; }

    // ---- The win

    SANTA_SETTING(bool, has6InARowPopup, getBool, false, "Has6InARowPopup")
    SANTA_SETTING(bool, shouldReduce6InARow, getBool, true, "Reduce6InARow")
    int howMuchInARow() const override;
    /// The bonus game's summary offers to share the win, so no banner does it again.
    void onBonusComplete(double win, bool, bool shareChecked) override {
        ConfigurableSlotMachineBasedSceneLayer::onBonusComplete(win, true, shareChecked);
    }
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 6; }
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    bool getPlayWildWithItherSounds() const override { return true; }
    int getScatterRoundsInScatterPopupRoundsCount() override;
    void showFreeRoundsSummary() override;

#undef SANTA_SETTING
#undef SANTA_SOUND

protected:
    void configureLayers() override;

private:
    /// Ordinary for cells out of sight, and for all of them before the first result.
    int maskAt(int reel, int row) const;
    bool isInterimCellEmpty(int reel);
    /// As the first reel's window, or by another part of that. It keeps its proportions.
    void makeThreeRowsTall(engine::Node* picture, float part) const;
    engine::Node* moveAnchorOfBigAnimation(engine::Node* animation, int reel, int row) const;

    /// In the answer's order.
    struct StickyCell {
        int number, reel, row;
    };
    std::vector<StickyCell> getStickyIcons() const;
    std::vector<StickyCell> getNewStickyIcons();
    void freezeStickyIcons();
    void showBigSanta(float fadeDuration);
    void updateRespinCounter();
    void summarizeFreeRounds(float) { ConfigurableSlotMachineBasedSceneLayer::showFreeRoundsSummary(); }

    std::vector<int> bigIconMask;  // see updateLastLotteriesReceivedSprites()
    std::vector<int> maskRandomIconForReel;
    int receivedResultsCount = 0;
    bool allStickyIconsLocked = false;
    bool infoLayerWasVisible = false;
};
