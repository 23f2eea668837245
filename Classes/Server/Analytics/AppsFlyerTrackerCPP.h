#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Forward.h"

class GameZone;
class PlayerZone;

/// Tells the install-attribution service of the player's first steps and purchases.
class AppsFlyerTrackerCPP : public engine::Object {
public:
    ~AppsFlyerTrackerCPP() override;

    void trackEvent(const engine::String* name, engine::Dictionary* values);
    /// Level 20 alone counts.
    void trackPlayerRankUpdated(engine::String* rank);
    /// The first visit of the catalogue's fourth game ends the tutorial.
    void checkForTutorialCompleteEvent(const GameZone* zone, const PlayerZone* playerZone);
    void trackPurchaseEvent(engine::String* contentType, double revenue);
    void trackNTimeDepositPurchaseEvent(double revenue, const engine::String* name);

private:
    void trackEventComplete(engine::Object*) {}
};
