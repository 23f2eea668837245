#pragma once

#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Resources/GameRulePolicyService.h"
#include "Classes/Utils/Objects/Lazy.h"

class ActivePlayerService;
class DeviceTypeRulePolicy;

/// Decides for every zone of the lobby whether the player may open it now, and knows which games the
/// application can build.
class GameRulePolicy : public engine::Object, public GameRulePolicyProtocol, public GameRulePolicyServiceDelegate {
public:
    static GameRulePolicy* create();
    GameRulePolicy();
    ~GameRulePolicy() override;

    void setActivePlayerService(ActivePlayerService* service);
    void setDeviceTypeRulePolicy(DeviceTypeRulePolicy* policy);

    bool isGameBuiltIn(const GameZone* zone) const override;
    /// True for the application's own games; else the server's packs decide, perhaps later.
    bool isGameInBundle(const GameZone* zone) override;
    GameZoneStatus getGameZoneStatus(const GameZone* zone) override;
    bool isGameAvailableForCurrentPlatform(const GameZone* zone, std::string* requiredVersion) const override;
    bool isGameReleased(const GameZone* zone) const;

    bool isGameDefault(const GameZone* zone) const;
    engine::String* getGameNameDefault() const override;
    bool isGameSceneClassAvailable(const engine::String* name) const;
    bool isGameBonusClassAvailable(const engine::String* name) const;

    /// Starts the look-ups for all zones early.
    void configureGameZonesAvailability(const engine::Array* zones);
    void onGamePackAvailableCallback(const GameZone* zone, bool available) override;
    /// Tells the listeners the zone's present status.
    void onGameZoneStatusChanged(const GameZone* zone);

    bool shouldShowFavoriteFeature(const GameZone* zone);
    bool shouldShowRemoveFeature(const GameZone* zone);
    bool shouldShowAddRemovePopupLayer(const GameZone* zone);

private:
    GameRulePolicyService* getGameRulePolicyService();
    GameRulePolicyService* lazyGameRulePolicyService() const;
    bool isPlayerDeveloper() const;

    StrongPointer<ActivePlayerService> activePlayerService;
    StrongPointer<DeviceTypeRulePolicy> deviceTypeRulePolicy;
    LazyWrapper<StrongPointer<GameRulePolicyService>> gameRulePolicyService;
};
