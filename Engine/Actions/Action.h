#pragma once

#include "Engine/Base/Retained.h"
#include "Engine/Base/Selector.h"

namespace engine {

class Node;

/// Something that happens to a target over time.
///
/// The action manager steps the actions of running nodes. An action can be stepped by hand as well, and
/// on targets that are no nodes: startWithTarget(), then step() until isDone(), then stop().
class Action : public Object {
public:
    static constexpr int noTag = -1;

    Action() = default;
    /// Not started, whatever the other one is doing.
    Action(const Action& other) : Object(other), duration(other.duration), tag(other.tag) {}

    /// Sets the target before the first step. Overriders call this first.
    virtual void startWithTarget(Object* newTarget);
    /// Lets go of the target. Overriders call this last.
    virtual void stop();
    /// Moves on by `elapsed` seconds.
    virtual void step(float elapsed);
    /// Sets the state at `progress`, 0 at the start and 1 at the end.
    void update(float progress) override;
    virtual bool isDone() const { return true; }
    /// Seconds of the last step that were left over when the action ended: a sequence hands them on.
    virtual float getUnusedTime() const { return 0; }

    /// A new action of the same kind and values, autoreleased, without target and not started.
    Object* copyWithZone() const override = 0;
    /// copyWithZone() as an Action.
    Action* copy() const;

    /// Seconds from start to end; 0 for what ends at once. What runs for ever has no end to reach.
    float getDuration() const { return duration; }
    /// Less than 0 counts as 0.
    void setDuration(float seconds) { duration = seconds > 0 ? seconds : 0; }
    /// The way back, autoreleased; null (and a failed assertion) when there is none.
    virtual Action* reverse() const;

    Object* getTarget() const { return target; }
    void setTarget(Object* newTarget) { target = newTarget; }
    /// The target as a node; null when it is none.
    Node* getTargetNode() const { return targetNode; }

    int getTag() const { return tag; }
    void setTag(int newTag) { tag = newTag; }

protected:
    float duration = 0;

private:
    Object* target = nullptr;    // not held: the action manager holds the target
    Node* targetNode = nullptr;  // the same object, cast once
    int tag = noTag;
};

/// Done with its first update(1). Subclasses override update(), copyWithZone() and reverse().
class InstantAction : public Action {
public:
    void startWithTarget(Object* newTarget) override;
    void step(float elapsed) override;
    bool isDone() const override { return updated; }
    float getUnusedTime() const override { return unusedTime; }
    Action* reverse() const override;

private:
    bool updated = false;
    float unusedTime = 0;
};

/// Calls update() with a progress from 0 to 1 over its duration; a duration of 0 applies the end at once. Subclasses
/// override update(), copyWithZone(), and reverse() where there is a way back.
class IntervalAction : public Action {
public:
    bool initWithDuration(float seconds);

    void startWithTarget(Object* newTarget) override;
    void step(float elapsed) override;
    bool isDone() const override { return ended; }
    float getUnusedTime() const override { return unusedTime; }
    /// Seconds since the start, at most the duration.
    float getElapsed() const { return static_cast<float>(elapsedTime); }

protected:
    float unusedTime = 0;
    unsigned starts = 0;  // an action may stop and start anew within its own step

private:
    double elapsedTime = 0;
    bool ended = false;
};

}  // namespace engine
