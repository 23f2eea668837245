/*
 * Reads UTF-8 forwards by code point and finds the last character from the end.
 */
#include "Engine/Text/Utf8.h"

namespace engine {

namespace {

bool isContinuation(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

}  // namespace

char32_t takeCodePoint(std::string_view& text) {
    constexpr char32_t broken = 0xFFFD;
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80)
        return first;
    const int further = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4)
        return broken;
    // The mask leaves 5, 4 or 3 bits of the first byte, and each further byte adds 6: E2 82 AC
    // becomes 0x20AC.
    char32_t code = first & (0x3F >> further);
    for (int i = 0; i < further; ++i) {
        // The unfitting byte stays in the text and begins the next character.
        if (text.empty() || !isContinuation(text.front()))
            return broken;
        code = code << 6 | (static_cast<unsigned char>(text.front()) & 0x3F);
        text.remove_prefix(1);
    }
    constexpr char32_t smallest[] = {0x80, 0x800, 0x10000};
    const bool surrogate = code >= 0xD800 && code < 0xE000;
    // Refuses codes written longer than needed, such as E0 80 80.
    return code < smallest[further - 1] || code > 0x10FFFF || surrogate ? broken : code;
}

std::size_t lastCharacterStart(std::string_view text) {
    std::size_t start = text.size();
    // An empty text gives 0.
    while (start > 0 && isContinuation(text[--start]))
        continue;
    return start;
}

}  // namespace engine
