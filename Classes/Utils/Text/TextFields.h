#pragma once

#include <concepts>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

/// Empty for null.
inline std::string textOf(const engine::String* text) {
    return text ? text->getText() : std::string();
}

/// Fills a dictionary with texts; numbers and flags become texts too.
class TextFields {
public:
    /// Into a new dictionary without a given one.
    explicit TextFields(engine::Dictionary* given = nullptr)
        : dictionary(given ? given : engine::Dictionary::create()) {}

    void add(const char* key, const std::string& value) { dictionary->setObject(engine::String::create(value), key); }
    void add(const char* key, const char* value) { add(key, std::string(value)); }
    /// An empty text for null.
    void add(const char* key, const engine::String* value) { add(key, textOf(value)); }
    /// Nothing for null.
    void addIf(const char* key, const engine::String* value) {
        if (value)
            add(key, value->getText());
    }
    void add(const char* key, bool value) { add(key, value ? "true" : "false"); }
    template <std::integral Number>
    void add(const char* key, Number value) {
        add(key, std::to_string(value));
    }
    void add(const char* key, double value, int decimals = 6) { add(key, engine::format("%.*f", decimals, value)); }

    bool isEmpty() const { return dictionary->isEmpty(); }
    operator engine::Dictionary*() const { return dictionary; }

private:
    engine::Dictionary* dictionary;
};
