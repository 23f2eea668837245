/*
 * Passes the back and menu keys to registered delegates, newest first. The back key takes that way
 * only while the director's popup queue is empty.
 */
#include "Engine/Input/KeypadDispatcher.h"

#include <algorithm>

#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/Touch.h"

namespace engine {

void KeypadDispatcher::addDelegate(KeypadDelegate* delegate) {
    // Adding a known delegate again moves it to the front, so it never hears a key twice.
    removeDelegate(delegate);
    delegates.insert(delegates.begin(), delegate);
}

void KeypadDispatcher::removeDelegate(KeypadDelegate* delegate) {
    std::erase(delegates, delegate);
}

template <class Tell>
void KeypadDispatcher::tell(Tell tell) {
    const auto current = delegates;  // a delegate may close others
    for (auto* delegate : current)
        if (std::find(delegates.begin(), delegates.end(), delegate) != delegates.end() && tell(delegate))
            return;
}

void KeypadDispatcher::backClicked() {
    if (Object* popup = Director::sharedDirector()->getPopupsQueue()->firstObject()) {
        if (auto* delegate = dynamic_cast<KeypadDelegate*>(popup))
            delegate->keyBackClicked();
        // The key ends here even when the popup is no KeypadDelegate.
        return;
    }
    tell([](KeypadDelegate* delegate) { return delegate->keyBackClicked(); });
}

void KeypadDispatcher::menuClicked() {
    tell([](KeypadDelegate* delegate) {
        delegate->keyMenuClicked();
        // False keeps the round going, so the menu key reaches all.
        return false;
    });
}

}  // namespace engine
