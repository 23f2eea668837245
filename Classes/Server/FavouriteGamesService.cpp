/*
 * Keeps a row of favourite slots, translates it from and to the server's form, and sends the whole
 * row after edits. The service is the way in: it changes the list, then encodes it and posts it if
 * the caller asks for that. A slot's index is its meaning, so removing a game empties its slot and
 * moves no other. The lobby's filter reads the same row through the service and keeps its gaps.
 */
#include "Classes/Server/FavouriteGamesService.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Model/Games/GameZoneFiltersCollection.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/RemoteMessageFactory.h"
#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Values.h"

using engine::Dictionary;
using engine::String;

// ---- The list

FavouriteGamesList* FavouriteGamesList::create(const engine::Array* games, int slotCount) {
    auto* list = engine::autoreleased(new FavouriteGamesList);
    list->slots.assign(static_cast<std::size_t>(std::max(0, slotCount)), empty);
    list->assignDecoded(games);
    return list;
}

// Reports a bad slot and returns false, so that callers can go on without touching the vector.
bool FavouriteGamesList::checkSlot(int slot) const {
    const bool isThere = slot >= 0 && slot < getSize();
    if (!isThere)
        REPORT_ASSERTION("index out of bounds");
    return isThere;
}

void FavouriteGamesList::setGame(int slot, int zoneId) {
    if (!checkSlot(slot))
        return;
    slots[static_cast<std::size_t>(slot)] = zoneId;
    // Any write ends purity, even one that stores the value already there.
    pure = false;
}

int FavouriteGamesList::getGame(int slot) const {
    return checkSlot(slot) ? slots[static_cast<std::size_t>(slot)] : empty;
}

// Searching for the empty value finds the first free slot, which is how the service gets its first
// empty position.
int FavouriteGamesList::getIndex(int zoneId) const {
    const auto found = std::find(slots.begin(), slots.end(), zoneId);
    return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

int FavouriteGamesList::getAddedGamesCount() const {
    return static_cast<int>(std::count_if(slots.begin(), slots.end(), [](int zoneId) { return zoneId >= 0; }));
}

// Orders may be negative, so offset holds how far the row has grown at the front. With three slots
// and the orders -2, 0 and 1, the first game inserts two slots, lands in slot 0 and sets the
// offset to 2; the others land in 2 and 3, and the row now has five slots.
void FavouriteGamesList::assignDecoded(const engine::Array* games) {
    constexpr int farthest = 1000;  // no lobby has more
    // Clears the games but not the length, so growth from an earlier answer stays.
    std::fill(slots.begin(), slots.end(), empty);
    // An empty array still counts as data from the server; only null leaves the list pure.
    pure = games == nullptr;
    int offset = 0;
    for (unsigned index = 0; games && index < games->count(); ++index) {
        const auto* game = games->at<Dictionary>(index);
        if (!game)
            return;
        const int order = AbstractJsonParser::getInt(game, "Order");
        // Checked before any arithmetic or resizing, so one bad number can't make the row huge.
        if (order < -farthest || order > farthest) {
            engine::log("Favourite game at the absurd place %d is left out", order);
            continue;
        }
        int slot = offset + order;
        if (slot < 0) {
            // The games placed so far move back by as many slots as are inserted, which the new
            // offset accounts for.
            slots.insert(slots.begin(), static_cast<std::size_t>(-slot), empty);
            slot = 0;
            offset = -order;
        }
        if (slot >= getSize())
            slots.resize(static_cast<std::size_t>(slot) + 1, empty);
        setGame(slot, AbstractJsonParser::getInt(game, "ZoneId"));
    }
}

// Empty slots are left out, and each game's Order is its present slot. The slots 7, empty, 9 give
// [{"ZoneId":7, "Order":0}, {"ZoneId":9, "Order":2}], and a row without games gives [].
String* FavouriteGamesList::encoded() const {
    std::string text;
    for (int slot = 0; slot < getSize(); ++slot)
        if (const int zoneId = getGame(slot); zoneId != empty)
            text += engine::format("%s{\"ZoneId\":%d, \"Order\":%d}", text.empty() ? "" : ", ", zoneId, slot);
    return String::create("[" + text + "]");
}

// ---- The service

bool FavouriteGamesService::init(FavouriteGamesList* favourites) {
    list = favourites;
    return true;
}

void FavouriteGamesService::addGameZone(int slot, int zoneId, bool sendToServer) {
    if (list)
        list->setGame(slot, zoneId);
    if (sendToServer)
        sendUpdatedListToServer();
    getVizidTracker()->trackAddGameToFavouritesEvent(slot, zoneId);
}

// The slot alone decides what is removed; the zone id is ignored.
void FavouriteGamesService::removeGameZone(int slot, int, bool sendToServer) {
    if (list)
        list->removeGame(slot);
    if (sendToServer)
        sendUpdatedListToServer();
}

GameZone* FavouriteGamesService::getGameZone(int slot) const {
    const int zoneId = list ? list->getGame(slot) : FavouriteGamesList::empty;
    return zoneId < 0 ? nullptr : locator()->getGamesModel()->getGameZoneWithZoneId(zoneId);
}

void FavouriteGamesService::removeUnavailableGames(bool sendToServer) {
    auto* policy = locator()->getGameRules();
    bool changed = false;
    for (int slot = 0; slot < getListSize(); ++slot) {
        const auto* zone = getGameZone(slot);
        // Empty slots are skipped, and a locked game keeps its place even though it isn't
        // available.
        if (!zone || policy->isGameAvailable(zone) || policy->isGameLocked(zone))
            continue;
        // The list can't be null here, because the size is 0 without one. Removing doesn't shift
        // the row, so the loop may go on with the next slot.
        list->removeGame(slot);
        changed = true;
    }
    // One request covers all removals, and none is sent if nothing changed.
    if (sendToServer && changed)
        sendUpdatedListToServer();
}

void FavouriteGamesService::sendUpdatedListToServer() {
    if (list)
        updateFavouriteGames(list->encoded(), nullptr);
}

void FavouriteGamesService::updateFavouriteGames(String* encodedList,
                                                 AbstractVoidDelegate1<ServerAPIResult*>* delegate) {
    if (!encodedList)
        return REPORT_ASSERTION("Json shouldn't be NULL");
    executeSecuredRequest("UpdatePlayerFavoriteGames",
                          RemoteMessageFactory::createFavouriteGamesRequestBody(encodedList), delegate);
}

ServerAPIResult* FavouriteGamesService::handleResponseData(ServerAPIResultInfo* info, String*,
                                                           ServerAPIServiceRequest* request) {
    // The answer's text is ignored; the result is built from the info alone.
    return delivered(ServerAPIResult::create(info), request);
}

// ---- The lobby's list

engine::Array* GameZoneFiltersFactory::filterFavourite() {
    auto* favourites = locator()->getRemoteEngineServices()->getFavouriteGamesService();
    auto* slots = engine::Array::create();
    for (int slot = 0; favourites && slot < favourites->getListSize(); ++slot) {
        engine::Object* zone = favourites->getGameZone(slot);
        // The placeholder keeps each array index equal to the slot number.
        slots->addObject(zone ? zone : engine::CCNull::create());
    }
    return slots;
}
