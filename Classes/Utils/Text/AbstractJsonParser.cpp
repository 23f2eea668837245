/*
 * Reads typed values out of dictionaries, with a default wherever the value is absent or of an
 * unsuitable kind. Keyed lookups go through getObject, which alone checks for a null dictionary or
 * key, so the other readers only sort out the type of what comes back. Numbers and texts share the
 * read template, which takes one conversion for each of the two; booleans have their own path.
 */
#include "Classes/Utils/Text/AbstractJsonParser.h"

#include "Engine/Base/Array.h"
#include "Engine/Base/Values.h"

using engine::CCNumber;
using engine::Dictionary;
using engine::String;

namespace {

/// Reads a number or a text under the key; other kinds give `missing`.
template <class Value, class FromNumber, class FromText>
Value read(const Dictionary* dictionary, const char* key, Value missing, FromNumber fromNumber, FromText fromText) {
    engine::Object* object = AbstractJsonParser::getObject(dictionary, key);
    // A null object fails both casts and so ends at the default, the same as a Boolean or a
    // container.
    if (const auto* number = engine::cast<CCNumber>(object))
        return fromNumber(*number);
    if (auto* text = engine::cast<String>(object))
        return fromText(*text);
    return missing;
}

}  // namespace

engine::Object* AbstractJsonParser::getObject(const Dictionary* dictionary, const char* key) {
    return dictionary && key ? dictionary->objectForKey(key) : nullptr;
}

bool AbstractJsonParser::hasKey(const Dictionary* dictionary, const char* key) {
    return getObject(dictionary, key) != nullptr;
}

bool AbstractJsonParser::getBool(const Dictionary* dictionary, const char* key, bool missing) {
    engine::Object* object = getObject(dictionary, key);
    // A number is neither of the two kinds tried here, so 1 under the key gives the default.
    if (const auto* value = engine::cast<engine::Boolean>(object))
        return value->getValue();
    const auto* text = engine::cast<String>(object);
    return text ? text->boolValue() : missing;
}

int AbstractJsonParser::getInt(const Dictionary* dictionary, const char* key, int missing) {
    // The value is narrowed after the reading, so 4294967298 arrives as 2; the default passes
    // through long long and comes back unchanged.
    return static_cast<int>(getLongLong(dictionary, key, missing));
}

long long AbstractJsonParser::getLongLong(const Dictionary* dictionary, const char* key, long long missing) {
    return read(
        dictionary, key, missing, [](const CCNumber& number) { return number.getLongLongValue(); },
        [](const String& text) { return text.longLongValue(); });
}

double AbstractJsonParser::getDouble(const Dictionary* dictionary, const char* key, double missing) {
    return read(
        dictionary, key, missing, [](const CCNumber& number) { return number.getDoubleValue(); },
        [](const String& text) { return text.doubleValue(); });
}

// A text comes back as the very object in the dictionary, so changing it changes the dictionary
// too; a number gives a new String.
String* AbstractJsonParser::getString(const Dictionary* dictionary, const char* key, String* missing) {
    return read(
        dictionary, key, missing,
        [](const CCNumber& number) { return String::create(std::to_string(number.getLongLongValue())); },
        [](String& text) { return &text; });
}

engine::Array* AbstractJsonParser::getArray(const Dictionary* dictionary, const char* key) {
    return engine::cast<engine::Array>(getObject(dictionary, key));
}

Dictionary* AbstractJsonParser::getDictionary(const Dictionary* dictionary, const char* key) {
    return engine::cast<Dictionary>(getObject(dictionary, key));
}

bool AbstractJsonParser::isDictionary(const engine::Object* object) {
    return engine::cast<const Dictionary>(object) != nullptr;
}

Dictionary* AbstractJsonParser::getDictionaryValueAtIndex(const engine::Array* array, unsigned index) {
    return array ? array->at<Dictionary>(index) : nullptr;
}
