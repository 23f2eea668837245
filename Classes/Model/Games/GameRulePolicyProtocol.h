#pragma once

#include "Classes/Model/Games/GameRulePolicyListener.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Says what the player can do with a game zone.
class GameRulePolicyProtocol {
public:
    virtual ~GameRulePolicyProtocol() = default;

    virtual bool isGameBuiltIn(const GameZone* zone) const = 0;
    /// The game that a new player finds open.
    virtual engine::String* getGameNameDefault() const = 0;
    virtual bool isGameInBundle(const GameZone* zone) = 0;
    virtual GameZoneStatus getGameZoneStatus(const GameZone* zone) = 0;
    /// `requiredVersion`, when given, receives the application version that the zone asks for.
    virtual bool isGameAvailableForCurrentPlatform(const GameZone* zone, std::string* requiredVersion) const = 0;

    bool isGameAvailable(const GameZone* zone) { return getGameZoneStatus(zone) == GameZoneStatus::Available; }
    bool isUpdateNeeded(const GameZone* zone) { return getGameZoneStatus(zone) == GameZoneStatus::UpdateRequired; }
    bool isGameLocked(const GameZone* zone) { return getGameZoneStatus(zone) == GameZoneStatus::Locked; }
    bool isGameComingSoon(const GameZone* zone) { return getGameZoneStatus(zone) == GameZoneStatus::ComingSoon; }

    void addListener(GameRulePolicyListener* listener) { listeners.add(listener); }
    void removeListener(GameRulePolicyListener* listener) { listeners.remove(listener); }
    void notifyListenersGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) {
        listeners.notify(&GameRulePolicyListener::onGameZoneStatusChanged, zone, status);
    }

private:
    InterfacedWeakPool<GameRulePolicyListener> listeners;
};
