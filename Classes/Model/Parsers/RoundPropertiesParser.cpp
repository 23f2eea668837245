/*
 * Builds the description of how reels move from one JSON object. parse splits it into anticipation
 * pay rules and a list of reels; a reel gathers its fast stop, its anticipation and a dictionary
 * of modes, and a mode reads its own bounce, rise and top speed. The public readers take the
 * enclosing object and look up their member themselves, so a reel or a mode is passed down whole.
 * Missing pay rules, reels or modes give null, while the parts held by value are filled even when
 * their object is missing. Respin parameters are read separately, through a property table.
 */
#include "Classes/Model/Parsers/RoundPropertiesParser.h"

#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

/// Numbers and numeric texts, up to the first null; -1 for anything else.
std::vector<int> parseIndexes(const Array* array) {
    std::vector<int> indexes;
    for (unsigned index = 0; array && index < array->count(); ++index) {
        auto* element = array->objectAtIndex(index);
        // A null ends the list and isn't skipped: [0, 2, null, 4] gives {0, 2}. Other unusable
        // entries keep their place: [0, "x", 2] gives {0, -1, 2}.
        if (engine::cast<engine::CCNull>(element))
            break;
        indexes.push_back(StringUtils::getInt(element, -1));
    }
    return indexes;
}

/// An array that is there but empty stands for no reel.
std::vector<int> parseReels(const Array* array) {
    // Keeps two cases apart: a missing array gives an empty vector, an empty one gives {-1}. [1,
    // 2] gives {1, 2}.
    return array && array->isEmpty() ? std::vector{-1} : parseIndexes(array);
}

AnticipationPayrule* parsePayrule(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* payrule = AnticipationPayrule::create();
    payrule->setSequentialOnly(json["SequentialOnly"]);
    payrule->setLimitedToPaylines(json["LimitedToPaylines"]);
    payrule->setAnticipationThreshold(json["AnticipationThreshold"]);
    payrule->setAnticipationThresholdDependsOnTriggeredByReels(json["AnticipationThresholdDependsOnTriggeredByReels"]);
    payrule->setAvailableOnReels(parseIndexes(json.array("AvailableOnReels")));
    const auto* names = json.array("PayRules");
    auto* payRules = Array::create();
    // There is no count check: the loop relies on at giving null past the end. It also stops at
    // the first entry that isn't a string, so ["A", 5, "B"] keeps just "A".
    for (unsigned index = 0; names && names->at<String>(index); ++index)
        payRules->addObject(names->objectAtIndex(index));
    // A rule without names gets null and not an empty array, so its users must test for null.
    payrule->setPayRules(payRules->isEmpty() ? nullptr : payRules);
    return payrule;
}

RoundModeProperties* parseMode(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* mode = RoundModeProperties::create();
    mode->setAngle(json["Angle"]);
    mode->setStartDelay(json["StartDelay"]);
    mode->setDecelerationDuration(json["DecelerationDuration"]);
    mode->setAccelerationDuration(json["AccelerationDuration"]);
    // The mode itself is passed, since the reader looks up "Bounce" on its own; "Rise" has the
    // same shape under another key.
    mode->setBounce(RoundPropertiesParser::parseBounceProperties(dictionary));
    mode->setRise(RoundPropertiesParser::parseBounceProperties(dictionary, "Rise"));
    mode->setMax(RoundPropertiesParser::parseMaxSpeedProperties(dictionary));
    // Absent means allowed: a mode has to say false to switch anticipation off.
    mode->setCanHaveAnticipation(json("CanHaveAnticipation", true));
    // The blur times fall back to 0, unlike the fields above that name no default.
    mode->setIconBlurFadeInDelay(json("IconBlurFadeInDelay", 0));
    mode->setIconBlurFadeOutDelay(json("IconBlurFadeOutDelay", 0));
    mode->setIconBlurFadeInDuration(json("IconBlurFadeInDuration", 0));
    mode->setIconBlurFadeOutDuration(json("IconBlurFadeOutDuration", 0));
    return mode;
}

ReelRoundProperties* parseReel(const Dictionary* json) {
    auto* reel = ReelRoundProperties::create();
    reel->setFastStop(RoundPropertiesParser::parseFastStopProperties(json));
    reel->setAnticipation(RoundPropertiesParser::parseAnticipationProperties(json));
    reel->setModes(RoundPropertiesParser::parseReelRoundModes(json));
    return reel;
}

/// A dictionary with what `make` gives for each object, under the same names; null for null.
template <class Make>
Dictionary* dictionaryOf(const Dictionary* json, Make make) {
    if (!json)
        return nullptr;
    auto* entities = Dictionary::create();
    // An entry that isn't an object reaches make as null and still gets its name in the result, so
    // make has to cope with a null dictionary.
    for (const auto& entry : *json)
        entities->setObject(make(engine::cast<Dictionary>(entry.value)), entry.key);
    return entities;
}

}  // namespace

RoundProperties* RoundPropertiesParser::parse(const Dictionary* json) {
    if (!json)
        return nullptr;
    auto* properties = RoundProperties::create();
    properties->setAnticipationPayrules(parseAnticipationPayrules(json));
    properties->setReels(parseReelRoundProperties(json));
    return properties;
}

Dictionary* RoundPropertiesParser::parseAnticipationPayrules(const Dictionary* json) {
    return dictionaryOf(getDictionary(json, "AnticipationPayrules"), parsePayrule);
}

Array* RoundPropertiesParser::parseReelRoundProperties(const Dictionary* json) {
    const auto* reels = getArray(json, "Reels");
    // Null stands for a missing list, which keeps it apart from an empty one.
    return reels ? listOf(leadingObjects(reels), parseReel) : nullptr;
}

Dictionary* RoundPropertiesParser::parseReelRoundModes(const Dictionary* json) {
    return dictionaryOf(getDictionary(json, "Mode"), parseMode);
}

FastStopProperties RoundPropertiesParser::parseFastStopProperties(const Dictionary* dictionary) {
    const auto* object = getDictionary(dictionary, "FastStop");
    // Without a "FastStop" member the fields are still read, over a null object; the bounce and
    // top speed readers return early instead.
    const JsonFields json(object);
    // Filled by position, so this order must match FastStopProperties; two swapped numbers would
    // still compile.
    return {parseBounceProperties(object), json["DelayAfterResponse"], json["DecelerationDuration"],
            json["IconBlurFadeOutDelay"], json["IconBlurFadeOutDuration"]};
}

AnticipationProperties RoundPropertiesParser::parseAnticipationProperties(const Dictionary* dictionary) {
    const auto* object = getDictionary(dictionary, "Anticipation");
    const JsonFields json(object);
    // The dependencies are looked up inside the anticipation object, not beside it.
    return {json["Speed"], json["DelayAfterResponse"], json["TransitionDuration"], json["Duration"],
            parseAnticipationDependencies(object)};
}

AnticipationDependencies RoundPropertiesParser::parseAnticipationDependencies(const Dictionary* dictionary) {
    const JsonFields json(getDictionary(dictionary, "Dependencies"));
    return {json["DelayPerDependency"], json["DurationPerDependency"], parseReels(json.array("DelayedByReels")),
            parseReels(json.array("TriggeredByReels"))};
}

MaxSpeedProperties RoundPropertiesParser::parseMaxSpeedProperties(const Dictionary* dictionary) {
    const auto* object = getDictionary(dictionary, "Max");
    const JsonFields json(object);
    // An absent "Max" gives the struct's own defaults, not the fallbacks of absent fields.
    if (!object)
        return {};
    return {json["MinimumDuration"], json["Speed"], json["DelayAfterResponse"]};
}

BounceProperties RoundPropertiesParser::parseBounceProperties(const Dictionary* dictionary, const char* key) {
    const auto* object = getDictionary(dictionary, key);
    const JsonFields json(object);
    if (!object)
        return {};
    return {json["Action"], json["Height"], json["Rate"], json["Duration"]};
}

// This table is the whole reading of a respin: parse creates the object and fills it, so a member
// that isn't listed here is ignored.
static const JsonProperties<RespinParameters> respinParametersProperties{
    {"Rounds", &RespinParameters::setRounds},
    {"TriggerType", &RespinParameters::setTriggerType},
    {"Order", &RespinParameters::setOrder},
    {"AddRounds", &RespinParameters::setAddRounds},
    {"DisableWins", &RespinParameters::setDisableWins},
    {"WinningSequence", &RespinParameters::setWinningSequence},
    {"TriggerIcon", &RespinParameters::setTriggerIcon},
    {"StatsName", &RespinParameters::setStatsName},
    {"StrictNumbersOfTriggerIcon", &RespinParameters::setStrictNumbersOfTriggerIcon},
    {"RespinScatterReelsLotteryTypeIds", &RespinParameters::setRespinScatterReelsLotteryTypeIds},
    {"RespinReelsLotteryTypeIds", &RespinParameters::setRespinReelsLotteryTypeIds},
    {"StickyIconNames", &RespinParameters::setStickyIconNames},
    {"IdenticalIconReelsIndexes", &RespinParameters::setIdenticalIconReelsIndexes},
    {"WinningIcons", &RespinParameters::setWinningIcons}};

RespinParameters* RespinPropertiesParser::parse(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* parameters = RespinParameters::create();
    respinParametersProperties.fill(parameters, json);
    return parameters;
}
