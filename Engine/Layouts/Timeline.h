#pragma once

#include <span>
#include <string>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/Weak.h"
#include "Engine/Layouts/AnimatedProperty.h"
#include "Engine/Math/Easing.h"

// What the reader makes of the timelines in a layout, and the action that plays it on a node.
namespace engine {

class AnimationManager;

/// A value, the time at which it is reached, and the way to it from the keyframe before.
struct Keyframe {
    float time = 0;
    PropertyValue value;
    easing::Curve curve = easing::linear;
    float parameter = 0;
};

/// What one timeline does with one property of a node.
struct Track {
    int timeline;
    const AnimatedProperty* property;
    std::vector<Keyframe> keyframes;  // by time, at least one
};

/// A call or a sound during a timeline.
struct TimelineEvent {
    float time;
    Weak<Object> target{};
    ObjectSelector selector{};  // gets the layout's root
    std::string sound{};        // a file; empty for a call
    EffectSettings settings{};  // of the sound

    void happen(Object* root) const;
};

struct Timeline {
    std::string name;
    float duration = 0;
    int next = -1;
    std::vector<TimelineEvent> events;  // by time
};

/// The way of one property during a run.
struct Motion {
    const AnimatedProperty* property;
    std::span<const Keyframe> keyframes;
    bool returns = false;      // to the base: the timeline doesn't animate the property
    PropertyValue start{};     // the node's state when the run began
    bool startsThere = false;  // and not at the first keyframe's value

    PropertyValue at(float time) const;
};

/// Plays a timeline on one node.
class TimelineAction : public Action {
public:
    /// The keyframes are those of `manager`. They begin after `tweenDuration` seconds that lead to the first.
    TimelineAction(AnimationManager* manager, std::vector<Motion> motions, float tweenDuration);

    void step(float elapsed) override;
    bool isDone() const override { return shown >= duration; }
    Object* copyWithZone() const override { return nullptr; }

    /// Sets the state after `seconds`. What had reached its end before is left alone.
    void show(Node& node, double seconds);

private:
    Retained<AnimationManager> manager;
    std::vector<Motion> motions;
    float tweenDuration;
    double shown = -1;  // seconds
};

/// An animated node, with the tracks of all timelines.
struct TimelineNode {
    /// What the layout itself sets a property to.
    struct Base {
        const AnimatedProperty* property;
        Keyframe keyframe;
    };

    Weak<Node> node;
    std::vector<Base> bases;  // of every property that has a track
    std::vector<Track> tracks;
    Weak<TimelineAction> action;  // of the run under way

    /// Along the tracks of `timeline`, and back to the base where it has none.
    std::vector<Motion> motionsOf(int timeline) const;
};

}  // namespace engine
