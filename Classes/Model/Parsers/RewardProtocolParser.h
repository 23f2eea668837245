#pragma once

#include "Classes/Model/RewardProtocol.h"
#include "Engine/Forward.h"

/// The reward that a server object grants: a coupon, a prize, a gift.
class RewardProtocolParser {
public:
    static RewardType parseRewardType(const engine::String* name) {
        return RewardProtocol::getRewardTypeFromString(name);
    }
    static RewardType parseRewardType(const engine::Dictionary* json, const char* key);
    static void parseRewardProtocol(const engine::Dictionary* json, RewardProtocol* reward);
};
