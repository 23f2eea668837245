// Where the settings of a game stand in its configuration, and what holds when they are missing.
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

using Scene = AbstractSlotMachineBasedGameSceneLayer;

DEFINE_SETTING(Scene, getSoundStopRoundAnimation, getString, nullptr, "Game", "Audio", "sound for stop round animation")
DEFINE_SETTING(Scene, getSoundReelWillBounceFormat, getString, nullptr, "Game", "Audio", "sound for stop reel")
DEFINE_SETTING(Scene, getSoundGoingCrazy, getString, nullptr, "Game", "Audio", "sound for going crazy reel")
DEFINE_SETTING(Scene, getSoundWildCardAppeared, getString, nullptr, "Game", "Audio", "sound for wild card appeared")
DEFINE_SETTING(Scene, getSoundBonusIconAppeared, getString, nullptr, "Game", "Audio", "sound for bonus icon appeared")
DEFINE_SETTING(Scene, getSoundScatterIconAppeared, getString, nullptr, "Game", "Audio",
               "sound for scatter icon appeared")
DEFINE_SETTING(Scene, getSoundWin, getString, nullptr, "Game", "Audio", "sound for regular win")
DEFINE_SETTING(Scene, getSoundMegaWin, getString, nullptr, "Game", "Audio", "sound for mega win")
DEFINE_SETTING(Scene, getSoundBigWin, getString, getSoundMegaWin(), "Game", "Audio", "sound for big win")
DEFINE_SETTING(Scene, getSoundMultipleInARow, getString, nullptr, "Game", "Audio", "sound for multiple in a row win")
DEFINE_SETTING(Scene, getSoundAnimateAllWinningLines, getString, getSoundWin(), "Game", "Audio",
               "sound for all lines animation")
DEFINE_SETTING(Scene, getSoundIconAnimationFormat, getString, nullptr, "Game", "Audio", "sound for icon win")
DEFINE_SETTING(Scene, getSoundWildCardAnimation, getString, nullptr, "Game", "Audio", "sound for wild card win")
DEFINE_SETTING(Scene, getSoundBonusAnimation, getString, nullptr, "Game", "Audio", "sound for bonus win")
DEFINE_SETTING(Scene, getSoundScatterAnimation, getString, nullptr, "Game", "Audio", "sound for scatter win")
DEFINE_SETTING(Scene, getSoundChooseScatter, getString, nullptr, "Game", "Audio", "sound for choose scatter")
DEFINE_SETTING(Scene, getSoundScatterWelcome, getString, nullptr, "Game", "Audio", "sound for scatter welcome pop-up")
DEFINE_SETTING(Scene, getSoundFreeRoundsSummary, getString, nullptr, "Game", "Audio",
               "sound for scatter summary pop-up")
DEFINE_SETTING(Scene, getLinesCount, getInt, 0, "Game", "Line drawer", "amount of lines")
DEFINE_SETTING(Scene, getReelsCount, getInt, 5, "Game", "Line drawer", "amount of reels")
DEFINE_SETTING(Scene, getVisibleRowsCount, getInt, 3, "Game", "Line drawer", "amount of visible rows")
DEFINE_SETTING(Scene, getSharpIconNamePrefix, getString, nullptr, "Game", "icon name prefix")
DEFINE_SETTING(Scene, getBlurredIconNamesPrefix, getString, nullptr, "Game", "BlurredIconNamesPrefix")
DEFINE_SETTING(Scene, isEnableFadeInOutStates, getBool, true, "Game", "BluredIconsStates", "enableFadeInOutStates")
DEFINE_SETTING(Scene, getNumberOfStartRandom, getInt, 12, "Game", "BluredIconsStates", "NumberOfStartRandom")
DEFINE_SETTING(Scene, getIconBluredFadeDuration, getFloat, 0.2f, "Game", "BluredIconsStates", "IconBluredFadeDuration")
DEFINE_SETTING(Scene, getStartIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "StartIconBluredOpacity")
DEFINE_SETTING(Scene, getEndsIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "EndsIconBluredOpacity")
DEFINE_SETTING(Scene, getLineCoords, getArray, nullptr, "Game", "Line coordinates")
DEFINE_SETTING(Scene, needBonusPayRuleCheck, getBool, false, "Game", "Line drawer", "need bonus pay rule check")
DEFINE_SETTING(Scene, needScatterPayRuleCheck, getBool, false, "Game", "Line drawer", "need scatter pay rule check")
