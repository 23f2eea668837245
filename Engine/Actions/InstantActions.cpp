/*
 * Does its work in one update(), which InstantAction::step() calls with 1. The calls keep a
 * receiver and a selector and run them in execute(), so they work on any target or without a
 * start. The node actions go through getTargetNode() and do nothing when the target is no node.
 */
#include "Engine/Actions/InstantActions.h"

#include "Engine/Nodes/Node.h"

namespace engine {

CallFunction* CallFunction::create(Object* receiver, CallSelector selector) {
    auto* action = new CallFunction;
    return created(action, action->init(receiver, selector));
}

bool CallFunction::init(Object* newReceiver, CallSelector newSelector) {
    receiver = newReceiver;
    selector = newSelector;
    return true;
}

void CallFunction::execute() {
    selector.call(receiver);
}

Object* CallFunction::copyWithZone() const {
    // The copy calls the same receiver, which is not copied itself.
    return create(receiver, selector);
}

CallWithNode* CallWithNode::create(Object* receiver, ObjectSelector selector) {
    auto* action = new CallWithNode;
    action->receiver = receiver;
    action->selector = selector;
    return autoreleased(action);
}

void CallWithNode::execute() {
    // The target is null before a start and after stop(), so execute() called by hand then passes
    // null.
    selector.call(receiver, getTarget());
}

Object* CallWithNode::copyWithZone() const {
    return create(receiver, selector);
}

CallWithObject* CallWithObject::create(Object* receiver, ObjectSelector selector, Object* object) {
    auto* action = new CallWithObject;
    action->receiver = receiver;
    action->selector = selector;
    action->object = object;
    return autoreleased(action);
}

void CallWithObject::execute() {
    selector.call(receiver, object);
}

Object* CallWithObject::copyWithZone() const {
    return create(receiver, selector, object);
}

SetVisible* SetVisible::create(bool visible) {
    auto* action = new SetVisible;
    action->visible = visible;
    return autoreleased(action);
}

void SetVisible::update(float) {
    if (auto* node = getTargetNode())
        node->setVisible(visible);
}

void ToggleVisible::update(float) {
    // The state is read when the action runs, not when it is made. The inherited reverse() is a
    // copy, which fits here: toggling twice restores the first state.
    if (auto* node = getTargetNode())
        node->setVisible(!node->isVisible());
}

// There is no way back to the former position: the inherited reverse() gives a copy that puts the
// node in the same place again.
Place* Place::create(Point position) {
    auto* action = new Place;
    action->position = position;
    return autoreleased(action);
}

void Place::update(float) {
    if (auto* node = getTargetNode())
        node->setPosition(position);
}

void RemoveSelf::update(float) {
    // Nothing is touched after this call, as the removal may stop this very action while it is
    // still in update().
    if (auto* node = getTargetNode())
        node->removeFromParent();
}

}  // namespace engine
