#pragma once

#include <SDL2/SDL_events.h>

namespace host {

/// Hands what happens to the window on to the engine: fingers and the left mouse button as touches, Escape as the back
/// key, typed text, and the end of the program.
void dispatchEvent(const SDL_Event& event);

/// Text fields get what is typed from here on.
void connectKeyboard();

}  // namespace host
