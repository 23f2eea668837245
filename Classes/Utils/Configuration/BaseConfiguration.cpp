#include "Classes/Utils/Configuration/BaseConfiguration.h"

#include <algorithm>

#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/PropertyList.h"

using engine::Array;
using engine::Dictionary;
using engine::Object;
using engine::String;

namespace {

String* baseFileName(const Dictionary* file) {
    const auto* general = file->get<Dictionary>("General");
    if (!general)
        general = file->get<Dictionary>("~General");
    return general ? general->get<String>("BaseConfigurationFileName") : nullptr;
}

/// The value at the path in one unmerged file; a key may stand there with a "~".
Object* findObject(const Dictionary* dictionary, KeyPath path) {
    if (path.empty()) {
        REPORT_ASSERTION("Path mustn't be null or empty");
        return nullptr;
    }
    const auto under = [](const Dictionary* node, std::string_view key) {
        Object* value = node->objectForKey(key);
        return value ? value : node->objectForKey("~" + std::string(key));
    };
    for (const std::string_view key : path.first(path.size() - 1)) {
        if (key == BaseConfiguration::virtualRoot)
            continue;
        const auto* child = dictionary->get<Dictionary>(key);
        dictionary = child ? child : dictionary->get<Dictionary>("~" + std::string(key));
        if (!dictionary)
            return nullptr;
    }
    if (path.back() == BaseConfiguration::virtualRoot)
        return const_cast<Dictionary*>(dictionary);
    return under(dictionary, path.back());
}

Array* castToTagPath(Object* value) {
    if (auto* array = engine::cast<Array>(value))
        return array;
    const auto* text = engine::cast<String>(value);
    return text ? StringUtils::stringToTagPath(text) : nullptr;
}

}  // namespace

bool BaseConfiguration::init(const Array* fileNames) {
    if (!fileNames || fileNames->isEmpty()) {
        REPORT_ASSERTION("At least one configuration file name must be scpecified");
        return false;
    }
    auto* names = engine::cast<Array>(fileNames->copyWithZone());
    auto* files = Array::create();
    for (std::size_t index = 0; index < names->count(); ++index) {  // each file may add its base
        const auto* name = names->at<String>(index);
        if (!name)
            continue;
        if (!FileUtils::doesFileExist(name)) {
            engine::log("WARNING: Configuration file not found %s", name->getCString());
            continue;
        }
        auto* file = engine::readPropertyList(name->getText());
        if (!file)
            continue;
        std::vector<std::string_view> keys;
        replaceMarkersWithCorrespondingValues(file, name, keys);
        files->addObject(file);
        const auto* base = baseFileName(file);
        if (!base)
            continue;
        auto* baseName = String::create(base->getText());
        MarkerUtils::replaceMarkersInString(baseName, MarkerUtilsMode::BaseFileName, nullptr);
        if (baseName->isEmpty())
            continue;
        if (names->containsObject(baseName))
            engine::log("%s: General/BaseConfigurationFileName names %s, which is in the chain already",
                        name->getCString(), baseName->getCString());
        else
            names->addObject(baseName);
    }
    return initWithDictionaries(files, nullptr);
}

bool BaseConfiguration::initWithDictionaries(Array* newLayers, const Dictionary* markers) {
    layers = newLayers;
    if (markers)
        for (const auto& entry : *markers)
            getRuntimeMarkersDictionary()->setObject(entry.value->copyWithZone(), entry.key);
    data = BaseConfigurationData::create();
    for (std::size_t index = layers->count(); index-- > 0;) {
        const auto* layer = layers->at<Dictionary>(index);
        if (!layer)
            break;
        data->readOverrideDic(layer);
    }
    return true;
}

void BaseConfiguration::replaceMarkersWithCorrespondingValues(Object* value, const String* fileName,
                                                              std::vector<std::string_view>& keys) const {
    if (auto* text = engine::cast<String>(value)) {
        if (!replaceMarkersInString(text))
            engine::log("%s: %s has a malformed expression", fileName->getCString(),
                        BaseConfigurationData::pathToString(keys).c_str());
    } else if (const auto* array = engine::cast<Array>(value)) {
        for (Object* element : *array)
            replaceMarkersWithCorrespondingValues(element, fileName, keys);
    } else if (const auto* dictionary = engine::cast<Dictionary>(value)) {
        for (const auto& entry : *dictionary) {
            keys.push_back(entry.key);
            replaceMarkersWithCorrespondingValues(entry.value, fileName, keys);
            keys.pop_back();
        }
    }
}

Dictionary* BaseConfiguration::getRootDic() const {
    bool unchanged = true;
    return static_cast<Dictionary*>(
        MarkerUtils::objectByReplacingMarkers(data->getRegisteredObj({}), getRuntimeMarkersDictionary(), unchanged));
}

Object* BaseConfiguration::extractObject(KeyPath path) const {
    Object* value = nullptr;
    if (std::find(path.begin(), path.end(), virtualRoot) == path.end()) {
        value = data->getObject(path);
    } else {
        std::vector<std::string_view> keys(path.begin(), path.end());
        std::erase(keys, virtualRoot);
        value = data->getObject(keys);
    }
    bool unchanged = true;
    return value ? MarkerUtils::objectByReplacingMarkers(value, getRuntimeMarkersDictionary(), unchanged) : nullptr;
}

Array* BaseConfiguration::joinedArray(KeyPath path) const {
    Array* joined = nullptr;
    for (const auto* layer : layers->all<Dictionary>()) {
        const auto* array = engine::cast<Array>(findObject(layer, path));
        if (!array)
            continue;
        if (!joined)
            joined = Array::create();
        joined->addObjectsFromArray(array);
    }
    return joined;
}

Array* BaseConfiguration::joinedDictionaries(KeyPath path) const {
    auto* found = Array::create();
    for (const auto* layer : layers->all<Dictionary>())
        found->addObject(engine::cast<Dictionary>(findObject(layer, path)));
    return found->isEmpty() ? nullptr : found;
}

std::vector<std::string_view> BaseConfiguration::keysOf(const Array* path) {
    std::vector<std::string_view> keys;
    if (path)
        for (const auto* key : path->all<String>())
            keys.emplace_back(key->getText());
    return keys;
}

// ---- Typed reads

std::optional<engine::Point> BaseConfiguration::findPoint(KeyPath path) const {
    const auto* text = find<String>(path);
    return text ? std::optional(StringUtils::stringToPoint(text)) : std::nullopt;
}

std::optional<engine::Size> BaseConfiguration::findSize(KeyPath path) const {
    const auto* text = find<String>(path);
    return text ? std::optional(StringUtils::stringToSize(text)) : std::nullopt;
}

std::optional<engine::Color3> BaseConfiguration::findColor(KeyPath path) const {
    const auto* text = find<String>(path);
    return text ? std::optional(StringUtils::colorFromRGB(StringUtils::stringToColor(text))) : std::nullopt;
}

std::optional<engine::Color4> BaseConfiguration::findColor4b(KeyPath path) const {
    const auto* text = find<String>(path);
    return text ? std::optional(StringUtils::colorFromRGBA(StringUtils::stringToColor(text))) : std::nullopt;
}

Array* BaseConfiguration::findTagPath(KeyPath path) const {
    return castToTagPath(extractObject(path));
}

Array* BaseConfiguration::findTagPathsArray(KeyPath path) const {
    const auto* array = find<Array>(path);
    if (!array)
        return nullptr;
    auto* tagPaths = Array::create();
    for (Object* element : *array)
        tagPaths->addObject(castToTagPath(element));
    return tagPaths->isEmpty() ? nullptr : tagPaths;
}
