#pragma once

#include <vector>

#include "Classes/Features/Campaigns/CampaignClientConfiguration.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Engine/Base/Dictionary.h"

/// What a campaign is about and how far the player is in it. Goals have values that add up: one spans what lies between
/// the value before it and its own. An index without a goal or reward gives 0.
class CampaignDataCache : public engine::Object {
public:
    virtual const std::vector<long long>& getRewards() const = 0;
    virtual const std::vector<int>& getGoals() const = 0;
    virtual RewardType getRewardType() const = 0;

    virtual int getCurrentGoalIndex() const = 0;
    virtual int getActionsCountToReachGoal() const = 0;
    virtual long long getTotalProgress() const = 0;
    /// From 1 down to 0.
    virtual float getCurrentGoalRemainRatio() const = 0;
    virtual float getCurrentGoalProgressInPercentage() const = 0;
    virtual float getCurrentGoalRemainInPercentage() const = 0;
    virtual CampaignDataManager_GoalDisplayType getGoalDisplayPercentage() const = 0;
    virtual bool hasUnfinishedGoals() const = 0;
    virtual bool isCampaignPassed() const = 0;

    virtual int getGoalValue(int index) const = 0;
    virtual int getGoalWindow(int index) const = 0;
    /// What the player gets.
    virtual double getRewardValue(int index) const = 0;

    /// These are null for a campaign without one.
    virtual CampaignCounter* getCampaignCounter() const = 0;
    virtual engine::String* getCampaignName() const = 0;
    virtual int getCampaignVersion() const = 0;

    /// Those that were read already, by their names.
    virtual engine::Dictionary* getCampaignClientConfigurations() const = 0;
    virtual engine::Dictionary* _getCampaignClientConfiguration(const char* name) = 0;

    /// The turns of the campaign's game; null when the server has fixed none under that name.
    template <class TurnData, class ClientConfig>
    auto* getCampaignClientConfiguration(const char* name) {
        using Wrapper = CCCopyValueWrapper<CampaignClientConfiguration::Flow<TurnData, ClientConfig>>;
        if (auto* known = getCampaignClientConfigurations()->get<Wrapper>(name))
            return known;
        auto* flow = CampaignClientConfiguration::read<TurnData, ClientConfig>(_getCampaignClientConfiguration(name));
        if (flow)
            getCampaignClientConfigurations()->setObject(flow, name);
        return flow;
    }
};
