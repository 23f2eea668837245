/*
 * Opens an SDL window with a GL context and hands back a view only when both exist. Video starts
 * first, then the context's attributes are set, then come window and context, each step needing
 * the one before. The destructor undoes them in reverse.
 */
#include "Engine/Render/GLView.h"

#include <SDL.h>

#include "Engine/Base/Log.h"

namespace engine {

namespace {

bool startVideo() {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0)
        return true;
    // The hint is read when video starts, so it has to be set before the second try.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

// SDL applies these when it creates the window and context, so setting them later would change
// neither.
void askForContext() {
    const std::pair<SDL_GLattr, int> wishes[] = {{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
                                                 {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
                                                 {SDL_GL_CONTEXT_MINOR_VERSION, 0},
                                                 {SDL_GL_RED_SIZE, 8},
                                                 {SDL_GL_GREEN_SIZE, 8},
                                                 {SDL_GL_BLUE_SIZE, 8},
                                                 {SDL_GL_ALPHA_SIZE, 8},
                                                 {SDL_GL_STENCIL_SIZE, 8}};
    for (const auto& [attribute, value] : wishes)
        SDL_GL_SetAttribute(attribute, value);
}

}  // namespace

std::unique_ptr<GLView> GLView::open(const std::string& title, const Size& size) {
    std::unique_ptr<GLView> view(new GLView);
    if (startVideo()) {
        askForContext();
        view->window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                        static_cast<int>(size.width), static_cast<int>(size.height),
                                        SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    }
    if (view->window)
        view->context = SDL_GL_CreateContext(view->window);
    if (view->context)
        return view;
    // Logged while the view still lives, since its destructor calls SDL again and could replace
    // the error text.
    log("Can't open a window to draw in: %s", SDL_GetError());
    return nullptr;
}

GLView::~GLView() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// A window of 1136 by 640 on a screen of double density gives 2272 by 1280.
Size GLView::getPixels() const {
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

void GLView::present() {
    SDL_GL_SwapWindow(window);
}

// The window stays, but textures, buffers and programs go with the old context. The renderer isn't
// told from here.
void GLView::replaceContext() {
    SDL_GL_DeleteContext(context);
    context = SDL_GL_CreateContext(window);
}

}  // namespace engine
