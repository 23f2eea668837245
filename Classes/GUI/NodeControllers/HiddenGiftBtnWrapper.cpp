/*
 * Puts a check for a hidden gift between a button's press and its action. Both wrappers make
 * themselves the button's receiver and keep the real target and selector aside. A press first asks
 * the hidden gifts, handing over the action as something to run afterwards; when they answer
 * false, the wrapper runs the action at once. init() has to come first, as it ties the wrapper to
 * its button.
 */
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/HiddenGifts.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Values.h"

using engine::CallWithObject;
using engine::ControlButton;
using engine::ControlSelector;
using engine::MenuItem;
using engine::Object;
using engine::ObjectSelector;

namespace {

HiddenGifts* hiddenGifts() {
    return locator()->getHiddenGifts();
}

}  // namespace

bool HiddenGiftBtnWrapper::init(MenuItem* item, HiddenGiftType giftType, Object* newTarget,
                                ObjectSelector newSelector) {
    if (!item)
        return false;
    menuItem = item;
    type = giftType;
    setTarget(newTarget, newSelector);
    // From here on the item calls the wrapper, so setTarget() only swaps the stored pair and the
    // item needs no new connection.
    item->setTarget(this, &HiddenGiftBtnWrapper::menuItemClicked);
    return saveDecorator(item, this);
}

bool HiddenGiftBtnWrapper::isEnabled() const {
    return menuItem && menuItem->isEnabled();
}

void HiddenGiftBtnWrapper::setEnabled(bool enabled) {
    if (menuItem)
        menuItem->setEnabled(enabled);
}

void HiddenGiftBtnWrapper::setTarget(Object* newTarget, ObjectSelector newSelector) {
    target = newTarget;
    selector = newSelector;
}

void HiddenGiftBtnWrapper::menuItemClicked(Object* item) {
    if (!hiddenGifts()->showHiddenGiftIfAvailable(type, menuItem, CallWithObject::create(target, selector, menuItem)))
        selector.call(target, item);
}

// ---- Control buttons

bool HiddenGiftControlBtnWrapper::init(ControlButton* button) {
    controlButton = button;
    return button && saveDecorator(button, this);
}

void HiddenGiftControlBtnWrapper::addTargetEventForTouchUpInside(HiddenGiftType type, Object* target,
                                                                 ControlSelector action) {
    addTarget(engine::ControlEventTouchUpInside, createTargetData(type, target, action));
}

void HiddenGiftControlBtnWrapper::addTargetEventForLongTouch(HiddenGiftType type, Object* target,
                                                             ControlSelector action) {
    addTarget(engine::ControlEventLongTouch, createTargetData(type, target, action));
}

void HiddenGiftControlBtnWrapper::addTarget(unsigned event, const TargetData& data) {
    if (!controlButton)
        return;
    // Taken off first, so that replacing an event's action doesn't register the wrapper twice for
    // it.
    controlButton->removeTarget(this, &HiddenGiftControlBtnWrapper::onControlBtnAction, event);
    controlButton->addTarget(this, &HiddenGiftControlBtnWrapper::onControlBtnAction, event);
    targets[event] = data;
}

void HiddenGiftControlBtnWrapper::sendActionsForControlEvents(unsigned event) {
    const auto found = targets.find(event);
    // An event without an action ends here, before a gift could be used up for it.
    if (found == targets.end())
        return;
    // The event travels as an Integer object, which onShowingGiftFinished() unpacks when the gift
    // has been seen.
    auto* finished = CallWithObject::create(this, &HiddenGiftControlBtnWrapper::onShowingGiftFinished,
                                            engine::Integer::create(event));
    if (!hiddenGifts()->showHiddenGiftIfAvailable(found->second.type, controlButton, finished))
        act(event);
}

// The event has been looked up before both ways that lead here from a press; operator[] would add
// an empty entry for an unknown one. The action is read only now, so one that was replaced while
// the gift was showing runs in its new form.
void HiddenGiftControlBtnWrapper::act(unsigned event) {
    const TargetData data = targets[event];  // the action may change the targets
    data.action.call(data.target, controlButton, event);
}

void HiddenGiftControlBtnWrapper::onShowingGiftFinished(Object* event) {
    act(static_cast<unsigned>(static_cast<engine::Integer*>(event)->getValue()));
}
