/*
 * Lets a win popup read its settings under short keys, without the Game, Popup, MegaWin path of
 * the base class. This works because init hands the section it found to the base as the
 * configuration; the base's own steps then call these getters and get the section's layout, times,
 * sounds and tag paths. When init falls back to the configuration itself, the same short keys are
 * looked up at its top level. formatInFull changes nothing by itself, since the count still goes
 * through convertToAmountString.
 */
#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// The popup for big wins with another section of the game's configuration, for anything else that has an amount to
/// show.
class CCBMegaWinLikePopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(CCBMegaWinLikePopupLayer)
    using CCBMegaWinPopupLayer::init;
    /// The section's keys. Without such a section the popup reads the configuration itself.
    virtual bool init(const engine::Array* keyPath, double amount, QuellarGameConfiguration* game,
                      GameEventPopupLayerDelegate* delegate);

    // A section without this key gives the popup six seconds; a 0 written there keeps it until it
    // is dismissed. Unlike in the base, a touch doesn't fade the popup out unless the section
    // turns that on.
    GAME_SETTING_OVERRIDE(float, getLifeDuration, getFloat, 6, "LifeDuration")
    GAME_SETTING_OVERRIDE(bool, isFadeOutOnTouchEnabled, getBool, false, "FadeOutOnTouchEnabled")
    GAME_SETTING_OVERRIDE(engine::String*, getCCBFileName, getString, nullptr, "CCBFileName")
    GAME_SETTING_OVERRIDE(float, getScaleForPhone, getFloat, 1, "ScaleForPhone")
    GAME_SETTING_OVERRIDE(float, getScaleForTablet, getFloat, 1, "ScaleForTablet")
    GAME_SETTING_OVERRIDE(float, getIncreaseNumberAnimationDuration, getFloat, 5, "IncreaseNumberAnimationDuration")
    GAME_SETTING_OVERRIDE(float, getIncreaseNumberAnimationDelay, getFloat, 0, "IncreaseNumberAnimationDelay")
    GAME_SETTING_OVERRIDE(bool, shouldPlayCounterSound, getBool, true, "ShouldPlayCounterSound")
    GAME_SETTING_OVERRIDE(engine::Array*, getEvolutionTimelineNames, getArray, nullptr, "EvolutionTimelineNames")
    GAME_SETTING_OVERRIDE(engine::Array*, getEvolutionSoundNames, getArray, nullptr, "EvolutionSoundNames")
    GAME_SETTING_OVERRIDE(engine::String*, getDefaultSoundFileName, getString, nullptr, "SoundFileName")
    GAME_SETTING_OVERRIDE(engine::String*, getCounterSoundFileName, getString,
                          engine::String::create("megawinCounter.mp3"), "CounterSoundFileName")
    GAME_SETTING_OVERRIDE(engine::Array*, getCoLaunchedCCBsTagPaths, getTagPathsArray, nullptr,
                          "CoLaunchedCCBsTagPaths")
    GAME_SETTING_OVERRIDE(engine::Array*, getCloseButtonTagPath, getTagPath, nullptr, "CloseButtonTagPath")
    GAME_SETTING_OVERRIDE(engine::Array*, getWinAmountLabelTagPath, getTagPath, nullptr, "WinAmountLabelTagPath")

    // For popups that never shorten their amount.
    GAME_SETTING(engine::String*, getThousandStringSeparator, getString, engine::String::create(","),
                 "ThousandStringSeparator")
    GAME_SETTING(engine::String*, getAmountStringPrefix, getString, engine::String::create(), "AmountStringPrefix")
    GAME_SETTING(engine::String*, getAmountStringSuffix, getString, engine::String::create(), "AmountStringSuffix")
    engine::String* formatInFull(double value) const;

    // Adds the section's own tags to those of the base; init passes the result to the layout it
    // creates.
    engine::Array* getAtlasDescriptorTags() const override;
};
