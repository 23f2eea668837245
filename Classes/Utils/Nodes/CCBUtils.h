#pragma once

#include "Engine/Base/Selector.h"
#include "Engine/Forward.h"

/// Plays the timelines of layouts. Only the root of a layout has any; a missing node, name or timeline is logged,
/// and nothing runs.
class CCBUtils {
public:
    /// Null where the node isn't a layout's root.
    static engine::AnimationManager* getAnimationManagerFromNode(const engine::Node* node);
    static bool checkAnimationParameters(const engine::Node* node, const engine::String* name);

    // What runs a timeline answers its length in seconds, 0 when it didn't start. It starts with the first frame, and
    // all actions of the layout end.

    static float runTimeline(engine::Node* node, const engine::String* name, bool onlyIfNotRunning);
    static float runTimeline(engine::Node* node, const char* name);
    /// A null delegate takes the place of the earlier one only where it is asked to.
    static float runTimelineWithDelegate(engine::Node* node, const engine::String* name,
                                         engine::AnimationManagerDelegate* delegate, bool setDelegateEvenIfNull,
                                         bool onlyIfNotRunning);
    /// The callback stays for later runs until another takes its place, or null.
    static float runTimelineWithCallback(engine::Node* node, const engine::String* name, engine::Object* target,
                                         engine::CallSelector selector);
    /// Runs the timeline in every layout below the node, not on the node itself.
    static void runRecursive(engine::Node* node, const engine::String* name);

    static bool isRunningTimeline(const engine::Node* node, const engine::String* name);
    /// Null before the first run.
    static engine::String* getRunningTimeline(const engine::Node* node);
    static float getTimelineDuration(const engine::Node* node, const engine::String* name);
    /// Ends all actions of the tree and leaves everything as it stands.
    static void stopTimeline(engine::Node* node);

    // What shows a timeline at one point without running it can keep what other timelines have set, and can end all
    // actions of the layout.

    static void jumpTimeline(engine::Node* node, const engine::String* name, float time, bool continueCurrent,
                             bool stopActions);
    /// Shows the point that fits the screen: the timeline leads from the layout for the lower ratio of width to
    /// height to that for the upper one.
    static void adjustToAspectRatio(engine::Node* node, const engine::String* name, float lowerRatio, float upperRatio,
                                    bool continueCurrent, bool stopActions);
    /// The same with name and ratios in one text: "Name@{1.33,1.78}".
    static void adjustToAspectRatio(engine::Node* node, const engine::String* timelineDescription, bool continueCurrent,
                                    bool stopActions);
};
