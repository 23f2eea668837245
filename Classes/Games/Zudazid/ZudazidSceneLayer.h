#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Play/SlotMachine/FrozenReels.h"

/// Northern Raid. A Viking who fills a reel does something for the player: the shield maiden multiplies his win, the
/// chieftain cuts symbols in two, and for the warrior the other reels spin again.
class ZudazidSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    ZudazidSceneLayer();

    // ---- Who fills a reel

    enum class VikingFeaturesAnimationType { Multiplier = 0, RivivUzEdovedo = 1, Respin = 2 };
    /// By type.
    GAME_SETTING(engine::Array*, getFeatureTriggerIconNames, getArray, nullptr, "Game", "Features",
                 "FeatureTriggerIconNames")
    /// -1 for none.
    int findReelForFeature(VikingFeaturesAnimationType type) const;
    GAME_SOUND(getSound_BigIconAppeared, nullptr, "sound for big icon appearing")
    void slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) override;

    // ---- The film over that reel

    /// By the names of the symbols.
    GAME_SETTING(engine::Dictionary*, getFeaturesFrameNameFormats, getDictionary, nullptr, "Game", "Features",
                 "FeaturesFrameNameFormats")
    GAME_SETTING(engine::Size, getFeatureAnimationScaledSize, getSize, engine::Size(), "Game", "Features",
                 "FeatureAnimationScaledSize")
    GAME_SETTING(int, getFeatureAnimationFPS, getInt, 30, "Game", "Features", "FeatureAnimationFPS")
    GAME_SETTING(int, getFeatureMistLayerOpacity, getInt, 180, "Game", "Features", "FeatureMistLayerOpacity")
    GAME_SETTING(float, getShakeAnimationDuration, getFloat, 1, "Game", "Features", "ShakeAnimationDuration")
    GAME_SETTING(float, getIconsShakeAnimationDelay, getFloat, 1, "Game", "Features", "IconsShakeAnimationDelay")
    GAME_SETTING(float, getSceneShakeAnimationDelay, getFloat, 0.3f, "Game", "Features", "SceneShakeAnimationDelay")
    GAME_SOUND(getSound_MultiplierAnimation, nullptr, "sound for multiplier woman animation")
    GAME_SOUND(getSound_RivivUzEdovedoAnimation, nullptr, "sound for wheel of fortune man animation")
    GAME_SOUND(getSound_RespinAnimation, nullptr, "sound for respin warrior animation")
    /// Answers its seconds.
    float showFeaturesAnimation(VikingFeaturesAnimationType type, int reel);

    // ---- The multiplier flies to the win field

    GAME_SETTING(float, getMultiplierValueAnimationDelay, getFloat, 1.2f, "Game", "Features",
                 "MultiplierValueAnimationDelay")
    GAME_SETTING(engine::Array*, getMultiplierValueLabelTagPath, getTagPath,
                 engine::Array::create({engine::Integer::create(623)}), "Game", "Features",
                 "MultiplierValueLabelTagPath")
    void showMultiplierValueAnimation(float = 0);

    /// What the server's reward does with the symbols. Answers its seconds.
    float performIconsCuttingAnimation(float delay);

    // ---- Rounds

    RoundActions getRoundActions() override;
    void didStartNewRound() override;
    int getStickyIconsLayerZOrder() const override { return 5; }  // below the mist
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }

    // ---- Lines

    engine::Sprite* getLine(const WinningLine* line) override;
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    engine::String* getSoundOfOtherLines(const WinningLine* line) const override;

    // ---- Free rounds

    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    bool doesCaptionLeave() const override { return true; }

    void createGUI() override;
    void updateLastLotteriesReceivedSprites() override;

private:
    engine::String* getWildCardName() const;
    float shakeIcons();
    float multiplyRound();
    void showMultiplierAfterLines(float);
    float cutIcons();
    float showSpecialIcons();

    FrozenReels& frozenReels;
    WeakPointer<engine::ColorLayer> featuresMistLayer;
    bool hasShownAllLines = false;  // in this round

public:
    // ==== ZudazidReels.cpp
    //
    // The Vikings can be two or three cells high. An axe cuts symbols in two, and others grow in their place.

    // ---- Big symbols: as many equal ones of those names as a size says, and no more

    GAME_SETTING(engine::Array*, getBigIconSizes, getArray, nullptr, "Game", "SlotMachine", "BigIconSizes")
    /// With places for the symbol's name and the size.
    GAME_SETTING(engine::String*, getBigIconsNameFormat, getString, nullptr, "Game", "SlotMachine",
                 "BigIconsNameFormat")
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;

    // ---- Layers above the machine's frame, and above the control bar

    PLAIN_OBJECT(engine::Layer, TopAnimationsLayer)
    PLAIN_OBJECT(engine::Layer, LayerHigherThenControlBar)
    MACHINE_LAYER(FeaturesAnimationsSlotMachineLayer, 1)
    MACHINE_LAYER(SmallIconsLayer, 22)
    /// The machine is as it was, without what lies over it.
    void clearFeatures();

    // ---- Symbols that are cut

    GAME_SETTING(engine::String*, getLeftPartOfCuttedIconFrameFormat, getString, nullptr, "Game", "Features",
                 "LeftPartOfCuttedIconFrameFormat")
    GAME_SETTING(engine::String*, getRightPartOfCuttedIconFrameFormat, getString, nullptr, "Game", "Features",
                 "RightPartOfCuttedIconFrameFormat")
    /// One after the other, after the delay. Answers the seconds until the last new one is there.
    float cutSymbols(const Pairs* cells, engine::String* newName, float delay);
    /// Some that have no part in a win.
    Pairs* findRandomCoordinatesForIcon(const engine::String* newName) const;

    // ---- A bonus symbol or a scatter that the reels haven't got. It waits at the machine's corner until it wins

    GAME_SETTING(engine::Size, getSmallIconSize, getSize, engine::Size(230, 230), "Game", "Features", "SmallIconSize")
    GAME_SETTING(engine::Point, getSmallIconDestinationOffset, getPoint, engine::Point(), "Game", "Features",
                 "SmallIconDestinationOffset")
    /// Answers the seconds until it is there.
    float animateSmallIconInRivivUzEdovedo(engine::String* name);
    void showBonusAnimation() override;
    void showScatterAnimation() override;

    engine::Array* getScalableLayers() const override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;

private:
    std::vector<IconMask::Run> findWholeSymbols() const;
    const IconMask::Run* findBigSymbol(int reel, int row) const;
    engine::String* getBigName(const IconMask::Run& symbol) const;
    /// For the cell in that row.
    engine::Sprite* placeBigSymbol(engine::Sprite* picture, const IconMask::Run& symbol, int row) const;
    void letBigSymbolsLeave();
    void addLayersOverGame();
    engine::Layer* addLayerOverGame(int order);
    engine::Sprite* createHalf(const engine::String* format, const engine::String* name, float side, float delay);
    engine::Node* createNewSymbol(engine::String* name, float delay);
    void disappeareSmallIcon(const engine::String* name);

    std::vector<IconMask::Run> bigSymbols;  // of the last result
};
