/*
 * Fills the reward part of an object that the caller has already created, instead of creating one.
 */
#include "Classes/Model/Parsers/RewardProtocolParser.h"

#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Base/Assertion.h"

RewardType RewardProtocolParser::parseRewardType(const engine::Dictionary* json, const char* key) {
    return parseRewardType(AbstractJsonParser::getString(json, key));
}

void RewardProtocolParser::parseRewardProtocol(const engine::Dictionary* dictionary, RewardProtocol* reward) {
    // A null argument is reported, and nothing is written.
    if (!dictionary)
        return REPORT_ASSERTION("json may not be NULL");
    if (!reward)
        return REPORT_ASSERTION("refRewardProtocol may not be NULL");
    const JsonFields json(dictionary);
    reward->setRewardTypeString(json["RewardType"]);
    // One member is stored twice: above as the server's text, here as the enum value looked up
    // from it.
    reward->setRewardType(parseRewardType(dictionary, "RewardType"));
    reward->setRewardValue(json("RewardValue", 0));
    reward->setActualRewardValue(json("ActualRewardValue", 0));
}
