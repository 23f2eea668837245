#pragma once

#include "Classes/GUI/Layers/Utilities/CollectedCoinsAnimationLayer.h"

class ApplicationBootstrapper;

/// Changes what is on the screen.
class GUIManager : public engine::Object {
public:
    // Popups. The retry of the first one goes to the start-up state machine, if it is given.
    virtual void presentConnectionIssuesPopup(ApplicationBootstrapper* bootstrapper);
    virtual void presentConnectToFacebookPopup();
    virtual void presentReconnectPopup(ApplicationBootstrapper* bootstrapper);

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
