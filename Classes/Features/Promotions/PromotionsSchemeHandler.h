#pragma once

#include "Classes/Server/Outbox.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"

class ClaimCouponResult;
class GameCouponPublish;
class GetPendingRequestsResult;

/// What opened the application or brought it forward. Other numbers count as None.
enum class ExternalEventType {
    None = 0,
    Plain = 1,
    Coupon = 2,
    Gift = 3,
    SpecialBonus = 4,
    OtherSpecialBonus = 5,
};

/// Handles what comes from outside the application: promotion links, shared coupons, and gifts behind a notification.
/// Until the application can show something, it waits.
class PromotionsSchemeHandler : public engine::Object {
public:
    PromotionsSchemeHandler();
    void uninitialize() override;

    /// Asks the Java layer for the events, now and later.
    virtual void listenExternalPromotionEvents();
    void promotionReceived(engine::Object* event);

    virtual void enablePendingEvents();
    virtual void disablePendingEvents();

    /// The lobby can show one now.
    virtual void checkForNextPendingCoupon();
    virtual void checkForNextPendingGifts();
    bool isHandlingCoupon() const { return getLastEventType() == ExternalEventType::Coupon; }
    bool isHandlingGift() const { return getLastEventType() == ExternalEventType::Gift; }

    PLAIN_OBJECT(engine::Array, PendingPromotions)
    PLAIN_OBJECT(engine::Array, PendingCoupons)
    /// None again when it is dealt with.
    PLAIN_VALUE(ExternalEventType, LastEventType, ExternalEventType::None)

private:
    void handleCoupon(GameCouponPublish* coupon);
    enum class Session { Unsure, Lives };
    void claimCoupon(Outbox::Entry* entry, Session session = Session::Unsure);
    void claimAnswered(Outbox::Entry* entry, ClaimCouponResult* result);
    void claimCouponResultReceived(ClaimCouponResult* result);
    void claimKeptCoupons(float);
    void handlePromotion(engine::String* promotion);
    void handleGift(const engine::Dictionary* event);
    void handleSpecialBonus();
    void pendingRequestsReceived(GetPendingRequestsResult* result);
    void pendingRequestsReceivedOnClick(GetPendingRequestsResult* result);
    static void showGifts();

    bool pendingEventsEnabled = false;
    Outbox coupons{"UNCLAIMED_COUPONS_KEY"};
    WeakTimer nextClaims{this, &PromotionsSchemeHandler::claimKeptCoupons};
};
