/*
 * Routes typed text to the one attached delegate and keyboard reports to every registered one.
 * Delegates register on construction and leave on destruction. Attaching and detaching ask for
 * consent, change `attached`, call the delegate's hook and then switch the keyboard through a
 * callback.
 */
#include "Engine/Input/InputMethod.h"

#include <algorithm>
#include <utility>

namespace engine {

InputMethodDelegate::InputMethodDelegate() {
    InputMethodDispatcher::shared().add(this);
}

InputMethodDelegate::~InputMethodDelegate() {
    InputMethodDispatcher::shared().remove(this);
}

bool InputMethodDelegate::attachWithIME() {
    return InputMethodDispatcher::shared().attach(this);
}

bool InputMethodDelegate::detachWithIME() {
    return InputMethodDispatcher::shared().detach(this);
}

InputMethodDispatcher& InputMethodDispatcher::shared() {
    static InputMethodDispatcher dispatcher;
    return dispatcher;
}

// Runs from the base destructor, when the derived part is already gone, so no hook of the delegate
// is called.
void InputMethodDispatcher::remove(InputMethodDelegate* delegate) {
    std::erase(delegates, delegate);
    if (attached != delegate)
        return;
    attached = nullptr;
    openKeyboard(false);
}

bool InputMethodDispatcher::attach(InputMethodDelegate* delegate) {
    if (attached != delegate) {
        // The newcomer is asked first, so its refusal leaves the present owner attached. A
        // delegate that is already attached skips all this and just has the keyboard opened again.
        if (!delegate->canAttachWithIME() || (attached && !detach(attached)))
            return false;
        attached = delegate;
        delegate->didAttachWithIME();
    }
    openKeyboard(true);
    return true;
}

bool InputMethodDispatcher::detach(InputMethodDelegate* delegate) {
    if (attached != delegate || !delegate->canDetachWithIME())
        return false;
    // Cleared before the hook, which therefore already sees nobody attached.
    attached = nullptr;
    delegate->didDetachWithIME();
    openKeyboard(false);
    return true;
}

void InputMethodDispatcher::openKeyboard(bool open) const {
    if (keyboard)
        keyboard(open);
}

void InputMethodDispatcher::insertText(const char* text, int length) {
    if (attached && length > 0)
        attached->insertText(text, length);
}

void InputMethodDispatcher::deleteBackward() {
    if (attached)
        attached->deleteBackward();
}

void InputMethodDispatcher::keyboardDidHide(KeyboardInfo info) {
    tellAll(&InputMethodDelegate::keyboardDidHide, info);
    if (!attached)
        return;
    attached->canDetachWithIME();
    // The question above may itself have led to a detach. Then `attached` is null by now, and the
    // hook isn't called twice.
    if (auto* left = std::exchange(attached, nullptr))
        left->didDetachWithIME();
}

void InputMethodDispatcher::tellAll(void (InputMethodDelegate::*tell)(KeyboardInfo&), KeyboardInfo& info) {
    const auto current = delegates;  // some may come or go on the way
    // Looking each one up in the live list skips delegates destroyed by an earlier callback.
    for (auto* delegate : current)
        if (std::ranges::find(delegates, delegate) != delegates.end())
            (delegate->*tell)(info);
}

}  // namespace engine
