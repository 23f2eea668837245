#pragma once

#include <functional>
#include <initializer_list>
#include <type_traits>
#include <vector>

#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Data.h"

/// A member of a JSON object, read as the kind that it is assigned to. A number that is missing is -1, a flag false
/// and an object null, unless `missing` says otherwise.
class JsonField {
public:
    JsonField(const engine::Dictionary* json, const char* key, double missing = -1)
        : json(json), key(key), missing(missing) {}

    template <class T>
    operator T() const {
        using Parser = AbstractJsonParser;
        if constexpr (std::is_same_v<T, engine::String*>)
            return Parser::getString(json, key);
        else if constexpr (std::is_pointer_v<T>)
            return engine::cast<std::remove_pointer_t<T>>(Parser::getObject(json, key));
        else if constexpr (std::is_same_v<T, bool>)
            return Parser::getBool(json, key, missing > 0);
        else if constexpr (std::is_floating_point_v<T>)
            return static_cast<T>(Parser::getDouble(json, key, missing));
        else
            return static_cast<T>(Parser::getLongLong(json, key, static_cast<long long>(missing)));
    }

private:
    const engine::Dictionary* json;
    const char* key;
    double missing;
};

/// The members of a JSON object: `product->setId(json["Id"])`, or `json("Credits", 0)` with the value to give when it
/// is missing.
class JsonFields {
public:
    explicit JsonFields(const engine::Dictionary* json) : json(json) {}
    JsonField operator[](const char* key) const { return {json, key}; }
    JsonField operator()(const char* key, double missing) const { return {json, key, missing}; }
    bool has(const char* key) const { return AbstractJsonParser::hasKey(json, key); }
    engine::Array* array(const char* key) const { return AbstractJsonParser::getArray(json, key); }
    engine::Dictionary* object(const char* key) const { return AbstractJsonParser::getDictionary(json, key); }
    engine::String* text(const char* key) const { return AbstractJsonParser::getString(json, key); }

private:
    const engine::Dictionary* json;
};

/// The properties of an entity that get members of a JSON object as they are, where these are many:
/// `JsonProperties<Product>{{"Id", &Product::setId}, {"Name", &Product::setName}}.fill(product, json)`.
template <class Entity>
class JsonProperties {
public:
    struct Property {
        template <class Owner, class Value>
        Property(const char* key, void (Owner::*set)(Value))
            : key(key), read([set](Entity* entity, const JsonField& field) { (entity->*set)(field); }) {}

        const char* key;
        std::function<void(Entity*, const JsonField&)> read;
    };

    JsonProperties(std::initializer_list<Property> properties) : properties(properties) {}

    void fill(Entity* entity, const JsonFields& json) const {
        for (const Property& property : properties)
            property.read(entity, json[property.key]);
    }

private:
    std::vector<Property> properties;
};

/// A new array with what `make` gives for each of the objects; nulls are left out.
template <class Objects, class Make>
    requires(!std::is_pointer_v<Objects>)
engine::Array* listOf(const Objects& objects, Make make) {
    auto* list = engine::Array::create();
    for (auto* object : objects)
        if (engine::Object* entity = make(object))
            list->addObject(entity);
    return list;
}

/// The same for the array's objects; other elements are skipped. Null for a null array.
template <class Make>
engine::Array* listOf(const engine::Array* array, Make make) {
    return array ? listOf(array->all<engine::Dictionary>(), make) : nullptr;
}

/// The same for the array under the key; empty when there is none.
template <class Make>
engine::Array* listUnder(const engine::Dictionary* json, const char* key, Make make) {
    auto* list = listOf(AbstractJsonParser::getArray(json, key), make);
    return list ? list : engine::Array::create();
}

/// The array's elements up to the first that is no object.
std::vector<engine::Dictionary*> leadingObjects(const engine::Array* array);

/// The place of the text among the names, as an enumerator.
template <class Enum>
Enum named(const engine::String* text, std::initializer_list<const char*> names, Enum other) {
    int place = 0;
    for (const char* name : names) {
        if (text && text->getText() == name)
            return static_cast<Enum>(place);
        ++place;
    }
    return other;
}

/// A JSON text as objects; null for a null text and when its root is no object.
engine::Dictionary* jsonObjectFrom(const char* text);

/// The same for an array; null only for a null text.
engine::Array* jsonArrayFrom(const char* text);

/// The base of a parser that has `static Result* parse(const engine::Dictionary*)` for the root object. A text that is
/// no JSON object reaches it as null.
template <class Self, class Result>
class TextParser : public AbstractJsonParser {
public:
    static Self* create() { return engine::autoreleased(new Self); }
    static Result* parse(const engine::Data* data) { return Self::parse(data ? data->getBytes() : nullptr); }
    static Result* parse(const engine::String* text) { return Self::parse(text ? text->getCString() : nullptr); }
    static Result* parse(const char* text) { return Self::parse(jsonObjectFrom(text)); }
};

/// The base of a parser that has `static engine::Array* parse(const engine::Array*)` for a root that is an array.
template <class Self>
class ArrayTextParser : public AbstractJsonParser {
public:
    static Self* create() { return engine::autoreleased(new Self); }
    static engine::Array* parse(const engine::Data* data) { return Self::parse(data ? data->getBytes() : nullptr); }
    static engine::Array* parse(const engine::String* text) { return Self::parse(text ? text->getCString() : nullptr); }
    static engine::Array* parse(const char* text) { return Self::parse(jsonArrayFrom(text)); }
};
