/*
 * Works out what a timeline makes of a node's properties at a given moment. motionsOf gives one
 * motion for each base, TimelineAction carries them, and show asks Motion::at for the values and
 * sets them. Motions only refer to keyframes inside the tracks and bases, so these vectors must
 * not change or move during a run.
 */
#include "Engine/Layouts/Timeline.h"

#include <algorithm>

#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/Node.h"

namespace engine {

void TimelineEvent::happen(Object* root) const {
    if (sound.empty())
        selector.call(target, root);
    else
        SimpleAudioEngine::sharedEngine()->playEffect(sound, settings);
}

PropertyValue Motion::at(float time) const {
    // Finds the first keyframe strictly after the time. Of several at the same moment the last one
    // counts, and the division below never gets a zero span.
    const auto next = std::upper_bound(keyframes.begin(), keyframes.end(), time,
                                       [](float moment, const Keyframe& keyframe) { return moment < keyframe.time; });
    const auto valueOf = [this](const Keyframe& keyframe) -> const PropertyValue& {
        return startsThere && &keyframe == &keyframes.front() ? start : keyframe.value;
    };
    if (next == keyframes.begin())
        return valueOf(*next);
    const Keyframe& last = *std::prev(next);
    if (next == keyframes.end() || property->jumps)
        return valueOf(last);
    // Keyframes at 1 and 3 give 0.25 at time 1.5. The curve is that of the keyframe ahead, which
    // can't be the first one, so its value needs no valueOf.
    const float progress = (time - last.time) / (next->time - last.time);
    return valueOf(last).toward(next->value, next->curve(progress, next->parameter));
}

TimelineAction::TimelineAction(AnimationManager* manager, std::vector<Motion> motions, float tweenDuration)
    : manager(manager), motions(std::move(motions)), tweenDuration(tweenDuration) {
    // The member is meant, as the parameter has been moved from. With a tween of 0.5 and tracks
    // that end at 2 and 3, the duration is 3.5.
    for (const Motion& motion : this->motions)
        duration = std::max(duration, tweenDuration + motion.keyframes.back().time);
}

void TimelineAction::step(float elapsed) {
    if (Node* node = getTargetNode())
        show(*node, shown + elapsed);
}

void TimelineAction::show(Node& node, double seconds) {
    const double before = std::exchange(shown, seconds);
    for (const Motion& motion : motions) {
        const float last = motion.keyframes.back().time;
        const double end = static_cast<double>(tweenDuration) + last;
        // The final value was set by an earlier call. The initial -1 lets a motion that ends at 0
        // be set once.
        if (before >= end)
            continue;
        // Past the end the last keyframe's own time is taken, so that its value is met exactly.
        const float time = seconds >= end ? last : static_cast<float>(seconds - tweenDuration);
        // During the tween the time is negative: after 0.2 of 0.5 seconds the value is 0.4 of the
        // way from the start to the first one. Jumping properties take the first value at once.
        if (time < 0 && !motion.startsThere && !motion.property->jumps)
            motion.property->set(node, motion.start.toward(motion.at(0), static_cast<float>(seconds / tweenDuration)));
        else
            motion.property->set(node, motion.at(time));
    }
}

std::vector<Motion> TimelineNode::motionsOf(int timeline) const {
    std::vector<Motion> motions;
    for (const Base& base : bases) {
        const auto track = std::find_if(tracks.begin(), tracks.end(), [&](const Track& one) {
            return one.timeline == timeline && one.property == base.property;
        });
        // Without a track, the base serves as a single keyframe.
        if (track != tracks.end())
            motions.push_back({base.property, track->keyframes});
        else
            motions.push_back({base.property, {&base.keyframe, 1}, true});
    }
    return motions;
}

}  // namespace engine
