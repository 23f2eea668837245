/*
 * Builds the fields of an analytics event about the punch programme and hands them to the tracker
 * under the event's name. trackPunchEvent fetches the player's current programme and lets
 * fillPunchEvent gather the fields, while the small helpers each write one group of them, chosen
 * by the name of the event. Nothing is kept between calls: prizes and counts are read from the
 * programme at the moment of the call, so an event about a prize has to be tracked while that
 * prize is still unsettled in the model. The enumerators serve as indexes into the text tables,
 * which ties the order of the two together.
 */
#include "Classes/Features/PunchProgram/PunchProgramTracking.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/TextFields.h"

namespace PunchProgramTracking {

static void addCard(TextFields& fields, const PunchTracking* tracking) {
    fields.add("punch_card_policy_id", tracking->getActiveCardPolicyId());
    fields.add("punch_card_id", tracking->getActiveCardId());
    fields.add("punch_collection_id", tracking->getActiveCollectionId());
    fields.add("punch_card_is_special", tracking->getIsActiveCardSpecial());
    fields.add("punch_card_completed_punches", tracking->getActiveCardCompletedPunches());
    fields.add("punch_completed_punches_total", tracking->getTotalCardsCompletedPunches());
    fields.add("punch_completed_collections", tracking->getCompletedCollectionsCount());
    fields.add("punch_completed_cards", tracking->getCompletedCardsCount());
    fields.add("punch_card_period_seconds_left", tracking->getPeriodSecondsLeft(), 0);
    fields.addIf("punch_card_period_status", tracking->getPeriod());
    fields.add("punch_card_period_duration_standard", tracking->getStandardPeriodDurationSeconds());
    fields.add("punch_card_period_duration_extension", tracking->getExtensionPeriodDurationSeconds());
    fields.add("punch_card_period_duration_grace", tracking->getGracePeriodDurationSeconds());
    fields.add("punch_card_period_duration_purchase_limitation",
               tracking->getPurchaseLimitationPeriodDurationSeconds());
    fields.add("punch_card_period_duration_final", tracking->getFinalPeriodDurationSeconds());
    fields.add("punch_card_start_ts", tracking->getActiveCardStartDate());
    fields.add("punch_card_first_punch_ts", tracking->getActiveCardFirstPunchDate());
    fields.add("punch_card_period_expiration_ts", tracking->getPeriodExpirationDate());
    fields.add("punch_expired_cards_count", tracking->getExpiredCardsCount());
}

// Split by how the punches were earned; fillPunchEvent adds these for completed cards and prizes,
// on top of the totals that addCard writes for every event.
static void addPunchCounts(TextFields& fields, const PunchTracking* tracking) {
    fields.add("punch_card_punches_count_free", tracking->getActiveCardFreePunches());
    fields.add("punch_card_punches_count_manual", tracking->getActiveCardManualPunches());
    fields.add("punch_card_punches_count_deposit", tracking->getActiveCardDepositPunches());
}

static void addLastPunch(TextFields& fields, const PunchTrackingLastPunch* punch) {
    fields.add("punch_id", punch->getPunchId());
    fields.addIf("InternalOrderId", punch->getInternalOrderId());
    fields.add("PriceUSD", punch->getPaidUSD(), 2);
    fields.add("VirtualCoins", punch->getCoins());
    fields.add("punch_trigger", punch->getPunchTrigger());
    fields.add("punch_is_sequenced", punch->getIsSequenced());
    fields.add("PlatformId", punch->getPlatformId());
}

// The programme must not be null, which fillPunchEvent checks first. A missing active card puts a
// null in the array instead of a prize, and an event that isn't about a prize gives no array at
// all.
static engine::Array* prizesOf(const PunchProgram* program, Tracking_Event event) {
    const auto* card = program->getActivePunchCard();
    switch (event) {
        case Tracking_Event::CardMidPrize:
            return engine::Array::create({card ? card->getMiddleReward() : nullptr});
        case Tracking_Event::CardFinalPrize:
            return engine::Array::create({card ? card->getFinalReward() : nullptr});
        case Tracking_Event::ComboPrize:
            return engine::Array::create({program->getComboReward()});
        case Tracking_Event::CollectionPrizes:
            // These belong to the first collection that is completed but not settled, so after
            // settling, the same call would give the prizes of another collection or null.
            return PunchProgramUtils::getCollectionRewards(program);
        default:
            return nullptr;
    }
}

static void addPrizes(TextFields& fields, const engine::Array* prizes) {
    static constexpr const char* keys[][2] = {
        {"RewardType", "RewardValue"}, {"RewardType2", "RewardValue2"}, {"RewardType3", "RewardValue3"}};
    unsigned place = 0;
    for (const auto& [type, value] : keys) {
        // The first null ends the list, so the numbered keys are filled without gaps: with two
        // prizes, RewardType, RewardValue, RewardType2 and RewardValue2 are written and the third
        // pair stays out. The three pairs match the three rewards that a collection can have.
        const auto* prize = prizes ? prizes->at<PunchReward>(place++) : nullptr;
        if (!prize)
            return;
        fields.add(type, prize->getRewardTypeString());
        fields.add(value, prize->getTotalReward());
    }
}

// In the order of the enumerators; those without a text have no field.
static constexpr const char* names[] = {
    "punch",
    "punch_completed_card",
    "punch_popup_raffle",
    "punch_popup_select_collection",
    "punch_popup_collections",
    "punch_popup_viewcard",
    "punch_popup_info",
    "punch_popup_prize",
    "punch_popup_reminder",
};
// Indexed by Tracking_Action, so None takes the null at place 0 and yields no field. A new
// enumerator needs its text at the same place here, or the lookup reads the wrong text or runs
// past the end.
static constexpr const char* actions[] = {nullptr, "Show", "Click", "Collect"};
// Indexed by Tracking_Event in the same way: CardMidPrize is the fifth enumerator, has the value 4
// and finds the fifth text.
static constexpr const char* events[] = {
    nullptr,
    "Welcome",
    "Completed",
    "Expired",
    "CardMidPrize",
    "CardFinalPrize",
    "ComboPrize",
    "CollectionPrizes",
    "CardReminder",
    "ComboReminder",
    "CollectionReminder",
    "StandardExpiration",
    "FreeExtensionExpiration",
    "EligiblePurchaseExtensionOffer",
    "FinalExtensionStart",
    "FinalExtensionExpiration",
};

engine::Dictionary* fillPunchEvent(const PunchProgram* program, Tracking_Event_Name name, Tracking_Action action,
                                   Tracking_Event event) {
    TextFields fields;
    const auto* tracking = program ? program->getPunchTracking() : nullptr;
    // Prizes come from the programme itself and not from its tracking data, so they are added even
    // when the programme has no tracking data.
    if (program && name == Tracking_Event_Name::Prize)
        addPrizes(fields, prizesOf(program, event));
    if (tracking) {
        addCard(fields, tracking);
        if (name == Tracking_Event_Name::CompletedCard)
            fields.add("punch_card_is_expired", tracking->getActiveCardIsExpired());
        if (name == Tracking_Event_Name::CompletedCard || name == Tracking_Event_Name::Prize)
            addPunchCounts(fields, tracking);
        // The last punch may be null even when there is tracking data; the event then goes out
        // with the card's fields alone.
        if (name == Tracking_Event_Name::Punch && tracking->getLastPunch())
            addLastPunch(fields, tracking->getLastPunch());
    }
    // Event and Action don't depend on the programme, so an event sent without one still carries
    // them.
    if (const char* text = events[static_cast<int>(event)])
        fields.add("Event", text);
    if (const char* text = actions[static_cast<int>(action)])
        fields.add("Action", text);
    return fields;
}

void trackPunchEvent(Tracking_Event_Name name, Tracking_Action action, Tracking_Event event) {
    const auto* controller = locator()->getControllers()->getPunchProgramController();
    // A missing controller is treated like a missing programme: the event is still sent, with no
    // fields about cards or prizes.
    const auto* program = controller ? controller->getPunchProgram() : nullptr;
    locator()->getVizidTracker()->trackEvent(names[static_cast<int>(name)],
                                             fillPunchEvent(program, name, action, event));
}

}  // namespace PunchProgramTracking
