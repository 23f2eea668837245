#pragma once

#include <string>
#include <string_view>

#include "Engine/Base/Object.h"

namespace engine {

/// A text (UTF-8) that travels in engine containers.
class String final : public Object {
public:
    static String* create(std::string text = {});
    /// A null C string gives an empty text.
    static String* create(const char* text);
    /// For formats of the source alone; texts with placeholders from data go through formatText().
    static String* createWithFormat(const char* format, ...) __attribute__((format(printf, 1, 2)));

    explicit String(std::string text = {}) : text(std::move(text)) {}

    const std::string& getText() const { return text; }
    const char* getCString() const { return text.c_str(); }
    void setText(std::string newText) { text = std::move(newText); }
    std::size_t length() const { return text.size(); }
    bool isEmpty() const { return text.empty(); }

    /// The number at the start of the text, else 0.
    int intValue() const;
    long long longLongValue() const;
    float floatValue() const;
    double doubleValue() const;
    /// False for "", "0" and "false".
    bool boolValue() const;

    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override;

private:
    std::string text;
};

/// The shortest text that reads as the same number again.
std::string textOf(double number);

/// printf into a std::string, for formats of the source alone.
std::string format(const char* format, ...) __attribute__((format(printf, 1, 2)));

}  // namespace engine
