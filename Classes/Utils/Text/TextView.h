#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "Engine/Base/String.h"

/// A text that a function only reads, wherever it comes from: a literal, a std::string, or a text object and pointers
/// to one. Null reads as the empty text.
class TextView : public std::string_view {
public:
    constexpr TextView(std::nullptr_t = nullptr) {}
    constexpr TextView(const char* text) : std::string_view(text ? text : "") {}
    TextView(const std::string& text) : std::string_view(text) {}
    template <std::convertible_to<const engine::String*> T>
    TextView(const T& text) : TextView(static_cast<const engine::String*>(text), 0) {}

    /// A new text object; null for the empty text.
    engine::String* getString() const { return empty() ? nullptr : engine::String::create(std::string(*this)); }

private:
    TextView(const engine::String* text, int) : std::string_view(text ? text->getText() : std::string_view()) {}
};
