#pragma once

#include <compare>

#include "Engine/Render/Picture.h"

namespace engine {

class FontFace;

/// One glyph as it is drawn at one size; lengths in 64ths of a pixel.
struct GlyphStyle {
    enum Shape : unsigned char {
        Fill,    // what the stroke leaves of the letter
        Border,  // the stroke, with as much below the fill's edge as its smooth pixels need
        Shadow,  // letter and stroke together, blurred
    };

    const FontFace* face = nullptr;
    unsigned glyph = 0;
    int size = 0;
    /// How far right of a whole pixel it stands.
    int shift = 0;
    /// The width of the stroke; below 0 it lies within the letter.
    int stroke = 0;
    int blur = 0;
    Shape shape = Fill;

    friend bool operator==(const GlyphStyle&, const GlyphStyle&) = default;
};

/// The pixels of a glyph, in the alpha format.
struct GlyphImage {
    Picture picture;
    /// The lower left corner, counted from the glyph's origin on the base line.
    int left = 0;
    int bottom = 0;

    /// Empty for glyphs that have no outline.
    static GlyphImage of(const GlyphStyle& style);
};

}  // namespace engine
