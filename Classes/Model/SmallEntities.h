#pragma once

#include "Classes/Model/GameEntity.h"

/// A friend who got a gift today already.
class SCNMemberKeyWithUserId : public GameEntity {
public:
    SIMPLE_CREATE(SCNMemberKeyWithUserId)

    ENTITY_OBJECT(engine::String, SCNMemberKey)
    ENTITY_VALUE(int, PlatformUserId, 0)
};

/// One step of the start-up's loading bar.
class AppLoaderMilestone : public GameEntity {
public:
    static AppLoaderMilestone* create() { return engine::autoreleased(new AppLoaderMilestone); }
    static AppLoaderMilestone* create(engine::String* name, float percentage, float rate);

    PLAIN_OBJECT(engine::String, Name)
    ENTITY_VALUE(float, ProgressPercentage, 0)  // share of the bar the step fills, in percent
    ENTITY_VALUE(float, ProgressRate, 0)        // how fast the bar runs through it
};

/// The coupon fields of an event message.
class EventMessageCoupon : public GameEntity {
public:
    SIMPLE_CREATE(EventMessageCoupon)

    PLAIN_VALUE(long long, Win, 0)
    PLAIN_VALUE(long long, PublisherId, 0)
    PLAIN_VALUE(long long, CouponId, 0)
    PLAIN_OBJECT(engine::String, GUID)
};

/// The client versions that one platform may run.
class AppVersion : public GameEntity {
public:
    SIMPLE_CREATE(AppVersion)

    ENTITY_VALUE(int, PlatformCode, 0)
    ENTITY_OBJECT(engine::String, LatestVersion)
    ENTITY_OBJECT(engine::String, RequiredVersion)
};

/// Something to do on the social platform.
class SCNAction : public GameEntity {
public:
    SIMPLE_CREATE(SCNAction)

    ENTITY_OBJECT(engine::String, Action)
    ENTITY_OBJECT(engine::String, Type)
    ENTITY_OBJECT(engine::String, Url)
    ENTITY_OBJECT(engine::String, ExtraData)
};

/// The server's number of a purchase.
class DeviceCreditsOrder : public GameEntity {
public:
    SIMPLE_CREATE(DeviceCreditsOrder)

    ENTITY_VALUE(long long, InternalOrderId, 0)  // the server's order id, handed to the store purchase
};
