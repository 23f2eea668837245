#pragma once

#include "Classes/Utils/Objects/Pointers.h"

namespace engine {
class String;
}
class GameZone;
class GamesBundle;

/// Holds the one games bundle of the process. Its content is replaced, never the object.
class GamesModel : public engine::Object {
public:
    GamesModel();
    ~GamesModel() override;

    GamesBundle* getGamesBundle();
    bool isInitialized() const { return gamesBundle != nullptr; }
    /// Takes over a new bundle. Configuration values and ranks that came since with player updates stay.
    void updateGamesBundle(GamesBundle* newBundle);

    /// In all rooms; never a duplicated zone.
    GameZone* getGameZoneWithZoneId(long long zoneId);
    GameZone* getGameZoneWithName(const engine::String* name);
    GameZone* getDefaultGameZone();

private:
    StrongPointer<GamesBundle> gamesBundle;
};
