#pragma once

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/ZoneData.h"
#include "Classes/Utils/Text/JsonFields.h"

class HiddenGift;
class Product;

/// The catalogue: games, store and progression. Elements that are no objects are skipped.
class GamesBundleParser : public TextParser<GamesBundleParser, GamesBundle> {
public:
    using TextParser::parse;
    /// Null for null.
    static GamesBundle* parse(const engine::Dictionary* json);

    // Pieces, from the object that holds them. Lists are empty when they are missing, unless it says so.

    static GameConfigurationsBundle* parseGameConfigurationsBundle(const engine::Dictionary* json);
    /// Null for none.
    static engine::Array* parseGameZones(const engine::Dictionary* json) {
        return parseGameZonesListWithKey(json, "GameZones");
    }
    static engine::Array* parseGameZonesListWithKey(const engine::Dictionary* json, const char* key);
    static ZoneData* parseZoneData(const engine::Dictionary* zone);
    /// Null for none.
    static engine::Array* parseRouletteBonusLotteries(const engine::Dictionary* json);
    static engine::Array* parseRouletteBonusMultipliers(const engine::Dictionary* json) {
        return getArray(json, "RouletteBonusMultipliers");
    }
    static engine::Array* parseLotteriesList(const engine::Array* lotteries);
    static engine::Array* parseHiddenGifts(const GameConfigurationsBundle* configurations);
    static EconomyProfile* parseEconomyProfile(const engine::Dictionary* json);
    /// Null for none.
    static engine::Array* parseDisplayPolicies(const engine::Dictionary* json);

    static engine::Array* parseGameRanks(const engine::Dictionary* json);
    static engine::Array* parseLoyaltyStatuses(const engine::Dictionary* json);
    static engine::Array* parseRankStatuses(const engine::Dictionary* json);
    static engine::Array* parseProductCategories(const engine::Dictionary* json);
    static engine::Array* parseProducts(const engine::Dictionary* json);
    static Product* parseProduct(const engine::Dictionary* product);
    static Product* parseProduct(const char* text) { return parseProduct(jsonObjectFrom(text)); }
    static Product* parseProduct(const char* text, const char* key) {
        return parseProduct(getDictionary(jsonObjectFrom(text), key));
    }
};

/// What governs the bets on offer.
class EconomyProfileParser : public TextParser<EconomyProfileParser, EconomyProfile> {
public:
    using TextParser::parse;
    /// With its defaults alone for null.
    static EconomyProfile* parse(const engine::Dictionary* json);
    static engine::Array* numberArrayFromSemicolonSeparatedString(const engine::String* text);
};
