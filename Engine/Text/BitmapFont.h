#pragma once

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Math/Geometry.h"
#include "Engine/Text/Font.h"

namespace engine {

/// A font whose characters are cut from pictures, as a `.fnt` text describes them: lines of a word and
/// `name=value` pairs. The font size is always 1, so its measures are points.
class BitmapFont final : public Font {
public:
    struct Character {
        Rect picture;  // counted from the picture's upper left corner
        Point offset;  // of the upper left corner, from the pen at the top of the line, downwards
        unsigned page = 0;
    };

    /// Read once. A missing or broken description is a line in the log and null.
    static const BitmapFont* named(const std::string& file);

    const Glyph& getGlyph(char32_t character) const override;
    float getKerning(unsigned left, unsigned right) const override;
    /// The character by the index of its glyph.
    const Character& getCharacter(unsigned index) const { return characters[index]; }
    /// The files of the pictures.
    const std::vector<std::string>& getPages() const { return pages; }

private:
    using Values = std::map<std::string_view, std::string_view>;

    bool read(const std::string& description, const std::string& folder);
    void readLine(std::string_view word, const Values& values, const std::string& folder);

    std::vector<std::string> pages;
    std::vector<Character> characters;
    std::unordered_map<char32_t, Glyph> glyphs;
    std::unordered_map<std::uint64_t, float> kernings;  // by both characters' glyphs
};

}  // namespace engine
