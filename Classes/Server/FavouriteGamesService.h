#pragma once

#include <vector>

#include "Classes/Server/ServerAPIService.h"

class GameZone;

/// The player's favourite games: a row of slots, each with a zone's id or empty.
class FavouriteGamesList : public engine::Object {
public:
    static constexpr int empty = -1;

    /// `games` may be null.
    static FavouriteGamesList* create(const engine::Array* games, int slotCount);

    void setGame(int slot, int zoneId);
    /// Empty, and a failed assertion, for a slot that isn't there.
    int getGame(int slot) const;
    void removeGame(int slot) { setGame(slot, empty); }
    /// The first slot with the zone, or -1.
    int getIndex(int zoneId) const;
    int getAddedGamesCount() const;
    int getSize() const { return static_cast<int>(slots.size()); }
    /// Built without the server's data and unchanged since.
    bool isPure() const { return pure; }

    /// What the server sent. The row grows for places outside it, at its front too.
    void assignDecoded(const engine::Array* games);
    engine::String* encoded() const;

private:
    bool checkSlot(int slot) const;

    std::vector<int> slots;
    bool pure = true;
};

/// Keeps the list and tells the server of changes.
class FavouriteGamesService : public ServerAPIService {
public:
    bool init(FavouriteGamesList* favourites);

    void addGameZone(int slot, int zoneId, bool sendToServer);
    void removeGameZone(int slot, int zoneId, bool sendToServer);
    /// Those that the player can't open any more.
    void removeUnavailableGames(bool sendToServer);

    int getListSize() const { return list ? list->getSize() : 0; }
    int getAddedGamesCount() const { return list ? list->getAddedGamesCount() : 0; }
    int getFirstEmptyPosition() const { return getGameZoneIndex(FavouriteGamesList::empty); }
    bool contains(int zoneId) const { return getGameZoneIndex(zoneId) >= 0; }
    bool isListPure() const { return !list || list->isPure(); }
    /// Null for an empty slot.
    GameZone* getGameZone(int slot) const;
    int getGameZoneIndex(int zoneId) const { return list ? list->getIndex(zoneId) : -1; }

    void updateFavouriteGames(engine::String* encodedList, AbstractVoidDelegate1<ServerAPIResult*>* delegate);
    void sendUpdatedListToServer();

    const char* description() const override { return "FavouriteGamesService"; }

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
    bool shouldRecognizeEmptyResponseAsError() const override { return false; }

    StrongPointer<FavouriteGamesList> list;
};
