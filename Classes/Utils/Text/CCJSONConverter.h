#pragma once

#include <string_view>

namespace engine {
class Array;
class Dictionary;
class Object;
}  // namespace engine

/// Turns JSON texts into engine objects: dictionaries, arrays, String, CCNumber, Boolean and CCNull.
class CCJSONConverter {
public:
    static CCJSONConverter* sharedConverter();

    /// Whatever the text has at its root; null when it doesn't parse.
    engine::Object* objectFrom(std::string_view text) const;
    /// Null when the text doesn't parse or its root is no object.
    engine::Dictionary* dictionaryFrom(std::string_view text) const;
    /// A text that doesn't parse, or whose root is no array, is a failed assertion and gives an empty array,
    /// or one with the member values when the root is an object.
    engine::Array* arrayFrom(std::string_view text) const;

private:
    CCJSONConverter();
};
