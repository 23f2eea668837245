#pragma once

#include <functional>

#include "Engine/Actions/Action.h"
#include "Engine/Math/Geometry.h"

namespace engine {

/// A call put off. It runs as an action among others, or whoever holds it calls execute().
class CallAction : public InstantAction {
public:
    /// What the action does when it runs.
    virtual void execute() = 0;
    void update(float) override { execute(); }
};

/// Calls a member function of an object.
class CallFunction : public CallAction {
public:
    static CallFunction* create(Object* receiver, CallSelector selector);
    bool init(Object* receiver, CallSelector selector);

    void execute() override;
    Object* copyWithZone() const override;

private:
    Retained<Object> receiver;
    CallSelector selector;
};

/// Calls a member function of an object with the node that the action runs on.
class CallWithNode : public CallAction {
public:
    static CallWithNode* create(Object* receiver, ObjectSelector selector);

    void execute() override;
    Object* copyWithZone() const override;

private:
    Retained<Object> receiver;
    ObjectSelector selector;
};

/// Calls a member function of an object with a second object.
class CallWithObject : public CallAction {
public:
    static CallWithObject* create(Object* receiver, ObjectSelector selector, Object* object);

    void execute() override;
    Object* copyWithZone() const override;

private:
    Retained<Object> receiver;
    ObjectSelector selector;
    Retained<Object> object;
};

/// Runs a piece of code, which holds no more than it captures.
class CallClosure : public CallAction {
public:
    static CallClosure* create(std::function<void()> closure) {
        return autoreleased(new CallClosure(std::move(closure)));
    }

    void execute() override { closure(); }
    Object* copyWithZone() const override { return create(closure); }

private:
    explicit CallClosure(std::function<void()> closure) : closure(std::move(closure)) {}

    std::function<void()> closure;
};

/// Shows or hides the node.
class SetVisible : public InstantAction {
public:
    static SetVisible* create(bool visible);

    void update(float progress) override;
    Object* copyWithZone() const override { return create(visible); }
    Action* reverse() const override { return create(!visible); }

private:
    bool visible = true;
};

/// Shows what was hidden and hides what was shown.
class ToggleVisible : public InstantAction {
public:
    static ToggleVisible* create() { return autoreleased(new ToggleVisible); }

    void update(float progress) override;
    Object* copyWithZone() const override { return create(); }
};

/// Puts the node somewhere.
class Place : public InstantAction {
public:
    static Place* create(Point position);

    void update(float progress) override;
    Object* copyWithZone() const override { return create(position); }

private:
    Point position;
};

/// Takes the node out of its parent, with cleanup: it is the node's last action.
class RemoveSelf : public InstantAction {
public:
    static RemoveSelf* create() { return autoreleased(new RemoveSelf); }

    void update(float progress) override;
    Object* copyWithZone() const override { return create(); }
};

}  // namespace engine
