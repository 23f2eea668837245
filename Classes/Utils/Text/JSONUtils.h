#pragma once

#include "Classes/Utils/Objects/Optional.h"

namespace engine {
class Array;
class Boolean;
class CCNull;
class CCNumber;
class Dictionary;
class Object;
class String;
}  // namespace engine

/// JSON by hand: for request bodies that are put together from texts, and for single values.
///
/// The C texts that it returns are valid until the end of the frame.
class JSONUtils {
public:
    /// The object as a JSON text that may be kept.
    static engine::String* textOf(const engine::Object* object);

    /// A null object gives "null".
    static const char* escape(engine::Object* object);
    /// The object that a JSON value stands for, or null.
    static engine::Object* unescape(const char* json);

    static const char* makeJSONValue(bool value) { return value ? "true" : "false"; }
    static const char* makeJSONValue(long long value);
    static const char* makeJSONValue(double value, const Optional<int>& decimals = {});
    static const char* makeJSONValue(const engine::CCNull*) { return "null"; }
    static const char* makeJSONValue(const engine::CCNumber* value);
    static const char* makeJSONValue(const engine::Boolean* value);
    static const char* makeJSONValue(const engine::String* text);
    static const char* makeJSONValue(const engine::Array* array);
    static const char* makeJSONValue(const engine::Dictionary* dictionary);

    /// The quoted text, quoted `times` times over. "null" stays as it is.
    static const char* escapeString(const engine::String* text, int times);
    /// The text that a quoted JSON text stands for; null for anything else.
    static engine::String* unescapeString(const engine::String* text);
    static engine::Object* getJSONValueFromString(const engine::String* text);

    // A null object leaves a null marker.
    static void addObjectOrNull(engine::Array* array, engine::Object* object);
    static void setObjectOrNull(engine::Dictionary* dictionary, engine::Object* object, const char* key);
};
