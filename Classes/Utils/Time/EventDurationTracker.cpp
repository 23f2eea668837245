/*
 * Times named events by the wall clock and logs the results. One dictionary, shared through the
 * single instance, holds a start time under the event's name until the end replaces it with the
 * duration.
 */
#include "Classes/Utils/Time/EventDurationTracker.h"

#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Double;

EventDurationTracker* EventDurationTracker::sharedInstance() {
    static auto* instance = new EventDurationTracker;
    return instance;
}

static void logDuration(const char* name, double seconds) {
    engine::log("Event \"%s\" took \"%f\" seconds\n", name, seconds);
}

void EventDurationTracker::trackEventStart(const char* name) {
    events->setObject(Double::create(TimeUtils::getCurrentTime()), name);
}

void EventDurationTracker::trackEventEnd(const char* name) {
    // A start at 100 and an end at 102.5 leave 2.5 under the name. The start is gone then, so each
    // end needs a new start before it.
    if (const auto* start = events->get<Double>(name))
        events->setObject(Double::create(TimeUtils::getCurrentTime() - start->getValue()), name);
}

void EventDurationTracker::logEventDuration(const char* name) const {
    if (const auto* duration = events->get<Double>(name))
        logDuration(name, duration->getValue());
}

void EventDurationTracker::logEventDurations() const {
    engine::log("Event tracks log start\n");
    double sum = 0;
    for (const auto& event : *events) {
        // Adds up whatever is stored, so the sum is one of durations only when the events have
        // ended.
        const double seconds = engine::cast<Double>(event.value)->getValue();
        logDuration(event.key.c_str(), seconds);
        sum += seconds;
    }
    engine::log("Events took \"%f\" in total\n", sum);
    engine::log("Event tracks log end\n");
}
