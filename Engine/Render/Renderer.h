#pragma once

#include <span>

#include "Engine/Math/AffineTransform.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class Camera;
class Texture;

struct Vertex {
    Point position;
    Point textureCoordinates;
    Color4 color;
};

/// Turns what nodes draw into pictures, strictly in the order in which they draw.
///
/// Without a GL context everything works and nothing is drawn. Neighbouring draws that share texture and
/// blending go to the GPU in one call.
class Renderer {
public:
    virtual ~Renderer() = default;

    /// Clears the picture; places are in points from here on.
    virtual void beginFrame(const Size& winSize) = 0;
    /// All that was drawn is on its way to the screen.
    virtual void endFrame() = 0;

    /// Places that follow are in the space of `transform`, itself in the space that was current.
    virtual void pushTransform(const AffineTransform& transform) = 0;
    /// Looks at what follows through `camera`, which stands before `center`.
    virtual void pushCamera(const Camera& camera, Point center) = 0;
    virtual void popTransform() = 0;

    /// Corners in the order lower left, lower right, upper left, upper right. Null draws plain colours.
    virtual void drawQuads(const Texture* texture, BlendFunction blending, std::span<const Vertex> corners) = 0;
    virtual void drawTriangles(const Texture* texture, BlendFunction blending, std::span<const Vertex> corners) = 0;
    /// Sends what was gathered to the GPU: before any direct use of GL.
    virtual void flush() = 0;

    /// Cuts all that follows to `rect`, in points of the window.
    virtual bool isScissorEnabled() const = 0;
    virtual Rect getScissorRect() const = 0;
    virtual void setScissor(const Rect& rect) = 0;
    virtual void disableScissor() = 0;
};

}  // namespace engine
