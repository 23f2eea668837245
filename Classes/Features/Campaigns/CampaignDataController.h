#pragma once

#include "Engine/Base/Object.h"

class CampaignCounter;
class RealTimeClock;

enum class EventMessageShowReason;

/// What is known of a campaign and of the player's progress in it.
class CampaignDataCache : public engine::Object {
public:
    /// Null for a campaign without one.
    virtual CampaignCounter* getCampaignCounter() const = 0;
};

/// A campaign, or a challenge that is shown as one.
class CampaignDataController : public engine::Object {
public:
    virtual CampaignDataCache* getCampaignDataCache() = 0;
    virtual void showInfoMessage(EventMessageShowReason reason) = 0;
    /// Until its end; null when it has none.
    virtual RealTimeClock* getTimer() const = 0;
    /// Until it comes again.
    virtual RealTimeClock* getNextOccurrenceTimer() const = 0;
    virtual bool isCampaignAvailable() = 0;
};
