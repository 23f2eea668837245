#pragma once

#include "Engine/Forward.h"

class CampaignCounter;
class CampaignDataCache;
class CampaignDataController;
class EventMessage;
class EventMessageData;
class RealTimeClock;

/// Screens have room for one counter: the campaign's, else that of a challenge. Null answers mean that there is none.
class CampaignUtils {
public:
    // ---- The counter

    static CampaignDataController* getCounterCampaignController();
    static CampaignCounter* getActiveCounter();
    static CampaignDataCache* getCounterDataCache();
    static RealTimeClock* getCounterTimer();
    static void showInfoMessageForCounter();
    static bool isCounterAllowedOnCurrentScene();

    // ---- Messages; those of a challenge lead to it, all others to the campaign

    static CampaignDataCache* getDataCacheForMessage(const EventMessage* message);
    static RealTimeClock* getTimerForMessage(const EventMessage* message);
    static RealTimeClock* getNextOccurrenceTimerForMessage(const EventMessage* message);
    /// Whether what the message belongs to is over.
    static bool isInvalidCampaignMessage(const EventMessageData* data);
    /// False when the banner belongs to neither.
    static bool attemptCampaignBannerClick(const EventMessageData* data);
    static int getTurnIndex(const EventMessageData* data);
    /// The name of the configuration.
    static engine::String* getCampaignClientConfiguration(const EventMessageData* data);
};
