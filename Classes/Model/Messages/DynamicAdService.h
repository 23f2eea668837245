#pragma once

#include "Classes/Model/Messages/DynamicAdServiceDelegate.h"
#include "Classes/Model/Messages/EventMessage.h"

/// Keeps the advertisements that have no popup: the one behind the floating icon, which is shown for a while, and the
/// one that gives an extra spin of the special bonus.
class DynamicAdService : public engine::Object {
public:
    /// Starts the icon's time, or goes on after a pause.
    void runFloatingIconTicker();
    /// The icon stays, its time stands still.
    void pauseFloatingIconTicker() { setIsTickerPaused(true); }
    /// The player has watched.
    void floatingIconDone();
    /// Forgets both messages.
    void clean();

    bool isActive() const { return isIsTickerStarted(); }
    /// Hears when the icon's time ends, and is forgotten then.
    void setDynamicAdServiceDelegate(DynamicAdServiceDelegate* newDelegate) { delegate = newDelegate; }

    PLAIN_FLAG(IsTickerStarted, false)
    PLAIN_FLAG(IsTickerPaused, false)
    PLAIN_VALUE(int, TickerTimeLeft, 0)  // in seconds
    PLAIN_OBJECT(EventMessage, FloatingIconMessage)
    PLAIN_OBJECT(EventMessage, SpecialBonusExtraSpinMessage)
    PLAIN_FLAG(IsRewardedByAdvertisement, false)  // the pending special bonus

private:
    void timerSecondPassed(float);
    void setTicking(bool ticking);

    WeakInterface<DynamicAdServiceDelegate> delegate;
};
