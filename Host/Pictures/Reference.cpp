/*
 * Draws a small picture with plain OpenGL ES and FreeType, and reads it back into memory. Letters
 * are rendered into an alpha texture, two shaders spread it over slanted triangles in changing
 * colours, and the pixels are returned. The drawing goes to the framebuffer that is bound at the
 * time. The program, texture, viewport and blending set here stay set afterwards.
 */
#include "Host/Pictures/Reference.h"

#include <GLES2/gl2.h>
#include <ft2build.h>
#include FT_FREETYPE_H

#include "Engine/Text/FontLibrary.h"

namespace host {

namespace {

// Texture and picture are squares of this side. It gives four columns of 32 and two rows of 64,
// just enough for four letters in two fonts. As a multiple of 4 it also suits GL's default row
// alignment, so rows of one byte per pixel need no padding.
constexpr int side = 128;

// Corners from -1 to 1 become places from 0 to 1 on the texture. The position is squeezed and
// skewed, so that edges run at a slant: corner (1, 1) lands at (1.0, 0.63).
constexpr const char* vertexShader = R"(
attribute vec2 corner;
varying vec2 place;
void main() {
    place = corner * 0.5 + 0.5;
    gl_Position = vec4(corner.x * 0.9 + corner.y * 0.1, corner.y * 0.8 - corner.x * 0.17, 0.0, 1.0);
}
)";

// The opacity runs from 0.3 without a letter to 0.9 inside one, so the background shows through
// everywhere.
constexpr const char* fragmentShader = R"(
precision highp float;
uniform sampler2D letters;
varying vec2 place;
void main() {
    float letter = texture2D(letters, place * 0.93).a;
    gl_FragColor = vec4(place.x * 0.7, place.y * letter, sin(place.x * 9.0) * 0.3 + 0.4, 0.3 + 0.6 * letter);
}
)";

/// Some of each font, one after the other.
engine::Picture drawLetters() {
    engine::Picture letters = engine::Picture::blank(side, side, engine::PixelFormat::Alpha);
    int x = 0, y = 0;
    for (const char* font : {"LeagueSpartan-ExtraBold", "LobsterTwo-BoldItalic"})
        for (const char letter : {'R', 'a', 'g', '8'}) {
            const auto* face = engine::FontLibrary::shared().getFace(font);
            // A letter that fails is left out without moving x, so the next one takes its cell.
            if (!face || FT_Set_Pixel_Sizes(face->getHandle(), 0, 30) != 0 ||
                FT_Load_Char(face->getHandle(), static_cast<FT_ULong>(letter), FT_LOAD_RENDER) != 0)
                continue;
            const FT_Bitmap& bitmap = face->getHandle()->glyph->bitmap;
            // Both loops stop at the picture's edge. Rows are stepped by pitch, since FreeType may
            // pad them beyond the width.
            for (int row = 0; row < static_cast<int>(bitmap.rows) && y + row < side; ++row)
                for (int column = 0; column < static_cast<int>(bitmap.width) && x + column < side; ++column)
                    *letters.at(x + column, y + row) = bitmap.buffer[row * bitmap.pitch + column];
            // x goes 0, 32, 64, 96; at 128 it returns to 0 and y moves down by 64.
            x += side / 4;
            if (x >= side) {
                x = 0;
                y += side / 2;
            }
        }
    return letters;
}

void addShader(GLuint program, GLenum kind, const char* text) {
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
}

}  // namespace

engine::Picture drawReference() {
    const GLuint program = glCreateProgram();
    addShader(program, GL_VERTEX_SHADER, vertexShader);
    addShader(program, GL_FRAGMENT_SHADER, fragmentShader);
    // A bound location takes effect at the next link, so this comes before it. The 0 is the same
    // as in the attribute calls below.
    glBindAttribLocation(program, 0, "corner");
    glLinkProgram(program);
    glUseProgram(program);

    const engine::Picture letters = drawLetters();
    GLuint texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    // There is one level and no mipmaps, which the default minifying filter would need for a
    // complete texture.
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_ALPHA, side, side, 0, GL_ALPHA, GL_UNSIGNED_BYTE, letters.pixels.data());

    // Five corners of a strip make three triangles: two form the quad, and the third lies over
    // them, blended, with its tip at (0.3, -0.8).
    constexpr GLfloat corners[] = {-1, -1, 1, -1, -1, 1, 1, 1, 0.3f, -0.8f};
    glViewport(0, 0, side, side);
    glClearColor(0.2f, 0.3f, 0.4f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
    glEnableVertexAttribArray(0);
    // The corners are read straight from memory, which needs no buffer bound to GL_ARRAY_BUFFER.
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, 0, corners);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 5);

    engine::Picture picture = engine::Picture::blank(side, side);
    // This writes 128 * 128 * 4 = 65536 bytes, the bottom row first.
    glReadPixels(0, 0, side, side, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    return picture;
}

}  // namespace host
