/*
 * Keeps a short list of zone ids, the latest first, in memory and writes it to the user defaults
 * as comma-separated text after each addition. init has to run first: until then additions are
 * dropped and the list of zones comes back empty. Ids become zones only when asked for, by a
 * search through the games bundle.
 */
#include "Classes/Model/Games/RecentGamesService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/UserDefault.h"

using engine::Array;
using engine::String;

static constexpr const char* storageKey = "RecentGamesKey";

void RecentGamesService::init() {
    recentIds = getRecentGameIds();
}

Array* RecentGamesService::getRecentGameIds() const {
    const String stored(engine::UserDefault::sharedUserDefault()->getStringForKey(storageKey));
    engine::log("str %s", stored.getCString());
    return StringUtils::splitString(&stored, ',');
}

void RecentGamesService::addRecentGameId(long zoneId) {
    constexpr unsigned most = 3;
    if (!recentIds)
        return;
    auto* id = String::create(std::to_string(zoneId));
    // Taking the id out before the length check means that reopening a listed game only moves it:
    // 7 added to 5,7,9 gives 7,5,9, and 9 isn't pushed out.
    while (recentIds->containsObject(id))
        recentIds->removeObject(id);
    if (recentIds->count() >= most)
        recentIds->removeLastObject();
    recentIds->insertObject(id, 0);
    saveRecentGameIds();
}

void RecentGamesService::saveRecentGameIds() const {
    engine::UserDefault::sharedUserDefault()->setStringForKey(storageKey,
                                                              StringUtils::joinString(recentIds, ",")->getText());
}

GameZone* RecentGamesService::getGameZoneById(long zoneId, const Array* zones) {
    if (!zones)
        return nullptr;
    for (auto* zone : zones->all<GameZone>()) {
        if (zone->getZoneId() == zoneId)
            return zone;
        // Goes depth first: a zone's sub-zones are searched before its next sibling, and a null
        // list ends the descent.
        if (auto* inside = getGameZoneById(zoneId, zone->getSubZones()))
            return inside;
    }
    return nullptr;
}

Array* RecentGamesService::getRecentGameZones() const {
    auto* zones = Array::create();
    const auto* all = locator()->getGamesModel()->getGamesBundle()->getGameZones();
    // Ids that match no zone are skipped here but stay in the stored list.
    if (recentIds)
        for (const auto* id : recentIds->all<String>())
            if (auto* zone = getGameZoneById(id->intValue(), all))
                zones->addObject(zone);
    return zones;
}

ClientLaunchTimestampManager::ClientLaunchTimestampManager() : timestamp(TimeUtils::getCurrentTime()) {}
