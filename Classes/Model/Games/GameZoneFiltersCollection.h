#pragma once

#include <map>

#include "Classes/Model/Games/GameRulePolicyListener.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"

namespace engine {
class Array;
}

/// The lists of games that the lobby shows.
enum class GameZoneFilterType {
    All,
    Sorted,
    SortedByPages,
    VideoSlots,
    ClassicSlots,
    Favourite,
    New,
    ComingSoon,
    Featured,
    RequiresPremium,
    PremiumGranted,
};

/// One list: the rule that makes it and, where caching is on, its last result.
class GameZoneFilter : public engine::Object {
public:
    using Function = AbstractDelegate0<engine::Array*>;

    /// Null without a function.
    static GameZoneFilter* create(Function* function, bool cachingEnabled);

    /// A new array each time; null when the rule found nothing and says so.
    engine::Array* getFilteredZones();
    void dropCachedResults();

private:
    GameZoneFilter(Function* function, bool cachingEnabled);

    StrongPointer<Function> function;
    StrongPointer<engine::Array> cachedResult;
    bool cachingEnabled;
    bool hasCachedResult = false;
};

/// Makes the filters. The rules read the bundle that the games model holds.
class GameZoneFiltersFactory : public engine::Object {
public:
    /// Null for a type that isn't known.
    GameZoneFilter* createFilter(GameZoneFilterType type);

private:
    engine::Array* filterAll();
    engine::Array* filterSorted();
    engine::Array* filterSortedByPages();
    engine::Array* filterVideoSlots();
    engine::Array* filterClassicSlots();
    engine::Array* filterFavourite();  // in FavouriteGamesService.cpp
    engine::Array* filterNew();
    engine::Array* filterComingSoon();
    engine::Array* filterFeatured();
    engine::Array* filterRequiresPremium();
    engine::Array* filterPremiumGranted();

    static engine::Array* getSortedZones();
};

/// The filters of one games bundle, made on demand and kept.
class GameZoneFiltersCollection : public engine::Object, public GameRulePolicyListener {
public:
    static GameZoneFiltersCollection* create();
    bool init();

    GameZoneFilter* getFilter(GameZoneFilterType type);
    /// Everything is computed anew when it is asked for.
    void clearFilteredData();
    void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) override;

private:
    std::map<GameZoneFilterType, StrongPointer<GameZoneFilter>> filters;
    StrongPointer<GameZoneFiltersFactory> factory;
};
