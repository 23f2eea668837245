/*
 * Turns SDL events into calls on the engine's touch, keypad and input method dispatchers.
 * dispatchEvent chooses the receiver by the type of the event, and mouse and finger positions both
 * end in place, so the engine gets them in one coordinate system. The keyboard works in both
 * directions: connectKeyboard leaves a callback with which the engine switches SDL's text input on
 * and off, and what is typed meanwhile comes back through dispatchEvent.
 */
#include "Host/Window/Input.h"

#include <SDL2/SDL.h>

#include <cstring>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/InputMethod.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"

namespace host {

namespace {

constexpr int mouse = -1;  // its touch; fingers count from 0

/// From fractions of the window, counted from its upper left corner.
engine::Point place(float x, float y) {
    // SDL counts y downwards and the engine upwards, hence 1 - y. With a size of 800 x 600, the
    // fractions (0.25, 0.1) become the point (200, 540).
    const auto size = engine::Director::sharedDirector()->getWinSize();
    return {x * size.width, (1 - y) * size.height};
}

engine::Point placeInWindow(Uint32 window, int x, int y) {
    // Both start at 1 so that the divisions below still have a divisor if SDL writes no size.
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    // Half a pixel more gives the pixel's middle: in a window 100 wide, x = 0 becomes 0.005 and x
    // = 99 becomes 0.995.
    return place((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                 (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
}

void turnDebugPanel() {
    auto* tools = locator()->getControllers()->getDebugInfoController();
    if (tools->isDebugPanelShown())
        tools->hideDebugPanel();
    else
        tools->showDebugPanel();
}

// Only keys that bring no SDL_TEXTINPUT of their own are handled; letters would otherwise arrive
// twice. Repeats of a held key aren't filtered out, so a held Backspace goes on deleting.
void pressKey(SDL_Keycode key) {
    auto* keypad = engine::Director::sharedDirector()->getKeypadDispatcher();
    auto& keyboard = engine::InputMethodDispatcher::shared();
    switch (key) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return keypad->backClicked();
        case SDLK_MENU:
            return keypad->menuClicked();
        case SDLK_F12:
            return turnDebugPanel();
        case SDLK_BACKSPACE:
            return keyboard.deleteBackward();
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return keyboard.insertText("\n", 1);
        default:
            return;
    }
}

}  // namespace

void dispatchEvent(const SDL_Event& event) {
    auto* director = engine::Director::sharedDirector();
    auto* touches = director->getTouchDispatcher();
    const auto& button = event.button;
    const auto& motion = event.motion;
    const auto& finger = event.tfinger;
    // SDL_Event is a union: this number means something only in the three finger cases.
    const int id = static_cast<int>(finger.fingerId);
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            // SDL also makes mouse events out of touches. Without the test of which, one finger
            // would begin two touches.
            if (button.button == SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID)
                touches->touchBegan(mouse, placeInWindow(button.windowID, button.x, button.y));
            break;
        case SDL_MOUSEMOTION:
            // Motion with the button up is no touch, so the engine hears of the mouse only between
            // press and release.
            if ((motion.state & SDL_BUTTON_LMASK) && motion.which != SDL_TOUCH_MOUSEID)
                touches->touchMoved(mouse, placeInWindow(motion.windowID, motion.x, motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (button.button == SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID)
                touches->touchEnded(mouse, placeInWindow(button.windowID, button.x, button.y));
            break;
        case SDL_FINGERDOWN:
            touches->touchBegan(id, place(finger.x, finger.y));
            break;
        case SDL_FINGERMOTION:
            touches->touchMoved(id, place(finger.x, finger.y));
            break;
        case SDL_FINGERUP:
            touches->touchEnded(id, place(finger.x, finger.y));
            break;
        case SDL_KEYDOWN:
            pressKey(event.key.keysym.sym);
            break;
        case SDL_TEXTINPUT:
            engine::InputMethodDispatcher::shared().insertText(event.text.text,
                                                               static_cast<int>(std::strlen(event.text.text)));
            break;
        case SDL_QUIT:
            director->end();
            break;
        default:
            break;
    }
}

void connectKeyboard() {
    // SDL may begin with text input switched on; the callback's comparison needs it off until a
    // field asks.
    SDL_StopTextInput();
    auto& keyboard = engine::InputMethodDispatcher::shared();
    keyboard.setKeyboard([&keyboard](bool open) {
        // A repeated request is dropped, so the engine isn't told twice in a row that the keyboard
        // opens or closes.
        if (open == (SDL_IsTextInputActive() == SDL_TRUE))
            return;
        if (open) {
            SDL_StartTextInput();
            keyboard.keyboardWillShow({});  // it lies on the desk, not on the screen
            keyboard.keyboardDidShow({});
        } else {
            SDL_StopTextInput();
            keyboard.keyboardWillHide({});
            keyboard.keyboardDidHide({});
        }
    });
}

}  // namespace host
