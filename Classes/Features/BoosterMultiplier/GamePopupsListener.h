#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"

class GameEvent;

namespace BoosterMultiplier::Logic {

/// Lets the summaries of booster missions come in a game when no round is under way, and tells the game when they are
/// closed.
class GamePopupsListener : public engine::Object, public ControllerListener, public PopupsLocker {
public:
    static GamePopupsListener* create();
    GamePopupsListener() : PopupsLocker(true, false) {}
    virtual bool init();
    void uninitialize() override;

    void onAllPopupsShown(PopupType type) override;

private:
    void onGameEvent(const GameEvent* event);
    void updateLock();

    bool handlingPopups = false;  // the game waits for them
    bool uiDeactivated = false;
};

}  // namespace BoosterMultiplier::Logic
