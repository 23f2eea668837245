/*
 * Reads measures from a FreeType face and keeps them as fractions of the font size, so that one
 * open face serves text of any size. Glyphs and kernings are looked up on first demand and stay in
 * mutable maps, which the const getters fill. A glyph names the face it comes from, as a character
 * missing here may be lent by another face of the FontLibrary.
 */
#include "Engine/Text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include "Engine/Text/FontLibrary.h"

namespace engine {

std::unique_ptr<FontFace> FontFace::open(const std::string& file, int faceIndex) {
    FT_Face face = nullptr;
    if (FT_New_Face(FontLibrary::shared().getHandle(), file.c_str(), faceIndex, &face))
        return nullptr;
    // Owned from here on, so the early return below closes the face too.
    std::unique_ptr<FontFace> font(new FontFace(face));
    if (!FT_IS_SCALABLE(face) || face->units_per_EM == 0)
        return nullptr;
    return font;
}

FontFace::FontFace(FT_FaceRec_* handle) : handle(handle) {
    const int letters = handle->ascender - handle->descender;
    const int line = std::max<int>(handle->height, letters);
    lineHeight = inFontSizes(line);
    // Half of the gap goes above the letters: ascender 800, descender -200 and height 1200 give
    // 100 + 800 = 900 units from the top.
    baseLine = inFontSizes((line - letters) / 2 + handle->ascender);
}

FontFace::~FontFace() {
    FT_Done_Face(handle);
}

const Font::Glyph& FontFace::getGlyph(char32_t character) const {
    const auto [place, fresh] = glyphs.try_emplace(character);
    if (fresh)
        place->second = findGlyph(character);
    return place->second;
}

Font::Glyph FontFace::findGlyph(char32_t character) const {
    const FontFace* face = this;
    if (!has(character))
        if (const auto* other = FontLibrary::shared().getFaceWith(character))
            face = other;
    const unsigned index = FT_Get_Char_Index(face->handle, character);  // 0 is the font's sign for what it lacks
    FT_Fixed advance = 0;
    FT_Get_Advance(face->handle, index, FT_LOAD_NO_SCALE, &advance);
    return {face, index, face->inFontSizes(advance)};
}

bool FontFace::has(char32_t character) const {
    return FT_Get_Char_Index(handle, character) != 0;
}

float FontFace::inFontSizes(long units) const {
    // The constructor measures before open() turns away a face with 0 units, hence the divisor of
    // at least 1.
    return static_cast<float>(units) / std::max<float>(handle->units_per_EM, 1);
}

float FontFace::getKerning(unsigned left, unsigned right) const {
    if (!FT_HAS_KERNING(handle))
        return 0;
    const auto [place, fresh] = kernings.try_emplace(pairOf(left, right));
    if (fresh) {
        FT_Vector units{};
        FT_Get_Kerning(handle, left, right, FT_KERNING_UNSCALED, &units);
        place->second = inFontSizes(units.x);
    }
    return place->second;
}

}  // namespace engine
