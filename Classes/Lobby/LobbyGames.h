#pragma once

#include "Classes/Lobby/GameSelector/GameIconsCollection.h"

/// The games that the lobby's list shows: all of them, in the order of the games bundle.
class LobbyGames : public engine::Object,
                   public GameIconsCollectionDataSource,
                   public GameIconsShiftableCollectionDataSource,
                   public GameIconsPageableCollectionDataSource,
                   public GameIconsSpaceableCollectionDataSource {
public:
    static LobbyGames* create() { return engine::autoreleased(new LobbyGames); }

    engine::Array* gameZonesForCollection(GameIconsCollection* collection) override;
    engine::Array* splitGameZonesToPages(GameIconsCollection* collection, engine::Array* zones) override;
    float getCollectionIconDistanceFactor(GameIconsCollection* collection) override;
    engine::Point getCollectionCenterOffset(GameIconsCollection* collection) override;
};
