#pragma once

// Switches for developers, all off in a release. They are variables, so that tests can turn them.

inline bool DEBUG_USE_LOG_ARCHIVER_ANDROID = false;  // keep the log archive
inline bool DISPLAY_FPS_STATS = false;               // how fast frames are drawn, in a corner
inline bool DEBUG_USE_FAKE_DEVICE_ID = false;        // FAKE_DEVICE_ID in place of the device's own
inline const char* FAKE_DEVICE_ID = "fake-device";
inline bool DEBUG_RESOURCE_FORCE_USE_LOCAL = false;           // no game uses its resource pack
inline bool DEBUG_RESOURCE_FORCE_USE_LOCAL_MINIGAME = false;  // nor does the mini game of the social cashback
inline bool DISABLE_DYNAMIC_POPUPS = false;                   // no message of the server is taken
inline bool DEBUG_DYNAMIC_POPUS = false;              // templates and pictures of server popups from the application
inline bool DEBUG_DYNAMIC_BANNERS = false;            // the same for banners
inline bool IS_GRAPH_POST_ACTIONS_ENABLED = false;    // post what the server wants posted
inline bool DEBUG_DISABLE_HIDDEN_GIFTS = false;       // buttons have no gifts behind them
inline bool DEBUG_PAYTABLE_DYNAMIC_VALUES = false;    // pay tables show signs in place of numbers
inline bool DEBUG_PRELOAD_INFINITE = false;           // loading screens of games stay
inline bool DEBUG_JSON_MAKE = false;                  // start with the pages of a layout
inline bool DEBUG_BONUS_GAMES = false;                // start with a bonus game, as on a strong device
inline bool PLAY_LOTTERY_CHEAT_ENABLED = false;       // PLAY_LOTTERY_CHEAT in place of each spin's options
inline const char* PLAY_LOTTERY_CHEAT = "";           // escaped, as the options are
inline bool IS_MOCK_SELECTION_BONUS_ENABLED = false;  // the same bonus with every spin
inline bool IS_MOCK_SCATTER_ENABLED = false;          // the same free games with every spin
inline bool DEBUG_SPECIAL_BONUS = false;              // one more spin costs nothing
inline bool DEBUG_SPECIAL_BONUS_MULTIPLAYER = false;  // SPECIAL_BONUS_TEST_MULTIPLIER in place of the server's
inline int SPECIAL_BONUS_TEST_MULTIPLIER = 800;
inline bool IS_USE_STUB_FOR_GENERAL_CONFIGURATION = false;      // the built-in one in place of the server's
inline bool DEBUG_FORCE_TOURNAMENTS_ENABLED = false;            // whatever the server's configuration says
inline bool DEBUG_FORCE_JACKPOTS_ENABLED = false;               // the same for jackpots
inline bool DEBUG_LOG_ATLAS_DESCRIPTOR_TAGS = false;            // log which sheets each screen asks for
inline bool DEBUG_ON_DOWNLOAD_SKIP_LAUNCHIG_GAME = false;       // a downloaded game waits for the next tap
inline bool DEBUG_GENERIC_SALE = false;                         // one test sale in place of the player's messages
inline bool DEBUG_STOP_ROUND_ANIMATION_DELAYED_RANDOM = false;  // each result waits for up to ten seconds
inline bool DEBUG_SKIP_DAILY_BONUS = false;                     // it doesn't come by itself
inline bool DEBUG_INDICATOR_DOWNLOAD_SKIP = false;              // challenges have the lobby's own button
inline bool DEBUG_DISABLE_NPE = false;                          // new players have no VIP status
// Games go on without showing these.
inline bool DEBUG_SKIP_BONUS = false;
inline bool DEBUG_SKIP_MEGA_WIN = false;
inline bool DEBUG_SKIP_LEVEL_CLEARED = false;
inline bool DEBUG_SKIP_FREE_ROUNDS_SUMMARY = false;
inline bool DEBUG_SKIP_POPUP_SCATTER_WELCOME = false;
inline bool DEBUG_SKIP_POPUP_SCATTER_IN_SCATTER = false;
inline bool DEBUG_USE_ROUND_OPTIONS = false;  // each press of spin asks the scene for developers' options
