/*
 * Links the multiplier's game events to the scene's MF_ hooks, and the game's button to state
 * changes in the gameplay engine. A single static table pairs an event with a small function:
 * addMultiplierEvents lists the table's events for the caller, and handleMultiplierEvent looks up
 * an arriving event in the same table, so a new row serves both. The hooks' default bodies set the
 * flags that the table checks before it shows or hides something.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/Play/Scene/GameEventHook.h"

using Scene = QuellarGameSceneLayer;

// Changes only the engine's state and shows nothing; the animation comes through the event hooks
// below.
void Scene::MF_Activate() {
    if (getGameplayEngine()->isUIEnabled() && !getGameplayEngine()->isFreeRoundOfAnyKind())
        getGameplayEngine()->MF_setCurrentState(GameplayEngine::MF_State::ActivatedByPlayer);
}

// Unlike activation, this is also possible during free rounds.
void Scene::MF_Deactivate() {
    if (getGameplayEngine()->isUIEnabled())
        getGameplayEngine()->MF_setCurrentState(GameplayEngine::MF_State::Deactivated);
}

// Hiding passes a cost of 0, which must not replace the displayed value, so the cost is updated
// only when showing.
void Scene::MF_setFeatureCostVisible(bool visible, long long cost) {
    isFeatureCostShown = visible;
    if (visible)
        MF_updateFeatureCostValue(cost);
}

// ---- From the event to its hook, unless that has been shown already

struct Scene::Hooks {
    static std::span<const GameEventHook<Scene>> getAll() {
        // Both statics are set up at the first call and kept, so later calls don't ask the manager
        // for its events again.
        static const auto& all = *QuellarGameEventManager::sharedManager();
        static const GameEventHook<Scene> hooks[] = {
            {all.MF_ACTIVATE_BY_PLAYER, [](Scene& scene) { activate(scene, true); }},
            {all.MF_ACTIVATE_RANDOMLY, [](Scene& scene) { activate(scene, false); }},
            {all.MF_DEACTIVATE,
             [](Scene& scene) {
                 // A deactivation without a shown activation plays no animation.
                 if (scene.isActivationShown)
                     scene.MF_showDeactivationAnimation();
             }},
            {all.MF_SHOW_MULTIPLIER,
             [](Scene& scene) {
                 if (!scene.isMultiplierShown)
                     scene.MF_setMultiplierVisible(true, scene.getGameplayEngine()->MF_getMultiplier());
             }},
            {all.MF_HIDE_MULTIPLIER,
             [](Scene& scene) {
                 if (scene.isMultiplierShown)
                     scene.MF_setMultiplierVisible(false, 0);
             }},
            {all.MF_SHOW_CONDITION_MULTIPLIER,
             [](Scene& scene) {
                 const int multiplier = scene.getGameplayEngine()->MF_getConditionalMultiplier();
                 // A multiplier of 0 or 1 would change no win and isn't shown. While one is shown,
                 // a further event doesn't replace its number.
                 if (multiplier >= 2 && !scene.isConditionMultiplierShown)
                     scene.MF_setConditionMultiplierVisible(true, multiplier);
             }},
            {all.MF_HIDE_CONDITION_MULTIPLIER,
             [](Scene& scene) {
                 if (scene.isConditionMultiplierShown)
                     scene.MF_setConditionMultiplierVisible(false, 0);
             }},
            {all.MF_SHOW_FEATURE_COST,
             [](Scene& scene) {
                 if (!scene.isFeatureCostShown)
                     scene.MF_setFeatureCostVisible(
                         true, static_cast<long long>(scene.getGameplayEngine()->MF_getFeatureCost()));
             }},
            {all.MF_HIDE_FEATURE_COST,
             [](Scene& scene) {
                 if (scene.isFeatureCostShown)
                     scene.MF_setFeatureCostVisible(false, 0);
             }},
        };
        return hooks;
    }

private:
    static void activate(Scene& scene, bool byPlayer) {
        // The check ignores who activated it: after a random activation, one by the player plays
        // no second animation until a deactivation has cleared the flag.
        if (!scene.isActivationShown)
            scene.MF_showActivationAnimation(byPlayer);
    }
};

void Scene::addMultiplierEvents(engine::Array* events) {
    for (const auto& hook : Hooks::getAll())
        events->addObject(hook.event);
}

void Scene::handleMultiplierEvent(const GameEvent* event) {
    runHook(Hooks::getAll(), event, *this);
}
