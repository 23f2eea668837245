#pragma once

#include "Classes/Model/Messages/CampaignData.h"
#include "Engine/Forward.h"

/// The player's progress in the current campaign.
class CampaignDataParser {
public:
    static CampaignData* parse(const engine::Dictionary* json);
};

/// What the campaign is about.
class CampaignDataManagerParser {
public:
    static CampaignDataManager* parse(const engine::Dictionary* json);
    static CampaignCounter* parseCounter(const engine::Dictionary* json, const char* key);
    static RewardType parsePrizeType(const engine::Dictionary* json, const char* key);
    /// Count, unless the text says otherwise.
    static CampaignDataManager_GoalDisplayType parseGoalDisplayType(const engine::Dictionary* json, const char* key);
};
