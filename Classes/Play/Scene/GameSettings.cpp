// Where the settings of a game stand in its configuration, and what holds when they are missing.
#include "Classes/Play/QuellarGameSceneLayer.h"

using Scene = QuellarGameSceneLayer;

// Ties each getter to a typed reader, a default and the path of keys under which the value is
// looked up. Tag paths, timeline names and most sounds default to null, so callers must expect
// null there. The sounds for changing a value fall back on each other: decrease bet takes decrease
// lines, which takes increase lines. A game that sets just the sound for increase lines thus gets
// it for lines, bet and autoplay count, up and down. Numbers have fixed defaults, such as 6 for
// the length of a win and 8 for a single round.
DEFINE_SETTING(Scene, getSizeToShow, getSize, engine::Size(), "Game", "SizeToShow", isTablet() ? "tablet" : "phone")
DEFINE_SETTING(Scene, getInfoLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths", "InfoLabel")
DEFINE_SETTING(Scene, getMultiplierLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
               "MultiplierLabel")
DEFINE_SETTING(Scene, getMultiplierBackgroundTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
               "MultiplierBackground")
DEFINE_SETTING(Scene, getFreeSpinsLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths", "FreeSpinsLabel")
DEFINE_SETTING(Scene, getTotalWinLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths", "TotalWinLabel")
DEFINE_SETTING(Scene, getSoundIncreaseLines, getString, nullptr, "Game", "Audio", "sound for increase lines")
DEFINE_SETTING(Scene, getSoundDecreaseLines, getString, getSoundIncreaseLines(), "Game", "Audio",
               "sound for decrease lines")
DEFINE_SETTING(Scene, getSoundIncreaseBet, getString, getSoundIncreaseLines(), "Game", "Audio",
               "sound for increase bet")
DEFINE_SETTING(Scene, getSoundDecreaseBet, getString, getSoundDecreaseLines(), "Game", "Audio",
               "sound for decrease bet")
DEFINE_SETTING(Scene, getSoundIncreaseAutoPlayRoundsCount, getString, getSoundIncreaseLines(), "Game", "Audio",
               "sound for increase autoplay rounds count")
DEFINE_SETTING(Scene, getSoundDecreaseAutoPlayRoundsCount, getString, getSoundDecreaseLines(), "Game", "Audio",
               "sound for decrease autoplay rounds count")
DEFINE_SETTING(Scene, getSoundStopAutoPlay, getString, nullptr, "Game", "Audio", "sound for stop autoplay")
DEFINE_SETTING(Scene, getSoundOpenPayTable, getString, nullptr, "Game", "Audio", "sound for open pay table")
DEFINE_SETTING(Scene, getSoundClosePayTable, getString, nullptr, "Game", "Audio", "sound for close pay table")
DEFINE_SETTING(Scene, getSoundPayTableNextButton, getString, nullptr, "Game", "Audio",
               "sound for pay table's next button")
DEFINE_SETTING(Scene, getSoundPayTablePreviousButton, getString, nullptr, "Game", "Audio",
               "sound for pay table's previous button")
DEFINE_SETTING(Scene, getReductionTresholdForFreeRoundsSummaryWin, getLongLong, 1'000'000'000, "Game", "Popup",
               "FreeSpinsSummary", "ReductionThreshold")
DEFINE_SETTING(Scene, getMaxLengthResumeWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
               "MaxLengthForWinValue")
DEFINE_SETTING(Scene, getMaxLengthFormulaWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
               "MaxLengthForFormulaWinValue")
DEFINE_SETTING(Scene, getMaxLengthFormulaWinValueForSingleRound, getInt, 8, "Game", "Popup", "FreeSpinsSummary",
               "MaxLengthForWinValueForSingleRound")
DEFINE_SETTING(Scene, getMultipleInARowShareCouponNameFormat, getString, nullptr, "Game", "Popup", "PublishCoupons",
               "MultipleInARowShareCouponNameFormat")
DEFINE_SETTING(Scene, getMultipleInARowAtlasDescriptorTagFormat, getString, nullptr, "Game", "Popup", "PublishCoupons",
               "MultipleInARowAtlasDescriptorTagFormat")
DEFINE_SETTING(Scene, getInfoLayerTimelineName_Show, getString, nullptr, "Game", "InfoLayer", "TimelineNames", "Show")
DEFINE_SETTING(Scene, getInfoLayerTimelineName_Hide, getString, nullptr, "Game", "InfoLayer", "TimelineNames", "Hide")
