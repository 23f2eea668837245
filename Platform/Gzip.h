#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace platform {

std::string gzip(std::string_view bytes);
/// Nothing when the stream is damaged or cut, or holds more than `limit` bytes.
std::optional<std::string> gunzip(std::string_view stream, std::size_t limit);

}  // namespace platform
