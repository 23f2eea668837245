#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

struct FT_FaceRec_;

namespace engine {

/// One font file. Its measures are fractions of the font size, so a text's width grows evenly with it.
class FontFace {
public:
    struct Glyph {
        const FontFace* face = nullptr;  // another one when this font lacks the character; null draws nothing
        unsigned index = 0;
        float advance = 0;
    };

    /// Null when the file can't be read as a scalable font.
    static std::unique_ptr<FontFace> open(const std::string& file, int faceIndex);
    ~FontFace();
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    float getLineHeight() const { return lineHeight; }
    /// From the top of a line down to its base line.
    float getBaseLine() const { return baseLine; }
    const Glyph& getGlyph(char32_t character) const;
    /// What is added between two glyphs of this font.
    float getKerning(unsigned left, unsigned right) const;

    bool has(char32_t character) const;
    FT_FaceRec_* getHandle() const { return handle; }

private:
    explicit FontFace(FT_FaceRec_* handle);
    Glyph findGlyph(char32_t character) const;
    float advanceOf(unsigned index) const;
    float inFontSizes(long units) const;

    FT_FaceRec_* handle;
    float lineHeight;
    float baseLine;
    mutable std::unordered_map<char32_t, Glyph> glyphs;
    mutable std::unordered_map<std::uint64_t, float> kernings;
};

}  // namespace engine
