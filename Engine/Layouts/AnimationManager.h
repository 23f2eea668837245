#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Selector.h"
#include "Engine/Base/Weak.h"

namespace engine {

class Action;
class AnimationManager;
class Node;
struct Timeline;
struct TimelineNode;

/// Hears when a timeline has reached its end.
class AnimationManagerDelegate {
public:
    virtual ~AnimationManagerDelegate() = default;
    virtual void completedAnimationSequence(AnimationManager* /*manager*/, std::string_view /*name*/) {}
};

/// How a timeline starts.
struct TimelineStart {
    /// Seconds in which the nodes move to the first frame before the timeline itself begins.
    float tweenDuration = 0;
    /// With a timeline running, or one that ran before: the nodes start from where that one left them, not
    /// from the first frame.
    bool keepState = false;
    /// Ends all actions of the root and of every animated node first, else only the run before.
    bool stopActions = true;
};

/// The timelines of one layout. The reader makes the manager the user object of the layout's root.
///
/// A run sets what the timeline animates to its first frame and moves it from there; what only other
/// timelines animate goes back to how the layout has it. Its end is that of an action on the root, so a run
/// pauses with its nodes, and ends without a word when the root's actions are stopped.
class AnimationManager final : public Object {
public:
    /// The tag of the root's action that lasts until the running timeline ends.
    static constexpr int completionTag = 130290;
    static constexpr int noTimeline = -1;

    AnimationManager();
    ~AnimationManager() override;

    /// A running timeline goes on, and ends on the new root.
    void setRootNode(Node* node);

    /// `noTimeline` for an unknown name.
    int getTimelineId(std::string_view name) const;
    /// Seconds; 0 for an unknown id or name.
    float getTimelineDuration(int id) const;
    float getTimelineDuration(std::string_view name) const { return getTimelineDuration(getTimelineId(name)); }
    /// The timeline that plays when the layout has been read.
    int getAutoPlayTimeline() const { return autoPlay; }
    /// The timeline that follows by itself; `noTimeline` for none and for an unknown id.
    int getNextTimeline(int id) const;

    void run(int id, const TimelineStart& start = {});
    void run(std::string_view name, const TimelineStart& start = {}) { run(getTimelineId(name), start); }
    /// Not every layout has such a timeline.
    void runAutoPlay() {
        if (autoPlay != noTimeline)
            run(autoPlay);
    }
    /// Shows the state that the timeline has after `time` seconds; nothing runs on from there. With `keepState`
    /// the properties that the timeline doesn't animate stay as they are.
    void jump(int id, float time, const TimelineStart& start = {});
    void jump(std::string_view name, float time, const TimelineStart& start = {}) {
        jump(getTimelineId(name), time, start);
    }

    /// The timeline started last, also after its end.
    int getRunningTimeline() const { return running; }
    /// The name of that timeline, empty before the first run.
    std::string_view getRunningTimelineName() const;
    /// The root's action that waits for the end of the running timeline; null when none runs.
    Action* getCompletionAction() const;

    // Told of every timeline's end until replaced or cleared with null; not held.
    void setDelegate(AnimationManagerDelegate* newDelegate) { delegate = newDelegate; }
    void setCompletionCallback(Object* target, CallSelector selector);

private:
    friend class LayoutBuilder;
    class CompletionAction;

    /// False when there is no such timeline or no root to run it on.
    bool prepare(int id, const TimelineStart& start);
    /// `late` seconds of the timeline have passed already: a chained one starts where the last one ended.
    void run(int id, const TimelineStart& start, double late);
    void completed(double late);

    Weak<Node> rootNode;
    std::vector<Timeline> timelines;  // filled by the reader and fixed from then on
    std::vector<TimelineNode> nodes;
    int autoPlay = noTimeline;
    int running = noTimeline;
    unsigned runs = 0;  // counts runs and jumps
    Weak<Action> completion;

    Weak<AnimationManagerDelegate> delegate;
    Weak<Object> callbackTarget;
    CallSelector callbackSelector;
};

}  // namespace engine
