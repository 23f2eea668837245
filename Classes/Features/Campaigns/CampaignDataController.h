#pragma once

#include "Classes/Features/Campaigns/CampaignDataCache.h"

class RealTimeClock;
class ZuvPlayer;

enum class EventMessageShowReason;

class CampaignDataControllerListener {
public:
    virtual ~CampaignDataControllerListener() = default;
    virtual void onCampaignDataUpdated(CampaignDataCache* cache) = 0;
    virtual void onCampaignFinished() = 0;
    virtual void onCampaignTimerTicked(double secondsLeft) = 0;
    virtual void onCampaignTimerElapsed(CampaignDataCache*) {}
};

/// A campaign, or a challenge that is shown as one.
class CampaignDataController : public engine::Object {
public:
    /// Begins anew with what the server says now.
    virtual void reset(ZuvPlayer* player) = 0;
    virtual void addListener(CampaignDataControllerListener* listener) = 0;
    virtual void removeListener(CampaignDataControllerListener* listener) = 0;

    virtual CampaignDataCache* getCampaignDataCache() = 0;
    virtual void showInfoMessage(EventMessageShowReason reason) = 0;
    /// Until its end; null when it has none.
    virtual RealTimeClock* getTimer() const = 0;
    /// Until it comes again.
    virtual RealTimeClock* getNextOccurrenceTimer() const = 0;
    /// Whether the present screen may have the counter.
    virtual bool shouldShowCounter() = 0;
    virtual bool isCampaignAvailable() = 0;
};
