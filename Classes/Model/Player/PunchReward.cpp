/*
 * Reads a prize from JSON and works out the amount and the unit to show for it. The kind arrives
 * twice, as a number and as a name: amount and unit follow the kind found by name, while the
 * number is kept beside it and decoded only on request.
 */
#include "Classes/Model/Player/PunchReward.h"

#include "Classes/Model/Parsers/LoginParser.h"

void PunchReward::readFromJson(const engine::Dictionary* json) {
    using Parser = AbstractJsonParser;
    setRewardTypeID(Parser::getInt(json, "Type"));
    setRewardTypeString(Parser::getString(json, "TypeName"));
    // Needs the name stored just above; the number from "Type" plays no part here.
    setRewardType(RewardProtocol::getRewardTypeFromString(getRewardTypeString()));
    setAmount(Parser::getDouble(json, "Amount"));
    setDuration(static_cast<float>(Parser::getDouble(json, "Duration")));
    setPendingRequest(LoginParser::parsePendingRequest(Parser::getDictionary(json, "PendingRequest")));
}

long long PunchReward::getTotalReward() const {
    return RewardProtocol(getRewardType(), getAmount()).getTotalRewardValue(false);
}

engine::String* PunchReward::displayString() const {
    const auto unit = [this] {
        switch (getRewardType()) {
            case RewardType::Credits:
            case RewardType::CreditsByRank:
            case RewardType::CreditsByFormula:
            case RewardType::CreditsByRankSecondary:
                return "COINS";
            case RewardType::FreeSpins:
                return "FREE SPINS";
            case RewardType::LevelUp:
                return "LEVEL UP";
            default:
                return "";
        }
    };
    return engine::String::create(unit());
}

RewardType PunchReward::getRewardTypeById() const {
    using enum RewardType;
    // The server's number is the index, so the order must stay: 1 gives Credits, 9 FreeSpins, 14
    // LoyaltyPoints. Gaps such as 3 and numbers outside 0 to 14 give Unknown.
    static constexpr ::RewardType types[] = {
        Unknown, Credits,       CreditsByRank,          Unknown,      Unknown,
        LevelUp, PremiumTokens, PremiumTokensByRank,    Punches,      FreeSpins,
        Unknown, Unknown,       CreditsByRankSecondary, CreditsPlain, LoyaltyPoints};
    const int id = getRewardTypeID();
    return id >= 0 && id < static_cast<int>(std::size(types)) ? types[id] : Unknown;
}
