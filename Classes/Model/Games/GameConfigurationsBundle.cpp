/*
 * Reads typed values out of a dictionary of texts. Every reader goes through find(), and a null
 * from there makes it answer with the caller's fallback. The simple readers convert the text in
 * place, while getDictionary() and getArray() share read(), which parses JSON.
 */
#include "Classes/Model/Games/GameConfigurationsBundle.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

bool GameConfigurationsBundle::init() {
    setProperties(engine::Dictionary::create());
    return true;
}

engine::String* GameConfigurationsBundle::find(Key key) const {
    // A null key and absent properties both count as a key that isn't there. A key with an empty
    // text is found, so getString() returns that empty text and not the fallback.
    return key.text && getProperties() ? getProperties()->get<engine::String>(key.text) : nullptr;
}

engine::String* GameConfigurationsBundle::getString(Key key, engine::String* missing) const {
    auto* text = find(key);
    return text ? text : missing;
}

int GameConfigurationsBundle::getInt(Key key, int missing) const {
    const auto* text = find(key);
    return text ? text->intValue() : missing;
}

double GameConfigurationsBundle::getDouble(Key key, double missing) const {
    const auto* text = find(key);
    return text ? text->doubleValue() : missing;
}

bool GameConfigurationsBundle::getBool(Key key, bool missing) const {
    const auto* text = find(key);
    return text ? text->boolValue() : missing;
}

engine::Array* GameConfigurationsBundle::getSemicolonSeparatedNumbers(Key key, engine::Array* missing) const {
    const auto* text = find(key);
    if (!text)
        return missing;
    auto* numbers = engine::Array::create();
    const std::string& list = text->getText();
    // The <= lets an empty last piece count: "5;" has size 2, so the pass at start 2 adds a 0 and
    // start 3 ends the loop. An empty list gets its single 0 the same way.
    for (std::size_t start = 0; start <= list.size();) {
        const std::size_t end = std::min(list.find(';', start), list.size());
        numbers->addObject(
            engine::CCNumber::create(std::strtoll(list.substr(start, end - start).c_str(), nullptr, 10)));
        start = end + 1;
    }
    return numbers;
}

template <class T>
T* GameConfigurationsBundle::read(Key key, T* missing) const {
    const auto* text = find(key);
    if (text && !text->isEmpty()) {
        std::string json = text->getText();
        // Turns each \" into a plain quote before parsing, so {\"a\":1} is read as {"a":1}.
        StringUtils::replaceAll(json, "\\\"", "\"");
        // The cast also rejects valid JSON of the wrong kind, such as an array where a dictionary
        // is wanted; that is logged and ends in the fallback, like text that can't be parsed.
        if (auto* value = engine::cast<T>(CCJSONConverter::sharedConverter()->objectFrom(json)))
            return value;
        engine::log("GameConfigurations: the value of %s can't be read", key.text);
    }
    return missing ? missing : T::create();
}

engine::Dictionary* GameConfigurationsBundle::getDictionary(Key key, engine::Dictionary* missing) const {
    return read(key, missing);
}

engine::Array* GameConfigurationsBundle::getArray(Key key, engine::Array* missing) const {
    return read(key, missing);
}
