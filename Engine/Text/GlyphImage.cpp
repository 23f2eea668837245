/*
 * Draws one glyph as an alpha picture: the fill, its border or its shadow. FreeType scales the
 * outline and renders its coverage, a stroker makes a band along it for the stroke, and the two
 * are combined pixel by pixel, then hollowed or blurred as the shape demands. All these pictures
 * share one canvas, so that equal indices mean the same spot. Lengths come in as 64ths of a pixel,
 * while the finished picture and its corner count whole pixels.
 */
#include "Engine/Text/GlyphImage.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <cmath>

#include "Engine/Text/FontFace.h"
#include "Engine/Text/FontLibrary.h"

namespace engine {

namespace {

constexpr int pixel = 64;
constexpr std::uint8_t full = 255;

using Pixels = std::vector<std::uint8_t>;

/// The part of the plane that a glyph's pictures cover, in pixels.
struct Canvas {
    int left, bottom, width, height;

    std::size_t area() const { return static_cast<std::size_t>(width) * height; }
};

Canvas canvasAround(const FT_Outline& outline, int margin) {
    FT_BBox box;
    FT_Outline_Get_CBox(&outline, &box);
    // The shift rounds down, below zero as well, and the upper edges round up. With xMin 10, xMax
    // 500 and margin 64, left is -54 >> 6 = -1 and the right edge 627 >> 6 = 9, which makes a
    // width of 10.
    const int left = static_cast<int>(box.xMin - margin) >> 6;
    const int bottom = static_cast<int>(box.yMin - margin) >> 6;
    return {left, bottom, (static_cast<int>(box.xMax + margin + pixel - 1) >> 6) - left,
            (static_cast<int>(box.yMax + margin + pixel - 1) >> 6) - bottom};
}

Pixels coverageOf(FT_Outline& outline, const Canvas& canvas) {
    Pixels pixels(canvas.area());
    FT_Bitmap bitmap{};
    bitmap.width = canvas.width;
    bitmap.rows = canvas.height;
    // A positive pitch puts the top row first in memory, although the outline's y points upwards.
    bitmap.pitch = canvas.width;
    bitmap.buffer = pixels.data();
    bitmap.num_grays = 256;
    bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
    // FreeType renders from the origin, so the canvas corner is moved there and back again
    // afterwards: the caller's outline is still needed for the stroke.
    FT_Outline_Translate(&outline, -canvas.left * pixel, -canvas.bottom * pixel);
    FT_Outline_Get_Bitmap(FontLibrary::shared().getHandle(), &outline, &bitmap);
    FT_Outline_Translate(&outline, canvas.left * pixel, canvas.bottom * pixel);
    return pixels;
}

/// The band that reaches `radius` to both sides of the outline.
Pixels bandAlong(FT_GlyphSlot slot, int radius, const Canvas& canvas) {
    // A copy of the slot's outline, with the shift already applied to it. When that fails, the
    // band is empty and the glyph simply has no stroke.
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(slot, &glyph))
        return Pixels(canvas.area());
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(FontLibrary::shared().getHandle(), &stroker);
    FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // The 1 lets FreeType destroy the unstroked copy and put the stroked glyph in its place, so a
    // single FT_Done_Glyph() is enough.
    FT_Glyph_Stroke(&glyph, stroker, 1);
    Pixels band = coverageOf(reinterpret_cast<FT_OutlineGlyph>(glyph)->outline, canvas);
    FT_Stroker_Done(stroker);
    FT_Done_Glyph(glyph);
    return band;
}

/// What `cover` leaves of the pixels.
void cut(Pixels& pixels, const Pixels& cover) {
    // Cover 51 leaves 204 / 255 of a pixel: 200 becomes 160.
    for (std::size_t i = 0; i < pixels.size(); ++i)
        pixels[i] = static_cast<std::uint8_t>(pixels[i] * (full - cover[i]) / full);
}

void add(Pixels& pixels, const Pixels& more) {
    // Multiplies what both leave uncovered, so the result can't pass 255: 128 and 128 give 255 -
    // 127 * 127 / 255 = 192.
    for (std::size_t i = 0; i < pixels.size(); ++i)
        pixels[i] = static_cast<std::uint8_t>(full - (full - pixels[i]) * (full - more[i]) / full);
}

/// Empties the pixels that lie wholly under `fill`, with all their neighbours: what is drawn over them hides them
/// anyway, and a half transparent text doesn't show its stroke through its fill.
void hollow(Pixels& pixels, const Pixels& fill, const Canvas& canvas) {
    // The outermost pixels are left out, as they lack neighbours on one side.
    for (int y = 1; y + 1 < canvas.height; ++y)
        for (int x = 1; x + 1 < canvas.width; ++x) {
            bool inside = true;
            for (int row = y - 1; row <= y + 1 && inside; ++row)
                for (int column = x - 1; column <= x + 1; ++column)
                    inside = inside && fill[static_cast<std::size_t>(row) * canvas.width + column] == full;
            if (inside)
                pixels[static_cast<std::size_t>(y) * canvas.width + x] = 0;
        }
}

/// Spreads each pixel over its neighbours in one direction.
Pixels spread(const Pixels& pixels, const std::vector<float>& weights, int count, int step, int lines, int lineStep) {
    // `step` leads from pixel to pixel and `lineStep` from line to line, so the same loop works on
    // rows and columns. Pixels beyond the ends count as empty.
    Pixels result(pixels.size());
    const int reach = static_cast<int>(weights.size()) - 1;
    for (int line = 0; line < lines; ++line)
        for (int i = 0; i < count; ++i) {
            float sum = 0;
            for (int other = std::max(i - reach, 0); other <= std::min(i + reach, count - 1); ++other)
                sum += weights[std::abs(other - i)] * pixels[static_cast<std::size_t>(line) * lineStep + other * step];
            result[static_cast<std::size_t>(line) * lineStep + i * step] = static_cast<std::uint8_t>(sum + 0.5f);
        }
    return result;
}

Pixels blurred(const Pixels& pixels, int blur, const Canvas& canvas) {
    // `blur` must not be 0, as the radius divides below. A blur of 128 is a radius of 2 pixels,
    // with weights of about 0.40, 0.24 and 0.05 from the middle outwards.
    const float radius = static_cast<float>(blur) / pixel;
    std::vector<float> weights;  // a bell curve that has all but ended at the radius
    float sum = 0;
    for (int i = 0; i <= static_cast<int>(std::ceil(radius)); ++i) {
        weights.push_back(std::exp(-2 * static_cast<float>(i * i) / (radius * radius)));
        // All but the middle weight are used on both sides. Dividing by this sum makes them total
        // 1, so an even area keeps its value.
        sum += weights.back() * (i ? 2 : 1);
    }
    for (float& weight : weights)
        weight /= sum;
    // Rows first, then columns, gives the same bell curve as a square of weights for far less
    // work: at radius 2, 5 + 5 reads for a pixel instead of 25.
    const auto across = spread(pixels, weights, canvas.width, 1, canvas.height, canvas.width);
    return spread(across, weights, canvas.height, canvas.width, canvas.width, 1);
}

}  // namespace

GlyphImage GlyphImage::of(const GlyphStyle& style) {
    FT_Face face = style.face->getHandle();
    // At 72 dots per inch a point is a pixel, so the size passes as it is: 1280 means 20 pixels.
    if (FT_Set_Char_Size(face, 0, style.size, 72, 72) ||
        FT_Load_Glyph(face, style.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || face->glyph->outline.n_points == 0)
        return {};
    FT_Outline& outline = face->glyph->outline;
    // The outline belongs to the face's slot and is replaced by the next load, so shifts don't add
    // up.
    FT_Outline_Translate(&outline, style.shift, 0);

    // Around it a pixel stays empty: whoever draws it magnified or turned mixes neighbours.
    const Canvas canvas = canvasAround(outline, std::max(style.stroke, 0) + style.blur + pixel);
    Pixels fill = coverageOf(outline, canvas);
    Pixels silhouette = fill;
    // The band lies on both sides of the edge. An outer stroke widens the silhouette by it and
    // keeps the fill whole; an inner one takes it from the fill and leaves the silhouette as the
    // letter was.
    if (style.stroke) {
        const Pixels band = bandAlong(face->glyph, std::abs(style.stroke), canvas);
        if (style.stroke > 0)
            add(silhouette, band);
        else
            cut(fill, band);
    }
    switch (style.shape) {
        case GlyphStyle::Fill:
            silhouette = std::move(fill);
            break;
        case GlyphStyle::Border:
            hollow(silhouette, fill, canvas);
            break;
        case GlyphStyle::Shadow:
            if (style.blur)
                silhouette = blurred(silhouette, style.blur, canvas);
            break;
    }
    return {{canvas.width, canvas.height, PixelFormat::Alpha, std::move(silhouette)}, canvas.left, canvas.bottom};
}

}  // namespace engine
