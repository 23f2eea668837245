#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Dictionary;
class String;
}  // namespace engine

class GameCoupon;
class GameplayData;

/// Sends events with their fields to the event analytics service.
class VizidTracker : public engine::Object {
public:
    /// Names the session once, after the time at which the app was opened.
    void generateSessionClientId(long long timestamp);
    void trackEvent(const char* name, engine::Dictionary* fields);
    /// For something that happened at that time, in milliseconds since 1970.
    void trackTimestampEvent(const char* name, long long timestamp);
    void trackOpenGameEvent(GameplayData* game);
    void trackCouponEvent(long long publisherId, GameCoupon* coupon);
    void trackRequestFailure(const char* name, engine::String* requestName, engine::String* requestUrl,
                             engine::String* requestError, long responseCode, engine::Dictionary* fields = nullptr);
};
