#pragma once

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"

/// What can be pressed and tells several others of it.
class CallbackableProtocol : public engine::Targetable {
public:
    using Callback = AbstractVoidDelegate1<engine::Object*>;
    virtual void setCallback(Callback* callback) = 0;
};

/// A clickable element of the screen over whatever carries its press, which it doesn't hold: a button, or a wrapper of
/// one. It plays the click's sound and tells its callbacks, in the order in which they came.
class ActiveElement : public engine::Object, public CallbackableProtocol {
public:
    CREATE_WITH_INIT_ARGUMENTS(ActiveElement)
    /// False without something to press. The callback and the sound may be null.
    virtual bool init(engine::Targetable* targetable, Callback* callback, engine::String* clickSound);
    ActiveElement();
    ~ActiveElement() override;

    bool isEnabled() const override;
    void setEnabled(bool enabled) override;

    /// Callbacks get the element. One that equals an earlier one takes its place, at the end.
    virtual void addCallback(Callback* callback);
    void setCallback(Callback* callback) override { addCallback(callback); }
    /// The selector gets the element.
    void setTarget(engine::Object* target, engine::ObjectSelector selector) override;
    /// The first one, or null.
    Callback* getCallback() const;

    virtual void onBtnClicked(engine::Object* sender);
    /// Shows what is so now.
    virtual void updateState() {}

private:
    WeakInterface<engine::Targetable> targetable;
    StrongPointer<MulticastVoidDelegate1<engine::Object*>> callbacks;
    StrongPointer<engine::String> clickSound;
};
