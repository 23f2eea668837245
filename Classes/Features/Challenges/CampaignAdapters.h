/*
 * Declares the two adapters through which a challenge passes for a campaign: a cache that answers
 * questions about its figures, and a controller that hands out this cache and the clocks and
 * notifies listeners. The owner sets the challenge, resets the cache after every change and then
 * has the controller notify. The controller refers to cache, clocks and listeners weakly, so
 * others must keep them alive. Public getters return cached values, and the virtual lazy methods
 * behind them do the computing.
 */
#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Model/Player/ChallengeEntities.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Lazy.h"

/// Lets a challenge be shown by what shows campaigns: the counter, its popups and the mini games. Each goal is a turn.
namespace Challenges::CampaignAdapters {

/// A challenge's figures as those of a campaign. Most are computed once, until the next reset().
///
/// A figure is -1 when the challenge has no current goal.
class ChallengeDataCache : public CampaignDataCache {
public:
    SIMPLE_CREATE(ChallengeDataCache)
    virtual bool init() { return true; }
    // Needed after setChallenge() and also after the challenge was changed in place, as neither
    // clears the cached figures.
    void reset();

    virtual Model::ChallengeProfile* getChallenge() const { return challenge; }
    virtual void setChallenge(Model::ChallengeProfile* newChallenge) { challenge = newChallenge; }

    // The reference leads to the cached list; do not hold it across a reset().
    const std::vector<long long>& getRewards() const override {
        return lazyAssignmentFunc(rewards, this, &Self::lazyRewards);
    }
    // Running totals rather than the size of each goal; getGoalWindow() gives the size.
    const std::vector<int>& getGoals() const override { return lazyAssignmentFunc(goalValues, this, &Self::lazyGoals); }
    RewardType getRewardType() const override { return lazyAssignmentFunc(rewardType, this, &Self::lazyRewardType); }
    int getCurrentGoalIndex() const override {
        return lazyAssignmentFunc(currentGoalIndex, this, &Self::lazyCurrentGoalIndex);
    }
    int getActionsCountToReachGoal() const override {
        return lazyAssignmentFunc(actionsCountToReachGoal, this, &Self::lazyActionsCountToReachGoal);
    }
    long long getTotalProgress() const override {
        return lazyAssignmentFunc(totalProgress, this, &Self::lazyTotalProgress);
    }
    // A share of the goal from 0 to 1 as long as progress stays within it, with 1 for a goal not
    // yet begun.
    float getCurrentGoalRemainRatio() const override {
        return lazyAssignmentFunc(currentGoalRemainRatio, this, &Self::lazyCurrentGoalRemainRatio);
    }
    float getCurrentGoalProgressInPercentage() const override {
        return lazyAssignmentFunc(currentGoalProgressInPercentage, this, &Self::lazyCurrentGoalProgressInPercentage);
    }
    float getCurrentGoalRemainInPercentage() const override {
        return lazyAssignmentFunc(currentGoalRemainInPercentage, this, &Self::lazyCurrentGoalRemainInPercentage);
    }
    CampaignDataManager_GoalDisplayType getGoalDisplayPercentage() const override {
        return lazyAssignmentFunc(goalDisplayPercentage, this, &Self::lazyGoalDisplayPercentage);
    }

    // What computes them.

    virtual std::vector<long long> lazyRewards() const;
    // To change how a figure is computed, override these and not the getters, which keep the
    // caching.
    virtual std::vector<int> lazyGoals() const;
    virtual RewardType lazyRewardType() const;
    virtual int lazyCurrentGoalIndex() const;
    virtual int lazyActionsCountToReachGoal() const;
    virtual long long lazyTotalProgress() const;
    virtual float lazyCurrentGoalRemainRatio() const;
    // This one and the next work from getCurrentGoalRemainRatio(), so an override of the ratio
    // changes them too.
    virtual float lazyCurrentGoalProgressInPercentage() const;
    virtual float lazyCurrentGoalRemainInPercentage() const;
    virtual CampaignDataManager_GoalDisplayType lazyGoalDisplayPercentage() const;

    // This and the four methods after it are worked out on every call, so they follow changes to
    // the goals without a reset().
    bool hasUnfinishedGoals() const override;
    bool isCampaignPassed() const override;
    // Where the goal begins, that is, the sum of those before it; 0 for the first.
    int getGoalValue(int index) const override;
    int getGoalWindow(int index) const override;
    double getRewardValue(int index) const override;

    // Null when the challenge has no counter to show.
    CampaignCounter* getCampaignCounter() const override;
    virtual CampaignCounter* lazyCampaignCounter() const;
    engine::String* getCampaignName() const override;
    virtual engine::String* lazyCampaignName() const;
    /// The challenge's id.
    int getCampaignVersion() const override;
    // The same dictionary remains in use over a reset(), which empties it.
    engine::Dictionary* getCampaignClientConfigurations() const override;
    virtual engine::Dictionary* lazyCampaignClientConfigurations() const;
    /// A challenge has one configuration, whatever the name.
    engine::Dictionary* _getCampaignClientConfiguration(const char* name) override;

private:
    using Self = ChallengeDataCache;

    // Makes a new list on each call. The pointers in it are not owned and are good only while the
    // challenge keeps its goals.
    std::vector<Model::ChallengeGoal*> goals() const;
    Model::ChallengeGoal* goalAt(int index) const;
    // Null without a current goal, because goalAt() rejects the index -1.
    Model::ChallengeGoal* currentGoal() const { return goalAt(getCurrentGoalIndex()); }

    // Shared with the owner, who updates it in place; the pointer stays the same when the content
    // changes.
    StrongPointer<Model::ChallengeProfile> challenge;
    // Every figure cached here has to be forgotten in reset(); one left out would outlive the
    // update that made it wrong.
    LazyWrapper<std::vector<long long>> rewards;
    LazyWrapper<std::vector<int>> goalValues;
    LazyWrapper<RewardType> rewardType;
    LazyWrapper<int> currentGoalIndex;
    LazyWrapper<int> actionsCountToReachGoal;
    LazyWrapper<long long> totalProgress;
    LazyWrapper<float> currentGoalRemainRatio;
    LazyWrapper<float> currentGoalProgressInPercentage;
    LazyWrapper<float> currentGoalRemainInPercentage;
    LazyWrapper<CampaignDataManager_GoalDisplayType> goalDisplayPercentage;
    // The strong pointer inside keeps the created counter alive between calls.
    LazyWrapper<StrongPointer<CampaignCounter>> campaignCounter;
    LazyWrapper<StrongPointer<engine::String>> campaignName;
    LazyWrapper<StrongPointer<engine::Dictionary>> clientConfigurations;
};

/// Passes on what becomes of a challenge; whoever owns the challenge decides it.
class PuppetCampaignController : public CampaignDataController {
public:
    CREATE_WITH_INIT_ARGUMENTS(PuppetCampaignController)
    virtual bool init(ChallengeDataCache* cache);

    /// Has no meaning for a challenge.
    void reset(ZuvPlayer* player) override;
    // Listeners are held weakly, so adding one does not keep it alive.
    void addListener(CampaignDataControllerListener* listener) override { listeners.add(listener); }
    void removeListener(CampaignDataControllerListener* listener) override { listeners.remove(listener); }
    // May be null, since the cache belongs to someone else.
    CampaignDataCache* getCampaignDataCache() override { return dataCache; }
    void showInfoMessage(EventMessageShowReason reason) override;
    RealTimeClock* getTimer() const override;
    RealTimeClock* getNextOccurrenceTimer() const override;
    bool shouldShowCounter() override;
    // Tells only whether the cache still exists; a challenge that has ended counts as available.
    bool isCampaignAvailable() override { return dataCache; }

    // The clocks are the owner's.

    void setTimer(RealTimeClock* clock);
    void setNextOccurrenceTimer(RealTimeClock* clock);

    // Call these only once the cache is up to date, for listeners may read it at once.
    void notifyListenersAbout_DataUpdated();
    void notifyListenersAbout_TimerTicked(double secondsLeft);
    void notifyListenersAbout_TimerElapsed();
    void notifyListenersAbout_CampaignFinished();

private:
    // Weak, because the owner holds the cache, the clocks and this controller together.
    WeakPointer<ChallengeDataCache> dataCache;
    WeakPointer<RealTimeClock> timer;
    WeakPointer<RealTimeClock> nextOccurrenceTimer;
    InterfacedWeakPool<CampaignDataControllerListener> listeners;
};

}  // namespace Challenges::CampaignAdapters
