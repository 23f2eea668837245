#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "Engine/Render/Renderer.h"

namespace engine {

/// Draws with OpenGL ES 2, in the context that is current. It gathers corners until something changes that one call to
/// the GPU can't draw: that knows several textures, and light that is added as well as ordinary pictures.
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

    static constexpr std::size_t mostTextures = 8;  // as many units as each phone has
    /// How many a call may draw from. One when there is no GPU: programs in its place read them all for each pixel.
    void setTexturesPerCall(std::size_t count) { texturesPerCall = count; }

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
    /// Corners that follow each other and look alike.
    struct Run {
        std::size_t first = 0;    // corner
        std::size_t texture = 0;  // by its number in the call
        BlendFunction blending;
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
        bool hasHoles = false;  // that wait for what lies behind them
    };

    GLRenderer();
    bool createObjects();
    Program createProgram(const std::string& vertexShader, const std::string& fragmentShader) const;
    /// For so many textures, or some more.
    const Program& mixingProgram(std::size_t textures);

    bool use(const Texture* texture, BlendFunction blending);
    void beginRun(std::shared_ptr<GpuTexture> texture, BlendFunction blending);
    std::size_t numberOf(const GpuTexture* texture) const;
    bool onlyAddsLight(BlendFunction blending) const;
    BlendFunction mixedBlending(BlendFunction blending) const;
    std::shared_ptr<GpuTexture> prepare(const Texture& texture);
    std::shared_ptr<GpuTexture> upload(const Texture& texture);
    void uploadRows(const Texture& texture, int from, int to) const;
    void finishUpload(const Texture& texture) const;
    void makeDrawable(GpuTexture& target, const Picture& picture);
    std::uint16_t addCorners(std::span<const Vertex> corners);

    bool isUnseen() const { return !screenSeen && surfaces.size() == 1; }
    void selectSurface();
    void selectView(const Program& program);
    void selectMasks();
    const Mask* shapeInMaking() const;
    void selectBlending(BlendFunction blending) const;
    void selectRun();
    void mixRuns();

    std::vector<Surface> surfaces;  // the last one is drawn on
    std::set<GpuTexture*> targets;
    std::shared_ptr<GpuTexture> white;
    Program plain;
    Program withThreshold;
    std::array<Program, mostTextures + 1> mixing;  // by the number of textures, each when it is needed
    unsigned buffers[3] = {};
    unsigned context = 0;

    // What was gathered.
    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::size_t vertexCount = 0;
    std::vector<Run> runs;  // the last one goes on
    std::array<std::shared_ptr<GpuTexture>, mostTextures> textures;
    std::size_t textureCount = 0;
    std::size_t texturesPerCall = mostTextures;
    std::vector<std::array<std::uint8_t, 4>> mixture;  // what the runs tell each corner

    unsigned drawCalls = 0;
    bool screenSeen = true;
};

}  // namespace engine
