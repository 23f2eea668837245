#pragma once

#include <memory>
#include <string>

#include "Engine/Math/Geometry.h"

struct SDL_Window;

namespace engine {

/// A window with a GL ES 2 context, which is current from then on. GLRenderer draws in it.
///
///     auto view = GLView::open("Casino", {1136, 640});
///     Director::sharedDirector()->setFrameSize(view->getPixels());
///     Director::sharedDirector()->setRenderer(GLRenderer::create());
///     while (…) { Director::sharedDirector()->mainLoop(); view->present(); }
///
/// The renderer goes before the view.
class GLView {
public:
    /// Without a display, or with SDL_VIDEODRIVER=offscreen, there is no window to see and all else is the same. Null,
    /// and a line in the log, when there is no GL either.
    static std::unique_ptr<GLView> open(const std::string& title, const Size& size);
    ~GLView();

    /// The size of what is drawn; on dense screens larger than that of the window.
    Size getPixels() const;
    /// Shows the frame that was drawn. Renderer::readFrame() reads it before.
    void present();
    /// A new context in place of the old one, as phones give when an app comes back.
    void replaceContext();

    SDL_Window* getWindow() const { return window; }
    /// SDL's handle of the GL context.
    void* getContext() const { return context; }

private:
    GLView() = default;

    SDL_Window* window = nullptr;
    void* context = nullptr;
};

}  // namespace engine
