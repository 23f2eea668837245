#pragma once

#include <string_view>

namespace engine {

/// Takes the first character off a UTF-8 text that isn't empty; a broken one is U+FFFD.
char32_t takeCodePoint(std::string_view& text);

/// Where the last character of the text begins.
std::size_t lastCharacterStart(std::string_view text);

}  // namespace engine
