/*
 * Declares the tank's settings, sounds, nodes and state on top of the configured scene. The
 * getters made by macros read the configuration and the layout, and the methods that build and
 * move the tank take sizes, delays and timeline names from them. A response sets collectedWins,
 * from which the wave's level, the lit creatures and the big win follow. barSymbols and
 * levelPoints are filled when the tank is built and are needed by the updates after it.
 */
#pragma once

#include "Classes/Games/Shared/ConfiguredItemsSceneLayer.h"

/// Beside the field stands a tank, whose water rises with all wins over the rounds. Some of its levels belong to a
/// creature: it lights up when it has been excluded, and the highest one's multiplier counts. A full tank pays, and is
/// empty again.
class VovuviMultiplierBarSceneLayer : public ConfiguredItemsSceneLayer {
public:
// Settings made with this lie under "Game" and "MultiplierFeature". The arguments at the end
// continue the path, and "missing" is the value for a setting that isn't there.
#define BAR_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "MultiplierFeature", __VA_ARGS__)
// Getter and key come from one word: BoosterWinTimelineName gives getBoosterWinTimelineName and
// the key "BoosterWinTimelineName". A missing one is null, which runTimeline skips.
#define BAR_TIMELINE(Name) BAR_SETTING(engine::String*, get##Name, getString, nullptr, #Name)
    // Together with getCrossRoundPayTableItem it picks the row of the pay table that holds the
    // tank's height as its count and the big multiplier as its value.
    BAR_SETTING(engine::String*, getPaytableRuleForBigMultiplier, getString, engine::String::create("WinningsCount"),
                "PaytableRuleForBigMultiplier")
    BAR_SETTING(engine::String*, getCrossRoundPayTableItem, getString, engine::String::create("CrossRound"),
                "CrossRoundPayTableItem")
    BAR_SETTING(engine::String*, getCrossRoundAccumulatorField, getString, engine::String::create("WinningsCount"),
                "CrossRoundAccumulatorField")
    BAR_SETTING(engine::String*, getSymbolMultiplierKey, getString, nullptr, "SymbolMultiplierKey")
    BAR_SETTING(float, getHeightForSymbolOnBar, getFloat, 40, "HeightForSymbolOnBar")
    BAR_SETTING(float, getWaveMovingDuration, getFloat, 1.6f, "WaveMovingDuration")
    BAR_SETTING(float, getBoosterWinAnimationDuration, getFloat, 1, "BoosterWinAnimationDuration")
    BAR_SETTING(engine::Size, getDividorScaledSize, getSize, engine::Size(100, 10), "DividorScaledSize")
    BAR_SETTING(engine::String*, getDividerLevelSpriteFramePath, getString, nullptr, "DividerLevelSpriteFramePath")
    // With a place for the creature's name.
    BAR_SETTING(engine::String*, getIconsLocationFrameFormat, getString, engine::String::create("%s"),
                "IconsLocationFrameFormat")
    BAR_SETTING(engine::String*, getIconsSilhouettesFrameFormat, getString, nullptr, "IconsSilhouettesFrameFormat")
    // In the layout of a creature on the tank.
    BAR_SETTING(engine::Array*, getBarSymbolSpriteTagPath, getTagPath, nullptr, "TagPaths", "BarSymbolSpriteTagPath")
    BAR_SETTING(engine::Array*, getBarSilhouetSpriteTagPath, getTagPath, nullptr, "TagPaths",
                "BarSilhouetSpriteTagPath")
    BAR_SETTING(bool, shouldResetBarLevelOnIncreasedBet, getBool, true, "ShouldResetBarLevelOnIncreasedBet")
    BAR_SETTING(engine::Point, getOffsetToMoveValuesDuringTournamentBarShifting, getPoint, engine::Point(10, 0),
                "OffsetToMoveValuesDuringTournamentBarShifting")
    BAR_TIMELINE(BoosterWinTimelineName)
    BAR_TIMELINE(BigMultiplierAnimationTimelineName)
    BAR_TIMELINE(ActivateBarSymbolTimelineName)
    BAR_TIMELINE(DeactivateBarSymbolTimelineName)
    BAR_TIMELINE(ShowBarSymbolTimelineName)
    BAR_TIMELINE(HideBarSymbolTimelineName)
    BAR_TIMELINE(ActivateBarValueTimelineName)
    BAR_TIMELINE(DeactivateBarValueTimelineName)
    BAR_TIMELINE(MissBarValueTimelineName)
    BAR_TIMELINE(RestoreMissBarValueTimelineName)
#undef BAR_TIMELINE
#undef BAR_SETTING
    GAME_SETTING(float, getTiming_UpdateBarLevelDelay, getFloat, 0.3f, "Game", "Matrix", "Timings",
                 "UpdateBarLevelDelay")
    GAME_SETTING(engine::String*, getMassiveMultiplierShareCouponName, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MassiveMultiplierShareCouponName")
    GAME_SETTING(engine::String*, getMassiveMultiplierPublishCouponAtlasDescriptorTag, getString, nullptr, "Game",
                 "Popup", "PublishCoupons", "MassiveMultiplierPublishCouponAtlasDescriptorTag")
    GAME_SOUND(getSoundWaterLevelRising, nullptr, "SoundWaterLevelRising")
    GAME_SOUND(getSoundLevelBackToZero, nullptr, "SoundLevelBackToZero")
    GAME_SOUND(getSoundBigMultiplierWin, nullptr, "SoundBigMultiplierWin")

    // Each may be null.
#define BAR_NODE(Type, Name, Container) GAME_NODE(engine::Type, Name, Container, "MultiplierFeature", "TagPaths", #Name)
    BAR_NODE(Node, WaveAnimationContainer, LayerGame)
    BAR_NODE(Node, WaveAnimationCBB, LayerGame)
    BAR_NODE(Node, BarBubbleAnimationCBB, LayerGame)
    BAR_NODE(Node, VortexAnimationContainer, LayerGame)
    BAR_NODE(Node, MultiplierBarMainMeterContainer, LayerGame)
    BAR_NODE(Node, BoosterCCB, ForegroundLayer)
    BAR_NODE(Node, BigMultiplierAnimationCBB, MultiplierValuesLayer)
    BAR_NODE(Node, BigMultiplierPopupCBB, MultiplierValuesLayer)
    BAR_NODE(Label, BigMultiplierValueLabel, MultiplierValuesLayer)
    BAR_NODE(Label, BigMultiplierPopupValueLabel, MultiplierValuesLayer)
    BAR_NODE(Node, MultiplierValuesContainer, MultiplierValuesLayer)
#undef BAR_NODE
    /// The last page of the layout, above the control bar.
    engine::Layer* getMultiplierValuesLayer() const {
        // Null until createMultiplierBar has run.
        return multiplierValuesLayer;
    }

    // ---- What the server tells

    int getCollectedWinsFromLastResponse() const;
    // From the spin if it has a list, else from the engine's zone; null when neither has one. It
    // isn't a copy made here: forgetExcludedSymbolsOfLowerBet empties the array it gets from this
    // method.
    engine::Array* getExcludedSymbolsListFromLastResponse() const;
    /// Of this round; null for none.
    engine::String* getExclusionSymbolFromLastResponse() const;
    // At least 1, with 15 for a missing or useless count.
    int getMaxMultiplierBarLevel() const;
    int getBigMultiplier() const;
    /// 0 for a creature without one.
    long long getSymbolMultiplier(const engine::String* pseudo) const;

    // ---- The tank

    void setCollectedWins(int count) {
        // Sets the number only. The wave and the creatures follow in setMultiplierBarState or, for
        // a full tank, in the steps of the big win.
        collectedWins = count;
    }
    bool hasBigMultiplierWin() const {
        // With 15 levels, 15 wins or more fill the tank and 14 don't.
        return collectedWins >= getMaxMultiplierBarLevel();
    }
    // Levels count from 0; one without a point is ignored.
    void updateBarWaveToLevel(int level);
    /// Null for an unknown symbol.
    const engine::Point* findBarSymbolPlace(const engine::String* name) const;
    // Lights the picture, not the multiplier; an unknown name does nothing.
    void activateBarSymbol(const engine::String* name, float delay);
    // Calls the base at once, or after the popup of the big win if the tank is full.
    void proceedWithRoundFinishing() override;

    void createGUI() override;
    void updateGUI() override;
    void didStartNewRound() override;
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxBetButton() override;
    void setPayTableVisible(bool visible) override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;

private:
    /// A creature that can be excluded, from the lowest one up.
    struct BarSymbol {
        // Kept as the server writes it; convertToPseudo is applied where pictures and multipliers
        // are looked up.
        StrongPointer<engine::String> name;
        // The server's number less one.
        int level = 0;  // from 0 on
        // The centre of the picture on the meter. It stays at zero until the tank is built.
        engine::Point place = {};
        // The layer inside the placed node, on which the timelines run. The pointer is weak, for
        // the node was added to the meter.
        WeakPointer<engine::Node> picture = {};
        // Null for a creature without a multiplier, or when the layout had no free node left.
        WeakPointer<engine::Node> value = {};
        // Its multiplier has been lit. This stays true when a higher creature's multiplier takes
        // over.
        bool isActive = false;
        // True only if it was under water as well.
        bool wasExcluded = false;  // at the end of the last round
    };

    void readBarSymbols();
    void buildMultiplierBar();
    engine::Node* createBarSymbolNode(const engine::String* name) const;
    // Const although it marks a node as taken, since that mark lies in the layout's node and not
    // in this object.
    engine::Node* takeValueNode(long long multiplier, engine::Point place) const;
    BarSymbol* findBarSymbol(const engine::String* name);
    bool isExcluded(const BarSymbol& symbol) const;

    // Stops what runs on the node before it starts the timeline; null for either pointer does
    // nothing.
    static void runTimeline(engine::Node* layout, engine::String* name, float delay = 0);
    void setMultiplierBarState();
    void updateBarWave();
    // Must run before updateExcludedSymbols, which overwrites the wasExcluded it reads.
    void updateActiveMultipliers();
    void updateExcludedSymbols();
    void showBooster();
    void runBoosterWaitAnimation();
    void deactivateAllBarSymbols();
    void updateMultiplierBarSymbolState();
    void moveMultipliers(bool open) const;

    void showBigMultiplierWin();
    void addRewardToWin();
    void countReward();
    void hideBigMultiplierWin();
    double getReward() const;

    StrongPointer<engine::Layer> multiplierValuesLayer;
    // Expected from the lowest level up, as the entry before is taken for the creature beneath.
    std::vector<BarSymbol> barSymbols;
    // One point for each level, with the level as index; empty if the layout has no meter.
    std::vector<engine::Point> levelPoints;
    // The spin whose win already includes the reward.
    StrongPointer<PlayLotteryCallback> rewardedSpin;
    // Taken from the last response and set to 0 after the tank has paid.
    int collectedWins = 0;
    // Compares the current bet with that of the last callback. A new round clears it.
    bool isBetHigherThenBefore = false;
};
