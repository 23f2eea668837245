/*
 * Starts a named timeline as an instant action. The animation manager is looked up in the target
 * node's user object at the moment of execution, so the action can be created before it has a
 * target.
 */
#include "Classes/Utils/Time/RunTimeline.h"

#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Node.h"

using engine::String;

RunTimeline* RunTimeline::create(String* name, bool keepState, bool stopRunningActions) {
    auto* action = new RunTimeline;
    action->timelineName = name;
    action->keepState = keepState;
    action->stopRunningActions = stopRunningActions;
    return engine::autoreleased(action);
}

RunTimeline* RunTimeline::create(const char* name, bool keepState, bool stopRunningActions) {
    // Null stays null here, which execute() takes as having nothing to play.
    return create(name ? String::create(name) : nullptr, keepState, stopRunningActions);
}

void RunTimeline::execute() {
    const auto* node = getTargetNode();
    auto* manager = node ? engine::cast<engine::AnimationManager>(node->getUserObject()) : nullptr;
    if (manager && timelineName)
        manager->run(timelineName->getText(), {.keepState = keepState, .stopActions = stopRunningActions});
}
