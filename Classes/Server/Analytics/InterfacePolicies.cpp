/*
 * Decides from the device type whether a bonus game gets a simpler interface, and sends the
 * loyalty screens' events to VizidTracker by name.
 */
#include "Classes/Server/Analytics/InterfacePolicies.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Device/DeviceManager.h"

bool GameUIPolicy::shouldUseSimplificationInDoroduveDizerodeBonusGame() const {
    const auto* type = locator()->getDeviceManager()->getDeviceType();
    return !DEBUG_BONUS_GAMES && type && type->getText() == "GT-P1000";
}

void LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty event) {
    // The enum value is the index, so both must keep the same order and length: MainPopupClick is
    // 2 and picks the third name.
    static constexpr const char* names[] = {
        "loyaltystatus_icon_click",
        "loyaltystatus_main_popup_show",
        "loyaltystatus_main_popup_click",
        "loyaltystatus_benefits_popup_show",
        "loyaltystatus_newloyalty_popup_show",
        "loyaltystatus_newloyalty_popup_click",
        "loyaltystatus_newloyaltybenefits_popup_show",
    };
    locator()->getVizidTracker()->trackEvent(names[static_cast<int>(event)]);
}
