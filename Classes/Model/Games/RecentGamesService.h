#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class GameZone;

/// The last three games that the player opened, the latest first; kept between launches.
class RecentGamesService {
public:
    void init();
    void addRecentGameId(long zoneId);
    /// What is stored.
    engine::Array* getRecentGameIds() const;
    /// Without those that the games bundle doesn't have any more.
    engine::Array* getRecentGameZones() const;
    static GameZone* getGameZoneById(long zoneId, const engine::Array* zones);

private:
    void saveRecentGameIds() const;

    StrongPointer<engine::Array> recentIds;
};

/// When the client was started, in seconds since 1970.
class ClientLaunchTimestampManager : public engine::Object {
public:
    ClientLaunchTimestampManager();
    double getClientLaunchTimestamp() const { return timestamp; }

private:
    const double timestamp;
};
