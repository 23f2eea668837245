/*
 * Turns the text of a layout's value into numbers, colors, words and pictures. Every reader takes
 * the whole value or throws a LayoutError through fail(); there are no defaults and no half-read
 * results. Numbers go through parse(), those in a row are cut apart by takeWord(), and most of the
 * geometric types are built on numbers(). The value is a view, so the text behind it has to
 * outlive the property.
 */
#include "Engine/Layouts/LayoutProperty.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"

namespace engine {

namespace {

/// Nothing on a screen is farther away or larger than this.
constexpr float largestNumber = 1000000;

// Succeeds only if the number takes up the whole word: "12" does, while "12px", "+12" and an empty
// word fail. What doesn't fit the type fails too.
template <class Number>
bool parse(std::string_view word, Number& number) {
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    return error == std::errc() && end == word.data() + word.size();
}

[[noreturn]] void fail(std::string_view value, std::string_view wanted) {
    throw LayoutError{"needs " + std::string(wanted) + ", not '" + std::string(value) + "'"};
}

constexpr struct {
    std::string_view name;
    BlendFunction::Factor factor;
} blendFactors[] = {
    {"zero", BlendFunction::Zero},
    {"one", BlendFunction::One},
    {"sourceColor", BlendFunction::SourceColor},
    {"oneMinusSourceColor", BlendFunction::OneMinusSourceColor},
    {"sourceAlpha", BlendFunction::SourceAlpha},
    {"oneMinusSourceAlpha", BlendFunction::OneMinusSourceAlpha},
    {"destinationAlpha", BlendFunction::DestinationAlpha},
    {"oneMinusDestinationAlpha", BlendFunction::OneMinusDestinationAlpha},
    {"destinationColor", BlendFunction::DestinationColor},
    {"oneMinusDestinationColor", BlendFunction::OneMinusDestinationColor},
    {"sourceAlphaSaturate", BlendFunction::SourceAlphaSaturate},
};

// The names have to match exactly, capitals included.
BlendFunction::Factor blendFactor(std::string_view name) {
    for (const auto& known : blendFactors)
        if (known.name == name)
            return known.factor;
    fail(name, "the name of a blend factor");
}

}  // namespace

std::string_view takeWord(std::string_view& text) {
    // When nothing is found, min() turns npos into the length, so an empty text gives an empty
    // word. "  3 4" has its word from 2 to 3, which gives "3" and leaves "4".
    const std::size_t start = std::min(text.find_first_not_of(' '), text.size());
    const std::size_t end = std::min(text.find(' ', start), text.size());
    const std::string_view word = text.substr(start, end - start);
    // The spaces after the word go as well, so that an empty rest means that no word is left.
    text.remove_prefix(std::min(text.find_first_not_of(' ', end), text.size()));
    return word;
}

void LayoutProperty::numbers(std::span<float> places) const {
    std::string_view rest = value;
    // The comparison is negated so that "nan", which parses as a float, fails as well; it is
    // neither above nor below the limit.
    for (float& place : places)
        if (!parse(takeWord(rest), place) || !(std::abs(place) <= largestNumber))
            fail(value, places.size() == 1 ? "a number" : std::to_string(places.size()) + " numbers");
    // A surplus is an error too: "1 2 3" is no point.
    if (!rest.empty())
        fail(value, places.size() == 1 ? "one number" : std::to_string(places.size()) + " numbers");
}

float LayoutProperty::number() const {
    float number = 0;
    numbers({&number, 1});
    return number;
}

int LayoutProperty::integer() const {
    int number = 0;
    if (!parse(value, number))
        fail(value, "a whole number");
    return number;
}

std::uint8_t LayoutProperty::byte() const {
    // The type sets the range, so that 256 and -1 already fail in parsing.
    std::uint8_t number = 0;
    if (!parse(value, number))
        fail(value, "a whole number from 0 to 255");
    return number;
}

bool LayoutProperty::check() const {
    if (value != "yes" && value != "no")
        fail(value, "yes or no");
    return value == "yes";
}

Point LayoutProperty::point() const {
    float axes[2];
    numbers(axes);
    return {axes[0], axes[1]};
}

Point LayoutProperty::pair() const {
    // "2" gives 2 and 2, "2 3" gives 2 and 3. With a space in the value both numbers are required.
    if (value.find(' ') != std::string_view::npos)
        return point();
    return {number(), number()};
}

Size LayoutProperty::size() const {
    const Point sides = point();
    // A side of 0 is allowed.
    if (sides.x < 0 || sides.y < 0)
        fail(value, "a size");
    return {sides.x, sides.y};
}

Rect LayoutProperty::rect() const {
    float sides[4];
    numbers(sides);
    return {sides[0], sides[1], sides[2], sides[3]};
}

Color3 LayoutProperty::color() const {
    std::uint8_t parts[3];
    std::string_view rest = value;
    for (auto& part : parts)
        if (!parse(takeWord(rest), part))
            fail(value, "red, green and blue from 0 to 255");
    if (!rest.empty())
        fail(value, "red, green and blue alone");
    return {parts[0], parts[1], parts[2]};
}

BlendFunction LayoutProperty::blendFunction() const {
    std::string_view rest = value;
    const auto source = blendFactor(takeWord(rest));
    // The whole rest has to be one name, so a third word makes the second factor unknown.
    return {source, blendFactor(rest)};
}

SpriteFrame* LayoutProperty::frame() const {
    // A frame on a sheet goes before a file of the same name.
    if (auto* frame = SpriteFrameCache::shared().getFrame(value))
        return frame;
    auto* texture = TextureCache::shared().addFile(std::string(value));
    if (!texture)
        fail(value, "a picture");
    return SpriteFrame::createWithTexture(texture);
}

int LayoutProperty::choice(std::initializer_list<std::string_view> names) const {
    // Callers cast this place to an enumerator, so the order of `names` matters to them.
    const auto found = std::find(names.begin(), names.end(), value);
    if (found == names.end())
        fail(value, "another word");
    return static_cast<int>(found - names.begin());
}

std::string LayoutProperty::text() const {
    std::string text;
    text.reserve(value.size());
    for (std::size_t i = 0; i < value.size(); ++i) {
        // Stays 0 unless a backslash has a character after it, so a backslash at the very end is
        // kept as it is.
        const char next = value[i] == '\\' && i + 1 < value.size() ? value[i + 1] : 0;
        const bool isEscape = next == 'n' || next == '\\';
        text += next == 'n' ? '\n' : value[i];
        // Skips the second character of an escape. A backslash before any other character, such as
        // 't', isn't an escape, and both are kept.
        i += isEscape;
    }
    return text;
}

}  // namespace engine
