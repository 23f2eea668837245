/*
 * Draws textured triangles with OpenGL ES 2 and gathers them into few draw calls. A draw function
 * asks use() for its texture and blending, then adds corners and indices, and flush() sends what
 * has gathered. A batch consists of runs, which may differ in texture and blending as long as one
 * shader can draw them together. Whatever changes the state that waiting corners depend on, such
 * as a target, camera, scissor or mask, has to flush first. Surfaces form a stack with the window
 * at the bottom, each with its own views and masks.
 */
#include "Engine/Render/GLRenderer.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>

#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Camera.h"
#include "Engine/Render/PictureFiles.h"
#include "Engine/Render/Texture.h"

namespace engine {

namespace {

constexpr std::size_t mostVertices = 65536;  // what indices of two bytes reach
constexpr std::size_t deepestMasks = 8;      // a bit each

/// Counts the GL contexts; names of an older one mean nothing any more. 0: there is none.
unsigned currentContext = 0;
// createObjects raises it and nothing lowers it, so a texture of an earlier context can't pass for
// one of the current context.
unsigned contexts = 0;

// createProgram binds these numbers to the names in the shaders, so that one layout of the buffers
// serves every program.
enum Attribute : unsigned { PositionAttribute, CoordinatesAttribute, ColorAttribute, MixtureAttribute };

// Corners come with plain colours, which are multiplied by their alpha here: white with half its
// alpha becomes 0.5 in all four parts. The blending in selectBlending counts on that.
const char* const vertexShader = R"(
attribute vec2 position;
attribute vec2 coordinates;
attribute vec4 color;
uniform mat4 view;
varying vec2 place;
varying vec4 tint;
void main() {
    gl_Position = view * vec4(position, 0.0, 1.0);
    place = coordinates;
    tint = vec4(color.rgb * color.a, color.a);
}
)";

// createProgram puts this in front of each fragment shader. High precision is optional in fragment
// shaders of ES 2, so it has to be asked for.
const char* const fragmentHeader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
varying vec2 place;
varying vec4 tint;
)";

const char* const plainShader = R"(
void main() {
    gl_FragColor = texture2D(picture, place) * tint;
}
)";

/// Tells each corner its texture and how much of its alpha counts: light that is only added has none.
const char* const mixingVertexShader = R"(
attribute vec2 position;
attribute vec2 coordinates;
attribute vec4 color;
attribute vec2 mixture;
uniform mat4 view;
varying vec2 place;
varying vec4 tint;
varying float number;
void main() {
    gl_Position = view * vec4(position, 0.0, 1.0);
    place = coordinates;
    tint = vec4(color.rgb * color.a, color.a * mixture.y);
    number = mixture.x;
}
)";

/// Reads the texture with the corner's number, one from `first` on: the language knows no other way to a sampler.
std::string choiceOf(std::size_t first, std::size_t count) {
    if (count == 1)
        return "pixel = texture2D(pictures[" + std::to_string(first) + "], place);\n";
    // Halves the range until one texture is left: four textures need two comparisons, the first
    // being "number < 1.5". The half between two numbers leaves room for a corner's number that
    // arrives a little inexact.
    const std::size_t half = count / 2;
    return "if (number < " + std::to_string(first + half - 1) + ".5) {\n" + choiceOf(first, half) + "} else {\n" +
           choiceOf(first + half, count - half) + "}\n";
}

std::string mixingShader(std::size_t textures) {
    return "uniform sampler2D pictures[" + std::to_string(textures) +
           "];\nvarying float number;\nvoid main() {\nvec4 pixel;\n" + choiceOf(0, textures) +
           "gl_FragColor = pixel * tint;\n}\n";
}

// A discarded pixel doesn't reach the stencil either, so only the parts of a shape with more alpha
// than the threshold go into its mask.
const char* const thresholdShader = R"(
uniform float threshold;
void main() {
    vec4 pixel = texture2D(picture, place) * tint;
    if (pixel.a <= threshold)
        discard;
    gl_FragColor = pixel;
}
)";

using Matrix = std::array<float, 16>;

// Matrices lie column by column, as GL wants them. In a product the right one is applied first.
Matrix operator*(const Matrix& left, const Matrix& right) {
    Matrix product{};
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            for (int i = 0; i < 4; ++i)
                product[column * 4 + row] += left[i * 4 + row] * right[column * 4 + i];
    return product;
}

Matrix matrixOf(const AffineTransform& flat) {
    // Depth grows like the sides of an area: with a scale of 2 both ways the root of 4 gives 2. So
    // a camera turns a scaled node in its true proportions.
    const float depth = std::sqrt(std::abs(flat.a * flat.d - flat.b * flat.c));
    return {flat.a, flat.b, 0, 0, flat.c, flat.d, 0, 0, 0, 0, depth, 0, flat.tx, flat.ty, 0, 1};
}

/// Points to the screen. Things that a camera turned out of the plane are seen from as far away as a screen of this
/// height fills 60 degrees.
Matrix viewOf(const Size& points, bool upsideDown) {
    // Half the height divided by the tangent of 30 degrees, which is about 0.866 times the height.
    const float distance = points.height * 0.8660254f;
    const float x = 2 / points.width;
    const float y = (upsideDown ? -2 : 2) / points.height;
    // Places from 0 to the width become -1 to 1. Depth goes into the fourth coordinate alone, as 1
    // - z / distance: halfway to the eye it is 0.5 and things look twice as large. The third stays
    // 0, so nothing is cut off for its depth.
    return {x, 0, 0, 0, 0, y, 0, 0, 0, 0, 0, -1 / distance, -1, upsideDown ? 1.0f : -1.0f, 0, 1};
}

using Vector = Camera::Vector;

float dot(Vector a, Vector b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}

Vector cross(Vector a, Vector b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

Vector normalized(Vector a) {
    // A vector without length stays as it is, as dividing by 0 would spoil the whole matrix.
    const float length = std::sqrt(dot(a, a));
    return length > 0 ? Vector{a.x / length, a.y / length, a.z / length} : a;
}

// The rows are the camera's right, up and backward axes, and the last column brings the eye to the
// origin. The camera looks at the origin, since `backward` points from there to the eye.
Matrix matrixOf(const Camera& camera) {
    const Vector eye = camera.getEye();
    const Vector backward = normalized(eye);
    const Vector right = normalized(cross(camera.getUp(), backward));
    const Vector up = cross(backward, right);
    return {right.x, up.x, backward.x, 0, right.y,          up.y,          backward.y,          0,
            right.z, up.z, backward.z, 0, -dot(right, eye), -dot(up, eye), -dot(backward, eye), 1};
}

}  // namespace

// Owns the GL names of one texture. The Texture and the waiting batch share it, so a Texture may
// go away while corners that use it are not drawn yet.
struct GLRenderer::GpuTexture {
    GpuTexture() { glGenTextures(1, &name); }
    ~GpuTexture() {
        // Set for targets alone; the renderer's set must not keep a pointer to what is gone.
        if (renderer)
            renderer->targets.erase(this);
        // In a newer context the same numbers may name something else, which would be deleted
        // instead.
        if (context != currentContext)
            return;
        glDeleteTextures(1, &name);
        // For an ordinary texture these two are 0, which GL ignores.
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteRenderbuffers(1, &depthAndStencil);
    }
    GpuTexture(const GpuTexture&) = delete;
    GpuTexture& operator=(const GpuTexture&) = delete;

    GLuint name = 0;
    GLuint framebuffer = 0;  // both for targets alone
    GLuint depthAndStencil = 0;
    unsigned context = currentContext;
    GLRenderer* renderer = nullptr;
    const Texture* owner = nullptr;
};

// ---- The context and what lives in it

GLRenderer::GLRenderer() : vertices(mostVertices) {
    // A quad takes six indices for four corners, so 65536 corners need 98304. Long strips take
    // nearly three for each corner and may let it grow.
    indices.reserve(mostVertices * 3 / 2);
}

std::unique_ptr<GLRenderer> GLRenderer::create() {
    std::unique_ptr<GLRenderer> renderer(new GLRenderer);
    return renderer->createObjects() ? std::move(renderer) : nullptr;
}

GLRenderer::~GLRenderer() {
    // Textures are let go while the context still counts as the current one, or their destructors
    // would leave the GL names behind. For targets that live longer the pointer back to the
    // renderer is cleared next.
    textures = {};
    white.reset();
    for (GpuTexture* target : targets)
        target->renderer = nullptr;
    for (const Program& program : {plain, withThreshold})
        glDeleteProgram(program.name);
    for (const Program& program : mixing)
        glDeleteProgram(program.name);
    glDeleteBuffers(std::size(buffers), buffers);
    if (context == currentContext)  // else another renderer has taken over
        currentContext = 0;
}

bool GLRenderer::createObjects() {
    if (!glGetString(GL_VERSION)) {
        log("There is no GL context to draw in");
        return false;
    }
    context = currentContext = ++contexts;
    const std::string_view device = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    // These are Mesa's software renderers. With one texture for a call, beginRun flushes at each
    // change of texture, and only runs with the same one are put together.
    if (device.starts_with("llvmpipe") || device.starts_with("softpipe"))
        texturesPerCall = 1;
    plain = createProgram(vertexShader, plainShader);
    withThreshold = createProgram(vertexShader, thresholdShader);
    // Filled by mixingProgram when a size is first needed; names from an earlier context have to
    // be forgotten.
    mixing = {};
    glGenBuffers(std::size(buffers), buffers);
    // An attribute remembers the buffer that is bound when its pointer is set. So the mixture's
    // buffer is bound for this one call, and the corners' buffer stays bound afterwards, as flush
    // fills whatever is bound.
    glBindBuffer(GL_ARRAY_BUFFER, buffers[2]);
    glVertexAttribPointer(MixtureAttribute, 2, GL_UNSIGNED_BYTE, false, sizeof mixture[0], nullptr);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    const auto point = [](Attribute attribute, int count, GLenum type, bool fraction, std::size_t offset) {
        glVertexAttribPointer(attribute, count, type, fraction, sizeof(Vertex), reinterpret_cast<void*>(offset));
        glEnableVertexAttribArray(attribute);
    };
    point(PositionAttribute, 2, GL_FLOAT, false, offsetof(Vertex, position));
    point(CoordinatesAttribute, 2, GL_FLOAT, false, offsetof(Vertex, textureCoordinates));
    // As a fraction, bytes from 0 to 255 reach the shader as 0 to 1. The mixture above is no
    // fraction, so texture number 2 stays 2.
    point(ColorAttribute, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    glEnable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_DITHER);
    // Rows of pixels follow each other without gaps. By default GL expects each to start at a
    // multiple of 4 bytes: a row of 3 pixels with 2 bytes each would be read as 8 bytes instead of
    // 6.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);

    white = std::make_shared<GpuTexture>();
    const std::uint8_t pixel[] = {255, 255, 255, 255};
    glBindTexture(GL_TEXTURE_2D, white->name);
    // The default filter wants smaller copies of the picture; without them the texture would read
    // as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    return plain.name && withThreshold.name;
}

GLRenderer::Program GLRenderer::createProgram(const std::string& vertexShader,
                                              const std::string& fragmentShader) const {
    const GLuint program = glCreateProgram();
    const auto attach = [program](GLenum kind, const std::string& source) {
        const GLuint shader = glCreateShader(kind);
        const char* text = source.c_str();
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
        glDeleteShader(shader);  // lives on with the program
    };
    attach(GL_VERTEX_SHADER, vertexShader);
    attach(GL_FRAGMENT_SHADER, fragmentHeader + fragmentShader);
    // A location only counts when it is bound before the program is linked.
    glBindAttribLocation(program, PositionAttribute, "position");
    glBindAttribLocation(program, CoordinatesAttribute, "coordinates");
    glBindAttribLocation(program, ColorAttribute, "color");
    glBindAttribLocation(program, MixtureAttribute, "mixture");
    glLinkProgram(program);

    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        char message[512] = "";
        glGetProgramInfoLog(program, sizeof message, nullptr, message);
        log("A shader program can't be linked: %s", message);
        glDeleteProgram(program);
        return {};
    }
    // A uniform that the program doesn't have gives -1, which is how selectRun knows whether to
    // set a threshold.
    return {program, glGetUniformLocation(program, "view"), glGetUniformLocation(program, "threshold")};
}

const GLRenderer::Program& GLRenderer::mixingProgram(std::size_t count) {
    // Rounding up keeps the number of programs small: three textures use the one for four. A count
    // of 1 occurs too, when runs with one texture differ in their blending.
    const std::size_t size = count <= 2 ? count : count <= 4 ? 4 : mostTextures;
    Program& program = mixing[size];
    if (!program.name) {
        program = createProgram(mixingVertexShader, mixingShader(size));
        // glUniform1i speaks to the program in use. The samplers keep their units from then on, so
        // this is done once for each program.
        glUseProgram(program.name);
        for (std::size_t texture = 0; texture < size; ++texture)
            glUniform1i(glGetUniformLocation(program.name, format("pictures[%d]", static_cast<int>(texture)).c_str()),
                        static_cast<GLint>(texture));
    }
    return program;
}

void GLRenderer::prepareForLostContext() {
    flush();
    // What was drawn into targets exists on the GPU alone. Other textures still have their pixels
    // or can be read from their files again.
    for (GpuTexture* target : targets) {
        if (target->context != currentContext)
            continue;  // not drawn since the last loss
        Picture& picture = target->owner->picture;
        picture = Picture::blank(picture.width, picture.height);
        glBindFramebuffer(GL_FRAMEBUFFER, target->framebuffer);
        // The rows needn't be turned over, as targets are drawn upside down. The next upload finds
        // these pixels and takes them for the new texture.
        glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    }
    if (!surfaces.empty())
        glBindFramebuffer(GL_FRAMEBUFFER, surfaces.back().framebuffer);
}

// Waiting corners are dropped, not drawn, as their buffers went with the old context. Textures
// return one by one: prepare sees the older context number and uploads them again. Drawing goes on
// with the next beginFrame.
void GLRenderer::contextWasReplaced() {
    textures = {};
    textureCount = 0;
    runs.clear();
    vertexCount = 0;
    indices.clear();
    surfaces.clear();
    createObjects();
}

// ---- Textures

bool GLRenderer::use(const Texture* wanted, BlendFunction wantedBlending) {
    if (isUnseen())
        return false;
    // The short way for a shape with the texture and blending of the last run: its corners just
    // join that run. A changed texture has to go through prepare first.
    const void* known = wanted ? wanted->onGpu.texture.get() : white.get();
    if (known && !runs.empty() && known == textures[runs.back().texture].get() &&
        wantedBlending == runs.back().blending && !(wanted && wanted->onGpu.changed))
        return true;
    auto next = wanted ? prepare(*wanted) : white;
    if (!next)
        return false;
    beginRun(std::move(next), wantedBlending);
    return true;
}

/// Goes on with the same call if it can.
void GLRenderer::beginRun(std::shared_ptr<GpuTexture> next, BlendFunction wantedBlending) {
    std::size_t number = numberOf(next.get());
    // numberOf gives textureCount for a new texture, so this also asks whether a unit is free for
    // it. The shape of a mask isn't mixed, since the mixing shader knows no threshold.
    const bool fits = number < texturesPerCall && !shapeInMaking() &&
                      (runs.empty() || mixedBlending(runs.back().blending) == mixedBlending(wantedBlending));
    if (!fits)
        flush();
    // After a flush one run without corners is left over so that it may go on. A new one takes its
    // place and starts again with the first texture.
    if (indices.empty()) {
        runs.clear();
        number = textureCount = 0;
    }
    if (number == textureCount)
        textures[textureCount++] = std::move(next);
    if (wantedBlending.source == BlendFunction::Zero)
        surfaces.back().hasHoles = true;
    else if (wantedBlending.source == BlendFunction::SourceAlphaSaturate)  // fills them
        surfaces.back().hasHoles = false;
    runs.push_back({vertexCount, number, wantedBlending});
}

/// As many as there are textures for a new one.
std::size_t GLRenderer::numberOf(const GpuTexture* wanted) const {
    const auto last = textures.begin() + static_cast<std::ptrdiff_t>(textureCount);
    return static_cast<std::size_t>(
        std::find_if(textures.begin(), last, [=](const auto& texture) { return texture.get() == wanted; }) -
        textures.begin());
}

/// Then it can be drawn as an ordinary picture without alpha. What isn't opaque would show the difference.
bool GLRenderer::onlyAddsLight(BlendFunction blending) const {
    // Light is added as source + surface. The ordinary blending, source + surface * (1 - alpha),
    // gives the same colours once the shader sets that alpha to 0. Only the alpha left on the
    // surface differs, so this holds for the window alone, and only while it has no holes.
    return blending.destination == BlendFunction::One &&
           (blending.source == BlendFunction::One || blending.source == BlendFunction::SourceAlpha) &&
           surfaces.size() == 1 && !surfaces.back().hasHoles;
}

/// Runs with the same one fit into one call.
BlendFunction GLRenderer::mixedBlending(BlendFunction blending) const {
    if (onlyAddsLight(blending))
        return {BlendFunction::One, BlendFunction::OneMinusSourceAlpha};
    // selectBlending treats these two sources alike, so runs that differ only in them may be put
    // together.
    return {blending.source == BlendFunction::SourceAlpha ? BlendFunction::One : blending.source, blending.destination};
}

/// Brings to the GPU what it lacks of the texture; null when there are no pixels.
std::shared_ptr<GLRenderer::GpuTexture> GLRenderer::prepare(const Texture& wanted) {
    auto& onGpu = wanted.onGpu;
    auto made = std::static_pointer_cast<GpuTexture>(onGpu.texture);
    if (!made || made->context != currentContext)
        return upload(wanted);
    if (!onGpu.changed)
        return made;

    // Waiting corners still mean the old pixels and must be drawn before these are overwritten.
    if (numberOf(made.get()) < textureCount)
        flush();
    glBindTexture(GL_TEXTURE_2D, made->name);
    // Without changed rows only the way of reading the texture is set anew.
    if (onGpu.changedFrom < onGpu.changedTo)
        uploadRows(wanted, onGpu.changedFrom, onGpu.changedTo);
    finishUpload(wanted);
    return made;
}

std::shared_ptr<GLRenderer::GpuTexture> GLRenderer::upload(const Texture& wanted) {
    Picture& picture = wanted.picture;
    // finishUpload has freed the pixels of a texture with a file, so after a lost context they are
    // read again. `dropped` remembers a failure, or each frame would try the file once more.
    if (picture.pixels.empty() && !wanted.target && !wanted.dropped) {
        auto again = readPicture(wanted.sourceFile);
        wanted.dropped = !again;
        if (again)
            picture = std::move(*again);
    }
    if (wanted.dropped)
        return nullptr;
    if (picture.pixels.empty())
        picture = Picture::blank(picture.width, picture.height);  // a new target

    auto made = std::make_shared<GpuTexture>();
    // Does no harm to the batch, since selectRun and mixRuns bind their textures themselves before
    // drawing.
    glBindTexture(GL_TEXTURE_2D, made->name);
    const GLenum format = picture.format == PixelFormat::Alpha ? GL_LUMINANCE_ALPHA : GL_RGBA;
    // Only makes room; uploadRows fills it, the same way as for later changes.
    glTexImage2D(GL_TEXTURE_2D, 0, format, picture.width, picture.height, 0, format, GL_UNSIGNED_BYTE, nullptr);
    uploadRows(wanted, 0, picture.height);
    if (wanted.target) {
        made->renderer = this;
        made->owner = &wanted;
        targets.insert(made.get());
        makeDrawable(*made, picture);
    }
    wanted.onGpu.texture = made;
    finishUpload(wanted);
    return made;
}

void GLRenderer::uploadRows(const Texture& wanted, int from, int to) const {
    const Picture& picture = wanted.picture;
    const std::uint8_t* rows = picture.at(0, from);
    std::vector<std::uint8_t> white;
    if (picture.format == PixelFormat::Alpha) {  // as white that has its alpha in it
        // Two bytes for each pixel, both the alpha: 128 becomes white that is already multiplied
        // by 128, like the colours of other pictures.
        white.resize(static_cast<std::size_t>(picture.width) * (to - from) * 2);
        for (std::size_t i = 0; i < white.size(); i += 2)
            white[i] = white[i + 1] = rows[i / 2];
        rows = white.data();
    }
    const GLenum format = picture.format == PixelFormat::Alpha ? GL_LUMINANCE_ALPHA : GL_RGBA;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, from, picture.width, to - from, format, GL_UNSIGNED_BYTE, rows);
}

/// Sets how the bound texture is read, and frees pixels that are not needed any more.
void GLRenderer::finishUpload(const Texture& wanted) const {
    const GLint filter = wanted.pixelated ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    // ES 2 reads textures whose sides are no powers of two only when they are clamped and have no
    // smaller copies.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    wanted.onGpu.changed = false;
    wanted.onGpu.changedFrom = wanted.onGpu.changedTo = 0;
    // A file can be read again and a target lives on the GPU. For anything else these pixels are
    // the only copy and have to stay.
    if (wanted.target || !wanted.sourceFile.empty())
        wanted.picture.pixels = {};
}

/// Gives the bound texture what it needs to be drawn into.
void GLRenderer::makeDrawable(GpuTexture& target, const Picture& picture) {
    glGenFramebuffers(1, &target.framebuffer);
    glGenRenderbuffers(1, &target.depthAndStencil);
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.name, 0);
    glBindRenderbuffer(GL_RENDERBUFFER, target.depthAndStencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, picture.width, picture.height);
    // One buffer serves as both depth and stencil, but ES 2 has no common place to attach it, so
    // it is attached twice. Masks need the stencil.
    for (const GLenum part : {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT})
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, part, GL_RENDERBUFFER, target.depthAndStencil);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        log("Can't draw into a texture of %d x %d pixels", picture.width, picture.height);
    // A target can be made while another surface is being drawn, which has to go on afterwards.
    glBindFramebuffer(GL_FRAMEBUFFER, surfaces.empty() ? 0 : surfaces.back().framebuffer);
}

// ---- Frames and targets

void GLRenderer::beginFrame(const Size& winSize, const Size& pixels) {
    drawCalls = 0;
    surfaces.assign(1, {0, winSize, pixels, {viewOf(winSize, false)}, {}});
    selectSurface();
    // Opaque from the start, as onlyAddsLight counts on a window without holes.
    clear(0, 0, 0, 1);
}

void GLRenderer::endFrame() {
    flush();
    // With only the alpha open for writing, the clear makes the window opaque and leaves its
    // colours alone.
    glColorMask(false, false, false, true);
    clear(0, 0, 0, 1);  // the holes that masks cut are not for the window
    glColorMask(true, true, true, true);
}

Picture GLRenderer::readFrame() {
    // The window's surface stays after endFrame, so its size is still known here.
    if (surfaces.empty())
        return {};
    const Size& pixels = surfaces.front().pixels;
    Picture upsideDown = Picture::blank(static_cast<int>(pixels.width), static_cast<int>(pixels.height));
    glReadPixels(0, 0, upsideDown.width, upsideDown.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    Picture picture = upsideDown;
    // GL gives the lowest row first, a Picture starts with the highest.
    for (int y = 0; y < picture.height; ++y)
        std::memcpy(picture.at(0, y), upsideDown.at(0, picture.height - 1 - y), picture.width * 4);
    return picture;
}

void GLRenderer::clear(float red, float green, float blue, float alpha) {
    flush();
    if (isUnseen())
        return;
    // glClear keeps to the scissor, but here the whole surface is meant.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(red, green, blue, alpha);
    glClear(GL_COLOR_BUFFER_BIT);
    if (isScissorEnabled())
        glEnable(GL_SCISSOR_TEST);
}

void GLRenderer::targetBegan(const Texture& target) {
    flush();
    // Stands before the push, as making the target's framebuffer binds that of the current surface
    // again.
    const auto made = prepare(target);
    const Size pixels{static_cast<float>(target.width), static_cast<float>(target.height)};
    const Size points = target.getContentSize();
    // Drawn upside down, so that the texture's first row is the top of the picture, as in textures
    // from files.
    surfaces.push_back({made ? made->framebuffer : 0, points, pixels, {viewOf(points, true)}, {}});
    selectSurface();
}

void GLRenderer::targetEnded() {
    flush();
    surfaces.pop_back();
    // A target may be drawn outside of a frame, and then no surface is left below it.
    if (!surfaces.empty())
        selectSurface();
}

void GLRenderer::selectSurface() {
    const Surface& surface = surfaces.back();
    glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
    glViewport(0, 0, static_cast<int>(surface.pixels.width), static_cast<int>(surface.pixels.height));
    // Masks belong to the surface, and the scissor's pixels depend on its size and direction, so
    // both are set anew.
    selectMasks();
    scissorChanged();
}

// ---- Places

void GLRenderer::pushCamera(const Camera& camera, Point center) {
    auto& views = surfaces.back().views;
    // Repeats the view so that popCamera has something to take away. Both are equal then, and
    // neither side needs a flush.
    if (camera.isAtRest())
        return views.push_back(Matrix(views.back()));
    flush();
    const AffineTransform toCenter = AffineTransform{1, 0, 0, 1, center.x, center.y}.then(getTransform());
    // Read from the right: the centre goes to the origin, the camera turns the space there, and
    // the centre goes back. Corners are in screen points by then, hence the centre goes through
    // the current transform too.
    views.push_back(views.back() * matrixOf(toCenter) * matrixOf(camera) * matrixOf(toCenter.inverted()));
}

void GLRenderer::popCamera() {
    auto& views = surfaces.back().views;
    if (views.back() != views[views.size() - 2])
        flush();
    views.pop_back();
}

// ---- Shapes

/// Makes room for corners and gives the index of the first one.
std::uint16_t GLRenderer::addCorners(std::span<const Vertex> corners) {
    // flush keeps the current run with its texture and blending, so the corners that follow still
    // get the right picture. At most mostVertices corners may come at once.
    if (vertexCount + corners.size() > mostVertices)
        flush();
    const auto first = static_cast<std::uint16_t>(vertexCount);
    const AffineTransform& transform = getTransform();
    Vertex* next = &vertices[vertexCount];
    // Transformed here and not in the shader, so that nodes with different transforms fit into one
    // call.
    for (const Vertex& corner : corners)
        *next++ = {transform.apply(corner.position), corner.textureCoordinates, corner.color};
    vertexCount += corners.size();
    return first;
}

void GLRenderer::drawQuads(const Texture* wanted, BlendFunction wantedBlending, std::span<const Vertex> corners) {
    if (!use(wanted, wantedBlending))
        return;
    // Each quad is added by itself, so a flush falls between two quads and never inside one. Its
    // triangles share the edge from corner 1 to corner 2. Fewer than four corners at the end are
    // left out.
    for (; corners.size() >= 4; corners = corners.subspan(4)) {
        const std::uint16_t first = addCorners(corners.first(4));
        for (const int corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(static_cast<std::uint16_t>(first + corner));
    }
}

void GLRenderer::drawTriangles(const Texture* wanted, BlendFunction wantedBlending, std::span<const Vertex> corners) {
    if (!use(wanted, wantedBlending))
        return;
    for (; corners.size() >= 3; corners = corners.subspan(3)) {
        const std::uint16_t first = addCorners(corners.first(3));
        for (int corner = 0; corner < 3; ++corner)
            indices.push_back(static_cast<std::uint16_t>(first + corner));
    }
}

void GLRenderer::drawTriangleStrip(const Texture* wanted, BlendFunction wantedBlending,
                                   std::span<const Vertex> corners) {
    if (!use(wanted, wantedBlending))
        return;
    while (corners.size() >= 3) {
        const auto part = corners.first(std::min(corners.size(), mostVertices));
        // Has to come before the indices, as a flush in it clears them.
        const std::uint16_t first = addCorners(part);
        // Five corners give the triangles 0 1 2, 1 2 3 and 2 3 4.
        for (std::size_t i = 0; i + 2 < part.size(); ++i)
            for (std::size_t corner = i; corner < i + 3; ++corner)
                indices.push_back(static_cast<std::uint16_t>(first + corner));
        corners = corners.subspan(part.size() - 2);  // the next triangle uses the last two again
    }
}

void GLRenderer::flush() {
    // Makes it cheap to flush whenever state might change, and keeps calls without shapes out of
    // drawCalls.
    if (indices.empty())
        return;
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertexCount * sizeof(Vertex)), vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]), indices.data(),
                 GL_STREAM_DRAW);
    const bool isMixed = runs.size() > 1;
    if (isMixed)
        mixRuns();
    else
        selectRun();
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(indices.size()), GL_UNSIGNED_SHORT, nullptr);
    if (isMixed)
        glDisableVertexAttribArray(MixtureAttribute);
    ++drawCalls;
    vertexCount = 0;
    indices.clear();
    // The last run may go on.
    std::swap(textures[0], textures[runs.back().texture]);
    // The last run's texture has just moved to the front; the others are let go, from the back. If
    // three were in use and the last run had number 2, it is now 0, and slots 2 and 1 are emptied.
    while (textureCount > 1)
        textures[--textureCount].reset();
    runs = {{0, 0, runs.back().blending}};
}

void GLRenderer::selectRun() {
    const Mask* shape = shapeInMaking();
    // With a threshold of 1 or more the whole shape counts, whatever its alpha is.
    const Program& program = shape && shape->alphaThreshold < 1 ? withThreshold : plain;
    selectView(program);
    // Only the program with the threshold has this uniform, and it is chosen only when there is a
    // shape.
    if (program.threshold >= 0)
        glUniform1f(program.threshold, shape->alphaThreshold);
    selectBlending(runs.back().blending);
    glBindTexture(GL_TEXTURE_2D, textures[runs.back().texture]->name);
}

void GLRenderer::mixRuns() {
    mixture.resize(vertexCount);
    for (std::size_t run = 0; run < runs.size(); ++run) {
        // A run ends where the next one starts: with runs from 0 and 8 and 12 corners in all, the
        // first has 0 to 7 and the second 8 to 11.
        const std::size_t end = run + 1 < runs.size() ? runs[run + 1].first : vertexCount;
        // 0 takes the alpha away in the shader, so that the ordinary blending leaves all of the
        // surface and just adds to it.
        const std::uint8_t alpha = onlyAddsLight(runs[run].blending) ? 0 : 1;
        std::fill(mixture.begin() + static_cast<std::ptrdiff_t>(runs[run].first),
                  mixture.begin() + static_cast<std::ptrdiff_t>(end),
                  std::array<std::uint8_t, 4>{static_cast<std::uint8_t>(runs[run].texture), alpha});
    }
    glBindBuffer(GL_ARRAY_BUFFER, buffers[2]);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertexCount * sizeof mixture[0]), mixture.data(),
                 GL_STREAM_DRAW);
    // flush fills the buffer that is bound, so the one for the corners has to come back before the
    // next batch.
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glEnableVertexAttribArray(MixtureAttribute);
    selectView(mixingProgram(textureCount));
    selectBlending(mixedBlending(runs.back().blending));
    for (std::size_t texture = textureCount; texture-- > 0;) {  // the first unit stays the active one
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(texture));
        glBindTexture(GL_TEXTURE_2D, textures[texture]->name);
    }
}

void GLRenderer::selectView(const Program& program) {
    glUseProgram(program.name);
    // Each program keeps uniforms of its own, so the view has to be set again whenever the program
    // may have changed.
    glUniformMatrix4fv(program.view, 1, false, surfaces.back().views.back().data());
}

/// Colours have their alpha in them already: what would multiply them by it once more becomes what does the rest.
void GLRenderer::selectBlending(BlendFunction blending) const {
    GLenum ofColor = blending.source;
    GLenum ofAlpha = blending.source;
    if (blending.source == BlendFunction::SourceAlpha)
        ofColor = ofAlpha = GL_ONE;
    if (blending.source == BlendFunction::SourceAlphaSaturate) {
        // Only what the surface still lacks is filled: where its alpha is 1 no colour is added, in
        // a full hole all of it.
        ofColor = GL_ONE_MINUS_DST_ALPHA;
        ofAlpha = GL_ONE;
    }
    glBlendFuncSeparate(ofColor, blending.destination, ofAlpha, blending.destination);
}

// ---- Cuts

void GLRenderer::scissorChanged() {
    // Waiting corners belong to the old rectangle.
    flush();
    if (!isScissorEnabled() || surfaces.empty())
        return glDisable(GL_SCISSOR_TEST);
    const Surface& surface = surfaces.back();
    const Rect rect = getScissorRect();
    const float scaleX = surface.pixels.width / surface.points.width;
    const float scaleY = surface.pixels.height / surface.points.height;
    // Keeps a place within the surface, so that even an endless rectangle becomes a number that
    // fits an int.
    const auto inPixels = [](float place, float most) {  // NaN becomes 0
        return static_cast<int>(std::lround(place > 0 ? std::min(place, most) : 0));
    };
    const int left = inPixels(rect.minX() * scaleX, surface.pixels.width);
    const int right = inPixels(rect.maxX() * scaleX, surface.pixels.width);
    int bottom = inPixels(rect.minY() * scaleY, surface.pixels.height);
    int top = inPixels(rect.maxY() * scaleY, surface.pixels.height);
    if (surface.framebuffer) {  // textures start at the top
        const int height = static_cast<int>(surface.pixels.height);
        std::swap(bottom, top);
        // With a height of 100, places from 10 to 30 become 70 to 90. The swap keeps the lower
        // number at the bottom.
        bottom = height - bottom;
        top = height - top;
    }
    glEnable(GL_SCISSOR_TEST);
    // GL refuses negative sizes; a rectangle that is turned round or wholly outside cuts
    // everything away.
    glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

void GLRenderer::beginMask(MaskSide side, float alphaThreshold) {
    flush();
    auto& masks = surfaces.back().masks;
    if (masks.size() == deepestMasks)
        log("Masks are nested too deep");
    const GLuint bit = 1u << masks.size();  // beyond the last bit a mask has no effect
    masks.push_back({side, alphaThreshold});
    if (!isUnseen()) {
        // Limits the clear to this mask's bit and leaves the outer masks alone. For the inside the
        // bit starts at 0 and the shape sets it; for the outside it starts at 1 and the shape
        // takes it away.
        glStencilMask(bit);
        glClearStencil(side == MaskSide::Inside ? 0 : 0xff);
        glClear(GL_STENCIL_BUFFER_BIT);
    }
    selectMasks();
}

void GLRenderer::useMask() {
    flush();
    // Ends the shape: from here on the mask cuts what is drawn.
    surfaces.back().masks.back().inUse = true;
    selectMasks();
}

void GLRenderer::endMask() {
    flush();
    // The bit stays in the stencil; the next mask of the same depth clears it.
    surfaces.back().masks.pop_back();
    selectMasks();
}

/// The mask whose shape is being drawn, if there is one.
const GLRenderer::Mask* GLRenderer::shapeInMaking() const {
    const auto& masks = surfaces.back().masks;
    // From the back, so that the innermost counts when the shape of one mask has a mask of its
    // own.
    const auto found = std::find_if(masks.rbegin(), masks.rend(), [](const Mask& mask) { return !mask.inUse; });
    return found == masks.rend() ? nullptr : &*found;
}

/// Each mask has a bit of the stencil, which is set where things may be seen.
void GLRenderer::selectMasks() {
    const auto& masks = surfaces.back().masks;
    const Mask* shape = shapeInMaking();
    const bool visible = !shape;
    // A shape goes into the stencil alone and isn't seen.
    glColorMask(visible, visible, visible, visible);
    if (masks.empty())
        return glDisable(GL_STENCIL_TEST);

    GLuint cutting = 0;
    for (std::size_t i = 0; i < std::min(masks.size(), deepestMasks); ++i)
        if (masks[i].inUse)
            cutting |= 1u << i;
    // The place in the list is also the number of the bit.
    const GLuint written = shape ? 1u << (shape - masks.data()) : 0;
    const GLuint value = shape && shape->side == MaskSide::Inside ? written : 0;
    glEnable(GL_STENCIL_TEST);
    // Two masks in use and an inner shape in the making give a cutting of 3 and a written of 4.
    // Pixels pass where both lower bits are set, and GL_REPLACE then writes only bit 4 of the 7.
    // So outer masks cut the shape as well. For the outside the value is 0 and the bit is cleared.
    glStencilFunc(GL_EQUAL, static_cast<GLint>(cutting | value), cutting);
    glStencilOp(GL_KEEP, GL_KEEP, shape ? GL_REPLACE : GL_KEEP);
    // Without a shape this is 0, so ordinary drawing can't change the masks.
    glStencilMask(written);
}

}  // namespace engine
