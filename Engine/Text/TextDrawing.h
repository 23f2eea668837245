#pragma once

#include <array>
#include <vector>

#include "Engine/Text/Letter.h"

namespace engine {

struct FontDefinition;
struct TextLayout;

/// How a text is drawn this time.
struct TextLook {
    BlendFunction blending;
    Color3 tint;
    std::uint8_t opacity = 255;
};

/// The letters of a laid out text with their places in the glyph atlas, ready to be drawn each frame.
class TextDrawing {
public:
    void update(const TextLayout& layout, const FontDefinition& definition);
    /// False when the glyphs are gone or the screen's resolution changed.
    bool isValid() const;
    /// The letters themselves, and what crosses them out.
    void drawFill(Renderer& renderer, const FontDefinition& definition, const TextLook& look) const;
    /// Their strokes and shadows, which lie below.
    void drawOutline(Renderer& renderer, const FontDefinition& definition, const TextLook& look) const;
    /// What drawFill() covers.
    Rect getFillBounds() const;

private:
    std::array<std::vector<Letter>, 3> layers;  // by GlyphStyle::Shape
    std::vector<Letter> crossLines;
    float pixelsPerPoint = 0;
    unsigned generation = 0;
};

}  // namespace engine
