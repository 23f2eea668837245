/*
 * Feeds hand-made SDL events to the window's dispatcher and checks what arrives in the engine:
 * touches, the back key, typed text and the end of the program. A delegate writes down what it
 * hears as one string, so the order of the events is checked along with their places. It runs with
 * SDL's dummy video driver and needs no screen.
 */
#include "Host/Window/Input.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <cstring>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Text/TextField.h"

namespace {

struct Finger : engine::TouchDelegate, engine::KeypadDelegate {
    std::string heard;
    void hear(const char* what, engine::Touch* touch) {
        heard += engine::format("%s %.0f %.0f, ", what, touch->getLocation().x, touch->getLocation().y);
    }
    // Returning true claims the touch, which is what lets its later moves and its end reach this
    // delegate.
    bool ccTouchBegan(engine::Touch* touch) override { return hear("began", touch), true; }
    void ccTouchMoved(engine::Touch* touch) override { hear("moved", touch); }
    void ccTouchEnded(engine::Touch* touch) override { hear("ended", touch); }
    bool keyBackClicked() override { return heard += "back", true; }
};

void click(Uint32 window, Uint32 type, int x, int y, Uint8 button = SDL_BUTTON_LEFT) {
    SDL_Event event{};
    event.type = type;
    event.button.windowID = window;
    event.button.button = button;
    event.button.x = x;
    event.button.y = y;
    host::dispatchEvent(event);
}

void press(SDL_Keycode key) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = key;
    host::dispatchEvent(event);
}

}  // namespace

TEST(Input, reachesTheGame) {
    engine::AutoreleasePool pool;
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    ASSERT_EQ(SDL_Init(SDL_INIT_VIDEO), 0);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 568, 320, 0);
    const Uint32 id = SDL_GetWindowID(window);
    auto* director = engine::Director::sharedDirector();
    Finger finger;
    director->getTouchDispatcher()->addTargetedDelegate(&finger, 0, true);
    director->getKeypadDispatcher()->addDelegate(&finger);

    click(id, SDL_MOUSEBUTTONDOWN, 0, 319);
    click(id, SDL_MOUSEBUTTONDOWN, 1, 1, SDL_BUTTON_RIGHT);
    click(id, SDL_MOUSEBUTTONUP, 283, 159);
    SDL_Event touch{};
    touch.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 3, .x = 0.25f, .y = 0.25f};
    host::dispatchEvent(touch);
    press(SDLK_ESCAPE);
    // Places are doubled, counted from the bottom and taken at the pixel's middle: in a window 320
    // high, (283, 159) becomes 283.5 × 2 = 567 and (320 − 159.5) × 2 = 321. The finger's place is
    // a share of the window: 0.25 × 568 × 2 = 284 and 0.75 × 320 × 2 = 480. The right button
    // leaves no trace.
    EXPECT_EQ(finger.heard, "began 1 1, ended 567 321, began 284 480, back");

    host::connectKeyboard();
    auto* field = engine::TextField::create("name", "Arial", 20);
    EXPECT_TRUE(field->attachWithIME());
    SDL_Event text{};
    text.type = SDL_TEXTINPUT;
    // The last letter takes two bytes in UTF-8, so the backspace has to remove both.
    std::strcpy(text.text.text, "Ann\u00E9");
    host::dispatchEvent(text);
    press(SDLK_BACKSPACE);
    EXPECT_STREQ(field->getString(), "Ann");
    press(SDLK_RETURN);
    EXPECT_FALSE(SDL_IsTextInputActive());

    SDL_Event quit{};
    quit.type = SDL_QUIT;
    host::dispatchEvent(quit);
    EXPECT_TRUE(director->isEnded());
    // The keyboard and the director are shared by the whole process, so they are reset before SDL
    // goes, while the delegate on the stack still lives.
    engine::InputMethodDispatcher::shared().setKeyboard(nullptr);
    engine::Director::reset();
    SDL_DestroyWindow(window);
    SDL_Quit();
}
