#pragma once

#include "Classes/Features/Campaigns/CampaignDataCache.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Utils/Objects/Lazy.h"

/// The campaign of the games bundle with the active player's progress. What follows from the progress is computed once
/// and kept until reset().
class CampaignDataCacheImpl : public CampaignDataCache {
public:
    /// Null stands for no campaign.
    static CampaignDataCacheImpl* create(CampaignDataManager* campaign);
    virtual bool init(CampaignDataManager* campaign);
    void reset();

    CampaignDataManager* getCampaignDataManager() const { return campaign; }
    /// Null without a player.
    CampaignData* getCampaignData() const;

    const std::vector<long long>& getRewards() const override;
    const std::vector<int>& getGoals() const override;
    RewardType getRewardType() const override;
    int getCurrentGoalIndex() const override;
    int getActionsCountToReachGoal() const override;
    long long getTotalProgress() const override;
    float getCurrentGoalRemainRatio() const override;
    float getCurrentGoalProgressInPercentage() const override { return (1 - getCurrentGoalRemainRatio()) * 100; }
    float getCurrentGoalRemainInPercentage() const override { return getCurrentGoalRemainRatio() * 100; }
    CampaignDataManager_GoalDisplayType getGoalDisplayPercentage() const override;
    bool hasUnfinishedGoals() const override;
    bool isCampaignPassed() const override;
    int getGoalValue(int index) const override;
    int getGoalWindow(int index) const override;
    double getRewardValue(int index) const override;
    CampaignCounter* getCampaignCounter() const override;
    engine::String* getCampaignName() const override;
    int getCampaignVersion() const override;
    engine::Dictionary* getCampaignClientConfigurations() const override { return clientConfigurations; }
    engine::Dictionary* _getCampaignClientConfiguration(const char* name) override;

    /// The name of the counter that the player's progress has.
    engine::String* getGoalType() const;
    /// Goals count bets, the progress counts the coins of them.
    bool isGoalTypeTotalBet() const;
    /// The player's progress as the server sent it, with the counters.
    engine::Dictionary* getCampaignDataDict() const;

private:
    int lazyCurrentGoalIndex() const;
    int lazyActionsCountToReachGoal() const;
    long long lazyTotalProgress() const;
    float lazyCurrentGoalRemainRatio() const;
    float remainRatioOfTotalBet(long long from, long long window) const;

    StrongPointer<CampaignDataManager> campaign;
    std::vector<long long> rewards;
    std::vector<int> goals;
    StrongPointer<engine::Dictionary> clientConfigurations = engine::Dictionary::create();

    LazyWrapper<int> currentGoalIndex;
    LazyWrapper<int> actionsCountToReachGoal;
    LazyWrapper<long long> totalProgress;
    LazyWrapper<float> currentGoalRemainRatio;
};
