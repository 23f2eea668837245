/*
 * Packs a notification's fields into a dictionary of texts and sends it to the Java layer through
 * the NDKHelper functions; nothing is kept here.
 */
#include "Classes/Utils/Device/LocalNotificationScheduler.h"

#include "Classes/Utils/Device/NDKHelper.h"

using engine::String;

engine::Dictionary* LocalNotificationInfo::createParametersDictionary() const {
    auto* parameters = engine::Dictionary::create();
    // A field that was never set goes out as an empty text, so the message has the same seven keys
    // each time.
    const auto add = [&](const char* key, String* text) { parameters->setObject(text ? text : String::create(), key); };
    add("bgImg", getSmallImageUrl());
    add("exBgImg", getLargeImageUrl());
    add("message", getMessage());
    add("title", getTitle());
    add("adref", getAdref());
    // Numbers travel as texts too: a delay of 90 becomes "90.000000".
    add("delay", String::createWithFormat("%f", getDelay()));
    add("type", String::create(std::to_string(getType())));
    return parameters;
}

void LocalNotificationScheduler::schedule(const LocalNotificationInfo* info) {
    SendMessageWithParams("scheduleLocalNotification", info->createParametersDictionary());
}

void LocalNotificationScheduler::cancelAllWithType(int type) {
    // Only the type matters here; the other fields keep their defaults.
    auto* info = LocalNotificationInfo::create();
    info->setType(type);
    SendMessageWithParams("cancelLocalNotifications", info->createParametersDictionary());
}
