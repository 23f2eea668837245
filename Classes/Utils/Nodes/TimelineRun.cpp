/*
 * Starts a timeline, then checks its completion action in every frame until the wait is over, and
 * answers the caller. start() creates the waiting object, and the scheduler drives its update()
 * until stopWaiting(). Through the shared list of runs a new start() finds earlier ones with the
 * same node, target and selector.
 */
#include "Classes/Utils/Nodes/TimelineRun.h"

#include <vector>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Node.h"
#include "Engine/Scheduler/Scheduler.h"

static std::vector<TimelineRun*> waitingRuns;

TimelineRun::TimelineRun(engine::Node* node, const WaitingCaller<>& caller) : node(node), caller(caller) {
    waitingRuns.push_back(this);
}

TimelineRun::~TimelineRun() {
    std::erase(waitingRuns, this);
}

float TimelineRun::start(engine::Node* node, const char* name, engine::Object* target, engine::CallSelector ended) {
    return start(node, engine::String::create(name), target, ended);
}

float TimelineRun::start(engine::Node* node, const engine::String* name, engine::Object* target,
                         engine::CallSelector ended) {
    // The loop goes over a copy, because stopping a run may destroy it, and the destructor erases
    // it from the list. An earlier run ends here without a call.
    for (auto* earlier : std::vector(waitingRuns))
        if (earlier->node == node && earlier->caller.target == target && earlier->caller.selector == ended)
            earlier->stopWaiting();
    auto* waiting = engine::autoreleased(new TimelineRun(node, {target, ended}));
    float duration = 0;
    if (CCBUtils::checkAnimationParameters(node, name)) {
        duration = CCBUtils::runTimeline(node, name, false);
        waiting->run = CCBUtils::getAnimationManagerFromNode(node)->getCompletionAction();
    }
    // With no action to wait for, update() needs no extra frame of waiting and answers the first
    // time.
    waiting->nodeHasLeft = !waiting->run;
    engine::Director::sharedDirector()->getScheduler()->scheduleUpdateForTarget(waiting, 0, false);
    return duration;
}

void TimelineRun::stopWaiting() {
    engine::Director::sharedDirector()->getScheduler()->unscheduleUpdateForTarget(this);
}

void TimelineRun::update(float) {
    if (run && run->getTarget() && caller)
        return;  // it goes on, or pauses with its node
    const auto* place = engine::cast<engine::Node>(node.getObject());
    // The first frame without a running node only sets the flag; the next one finds it set and
    // goes on to the answer.
    if ((!place || !place->isRunning()) && !std::exchange(nodeHasLeft, true))
        return;  // the caller may have left with it: then he is gone in the next frame
    // Unscheduled before the call, so that no later update answers again.
    stopWaiting();
    caller.answer();
}
