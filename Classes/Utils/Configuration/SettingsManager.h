#pragma once

#include <cstdint>

#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

/// What the game keeps between launches. Every change is stored at once. Texts are never null, apart from the version
/// of the games' data, and null stores an empty one.
class SettingsManager {
public:
    using Text = engine::String;

    // ---- The player's choices

    static bool areSoundsEnabled() { return read("allowSoundsKey", true); }
    static void setSoundsEnabled(bool enabled) { write("allowSoundsKey", enabled); }
    static bool areNotificationsEnabled() { return read("allowNotificationsKey", true); }
    static void setNotificationsEnabled(bool enabled) { write("allowNotificationsKey", enabled); }
    static bool isFastPlayEnabled(bool missing) { return read("fastPlayEnabled", missing); }
    static void setFastPlayEnabled(bool enabled) { write("fastPlayEnabled", enabled); }
    static bool getTournamentShareSelection() { return read("kTournamentShareSelection", true); }
    static void setTournamentShareSelection(bool share) { write("kTournamentShareSelection", share); }

    // ---- Launches and sessions

    static int getNumberOfLaunches() { return read("kNumberOfLaunchesKey", 0); }
    static void appLaunched() { increment("kNumberOfLaunchesKey", 0); }
    /// True during the first launch after the installation, once the launch has been marked.
    static bool isLaunchedFirstTime() { return launchedFirstTime; }
    static void setLaunchedFirstTime(bool firstTime);
    static bool isFirstSession() { return read("kIsFirstSessionKey", true); }
    static void setFirstSession(bool first) { write("kIsFirstSessionKey", first); }
    static int getFirstSessionTime() { return read("kFirstSessionTimeKey", 0); }
    static void setFirstSessionTime(int time) { write("kFirstSessionTimeKey", time); }
    static int getFirstSessionRank() { return read("kFirstSessionRankKey", 0); }
    static void setFirstSessionRank(int rank) { write("kFirstSessionRankKey", rank); }
    static std::int64_t getEnginePartLaunchTimestamp() { return readLarge("kEngineLaunchTimeKey"); }
    static void setEnginePartLaunchTimestamp(std::int64_t time) { writeLarge("kEngineLaunchTimeKey", time); }
    static Text* getAppVersion() { return readText("kAppVersionKey"); }
    static void storeAppVersion(const Text* version) { write("kAppVersionKey", version); }

    // ---- What the player has done or seen

    static bool hasUserPlayedDefaultGame() { return read("kPlayDadadoKey", false); }
    static void playDefaultGame() { write("kPlayDadadoKey", true); }
    static bool hasUserOpenedDefaultGame() { return read("kOpenDadadoKey", false); }
    static void openDefaultGame() { write("kOpenDadadoKey", true); }
    static bool hasShownFacebookBragPopup() { return read("kShownFacebookBragPopupKey", false); }
    static void shownFacebookBragPopup() { write("kShownFacebookBragPopupKey", true); }
    static bool isRateUsPopupAllowed() { return read("kRateUsPopupAllowedKey", true); }
    static bool hasUserRatedApp() { return read("kUserHasRatedAppKey", false); }
    static void denyRateUsPopup(bool rated);
    static bool hasUserPassedAgeGateCheck() { return read("kAgeGateKey", false); }
    static void userHasPassedAgeGateCheck() { write("kAgeGateKey", true); }
    static bool getNeedsToDisplayFirstTimeLevelStatusInLobby() { return read("kDisplayFirstTimeLevelStatus", true); }
    static void setNeedsToDisplayFirstTimeLevelStatusInLobby(bool needs) {
        write("kDisplayFirstTimeLevelStatus", needs);
    }
    static bool getPunchWelcomeRaffle() { return read("kWelcomeSessionKey", true); }
    static void setPunchWelcomeRaffle(bool welcome) { write("kWelcomeSessionKey", welcome); }
    /// Until the program ends.
    static bool isBoosterMaskShown() { return boosterMaskShown; }
    static void setBoosterMaskShown(bool shown) { boosterMaskShown = shown; }

    // ---- The social network

    static bool isUserConnectedToFacebook() { return read("kUserConnectedKey", false); }
    static Text* getUserId() { return readText("fbUserId"); }
    /// From the protected storage.
    static Text* getAccessToken();
    static void setUserConnectedToFacebook(bool connected, const Text* userId, const Text* accessToken);
    static bool isLoggedInUnderFacebookFirstTime() { return read("kFacebookFirstLogInKey", true); }
    static void setLoggedInUnderFacebookFirstTime(bool firstTime) { write("kFacebookFirstLogInKey", firstTime); }
    /// At its end as long as no offer to connect was shown.
    static int getLaunchesSinceLastFBConnectDialog() { return read(launchesSinceConnectDialog, never); }
    static void setLaunchesSinceLastFBConnectDialog(int launches) { write(launchesSinceConnectDialog, launches); }
    static void incrementLaunchesSinceLastFBConnectDialog() { increment(launchesSinceConnectDialog, never); }
    static engine::Array* getInvitedFriends();
    static void setInvitedFriends(engine::Array* friends);

    // ---- Accounts on other devices

    static Text* getRestoredSCNMemberKey() { return readText("kRestoredSCNMemberKey"); }
    static void setRestoredSCNMemberKey(const Text* key) { write("kRestoredSCNMemberKey", key); }
    static Text* getRestoredUserId() { return readText("kRestoredUserIdKey"); }
    static void setRestoredUserId(const Text* id) { write("kRestoredUserIdKey", id); }
    static Text* getMvGDeviceId() { return readText("kMvGDeviceIdKey"); }
    static void setMvGDeviceId(const Text* id) { write("kMvGDeviceIdKey", id); }
    static std::int64_t getSavedStoreId() { return readLarge("kSavedStoreIdKey"); }
    static void setSavedStoreId(std::int64_t id) { writeLarge("kSavedStoreIdKey", id); }
    /// The locked one that the player has asked for last; 0 for none.
    static std::int64_t getWantedPremiumGame() { return readLarge("kWantedPremiumGameKey"); }
    static void setWantedPremiumGame(std::int64_t zoneId) { writeLarge("kWantedPremiumGameKey", zoneId); }

    // ---- Versions of what was downloaded

    /// Null when there is none.
    static Text* getDataDictionaryCachedVersion();
    static void setDataDictionaryCachedVersion(const Text* version) { write("kGamesBundleVersionKey", version); }
    static Text* getCampaignStatusCachedVersionJson() { return readText("kCampaignStatusVersionKey"); }
    static void setCampaignStatusCachedVersion(const Text* json) { write("kCampaignStatusVersionKey", json); }
    static Text* getCampaignLobbyIndicatorCachedVersionJson() { return readText("kCampaignLobbyIndicatorVersionKey"); }
    static void setCampaignLobbyIndicatorCachedVersion(const Text* json) {
        write("kCampaignLobbyIndicatorVersionKey", json);
    }
    static Text* getCampaignInGameIndicatorCachedVersionJson() {
        return readText("kCampaignInGameIndicatorVersionKey");
    }
    static void setCampaignInGameIndicatorCachedVersion(const Text* json) {
        write("kCampaignInGameIndicatorVersionKey", json);
    }
    static double getVisualsVersionForResourceName(const Text* name);
    static void saveVisualsVersionForResourceName(double version, const Text* name);
    static Text* getAltLoaderName() { return readText("kAltLoaderNameKey"); }
    static void setAltLoaderName(const Text* name) { write("kAltLoaderNameKey", name); }
    /// When the game's files were removed, in seconds since 1970; 0 for never.
    static double getGameRemovalTimestamp(int gameId);
    static void saveGameRemovalTimestamp(int gameId);

    // The inset is none on the devices that this library runs on.
    static engine::Rect getDeviceInset() { return {}; }
    static void setDeviceInset(const engine::Rect&) {}

private:
    static constexpr const char* launchesSinceConnectDialog = "LaunchesSinceLastFBConnectDialog";
    static constexpr int never = INT32_MAX;

    static bool read(const char* key, bool missing);
    static int read(const char* key, int missing);
    static std::int64_t readLarge(const char* key);
    static Text* readText(const char* key);
    static void write(const char* key, bool value);
    static void write(const char* key, int value);
    static void writeLarge(const char* key, std::int64_t value);
    static void write(const char* key, const Text* value);
    static void increment(const char* key, int missing);

    static inline bool launchedFirstTime = false;
    static inline bool boosterMaskShown = false;
};
