/*
 * Gives typed access to configuration values that are kept as text. The getters fetch the text by
 * key through one lookup, convert it on each call, and return the caller's default when the key is
 * absent; for dictionaries and arrays a null default becomes an empty container.
 */
#include "Classes/Model/GameConfigurationsBundle.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/Utils/CCJSONConverter.h"
#include "Engine/Base/Values.h"

namespace {

std::string withPlainQuotes(std::string text) {
    // Drops the backslash before each quote, so {\"a\":1} becomes {"a":1}. After the erase, place
    // stands on the quote, and the increment steps past it.
    for (std::size_t place = 0; (place = text.find("\\\"", place)) != std::string::npos; ++place)
        text.erase(place, 1);
    return text;
}

}  // namespace

bool GameConfigurationsBundle::init() {
    setProperties(engine::Dictionary::create());
    return true;
}

engine::String* GameConfigurationsBundle::find(const char* key) const {
    return key && getProperties() ? getProperties()->get<engine::String>(key) : nullptr;
}

engine::String* GameConfigurationsBundle::getString(const char* key, engine::String* missing) const {
    auto* text = find(key);
    return text ? text : missing;
}

int GameConfigurationsBundle::getInt(const char* key, int missing) const {
    const auto* text = find(key);
    return text ? text->intValue() : missing;
}

double GameConfigurationsBundle::getDouble(const char* key, double missing) const {
    const auto* text = find(key);
    return text ? text->doubleValue() : missing;
}

bool GameConfigurationsBundle::getBool(const char* key, bool missing) const {
    const auto* text = find(key);
    return text ? text->boolValue() : missing;
}

engine::Array* GameConfigurationsBundle::getSemicolonSeparatedNumbers(const char* key, engine::Array* missing) const {
    const auto* text = find(key);
    if (!text)
        return missing;
    auto* numbers = engine::Array::create();
    const std::string& list = text->getText();
    // The bound includes the size, so an empty part at the end counts as well: "5;10" gives 5 and
    // 10, "5;" gives 5 and 0, and an empty text gives a single 0.
    for (std::size_t start = 0; start <= list.size();) {
        const std::size_t end = std::min(list.find(';', start), list.size());
        numbers->addObject(
            engine::CCNumber::create(std::strtoll(list.substr(start, end - start).c_str(), nullptr, 10)));
        start = end + 1;
    }
    return numbers;
}

engine::Dictionary* GameConfigurationsBundle::getDictionary(const char* key, engine::Dictionary* missing) const {
    const auto* text = find(key);
    auto* value = text ? CCJSONConverter::sharedConverter()->dictionaryFrom(withPlainQuotes(text->getText())) : nullptr;
    // Text that yields no dictionary is treated like a missing key.
    if (value)
        return value;
    return missing ? missing : engine::Dictionary::create();
}

engine::Array* GameConfigurationsBundle::getArray(const char* key, engine::Array* missing) const {
    const auto* text = find(key);
    // Only absent or empty text leads to the default here; otherwise the converter's result is
    // returned as it is.
    if (text && !text->isEmpty())
        return CCJSONConverter::sharedConverter()->arrayFrom(withPlainQuotes(text->getText()));
    return missing ? missing : engine::Array::create();
}
