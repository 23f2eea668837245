#pragma once

#include "Engine/Forward.h"

class PunchProgram;

/// Analytics events of the punch-card programme.
namespace PunchProgramTracking {

enum class Tracking_Event_Name {
    Punch,
    CompletedCard,
    Raffle,
    SelectCollection,
    Collections,
    ViewCard,
    Info,
    Prize,
    Reminder,
};

enum class Tracking_Action { None, Show, Click, Collect };

enum class Tracking_Event {
    None,
    Welcome,
    Completed,
    Expired,
    CardMidPrize,
    CardFinalPrize,
    ComboPrize,
    CollectionPrizes,
    CardReminder,
    ComboReminder,
    CollectionReminder,
    StandardExpiration,
    FreeExtensionExpiration,
    EligiblePurchaseExtensionOffer,
    FinalExtensionStart,
    FinalExtensionExpiration,
};

/// About the player's programme as it stands.
void trackPunchEvent(Tracking_Event_Name name, Tracking_Action action = Tracking_Action::None,
                     Tracking_Event event = Tracking_Event::None);
/// What such an event tells of that programme, which may be null.
engine::Dictionary* fillPunchEvent(const PunchProgram* program, Tracking_Event_Name name, Tracking_Action action,
                                   Tracking_Event event);

}  // namespace PunchProgramTracking
