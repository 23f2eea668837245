#pragma once

#include "Classes/Games/Zudazid/ZudazidReelsSceneLayer.h"
#include "Classes/Play/SlotMachine/FrozenReels.h"

/// Northern Raid. A Viking who fills a reel does something for the player: the shield maiden multiplies his win, the
/// chieftain cuts symbols in two, and for the warrior the other reels spin again.
class ZudazidSceneLayer : public ZudazidReelsSceneLayer {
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
};
