/*
 * Turns engine objects into JSON text and single JSON values back into objects. Writing goes
 * through the recursive write, which appends to one string and leaves texts to quote; textOf puts
 * the result in a String, whose characters written hands out. Reading goes through unescape, which
 * leaves the parsing to CCJSONConverter.
 */
#include "Classes/Utils/Text/JSONUtils.h"

#include <string_view>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"

using engine::String;

namespace {

const char* kept(std::string text) {
    // The new String owns the characters, so the pointer is good only as long as that String
    // lives.
    return String::create(std::move(text))->getCString();
}

/// Adds the text in quotes.
void quote(std::string& json, std::string_view text) {
    static constexpr char hexadecimal[] = "0123456789abcdef";
    json += '"';
    // The first character not yet copied; plain stretches are appended in one piece.
    std::size_t start = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        // Without the unsigned cast, UTF-8 bytes from 0x80 up could be negative, pass for control
        // characters and index the hexadecimal digits out of range.
        if (static_cast<unsigned char>(character) >= ' ' && character != '"' && character != '\\') [[likely]]
            continue;
        json.append(text, start, i - start) += '\\';
        start = i + 1;
        constexpr std::string_view named = "\"\\\b\f\n\r\t", names = "\"\\bfnrt";
        if (const auto place = named.find(character); place != std::string_view::npos)
            json += names[place];
        else
            json.append("u00").append({hexadecimal[character >> 4], hexadecimal[character & 15]});
    }
    // When the last character was escaped, start equals the size and only the quote is added.
    json.append(text, start) += '"';
}

std::string quoted(std::string_view text) {
    std::string json;
    quote(json, text);
    return json;
}

std::string number(const engine::CCNumber& value) {
    // 5.0 gives 5, and 2.5 gives 2.500000.
    if (value.getDoubleValue() == static_cast<double>(value.getLongLongValue()))
        return std::to_string(value.getLongLongValue());
    return engine::format("%f", value.getDoubleValue());
}

void write(std::string& json, const engine::Object* value) {
    const char* separator = "";
    if (const auto* text = engine::cast<const String>(value)) {
        quote(json, text->getText());
    } else if (const auto* real = engine::cast<const engine::CCNumber>(value)) {
        json += number(*real);
    } else if (const auto* boolean = engine::cast<const engine::Boolean>(value)) {
        json += boolean->getValue() ? "true" : "false";
    } else if (const auto* array = engine::cast<const engine::Array>(value)) {
        json += '[';
        for (const auto* element : *array) {
            json += std::exchange(separator, ",");
            write(json, element);
        }
        json += ']';
    } else if (const auto* dictionary = engine::cast<const engine::Dictionary>(value)) {
        json += '{';
        for (const auto& entry : *dictionary) {
            json += std::exchange(separator, ",");
            // JSON keys must be texts, so the number 7 is written as "7"; the temporary string
            // lives until quote returns.
            quote(json, entry.hasNumber ? std::to_string(entry.number) : std::string_view(entry.key));
            json += ':';
            write(json, entry.value);
        }
        json += '}';
    } else {
        // CCNull, a null pointer and any other type end here.
        json += "null";
    }
}

const char* written(const engine::Object* value) {
    return JSONUtils::textOf(value)->getCString();
}

}  // namespace

String* JSONUtils::textOf(const engine::Object* object) {
    thread_local std::string json;  // keeps its room for the next text
    json.clear();
    write(json, object);
    return String::create(json);
}

const char* JSONUtils::escape(engine::Object* object) {
    return written(object);
}

engine::Object* JSONUtils::unescape(const char* json) {
    if (!json)
        return nullptr;
    // The wrapping lets dictionaryFrom, which wants an object at the root, parse a value of any
    // kind: 5 becomes {"d":5}. A JSON null comes back as a CCNull object, not as a null pointer.
    const auto* read = CCJSONConverter::sharedConverter()->dictionaryFrom(std::string("{\"d\":") + json + "}");
    return read ? read->objectForKey("d") : nullptr;
}

const char* JSONUtils::makeJSONValue(long long value) {
    return kept(std::to_string(value));
}

const char* JSONUtils::makeJSONValue(double value, const Optional<int>& decimals) {
    // 3.14159 with 2 decimals gives 3.14, and with none set 3.141590.
    return kept(engine::format("%.*f", decimals.hasValue() ? decimals.value() : 6, value));
}

const char* JSONUtils::makeJSONValue(const engine::CCNumber* value) {
    return written(value);
}

const char* JSONUtils::makeJSONValue(const engine::Boolean* value) {
    return written(value);
}

const char* JSONUtils::makeJSONValue(const String* text) {
    return written(text);
}

const char* JSONUtils::makeJSONValue(const engine::Array* array) {
    return written(array);
}

const char* JSONUtils::makeJSONValue(const engine::Dictionary* dictionary) {
    return written(dictionary);
}

const char* JSONUtils::escapeString(const String* text, int times) {
    if (!text || text->getText() == "null")
        return "null";
    std::string json = text->getText();
    // With times at 2, a becomes "a" and then "\"a\""; with 0 the text stays unquoted.
    for (int time = 0; time < times; ++time)
        json = quoted(json);
    return kept(std::move(json));
}

String* JSONUtils::unescapeString(const String* text) {
    const auto start = text ? text->getText().find_first_not_of("\t\n ") : std::string::npos;
    // The first character after the blanks must be a quote, so numbers, objects and a bare null
    // are turned away before any parsing.
    if (start == std::string::npos || text->getText()[start] != '"')
        return nullptr;
    return engine::cast<String>(unescape(text->getCString() + start));
}

engine::Object* JSONUtils::getJSONValueFromString(const String* text) {
    if (!text || text->getText().find_first_not_of("\t\n ") == std::string::npos)
        return nullptr;
    return unescape(text->getCString());
}

static engine::Object* orNull(engine::Object* object) {
    // The marker keeps the key or the array position occupied, and write turns it into null.
    return object ? object : engine::CCNull::create();
}

void JSONUtils::addObjectOrNull(engine::Array* array, engine::Object* object) {
    if (!array)
        return REPORT_ASSERTION("arr may not be NULL");
    array->addObject(orNull(object));
}

void JSONUtils::setObjectOrNull(engine::Dictionary* dictionary, engine::Object* object, const char* key) {
    if (!dictionary)
        return REPORT_ASSERTION("dic may not be NULL");
    dictionary->setObject(orNull(object), key);
}
