#pragma once

#include <chrono>

#include "Host/Server/GameServer.h"
#include "Host/Server/ServerClock.h"

namespace host {

/// The tournament of a game: a new one begins as soon as the last is over. Others play in it all the time.
class Tournament {
public:
    using Json = GameServer::Json;

    explicit Tournament(int zoneId);

    /// The player's wins are his points.
    void addPoints(double points);
    /// What the player has won in the last one that is over, once; null for nothing.
    Json takeReward();
    /// As the lobby lists it.
    Json announce();
    /// As the game shows it: the places around the player, the prizes and the time left.
    Json describe(const Json& player);

private:
    using Clock = ServerClock;
    struct Entry {
        long long playerId;
        std::string name;
        int countryId;
        double points;
    };

    void begin();
    void letOthersPlay();
    void rewardPlayer();
    std::string getId() const;
    Json getBaseInfo() const;

    int zoneId;
    int number = 0;
    Clock::time_point end;
    Clock::time_point lastMove;
    std::vector<Entry> entries;
    double ownPoints = 0;
    Json reward;
};

}  // namespace host
