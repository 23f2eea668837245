/*
 * Declares a policy that answers like its base except for the status of chosen zones, and that
 * listens to this base to pass its changes on.
 */
#pragma once

#include <map>

#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Utils/Objects/Optional.h"

/// Stands before the game rule policy where a screen shows some zones with another status.
class GameRulePolicyProxy : public engine::Object, public GameRulePolicyProtocol, public GameRulePolicyListener {
public:
    /// A null base stands for the application's policy.
    static GameRulePolicyProxy* create(GameRulePolicyProtocol* base);

    GameRulePolicyProtocol* getBaseGameRulePolicy() const { return base.getInterface(); }
    void setBaseGameRulePolicy(GameRulePolicyProtocol* newBase);

    bool isGameBuiltIn(const GameZone* zone) const override;
    engine::String* getGameNameDefault() const override { return base->getGameNameDefault(); }
    bool isGameInBundle(const GameZone* zone) override;
    GameZoneStatus getGameZoneStatus(const GameZone* zone) override;
    bool isGameAvailableForCurrentPlatform(const GameZone* zone, std::string* requiredVersion) const override;

    // Empty for a null zone or one without an override.
    Optional<GameZoneStatus> getOverriddenStatus(const GameZone* zone) const;
    // Replaces an earlier override of the same zone; listeners hear of it if the visible status
    // changes.
    void overrideZoneStatus(GameZone* zone, GameZoneStatus status);
    void dropOverrideForZone(const GameZone* zone);
    void dropAllOverrides();

    void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) override;

private:
    // Holds the zone itself besides its id, because dropping the override means asking the base
    // about the zone and naming it to the listeners.
    struct Override {
        StrongPointer<GameZone> zone;
        GameZoneStatus status;
    };

    void reportDropped(const Override& dropped);

    // Set by create before it hands out the proxy; the forwarding methods rely on that.
    StrongInterface<GameRulePolicyProtocol> base;
    std::map<int, Override> overrides;  // by zone id
};
