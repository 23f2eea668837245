#pragma once

#include "Classes/Model/Games/GameConfigurationsBundle.h"
#include "Classes/Model/Games/GameZoneFiltersCollection.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/EconomyProfile.h"

class EventMessage;
class GameRank;
class GameZone;
class LoyaltyStatus;
class Product;
class ProductCategory;
class RankStatus;

/// What the lobby and the store know of the catalogue: games, products, tiers and the server's settings.
///
/// The games model holds one bundle for the whole process and copies each new one into it.
class GamesBundle : public GameEntity, public EventMessagesRelayListener {
public:
    SIMPLE_CREATE(GamesBundle)
    GamesBundle();
    /// For the bundle that stays: it listens to event messages.
    bool init() override;

    // ---- Zones

    /// Every game, those of a room in the room's place.
    engine::Array* getPlainGameZonesList() const;
    engine::Array* getSortedGamesZones() const;
    /// An array of zones for each page of the lobby.
    engine::Array* getSortedGamesZonesByPages() const;
    /// The number of those pages.
    unsigned getRoomsNumber() const;
    GameZoneFiltersCollection* getGameZoneFiltersCollection() const { return filters; }

    static GameZone* gameZoneByZoneId(const engine::Array* zones, long long zoneId, bool duplicate);
    void insertDuplicatedZone(GameZone* zone);
    void removeDuplicatedZones();

    // ---- Event messages feature games, move them and change their icons

    void updateGameZonesWithEventMessages(const engine::Array* messages);
    void updateGameZonesWithDynamicLobbyMessage(const engine::Array* zones, const EventMessage* message);
    static void updateGameZoneIsFeaturedWithDictionary(GameZone* zone, const engine::Dictionary* changes);
    static void updateGameZoneWithDictionary(GameZone* zone, const engine::Dictionary* changes);
    void onEventMessagesArrived(ZuvPlayer* player, engine::Array* messages) override;
    void onEventMessagesExpired(ZuvPlayer* player, engine::Array* messages) override;

    // ---- Player updates bring newer tables

    /// A new rank replaces the one of its name.
    void updateGameRanks(const engine::Array* ranks);
    void updateGameConfigurationsBundle(const GameConfigurationsBundle* configurations);

    // ---- Levels and tiers

    GameRank* getGameRankByUserLevel(int level) const;
    /// How much of the experience for the next level the player has, in percent up to 100; 0 when that isn't known.
    double getLevelProgress(const ZuvPlayer* player) const;
    RankStatus* findCurrentRankStatus() const;
    /// The last status that the player's level has reached.
    RankStatus* findRankStatusForLevel() const;
    LoyaltyStatus* getLoyaltyStatusForActivePlayer() const;
    LoyaltyStatus* getNextLoyaltyStatusForActivePlayer() const;
    LoyaltyStatus* getLoyaltyStatusById(int id) const;
    LoyaltyStatus* getLoyaltyStatus(const Product* product) const;
    LoyaltyStatus* getNextLoyaltyStatus(const Product* product) const;

    // ---- Store

    ProductCategory* getProductCategoryById(int typeId) const;
    /// The category's products; where there are templates, only what they generate.
    engine::Array* getProductsForCategory(int category) const { return generateProductsForCategory(category); }
    engine::Array* generateProductsForCategory(int category) const;
    /// A template gives a new product each time.
    Product* getProductById(long long id) const;
    Product* getBaseProduct(const Product* product) const;
    /// The template with the prices and marks for the active player.
    Product* generateProduct(const Product* pattern) const;
    void setIsRecommended(Product* product, int loyaltyStatusId) const;
    void setIsActive(Product* product, int loyaltyStatusId) const;

    ENTITY_OBJECT(::GameConfigurationsBundle, GameConfigurationsBundle)
    ENTITY_OBJECT(engine::Array, GameZones)  // the top level; a zone with sub-zones is a room
    PLAIN_OBJECT(engine::Array, GameRanks)
    ENTITY_OBJECT(engine::Array, RouletteBonusLotteries)
    ENTITY_OBJECT(engine::Array, RouletteBonusMultipliers)
    ENTITY_OBJECT(engine::Array, Products)
    ENTITY_OBJECT(engine::Array, LoyaltyStatuses)  // the lowest tier first
    ENTITY_OBJECT(engine::Array, ProductCategories)
    ENTITY_OBJECT(engine::Array, RankStatuses)     // by ascending level
    ENTITY_OBJECT(engine::Array, DuplicatedZones)  // zones that the lobby shows a second time
    ENTITY_OBJECT(engine::Array, HiddenGifts)
    ENTITY_OBJECT(::EconomyProfile, EconomyProfile)
    ENTITY_OBJECT(engine::Array, DisplayPolicies)
    PLAIN_OBJECT(::CampaignDataManager, CampaignDataManager)

private:
    /// In FeaturedChallengeGames.cpp.
    void featureChallengeGames(const engine::Array* zones, const engine::Array* messages);

    StrongPointer<GameZoneFiltersCollection> filters;
};
