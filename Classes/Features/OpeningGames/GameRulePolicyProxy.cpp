/*
 * Lays a map of statuses, keyed by zone id, over another policy and hands the remaining questions
 * on to it. It also listens to that base and relays its changes, except for overridden zones, so
 * that what listeners hear agrees with what getGameZoneStatus answers.
 */
#include "Classes/Features/OpeningGames/GameRulePolicyProxy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"

GameRulePolicyProxy* GameRulePolicyProxy::create(GameRulePolicyProtocol* base) {
    auto* proxy = engine::autoreleased(new GameRulePolicyProxy);
    proxy->setBaseGameRulePolicy(base);
    return proxy;
}

// The proxy leaves the old base before it joins the new one, or it would go on relaying the old
// one's changes. Existing overrides stay in force.
void GameRulePolicyProxy::setBaseGameRulePolicy(GameRulePolicyProtocol* newBase) {
    if (base)
        base->removeListener(this);
    base = newBase ? newBase : locator()->getGameRulePolicy();
    if (base)
        base->addListener(this);
}

bool GameRulePolicyProxy::isGameBuiltIn(const GameZone* zone) const {
    return base->isGameBuiltIn(zone);
}

bool GameRulePolicyProxy::isGameInBundle(const GameZone* zone) {
    return base->isGameInBundle(zone);
}

bool GameRulePolicyProxy::isGameAvailableForCurrentPlatform(const GameZone* zone, std::string* requiredVersion) const {
    return base->isGameAvailableForCurrentPlatform(zone, requiredVersion);
}

GameZoneStatus GameRulePolicyProxy::getGameZoneStatus(const GameZone* zone) {
    const auto overridden = getOverriddenStatus(zone);
    return overridden.hasValue() ? overridden.value() : base->getGameZoneStatus(zone);
}

Optional<GameZoneStatus> GameRulePolicyProxy::getOverriddenStatus(const GameZone* zone) const {
    const auto known = zone ? overrides.find(zone->getZoneId()) : overrides.end();
    return known == overrides.end() ? Optional<GameZoneStatus>() : known->second.status;
}

void GameRulePolicyProxy::overrideZoneStatus(GameZone* zone, GameZoneStatus status) {
    if (!zone)
        return;
    // The old status has to be read before the map changes, since getGameZoneStatus looks there
    // first. Overriding a locked zone as Available notifies; doing the same again doesn't.
    const GameZoneStatus before = getGameZoneStatus(zone);
    overrides[zone->getZoneId()] = {zone, status};
    if (status != before)
        notifyListenersGameZoneStatusChanged(zone, status);
}

// Call this once the override is out of the map, so that a listener who asks back gets the base's
// status.
void GameRulePolicyProxy::reportDropped(const Override& dropped) {
    const GameZoneStatus status = base->getGameZoneStatus(dropped.zone);
    if (status != dropped.status)
        notifyListenersGameZoneStatusChanged(dropped.zone, status);
}

void GameRulePolicyProxy::dropOverrideForZone(const GameZone* zone) {
    if (!zone)
        return;
    // The extracted node keeps the zone alive until the listeners have been told.
    if (const auto node = overrides.extract(zone->getZoneId()))
        reportDropped(node.mapped());
}

void GameRulePolicyProxy::dropAllOverrides() {
    // The map is emptied before the first report, so a listener may add overrides without
    // disturbing this loop.
    for (const auto& [id, dropped] : std::exchange(overrides, {}))
        reportDropped(dropped);
}

void GameRulePolicyProxy::onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) {
    if (!getOverriddenStatus(zone).hasValue())
        notifyListenersGameZoneStatusChanged(zone, status);
}
