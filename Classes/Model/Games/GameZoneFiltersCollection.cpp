/*
 * Makes the lobby's lists of games and keeps those that may be cached. The collection asks the
 * factory for a filter on first use; the filter calls its rule in the factory and stores the
 * result if caching is on. Most rules pick from the bundle's sorted zones and then apply an order
 * of their own. The rules read the bundle that the games model holds, so one must be there before
 * a list is asked for. Cached lists stay as they are until they are dropped.
 */
#include "Classes/Model/Games/GameZoneFiltersCollection.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;

// ---- One filter

GameZoneFilter* GameZoneFilter::create(Function* function, bool cachingEnabled) {
    return function ? engine::autoreleased(new GameZoneFilter(function, cachingEnabled)) : nullptr;
}

GameZoneFilter::GameZoneFilter(Function* function, bool cachingEnabled)
    : function(function), cachingEnabled(cachingEnabled) {}

Array* GameZoneFilter::getFilteredZones() {
    // The flag, not the pointer, says whether there is a result: a rule may give null for an empty
    // list, and that null is cached as well.
    if (!hasCachedResult) {
        const auto result = function->execute();
        Array* zones = result.hasValue() ? result.value() : nullptr;
        if (!cachingEnabled)
            return zones;
        cachedResult = zones;
        hasCachedResult = true;
    }
    // Callers get a copy, so adding, removing or sorting in their array leaves the cached one as
    // it was.
    return copied(cachedResult.getObject());
}

void GameZoneFilter::dropCachedResults() {
    hasCachedResult = false;
    cachedResult = nullptr;
}

// ---- The filters of a bundle

GameZoneFiltersCollection* GameZoneFiltersCollection::create() {
    auto* collection = new GameZoneFiltersCollection;
    return engine::created(collection, collection->init());
}

bool GameZoneFiltersCollection::init() {
    factory = engine::autoreleased(new GameZoneFiltersFactory);
    // Without a policy no status change is heard, and the coming-soon list then lasts until
    // clearFilteredData().
    if (auto* policy = locator()->getGameRules())
        policy->addListener(this);
    return true;
}

GameZoneFilter* GameZoneFiltersCollection::getFilter(GameZoneFilterType type) {
    // The lookup adds an empty entry for a new type. If the factory doesn't know the type, the
    // entry stays null, which is why clearFilteredData() tests each filter.
    auto& filter = filters[type];
    if (!filter)
        filter = factory->createFilter(type);
    return filter;
}

void GameZoneFiltersCollection::clearFilteredData() {
    for (const auto& [type, filter] : filters)
        if (filter)
            filter->dropCachedResults();
}

void GameZoneFiltersCollection::onGameZoneStatusChanged(const GameZone*, GameZoneStatus) {
    // Of the rules below, the coming-soon one is the one that asks the policy for a zone's status.
    // The list is just dropped here and made again on the next request.
    getFilter(GameZoneFilterType::ComingSoon)->dropCachedResults();
}

// ---- The rules

namespace {

GamesBundle* heldBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

const ZuvPlayer* activePlayer() {
    const auto* service = locator()->getActivePlayerService();
    return service ? service->getActivePlayer() : nullptr;
}

int orderOf(const GameZone* zone) {
    // A zone without data counts as order 0 and so comes before all positive orders.
    return zone->getZoneData() ? zone->getZoneData()->getOrderId() : 0;
}

/// Those of the zones that are `wanted`, in their order; null when there are none.
template <class Wanted>
Array* selected(const Array* zones, Wanted wanted) {
    auto* selection = Array::create();
    if (zones)
        for (auto* zone : zones->all<GameZone>())
            if (wanted(zone))
                selection->addObject(zone);
    return selection->isEmpty() ? nullptr : selection;
}

/// Sorts by an order of the list's own; a zone without one counts with its place in the lobby.
Array* sortedBy(const int& (ZoneData::*order)() const, Array* zones) {
    const auto keyOf = [order](const GameZone* zone) -> long long {
        // An own order of 3 goes before a zone that has none (-1) but stands at 7 in the lobby.
        // The keys are long long so that their difference below can't overflow as one of two ints
        // could.
        const int own = zone->getZoneData() ? (zone->getZoneData()->*order)() : -1;
        return own >= 0 ? own : orderOf(zone);
    };
    SortUtils::sort<GameZone>(zones, [&](const auto* one, const auto* two) { return keyOf(one) - keyOf(two); });
    return zones;
}

/// Exchanges, rather than inserts: zones of one order may change places.
void sortByExchange(Array* zones) {
    // Writing i + 1 < count keeps an empty list out, where count - 1 would wrap around. Ties can
    // swap: orders 2a, 2b, 1 become 1, 2b, 2a, because 1 trades places with 2a.
    for (std::size_t i = 0; i + 1 < zones->count(); ++i)
        for (std::size_t j = i + 1; j < zones->count(); ++j)
            if (orderOf(zones->at<GameZone>(j)) < orderOf(zones->at<GameZone>(i)))
                zones->exchangeObjectAtIndex(i, j);
}

/// A zone with a limit shows only among that many first ones.
void applyCountLimits(Array* zones) {
    for (std::size_t index = 0; index < zones->count();) {
        const auto* data = zones->at<GameZone>(index)->getZoneData();
        const int limit = data ? data->getCountLimit() : -1;
        // A limit of 2 keeps a zone at index 0 or 1 and removes it at index 2; 0 or less means no
        // limit. After a removal the next zone has moved to this index, so the index stays, and
        // later zones are measured by their new places.
        if (limit > 0 && static_cast<int>(index) >= limit)
            zones->removeObjectAtIndex(index);
        else
            ++index;
    }
}

/// Fills pages with icons: upright ones take a column, flat ones share one with a second below.
class PageLayout {
public:
    void add(GameZone* zone) {
        // The zones are shared with the bundle, and an earlier layout may have marked this one as
        // a second half.
        zone->setIsComplementary(false);
        const bool upright = zone->getIconType() == GameZone_IconType::Vertical;
        // A flat icon first goes below an earlier one and then takes no width. Upright icons in
        // between leave that place open.
        if (placeholderOpen && !upright && fillPlaceholder(zone))
            return;
        if (upright)
            filled = std::ceil(filled);
        const double width = upright ? 1.0 : 1.5;
        filled += width;
        // Three flat columns make exactly 4.5 and still fit, so such a page holds six games. After
        // an upright banner only two fit (1 + 1.5 + 1.5 = 4), since a third would reach 5.5 and
        // opens a new page. The first zone needs a page whatever its width.
        if (filled > pageWidth || pages->isEmpty()) {
            pages->addObject(Array::create());
            filled = width;
        }
        auto* page = static_cast<Array*>(pages->lastObject());
        page->addObject(zone);
        if (upright)
            return;
        // Reserves the lower half of the column for the next flat icon; if none follows, the
        // placeholder stays in the list as an empty place.
        auto* placeholder = GameZone::createZeroGame();
        placeholder->setIsComplementary(true);
        page->addObject(placeholder);
        placeholderOpen = true;
    }

    Array* getPages() const { return pages; }

private:
    static constexpr double pageWidth = 4.5;

    bool fillPlaceholder(GameZone* zone) {
        // The search has to run from the back: the banner at the front of the first page has id 0
        // too and would otherwise be replaced.
        for (std::size_t p = pages->count(); p-- > 0;) {
            auto* page = pages->at<Array>(p);
            for (std::size_t i = page->count(); i-- > 0;) {
                if (page->at<GameZone>(i)->getZoneId() > 0)
                    continue;
                page->replaceObjectAtIndex(i, zone);
                zone->setIsComplementary(true);
                placeholderOpen = false;
                return true;
            }
        }
        return false;
    }

    StrongPointer<Array> pages = Array::create();
    double filled = 0;
    bool placeholderOpen = false;
};

}  // namespace

GameZoneFilter* GameZoneFiltersFactory::createFilter(GameZoneFilterType type) {
    struct Rule {
        Array* (GameZoneFiltersFactory::*filter)();
        // An uncached rule runs again on every request, so its list follows changes without anyone
        // dropping it.
        bool cached;
    };
    using Self = GameZoneFiltersFactory;
    static constexpr Rule rules[] = {
        // in the order of the types
        {&Self::filterAll, true},
        {&Self::filterSorted, true},
        {&Self::filterSortedByPages, true},
        {&Self::filterVideoSlots, true},
        {&Self::filterClassicSlots, true},
        {&Self::filterFavourite, false},
        {&Self::filterNew, true},
        {&Self::filterComingSoon, true},
        {&Self::filterFeatured, true},
        {&Self::filterRequiresPremium, false},
        {&Self::filterPremiumGranted, false},
    };
    // The type's number picks the row, so a new type needs its row at the same position. A type
    // past the last row gives null.
    const auto index = static_cast<std::size_t>(type);
    if (index >= std::size(rules))
        return nullptr;
    return GameZoneFilter::create(makeDelegate(this, rules[index].filter, DELEGATE_DESCRIPTION(filter)),
                                  rules[index].cached);
}

Array* GameZoneFiltersFactory::getSortedZones() {
    return heldBundle()->getSortedGamesZones();
}

Array* GameZoneFiltersFactory::filterAll() {
    return heldBundle()->getGameZones();
}

Array* GameZoneFiltersFactory::filterSorted() {
    const auto* player = activePlayer();
    // Either flag, the player's or the one in the game data, shows games whose icon is hidden.
    // With no active player they stay out.
    const bool showsHidden =
        player && (player->getIsDeveloper() || (player->getGameData() && player->getGameData()->getIsDeveloper()));
    auto* sorted = Array::create();
    const auto* topLevel = heldBundle()->getGameZones();
    for (const auto* room : topLevel ? topLevel->all<GameZone>() : std::vector<GameZone*>()) {
        // Only games inside rooms are collected; a top-level zone that isn't a room is passed
        // over.
        if (!room->isRoom())
            continue;
        for (auto* game : room->getSubZones()->all<GameZone>()) {
            const auto* data = game->getZoneData();
            if (data && !data->getIsGameIconVisible() && !showsHidden)
                continue;
            // Inserts before the first zone with a higher order or without data, and otherwise at
            // the end. Orders 5, 2, 5 give 2, 5, 5 with the equal ones in order of arrival.
            std::size_t place = sorted->count();
            for (std::size_t index = 0; data && index < sorted->count(); ++index) {
                const auto* other = sorted->at<GameZone>(index)->getZoneData();
                if (!other || other->getOrderId() > data->getOrderId()) {
                    place = index;
                    break;
                }
            }
            sorted->insertObject(game, place);
        }
    }
    // The duplicates arrive at the end regardless of order, so everything is sorted once more.
    // Limits come last because they depend on the final places.
    sorted->addObjectsFromArray(heldBundle()->getDuplicatedZones());
    sortByExchange(sorted);
    applyCountLimits(sorted);
    return sorted;
}

Array* GameZoneFiltersFactory::filterSortedByPages() {
    auto* banner = GameZone::createZeroGame();
    banner->setName(engine::String::create("Banner"));
    // The icon type is read from the zone data; without it the banner would count as horizontal,
    // the default, and get a placeholder below it.
    banner->setZoneData(ZoneData::create());
    banner->getZoneData()->setIconType(engine::String::create("Vertical"));

    PageLayout layout;
    // The banner must be added first to take the first column of the first page.
    layout.add(banner);
    for (auto* zone : getSortedZones()->all<GameZone>())
        layout.add(zone);
    return layout.getPages();
}

Array* GameZoneFiltersFactory::filterVideoSlots() {
    return selected(getSortedZones(), [](const GameZone* zone) { return zone->getCategoryId() == 1; });
}

Array* GameZoneFiltersFactory::filterClassicSlots() {
    return selected(getSortedZones(), [](const GameZone* zone) { return zone->getCategoryId() == 6; });
}

Array* GameZoneFiltersFactory::filterNew() {
    return sortedBy(&ZoneData::getNewGameOrder, selected(getSortedZones(), [](const GameZone* zone) {
        return zone->getZoneData() && zone->getZoneData()->getIsNew();
    }));
}

Array* GameZoneFiltersFactory::filterComingSoon() {
    auto* policy = locator()->getGameRules();
    return sortedBy(&ZoneData::getComingSoonGameOrder, selected(getSortedZones(), [&](const GameZone* zone) {
        // Without a policy no zone is selected, and the result is null.
        return policy && policy->isGameComingSoon(zone);
    }));
}

Array* GameZoneFiltersFactory::filterFeatured() {
    const auto* player = activePlayer();
    // Without a player the rank is 0. As the list is cached, a risen rank shows in it only after
    // the cached result is dropped.
    const int rank = player ? player->getRankNumber() : 0;
    return sortedBy(&ZoneData::getFeaturedGameOrder, selected(getSortedZones(), [&](const GameZone* zone) {
        const int from = zone->getZoneData() ? zone->getZoneData()->getFeatured() : -1;
        // At rank 10 a zone featured from 5 is in, one from 12 is out, and -1 is never featured.
        return from >= 0 && from <= rank;
    }));
}

Array* GameZoneFiltersFactory::filterRequiresPremium() {
    return sortedBy(&ZoneData::getPremiumGameOrder,
                    selected(getSortedZones(), [](const GameZone* zone) { return zone->isPremiumGame(); }));
}

Array* GameZoneFiltersFactory::filterPremiumGranted() {
    // Narrows the list of premium games and so keeps its order. That list is null when there are
    // no premium games, which selected() accepts and answers with null.
    const auto* premium = heldBundle()
                              ->getGameZoneFiltersCollection()
                              ->getFilter(GameZoneFilterType::RequiresPremium)
                              ->getFilteredZones();
    return selected(premium, [](const GameZone* zone) {
        return zone->getZoneData() && zone->getZoneData()->getPremiumAccessGranted();
    });
}
