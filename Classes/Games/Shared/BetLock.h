#pragma once

#include <functional>

#include "Classes/HUD/MaxBetInfoLayer.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachine.h"

class QuellarGameSceneLayer;

/// As long as something stays that a bet has brought, the player can't raise it. A notice beside the control bar's
/// button tells him.
class BetLock {
public:
    struct Notice {
        const char* background = nullptr;  // without one the usual one
        ByDevice<engine::Size> backgroundSize{{572, 110}};
        ByDevice<engine::Point> anchor{};  // without one the bubble's middle is at the button
        engine::Point captionAnchor{0.5f, 0.37f};
        float captionSize = 0;  // without one the usual one
    };

    /// The notice says the zone's "…_stickyWildBetRestriction".
    BetLock(QuellarGameSceneLayer* scene, const Notice& notice, std::function<bool()> isLocked)
        : scene(scene), look(notice), isLocked(std::move(isLocked)) {}

    /// Up to the bet of the last result it is allowed.
    bool canIncreaseBet() const;
    /// The same; the player is told when he can't.
    bool askToIncreaseBet();
    /// When the game opens: with the bet of the last result.
    void restore();
    /// Whenever the controls are ready again.
    void keepLines();

private:
    MaxBetInfoLayer* getNotice();
    void showNotice();

    QuellarGameSceneLayer* scene;
    const Notice& look;
    std::function<bool()> isLocked;
    WeakPointer<MaxBetInfoLayer> notice;
};
