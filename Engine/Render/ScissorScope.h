#pragma once

#include "Engine/Render/Renderer.h"

namespace engine {

/// Cuts what is drawn during its life to a rectangle, in points of the window, within the cuts around it.
class ScissorScope {
public:
    ScissorScope(Renderer& renderer, const Rect& rect)
        : renderer(renderer), wasEnabled(renderer.isScissorEnabled()), previous(renderer.getScissorRect()) {
        renderer.setScissor(wasEnabled ? previous.intersection(rect) : rect);
    }
    ~ScissorScope() {
        if (wasEnabled)
            renderer.setScissor(previous);
        else
            renderer.disableScissor();
    }
    ScissorScope(const ScissorScope&) = delete;
    ScissorScope& operator=(const ScissorScope&) = delete;

private:
    Renderer& renderer;
    bool wasEnabled;
    Rect previous;
};

}  // namespace engine
