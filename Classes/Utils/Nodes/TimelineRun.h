#pragma once

#include "Classes/Utils/Objects/WaitingCaller.h"
#include "Engine/Forward.h"

/// One run of a layout's timeline for somebody who waits for its end: he is called exactly once.
class TimelineRun : public engine::Object {
public:
    /// Runs the timeline as CCBUtils does, and answers its length in seconds. The call comes at the end, or soon when
    /// the timeline can't start, when another one takes its place or when the node leaves for good; never from inside
    /// this function. Later runs don't call. Who starts another run of the node for the same selector waits for that
    /// one alone.
    static float start(engine::Node* node, const engine::String* name, engine::Object* target,
                       engine::CallSelector ended);
    static float start(engine::Node* node, const char* name, engine::Object* target, engine::CallSelector ended);
    ~TimelineRun() override;

    void update(float) override;

private:
    TimelineRun(engine::Node* node, const WaitingCaller<>& caller);
    void stopWaiting();

    WeakPointer<engine::Action> run;  // what the layout's root does until the end
    WeakPointer<engine::Object> node;
    WaitingCaller<> caller;
    bool nodeHasLeft = false;
};
