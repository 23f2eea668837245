#pragma once

#include <concepts>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "Engine/Base/String.h"

namespace engine {

/// One value for a placeholder: a text or a number of any kind.
class TextArgument {
public:
    template <std::integral T>
    TextArgument(T value) : value(static_cast<long long>(value)) {}
    TextArgument(double value) : value(value) {}
    TextArgument(std::string_view value) : value(value) {}
    TextArgument(const std::string& value) : value(std::string_view(value)) {}
    TextArgument(const char* value) : value(std::string_view(value ? value : "")) {}
    TextArgument(const String* value) : value(value ? std::string_view(value->getText()) : std::string_view()) {}

    std::variant<long long, double, std::string_view> value;
};

std::string formatTextList(std::string_view pattern, std::span<const TextArgument> arguments);

/// Fills the placeholders of a text that comes from a layout, a localisation file, a pack or the server.
///
/// Accepts %s %d %i %u %ld %lld %f with flags, width and precision, whatever kind of value each one gets,
/// and %% for a percent sign. A placeholder without an argument, and anything else, stays as it stands.
template <class... Arguments>
std::string formatText(std::string_view pattern, const Arguments&... arguments) {
    if constexpr (sizeof...(arguments) == 0) {
        return formatTextList(pattern, {});
    } else {
        const TextArgument list[] = {TextArgument(arguments)...};
        return formatTextList(pattern, list);
    }
}

}  // namespace engine
