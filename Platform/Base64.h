#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace platform {

std::string toBase64(std::string_view bytes);
/// Line breaks and blanks don't matter; nothing when it is no Base64.
std::optional<std::string> fromBase64(std::string_view text);

}  // namespace platform
