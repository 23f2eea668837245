/*
 * Turns a press on some targetable into a click sound and a call to each registered callback. init
 * points the targetable at onBtnClicked, and callbacks gather in a multicast delegate that is made
 * with the first of them. Targets with selectors are wrapped as callbacks too, so that both kinds
 * share one list and one order.
 */
#include "Classes/GUI/NodeControllers/ActiveElement.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Sound/AudioEngine.h"

using engine::Object;

namespace {

/// Calls a selector, which two equal pairs of target and selector share.
class SelectorDelegate : public AbstractVoidDelegate1<Object*> {
public:
    SelectorDelegate(Object* target, engine::ObjectSelector selector) : target(target), selector(selector) {}
    void execute(Object* sender) override { selector.call(target, sender); }
    // Compares by content, as each setTarget call makes a new wrapper and its address would never
    // match an earlier one.
    bool isEqual(const Object* object) const override {
        const auto* other = dynamic_cast<const SelectorDelegate*>(object);
        return other && target == other->target && selector == other->selector;
    }

private:
    // Held weakly, so that registering with an element doesn't keep the target alive.
    WeakPointer<Object> target;
    engine::ObjectSelector selector;
};

}  // namespace

ActiveElement::ActiveElement() = default;
ActiveElement::~ActiveElement() = default;

bool ActiveElement::init(engine::Targetable* pressed, Callback* callback, engine::String* sound) {
    // Without something to press nothing is registered, neither callback nor sound.
    if (!pressed)
        return false;
    targetable = pressed;
    pressed->setTarget(this, &ActiveElement::onBtnClicked);
    addCallback(callback);
    clickSound = sound;
    return true;
}

bool ActiveElement::isEnabled() const {
    const auto* pressed = targetable.getInterface();
    // An element whose button is gone counts as disabled.
    return pressed && pressed->isEnabled();
}

void ActiveElement::setEnabled(bool enabled) {
    if (targetable)
        targetable->setEnabled(enabled);
    // Runs even if the button is gone, so subclasses can still refresh their look.
    updateState();
}

void ActiveElement::addCallback(Callback* callback) {
    if (!callback)
        return;
    if (!callbacks)
        callbacks = MulticastVoidDelegate1<Object*>::create();
    // The callback may be the very object that is in the list, and removing it could drop its last
    // reference before it is added again. With A and B registered, adding A once more gives B, A.
    const StrongPointer<Callback> added = callback;
    callbacks->remove(callback);
    callbacks->add(callback);
}

void ActiveElement::setTarget(Object* target, engine::ObjectSelector selector) {
    addCallback(engine::autoreleased(new SelectorDelegate(target, selector)));
}

ActiveElement::Callback* ActiveElement::getCallback() const {
    return callbacks ? callbacks->first() : nullptr;
}

void ActiveElement::onBtnClicked(Object*) {
    if (clickSound)
        locator()->getAudioEngine()->playSoundEffectGroup(clickSound->getCString());
    // Callbacks get this element and not the sender of the press, and the sound has been started
    // by then.
    if (callbacks)
        callbacks->execute(this);
}
