#pragma once

#include "Classes/Play/SlotMachine/RoundActions.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Object.h"

class ConfigurableSlotMachineBasedSceneLayer;

/// A feature of a game. Its scene owns it, and tells it what happens: each part in the order in which they were added,
/// after the scene has done its own, and before the game's class goes on.
class GamePart : public engine::Object {
public:
    explicit GamePart(ConfigurableSlotMachineBasedSceneLayer* scene) : scene(scene) {}

    // ---- What happens

    virtual void createGUI() {}
    virtual void updateGUI() {}
    virtual void updateTotalBet() {}
    virtual void showFreeRoundsInfo() {}
    virtual void setInfoLayerVisible(bool /*visible*/) {}
    virtual void willStartNewRound() {}
    virtual void didStartNewRound() {}
    /// The result is there.
    virtual void stopRoundAnimation() {}

    // ---- What the round waits for

    /// A game's own ones go before.
    virtual RoundActions getRoundActions() { return {}; }
    /// It comes before those that the description lists, and isn't listed there. Null for none in this round.
    virtual const char* getFirstAction() const { return nullptr; }

    // ---- What the scene asks

    /// Such a reel gets no symbols, and nobody waits for it.
    virtual bool holdsReel(int /*reel*/) const { return false; }
    /// False when it has asked him whether he really wants to, and leads him out itself.
    virtual bool letsPlayerLeave() { return true; }

protected:
    /// Calls it later, unless the scene is gone by then.
    void callLater(double seconds, std::function<void()> act);

    WeakPointer<ConfigurableSlotMachineBasedSceneLayer> scene;
};
