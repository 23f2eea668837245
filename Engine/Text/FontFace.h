#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "Engine/Text/Font.h"

struct FT_FaceRec_;

namespace engine {

/// A font of outlines that letters of any size are drawn from.
class FontFace final : public Font {
public:
    /// Null when the file can't be read as a scalable font.
    static std::unique_ptr<FontFace> open(const std::string& file, int faceIndex);
    ~FontFace() override;
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    const Glyph& getGlyph(char32_t character) const override;
    float getKerning(unsigned left, unsigned right) const override;

    bool has(char32_t character) const;
    FT_FaceRec_* getHandle() const { return handle; }

private:
    explicit FontFace(FT_FaceRec_* handle);
    Glyph findGlyph(char32_t character) const;
    float inFontSizes(long units) const;

    FT_FaceRec_* handle;
    mutable std::unordered_map<char32_t, Glyph> glyphs;
    mutable std::unordered_map<std::uint64_t, float> kernings;
};

}  // namespace engine
