/*
 * Accepts frames, transforms and shapes without doing anything with them. Of its own it keeps the
 * cut rectangle and a flag for it, so that code which saves a cut, narrows it and puts it back
 * reads what it set.
 */
#pragma once

#include "Engine/Render/Renderer.h"

namespace engine {

/// Draws nothing: for programs without a GL context, most tests among them.
class NullRenderer : public Renderer {
public:
    void beginFrame(const Size&) override {}
    void endFrame() override {}
    void pushTransform(const AffineTransform&) override {}
    void pushCamera(const Camera&, Point) override {}
    void popTransform() override {}
    void drawQuads(const Texture*, BlendFunction, std::span<const Vertex>) override {}
    void drawTriangles(const Texture*, BlendFunction, std::span<const Vertex>) override {}
    void flush() override {}

    bool isScissorEnabled() const override { return scissorEnabled; }
    Rect getScissorRect() const override { return scissor; }
    void setScissor(const Rect& rect) override {
        scissor = rect;
        scissorEnabled = true;
    }
    // The rectangle itself stays, so the flag alone tells whether it counts.
    void disableScissor() override { scissorEnabled = false; }

private:
    Rect scissor;
    bool scissorEnabled = false;
};

}  // namespace engine
