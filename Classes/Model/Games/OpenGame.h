#pragma once

class GameZone;
class GameplayEngine;

/// The game that the player is in, for those who don't know how games are opened.
class OpenGame {
public:
    virtual ~OpenGame() = default;
    /// Null in the lobby, as is the zone.
    virtual GameplayEngine* findGameplayEngine() const = 0;
    virtual GameZone* findOpenGameZone() const = 0;
    virtual GameZone* getLastLaunchedGameZone() const = 0;
};
