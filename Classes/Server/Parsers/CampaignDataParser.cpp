/*
 * Turns the JSON of campaigns into model objects: the player's progress in one, the campaign with
 * its goals, prizes and counter in the other. Members whose JSON name equals the model's go
 * through FILL, the rest are set by hand. A null dictionary gives null, and so does a missing
 * counter.
 */
#include "Classes/Server/Parsers/CampaignDataParser.h"

#include "Classes/Server/Parsers/JsonFields.h"
#include "Classes/Server/Parsers/RewardProtocolParser.h"

CampaignData* CampaignDataParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = CampaignData::create();
    FILL(data, json, CampaignVersion, CampaignVisits, CampaignBitMap, SecondsSinceCampaignStartTime)
    return data;
}

CampaignDataManager* CampaignDataManagerParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* campaign = CampaignDataManager::create();
    FILL(campaign, json, Name, PlatformBitmap, Goals, GoalType, Prizes, ZoneIds, SecondsLength)
    campaign->setPrizeTypeStr(json["PrizeType"]);
    // Kept twice: as the text that came, set above, and as the type that RewardProtocolParser
    // makes of it.
    campaign->setPrizeType(parsePrizeType(dictionary, "PrizeType"));
    campaign->setCounter(parseCounter(dictionary, "Counter"));
    campaign->setActive(json["IsActive"]);
    campaign->setGoalDisplayType(parseGoalDisplayType(dictionary, "GoalDisplayType"));
    return campaign;
}

// A campaign may come without a counter, so users of getCounter() must expect null.
CampaignCounter* CampaignDataManagerParser::parseCounter(const engine::Dictionary* dictionary, const char* key) {
    const auto* object = AbstractJsonParser::getDictionary(dictionary, key);
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* counter = CampaignCounter::create();
    FILL(counter, json, ResourcePath, CompletionText, AutoTickerShowIntervalMS, AutoTickerUnitDisplayMS,
         LargeTickerDisplayMS, VisualVersion, Sandbox)
    return counter;
}

RewardType CampaignDataManagerParser::parsePrizeType(const engine::Dictionary* json, const char* key) {
    return RewardProtocolParser::parseRewardType(json, key);
}

CampaignDataManager_GoalDisplayType CampaignDataManagerParser::parseGoalDisplayType(const engine::Dictionary* json,
                                                                                    const char* key) {
    // Only the names and a fallback are handed over, so the position of a name has to give the
    // value. Keep the list in the order of the enum.
    return named(AbstractJsonParser::getString(json, key), {"None", "Count", "Remain", "Percentage"},
                 CampaignDataManager_GoalDisplayType::Count);
}
