/*
 * Builds the campaign objects from JSON, the player's visits and version in one parser, the goals,
 * prizes and counter in the other. Both answer a null dictionary with null. The helpers for the
 * counter and the enumerations take the parent dictionary and a key, so they look up their value
 * themselves.
 */
#include "Classes/Model/Parsers/CampaignDataParser.h"

#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Utils/Text/JsonFields.h"

CampaignData* CampaignDataParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = CampaignData::create();
    data->setCampaignVersion(json["CampaignVersion"]);
    data->setCampaignVisits(json["CampaignVisits"]);
    data->setCampaignBitMap(json["CampaignBitMap"]);
    data->setSecondsSinceCampaignStartTime(json["SecondsSinceCampaignStartTime"]);
    return data;
}

CampaignDataManager* CampaignDataManagerParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* campaign = CampaignDataManager::create();
    campaign->setName(json["Name"]);
    campaign->setPlatformBitmap(json["PlatformBitmap"]);
    campaign->setGoals(json["Goals"]);
    campaign->setGoalType(json["GoalType"]);
    campaign->setPrizes(json["Prizes"]);
    campaign->setZoneIds(json["ZoneIds"]);
    campaign->setSecondsLength(json["SecondsLength"]);
    // The prize type is stored twice, as the text that came and as the RewardType derived from it,
    // so the original text stays at hand.
    campaign->setPrizeTypeStr(json["PrizeType"]);
    campaign->setPrizeType(parsePrizeType(dictionary, "PrizeType"));
    campaign->setCounter(parseCounter(dictionary, "Counter"));
    campaign->setActive(json["IsActive"]);
    campaign->setGoalDisplayType(parseGoalDisplayType(dictionary, "GoalDisplayType"));
    return campaign;
}

// Null when no dictionary is found under the key, so a campaign without a counter gets null and
// not an empty one.
CampaignCounter* CampaignDataManagerParser::parseCounter(const engine::Dictionary* dictionary, const char* key) {
    const auto* object = AbstractJsonParser::getDictionary(dictionary, key);
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* counter = CampaignCounter::create();
    counter->setResourcePath(json["ResourcePath"]);
    counter->setCompletionText(json["CompletionText"]);
    counter->setAutoTickerShowIntervalMS(json["AutoTickerShowIntervalMS"]);
    counter->setAutoTickerUnitDisplayMS(json["AutoTickerUnitDisplayMS"]);
    counter->setLargeTickerDisplayMS(json["LargeTickerDisplayMS"]);
    counter->setVisualVersion(json["VisualVersion"]);
    counter->setSandbox(json["Sandbox"]);
    return counter;
}

// Leaves the names to RewardProtocolParser, which EventMessagesParser asks too, so a prize type is
// read the same way in both.
RewardType CampaignDataManagerParser::parsePrizeType(const engine::Dictionary* json, const char* key) {
    return RewardProtocolParser::parseRewardType(json, key);
}

CampaignDataManager_GoalDisplayType CampaignDataManagerParser::parseGoalDisplayType(const engine::Dictionary* json,
                                                                                    const char* key) {
    // The names are passed without their enumerators, so their order carries the meaning: add or
    // move one only together with the enumeration.
    return named(AbstractJsonParser::getString(json, key), {"None", "Count", "Remain", "Percentage"},
                 CampaignDataManager_GoalDisplayType::Count);
}
