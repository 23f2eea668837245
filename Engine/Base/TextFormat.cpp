/*
 * Fills printf-like placeholders in patterns that are data, without handing the pattern itself to
 * printf. formatTextList() walks the pattern, readPlaceholder() parses and checks one placeholder,
 * and fill() rebuilds it and converts the argument to the type that the placeholder names. A
 * pattern that disagrees with its arguments therefore gives a converted value, not undefined
 * behaviour. Arguments are used up strictly in order, one for each placeholder that is filled.
 */
#include "Engine/Base/TextFormat.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

namespace engine {

namespace {

constexpr int widest = 512;  // no text on a screen asks for more

struct Placeholder {
    std::string flags;
    int width = 0;
    int precision = -1;
    char kind = 's';
    std::size_t length = 0;  // with the percent sign
};

int readNumber(std::string_view text, std::size_t& position) {
    int number = 0;
    // The cap applies after each digit, so a long row of digits cannot overflow the int: "600"
    // goes 6, 60, 512.
    for (; position < text.size() && text[position] >= '0' && text[position] <= '9'; ++position)
        number = std::min(number * 10 + (text[position] - '0'), widest);
    return number;
}

/// Reads the placeholder that starts at the percent sign at the front of `text`.
std::optional<Placeholder> readPlaceholder(std::string_view text) {
    Placeholder placeholder;
    std::size_t position = 1;
    while (position < text.size() && std::string_view("-+ 0#").find(text[position]) != std::string_view::npos)
        placeholder.flags += text[position++];
    placeholder.width = readNumber(text, position);
    // A point without digits means precision 0, as in printf. Without a point it stays -1, which
    // printf treats as not given.
    if (position < text.size() && text[position] == '.')
        placeholder.precision = readNumber(text, ++position);
    // Length marks are dropped, since fill() sets its own to match long long.
    while (position < text.size() && text[position] == 'l')
        ++position;
    if (position >= text.size() || std::string_view("sdiuf").find(text[position]) == std::string_view::npos)
        return std::nullopt;
    placeholder.kind = text[position];
    placeholder.length = position + 1;
    return placeholder;
}

std::string asText(const TextArgument& argument) {
    if (const auto* text = std::get_if<std::string_view>(&argument.value))
        return std::string(*text);
    if (const auto* integer = std::get_if<long long>(&argument.value))
        return std::to_string(*integer);
    // %g keeps six significant digits: 0.5 gives "0.5", and 1234567.0 gives "1.23457e+06".
    return format("%g", std::get<double>(argument.value));
}

double asReal(const TextArgument& argument) {
    if (const auto* real = std::get_if<double>(&argument.value))
        return *real;
    if (const auto* integer = std::get_if<long long>(&argument.value))
        return static_cast<double>(*integer);
    // Only a text gets this far. The copy from asText() supplies the closing null that strtod
    // needs and a string_view need not have.
    return std::strtod(asText(argument).c_str(), nullptr);
}

long long asInteger(const TextArgument& argument) {
    if (const auto* integer = std::get_if<long long>(&argument.value))
        return *integer;
    if (const auto* real = std::get_if<double>(&argument.value))
        return truncated(*real);
    return std::strtoll(asText(argument).c_str(), nullptr, 10);
}

std::string fill(const Placeholder& placeholder, const TextArgument& argument) {
    // The pattern given to printf is put together here, from checked pieces and with a known argument.
    std::string pattern = "%" + placeholder.flags + "*.*";
    // Width and precision travel as arguments for the stars: "%-5.2f" becomes "%-*.*f" with 5 and
    // 2. The length mark has to agree with the type that the matching call below passes.
    switch (placeholder.kind) {
        case 'f':
            pattern += 'f';
            break;
        case 's':
            pattern += 's';
            break;
        default:
            pattern += placeholder.kind == 'u' ? "llu" : "lld";
    }
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wformat-nonliteral"
    if (placeholder.kind == 'f')
        return format(pattern.c_str(), placeholder.width, placeholder.precision, asReal(argument));
    if (placeholder.kind == 's')
        return format(pattern.c_str(), placeholder.width, placeholder.precision, asText(argument).c_str());
    return format(pattern.c_str(), placeholder.width, placeholder.precision, asInteger(argument));
#pragma GCC diagnostic pop
}

}  // namespace

std::string formatTextList(std::string_view pattern, std::span<const TextArgument> arguments) {
    std::string text;
    std::size_t next = 0;
    for (std::size_t position = 0; position < pattern.size();) {
        // For example, "%d of %s, 50%%" with 3 and "ten" gives "3 of ten, 50%".
        const std::string_view rest = pattern.substr(position);
        const auto placeholder = rest.front() == '%' ? readPlaceholder(rest) : std::nullopt;
        if (rest.starts_with("%%")) {
            text += '%';
            position += 2;
        } else if (placeholder && next < arguments.size()) {
            // Only the pattern is scanned, so a percent sign inside an argument is copied and
            // never taken for a placeholder.
            text += fill(*placeholder, arguments[next++]);
            position += placeholder->length;
        } else {
            // Copying a single character, even from an unreadable placeholder, guarantees progress
            // and lets the scan find a valid one right behind it.
            text += rest.front();
            ++position;
        }
    }
    return text;
}

}  // namespace engine
