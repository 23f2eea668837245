/*
 * Fills a prize from a JSON dictionary, keeping its type as a number, as text and as an enum
 * value.
 */
#include "Classes/Features/PunchProgram/PunchReward.h"

#include "Classes/Services/RemoteEngine/Parsers/LoginParser.h"

void PunchReward::readFromJson(const engine::Dictionary* json) {
    using Parser = AbstractJsonParser;
    setRewardTypeID(Parser::getInt(json, "Type"));
    setRewardTypeString(Parser::getString(json, "TypeName"));
    // Reads the string that was set just above, so the order of these two lines matters.
    setRewardType(RewardProtocol::getRewardTypeFromString(getRewardTypeString()));
    setAmount(Parser::getDouble(json, "Amount"));
    setDuration(static_cast<float>(Parser::getDouble(json, "Duration")));
    setPendingRequest(LoginParser::parsePendingRequest(Parser::getDictionary(json, "PendingRequest")));
}
