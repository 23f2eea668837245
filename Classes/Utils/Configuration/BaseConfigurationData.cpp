#include "Classes/Utils/Configuration/BaseConfigurationData.h"

#include <algorithm>

#include "Engine/Base/Assertion.h"

using engine::Dictionary;

namespace {

bool isOverride(std::string_view key) {
    return key.starts_with('~');
}

std::string_view plain(std::string_view key) {
    return isOverride(key) ? key.substr(1) : key;
}

void writePath(KeyPath path, std::string& text) {
    for (const std::string_view key : path) {
        if (!text.empty())
            text += '/';
        text += plain(key);
    }
}

/// The dictionary that lies the keys below `dictionary`; what is missing on the way is made.
Dictionary* descend(Dictionary* dictionary, KeyPath keys) {
    for (const std::string_view key : keys) {
        auto* child = dictionary->get<Dictionary>(key);
        if (!child) {
            child = Dictionary::create();
            dictionary->setObject(child, key);
        }
        dictionary = child;
    }
    return dictionary;
}

}  // namespace

std::string BaseConfigurationData::pathToString(KeyPath path) {
    std::string text;
    writePath(path, text);
    return text;
}

engine::Object* BaseConfigurationData::getObject(KeyPath path) const {
    static std::string text;  // keeps its memory: a screen reads hundreds of values when it opens
    text.clear();
    writePath(path, text);
    return getRegisteredObj(text);
}

engine::Object* BaseConfigurationData::getRegisteredObj(std::string_view path) const {
    return path.empty() ? registry->copyWithZone() : registry->objectForKey(path);
}

void BaseConfigurationData::registerObj(engine::Object* value, std::string_view path) {
    if (!value)
        return REPORT_ASSERTION("obj may not be NULL");
    if (path.empty())
        return REPORT_ASSERTION("path may not be empty");
    registry->setObject(value, path);
}

void BaseConfigurationData::unregisterObjects(std::string_view beginning) {
    if (beginning.empty())
        return REPORT_ASSERTION("path may not be empty");
    std::vector<std::string> found;
    for (const auto& entry : *registry)
        if (entry.key.starts_with(beginning))
            found.push_back(entry.key);
    for (const std::string& key : found)
        registry->removeObjectForKey(key);
}

void BaseConfigurationData::readOverrideDic(const Dictionary* layer) {
    Keys path;
    readNode(layer, path);
}

void BaseConfigurationData::readNode(const Dictionary* node, Keys& path) {
    std::vector<const Dictionary::Entry*> overrides;  // they come last, so that they win over plain keys
    for (const auto& entry : *node) {
        if (isOverride(entry.key)) {
            overrides.push_back(&entry);
            continue;
        }
        path.push_back(entry.key);
        readEntry(entry.value, path, true);
        path.pop_back();
    }
    std::sort(overrides.begin(), overrides.end(), [](const auto* one, const auto* two) { return one->key < two->key; });
    for (const auto* entry : overrides) {
        path.push_back(entry->key);
        readEntry(entry->value, path, false);
        path.pop_back();
    }
}

void BaseConfigurationData::readEntry(engine::Object* value, Keys& path, bool replaces) {
    const auto* dictionary = engine::cast<Dictionary>(value);
    if (!dictionary)
        return addNewElement(value, path);
    if (replaces)
        clearDictionary(path);
    readNode(dictionary, path);
}

Dictionary* BaseConfigurationData::viewAt(std::string_view path) {
    if (auto* view = registry->get<Dictionary>(path))
        return view;
    auto* view = Dictionary::create();
    registry->setObject(view, path);
    return view;
}

void BaseConfigurationData::clearDictionary(KeyPath path) {
    for (std::size_t length = 1; length < path.size(); ++length)
        descend(viewAt(pathToString(path.first(length))), path.subspan(length))->removeAllObjects();
}

void BaseConfigurationData::addNewElement(engine::Object* value, KeyPath path) {
    for (std::size_t length = 1; length < path.size(); ++length) {
        const KeyPath between = path.subspan(length, path.size() - length - 1);
        descend(viewAt(pathToString(path.first(length))), between)->setObject(value, plain(path.back()));
    }
    registerObj(value, pathToString(path));
}
