/*
 * Gives the steps of the start short ways to the shared scheduler and to the two analytics
 * trackers.
 */
#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

// What all steps of the start use.

inline engine::Scheduler* startUpScheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

inline void trackStartUp(const char* event) {
    locator()->getVizidTracker()->trackEvent(event);
}

inline void trackLoginFailure(const char* action, const engine::String* label) {
    using engine::String;
    // The label's text goes into a new string; a failure without a label is still tracked, with
    // null in its place.
    locator()->getGATracker()->trackEvent(String::create("LoginFailure"), String::create(action),
                                          label ? String::create(label->getText()) : nullptr);
}
