// Where the settings of a game stand in its configuration, and what holds when they are missing.
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

using Scene = ConfigurableSlotMachineBasedSceneLayer;

// Binds getters of the scene to key paths in the configuration, each with a fallback. Some
// fallbacks are other getters, so one key can serve several: a ReelStoppingGapInNonStoppingMode of
// 0.4 also sets the gaps of the first and the other reels, unless they have keys of their own. In
// the same way the blink of all lines falls back on the single blink, and the animated icon size
// on the icon size. Where the fallback is nullptr, callers must check for it; the list of big
// names falls back on an empty array instead. Keys must match the configuration letter by letter,
// odd spellings included.
DEFINE_SETTING(Scene, getWelcomePopupInterfaceFile, getString, nullptr, "Game", "Popup", "WelcomePopupInterfaceFile")
DEFINE_SETTING(Scene, getWelcomePopupKeyForUserDefault, getString, nullptr, "Game", "Popup",
               "WelcomePopupKeyForUserDefault")
DEFINE_SETTING(Scene, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal, getFloat, 0, "Game", "SlotMachine",
               "DelayAfterSpinStartBeforeStopRoundAnimationMinimal")
DEFINE_SETTING(Scene, getReelStoppingGapOfAllReels, getFloat, usualGap, "Game", "SlotMachine",
               "ReelStoppingGapInNonStoppingMode")
DEFINE_SETTING(Scene, getReelStoppingGapInNonStoppingMode_NormalFirstReel, getFloat, getReelStoppingGapOfAllReels(),
               "Game", "SlotMachine", "ReelStoppingGapInNonStoppingMode_NormalFirstReel")
DEFINE_SETTING(Scene, getReelStoppingGapInNonStoppingMode_NormalOtherReel, getFloat, getReelStoppingGapOfAllReels(),
               "Game", "SlotMachine", "ReelStoppingGapInNonStoppingMode_NormalOtherReel")
DEFINE_SETTING(Scene, getReelsToFollowForReels, getArray, nullptr, "Game", "SlotMachine", "ReelsToFollowForReels")
DEFINE_SETTING(Scene, getReelLoopSoundVolume, getFloat, 1, "Game", "Audio", "ReelLoopSoundVolume")
DEFINE_SETTING(Scene, lazyIconNames, getArray, nullptr, "Game", "SlotMachine", "IconNames")
DEFINE_SETTING(Scene, getIconSize, getSize, engine::Size(), "Game", "SlotMachine", "IconSize")
DEFINE_SETTING(Scene, getSlotMachineSize, getSize, engine::Size(), "Game", "SlotMachine", "SlotMachineSize")
DEFINE_SETTING(Scene, getSlotMachinePosition, getPoint, engine::Point(), "Game", "SlotMachine", "SlotMachinePosition")
DEFINE_SETTING(Scene, getIconBigNames, getArray, engine::Array::create(), "Game", "SlotMachine", "IconBigNames")
DEFINE_SETTING(Scene, getRoundActionsDurations, getDictionary, nullptr, "Game", "RoundActionsDurations")
DEFINE_SETTING(Scene, getRoundPreCompletionActions, getArray, nullptr, "Game", "RoundPreCompletionActions")
DEFINE_SETTING(Scene, getPreMatrixStatesActions, getArray, nullptr, "Game", "PreMatrixStatesActions")
DEFINE_SETTING(Scene, getFirstOfManyMatrixStatesActions, getArray, nullptr, "Game", "FirstOfManyMatrixStatesActions")
DEFINE_SETTING(Scene, getMatrixStateCompletionActions, getArray, nullptr, "Game", "MatrixStateCompletionActions")
DEFINE_SETTING(Scene, getMatrixStateTransitionActions, getArray, nullptr, "Game", "MatrixStateTransitionActions")
DEFINE_SETTING(Scene, getPostLastOfManyMatrixStatesActions, getArray, nullptr, "Game",
               "PostLastOfManyMatrixStatesActions")
DEFINE_SETTING(Scene, getPostMatrixStatesActions, getArray, nullptr, "Game", "PostMatrixStatesActions")
DEFINE_SETTING(Scene, getLineFramePathFormat, getString, engine::String::create("line%04d.png"), "Game", "SlotMachine",
               "LineFramePathFormat")
DEFINE_SETTING(Scene, getDefaultShouldAnimateAllLines, getBool, false, "Game", "SlotMachine",
               "DefaultShouldAnimateAllLines")
DEFINE_SETTING(Scene, shouldUseFramesForAllLines, getBool, false, "Game", "SlotMachine", "ShouldUseFramesForAllLines")
DEFINE_SETTING(Scene, getLineDrawerBlinkStayDuration, getFloat, 1, "Game", "SlotMachine", "LineDrawerBlinkStayDuration")
DEFINE_SETTING(Scene, getLineDrawerAllLinesBlinkStayDuration, getFloat, getLineDrawerBlinkStayDuration(), "Game",
               "SlotMachine", "LineDrawerAllLinesBlinkStayDuration")
DEFINE_SETTING(Scene, shouldRemoveSpecialWinningLines, getBool, false, "Game", "SlotMachine",
               "ShouldRemoveSpecialWinningLines")
DEFINE_SETTING(Scene, getGoingCrazyActivatingPayRules, getArray,
               engine::Array::create({engine::String::create("Bonus"), engine::String::create("Scatter")}), "Game",
               "SlotMachine", "GoingCrazyActivatingPayRules")
DEFINE_SETTING(Scene, shouldDisableMistBlink, getBool, false, "Game", "SlotMachine", "ShouldDisableMistBlink")
DEFINE_SETTING(Scene, getPlayWildWithItherSounds, getBool, false, "Game", "Audio", "PlayWildWithItherSounds")
DEFINE_SETTING(Scene, getIconsAudio, getDictionary, nullptr, "Game", "Audio", "IconsAudio")
DEFINE_SETTING(Scene, getLineWidth, getFloat, 5, "Game", "Line", "LineWidth")
DEFINE_SETTING(Scene, getLineWidthSmooth, getFloat, 1, "Game", "Line", "LineWidthSmooth")
DEFINE_SETTING(Scene, getLineColorsSmooth, getColor4b, engine::Color4(0, 255, 0, 0), "Game", "Line", "LineColorsSmooth")
DEFINE_SETTING(Scene, getAnimatedIconSize, getSize, getIconSize(), "Game", "SlotMachine", "AnimatedIconSize")
DEFINE_SETTING(Scene, getHighIconPayRules, getArray, nullptr, "Game", "SlotMachine", "HighIconPayRules")
DEFINE_SETTING(Scene, allowBonusBlinkAnimationDuration, getBool, false, "Game", "SlotMachine",
               "AllowBonusBlinkAnimationDuration")
DEFINE_SETTING(Scene, getBonusBlinkAnimationDuration, getFloat, 1, "Game", "SlotMachine", "BonusBlinkAnimationDuration")
DEFINE_SETTING(Scene, getLineDrawerFrameName, getString, engine::String::create(), "Game", "SlotMachine",
               "LineDrawerFrameName")
DEFINE_SETTING(Scene, getLineDrawerFrameBlinkCount, getInt, 3, "Game", "SlotMachine", "LineDrawerFrameBlinkCount")
DEFINE_SETTING(Scene, getLandingScaleFactor, getFloat, 1.2f, "Game", "SlotMachine", "LandingScaleFactor")
DEFINE_SETTING(Scene, goingCrazyAllowedOnMultipleReels, getBool, true, "Game", "SlotMachine",
               "GoingCrazyAllowedOnMultipleReels")
DEFINE_SETTING(Scene, goingCrazyStartsOnMultipleReels, getBool, false, "Game", "SlotMachine",
               "GoingCrazyStartsOnMultipleReels")
DEFINE_SETTING(Scene, getGoingCrazyReelStoppingGap, getFloat, 1.5f, "Game", "SlotMachine", "GoingCrazyReelStoppingGap")
DEFINE_SETTING(Scene, getGoingCrazyForegroundData, getString, nullptr, "Game", "SlotMachine",
               "GoingCrazyForegroundData")
DEFINE_SETTING(Scene, getGoingCrazyBackgroundData, getString, nullptr, "Game", "SlotMachine",
               "GoingCrazyBackgroundData")
DEFINE_SETTING(Scene, goingCrazyShouldHaveMirror, getBool, false, "Game", "SlotMachine", "GoingCrazyShouldHaveMirror")
DEFINE_SETTING(Scene, goingCrazyShouldHaveBackground, getBool, false, "Game", "SlotMachine",
               "GoingCrazyShouldHaveBackground")
DEFINE_SETTING(Scene, getStickyIconsOffsets, getDictionary, nullptr, "Game", "SlotMachine", "StickyIconsOffsets")
DEFINE_SETTING(Scene, hasBigWin, getBool, false, "Game", "HasBigWin")
DEFINE_SETTING(Scene, hasMegaWin, getBool, false, "Game", "HasMegaWin")
DEFINE_SETTING(Scene, hasEpicWin, getBool, false, "Game", "HasEpicWin")
DEFINE_SETTING(Scene, getMegaWinTagOffset, getInt, 291300, "Game", "MegaWinTagOffset")
DEFINE_SETTING(Scene, has4InARowPopup, getBool, false, "Game", "SlotMachine", "Has4InARowPopup")
DEFINE_SETTING(Scene, getBonusShareCouponName, getString, SlotMachineBasedGameSceneLayer::getBonusShareCouponName(),
               "Game", "Popup", "PublishCoupons", "BonusShareCouponName")
DEFINE_SETTING(Scene, hasMegawinTicker, getBool, true, "Game", "Popup", "PublishCoupons", "HasMegawinTicker")
DEFINE_SETTING(Scene, getWinUpdateAnimationDuration, getFloat, 1.5f, "Game", "WinUpdateAnimationDuration")
DEFINE_SETTING(Scene, getUpdateWinAddtitionalDelay, getFloat, 0, "Game", "UpdateWinAddtitionalDelay")
DEFINE_SETTING(Scene, getUpdateWinDelayIfMegawinAppeares, getFloat, 2.5f, "Game", "SlotMachine",
               "UpdateWinDelayIfMegawinAppeares")
DEFINE_SETTING(Scene, getWinFieldUpdateCCBTagPath, getTagPath, nullptr, "Game", "SlotMachine",
               "WinFieldUpdateCCBTagPath")
DEFINE_SETTING(Scene, getWinFieldUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
               "WinFieldUpdateCCBTimeline")
DEFINE_SETTING(Scene, getShowScatterBackgroundTimeline, getString, nullptr, "Game", "Timelines",
               "ShowScatterBackgroundTimeline")
DEFINE_SETTING(Scene, getHideScatterBackgroundTimeline, getString, nullptr, "Game", "Timelines",
               "HideScatterBackgroundTimeline")
