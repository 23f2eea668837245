#pragma once

#include <vector>

#include "Classes/Model/CampaignData.h"

class CampaignDataCache;
class RealTimeClock;
class ZuvPlayer;

enum class EventMessageShowReason;

/// Hears how a campaign goes on.
class CampaignDataControllerListener {
public:
    virtual ~CampaignDataControllerListener() = default;
    virtual void onCampaignDataUpdated(CampaignDataCache* cache) = 0;
    virtual void onCampaignFinished() = 0;
    virtual void onCampaignTimerTicked(double secondsLeft) = 0;
    virtual void onCampaignTimerElapsed(CampaignDataCache*) {}
};

/// What is known of a campaign and of the player's progress in it.
class CampaignDataCache : public engine::Object {
public:
    virtual const std::vector<long long>& getRewards() const = 0;
    /// Where each goal is reached, on one scale of progress.
    virtual const std::vector<int>& getGoals() const = 0;
    virtual RewardType getRewardType() const = 0;
    virtual int getCurrentGoalIndex() const = 0;
    virtual int getActionsCountToReachGoal() const = 0;
    virtual long long getTotalProgress() const = 0;
    /// From 0 to 1.
    virtual float getCurrentGoalRemainRatio() const = 0;
    virtual float getCurrentGoalProgressInPercentage() const = 0;
    virtual float getCurrentGoalRemainInPercentage() const = 0;
    virtual CampaignDataManager_GoalDisplayType getGoalDisplayPercentage() const = 0;
    virtual bool hasUnfinishedGoals() const = 0;
    virtual bool isCampaignPassed() const = 0;
    virtual int getGoalValue(int index) const = 0;
    /// How far the goal is from the one before.
    virtual int getGoalWindow(int index) const = 0;
    virtual double getRewardValue(int index) const = 0;
    /// Null for a campaign without one.
    virtual CampaignCounter* getCampaignCounter() const = 0;
    virtual engine::String* getCampaignName() const = 0;
    virtual int getCampaignVersion() const = 0;
    /// The configurations that were parsed so far, by name.
    virtual engine::Dictionary* getCampaignClientConfigurations() const = 0;
    /// As the server sent it, or null.
    virtual engine::Dictionary* _getCampaignClientConfiguration(const char* name) = 0;
};

/// A campaign, or a challenge that is shown as one.
class CampaignDataController : public engine::Object {
public:
    virtual void reset(ZuvPlayer* player) = 0;
    virtual void addListener(CampaignDataControllerListener* listener) = 0;
    virtual void removeListener(CampaignDataControllerListener* listener) = 0;
    virtual CampaignDataCache* getCampaignDataCache() = 0;
    virtual void showInfoMessage(EventMessageShowReason reason) = 0;
    /// Until its end; null when it has none.
    virtual RealTimeClock* getTimer() const = 0;
    /// Until it comes again.
    virtual RealTimeClock* getNextOccurrenceTimer() const = 0;
    virtual bool shouldShowCounter() = 0;
    virtual bool isCampaignAvailable() = 0;
};
