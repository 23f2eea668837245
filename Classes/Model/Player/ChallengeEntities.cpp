/*
 * Reads challenges, their goals, visuals and kinds of rewards from JSON, and writes all but the
 * kinds of rewards back. Tables tie a key to its getter and setter, so that reading and writing
 * can't drift apart; fields that need a fallback or a conversion are handled in readFromJson() and
 * writeToJson() themselves. Copies are made by writing an entity to JSON and reading it into a new
 * one, so a field left out of either direction is lost in the copy unless copyWithZone() carries
 * it over. A profile reads its goals first, then applies single updates to them, and works out
 * their normalized values last.
 */
#include "Classes/Model/Player/ChallengeEntities.h"

#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::Dictionary;
using engine::Object;
using engine::String;

namespace Challenges::Model {

namespace {

/// Writes members of a JSON object. Texts and arrays are copied; null leaves a marker.
class JsonMembers {
public:
    explicit JsonMembers(Dictionary* json) : json(json) {}

    void add(const char* key, Object* object) const { JSONUtils::setObjectOrNull(json, object, key); }
    // The cast picks the Object overload. Without it the copied text would match this overload
    // again, and the call would recurse without end.
    void add(const char* key, const String* text) const { add(key, static_cast<Object*>(copied(text))); }
    void add(const char* key, const Array* array) const { add(key, static_cast<Object*>(copiedDeeply(array))); }
    void add(const char* key, bool value) const { add(key, engine::Boolean::create(value)); }
    void add(const char* key, double value) const { add(key, engine::CCNumber::create(value)); }
    void add(const char* key, long long value) const { add(key, engine::CCNumber::create(value)); }
    // Without this overload an int would be ambiguous, since it converts equally well to bool,
    // double and long long.
    void add(const char* key, int value) const { add(key, static_cast<long long>(value)); }

private:
    // Not owned: the dictionary has to outlive the writer, which is why writers are made on the
    // stack for one call.
    Dictionary* json;
};

// Copies by way of JSON. The copy gets what writeToJson() puts down and readFromJson() picks up,
// and nothing else; values that are derived elsewhere have to be set by the caller.
template <class T>
T* throughJson(const T* original) {
    auto* json = Dictionary::create();
    original->writeToJson(json);
    auto* copy = T::create();
    copy->readFromJson(json);
    return copy;
}

/// The objects of an array as entities, up to the first element that is none; null when the key holds no array.
template <class T>
Array* entitiesUnder(const Dictionary* json, const char* key) {
    const auto* objects = AbstractJsonParser::getArray(json, key);
    // Null and an empty array mean different things to the callers: a profile keeps its visuals
    // when the key is missing, but drops them for an empty array.
    if (!objects)
        return nullptr;
    auto* entities = Array::create();
    for (const auto* object : leading<Dictionary>(objects)) {
        auto* entity = T::create();
        entity->readFromJson(object);
        entities->addObject(entity);
    }
    return entities;
}

// The counterpart of entitiesUnder(). Null stays null and is written as a marker, so a missing
// list doesn't turn into an empty one on the way through JSON. Writing ends at the first element
// of another type.
template <class T>
Array* jsonOf(const Array* entities) {
    if (!entities)
        return nullptr;
    auto* objects = Array::create();
    for (const auto* entity : leading<T>(entities)) {
        auto* json = Dictionary::create();
        entity->writeToJson(json);
        objects->addObject(json);
    }
    return objects;
}

/// The properties that are stored as they are, under their own names.
template <class Entity>
class StoredProperties {
public:
    // One key with its two directions. Owner and Setter are deduced separately, as are Value and
    // Argument, so the getter and the setter may come from different base classes and differ in
    // constness. The key is captured as a pointer and not copied, so it must live as long as the
    // table; string literals do.
    struct Property {
        template <class Owner, class Value, class Setter, class Argument>
        Property(const char* key, Value (Owner::*get)() const, void (Setter::*set)(Argument))
            : read([=](Entity* entity, const JsonFields& json) { (entity->*set)(json[key]); }),
              write([=](const Entity* entity, const JsonMembers& members) { members.add(key, (entity->*get)()); }) {}

        // std::function hides the type of the value, so texts, numbers and arrays fit into one
        // vector. The setter's argument decides what the JSON field is converted to, the getter's
        // result which add() is taken.
        std::function<void(Entity*, const JsonFields&)> read;
        std::function<void(const Entity*, const JsonMembers&)> write;
    };

    StoredProperties(std::initializer_list<Property> properties) : properties(properties) {}

    // The setter runs for a key that is missing too, so reading into an entity that is already
    // filled replaces these fields and doesn't merge them.
    void read(Entity* entity, const JsonFields& json) const {
        for (const Property& property : properties)
            property.read(entity, json);
    }
    void write(const Entity* entity, const JsonMembers& members) const {
        for (const Property& property : properties)
            property.write(entity, members);
    }

private:
    std::vector<Property> properties;
};

// What is not stored as it is stays out of this table: the end flag, the client configuration and
// the normalized value. A plain field needs just one line here to be read, written and copied.
const StoredProperties<ChallengeGoal> goalProperties{
    {"Id", &ChallengeGoal::getId, &ChallengeGoal::setId},
    {"RewardTypeId", &ChallengeGoal::getRewardTypeId, &ChallengeGoal::setRewardTypeId},
    {"Name", &ChallengeGoal::getName, &ChallengeGoal::setName},
    {"Title", &ChallengeGoal::getTitle, &ChallengeGoal::setTitle},
    {"ChallengeProfileId", &ChallengeGoal::getChallengeProfileId, &ChallengeGoal::setChallengeProfileId},
    {"GoalTypeId", &ChallengeGoal::getGoalTypeId, &ChallengeGoal::setGoalTypeId},
    {"GoalTypeName", &ChallengeGoal::getGoalTypeName, &ChallengeGoal::setGoalTypeName},
    {"GoalValue", &ChallengeGoal::getGoalValue, &ChallengeGoal::setGoalValue},
    {"RewardTypeName", &ChallengeGoal::getRewardTypeName, &ChallengeGoal::setRewardTypeName},
    {"Duration", &ChallengeGoal::getDuration, &ChallengeGoal::setDuration},
    {"ZoneIds", &ChallengeGoal::getZoneIds, &ChallengeGoal::setZoneIds},
    {"Progress", &ChallengeGoal::getProgress, &ChallengeGoal::setProgress},
    {"RewardValue", &ChallengeGoal::getRewardValue, &ChallengeGoal::setRewardValue},
    {"SecondsLeft", &ChallengeGoal::getSecondsLeft, &ChallengeGoal::setSecondsLeft},
    {"GoalRequiredBet", &ChallengeGoal::getGoalRequiredBet, &ChallengeGoal::setGoalRequiredBet}};

// This is all that a visual exchanges with JSON; its readFromJson() and writeToJson() add nothing.
// "Data" is itself a text with JSON inside and stays unparsed here.
const StoredProperties<ChallengeVisual> visualProperties{
    {"Id", &ChallengeVisual::getId, &ChallengeVisual::setId},
    {"VisualEventId", &ChallengeVisual::getVisualEventId, &ChallengeVisual::setVisualEventId},
    {"VisualEventName", &ChallengeVisual::getVisualEventName, &ChallengeVisual::setVisualEventName},
    {"VisualEventType", &ChallengeVisual::getVisualEventType, &ChallengeVisual::setVisualEventType},
    {"ChallengeProfileId", &ChallengeVisual::getChallengeProfileId, &ChallengeVisual::setChallengeProfileId},
    {"Path", &ChallengeVisual::getPath, &ChallengeVisual::setPath},
    {"VisualVersion", &ChallengeVisual::getVisualVersion, &ChallengeVisual::setVisualVersion},
    {"Data", &ChallengeVisual::getData, &ChallengeVisual::setData}};

// "IndicatorLargeDisplayMS" is missing here because it has a fallback of its own, which a table
// line can't express. Goals and visuals are lists of entities and are read apart as well.
const StoredProperties<ChallengeProfile> profileProperties{
    {"Id", &ChallengeProfile::getId, &ChallengeProfile::setId},
    {"RewardTypeId", &ChallengeProfile::getRewardTypeId, &ChallengeProfile::setRewardTypeId},
    {"Name", &ChallengeProfile::getName, &ChallengeProfile::setName},
    {"Title", &ChallengeProfile::getTitle, &ChallengeProfile::setTitle},
    {"Priority", &ChallengeProfile::getPriority, &ChallengeProfile::setPriority},
    {"FamilyId", &ChallengeProfile::getFamilyId, &ChallengeProfile::setFamilyId},
    {"IndicatorShowMS", &ChallengeProfile::getIndicatorShowMS, &ChallengeProfile::setIndicatorShowMS},
    {"IndicatorHideMS", &ChallengeProfile::getIndicatorHideMS, &ChallengeProfile::setIndicatorHideMS},
    {"IndicatorCompletionLabel", &ChallengeProfile::getIndicatorCompletionLabel,
     &ChallengeProfile::setIndicatorCompletionLabel},
    {"IndicatorMode", &ChallengeProfile::getIndicatorMode, &ChallengeProfile::setIndicatorMode},
    {"IndicatorVisualVersion", &ChallengeProfile::getIndicatorVisualVersion,
     &ChallengeProfile::setIndicatorVisualVersion},
    {"IndicatorPath", &ChallengeProfile::getIndicatorPath, &ChallengeProfile::setIndicatorPath},
    {"IndicatorPriority", &ChallengeProfile::getIndicatorPriority, &ChallengeProfile::setIndicatorPriority},
    {"Duration", &ChallengeProfile::getDuration, &ChallengeProfile::setDuration},
    {"ZoneIds", &ChallengeProfile::getZoneIds, &ChallengeProfile::setZoneIds},
    {"RewardTypeName", &ChallengeProfile::getRewardTypeName, &ChallengeProfile::setRewardTypeName},
    {"CurrentGoal", &ChallengeProfile::getCurrentGoal, &ChallengeProfile::setCurrentGoal},
    {"RewardValue", &ChallengeProfile::getRewardValue, &ChallengeProfile::setRewardValue},
    {"BaseTotalBet", &ChallengeProfile::getBaseTotalBet, &ChallengeProfile::setBaseTotalBet},
    {"SecondsLeft", &ChallengeProfile::getSecondsLeft, &ChallengeProfile::setSecondsLeft},
    {"SecondsLeftToNextOccurrence", &ChallengeProfile::getSecondsLeftToNextOccurrence,
     &ChallengeProfile::setSecondsLeftToNextOccurrence}};

}  // namespace

// ---- Goals

void ChallengeGoal::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    goalProperties.read(this, json);
    // Zone ids may come as an array, which the table has read by now, or as one text. The text is
    // tried when there is no array; writing produces an array, so a copy doesn't need this branch.
    if (!getZoneIds())
        if (const auto* ids = json.text("ZoneIds"))
            setZoneIds(StringUtils::stringToTagPath(ids));
    setEnded(json["IsEnded"]);
    setClientConfigurationString(json["ClientConfiguration"]);
    // Parsed from the text stored just before, so the order matters. The text is the source:
    // writeToJson() writes it alone, and a copy parses it anew.
    setClientConfiguration(JSONUtils::getJSONValueFromString(getClientConfigurationString()));
}

void ChallengeGoal::writeToJson(Dictionary* dictionary) const {
    const JsonMembers members(dictionary);
    goalProperties.write(this, members);
    members.add("ClientConfiguration", getClientConfigurationString());
    members.add("IsEnded", isEnded());
}

Object* ChallengeGoal::copyWithZone() const {
    auto* copy = throughJson(this);
    // The normalized value depends on the base bet of the profile, which the goal doesn't know, so
    // it isn't in the JSON and has to be handed over here.
    copy->setNormalizedGoalValue(getNormalizedGoalValue());
    return copy;
}

// Identity, not state: two goals with the same id and profile are equal even when progress, value
// or time left differ.
bool ChallengeGoal::isEqual(const Object* other) const {
    return sameIn(*this, other, &ChallengeGoal::getId, &ChallengeGoal::getChallengeProfileId);
}

// Tells the profile how to read the goal's value: when true, it is a multiple of the base bet, and
// ChallengeProfile::readFromJson() multiplies it out.
bool ChallengeGoal::isProgressByBaseBet() const {
    return AbstractJsonParser::getBool(engine::cast<Dictionary>(getClientConfiguration()), "IsProgressByBaseBet");
}

// ---- Kinds of rewards

void ChallengeRewardType::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    setId(json["Id"]);
    setRewardTypeString(json["Name"]);
    // Derived from the text set in the line above, which has to come first.
    setRewardType(RewardProtocolParser::parseRewardType(getRewardTypeString()));
}

bool ChallengeRewardType::isEqual(const Object* other) const {
    using Self = ChallengeRewardType;
    return sameIn(*this, other, &Self::getId, &Self::getRewardType, &Self::getRewardTypeString);
}

// ---- Visuals

void ChallengeVisual::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    visualProperties.read(this, json);
}

void ChallengeVisual::writeToJson(Dictionary* dictionary) const {
    const JsonMembers members(dictionary);
    visualProperties.write(this, members);
}

Object* ChallengeVisual::copyWithZone() const {
    return throughJson(this);
}

// The visual's data are not compared, so two visuals that differ in nothing else are equal.
bool ChallengeVisual::isEqual(const Object* other) const {
    using Self = ChallengeVisual;
    return sameIn(*this, other, &Self::getId, &Self::getVisualEventId, &Self::getVisualEventName,
                  &Self::getVisualEventType, &Self::getChallengeProfileId, &Self::getPath, &Self::getVisualVersion);
}

ChallengeVisualVersionType ChallengeVisual::getChallengeVisualVersionType() const {
    using Type = ChallengeVisualVersionType;
    // Places count from 0 and the enum's known values from 1, in the same order: "Welcome" has
    // place 0 and becomes 1, "Indicator" has place 6 and becomes 7. An unlisted word gives -1 and
    // so 0.
    const int place = named(getVisualEventType(),
                            {"Welcome", "Info", "Goal Completion", "Challenge Completion", "Goal Failed",
                             "Challenge Fail", "Indicator", "Next Occurrence"},
                            -1);
    return static_cast<Type>(place + 1);
}

// Null unless the visual is an indicator with data. The text is converted on each call, so a
// caller that needs several settings should keep the result.
Dictionary* ChallengeVisual::getIndicatorSettings() const {
    const bool isIndicator = getChallengeVisualVersionType() == ChallengeVisualVersionType::Indicator;
    return isIndicator && getData() ? StringUtils::convertJsonToDict(getData()) : nullptr;
}

bool ChallengeVisual::isIndicatorOfType(const char* type) const {
    const auto* name = AbstractJsonParser::getString(getIndicatorSettings(), "Type");
    // A visual without a type name matches nothing.
    return name && name->getText() == type;
}

float ChallengeVisual::getIdleRotationStartDelay() const {
    constexpr float usualDelay = 10;
    // The test is for the object and not for its number, so a delay of 0 isn't mistaken for a
    // missing one. The usual delay is also passed on as the fallback for the conversion.
    const auto* delay = AbstractJsonParser::getObject(getIndicatorSettings(), "IdleRotationStartDelay");
    return delay ? StringUtils::getFloat(delay, usualDelay) : usualDelay;
}

// ---- Challenges

void ChallengeProfile::readFromJson(const Dictionary* dictionary) {
    constexpr double usualLargeDisplay = 10000;
    const JsonFields json(dictionary);
    profileProperties.read(this, json);
    setIndicatorLargeDisplayMS(json("IndicatorLargeDisplayMS", usualLargeDisplay));
    setIndicatorEnabled(json["IndicatorEnable"]);
    setEnded(json["IsEnded"]);

    // The full list replaces the present goals, and a missing key leaves null. It has to be read
    // before "Goals", whose elements are matched against it by id; the other way round it would
    // overwrite their updates.
    setChallengeGoals(entitiesUnder<ChallengeGoal>(dictionary, "ChallengeGoals"));
    for (const auto* goal : leading<Dictionary>(json.array("Goals")))
        updateGoal(goal);
    // Unlike the goals, the visuals stay as they are when the JSON brings none.
    if (auto* visuals = entitiesUnder<ChallengeVisual>(dictionary, "ChallengeVisuals"))
        setChallengeVisuals(visuals);

    setClientConfigurationString(json["ClientConfiguration"]);
    setClientConfiguration(JSONUtils::getJSONValueFromString(getClientConfigurationString()));
    // Comes last, as it needs the final goals, their parsed configurations and the base bet. With
    // a goal value of 50 and a base bet of 200 the result is 10000 for a goal that counts by base
    // bet, and 50 for any other.
    for (auto* goal : leading<ChallengeGoal>(getChallengeGoals()))
        goal->setNormalizedGoalValue(goal->getGoalValue() * (goal->isProgressByBaseBet() ? getBaseTotalBet() : 1));
}

// Changes the goal with the same id, or appends a new one. With goals 7 and 9 present, JSON for 9
// updates that goal in place and JSON for 12 adds a third.
void ChallengeProfile::updateGoal(const Dictionary* json) {
    auto* changed = ChallengeGoal::create();
    changed->readFromJson(json);
    bool isKnown = false;
    for (auto* goal : leading<ChallengeGoal>(getChallengeGoals()))
        if (goal->getId() == changed->getId()) {
            // The goal object itself stays, so whoever holds a pointer to it sees the update. The
            // entity parsed above served just to find the id and is dropped.
            goal->updateWithJson(json);
            isKnown = true;
        }
    if (isKnown)
        return;
    // Without a full list there is no array yet to append to.
    if (!getChallengeGoals())
        setChallengeGoals(Array::create());
    getChallengeGoals()->addObject(changed);
}

void ChallengeProfile::writeToJson(Dictionary* dictionary) const {
    const JsonMembers members(dictionary);
    profileProperties.write(this, members);
    members.add("IndicatorLargeDisplayMS", getIndicatorLargeDisplayMS());
    members.add("IndicatorEnable", isIndicatorEnabled());
    members.add("IsEnded", isEnded());
    members.add("ClientConfiguration", getClientConfigurationString());
    // The cast avoids the overload for arrays, which would deeply copy a list that was built just
    // for this call. Updates from "Goals" are already part of the goals written here.
    members.add("ChallengeGoals", static_cast<Object*>(jsonOf<ChallengeGoal>(getChallengeGoals())));
    members.add("ChallengeVisuals", static_cast<Object*>(jsonOf<ChallengeVisual>(getChallengeVisuals())));
}

// The normalized values of the goals need no extra step here: readFromJson() works them out again
// from the base bet.
Object* ChallengeProfile::copyWithZone() const {
    return throughJson(this);
}

// Takes over the running state of the other profile: current goal, reward, base bet, times and
// end. The goals, visuals, texts and configuration remain those of this profile.
void ChallengeProfile::mergeActiveProfile(const ChallengeProfile* other) {
    if (!other)
        return;
    setCurrentGoal(other->getCurrentGoal());
    setRewardValue(other->getRewardValue());
    setBaseTotalBet(other->getBaseTotalBet());
    setSecondsLeft(other->getSecondsLeft());
    setSecondsLeftToNextOccurrence(other->getSecondsLeftToNextOccurrence());
    setEnded(other->isEnded());
}

bool ChallengeProfile::isChallengeDailyMissionConfig() const {
    return AbstractJsonParser::getBool(engine::cast<Dictionary>(getClientConfiguration()), "IsDailyMission");
}

bool ChallengeProfile::isNewChallengeMissionConfig() const {
    const auto* type = AbstractJsonParser::getString(engine::cast<Dictionary>(getClientConfiguration()), "MissionType");
    // A configuration without a mission type counts as not new.
    return type && type->getText() == "NewChallenge";
}

// ---- The catalogue

void ChallengeProfilesFull::readFromJson(const Dictionary* dictionary) {
    // A missing key leaves null and not an empty array; isEqual() tells the two apart.
    setChallengeProfiles(entitiesUnder<ChallengeProfile>(dictionary, "ChallengeProfiles"));
    setChallengeRewardTypes(entitiesUnder<ChallengeRewardType>(dictionary, "ChallengeRewardTypes"));
}

bool ChallengeProfilesFull::isEqual(const Object* other) const {
    const auto same = [](const Array* one, const Array* two) {
        // The comparison of pointers covers two nulls and a shared array. After it, a single null
        // means a difference, and the contents are compared when both arrays exist.
        return one == two || (one && two && one->isEqualToArray(two));
    };
    const auto* catalogue = engine::cast<const ChallengeProfilesFull>(other);
    return catalogue && same(getChallengeProfiles(), catalogue->getChallengeProfiles()) &&
           same(getChallengeRewardTypes(), catalogue->getChallengeRewardTypes());
}

}  // namespace Challenges::Model
