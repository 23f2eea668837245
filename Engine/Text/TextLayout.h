#pragma once

#include <string_view>
#include <vector>

#include "Engine/Math/Geometry.h"

namespace engine {

class Font;
struct FontDefinition;

/// Where the glyphs of a text stand. Places count from the lower left corner of the content.
struct TextLayout {
    struct Glyph {
        const Font* font;
        unsigned index;
        Point origin;  // on the base line
    };
    struct Line {
        Point start;  // on the base line
        float width;
    };

    std::vector<Glyph> glyphs;
    std::vector<Line> lines;
    /// The text alone, wrapped.
    Size textSize;
    /// The box, and on a free axis the text.
    Size contentSize;

    /// Takes size, box and alignments from the definition; without a font only the box is left.
    static TextLayout of(std::string_view text, const Font* font, const FontDefinition& definition);
};

}  // namespace engine
