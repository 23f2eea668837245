#include "Classes/Features/Leaderboard/LeaderboardPopupLayer.h"

#include "Engine/Base/Unfinished.h"

LeaderboardPopupLayer* LeaderboardPopupLayer::create() {
    UNFINISHED("the popup of the leaderboards");
    return nullptr;
}
