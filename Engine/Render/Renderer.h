#pragma once

#include <span>
#include <vector>

#include "Engine/Math/AffineTransform.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Render/Picture.h"

namespace engine {

class Camera;
class Texture;

struct Vertex {
    Point position;
    Point textureCoordinates;  // fractions, from the upper left corner
    Color4 color;              // tints the texture; not multiplied by its own alpha
};

/// Whether a mask lets through what lies on its shape, or what lies beside it.
enum class MaskSide { Inside, Outside };

/// Turns what nodes draw into pictures, strictly in the order in which they draw. This one draws nothing: it is for
/// programs without a GL context, most tests among them.
///
/// Colours blend with their alpha already in them. So the source factors One and SourceAlpha are the same, soft edges
/// stay clean under both, and drawing never makes an opaque picture transparent: its alpha only has the holes that
/// were cut with a source factor of Zero.
class Renderer {
public:
    Renderer() = default;
    virtual ~Renderer() = default;
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // ---- Frames

    /// Clears the picture to opaque black; places are in points from here on.
    virtual void beginFrame(const Size& /*winSize*/, const Size& /*pixels*/) {}
    /// All that was drawn is on its way to the screen, and opaque.
    virtual void endFrame() {}
    /// While nobody looks at the screen, only textures are drawn on.
    virtual void setScreenSeen(bool /*seen*/) {}
    /// The last frame, while it is not shown yet. Without pixels where nothing is drawn.
    virtual Picture readFrame() { return {}; }
    /// Calls to the GPU since the frame began.
    virtual unsigned getDrawCalls() const { return 0; }

    // ---- Places

    /// Places that follow are in the space of `transform`, itself in the space that was current.
    void pushTransform(const AffineTransform& transform) {
        transforms.push_back(current);
        current = transform.then(current);
    }
    void popTransform() {
        current = transforms.back();
        transforms.pop_back();
    }
    /// The upright box around a rectangle of the current space, in points of the window, or of the target.
    Rect boundsOf(const Rect& rect) const { return current.apply(rect); }

    /// Looks at what follows through `camera`, which stands before `center`.
    virtual void pushCamera(const Camera& /*camera*/, Point /*center*/) {}
    virtual void popCamera() {}

    // ---- Shapes

    /// Corners in the order lower left, lower right, upper left, upper right. Null draws plain colours.
    virtual void drawQuads(const Texture*, BlendFunction, std::span<const Vertex> /*corners*/) {}
    virtual void drawTriangles(const Texture*, BlendFunction, std::span<const Vertex> /*corners*/) {}
    /// Each corner after the second makes a triangle with the two before it.
    virtual void drawTriangleStrip(const Texture*, BlendFunction, std::span<const Vertex> /*corners*/) {}
    /// Sends what was gathered to the GPU: before any direct use of GL.
    virtual void flush() {}

    // ---- Cuts

    /// Cuts all that follows to `rect`, in points of the window, or of the target; see boundsOf() and ScissorScope.
    bool isScissorEnabled() const { return scissorEnabled; }
    Rect getScissorRect() const { return scissor; }
    void setScissor(const Rect& rect) {
        scissor = rect;
        scissorEnabled = true;
        scissorChanged();
    }
    void disableScissor() {
        scissorEnabled = false;
        scissorChanged();
    }

    /// What follows is not seen: it gives the shape of a mask, which pixels with an alpha up to `alphaThreshold` don't
    /// belong to. With a threshold of 1 all drawn pixels do. Masks within masks narrow them, up to eight deep.
    virtual void beginMask(MaskSide /*side*/, float /*alphaThreshold*/) {}
    /// The shape is whole; what follows is cut by it until endMask().
    virtual void useMask() {}
    virtual void endMask() {}

    // ---- Drawing into textures

    /// What follows goes into `target`, made by Texture::createTarget(), and not to the screen. Its space starts at the
    /// lower left corner of the texture, with neither cuts nor masks.
    void beginTarget(const Texture& target);
    void endTarget();
    /// Fills the whole screen or target, whatever the cuts. Parts from 0 to 1, the colour multiplied by alpha.
    virtual void clear(float /*red*/, float /*green*/, float /*blue*/, float /*alpha*/) {}

    // ---- Lost contexts

    /// The GL context may go now, as it does in the background of a phone: saves what only the GPU has.
    virtual void prepareForLostContext() {}
    /// There is a new, empty GL context. Everything comes back with the next frame.
    virtual void contextWasReplaced() {}

protected:
    virtual void scissorChanged() {}
    virtual void targetBegan(const Texture& /*target*/) {}
    virtual void targetEnded() {}

    const AffineTransform& getTransform() const { return current; }

private:
    struct Outside {
        AffineTransform transform;
        Rect scissor;
        bool scissorEnabled;
    };

    AffineTransform current;
    std::vector<AffineTransform> transforms;
    std::vector<Outside> outsideTargets;
    Rect scissor;
    bool scissorEnabled = false;
};

}  // namespace engine
