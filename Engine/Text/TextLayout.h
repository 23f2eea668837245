#pragma once

#include <string_view>
#include <vector>

#include "Engine/Math/Geometry.h"

namespace engine {

class FontFace;
struct FontDefinition;

/// Where the glyphs of a text stand. Places count from the lower left corner of the content.
struct TextLayout {
    struct Glyph {
        const FontFace* face;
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

    static TextLayout of(std::string_view text, const FontDefinition& definition);
};

}  // namespace engine
