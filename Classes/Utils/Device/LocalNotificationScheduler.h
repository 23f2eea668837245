/*
 * Describes a local notification and offers the two requests, schedule and cancel by type, that
 * hand it to the device.
 */
#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

/// A notification that the device shows later.
class LocalNotificationInfo : public engine::Object {
public:
    static LocalNotificationInfo* create() { return engine::autoreleased(new LocalNotificationInfo); }
    engine::Dictionary* createParametersDictionary() const;

    // Texts are null until set; createParametersDictionary() copes with that.
    PLAIN_OBJECT(engine::String, SmallImageUrl)
    PLAIN_OBJECT(engine::String, LargeImageUrl)
    PLAIN_OBJECT(engine::String, Message)
    PLAIN_OBJECT(engine::String, Title)
    PLAIN_OBJECT(engine::String, Adref)
    PLAIN_VALUE(double, Delay, 0)  // seconds from now
    PLAIN_VALUE(int, Type, -1)
};

class LocalNotificationScheduler : public engine::Object {
public:
    // Reads `info` during the call only, so later changes to it don't reach the scheduled
    // notification.
    virtual void schedule(const LocalNotificationInfo* info);
    virtual void cancelAllWithType(int type);
};
