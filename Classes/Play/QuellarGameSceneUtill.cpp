/*
 * Answers what a level brings by going through the plain list of game zones, and reads two
 * settings to tell whether a level-up is boosted. Nothing is kept between calls, so the answers
 * follow the models and the rule policy as they stand at that moment.
 */
#include "Classes/Play/QuellarGameSceneUtill.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"

static std::vector<GameZone*> allGames() {
    const auto* games = locator()->getGamesModel()->getGamesBundle()->getPlainGameZonesList();
    return games ? games->all<GameZone>() : std::vector<GameZone*>();
}

GameZone* QuellarGameSceneUtill::getUnlockedGameZoneForRank(int level) {
    for (auto* zone : allGames())
        if (zone->getActualMinRank() == level && locator()->getGameRulePolicy()->isGameAvailable(zone))
            return zone;
    return nullptr;
}

GameZone* QuellarGameSceneUtill::getNextUnlockedGameZoneForRank(int level) {
    GameZone* next = nullptr;
    // Ties go to the zone that comes first in the list, since a later one has to have a strictly
    // lower rank to replace it.
    for (auto* zone : allGames())
        if (zone->getActualMinRank() > level && (!next || zone->getActualMinRank() < next->getActualMinRank()) &&
            locator()->getGameRulePolicy()->isGameLocked(zone))
            next = zone;
    return next;
}

bool QuellarGameSceneUtill::isLevelUpBoosted(const GameRank* rank) {
    const auto* settings = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    if (!settings || !rank || !rank->getRank() || settings->getDouble("LevelUpBoostMultiplier", 0) <= 1)
        return false;
    const int cycle = settings->getInt("LevelUpBoostMod", 0);
    // With a LevelUpBoostMod of 5, ranks 5, 10 and 15 are boosted. The check for 1 comes first, so
    // a setting of 0 doesn't reach the modulo.
    return cycle >= 1 && rank->getRank()->intValue() % cycle == 0;
}
