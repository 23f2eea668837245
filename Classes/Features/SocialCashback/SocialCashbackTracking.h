#pragma once

class SocialCashback;
class SocialCashbackMiniGame;

/// Analytics events of the social cashback and its mini game.
namespace SocialCashbackTracking {

namespace Event {

constexpr const char* lobby_cycle_show = "sc_lobby_cycle_show";
constexpr const char* lobby_cycle_click = "sc_lobby_cycle_click";
constexpr const char* lobby_minigame_show = "sc_lobby_minigame_show";
constexpr const char* lobby_minigame_click = "sc_lobby_minigame_click";
constexpr const char* lobby_minigame_download_start = "sc_lobby_minigame_download_start";
constexpr const char* lobby_minigame_download_completed = "sc_lobby_minigame_download_completed";
constexpr const char* minigame_download_start = "sc_minigame_download_start";
constexpr const char* minigame_download_completed = "sc_minigame_download_completed";
constexpr const char* minigame_ready = "sc_minigame_ready";
constexpr const char* minigame_click = "sc_minigame_click";
constexpr const char* minigame_opened = "sc_minigame_opened";
constexpr const char* minigame_started = "sc_minigame_started";
constexpr const char* minigame_info_click = "sc_minigame_info_click";
constexpr const char* minigame_select = "sc_minigame_select";
constexpr const char* minigame_end = "sc_minigame_end";

}  // namespace Event

// What is null leaves its fields out.

void trackCycleEvent(const char* eventName, const SocialCashback* cashback);
void trackMiniGameEvent(const char* eventName, const SocialCashbackMiniGame* miniGame);
void trackMiniGameEvent(const char* eventName, const SocialCashbackMiniGame* miniGame, int gameId);
/// The game as it is after the pick: its first pot is the one that was picked.
void trackMiniGame_PotSelection(const SocialCashbackMiniGame* miniGame);
void trackMiniGame_GameFinished(const SocialCashbackMiniGame* miniGame);

}  // namespace SocialCashbackTracking
