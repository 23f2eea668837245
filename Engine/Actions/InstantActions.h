#pragma once

#include "Engine/Actions/Action.h"

namespace engine {

/// Calls a member function of an object.
class CallFunction : public InstantAction {
public:
    static CallFunction* create(Object* receiver, CallSelector selector);
    bool init(Object* receiver, CallSelector selector);

    /// What the action does when it runs.
    virtual void execute();
    void update(float progress) override;
    Object* copyWithZone() const override;

private:
    Retained<Object> receiver;
    CallSelector selector;
};

/// Calls a member function of an object with a second object.
class CallWithObject : public InstantAction {
public:
    static CallWithObject* create(Object* receiver, ObjectSelector selector, Object* object);

    virtual void execute();
    void update(float progress) override;
    Object* copyWithZone() const override;

    Object* getReceiver() const { return receiver; }
    ObjectSelector getSelector() const { return selector; }
    Object* getObject() const { return object; }

private:
    Retained<Object> receiver;
    ObjectSelector selector;
    Retained<Object> object;
};

}  // namespace engine
