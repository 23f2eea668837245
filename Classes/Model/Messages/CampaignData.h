#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/RewardProtocol.h"

/// How far the player is in the campaigns.
class CampaignData : public GameEntity {
public:
    SIMPLE_CREATE(CampaignData)

    ENTITY_VALUE(int, CampaignVersion, 0)
    ENTITY_VALUE(int, CampaignBitMap, 0)  // bit set of the campaigns the player takes part in
    ENTITY_VALUE(int, CampaignVisits, 0)
    ENTITY_VALUE(long long, SecondsSinceCampaignStartTime, 0)
};

/// How a campaign's counter looks and behaves.
class CampaignCounter : public GameEntity {
public:
    SIMPLE_CREATE(CampaignCounter)

    PLAIN_OBJECT(engine::String, ResourcePath)            // where the counter's visuals are found
    PLAIN_OBJECT(engine::String, CompletionText)          // text shown when the goal is reached
    ENTITY_VALUE(long long, AutoTickerShowIntervalMS, 0)  // milliseconds between automatic tickers
    ENTITY_VALUE(long long, AutoTickerUnitDisplayMS, 0)
    ENTITY_VALUE(long long, LargeTickerDisplayMS, 0)
    ENTITY_VALUE(int, VisualVersion, 0)
    ENTITY_FLAG(Sandbox, false)
};

enum class CampaignDataManager_GoalDisplayType { None, Count, Remain, Percentage };

/// What a campaign is about.
class CampaignDataManager : public GameEntity {
public:
    SIMPLE_CREATE(CampaignDataManager)

    PLAIN_OBJECT(engine::String, Name)
    ENTITY_VALUE(int, PlatformBitmap, 0)  // platforms the campaign runs on
    PLAIN_OBJECT(engine::Array, Goals)
    PLAIN_OBJECT(engine::String, GoalType)
    PLAIN_OBJECT(engine::Array, Prizes)
    PLAIN_OBJECT(engine::String, PrizeTypeStr)
    ENTITY_VALUE(RewardType, PrizeType, RewardType::Unknown)
    PLAIN_OBJECT(CampaignCounter, Counter)
    ENTITY_VALUE(long long, SecondsLength, 0)
    ENTITY_FLAG(Active, false)
    PLAIN_OBJECT(engine::Array, ZoneIds)
    // how the goal is shown: "None" 0, "Count" 1, "Remain" 2, "Percentage" 3; a missing or unknown name gives 1
    ENTITY_VALUE(CampaignDataManager_GoalDisplayType, GoalDisplayType, CampaignDataManager_GoalDisplayType::Count)
};
