#pragma once

#include <mutex>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class DynamicBonus;
class EventMessage;
class GameCoupon;
class GameZone;
class GameplayData;
class PlayLotteryCallback;
class PlayerZone;
class Product;
class PurchaseTransaction;
class ZuvPlayer;

/// Sends numbered events with their fields, all texts, to the event analytics service. The general configuration says
/// which ones not to send.
class VizidTracker : public engine::Object {
public:
    ~VizidTracker() override;

    /// Takes the next number; from any thread.
    long getSessionEventNumber();
    /// Names the session once, after the time at which the app was opened.
    void generateSessionClientId(long long timestamp);
    void setupTracker(engine::String* key);
    double getClientLaunchTimestamp() const;

    /// The fields become the event's own, with what every event tells; null for none.
    void trackEvent(const char* name, engine::Dictionary* fields);
    /// With the fields that were collected under its name.
    void trackEvent(const char* name);
    engine::Dictionary* getEventData(const char* name);
    /// For something that happened at that time, in milliseconds since 1970.
    void trackTimestampEvent(const char* name, long long timestamp) { trackTimestampEvent(name, nullptr, timestamp); }
    void trackTimestampEvent(const char* name, engine::Dictionary* fields, long long timestamp);

    // ---- Player, coupons and bonuses

    void trackLoginEvent(const ZuvPlayer* player);
    void trackWelcomeBonusCollectedEvent(double value, bool autoClose);
    void trackDailyBonusCollectedEvent(double winValue, const DynamicBonus* bonus);
    void trackCouponEvent(long long publisherId, GameCoupon* coupon);

    // ---- Purchases. The transaction and the message that led to it may be null. See PurchaseTracking.cpp.

    void trackPurchaseEvent(const char* name, bool success, const PurchaseTransaction* transaction,
                            const EventMessage* message);
    void trackTransactionEvent(const char* name, const PurchaseTransaction* transaction);
    /// The offer is the message that the product carries as its payload.
    void trackBestOfferEvent(const Product* product);
    /// With the price and the promotion unless they are null.
    void trackVipProductEventName(const char* name, const engine::String* priceUsd, long long productId,
                                  const engine::String* promotionName);
    /// With the game that runs.
    void trackVipEventName(const char* name, engine::Dictionary* fields = nullptr);

    // ---- Games

    void trackGameIconClick(const GameZone* zone, engine::String* source, engine::Dictionary* fields = nullptr);
    void trackOpenGameEvent(GameplayData* game);
    void trackAddGameToFavouritesEvent(int position, int zoneId);
    void trackInAppDialogue(engine::String* type, engine::String* action, engine::String* text, engine::String* rate);
    void trackScatterWelcomeEvent(const PlayLotteryCallback* result, const GameZone* zone);
    void trackScatterSummaryEvent(const PlayLotteryCallback* result, const GameZone* zone, long long freeGames);
    void trackBonusWelcomeEvent(const PlayLotteryCallback* result, const GameZone* zone);
    void trackBonusSummaryEvent(const PlayLotteryCallback* result, const GameZone* zone);
    void trackSettleSpinEvent(const PlayLotteryCallback* result, const GameZone* zone);
    void trackSpinTimeoutEvent(const PlayLotteryCallback* result, const PlayLotteryCallback* lastResult,
                               const GameZone* zone);

    // ---- The network

    void trackRequestFailure(const char* name, engine::String* requestName, engine::String* requestUrl,
                             engine::String* requestError, long responseCode, engine::Dictionary* fields = nullptr);
    void trackNetworkRelatedEvent(const char* name, engine::Dictionary* fields);

private:
    static bool shouldSkipEvent(const char* name);
    void addCommonFields(const char* name, engine::Dictionary* fields, long number) const;
    static void addPlayer(engine::Dictionary* fields);
    void trackEventComplete(engine::Object*) {}

    std::mutex counterLock;
    long eventCounter = 0;
    StrongPointer<engine::String> sessionClientId;
    StrongPointer<engine::Dictionary> collectedEventData;  // dictionaries by event name
};
