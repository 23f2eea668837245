#pragma once

#include <initializer_list>
#include <limits>
#include <vector>

#include "Engine/Actions/Action.h"

namespace engine {

class Array;

/// Lets time pass.
class DelayTime : public IntervalAction {
public:
    static DelayTime* create(float duration);
    Object* copyWithZone() const override;
    Action* reverse() const override;
};

/// One action after the other. A step is over when it says so itself; the time it left unused goes to the
/// next, so that long sequences don't drift with the frame rate.
class Sequence : public IntervalAction {
public:
    /// Null actions are left out.
    static Sequence* create(std::initializer_list<Action*> actions);
    static Sequence* create(const Array* actions);

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void step(float elapsed) override;
    void update(float progress) override;
    bool isDone() const override { return current >= actions.size(); }
    float getUnusedTime() const override { return unusedTime; }
    Object* copyWithZone() const override;
    Action* reverse() const override;

private:
    static Sequence* create(std::vector<Retained<Action>> actions);
    void startCurrent();
    void finishCurrent();

    std::vector<Retained<Action>> actions;
    std::size_t current = 0;
    float currentStart = 0;  // seconds from the start of the sequence
    float unusedTime = 0;
};

/// The same action again and again.
class Repeat : public IntervalAction {
public:
    /// There is no end to reach. What takes no time runs once a frame.
    static constexpr unsigned forever = std::numeric_limits<unsigned>::max();

    /// Null without an action.
    static Repeat* create(Action* action, unsigned times = forever);

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void step(float elapsed) override;
    void update(float progress) override;
    bool isDone() const override { return completed >= times; }
    float getUnusedTime() const override { return unusedTime; }
    Object* copyWithZone() const override;
    Action* reverse() const override;

private:
    void finishRound();

    Retained<Action> action;
    unsigned times = 0;
    unsigned completed = 0;
    float unusedTime = 0;
};

}  // namespace engine
