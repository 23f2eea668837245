/*
 * Turns a text layout into rectangles that can be drawn each frame without asking for its glyphs
 * again. update() fetches each glyph from the shared atlas once per style and sorts the results
 * into layers for fill, border and shadow, with their places in points. isValid() compares the
 * resolution and the atlas generation noted there with the current ones; once it is false,
 * update() has to run before the next drawing. drawOutline() belongs before drawFill(), as its
 * layers lie below.
 */
#include "Engine/Text/TextDrawing.h"

#include <cmath>

#include "Engine/Director/Director.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Text/FontDefinition.h"
#include "Engine/Text/FontFace.h"
#include "Engine/Text/GlyphAtlas.h"
#include "Engine/Text/TextLayout.h"

namespace engine {

namespace {

constexpr float largestGlyph = 400;  // in pixels; larger ones are drawn magnified
constexpr float widestBlur = 24;     // beyond it shadows take noticeable time

/// In 64ths of a pixel; what is no length is 0.
int fixedPoint(float pixels, float most) {
    // The limit is applied before the multiplication, which keeps the result within an int; 1.5
    // pixels become 96. NaN fails the comparison and gives 0 as well.
    return pixels > 0 ? static_cast<int>(std::lround(std::min(pixels, most) * 64)) : 0;
}

Color4 shade(Color3 color, float opacity, const TextLook& look) {
    // Both factors reach from 0 to 255, so a tint of 255 leaves the colour as it is, and 200
    // tinted with 128 becomes 100.
    const auto tinted = [](int one, int two) { return static_cast<std::uint8_t>(one * two / 255); };
    return {tinted(color.red, look.tint.red), tinted(color.green, look.tint.green), tinted(color.blue, look.tint.blue),
            static_cast<std::uint8_t>(std::lround(static_cast<float>(look.opacity) * opacity))};
}

/// What brings an unscaled text onto whole pixels.
Point shiftToPixels(const Renderer& renderer, float pixelsPerPoint) {
    // The probe has unequal sides so that a quarter turn, which would make it 2 wide and 1 high,
    // is told from an upright text. Scaled or turned texts get no shift, since whole pixels
    // wouldn't line up with their letters.
    const Rect place = renderer.boundsOf({0, 0, 1, 2});
    const auto near = [](float value, float whole) { return std::abs(value - whole) < 1e-3f; };
    if (!near(place.size.width, 1) || !near(place.size.height, 2))
        return {};
    // At 2 pixels per point a position of 10.3 is pixel 20.6; it rounds to 21, which is 10.5, so
    // the shift is 0.2.
    const auto shift = [=](float value) { return std::round(value * pixelsPerPoint) / pixelsPerPoint - value; };
    return {shift(place.origin.x), shift(place.origin.y)};
}

// One rectangle per line of the layout, without a texture, centred on a height of 0.27 font sizes
// above the base line.
std::vector<Letter> crossLinesOf(const TextLayout& layout, const FontDefinition& definition) {
    std::vector<Letter> crossLines;
    const float thickness = definition.crossLine.thickness;
    const float middle = definition.fontSize * 0.27f;  // of the small letters
    for (const auto& line : layout.lines)
        crossLines.push_back({nullptr, {line.start + Point{0, middle - thickness / 2}, {line.width, thickness}}, {}});
    return crossLines;
}

/// What each letter of the text is drawn from.
std::vector<GlyphStyle> stylesOf(const FontDefinition& definition, float pixelSize) {
    const float inPixels = definition.fontSize / pixelSize;
    const int size = fixedPoint(inPixels, largestGlyph);
    // A stroke is held to a quarter of the glyph size. From here on its sign tells the side:
    // positive for an outer stroke, negative for an inner one, 0 for none.
    const int width = definition.stroke.enabled ? fixedPoint(definition.stroke.size / pixelSize, inPixels / 4) : 0;
    const int stroke = definition.stroke.outer ? width : -width;
    const int blur = fixedPoint(definition.shadow.blur / pixelSize, std::min(inPixels / 4, widestBlur));

    // With a stroke of 2 pixels, an outer one gives the fill 0, the border 128 and the shadow 128;
    // an inner one gives -128, -128 and 0. So only an inner stroke changes the fill, and only an
    // outer one the shadow.
    std::vector<GlyphStyle> styles{{.size = size, .stroke = std::min(stroke, 0), .shape = GlyphStyle::Fill}};
    if (stroke)
        styles.push_back({.size = size, .stroke = stroke, .shape = GlyphStyle::Border});
    if (definition.shadow.enabled)
        styles.push_back({.size = size, .stroke = std::max(stroke, 0), .blur = blur, .shape = GlyphStyle::Shadow});
    return styles;
}

}  // namespace

bool TextDrawing::isValid() const {
    return pixelsPerPoint == Director::sharedDirector()->getPixelsPerPoint() &&
           generation == GlyphAtlas::shared().getGeneration();
}

void TextDrawing::update(const TextLayout& layout, const FontDefinition& definition) {
    pixelsPerPoint = Director::sharedDirector()->getPixelsPerPoint();
    GlyphAtlas::shared().makeRoom();
    // Read after makeRoom() and before the first getEntry(): a change of generation while the
    // glyphs are fetched then makes isValid() false instead of going unnoticed.
    generation = GlyphAtlas::shared().getGeneration();
    for (auto& letters : layers)
        letters.clear();
    crossLines = definition.crossLine.enabled ? crossLinesOf(layout, definition) : std::vector<Letter>();

    // From the pixels of the glyphs to points: the same as those of the screen unless the text is huge.
    const float pixelSize = std::max(1 / pixelsPerPoint, definition.fontSize / largestGlyph);
    // At 2 pixels per point a font size of 20 gives glyphs of 40 pixels. A size of 1000 stays at
    // 400, with each glyph pixel covering 2.5 points.
    auto styles = stylesOf(definition, pixelSize);
    for (const auto& glyph : layout.glyphs) {
        // Letters stand on whole pixels of height, and across on quarters, which keeps their distances even.
        const auto quarters = static_cast<int>(std::lround(glyph.origin.x / pixelSize * 4));
        // The shift rounds down for negative places too, so the rest is 0 to 3 quarters. 10.3
        // pixels are 41 quarters: column 10 and a shift of 16 64ths. -1 quarter is column -1 and a
        // shift of 48.
        const Point origin{static_cast<float>(quarters >> 2), std::round(glyph.origin.y / pixelSize)};
        for (GlyphStyle& style : styles) {
            style.face = static_cast<const FontFace*>(glyph.font);
            style.glyph = glyph.index;
            style.shift = (quarters & 3) * 16;
            const auto& entry = GlyphAtlas::shared().getEntry(style);
            // Such an entry must stay out of the layers, as drawLetters() would show it as a plain
            // rectangle.
            if (!entry.texture)
                continue;
            const Rect place((entry.place.origin + origin) * pixelSize, entry.place.size * pixelSize);
            layers[style.shape].push_back({entry.texture, place, entry.part});
        }
    }
}

void TextDrawing::drawOutline(Renderer& renderer, const FontDefinition& definition, const TextLook& look) const {
    const Point shift = shiftToPixels(renderer, pixelsPerPoint);
    const auto& [enabled, offset, opacity, blur] = definition.shadow;
    const Point shadowShift{std::round(offset.width * pixelsPerPoint) / pixelsPerPoint,
                            std::round(offset.height * pixelsPerPoint) / pixelsPerPoint};
    // The shadow goes first so that the border covers it. Its offset was rounded to whole pixels
    // by itself, which keeps it from undoing the alignment in `shift`. Layers of disabled styles
    // are empty and draw nothing.
    drawLetters(renderer, layers[GlyphStyle::Shadow], look.blending,
                shade(colors::black, std::clamp(opacity, 0.f, 1.f), look), shift + shadowShift);
    drawLetters(renderer, layers[GlyphStyle::Border], look.blending, shade(definition.stroke.color, 1, look), shift);
}

void TextDrawing::drawFill(Renderer& renderer, const FontDefinition& definition, const TextLook& look) const {
    const Point shift = shiftToPixels(renderer, pixelsPerPoint);
    drawLetters(renderer, layers[GlyphStyle::Fill], look.blending, shade(definition.fillColor, 1, look), shift);
    drawLetters(renderer, crossLines, look.blending, shade(definition.crossLine.color, 1, look), shift);
}

Rect TextDrawing::getFillBounds() const {
    const auto& letters = layers[GlyphStyle::Fill];
    // Starts from a real letter, so that the origin has no part in the bounds of a text that
    // stands elsewhere.
    Rect bounds = letters.empty() ? Rect() : letters.front().place;
    for (const Letter& letter : letters)
        bounds = bounds.united(letter.place);
    return bounds;
}

}  // namespace engine
