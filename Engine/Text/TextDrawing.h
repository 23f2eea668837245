#pragma once

#include <array>
#include <vector>

#include "Engine/Text/Letter.h"

namespace engine {

struct FontDefinition;
struct TextLayout;

/// The letters of a laid out text with their places in the glyph atlas, ready to be drawn each frame.
class TextDrawing {
public:
    /// How it is drawn this time.
    struct Look {
        BlendFunction blending;
        Color3 tint;
        std::uint8_t opacity;
    };

    void update(const TextLayout& layout, const FontDefinition& definition);
    /// False when the glyphs are gone or the screen's resolution changed.
    bool isValid() const;
    void draw(Renderer& renderer, const FontDefinition& definition, const Look& look) const;

private:
    std::array<std::vector<Letter>, 3> layers;  // by GlyphStyle::Shape
    std::vector<Letter> crossLines;
    float pixelsPerPoint = 0;
    unsigned generation = 0;
};

}  // namespace engine
