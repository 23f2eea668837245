#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Dictionary.h"

/// Measures how long things take, for developers: each event has a name, and its duration goes to the log.
class EventDurationTracker {
public:
    static EventDurationTracker* sharedInstance();

    void trackEventStart(const char* name);
    /// Does nothing for an event that wasn't started.
    void trackEventEnd(const char* name);

    void logEventDuration(const char* name) const;
    /// All events and their sum.
    void logEventDurations() const;

private:
    /// The time at which an event started, and after its end the seconds that it took.
    StrongPointer<engine::Dictionary> events = engine::Dictionary::create();
};
