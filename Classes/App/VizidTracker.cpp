/*
 * Holds the bodies of the event tracker's methods, which take their arguments unnamed and hand the
 * UNFINISHED macro a short text on the kind of event. They return nothing, so callers can't tell
 * from them what became of an event.
 */
#include "Classes/App/VizidTracker.h"

#include "Engine/Base/Unfinished.h"

void VizidTracker::generateSessionClientId(long long) {
    UNFINISHED("event analytics");
}

void VizidTracker::trackRequestFailure(const char*, engine::String*, engine::String*, engine::String*, long,
                                       engine::Dictionary*) {
    UNFINISHED("event analytics");
}

void VizidTracker::trackEvent(const char*, engine::Dictionary*) {
    UNFINISHED("analytics events");
}

void VizidTracker::trackOpenGameEvent(GameplayData*) {
    UNFINISHED("the event of an opened game");
}

void VizidTracker::trackCouponEvent(long long, GameCoupon*) {
    UNFINISHED("the event of a coupon");
}

void VizidTracker::trackTimestampEvent(const char*, long long) {
    UNFINISHED("events with a time of their own");
}
