/*
 * Answers typed questions to a game's configuration. Apart from getJoinedArray(), a getter passes
 * its keys to a look-up and returns the caller's own value when that finds nothing. A
 * configuration is made from a zone name and files, from the dictionaries of another
 * configuration, or from the sections that joinedDictionaries() collects under a path. Each way
 * sets the zone name before it initializes the base, because replacing markers needs it.
 */
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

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
    // The name comes first, so that replaceMarkersInString() has it however early the base calls
    // it.
    gameZoneName = zoneName;
    return init(fileNames);
}

QuellarGameConfiguration* QuellarGameConfiguration::create(BaseConfiguration* other) {
    // No copy is made here, so a later setGameZoneName() on the result also changes the object
    // passed in. That object must not be null.
    if (auto* same = dynamic_cast<QuellarGameConfiguration*>(other))
        return same;
    auto* configuration = new QuellarGameConfiguration;
    configuration->gameZoneName = String::create(noGame);
    return engine::created(configuration, configuration->initWithDictionaries(other->getConfigurationDictionaries(),
                                                                              other->getRuntimeMarkersDictionary()));
}

// A section keeps the zone name and is given the markers of its parent, so the parent must not be
// null.
QuellarGameConfiguration* QuellarGameConfiguration::create(const QuellarGameConfiguration* parent, Array* layers) {
    auto* configuration = new QuellarGameConfiguration;
    configuration->gameZoneName = parent->gameZoneName;
    return engine::created(configuration,
                           configuration->initWithDictionaries(layers, parent->getRuntimeMarkersDictionary()));
}

// A missing section becomes a configuration without layers, so callers can go on asking without a
// null check and get their defaults.
QuellarGameConfiguration* QuellarGameConfiguration::subConfiguration(KeyPath path) const {
    auto* sections = joinedDictionaries(path);
    return create(this, sections ? sections : Array::create());
}

// Here null tells the caller that the section is missing, where subConfiguration() would hide it.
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

// ---- The getters

template <class T>
static T* either(T* value, T* missing) {
    // Only null counts as missing: an empty text or array that was found is returned as it is.
    return value ? value : missing;
}

// A text that is there gets converted whatever it says. The default stands in for a value that
// isn't found, not for one that reads badly; the number getters below do the same.
bool QuellarGameConfiguration::getBool(bool missing, Keys keys) const {
    const auto* text = find<String>(keys);
    return text ? text->boolValue() : missing;
}

int QuellarGameConfiguration::getInt(int missing, Keys keys) const {
    const auto* text = find<String>(keys);
    return text ? text->intValue() : missing;
}

// The default is an int that is widened on return, so it can't exceed the range of int, though a
// configured value can.
long long QuellarGameConfiguration::getLongLong(int missing, Keys keys) const {
    const auto* text = find<String>(keys);
    return text ? text->longLongValue() : missing;
}

float QuellarGameConfiguration::getFloat(float missing, Keys keys) const {
    const auto* text = find<String>(keys);
    return text ? text->floatValue() : missing;
}

String* QuellarGameConfiguration::getString(String* missing, Keys keys) const {
    return either(find<String>(keys), missing);
}

const char* QuellarGameConfiguration::getCString(const char* missing, Keys keys) const {
    const auto* text = find<String>(keys);
    return text ? text->getCString() : missing;
}

Array* QuellarGameConfiguration::getArray(Array* missing, Keys keys) const {
    return either(find<Array>(keys), missing);
}

engine::Dictionary* QuellarGameConfiguration::getDictionary(engine::Dictionary* missing, Keys keys) const {
    return either(find<engine::Dictionary>(keys), missing);
}

engine::Object* QuellarGameConfiguration::getObject(engine::Object* missing, Keys keys) const {
    return either(extractObject(keys), missing);
}

// The optional keeps "not found" apart from a found (0, 0), which therefore wins over the default.
engine::Point QuellarGameConfiguration::getPoint(engine::Point missing, Keys keys) const {
    return findPoint(keys).value_or(missing);
}

engine::Size QuellarGameConfiguration::getSize(engine::Size missing, Keys keys) const {
    return findSize(keys).value_or(missing);
}

engine::Color3 QuellarGameConfiguration::getColor(engine::Color3 missing, Keys keys) const {
    return findColor(keys).value_or(missing);
}

engine::Color4 QuellarGameConfiguration::getColor4b(engine::Color4 missing, Keys keys) const {
    return findColor4b(keys).value_or(missing);
}

Array* QuellarGameConfiguration::getTagPath(Array* missing, Keys keys) const {
    return either(findTagPath(keys), missing);
}

Array* QuellarGameConfiguration::getTagPathsArray(Array* missing, Keys keys) const {
    return either(findTagPathsArray(keys), missing);
}

// The elements of `missing` are never returned. When nothing is found, a null `missing` gives null
// and another one gives a new, empty array.
Array* QuellarGameConfiguration::getJoinedArray(const Array* missing, Keys keys) const {
    auto* joined = joinedArray(keys);
    return joined || !missing ? joined : Array::create();
}

engine::BlendFunction QuellarGameConfiguration::getBlendFunc(engine::BlendFunction missing, Keys keys) const {
    return findBlendFunction(keys).value_or(missing);
}
