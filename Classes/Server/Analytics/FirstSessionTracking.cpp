/*
 * Sends the "first_session" events, one field at a time, as long as the settings say that this is
 * the first session. Opened games are turned into steps by progressForGame, and trackProgress
 * sends those up to the last one. Time and rank go through the settings: saveTrackSession has to
 * run before trackSessionTime and trackRank, which read what it stored.
 */
#include "Classes/Server/Analytics/FirstSessionTracking.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"

namespace FirstSessionTracking {

constexpr int firstGameStep = 3;
constexpr int lastStep = 5;

static void track(const char* key, int value) {
    if (!isFirstSession())
        return;
    TextFields fields;
    fields.add(key, value);
    locator()->getVizidTracker()->trackEvent("first_session", fields);
}

void setFirstSession(bool first) {
    SettingsManager::setFirstSession(first);
}

bool isFirstSession() {
    return SettingsManager::isFirstSession();
}

/// Kept with the services, as long as the application runs.
struct OpenedGames : engine::Object {
    std::vector<int> ids;
};

// Each call with a new game also records it, so asking changes the next answer. The first game
// gives 3 - 1 + 1 = 3, the second 4, the third 5, and from the fourth on the minimum holds it at
// 6, which trackProgress doesn't send.
int progressForGame(int gameId) {
    std::vector<int>& openedGames = LazyService<OpenedGames>::construct()->ids;
    if (std::find(openedGames.begin(), openedGames.end(), gameId) != openedGames.end())
        return lastStep + 1;
    openedGames.push_back(gameId);
    return std::min(firstGameStep - 1 + static_cast<int>(openedGames.size()), lastStep + 1);
}

void trackProgress(int progress) {
    if (progress <= lastStep)
        track("Progress", progress);
}

void saveTrackSession() {
    if (!isFirstSession())
        return;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const double start = locator()->getLobbyEngine()->getAuthorizationTimestamp();
    // The time counts from the authorization, not from the launch, and the cast drops the
    // fraction.
    SettingsManager::setFirstSessionTime(static_cast<int>(TimeUtils::getCurrentTime() - start));
    SettingsManager::setFirstSessionRank(player ? player->getRankNumber() : 1);
}

void trackSessionTime() {
    track("ClientSessionDuration", SettingsManager::getFirstSessionTime());
}

void trackRank() {
    track("Rank", SettingsManager::getFirstSessionRank());
}

}  // namespace FirstSessionTracking
