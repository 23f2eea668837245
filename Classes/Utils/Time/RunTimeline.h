#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/String.h"

/// Plays a timeline of the layout that it runs on, for sequences of actions.
class RunTimeline : public engine::CallAction {
public:
    /// See engine::TimelineStart. Does nothing without a name, and on a node without timelines.
    static RunTimeline* create(engine::String* name, bool keepState = false, bool stopRunningActions = true);
    static RunTimeline* create(const char* name, bool keepState = false, bool stopRunningActions = true);

    virtual engine::String* getTimelineName() const { return timelineName; }
    virtual void setTimelineName(engine::String* name) { timelineName = name; }

    void execute() override;
    engine::Object* copyWithZone() const override { return create(timelineName, keepState, stopRunningActions); }

private:
    StrongPointer<engine::String> timelineName;
    bool keepState = false;
    bool stopRunningActions = true;
};
