#pragma once

#include "Classes/GUI/Layers/Utilities/CollectedCoinsAnimationLayer.h"

/// Changes what is on the screen.
class GUIManager : public engine::Object {
public:
    // Rewards that fly from a node to a copy of the display that counts them. `count` coins; 0 for a random number.

    virtual void presentOverlayBalanceAnimation(engine::Node* node, double amount, CollectedCoinsAnimationType type,
                                                CollectedCoinsAnimationDelegate* delegate, int count, bool playSound,
                                                bool hideDim, bool ignoreCollect);
    /// The coins fly without changing the balance.
    virtual void presentOverlayBalanceAnimationIgnoreCollect(engine::Node* node, double amount,
                                                             CollectedCoinsAnimationType type,
                                                             CollectedCoinsAnimationDelegate* delegate, int count,
                                                             bool playSound);
    virtual void presentOverlayLevelAnimation(engine::Node* node, double levels, double experience,
                                              CollectedCoinsAnimationType type,
                                              CollectedCoinsAnimationDelegate* delegate, int count, bool playSound,
                                              bool hideDim);
    virtual void presentOverlayFreeSpinsAnimation(engine::Node* node, double amount, engine::Array* grantedRounds,
                                                  CollectedCoinsAnimationType type,
                                                  CollectedCoinsAnimationDelegate* delegate, bool playSound);
};
