#pragma once

#include <functional>
#include <vector>

#include "Engine/Math/Geometry.h"

namespace engine {

/// How the on-screen keyboard comes or goes: its frame before and after in points, and the seconds in between.
struct KeyboardInfo {
    Rect begin;
    Rect end;
    float duration = 0;
};

/// Hears of the keyboard from its construction on, and gets what is typed while it is attached.
class InputMethodDelegate {
public:
    InputMethodDelegate();
    virtual ~InputMethodDelegate();
    InputMethodDelegate(const InputMethodDelegate&) = delete;
    InputMethodDelegate& operator=(const InputMethodDelegate&) = delete;

    /// Opens the keyboard for this delegate; the one that had it is detached first. False when either refuses.
    bool attachWithIME();
    /// False when this delegate has no keyboard or refuses to give it up.
    bool detachWithIME();

    virtual bool canAttachWithIME() { return false; }
    virtual void didAttachWithIME() {}
    virtual bool canDetachWithIME() { return true; }
    virtual void didDetachWithIME() {}

    virtual void insertText(const char* /*text*/, int /*length*/) {}
    virtual void deleteBackward() {}

    virtual void keyboardWillShow(KeyboardInfo& /*info*/) {}
    virtual void keyboardDidShow(KeyboardInfo& /*info*/) {}
    virtual void keyboardWillHide(KeyboardInfo& /*info*/) {}
    virtual void keyboardDidHide(KeyboardInfo& /*info*/) {}
};

/// Stands between the keyboard and those who are typed into.
class InputMethodDispatcher {
public:
    static InputMethodDispatcher& shared();

    /// What opens (true) and closes the keyboard of the window or the phone.
    void setKeyboard(std::function<void(bool open)> newKeyboard) { keyboard = std::move(newKeyboard); }
    InputMethodDelegate* getAttached() const { return attached; }

    // What the window or the phone reports.
    void insertText(const char* text, int length);
    void deleteBackward();
    void keyboardWillShow(KeyboardInfo info) { tellAll(&InputMethodDelegate::keyboardWillShow, info); }
    void keyboardDidShow(KeyboardInfo info) { tellAll(&InputMethodDelegate::keyboardDidShow, info); }
    void keyboardWillHide(KeyboardInfo info) { tellAll(&InputMethodDelegate::keyboardWillHide, info); }
    /// Whoever is still attached is detached, whatever it answers: there is nothing left to type on.
    void keyboardDidHide(KeyboardInfo info);

private:
    friend class InputMethodDelegate;

    void add(InputMethodDelegate* delegate) { delegates.push_back(delegate); }
    void remove(InputMethodDelegate* delegate);
    bool attach(InputMethodDelegate* delegate);
    bool detach(InputMethodDelegate* delegate);
    void openKeyboard(bool open) const;
    void tellAll(void (InputMethodDelegate::*tell)(KeyboardInfo&), KeyboardInfo& info);

    std::vector<InputMethodDelegate*> delegates;
    InputMethodDelegate* attached = nullptr;
    std::function<void(bool)> keyboard;
};

}  // namespace engine
