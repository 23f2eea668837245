/*
 * Runs the timelines of one layout on its nodes. A run puts actions on the animated nodes and a
 * completion action on the root, whose step makes the timeline's calls and sounds and then hands
 * over to completed(), which tells the listeners and starts the timeline that follows. run() and
 * jump() both go through prepare(), which ends what was going on and raises the counter by which
 * completed() notices that a listener has started something else. Without a root nothing runs.
 */
#include "Engine/Layouts/AnimationManager.h"

#include <algorithm>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/Clock.h"
#include "Engine/Layouts/Timeline.h"
#include "Engine/Nodes/Node.h"

namespace engine {

/// Makes the calls and sounds of a timeline, then tells the manager that it is over.
class AnimationManager::CompletionAction : public Action {
public:
    CompletionAction(AnimationManager* manager, const Timeline& timeline, float tweenDuration, double late)
        : manager(manager), timeline(timeline), tweenDuration(tweenDuration), time(late) {
        duration = timeline.duration + tweenDuration;
        setTag(completionTag);
    }

    void step(float elapsed) override {
        time += elapsed;
        // Sorted by time, so the first event that isn't due ends the loop. With a tween of 0.5
        // seconds, an event at 1 happens once `time` reaches 1.5. The target is asked for again
        // before each event, as a call may have stopped this action.
        const auto& events = timeline.events;
        while (getTarget() && nextEvent < events.size() &&
               time + Clock::rounding >= tweenDuration + events[nextEvent].time)
            events[nextEvent++].happen(getTarget());
        if (getTarget() && time + Clock::rounding >= duration) {
            getTargetNode()->stopAction(this);  // over, for all who hear of it
            // A step rarely ends exactly on the last frame: at 2.03 of 2 seconds, 0.03 go to the
            // next timeline. Within the rounding the difference can be negative, hence the 0.
            manager->completed(std::max(time - duration, 0.0));
        }
    }
    // The action is ended by step(), which can pass on the time left over.
    bool isDone() const override { return false; }
    Object* copyWithZone() const override { return nullptr; }

private:
    // Keeps the manager alive while the action exists, and with it the timeline referred to below.
    Retained<AnimationManager> manager;
    const Timeline& timeline;
    float tweenDuration;
    double time;
    std::size_t nextEvent = 0;
};

AnimationManager::AnimationManager() = default;

AnimationManager::~AnimationManager() = default;

void AnimationManager::setRootNode(Node* node) {
    if (node == rootNode)
        return;
    // Held here because `completion` is weak and stopAction() may drop the last other reference.
    const Retained<Action> pending = getCompletionAction();
    if (pending)
        rootNode->stopAction(pending);
    rootNode = node;
    if (pending && node)
        node->runAction(pending);
}

int AnimationManager::getTimelineId(std::string_view name) const {
    const auto found = std::find_if(timelines.begin(), timelines.end(), [&](auto& one) { return one.name == name; });
    return found == timelines.end() ? noTimeline : static_cast<int>(found - timelines.begin());
}

float AnimationManager::getTimelineDuration(int id) const {
    return id >= 0 && id < static_cast<int>(timelines.size()) ? timelines[id].duration : 0;
}

int AnimationManager::getNextTimeline(int id) const {
    return id >= 0 && id < static_cast<int>(timelines.size()) ? timelines[id].next : noTimeline;
}

std::string_view AnimationManager::getRunningTimelineName() const {
    return running == noTimeline ? std::string_view() : timelines[running].name;
}

// The action can outlive its run for a while, so it counts only as long as it has a target.
Action* AnimationManager::getCompletionAction() const {
    return completion && completion->getTarget() ? completion.get() : nullptr;
}

void AnimationManager::setCompletionCallback(Object* target, CallSelector selector) {
    callbackTarget = target;
    callbackSelector = selector;
}

bool AnimationManager::prepare(int id, const TimelineStart& start) {
    if (id < 0 || id >= static_cast<int>(timelines.size())) {
        REPORT_ASSERTION("Sequence id couldn't be found");
        return false;
    }
    if (!rootNode)
        return false;
    // A start refused above isn't counted, so it doesn't keep a chained timeline from following.
    ++runs;
    if (start.stopActions) {
        rootNode->stopAllActions();
        for (const auto& animated : nodes)
            if (animated.node)
                animated.node->stopAllActions();
    } else if (auto* pending = getCompletionAction()) {
        rootNode->stopAction(pending);
    }
    return true;
}

void AnimationManager::run(int id, const TimelineStart& start) {
    run(id, start, 0);
}

void AnimationManager::run(int id, const TimelineStart& start, double late) {
    if (!prepare(id, start))
        return;
    // Has to be read before `running` changes, or the very first run would pass for a later one.
    const bool keepsState = start.keepState && running != noTimeline;
    running = id;
    for (auto& animated : nodes) {
        const Retained<Node> node = animated.node.get();
        if (!node)
            continue;
        auto motions = animated.motionsOf(id);
        for (auto& motion : motions) {
            // The reader accepts a track only if the node has the property, so there is a value to
            // read.
            motion.start = *motion.property->get(*node);
            motion.startsThere = keepsState && !motion.returns;
        }
        auto* action = autoreleased(new TimelineAction(this, std::move(motions), start.tweenDuration));
        // Shows the first state at once instead of at the next step. An action that is over by
        // then isn't run at all.
        action->show(*node, late);
        if (!action->isDone()) {
            node->runAction(action);
            animated.action = action;
        }
    }
    // Made even if no node moves, since the calls, the end and the chain all hang on it.
    completion = autoreleased<Action>(new CompletionAction(this, timelines[id], start.tweenDuration, late));
    rootNode->runAction(completion);
}

void AnimationManager::jump(int id, float time, const TimelineStart& start) {
    if (!prepare(id, start))
        return;
    // `running` stays as it is, so getRunningTimeline() still gives the last run after a jump.
    const bool keepsState = start.keepState && running != noTimeline;
    for (const auto& animated : nodes)
        if (const Retained<Node> node = animated.node.get())
            for (const auto& motion : animated.motionsOf(id))
                if (!keepsState || !motion.returns)
                    motion.property->set(*node, motion.at(time));
}

void AnimationManager::completed(double late) {
    // Whatever the order in which the nodes are stepped, all of them reach the last frame before the next run.
    for (const auto& animated : nodes)
        if (const Retained<TimelineAction> action = animated.action.get(); action && action->getTarget()) {
            action->show(*animated.node, action->getDuration());
            animated.node->stopAction(action);
        }

    // A listener may let go of the manager.
    const Retained<AnimationManager> kept = this;
    const Timeline& timeline = timelines[running];
    // A run or jump made by a listener changes the counter, and the chained timeline then gives
    // way to it. The local name hides the method, hence `this->run` below.
    const unsigned run = runs;
    if (delegate)
        delegate->completedAnimationSequence(this, timeline.name);
    callbackSelector.call(callbackTarget);
    // The nodes' other actions live on through a chained start. The time left over is cut to the
    // next timeline's length: 0.5 seconds late into one of 0.2 starts it at 0.2, its end.
    if (timeline.next != noTimeline && run == runs)
        this->run(timeline.next, {.stopActions = false}, std::min<double>(late, timelines[timeline.next].duration));
}

}  // namespace engine
