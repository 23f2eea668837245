#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Challenges/ChallengeEntities.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Lazy.h"

/// Lets a challenge be shown by what shows campaigns: the counter, its popups and the mini games. Each goal is a turn.
namespace Challenges::CampaignAdapters {

/// `LAZY_FIGURE(int, TotalProgress)` declares getTotalProgress(), which lazyTotalProgress() computes.
#define LAZY_FIGURE(Type, Name)                                                         \
    Type get##Name() const override {                                                   \
        return lazyAssignmentFunc(figure##Name, this, &ChallengeDataCache::lazy##Name); \
    }                                                                                   \
    virtual std::remove_cvref_t<Type> lazy##Name() const;                               \
                                                                                        \
private:                                                                                \
    LazyWrapper<std::remove_cvref_t<Type>> figure##Name;                                \
                                                                                        \
public:

/// A challenge's figures as those of a campaign. Most are computed once, until the next reset().
///
/// A figure is -1 when the challenge has no current goal.
class ChallengeDataCache : public CampaignDataCache {
public:
    SIMPLE_CREATE(ChallengeDataCache)
    virtual bool init() { return true; }
    void reset();

    virtual Model::ChallengeProfile* getChallenge() const { return challenge; }
    virtual void setChallenge(Model::ChallengeProfile* newChallenge) { challenge = newChallenge; }

    LAZY_FIGURE(const std::vector<long long>&, Rewards)
    LAZY_FIGURE(const std::vector<int>&, Goals)
    LAZY_FIGURE(RewardType, RewardType)
    LAZY_FIGURE(int, CurrentGoalIndex)
    LAZY_FIGURE(int, ActionsCountToReachGoal)
    LAZY_FIGURE(long long, TotalProgress)
    LAZY_FIGURE(float, CurrentGoalRemainRatio)
    LAZY_FIGURE(float, CurrentGoalProgressInPercentage)
    LAZY_FIGURE(float, CurrentGoalRemainInPercentage)
    LAZY_FIGURE(CampaignDataManager_GoalDisplayType, GoalDisplayPercentage)

    bool hasUnfinishedGoals() const override;
    bool isCampaignPassed() const override;
    int getGoalValue(int index) const override;
    int getGoalWindow(int index) const override;
    double getRewardValue(int index) const override;

    CampaignCounter* getCampaignCounter() const override;
    virtual CampaignCounter* lazyCampaignCounter() const;
    engine::String* getCampaignName() const override;
    virtual engine::String* lazyCampaignName() const;
    /// The challenge's id.
    int getCampaignVersion() const override;
    engine::Dictionary* getCampaignClientConfigurations() const override;
    virtual engine::Dictionary* lazyCampaignClientConfigurations() const;
    /// A challenge has one configuration, whatever the name.
    engine::Dictionary* _getCampaignClientConfiguration(const char* name) override;

private:
    std::vector<Model::ChallengeGoal*> goals() const;
    Model::ChallengeGoal* goalAt(int index) const;
    Model::ChallengeGoal* currentGoal() const { return goalAt(getCurrentGoalIndex()); }

    StrongPointer<Model::ChallengeProfile> challenge;
    LazyWrapper<StrongPointer<CampaignCounter>> campaignCounter;
    LazyWrapper<StrongPointer<engine::String>> campaignName;
    LazyWrapper<StrongPointer<engine::Dictionary>> clientConfigurations;
};

#undef LAZY_FIGURE

/// Passes on what becomes of a challenge; whoever owns the challenge decides it.
class PuppetCampaignController : public CampaignDataController {
public:
    CREATE_WITH_INIT_ARGUMENTS(PuppetCampaignController)
    virtual bool init(ChallengeDataCache* cache);

    /// Has no meaning for a challenge.
    void reset(ZuvPlayer* player) override;
    void addListener(CampaignDataControllerListener* listener) override { listeners.add(listener); }
    void removeListener(CampaignDataControllerListener* listener) override { listeners.remove(listener); }
    CampaignDataCache* getCampaignDataCache() override { return dataCache; }
    void showInfoMessage(EventMessageShowReason reason) override;
    RealTimeClock* getTimer() const override;
    RealTimeClock* getNextOccurrenceTimer() const override;
    bool shouldShowCounter() override;
    bool isCampaignAvailable() override { return dataCache; }

    // The clocks are the owner's.

    void setTimer(RealTimeClock* clock);
    void setNextOccurrenceTimer(RealTimeClock* clock);

    void notifyListenersAbout_DataUpdated();
    void notifyListenersAbout_TimerTicked(double secondsLeft);
    void notifyListenersAbout_TimerElapsed();
    void notifyListenersAbout_CampaignFinished();

private:
    WeakPointer<ChallengeDataCache> dataCache;
    WeakPointer<RealTimeClock> timer;
    WeakPointer<RealTimeClock> nextOccurrenceTimer;
    InterfacedWeakPool<CampaignDataControllerListener> listeners;
};

}  // namespace Challenges::CampaignAdapters
