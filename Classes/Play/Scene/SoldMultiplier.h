#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Forward.h"

class GameEvent;
class QuellarGameSceneLayer;

/// The multiplier that a game sells, or gives by chance. It hears what the engine tells of it, and has the game show
/// each change once.
class SoldMultiplier : public engine::Object {
public:
    /// The game shows it. Nothing here needs an answer.
    class Game {
    public:
        virtual ~Game() = default;
        virtual void MF_showActivationAnimation(bool byPlayer) = 0;
        virtual void MF_showDeactivationAnimation() = 0;
        virtual void MF_updateFeatureCostValue(long long cost) = 0;
        /// The value is there already.
        virtual void MF_setFeatureCostVisible(bool visible) = 0;
        virtual void MF_setMultiplierVisible(bool visible, int multiplier) = 0;
        virtual void MF_setConditionMultiplierVisible(bool visible, int multiplier) = 0;
    };

    /// Both are the game's scene.
    SoldMultiplier(QuellarGameSceneLayer* scene, Game& game) : scene(scene), game(game) {}

    // The game's button.
    void MF_Activate();
    void MF_Deactivate();

    static void addEventsTo(engine::Array* events);
    void handleGameEvent(const GameEvent* event);
    /// While the player pays for it.
    void updateCost();

private:
    struct Hooks;
    void activate(bool byPlayer);
    void setCostVisible(bool visible);

    QuellarGameSceneLayer* scene;  // owns it
    Game& game;
    bool isActivationShown = false;
    bool isMultiplierShown = false;
    bool isFeatureCostShown = false;
    bool isConditionMultiplierShown = false;
};
