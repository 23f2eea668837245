/*
 * Gathers the fields of analytics events and passes them to the platform side as messages. The
 * track methods fill a dictionary through TextFields and end in trackEvent, which drops ignored
 * events, numbers the others and lets addCommonFields and addPlayer complete them. Fields can also
 * be collected in advance under an event's name with getEventData; the trackEvent that takes only
 * a name sends and forgets these. TextFields writes into the dictionary it is given, so a
 * dictionary handed to these methods comes back with more fields.
 */
#include "Classes/Server/Analytics/VizidTracker.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Assertion.h"

using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "VizidSelectors";

namespace {

/// Which spin of which game an event is about.
TextFields describeSpin(const PlayLotteryCallback* spin, const GameZone* zone) {
    TextFields fields;
    // The spin's own zone goes before the one passed in, which only fills the gap. With neither a
    // spin nor a zone the result stays empty, and callers take that as a sign to send nothing.
    const auto* playerZone = spin ? spin->getPlayerZone() : nullptr;
    fields.addIf("Guid", spin ? spin->getGuid() : nullptr);
    if (playerZone)
        fields.add("GameId", playerZone->getZoneId());
    else if (zone)
        fields.add("GameId", zone->getZoneId());
    return fields;
}

}  // namespace

VizidTracker::~VizidTracker() {
    // The answers to trackVizidEvent are addressed to this object, so their selectors must not
    // outlive it.
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

long VizidTracker::getSessionEventNumber() {
    // Reading and counting up happen under one lock, so two threads can't get the same number.
    const std::lock_guard lock(counterLock);
    return eventCounter++;
}

void VizidTracker::generateSessionClientId(long long timestamp) {
    // Only the first call sets the id; later ones change nothing, whatever their timestamp, so
    // that the events of a session keep one id. The device id must exist by then, as it is read
    // without a check.
    if (!sessionClientId)
        sessionClientId = md5Hash(SettingsManager::getMvGDeviceId()->getText() + std::to_string(timestamp));
}

void VizidTracker::setupTracker(String* key) {
    auto* parameters = Dictionary::create();
    parameters->setObject(key, "vizidKey");
    SendMessageWithParams("setupVizidTracker", parameters);
}

double VizidTracker::getClientLaunchTimestamp() const {
    return locator()->getClientLaunchTimestampManager()->getClientLaunchTimestamp();
}

// ---- Events

bool VizidTracker::shouldSkipEvent(const char* name) {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    const auto* ignored = configuration ? configuration->getVizidDataIgnoreEvents() : nullptr;
    // Until the configuration is there, or when it has no list, events are sent.
    if (!ignored)
        return false;
    const auto* names = StringUtils::splitString(ignored, ',');
    const String own(name), all("ALL_EVENTS");
    // The list is searched for whole names, not for parts of them. "ALL_EVENTS" at any place in it
    // stops every event that comes through trackEvent.
    return names->containsObject(&own) || names->containsObject(&all);
}

void VizidTracker::trackEvent(const char* name, Dictionary* fields) {
    if (shouldSkipEvent(name))
        return;
    if (!fields)
        fields = Dictionary::create();
    // The number is taken after the check above, so ignored events leave no gaps in the sequence.
    addCommonFields(name, fields, getSessionEventNumber());
    SendMessageForAnswer(selectorsGroup, "trackVizidEvent", &VizidTracker::trackEventComplete, this, fields);
}

Dictionary* VizidTracker::getEventData(const char* name) {
    if (!collectedEventData)
        collectedEventData = Dictionary::create();
    auto* fields = collectedEventData->get<Dictionary>(name);
    // The new dictionary is stored at once, so that callers at different places add to the same
    // one until the event is sent.
    if (!fields)
        collectedEventData->setObject(fields = Dictionary::create(), name);
    return fields;
}

void VizidTracker::trackEvent(const char* name) {
    if (!name || !*name)
        return;
    // The strong pointer keeps the fields alive when the next line takes them out of the
    // collection. They are removed before sending, so the next event of this name starts empty,
    // even if this one turns out to be ignored. If nothing was collected, the event goes out with
    // the common fields alone.
    const StrongPointer<Dictionary> fields = getEventData(name);
    collectedEventData->removeObjectForKey(name);
    trackEvent(name, fields);
}

void VizidTracker::trackTimestampEvent(const char* name, Dictionary* given, long long timestamp) {
    TextFields fields(given);
    // Set here, the timestamp is left alone by addCommonFields, which puts in the current time
    // only where there is none.
    fields.add("ClientEpochTimestamp", timestamp);
    trackEvent(name, fields);
}

void VizidTracker::addCommonFields(const char* name, Dictionary* given, long number) const {
    const auto* device = locator()->getDeviceManager();
    const auto* configuration = IocContainer::findGeneralConfiguration();
    const std::string deviceId = textOf(SettingsManager::getMvGDeviceId());
    TextFields fields(given);
    fields.add("eventName", name);
    fields.add("SessionEventNumber", static_cast<long long>(number));
    fields.add("sessionClientLaunchTimeStamp", engine::format("%8.6f", getClientLaunchTimestamp()));
    fields.add("AllocatedMemory", "0");
    fields.add("createdAt", TimeUtils::getCurrentTime());
    // This has to come before the unique id, which reads the timestamp back from the dictionary.
    if (!given->objectForKey("ClientEpochTimestamp"))
        fields.add("ClientEpochTimestamp", static_cast<long long>(TimeUtils::getCurrentEpochTimestamp()));
    // The hash covers device, timestamp and number written one after the other: device "d",
    // timestamp 1000 and number 7 give the hash of "d10007". The number tells apart events that
    // share a timestamp.
    fields.add("EventUniquID",
               textOf(md5Hash(deviceId + textOf(given->get<String>("ClientEpochTimestamp")) + std::to_string(number))));
    fields.add("IP", device->getIpAddress());
    fields.add("oSVersion", device->getOsVersion());
    fields.add("device_type", device->getDeviceType());
    fields.add("deviceID", deviceId);
    fields.add("PlatformId", "2");
    const auto* appId = configuration ? configuration->getAppId() : nullptr;
    fields.add("AppId", appId ? appId->getText() : "23");
    fields.add("app_version", SettingsManager::getAppVersion());
    fields.add("OperationSystemName", "Android");
    fields.add("SessionClientId", sessionClientId);
    // Without a configuration this is false.
    fields.add("sendFBAppEvent", configuration && configuration->getSendFBAppEvent());
    addPlayer(given);
}

void VizidTracker::addPlayer(Dictionary* given) {
    TextFields fields(given);
    // The id of a restored user serves twice: it tells whether someone has played here when no
    // player is active, and it stands in for a missing UserId at the end.
    const std::string restoredId = textOf(SettingsManager::getRestoredUserId());
    if (const auto* player = locator()->getActivePlayerService()->getActivePlayer()) {
        fields.add("UserId", player->getUserId());
        fields.add("SCNMemberKey", player->getSCNMemberKey());
        // A negative profile id counts as none and is left out, while 0 is sent.
        if (player->getEconomyProfileId() >= 0)
            fields.add("EconomyProfileId", player->getEconomyProfileId());
        fields.add("Rank", player->getRank());
        fields.add("LoyaltyStatusId", player->getLoyaltyStatusId());
        fields.add("IsDeveloper", player->getGameData() && player->getGameData()->getIsDeveloper());
        fields.add("Credits", player->getCredits(), 2);
        fields.add("Visits", player->getVisits());
        fields.add("is_new_player", player->isNewPlayer());
    } else {
        // With nobody logged in, the player counts as new if no earlier user could be restored.
        fields.add("is_new_player", restoredId.empty());
    }
    if (const long long id = locator()->getCurrentSessionDataService()->getCrossPlatformUserId(); id >= 0)
        fields.add("CrossPlatformUserId", id);
    // This must follow the player's part, since the restored id is only a substitute: an id from
    // the active player, or one that the caller had put in, stays.
    if (textOf(given->get<String>("UserId")).empty() && !restoredId.empty())
        fields.add("UserId", restoredId);
}

// ---- Player, coupons and bonuses

void VizidTracker::trackLoginEvent(const ZuvPlayer* player) {
    if (!player)
        return;
    auto* fields = player->getVizidPlayer();
    // These would compete with what this class says of the device. The first four are filled in
    // again by addCommonFields, and the platform goes out under its key "PlatformId".
    for (const char* key : {"deviceID", "device_type", "OperationSystemName", "oSVersion", "platform_id"})
        fields->removeObjectForKey(key);
    trackEvent("login", fields);
}

void VizidTracker::trackWelcomeBonusCollectedEvent(double value, bool autoClose) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    auto* information = player ? player->getPlayerInfo() : nullptr;
    // The event is built upon the player's information, so without it nothing is sent.
    if (!information)
        return;
    TextFields fields(information);
    fields.add("RewardValue", value, 2);
    fields.add("IsAutoClose", autoClose);
    trackTimestampEvent("welcome_bonus_collected", fields, TimeUtils::getCurrentEpochTimestamp());
}

void VizidTracker::trackDailyBonusCollectedEvent(double winValue, const DynamicBonus* bonus) {
    TextFields fields;
    // The days and the multiplier need the bonus; the win is sent without it too.
    if (bonus) {
        fields.add("SequenceDays", bonus->getSequenceCounter());
        fields.add("Multiplier", bonus->getMultiplier());
    }
    fields.add("WinValue", winValue);
    trackEvent("DailyBonus_Collected", fields);
}

void VizidTracker::trackCouponEvent(long long publisherId, GameCoupon* coupon) {
    // Null and empty text are treated alike, so the event has a name and a status even without a
    // coupon.
    const auto orElse = [](const String* text, const char* other) {
        return text && !text->isEmpty() ? text->getText() : other;
    };
    TextFields fields;
    fields.add("PublisherUserId", publisherId);
    if (coupon) {
        fields.addIf("GiftType", coupon->getRewardTypeString());
        fields.add("RewardValue", static_cast<long long>(coupon->getActualRewardValue()));
        fields.add("BaseRewardValue", static_cast<long long>(coupon->getRewardValue()));
    }
    const std::string status = orElse(coupon ? coupon->getStatus() : nullptr, "Invalid");
    fields.add("CouponName", orElse(coupon ? coupon->getName() : nullptr, "InvalidCoupon"));
    fields.add("Status", status);
    // Only the exact status "Accepted" counts as collected. Any other, also the "Invalid" that
    // stands for a missing coupon or status, makes it a failure.
    trackEvent(status == "Accepted" ? "Coupon_Collected" : "Coupon_Failed", fields);
}

// ---- Purchases

void VizidTracker::trackBestOfferEvent(const Product* product) {
    TextFields fields;
    const auto* message = product ? engine::cast<EventMessage>(product->getPayload()) : nullptr;
    // Each link from the product to its sale may be missing. The click is then still sent, but
    // with none of the fields below, which belong to a sale.
    if (const auto* sale = message && message->getData() ? message->getData()->getSale() : nullptr) {
        fields.addIf("BaseComparisonDeposit", sale->getBaseComparisonDeposit());
        if (product->getPremiumPrice() > 0)
            fields.add("PriceUSD", PriceUtils::getPriceUSDString(product->getPremiumPrice()));
        fields.addIf("PromotionName", message->getName());
        fields.add("VirtualPackageAmount", product->getAppPrice());
        fields.add("ProductId", product->getId());
        fields.add("CategoryId", product->getCategoryId());
    }
    trackEvent("bestoffer_click", fields);
}

void VizidTracker::trackVipProductEventName(const char* name, const String* priceUsd, long long productId,
                                            const String* promotionName) {
    TextFields fields;
    fields.addIf("PriceUSD", priceUsd);
    fields.add("ProductId", productId);
    fields.addIf("PromotionName", promotionName);
    trackVipEventName(name, fields);
}

void VizidTracker::trackVipEventName(const char* name, Dictionary* given) {
    const auto* zone = locator()->getOpenGame()->findOpenGameZone();
    TextFields fields(given);
    // Outside of a game the field holds the text "NULL" and is not left out.
    fields.add("GameId", zone ? std::to_string(zone->getZoneId()) : "NULL");
    trackEvent(name, fields);
}

// ---- Games

void VizidTracker::trackGameIconClick(const GameZone* zone, String* source, Dictionary* given) {
    // The missing zone is reported and nothing is sent, since the event would lack its game.
    if (!zone)
        return REPORT_ASSERTION("GameZone shouldn't be NULL!");
    TextFields fields(given);
    fields.addIf("Source", source);
    fields.add("GameId", zone->getZoneId());
    // Whether access is granted is only told for games that have a type of premium access.
    if (const auto* data = zone->getZoneData(); data && data->getPremiumAccessTypeStr()) {
        fields.addIf("PremiumAccessType", data->getPremiumAccessTypeStr());
        fields.add("PremiumAccessGranted", data->getPremiumAccessGranted());
    }
    trackEvent("game_icon_click", fields);
}

void VizidTracker::trackOpenGameEvent(GameplayData* game) {
    const auto* playerZone = game ? game->getPlayerZone() : nullptr;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // On this early return the fields already collected for "opengame" stay where they are and go
    // out with the next game that is opened.
    if (!playerZone || !player)
        return;
    // Adds to what others may have collected under this name, instead of starting anew.
    TextFields fields(getEventData("opengame"));
    fields.add("RoundNumberInZone", playerZone->getTotalRounds());
    fields.add("RoundNumberInApp", player->getTotalRounds());
    fields.add("Points", player->getPoints(), 2);
    fields.add("XP", player->getXP(), 2);
    fields.add("Credits", player->getCredits(), 2);
    fields.add("Rank", player->getRank());
    auto* model = locator()->getGamesModel();
    if (auto* zone = model->getGameZoneWithZoneId(playerZone->getZoneId())) {
        fields.add("IsFeatured", zone->getFeatured());
        fields.addIf("PremiumAccessType",
                     zone->getZoneData() ? zone->getZoneData()->getPremiumAccessTypeStr() : nullptr);
        const auto position = model->getGamesBundle()->getPlainGameZonesList()->indexOfObject(zone);
        // The search result is checked before 1 is added, as the marker for "not found" is no
        // position. Positions are sent counting from 1, so the first game of the catalogue gets 1;
        // a game that isn't in the list has no position.
        if (position != engine::Array::notFound)
            fields.add("GamePosition", static_cast<long long>(position + 1));
    }
    fields.add("IsOpenState", playerZone->getState() != nullptr);
    fields.add("ScatterCredits", playerZone->getScatterCredits());
    fields.add("FreeRoundsCredits", playerZone->getCredits());
    fields.add("GameId", playerZone->getZoneId());
    // It has to be the variant without a dictionary: it takes the collected fields and clears
    // them, so that the next opened game doesn't inherit them.
    trackEvent("opengame");
}

void VizidTracker::trackAddGameToFavouritesEvent(int position, int zoneId) {
    TextFields fields;
    fields.add("GameId", zoneId);
    // The position comes in counting from 0 and is sent counting from 1, as in trackOpenGameEvent.
    fields.add("GamePosition", position + 1);
    trackEvent("favorite_add", fields);
}

void VizidTracker::trackInAppDialogue(String* type, String* action, String* text, String* rate) {
    // Unlike in trackGameIconClick, no return follows the report, here or for the action.
    if (!type)
        REPORT_ASSERTION("dialogueType may not be NULL");
    if (!action)
        REPORT_ASSERTION("dialogueAction may not be NULL");
    TextFields fields;
    fields.addIf("Type", type);
    fields.addIf("Action", action);
    fields.addIf("Text", text);
    fields.addIf("Rate", rate);
    trackEvent("inapp_dialog", fields);
}

void VizidTracker::trackScatterWelcomeEvent(const PlayLotteryCallback* result, const GameZone* zone) {
    TextFields fields = describeSpin(result, zone);
    if (result)
        fields.add("ScatterFreeGames", result->getScatterFreeGames());
    // A result or a zone is enough for the event; with neither there is nothing to tell.
    if (!fields.isEmpty())
        trackEvent("scatter_welcome_popup", fields);
}

void VizidTracker::trackScatterSummaryEvent(const PlayLotteryCallback* result, const GameZone* zone,
                                            long long freeGames) {
    TextFields fields = describeSpin(result, zone);
    // The check must come before the free games are added, because they are known without a spin
    // and would make the fields look filled.
    if (fields.isEmpty())
        return;
    fields.add("ScatterFreeGames", freeGames);
    trackEvent("scatter_summary_popup", fields);
}

/// The events that tell of a win.
static void trackWin(VizidTracker& tracker, const char* name, const PlayLotteryCallback* result, const GameZone* zone,
                     bool isSettlement) {
    TextFields fields = describeSpin(result, zone);
    if (result) {
        fields.add("BonusWinValue", result->getBonusWinValue());
        // The bonus popups tell of the bonus win alone. Settling a spin adds the whole win, and
        // the credits if the result has a player zone.
        if (isSettlement) {
            fields.add("WinValue", result->getWinValue());
            if (const auto* playerZone = result->getPlayerZone())
                fields.add("Credits", playerZone->getCredits());
        }
    }
    if (!fields.isEmpty())
        tracker.trackEvent(name, fields);
}

void VizidTracker::trackBonusWelcomeEvent(const PlayLotteryCallback* result, const GameZone* zone) {
    trackWin(*this, "bonus_welcome_popup", result, zone, false);
}

void VizidTracker::trackBonusSummaryEvent(const PlayLotteryCallback* result, const GameZone* zone) {
    trackWin(*this, "bonus_summary_popup", result, zone, false);
}

void VizidTracker::trackSettleSpinEvent(const PlayLotteryCallback* result, const GameZone* zone) {
    trackWin(*this, "settle_spin", result, zone, true);
}

void VizidTracker::trackSpinTimeoutEvent(const PlayLotteryCallback* result, const PlayLotteryCallback* lastResult,
                                         const GameZone* zone) {
    TextFields fields;
    // The timed-out spin is described without the zone, so its GameId can only be its own. The
    // last spin may fall back on the zone.
    const TextFields own = describeSpin(result, nullptr), last = describeSpin(lastResult, zone);
    const auto valueOf = [](const TextFields& from, const char* key) {
        return static_cast<Dictionary*>(from)->get<String>(key);
    };
    fields.add("Guid", valueOf(own, "Guid") ? valueOf(own, "Guid")->getText() : "null");
    // The order decides, as a later GameId replaces an earlier one: with 5 from the timed-out
    // spin, 7 from the last and 9 from the zone, 9 is sent, and without a zone 7.
    fields.addIf("GameId", valueOf(own, "GameId"));
    fields.addIf("GameId", valueOf(last, "GameId"));
    if (zone)
        fields.add("GameId", zone->getZoneId());
    fields.addIf("LastGuid", valueOf(last, "Guid"));
    trackEvent("spin_timeout", fields);
}

// ---- The network

void VizidTracker::trackRequestFailure(const char* name, String* requestName, String* requestUrl, String* requestError,
                                       long responseCode, Dictionary* given) {
    TextFields fields(given);
    fields.add("HTTPResponseCode", static_cast<long long>(responseCode));
    fields.add("requestName", requestName);
    fields.add("requestError", requestError);
    fields.add("requestUrl", requestUrl);
    // Goes on through the network event, so that a failure also carries the state of the
    // connection.
    trackNetworkRelatedEvent(name, fields);
}

void VizidTracker::trackNetworkRelatedEvent(const char* name, Dictionary* given) {
    // Asked when the event is built, so it tells of the connection at that moment, which may
    // differ from the one the request was started on.
    const auto connection = [] {
        switch (locator()->getDeviceManager()->getInternetConnectionType()) {
            case InternetConnectionTypeOffline:
                return "Offline";
            case InternetConnectionTypeWiFi:
                return "WiFi";
            case InternetConnectionTypeCellular:
                return "cellular";
            default:
                return "Unknown";
        }
    };
    TextFields fields(given);
    fields.add("connectionType", connection());
    fields.add("isFbConnected", SettingsManager::isUserConnectedToFacebook());
    fields.add("isLaunchedFirstTime", SettingsManager::isLaunchedFirstTime());
    fields.add("media_source", locator()->getDeviceManager()->getAdref());
    trackEvent(name, fields);
}
