#pragma once

#include "Engine/Forward.h"

class CollectedCoinsAnimationDelegate;

/// The welcome bonus is in the balance from the start: it is taken out, and flies back in when the player collects it.
class WelcomeBonusUtils {
public:
    /// Shows a balance of 0 and answers what was in it.
    static double pushPlayerBalance();
    static void popPlayerBalance(engine::Node* node, double amount, bool track,
                                 CollectedCoinsAnimationDelegate* delegate);
};
