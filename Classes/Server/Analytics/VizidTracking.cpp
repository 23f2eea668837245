/*
 * Gathers the state of campaign popups, booster missions, advertisements and the speed bonus into
 * fields and hands them with an event name to the shared tracker. The entry points of the first
 * three mostly fix a name or an action and pass on to one builder per feature, which reports a
 * null argument instead of sending. Booster fields can also be merged into a spin's own
 * dictionary, which sends nothing by itself. The speed bonus is the one event here that changes
 * state too: it clears the advertisement flag once it has been read.
 */
#include "Classes/Server/Analytics/VizidTracking.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Dictionary;
using engine::String;

// The tracker takes the fields over as the event's own, so each caller builds a new set for one
// event and leaves it alone afterwards.
static void track(const char* name, Dictionary* fields) {
    locator()->getVizidTracker()->trackEvent(name, fields);
}

// ---- Campaign popups

static void addCouponReward(TextFields& fields, const EventMessageData* data) {
    // Only the first published coupon is looked at. If a link of the chain down to the game coupon
    // is null, the reward fields are left out and the popup event still goes out.
    const auto* published = data->getCoupons() ? data->getCoupons()->at<GameCouponPublish>(0) : nullptr;
    const auto* coupon = published ? published->getGameCoupon() : nullptr;
    if (!coupon)
        return;
    // A value of 0 or less is left out without holding back the type, so an event can carry
    // RewardType alone.
    if (coupon->getRewardValue() > 0)
        fields.add("RewardValue", coupon->getRewardValue());
    fields.addIf("RewardType", coupon->getRewardTypeString());
}

// The five popup functions differ only in the action and in whether the coupon's reward is told,
// which Collect and Info ask for. A message without data still gives an event, just without turn
// and reward.
static void trackCampaignPopup(const EventMessage* message, const char* action, bool withReward = false) {
    if (!message)
        return REPORT_ASSERTION("message may not be NULL!");
    TextFields fields;
    fields.add("Action", action);
    fields.add("Type", "GoalChallangeDialog");
    fields.addIf("PromotionName", message->getName());
    if (const auto* data = message->getData()) {
        // Index 0 counts as a real turn and is sent; a negative index leaves the field out.
        if (data->getTurnIndex() >= 0)
            fields.add("TurnNumber", data->getTurnIndex());
        if (withReward)
            addCouponReward(fields, data);
    }
    track("inapp_dialog", fields);
}

namespace VizidTracking::Campaign::Popup {

void trackShown(const EventMessage* message) {
    trackCampaignPopup(message, "Show");
}

void trackPlayed(const EventMessage* message) {
    trackCampaignPopup(message, "Play");
}

void trackCollected(const EventMessage* message) {
    trackCampaignPopup(message, "Collect", true);
}

void trackInfo(const EventMessage* message) {
    trackCampaignPopup(message, "Info", true);
}

void trackClosed(const EventMessage* message) {
    trackCampaignPopup(message, "Close");
}

}  // namespace VizidTracking::Campaign::Popup

// ---- Booster missions

namespace VizidTracking::Booster::Mission {

// Stops a null mission here, because fillBoosterMission uses its mission unchecked. The default
// noGame keeps GameId out of the event.
static void trackMission(const char* name, const Model* mission, int gameId = noGame) {
    if (!mission)
        return REPORT_ASSERTION("mission may not be NULL!");
    track(name, fillBoosterMission(mission, gameId, Details::All));
}

void trackBoosterStartShow(const Model* mission) {
    trackMission("booster_start_show", mission);
}

void trackBoosterStartClick(const Model* mission) {
    trackMission("booster_start_click", mission);
}

void trackBoosterStartClose(const Model* mission) {
    trackMission("booster_start_close", mission);
}

void trackFeaturedGameMaskShow(const Model* mission) {
    trackMission("booster_featured_game_mask_show", mission);
}

// The one mission event here that names a game. A gameId of -1 equals noGame and would go out
// without GameId.
void trackFeaturedGameMaskClick(const Model* mission, int gameId) {
    trackMission("booster_featured_game_mask_click", mission, gameId);
}

void trackFeaturedGameMaskClose(const Model* mission) {
    trackMission("booster_featured_game_mask_close", mission);
}

void trackBoosterSummaryShow(const Model* mission) {
    trackMission("booster_summary_show", mission);
}

void trackBoosterSummaryClick(const Model* mission) {
    trackMission("booster_summary_click", mission);
}

// The mission must not be null. Short gives the seven fields up to BoosterType, All adds five
// more, from the status to the close button mode.
Dictionary* fillBoosterMission(const Model* mission, int gameId, Details details) {
    TextFields fields;
    fields.add("BoosterId", mission->getId());
    fields.add("BoosterCompletedLevels", mission->getCompletedLevels());
    fields.add("BoosterCompletedSpins", mission->getCompletedSpins());
    fields.add("BoosterMultiplier", mission->getMultiplier(), 2);
    fields.add("BoosterTotalWinAmount", mission->getWinAmount(), 2);
    fields.add("BoosterTotalBaseWinAmount", mission->getBaseWinAmount(), 2);
    fields.add("BoosterType", mission->getTypeString());
    if (details == Details::All) {
        fields.add("BoosterStatus", mission->getStatusString());
        fields.add("BoosterSegmentId", mission->getSegmentId());
        fields.add("BoosterDuration", mission->getDurationSeconds());
        fields.add("BoosterConsolationPrize", mission->getConsolationPrize(), 2);
        fields.add("BoosterCloseButtonMode", mission->getCloseButtonMode());
    }
    // Independent of the details: a short form gets GameId too if a game is given, and 0 counts as
    // a game.
    if (gameId != noGame)
        fields.add("GameId", gameId);
    return fields;
}

// Changes the caller's dictionary in place; with a null mission it stays as it was.
void fillBoosterSpin(Dictionary* fields, const Model* mission) {
    if (!mission)
        return REPORT_ASSERTION("mission may not be NULL!");
    // Passing noGame means that no GameId is written into the spin's fields from here.
    for (const auto& entry : *fillBoosterMission(mission, noGame, Details::Short))
        fields->setObject(entry.value, entry.key.c_str());
}

}  // namespace VizidTracking::Booster::Mission

// ---- Advertisements

namespace VizidTracking::AdMonetization {

// Both times are unknown here; the null checks are left to the function it calls.
void trackMonetizationEvent(const char* action, const EventMessage* message) {
    trackMonetizationTimeEvent(action, message, nullptr, nullptr);
}

// The message is tested before the action, so if both are null only the message is reported.
void trackMonetizationTimeEvent(const char* action, const EventMessage* message, const String* adStart,
                                const String* adEnd) {
    if (!message)
        return REPORT_ASSERTION("message may not be NULL!");
    if (!action)
        return REPORT_ASSERTION("actionName may not be NULL!");
    TextFields fields;
    fields.addIf("AdStart", adStart);
    fields.addIf("AdEnd", adEnd);
    // The message's own event and name are told only along with its data. Without data the event
    // has just the action and the times.
    if (const auto* data = message->getData()) {
        fields.add("AdChannelId", data->getAdChannelId());
        fields.add("AdChannelTypeId", data->getAdChannelTypeId());
        fields.addIf("PromotionType", data->getAdChannelTypeName());
        fields.addIf("MessageEvent", message->getEvent());
        fields.addIf("PromotionName", message->getName());
        fields.addIf("RewardType", data->getRewardType());
        // A value of 0 adds neither reward field. Otherwise BaseRewardValue has the plain value
        // and RewardValue the total that RewardProtocol works out from type and value.
        if (const double value = data->getRewardValue(); value != 0) {
            const RewardProtocol reward(RewardProtocol::getRewardTypeFromString(data->getRewardType()), value);
            fields.add("BaseRewardValue", value, 0);
            fields.add("RewardValue", reward.getTotalRewardValue(true));
        }
    }
    fields.add("Action", action);
    track("Advertisement", fields);
}

}  // namespace VizidTracking::AdMonetization

// ---- The speed bonus

void SpeedBonusTracking::trackSpeedBonusEvent(long long bonusWin, long long extraMultiplier,
                                              long long bonusMultiplier) {
    // The event goes out even without an active player; what hangs on the player then falls back
    // to 0.
    auto* players = locator()->getActivePlayerService();
    const auto* player = players->getActivePlayer();
    const auto* gameData = player ? player->getGameData() : nullptr;
    const auto* rank =
        player ? locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(player->getRankNumber())
               : nullptr;
    const auto* friends = locator()->getLobbyEngine()->getFriendsInGame();
    auto* ads = locator()->getDynamicAdService();
    TextFields fields;
    fields.add("Counter_Bonus_Collector", gameData ? gameData->getSpecialBonusProgressCounter() : 0);
    fields.add("Bonus_win", bonusWin);
    fields.add("RankMultiplier", rank ? rank->getBonusMultiplier() : 0);
    fields.add("ExtraMultiplier", extraMultiplier);
    fields.add("Friends_number", friends ? friends->count() : 0);
    // The remaining time becomes a yes or no: 30 seconds left gives true, 0 gives false.
    fields.add("Is_turbo_mode", players->getPremiumTurboBonusDurationInSeconds() > 0);
    fields.add("IsRewardedByAdvertisement", ads->isIsRewardedByAdvertisement());
    fields.add("Bonus_multiplier", bonusMultiplier);
    track("special_bonus_collect", fields);
    // Must stay behind the line that reads the flag, or the event would say false each time.
    // Without the reset, the next bonus would count as rewarded by an advertisement as well.
    ads->setIsRewardedByAdvertisement(false);
}
