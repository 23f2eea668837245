/*
 * Reads a `.fnt` text into glyphs, kernings and the names of pictures, and keeps each font under
 * its file name for good. named() is the way in: read() cuts a line into its word and values, and
 * readLine() stores the kinds it knows. A glyph's index is its place in `characters`, and kernings
 * are kept by pairs of these indices.
 */
#include "Engine/Text/BitmapFont.h"

#include <charconv>
#include <sstream>

#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

namespace engine {

namespace {

/// Takes the text before the first of `ends` and that character itself.
std::string_view takeUntil(std::string_view& text, std::string_view ends) {
    // Without such a character the whole rest is taken. From "size=32 bold", the ends "= " take
    // "size" and leave "32 bold".
    const auto end = std::min(text.find_first_of(ends), text.size());
    const auto taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return taken;
}

template <class Number>
Number numberOf(const std::map<std::string_view, std::string_view>& values, std::string_view name) {
    // Stays 0 when the value is missing or can't be read, such as "-1" for an unsigned number.
    Number number{};
    if (const auto value = values.find(name); value != values.end())
        std::from_chars(value->second.data(), value->second.data() + value->second.size(), number);
    return number;
}

}  // namespace

const BitmapFont* BitmapFont::named(const std::string& file) {
    static std::map<std::string, std::unique_ptr<BitmapFont>> fonts;
    // Puts null under the name before reading. A file that fails is then found as null the next
    // time, and is neither read nor logged again.
    const auto [place, fresh] = fonts.try_emplace(file);
    if (!fresh)
        return place->second.get();
    const auto description = FileUtils::sharedFileUtils()->readFile(file);
    if (!description)
        return nullptr;
    auto font = std::make_unique<BitmapFont>();
    // "fonts/a.fnt" gives the folder "fonts/". Without a slash, npos + 1 wraps to 0 and the folder
    // is empty.
    if (font->read(*description, file.substr(0, file.rfind('/') + 1)))
        place->second = std::move(font);
    else
        log("&&&>>> Bitmap font '%s' is broken", file.c_str());
    return place->second.get();
}

bool BitmapFont::read(const std::string& description, const std::string& folder) {
    std::istringstream stream(description);
    for (std::string line; std::getline(stream, line);) {
        std::string_view rest = line;
        const auto word = takeUntil(rest, " \t\r");
        // Names and values are views into `line` and end with it; readLine() copies what it keeps.
        Values values;
        while (!rest.empty()) {
            const auto name = takeUntil(rest, "= \t\r");
            // Separators in a row, or one after a closing quote, give empty names.
            if (name.empty())
                continue;
            // A value in quotes may contain spaces, as file names do.
            if (rest.starts_with('"')) {
                rest.remove_prefix(1);
                values[name] = takeUntil(rest, "\"");
            } else {
                values[name] = takeUntil(rest, " \t\r");
            }
        }
        readLine(word, values, folder);
    }
    return lineHeight > 0 && !pages.empty() && !characters.empty();
}

void BitmapFont::readLine(std::string_view word, const Values& values, const std::string& folder) {
    const auto whole = [&](std::string_view name) { return numberOf<unsigned>(values, name); };
    const auto number = [&](std::string_view name) { return numberOf<float>(values, name); };
    if (word == "common") {
        lineHeight = number("lineHeight");
        baseLine = number("base");
    } else if (word == "page") {
        // Pages count only in the order of their ids from 0, because a character's page serves as
        // an index into this list.
        if (const auto name = values.find("file"); name != values.end() && whole("id") == pages.size())
            pages.push_back(folder + std::string(name->second));
    } else if (word == "char") {
        // The size before push_back() is the index that the new character gets.
        glyphs[whole("id")] = {this, static_cast<unsigned>(characters.size()), number("xadvance")};
        characters.push_back({{number("x"), number("y"), number("width"), number("height")},
                              {number("xoffset"), number("yoffset")},
                              whole("page")});
    } else if (word == "kerning") {
        // Both characters must have been read by now. For an unknown one getGlyph() answers a
        // glyph without a font, and the line is dropped.
        const auto &first = getGlyph(whole("first")), &second = getGlyph(whole("second"));
        if (first.font && second.font)
            kernings[pairOf(first.index, second.index)] = number("amount");
    }
}

const Font::Glyph& BitmapFont::getGlyph(char32_t character) const {
    static const Glyph missing;
    const auto glyph = glyphs.find(character);
    return glyph == glyphs.end() ? missing : glyph->second;
}

float BitmapFont::getKerning(unsigned left, unsigned right) const {
    if (kernings.empty())
        return 0;
    const auto kerning = kernings.find(pairOf(left, right));
    return kerning == kernings.end() ? 0 : kerning->second;
}

}  // namespace engine
