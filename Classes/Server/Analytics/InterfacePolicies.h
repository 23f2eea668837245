#pragma once

#include "Engine/Base/Object.h"

class GameZone;

/// This application shows neither tutorials nor hints.
class UserTutorialPolicy : public engine::Object {
public:
    virtual bool shouldLaunchDefaultGameOnLaunch() const { return false; }
    virtual bool shouldShowTutorialOnGame(const GameZone*, bool) const { return false; }
    virtual bool shouldShowHandTappingHint(const GameZone*, int, bool) const { return false; }
    virtual bool shouldShowLobbyHint(const GameZone*, int, bool) const { return false; }
};

/// Which games need a simpler interface on this device.
class GameUIPolicy : public engine::Object {
public:
    bool shouldUseSimplificationInDoroduveDizerodeBonusGame() const;
};

/// The screens of the loyalty status, for analytics.
namespace LoyaltyTracking {

enum class Tracking_Event_Loyalty {
    IconClick,
    MainPopupShow,
    MainPopupClick,
    BenefitsPopupShow,
    NewLoyaltyPopupShow,
    NewLoyaltyPopupClick,
    NewLoyaltyBenefitsPopupShow,
};

void trackLoyaltyEvent(Tracking_Event_Loyalty event);

}  // namespace LoyaltyTracking
