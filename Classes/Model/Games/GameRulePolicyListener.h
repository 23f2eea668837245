#pragma once

class GameZone;
enum class GameZoneStatus;

/// Hears when what the player can do with a zone has changed.
class GameRulePolicyListener {
public:
    virtual ~GameRulePolicyListener() = default;
    virtual void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) = 0;
};
