#include "Classes/Utils/Configuration/AppConfiguration.h"

#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"

using engine::Array;

AppConfiguration* AppConfiguration::create(const char* fileName) {
    auto* configuration = new AppConfiguration;
    return engine::created(configuration, configuration->init(Array::create({engine::String::create(fileName)})));
}

AppConfiguration* AppConfiguration::create(BaseConfiguration* other) {
    if (auto* same = dynamic_cast<AppConfiguration*>(other))
        return same;
    auto* configuration = new AppConfiguration;
    return engine::created(configuration, configuration->initWithDictionaries(other->getConfigurationDictionaries(),
                                                                              other->getRuntimeMarkersDictionary()));
}

AppConfiguration* AppConfiguration::create(const AppConfiguration* parent, Array* layers) {
    auto* configuration = new AppConfiguration;
    return engine::created(configuration,
                           configuration->initWithDictionaries(layers, parent->getRuntimeMarkersDictionary()));
}

void AppConfiguration::reportMissing(KeyPath path, const char* getter) {
    engine::log("Object not found: %s", BaseConfigurationData::pathToString(path).c_str());
    engine::cc_log_assertion_failure("Object not found", getter, __LINE__);
}

AppConfiguration* AppConfiguration::subConfiguration(KeyPath path) const {
    auto* sections = joinedDictionaries(path);
    return create(this, sections ? sections : Array::create());
}

AppConfiguration* AppConfiguration::getSubConfiguration(const Array* path) const {
    auto* sections = joinedDictionaries(keysOf(path));
    return sections ? create(this, sections) : nullptr;
}

bool AppConfiguration::replaceMarkersInString(engine::String* text) const {
    return MarkerUtils::replaceMarkersInString(text, MarkerUtilsMode::Application, nullptr);
}
