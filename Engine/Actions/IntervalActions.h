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
    Object* copyWithZone() const override { return create(getDuration()); }
    Action* reverse() const override { return create(getDuration()); }
};

/// Several actions as one. Null ones are left out.
class ActionGroup : public IntervalAction {
protected:
    using Actions = std::vector<Retained<Action>>;

    explicit ActionGroup(Actions list) : actions(std::move(list)) {}
    static Actions listOf(std::initializer_list<Action*> actions);
    static Actions listOf(const Array* actions);
    Actions copies() const;
    /// The ways back, the last one first.
    Actions reversed() const;

    Actions actions;
};

/// One action after the other. A step is over when it says so itself; the time it left unused goes to the
/// next, so that long sequences don't drift with the frame rate.
class Sequence : public ActionGroup {
public:
    static Sequence* create(std::initializer_list<Action*> list) { return autoreleased(new Sequence(listOf(list))); }
    static Sequence* create(const Array* list) { return autoreleased(new Sequence(listOf(list))); }

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void step(float elapsed) override;
    void update(float progress) override;
    bool isDone() const override { return current >= actions.size(); }
    Object* copyWithZone() const override { return autoreleased(new Sequence(copies())); }
    Action* reverse() const override { return autoreleased(new Sequence(reversed())); }

private:
    explicit Sequence(Actions list);
    void startCurrent();
    void finishCurrent();

    std::size_t current = 0;
    float currentStart = 0;  // seconds from the start of the sequence
};

/// Actions that run at the same time; over when all of them are.
class Spawn : public ActionGroup {
public:
    static Spawn* create(std::initializer_list<Action*> list) { return autoreleased(new Spawn(listOf(list))); }
    static Spawn* create(const Array* list) { return autoreleased(new Spawn(listOf(list))); }

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void step(float elapsed) override;
    void update(float progress) override;
    bool isDone() const override { return unfinished == 0; }
    Object* copyWithZone() const override { return autoreleased(new Spawn(copies())); }
    Action* reverse() const override { return autoreleased(new Spawn(reversed())); }

private:
    explicit Spawn(Actions list);
    void finish(std::size_t index);

    std::vector<bool> finished;
    std::size_t unfinished = 0;
};

/// The same action again and again.
class Repeat : public IntervalAction {
public:
    static constexpr unsigned forever = std::numeric_limits<unsigned>::max();

    /// Null without an action.
    static Repeat* create(Action* action, unsigned times = forever);

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void step(float elapsed) override;
    void update(float progress) override;
    bool isDone() const override { return completed >= times; }
    Object* copyWithZone() const override { return create(action->copy(), times); }
    Action* reverse() const override { return create(action->reverse(), times); }

private:
    void finishRound();

    Retained<Action> action;
    unsigned times = 0;
    unsigned completed = 0;
};

}  // namespace engine
