/*
 * Turns the engine's events about the multiplier into calls on the game, and the game's button
 * into state changes in the engine. The button changes nothing on screen by itself: the display
 * follows when the engine's events arrive at handleGameEvent. Four flags remember what is shown,
 * so repeated events have no effect.
 */
#include "Classes/Play/Scene/SoldMultiplier.h"

#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/GameEventHook.h"

void SoldMultiplier::MF_Activate() {
    auto* engine = scene->getGameplayEngine();
    // Free rounds block switching on but not switching off, which asks only for an enabled UI.
    if (engine->isUIEnabled() && !engine->isFreeRoundOfAnyKind())
        engine->MF_setCurrentState(GameplayEngine::MF_State::ActivatedByPlayer);
}

void SoldMultiplier::MF_Deactivate() {
    auto* engine = scene->getGameplayEngine();
    if (engine->isUIEnabled())
        engine->MF_setCurrentState(GameplayEngine::MF_State::Deactivated);
}

void SoldMultiplier::updateCost() {
    const auto* engine = scene->getGameplayEngine();
    if (engine->MF_isActivatedByPlayer())
        game.MF_updateFeatureCostValue(static_cast<long long>(engine->MF_getFeatureCost()));
}

// ---- From the event to the game, unless that is shown already

void SoldMultiplier::activate(bool byPlayer) {
    if (!std::exchange(isActivationShown, true))
        game.MF_showActivationAnimation(byPlayer);
}

void SoldMultiplier::setCostVisible(bool visible) {
    // exchange stores the new value and returns the old one; if they are equal, the game has
    // nothing to do.
    if (std::exchange(isFeatureCostShown, visible) == visible)
        return;
    // The cost is sent before it becomes visible, so the game never reveals an outdated number.
    if (visible)
        game.MF_updateFeatureCostValue(static_cast<long long>(scene->getGameplayEngine()->MF_getFeatureCost()));
    game.MF_setFeatureCostVisible(visible);
}

struct SoldMultiplier::Hooks {
    // The table is built on the first call and stays for the program's life, so the returned span
    // remains valid.
    static std::span<const GameEventHook<SoldMultiplier>> getAll() {
        static const auto& all = *QuellarGameEventManager::sharedManager();
        static const GameEventHook<SoldMultiplier> hooks[] = {
            {all.MF_ACTIVATE_BY_PLAYER, [](SoldMultiplier& sold) { sold.activate(true); }},
            {all.MF_ACTIVATE_RANDOMLY, [](SoldMultiplier& sold) { sold.activate(false); }},
            {all.MF_DEACTIVATE,
             [](SoldMultiplier& sold) {
                 if (std::exchange(sold.isActivationShown, false))
                     sold.game.MF_showDeactivationAnimation();
             }},
            {all.MF_SHOW_MULTIPLIER,
             [](SoldMultiplier& sold) {
                 if (!std::exchange(sold.isMultiplierShown, true))
                     sold.game.MF_setMultiplierVisible(true, sold.scene->getGameplayEngine()->MF_getMultiplier());
             }},
            {all.MF_HIDE_MULTIPLIER,
             [](SoldMultiplier& sold) {
                 if (std::exchange(sold.isMultiplierShown, false))
                     sold.game.MF_setMultiplierVisible(false, 0);
             }},
            {all.MF_SHOW_CONDITION_MULTIPLIER,
             [](SoldMultiplier& sold) {
                 const int multiplier = sold.scene->getGameplayEngine()->MF_getConditionalMultiplier();
                 // The order matters: a multiplier below 2 must not set the flag. After a 1
                 // nothing is shown, a later 3 still appears, and a hide event in between does
                 // nothing.
                 if (multiplier >= 2 && !std::exchange(sold.isConditionMultiplierShown, true))
                     sold.game.MF_setConditionMultiplierVisible(true, multiplier);
             }},
            {all.MF_HIDE_CONDITION_MULTIPLIER,
             [](SoldMultiplier& sold) {
                 if (std::exchange(sold.isConditionMultiplierShown, false))
                     sold.game.MF_setConditionMultiplierVisible(false, 0);
             }},
            {all.MF_SHOW_FEATURE_COST, [](SoldMultiplier& sold) { sold.setCostVisible(true); }},
            {all.MF_HIDE_FEATURE_COST, [](SoldMultiplier& sold) { sold.setCostVisible(false); }},
        };
        return hooks;
    }
};

void SoldMultiplier::addEventsTo(engine::Array* events) {
    // Subscription and dispatch read the same table, so a new hook needs just its one entry there.
    for (const auto& hook : Hooks::getAll())
        events->addObject(hook.event);
}

void SoldMultiplier::handleGameEvent(const GameEvent* event) {
    runHook(Hooks::getAll(), event, *this);
}
