/*
 * Creates the games bundle on first use and refills that same object whenever a new one arrives,
 * so pointers to it stay valid. The lookups for single zones go through the bundle's top-level
 * zones and down into their sub-zones, and return null when nothing fits.
 */
#include "Classes/Model/Games/GamesModel.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"

GamesModel::GamesModel() = default;

GamesModel::~GamesModel() = default;

GamesBundle* GamesModel::getGamesBundle() {
    // A call that comes back here during init() finds the pointer set and gets the bundle before
    // its initialisation is complete.
    if (!gamesBundle) {
        gamesBundle = engine::autoreleased(new GamesBundle);  // first in place, since init() leads back here
        gamesBundle->init();
    }
    return gamesBundle;
}

void GamesModel::updateGamesBundle(GamesBundle* newBundle) {
    GamesBundle* held = getGamesBundle();
    // The strong pointer keeps the old configuration alive once the next line replaces it in the
    // bundle.
    const StrongPointer<GameConfigurationsBundle> previous = held->getGameConfigurationsBundle();
    held->setGameConfigurationsBundle(newBundle->getGameConfigurationsBundle());
    // The old values go over the new ones: a key held as 2 and delivered as 1 stays 2, while keys
    // that are new come in.
    held->updateGameConfigurationsBundle(previous);
    held->removeDuplicatedZones();

    held->setGameZones(newBundle->getGameZones());
    held->setRouletteBonusLotteries(newBundle->getRouletteBonusLotteries());
    held->setRouletteBonusMultipliers(newBundle->getRouletteBonusMultipliers());
    held->setProducts(newBundle->getProducts());
    held->setLoyaltyStatuses(newBundle->getLoyaltyStatuses());
    held->setProductCategories(newBundle->getProductCategories());
    held->setRankStatuses(newBundle->getRankStatuses());
    held->setHiddenGifts(newBundle->getHiddenGifts());
    held->setEconomyProfile(newBundle->getEconomyProfile());
    held->setDisplayPolicies(newBundle->getDisplayPolicies());
    // Comes after the new zones are set, so that lists filtered from the old ones aren't kept.
    held->getGameZoneFiltersCollection()->clearFilteredData();
    held->setCampaignDataManager(newBundle->getCampaignDataManager());
}

namespace {

// Depth first: a room is tested before its games, and its games before the next zone at the top
// level.
template <class Matches>
GameZone* findZone(const engine::Array* zones, Matches matches) {
    if (!zones)
        return nullptr;
    for (auto* zone : zones->all<GameZone>()) {
        if (matches(*zone))
            return zone;
        if (auto* game = findZone(zone->getSubZones(), matches))
            return game;
    }
    return nullptr;
}

}  // namespace

GameZone* GamesModel::getGameZoneWithZoneId(long long zoneId) {
    return findZone(getGamesBundle()->getGameZones(), [&](const GameZone& zone) { return zone.getZoneId() == zoneId; });
}

GameZone* GamesModel::getGameZoneWithName(const engine::String* name) {
    if (!name)
        return nullptr;
    return findZone(getGamesBundle()->getGameZones(),
                    [&](const GameZone& zone) { return zone.getName() && zone.getName()->isEqual(name); });
}

GameZone* GamesModel::getDefaultGameZone() {
    // Without game rules there is no default; a missing name gives null through
    // getGameZoneWithName().
    auto* policy = locator()->getGameRules();
    return policy ? getGameZoneWithName(policy->getGameNameDefault()) : nullptr;
}
