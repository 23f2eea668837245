#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Assertion.h"

using engine::Array;
using engine::String;

QuellarGameConfiguration* QuellarGameConfiguration::create(String* zoneName, const Array* fileNames) {
    auto* configuration = new QuellarGameConfiguration;
    return engine::created(configuration, configuration->init(zoneName, fileNames));
}

bool QuellarGameConfiguration::init(String* zoneName, const Array* fileNames) {
    if (!zoneName || zoneName->isEmpty() || !fileNames || fileNames->isEmpty())
        REPORT_ASSERTION("GameZone and at least one configuration file name must be scpecified");
    gameZoneName = zoneName;
    return init(fileNames);
}

QuellarGameConfiguration* QuellarGameConfiguration::create(BaseConfiguration* other) {
    if (auto* same = dynamic_cast<QuellarGameConfiguration*>(other))
        return same;
    auto* configuration = new QuellarGameConfiguration;
    configuration->gameZoneName = GameZone::createZeroGame()->getName();
    return engine::created(configuration, configuration->initWithDictionaries(other->getConfigurationDictionaries(),
                                                                              other->getRuntimeMarkersDictionary()));
}

QuellarGameConfiguration* QuellarGameConfiguration::create(const QuellarGameConfiguration* parent, Array* layers) {
    auto* configuration = new QuellarGameConfiguration;
    configuration->gameZoneName = parent->gameZoneName;
    return engine::created(configuration,
                           configuration->initWithDictionaries(layers, parent->getRuntimeMarkersDictionary()));
}

QuellarGameConfiguration* QuellarGameConfiguration::subConfiguration(KeyPath path) const {
    auto* sections = joinedDictionaries(path);
    return create(this, sections ? sections : Array::create());
}

QuellarGameConfiguration* QuellarGameConfiguration::getSubConfiguration(const Array* path) const {
    auto* sections = joinedDictionaries(keysOf(path));
    return sections ? create(this, sections) : nullptr;
}

std::optional<engine::BlendFunction> QuellarGameConfiguration::findBlendFunction(KeyPath path) const {
    const auto* text = find<String>(path);
    return text ? std::optional(StringUtils::stringToBlendFunc(text)) : std::nullopt;
}

bool QuellarGameConfiguration::replaceMarkersInString(String* text) const {
    return MarkerUtils::replaceMarkersInString(text, MarkerUtilsMode::Game, gameZoneName);
}
