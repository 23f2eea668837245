#pragma once

#include "Engine/Base/Object.h"

/// Sends events with their fields to the event analytics service.
class VizidTracker : public engine::Object {
public:
    /// Names the session once, after the time at which the app was opened.
    void generateSessionClientId(long long timestamp);
};
