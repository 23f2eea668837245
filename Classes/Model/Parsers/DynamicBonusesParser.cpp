/*
 * Reads timed bonuses and their configurations from JSON arrays, with listOf applying a function
 * for one dictionary to the array. The dates of a bonus come as text, which parseDate turns into
 * milliseconds, and its creation time is taken from the clock.
 */
#include "Classes/Model/Parsers/DynamicBonusesParser.h"

#include <cstdlib>
#include <optional>

#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Math/Truncated.h"

/// The milliseconds of "/Date(1500000000000)/".
static std::optional<double> parseDate(const engine::String* text) {
    // Cuts 6 characters from the front and 2 from the end, so the 21 characters of the example
    // leave 13 digits. Null gives no value. Text under 8 characters gives 0 before the unsigned
    // subtraction could wrap round, and strtod gives 0 when no number leads the rest.
    constexpr std::size_t before = 6, after = 2;
    if (!text)
        return {};
    if (text->length() < before + after)
        return 0;
    return std::strtod(text->getText().substr(before, text->length() - before - after).c_str(), nullptr);
}

static DynamicBonus* parseBonus(const engine::Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* bonus = DynamicBonus::create();
    bonus->setKey(json["Key"]);
    bonus->setTotalSpins(json["TotalSpins"]);
    bonus->setSequenceCounter(json["SequenceCounter"]);
    bonus->setIsEligible(json["IsEligible"]);
    bonus->setIsLateCollect(json["IsLateCollect"]);
    bonus->setSecondsLeftForNextCollection(json["SecondsLeftForNextCollection"]);
    // This key and the two date keys below are part of the format as spelled; another spelling
    // would look for another field.
    bonus->setMultiplier(json["Multiplyer"]);
    // An absent date leaves the field as create made it, while a text too short to hold one sets
    // it to 0.
    if (const auto time = parseDate(json.text("LastColectedTime")))
        bonus->setLastColectedTime(static_cast<float>(*time));
    if (const auto time = parseDate(json.text("LastEligiblTime")))
        bonus->setLastEligiblTime(engine::truncated(*time));
    bonus->setPrecalculatedValue(static_cast<int>(json["PrecalculatedValue"]));
    bonus->setLastWinValue(static_cast<int>(json["LastWinValue"]));
    // Not from the data: parsing the same text later gives a later time.
    bonus->setMessageCreationTime(static_cast<double>(TimeUtils::getCurrentEpochTimestamp()));
    return bonus;
}

engine::Array* DynamicBonusesParser::parse(const engine::Array* bonuses) {
    return listOf(bonuses, parseBonus);
}

engine::Array* DynamicBonusConfigurationParser::parse(const engine::Array* configurations) {
    return listOf(configurations, [](const engine::Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* configuration = DynamicBonusConfiguration::create();
        configuration->setKey(json["Key"]);
        configuration->setMultipliers(json["Multipliers"]);
        configuration->setExtraMinutesBuffer(json["ExtraMinutesBuffer"]);
        configuration->setIsActive(json["IsActive"]);
        configuration->setIsCycleMultiplier(json["isCycleMultiplier"]);
        return configuration;
    });
}
