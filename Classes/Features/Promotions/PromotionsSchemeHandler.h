#pragma once

#include "Classes/Model/Properties.h"
#include "Engine/Base/Array.h"

/// Handles promotion links from outside the application.
class PromotionsSchemeHandler : public engine::Object {
public:
    /// What the latest link was about.
    enum class EventType { None = 0, Coupon = 2, Gift = 3 };

    /// While they are disabled, links wait.
    virtual void enablePendingEvents();
    virtual void disablePendingEvents();

    virtual void checkForNextPendingCoupon();
    virtual void checkForNextPendingGifts();
    bool isHandlingCoupon() const { return getLastEventType() == EventType::Coupon; }
    bool isHandlingGift() const { return getLastEventType() == EventType::Gift; }

    PLAIN_OBJECT(engine::Array, PendingCoupons)
    PLAIN_VALUE(EventType, LastEventType, EventType::None)
};
