#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <set>
#include <vector>

#include "Engine/Render/Renderer.h"

namespace engine {

/// Draws with OpenGL ES 2, in the context that is current. It gathers corners until something else than the next
/// corner changes.
class GLRenderer : public Renderer {
public:
    /// Null, and a line in the log, without a usable context.
    static std::unique_ptr<GLRenderer> create();
    ~GLRenderer() override;

    void beginFrame(const Size& winSize, const Size& pixels) override;
    void endFrame() override;
    void setScreenSeen(bool seen) override { screenSeen = seen; }
    Picture readFrame() override;
    unsigned getDrawCalls() const override { return drawCalls; }

    void pushCamera(const Camera& camera, Point center) override;
    void popCamera() override;

    void drawQuads(const Texture* texture, BlendFunction blending, std::span<const Vertex> corners) override;
    void drawTriangles(const Texture* texture, BlendFunction blending, std::span<const Vertex> corners) override;
    void drawTriangleStrip(const Texture* texture, BlendFunction blending, std::span<const Vertex> corners) override;
    void flush() override;

    void beginMask(MaskSide side, float alphaThreshold) override;
    void useMask() override;
    void endMask() override;

    void clear(float red, float green, float blue, float alpha) override;

    void prepareForLostContext() override;
    void contextWasReplaced() override;

protected:
    void scissorChanged() override;
    void targetBegan(const Texture& target) override;
    void targetEnded() override;

private:
    struct GpuTexture;
    using Matrix = std::array<float, 16>;  // column by column

    struct Program {
        unsigned name = 0;
        int view = -1;
        int threshold = -1;
    };
    struct Mask {
        MaskSide side;
        float alphaThreshold;
        bool inUse = false;
    };
    /// Where things are drawn: the screen or a texture.
    struct Surface {
        unsigned framebuffer = 0;
        Size points;
        Size pixels;
        std::vector<Matrix> views;  // the last one holds; cameras add more
        std::vector<Mask> masks;
    };

    GLRenderer();
    bool createObjects();
    Program createProgram(const char* fragmentShader) const;

    bool use(const Texture* texture, BlendFunction blending);
    std::shared_ptr<GpuTexture> prepare(const Texture& texture);
    std::shared_ptr<GpuTexture> upload(const Texture& texture);
    void uploadRows(const Texture& texture, int from, int to) const;
    void finishUpload(const Texture& texture) const;
    void makeDrawable(GpuTexture& target, const Picture& picture);
    std::uint16_t addCorners(std::span<const Vertex> corners);

    void selectSurface();
    void selectView();
    void selectMasks();
    const Mask* shapeInMaking() const;
    void selectBlending();

    std::vector<Surface> surfaces;  // the last one is drawn on
    std::set<GpuTexture*> targets;
    std::shared_ptr<GpuTexture> white;
    Program plain;
    Program withThreshold;
    unsigned buffers[2] = {};
    unsigned context = 0;

    // What was gathered.
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::size_t vertexCount = 0;
    std::shared_ptr<GpuTexture> texture;
    BlendFunction blending;

    unsigned drawCalls = 0;
    bool screenSeen = true;
};

}  // namespace engine
