/*
 * Builds text objects from C++ strings, C strings and printf formats, and reads numbers and truth
 * values back out of them. The printf entries share formatList(), and the narrower number readers
 * cast the result of the wider ones. Reading reports no failure: a text without a number gives 0.
 */
#include "Engine/Base/String.h"

#include <cctype>
#include <charconv>
#include <cstdarg>
#include <cstdio>
#include <cstdlib>

#include "Engine/Base/Cast.h"

namespace engine {

namespace {

std::string formatList(const char* format, va_list arguments) {
    // Measuring uses up a va_list, so the first pass runs on a copy. A failed measurement is
    // negative and gives an empty text.
    va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, again);
    va_end(again);
    std::string text(length > 0 ? static_cast<std::size_t>(length) : 0, '\0');
    // The extra byte is the terminator, which lands on the string's own closing null.
    std::vsnprintf(text.data(), text.size() + 1, format, arguments);
    return text;
}

}  // namespace

String* String::create(std::string text) {
    return autoreleased(new String(std::move(text)));
}

String* String::create(const char* text) {
    return create(std::string(text ? text : ""));
}

String* String::createWithFormat(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    auto* string = create(formatList(format, arguments));
    va_end(arguments);
    return string;
}

int String::intValue() const {
    return static_cast<int>(longLongValue());
}

long long String::longLongValue() const {
    return std::strtoll(text.c_str(), nullptr, 10);
}

float String::floatValue() const {
    return static_cast<float>(doubleValue());
}

double String::doubleValue() const {
    const std::size_t start = text.find_first_not_of(" \t\r\n");
    if (start == std::string::npos)
        return 0;
    const char* number = text.data() + start;
    // from_chars takes neither leading blanks nor a plus sign, so both are skipped by hand: "
    // +2.5x" gives 2.5.
    number += *number == '+';
    if (std::isalpha(static_cast<unsigned char>(number[*number == '-'])))  // "information" is not infinite
        return 0;
    double value = 0;
    // Where no number can be read, or it is out of range, from_chars leaves the value at 0.
    std::from_chars(number, text.data() + text.size(), value);
    return value;
}

bool String::boolValue() const {
    return !text.empty() && text != "0" && text != "false";
}

bool String::isEqual(const Object* other) const {
    const auto* string = cast<const String>(other);
    return string && string->text == text;
}

Object* String::copyWithZone() const {
    return create(text);
}

std::string textOf(double number) {
    // The shortest form of a double needs at most 24 characters, so to_chars cannot run out of
    // room.
    char text[32];
    return {text, std::to_chars(std::begin(text), std::end(text), number).ptr};
}

std::string format(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    auto text = formatList(format, arguments);
    va_end(arguments);
    return text;
}

}  // namespace engine
