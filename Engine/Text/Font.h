#pragma once

#include <cstdint>

namespace engine {

/// What a text is laid out with. Its measures are fractions of the font size.
class Font {
public:
    struct Glyph {
        const Font* font = nullptr;  // another one when this font lacks the character; null takes no room
        unsigned index = 0;
        float advance = 0;
    };

    virtual ~Font() = default;

    virtual const Glyph& getGlyph(char32_t character) const = 0;
    /// What is added between two glyphs of this font.
    virtual float getKerning(unsigned left, unsigned right) const = 0;

    float getLineHeight() const { return lineHeight; }
    /// From the top of a line down to its base line.
    float getBaseLine() const { return baseLine; }

protected:
    static std::uint64_t pairOf(unsigned left, unsigned right) { return std::uint64_t{left} << 32 | right; }

    float lineHeight = 0;
    float baseLine = 0;
};

}  // namespace engine
