/*
 * Maintains the catalogue of games, tiers and products and adapts it to the active player. Event
 * messages reach the bundle through the relay it joins in init(); they are applied straight to the
 * zone objects of the catalogue, and extra copies of zones go to a separate array of duplicates.
 * Player updates merge newer ranks and configuration values into the tables already held. The tier
 * lookups start from the active player, and the store code uses them to turn product templates
 * into priced copies. The lookups return null or an empty array where a table or the player is
 * missing.
 */
#include "Classes/Model/Games/GamesBundle.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Product.h"
#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::String;

namespace {

// Null both when there is no service and when the service has no player; the tier lookups below
// test for it.
const ZuvPlayer* activePlayer() {
    const auto* service = locator()->getActivePlayerService();
    return service ? service->getActivePlayer() : nullptr;
}

/// The first T of the array that `matches`, or null.
template <class T, class Matches>
T* findIn(const Array* array, Matches matches) {
    // Elements of another type are skipped, since dynamic_cast gives null for them, and a missing
    // array counts as an empty one. With several matches the order of the array decides.
    if (array)
        for (engine::Object* element : *array)
            if (auto* entity = dynamic_cast<T*>(element); entity && matches(*entity))
                return entity;
    return nullptr;
}

}  // namespace

GamesBundle::GamesBundle() : filters(GameZoneFiltersCollection::create()) {}

bool GamesBundle::init() {
    setGameRanks(Array::create());
    setDuplicatedZones(Array::create());
    setGameConfigurationsBundle(::GameConfigurationsBundle::create());
    // Without a relay the bundle still initialises, but it isn't registered for event messages.
    if (auto* relay = locator()->getEventMessagesRelay())
        relay->addListener(this);
    return true;
}

// ---- Zones

Array* GamesBundle::getPlainGameZonesList() const {
    // The array is new for each call, but the zones in it are the catalogue's own objects, so
    // whatever the event messages set on them changes the catalogue. With A, a room of B and C,
    // then D at the top level the result is A, B, C, D. Only one level is opened: a room within a
    // room is left out.
    auto* plain = Array::create();
    if (!getGameZones())
        return plain;
    for (auto* zone : getGameZones()->all<GameZone>()) {
        if (!zone->isRoom()) {
            plain->addObject(zone);
            continue;
        }
        for (auto* game : zone->getSubZones()->all<GameZone>())
            if (!game->isRoom())
                plain->addObject(game);
    }
    return plain;
}

Array* GamesBundle::getSortedGamesZones() const {
    return filters->getFilter(GameZoneFilterType::Sorted)->getFilteredZones();
}

Array* GamesBundle::getSortedGamesZonesByPages() const {
    return filters->getFilter(GameZoneFilterType::SortedByPages)->getFilteredZones();
}

unsigned GamesBundle::getRoomsNumber() const {
    return getSortedGamesZonesByPages()->count();
}

// A zone without data matches neither value of `duplicate`, so whoever gets a zone from here can
// rely on its data being there.
GameZone* GamesBundle::gameZoneByZoneId(const Array* zones, long long zoneId, bool duplicate) {
    return findIn<GameZone>(zones, [&](const GameZone& zone) {
        return zone.getZoneId() == zoneId && zone.getZoneData() && zone.getZoneData()->getIsDuplicate() == duplicate;
    });
}

void GamesBundle::insertDuplicatedZone(GameZone* zone) {
    if (getDuplicatedZones())
        getDuplicatedZones()->addObject(zone);
}

void GamesBundle::removeDuplicatedZones() {
    if (getDuplicatedZones())
        getDuplicatedZones()->removeAllObjects();
}

// ---- Event messages

void GamesBundle::updateGameZonesWithEventMessages(const Array* messages) {
    // Sorts the messages by what they do, then applies them in a fixed order: game banners,
    // featuring of all games, lobby changes, challenge games. Later steps build on the marks that
    // earlier ones left on the zones.
    if (!messages)
        return;
    std::vector<const EventMessageData*> gameBanners;
    std::vector<const EventMessageData*> allGamesFeatured;
    std::vector<const EventMessage*> lobbyMessages;
    for (const auto* message : messages->all<EventMessage>()) {
        const auto* data = message->getData();
        if (!data)
            continue;
        // One message can land in several of the lists, as the three tests don't exclude each
        // other.
        const auto* action = data->getBanner() ? data->getBanner()->getActionType() : nullptr;
        if (action && action->getText() == "Game")
            gameBanners.push_back(data);
        if (message->isDynamicLobby())
            lobbyMessages.push_back(message);
        if (data->areGamesFeatured())
            allGamesFeatured.push_back(data);
    }

    const auto* zones = getPlainGameZonesList();
    for (auto* zone : zones->all<GameZone>()) {
        // The marks are cleared only when some banner features games; the banners then decide anew
        // which zones have one. Without such a banner the earlier marks stay.
        if (!gameBanners.empty())
            zone->setFeatured(false);
        // If two banners feature the same game, the one that comes first in the messages sets its
        // rank.
        const auto banner = std::find_if(gameBanners.begin(), gameBanners.end(),
                                         [&](const auto* data) { return data->isFeaturedForGame(zone->getZoneId()); });
        if (banner != gameBanners.end()) {
            zone->setFeatured(true);
            zone->setMinFeaturedRank((*banner)->getMinFeaturedRankForGame(zone->getZoneId()));
        }
        for (const auto* data : allGamesFeatured) {
            const int rank = data->getAllGamesFeatured();
            // The lowest rank wins among the offers, but the old rank counts only while the zone
            // is featured. A zone featured from 20 meets an offer for all games from 10 and gets
            // 10; one that isn't featured takes 10 whatever rank it still holds. The mark must
            // therefore be set after this line, not before.
            zone->setMinFeaturedRank(zone->getFeatured() ? std::min(zone->getMinFeaturedRank(), rank) : rank);
            zone->setFeatured(true);
        }
    }
    for (const auto* message : lobbyMessages)
        updateGameZonesWithDynamicLobbyMessage(zones, message);
    featureChallengeGames(zones, messages);
}

namespace {

/// The same messages come with every update of the player: the latest copy of a zone for a place replaces those before.
void removeOlderCopies(Array* duplicates, const GameZone* latest) {
    // Two copies stand for the same place when both zone id and OrderId agree. Zone 7 at order 3
    // and zone 7 at order 9 can thus both stay, while a second zone 7 at order 3 drives out the
    // first. `latest` must have zone data, and its OrderId must be final by now.
    if (!duplicates)
        return;
    // Runs from the end, so that a removal doesn't shift the elements still to be visited. The
    // test comes before the decrement takes effect, which keeps the unsigned index from wrapping
    // in the body, even for an empty array.
    for (std::size_t index = duplicates->count(); index-- > 0;) {
        const auto* zone = duplicates->at<GameZone>(index);
        if (zone != latest && zone->getZoneId() == latest->getZoneId() && zone->getZoneData() &&
            zone->getZoneData()->getOrderId() == latest->getZoneData()->getOrderId())
            duplicates->removeObjectAtIndex(index);
    }
}

}  // namespace

// Each entry names a zone by ZoneId and either changes that zone or puts a changed copy of it
// among the duplicates. Entries without an id, or with one that `zones` doesn't have, are skipped,
// and the rest still apply.
void GamesBundle::updateGameZonesWithDynamicLobbyMessage(const Array* zones, const EventMessage* message) {
    const auto* changes =
        zones && message && message->getData() ? message->getData()->getGameZonesUpdateInfo() : nullptr;
    if (!changes)
        return;
    for (const auto* entry : changes->all<Dictionary>()) {
        const auto* zoneId = entry->get<CCNumber>("ZoneId");
        GameZone* primary = zoneId ? gameZoneByZoneId(zones, zoneId->getLongLongValue(), false) : nullptr;
        if (!primary)
            continue;
        const auto* isDuplicate = entry->get<engine::Boolean>("IsDuplicate");
        // A missing IsDuplicate means the same as false: the zone itself is changed.
        if (!isDuplicate || !isDuplicate->getValue()) {
            updateGameZoneIsFeaturedWithDictionary(primary, entry);
            updateGameZoneWithDictionary(primary, entry);
            continue;
        }
        // The entry's changes go to a copy, so the primary zone keeps its own place and icons.
        auto* duplicate = copied(primary);
        // Cleared before the entry is applied, so that an entry with its own IsNew can still set
        // it again.
        duplicate->getZoneData()->setIsNew(false);
        insertDuplicatedZone(duplicate);
        updateGameZoneIsFeaturedWithDictionary(duplicate, entry);
        // The primary zone shares the featured mark and rank worked out for the copy, so both
        // places in the lobby agree on them.
        primary->setFeatured(duplicate->getFeatured());
        primary->setMinFeaturedRank(duplicate->getMinFeaturedRank());
        updateGameZoneWithDictionary(duplicate, entry);
        // Has to follow the update above, which may give the copy its OrderId; compared earlier,
        // the copy would still carry the order it took from the primary zone.
        removeOlderCopies(getDuplicatedZones(), duplicate);
    }
}

// The number under IsFeatured is a rank, not a switch; FeaturedFrom is read only when IsFeatured
// is absent. With neither, the zone is left as it is, so an entry can't remove a mark here.
void GamesBundle::updateGameZoneIsFeaturedWithDictionary(GameZone* zone, const Dictionary* changes) {
    if (!zone || !changes)
        return;
    const auto* number = changes->get<CCNumber>("IsFeatured");
    if (!number)
        number = changes->get<CCNumber>("FeaturedFrom");
    if (!number)
        return;
    const int rank = number->getIntValue();
    const int before = zone->getMinFeaturedRank();
    // A featured zone keeps a lower rank that it already has: from 5 it stays at 5 when the entry
    // says 10, and from 10 it drops to 5 when the entry says 5. A rank of 0 or less doesn't count
    // as lower and is replaced.
    const bool wasLower = zone->getFeatured() && before > 0 && before < rank;
    zone->setFeatured(true);
    zone->setMinFeaturedRank(wasLower ? before : rank);
    // The zone data takes the entry's rank itself, even where the zone kept its lower one.
    if (zone->getZoneData())
        zone->getZoneData()->setFeatured(rank);
}

namespace {

// Pairs a key of the entry with the ZoneData setter for it, so that one loop in
// updateGameZoneWithDictionary serves every row. A further numeric field needs only a row in the
// table.
struct NumberField {
    const char* key;
    void (ZoneData::*set)(const int&);
};
constexpr NumberField numberFields[] = {
    {"OrderId", &ZoneData::setOrderId},
    {"NewGameOrder", &ZoneData::setNewGameOrder},
    {"ComingSoonGameOrder", &ZoneData::setComingSoonGameOrder},
    {"FeaturedGameOrder", &ZoneData::setFeaturedGameOrder},
    {"PremiumGameOrder", &ZoneData::setPremiumGameOrder},
    {"CountLimit", &ZoneData::setCountLimit},
};

struct SwitchField {
    const char* key;
    void (ZoneData::*set)(const bool&);
};
// IsDuplicate is in this table too: through it a copy made for the lobby gets its mark from the
// entry.
constexpr SwitchField switchFields[] = {
    {"IsNew", &ZoneData::setIsNew},
    {"AutoDownload", &ZoneData::setAutoDownload},
    {"IsDuplicate", &ZoneData::setIsDuplicate},
    {"IsGameIconVisible", &ZoneData::setIsGameIconVisible},
    {"AutoSpinWinLabelAnimationEnabled", &ZoneData::setAutoSpinWinLabelAnimationEnabled},
    {"PremiumAccessGranted", &ZoneData::setPremiumAccessGranted},
};

// `changesIcon` tells which texts must also raise the flag that the icon was updated.
struct TextField {
    const char* key;
    void (ZoneData::*set)(String*);
    bool changesIcon;
};
/// Stands for no version.
constexpr std::string_view emptyVersion = "<empty>";
constexpr TextField textFields[] = {
    {"MinVersion", &ZoneData::setMinVersion, false},
    {"IconImage", &ZoneData::setIconImage, true},
    {"IconImage_Vertical", &ZoneData::setIconImage_Vertical, true},
    {"IconImage_Horizontal", &ZoneData::setIconImage_Horizontal, true},
    {"IconType", &ZoneData::setIconType, true},
    {"PremiumAccessType", &ZoneData::setPremiumAccessTypeStr, false},
};

}  // namespace

// Applies only the keys that the entry has; a field whose key is missing, or whose value has
// another type, keeps its value.
void GamesBundle::updateGameZoneWithDictionary(GameZone* zone, const Dictionary* changes) {
    if (!zone || !changes)
        return;
    // The minimum rank belongs to the zone and not to its data, so it is applied even when there
    // is no data. It arrives as a number and is stored as text.
    if (const auto* rank = changes->get<CCNumber>("MinRank"))
        zone->setMinRank(String::create(std::to_string(rank->getLongLongValue())));
    auto* data = zone->getZoneData();
    if (!data)
        return;
    for (const auto& [key, set] : numberFields)
        if (const auto* number = changes->get<CCNumber>(key))
            (data->*set)(number->getIntValue());
    for (const auto& [key, set] : switchFields)
        if (const auto* value = changes->get<engine::Boolean>(key))
            (data->*set)(value->getValue());
    for (const auto& [key, set, changesIcon] : textFields) {
        auto* text = changes->get<String>(key);
        // An empty text never erases what the zone has. The placeholder is refused for MinVersion
        // alone, which is recognised by its setter; in another field the same text would be
        // stored.
        if (!text || text->isEmpty() || (set == &ZoneData::setMinVersion && text->getText() == emptyVersion))
            continue;
        (data->*set)(text);
        // The flag is only raised here, and it is raised even if the new text equals the old one.
        if (changesIcon)
            data->setIconImageWasUpdated(true);
    }
}

void GamesBundle::onEventMessagesArrived(ZuvPlayer*, Array* messages) {
    updateGameZonesWithEventMessages(messages);
}

void GamesBundle::onEventMessagesExpired(ZuvPlayer*, Array* messages) {
    updateGameZonesWithEventMessages(messages);
}

// ---- Player updates

void GamesBundle::updateGameRanks(const Array* ranks) {
    if (!ranks || !getGameRanks())
        return;
    for (auto* rank : ranks->all<GameRank>()) {
        // Ranks are matched by their rank value. The new one is appended, so after an update the
        // array needn't be in the order of levels; that is why getGameRankByUserLevel searches and
        // doesn't index.
        const auto* old = findIn<GameRank>(
            getGameRanks(), [&](const GameRank& known) { return areEqual(known.getRank(), rank->getRank()); });
        getGameRanks()->removeObject(old);
        getGameRanks()->addObject(rank);
    }
}

void GamesBundle::updateGameConfigurationsBundle(const ::GameConfigurationsBundle* configurations) {
    if (!configurations || !configurations->getProperties() || !getGameConfigurationsBundle())
        return;
    // Merges key by key: an incoming value replaces the one held under its key, and keys that
    // don't come stay. GamesModel relies on this to lay earlier values over a new bundle.
    for (const auto& entry : *configurations->getProperties())
        getGameConfigurationsBundle()->getProperties()->setObject(entry.value, entry.key);
}

// ---- Levels and tiers

GameRank* GamesBundle::getGameRankByUserLevel(int level) const {
    // A rank entry without a rank value is passed over.
    return findIn<GameRank>(
        getGameRanks(), [&](const GameRank& rank) { return rank.getRank() && rank.getRank()->intValue() == level; });
}

// The entry of the next level says how many points that level takes, yet the present level must be
// in the table as well. With 250 points of experience and 1000 needed the result is 25; with 1500
// it is 150, cut to 100. A need of zero or less gives 0, which also avoids dividing by it.
double GamesBundle::getLevelProgress(const ZuvPlayer* player) const {
    const int level = player ? player->getRankNumber() : 0;
    const auto* next = getGameRankByUserLevel(level + 1);
    if (!getGameRankByUserLevel(level) || !next || next->getDeltaPoints() <= 0)
        return 0;
    return std::clamp(player->getXP() / next->getDeltaPoints() * 100, 0.0, 100.0);
}

// Goes by the status id that the player carries, which needn't be the status that the player's
// level would give; for that see findRankStatusForLevel().
RankStatus* GamesBundle::findCurrentRankStatus() const {
    const auto* player = activePlayer();
    return findIn<RankStatus>(getRankStatuses(), [&](const RankStatus& status) {
        return player && status.getStatusId() == player->getRankStatusId();
    });
}

RankStatus* GamesBundle::findRankStatusForLevel() const {
    const auto* player = activePlayer();
    RankStatus* reached = nullptr;
    if (!player || !getRankStatuses())
        return nullptr;
    for (auto* status : getRankStatuses()->all<RankStatus>()) {
        // Stopping at the first status out of reach relies on the ascending order. With required
        // ranks 1, 10 and 25 a player of rank 12 gets the second; a player below the first gets
        // null.
        if (status->getRequiredRank() > player->getRankNumber())
            break;
        reached = status;
    }
    return reached;
}

LoyaltyStatus* GamesBundle::getLoyaltyStatusById(int id) const {
    return findIn<LoyaltyStatus>(getLoyaltyStatuses(),
                                 [&](const LoyaltyStatus& status) { return status.getStatusId() == id; });
}

LoyaltyStatus* GamesBundle::getLoyaltyStatusForActivePlayer() const {
    const auto* player = activePlayer();
    return player ? getLoyaltyStatusById(player->getLoyaltyStatusId()) : nullptr;
}

namespace {

// The place is found by pointer, so `status` must be an element of this very array, as
// getLoyaltyStatusById() returns it. The null test also covers a missing array, since the lookup
// then found nothing.
LoyaltyStatus* nextStatus(const Array* statuses, const LoyaltyStatus* status) {
    if (!status)
        return nullptr;
    const auto place = std::find(statuses->begin(), statuses->end(), status);
    return statuses->at<LoyaltyStatus>(static_cast<std::size_t>(place - statuses->begin()) + 1);
}

}  // namespace

LoyaltyStatus* GamesBundle::getNextLoyaltyStatusForActivePlayer() const {
    return nextStatus(getLoyaltyStatuses(), getLoyaltyStatusForActivePlayer());
}

// A loyalty status id of 0 means that the product isn't tied to a tier, so the table isn't
// searched.
LoyaltyStatus* GamesBundle::getLoyaltyStatus(const Product* product) const {
    return product && product->getLoyaltyStatusId() != 0 ? getLoyaltyStatusById(product->getLoyaltyStatusId())
                                                         : nullptr;
}

LoyaltyStatus* GamesBundle::getNextLoyaltyStatus(const Product* product) const {
    return nextStatus(getLoyaltyStatuses(), getLoyaltyStatus(product));
}

// ---- Store

ProductCategory* GamesBundle::getProductCategoryById(int typeId) const {
    return findIn<ProductCategory>(getProductCategories(),
                                   [&](const ProductCategory& category) { return category.getTypeId() == typeId; });
}

// Collects both lists in one pass, since only the end shows whether the category has a template.
// One template among three products is enough for the result to hold just the product made from
// it.
Array* GamesBundle::generateProductsForCategory(int category) const {
    auto* plain = Array::create();
    auto* generated = Array::create();
    if (getProducts())
        for (auto* product : getProducts()->all<Product>()) {
            if (product->getCategoryId() != category)
                continue;
            plain->addObject(product);
            if (product->getIsGenerateProducts())
                generated->addObject(generateProduct(product));
        }
    return generated->isEmpty() ? plain : generated;
}

// Base products come through here too, so a template is priced for the player there as well.
Product* GamesBundle::getProductById(long long id) const {
    auto* product = findIn<Product>(getProducts(), [&](const Product& known) { return known.getId() == id; });
    return product && product->getIsGenerateProducts() ? generateProduct(product) : product;
}

Product* GamesBundle::getBaseProduct(const Product* product) const {
    return product && product->getBaseProductId() != 0 ? getProductById(product->getBaseProductId()) : nullptr;
}

// Works on a copy, so the pattern in the catalogue keeps its base prices and can be used again for
// another tier. Without a loyalty or rank status the copy is returned with the pattern's own
// prices and marks.
Product* GamesBundle::generateProduct(const Product* pattern) const {
    auto* product = copied(pattern);
    const auto* loyalty = getLoyaltyStatusForActivePlayer();
    const auto* rank = findCurrentRankStatus();
    if (!product || !loyalty || !rank)
        return product;
    product->setLoyaltyStatusId(loyalty->getStatusId());
    product->setRankStatusId(rank->getStatusId());
    // Both tiers multiply: 1.5 for loyalty and 1.25 for rank make 1.875, so 1000 coins become
    // 1875. The scaling reads the pattern and not the copy, so it is applied once.
    const double multiplier = loyalty->getDepositMultiplier() * rank->getDepositMultiplier();
    const auto scaled = [&](long long coins) { return engine::truncated(static_cast<double>(coins) * multiplier); };
    product->setOriginalAppPrice(scaled(pattern->getOriginalAppPrice()));
    product->setAppPrice(scaled(pattern->getAppPrice()));
    setIsRecommended(product, loyalty->getStatusId());
    setIsActive(product, loyalty->getStatusId());
    return product;
}

namespace {

/// The texts that a category's table has for a loyalty status.
std::vector<String*> textsFor(int loyaltyStatusId, const Dictionary* table) {
    // The tables are keyed by the status id written as text, so status 3 is found under "3". A
    // missing table or key gives an empty list.
    const auto* texts = table ? table->get<Array>(std::to_string(loyaltyStatusId)) : nullptr;
    return texts ? texts->all<String>() : std::vector<String*>();
}

}  // namespace

// Can only add the mark: where no price fits, or the category is unknown, the product keeps what
// it copied from the pattern.
void GamesBundle::setIsRecommended(Product* product, int loyaltyStatusId) const {
    const auto* category = getProductCategoryById(product->getCategoryId());
    if (!category)
        return;
    for (const auto* price : textsFor(loyaltyStatusId, category->getRecommendedPricesByLoyalty()))
        if (std::abs(static_cast<float>(product->getPremiumPrice()) - price->floatValue()) < 0.001f)
            return product->setIsRecommended(true);
}

void GamesBundle::setIsActive(Product* product, int loyaltyStatusId) const {
    const auto* category = getProductCategoryById(product->getCategoryId());
    const auto ranges = textsFor(loyaltyStatusId, category ? category->getActivePriceRange() : nullptr);
    // Without ranges for the tier the pattern's own setting stands. With ranges the result is
    // written either way, so it can also switch a product on.
    if (ranges.empty())
        return;
    // The ranges name what is not on sale.
    product->setIsActive(std::none_of(ranges.begin(), ranges.end(), [&](const String* range) {
        // Both ends belong to the range: "5-10" takes 5, 7.5 and 10 off sale but not 10.01. One
        // matching range is enough.
        const std::string& text = range->getText();
        const std::size_t dash = text.find('-');
        // A text without a dash is no range and takes nothing off sale.
        if (dash == std::string::npos)
            return false;
        return product->getPremiumPrice() >= String(text.substr(0, dash)).doubleValue() &&
               product->getPremiumPrice() <= String(text.substr(dash + 1)).doubleValue();
    }));
}
