// Where the settings of a game stand in its configuration, and what holds when they are missing.
#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"

using Scene = SlotMachineBasedGameSceneLayer;

// The defaults build on each other: scatter rounds follow free rounds, and these follow the
// negated "disable" setting. With no keys at all, "disable" is false and both are true. If only
// the "disable" key is set to true, both become false, but an "enable" key of their own still
// wins. The sound for going crazy takes its default from its "disable" key in the same way.
DEFINE_SETTING(Scene, enableStoppingBackgroundMusicDuringAutoPlayRounds, getBool, true, "Game", "Audio",
               "enable stopping background music during auto play rounds")
DEFINE_SETTING(Scene, enableStoppingBackgroundMusicDuringFreeRounds, getBool,
               !disableStoppingBackgroundMusicDuringFreeRounds(), "Game", "Audio",
               "enable stopping background music during free rounds")
DEFINE_SETTING(Scene, enableStoppingBackgroundMusicDuringScatterRounds, getBool,
               enableStoppingBackgroundMusicDuringFreeRounds(), "Game", "Audio",
               "enable stopping background music during scatter rounds")
DEFINE_SETTING(Scene, enableStoppingSoundGoingCrazy, getBool, !disableStoppingSoundGoingCrazy(), "Game", "Audio",
               "enable stopping going crazy sound")
DEFINE_SETTING(Scene, disableStoppingBackgroundMusicDuringFreeRounds, getBool, false, "Game", "Audio",
               "disable stopping background music during free rounds")
DEFINE_SETTING(Scene, disableStoppingSoundGoingCrazy, getBool, false, "Game", "Audio",
               "disable stopping going crazy sound")
