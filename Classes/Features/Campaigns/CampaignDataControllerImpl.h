/*
 * Declares a controller that stands between its sources of news, namely the player service, the
 * message relay and a clock, and a pool of listeners. It hears of players and messages only after
 * init(), and uninitialize() has to be called at the end because the clock is unhooked there and
 * not in the destructor.
 */
#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/Properties.h"

class CampaignDataCacheImpl;
class EventMessage;
class ServerAPIResult;

/// The one campaign of the games bundle: follows the player's progress, runs its time and keeps its messages.
class CampaignDataControllerImpl : public CampaignDataController,
                                   public ActivePlayerUpdateListener,
                                   public EventMessagesRelayListener {
public:
    SIMPLE_CREATE(CampaignDataControllerImpl)
    CampaignDataControllerImpl();
    // Defined in the source file, where the classes behind the strong pointers are complete; here
    // they are only declared.
    ~CampaignDataControllerImpl() override;
    virtual bool init();
    void uninitialize() override { dropTimer(); }

    void reset(ZuvPlayer* player) override;
    void addListener(CampaignDataControllerListener* listener) override { listeners.add(listener); }
    void removeListener(CampaignDataControllerListener* listener) override { listeners.remove(listener); }
    CampaignDataCache* getCampaignDataCache() override;
    void showInfoMessage(EventMessageShowReason reason) override;
    RealTimeClock* getTimer() const override { return timer; }
    // The same clock as getTimer(), so both are null when the campaign has no time.
    RealTimeClock* getNextOccurrenceTimer() const override { return timer; }
    bool shouldShowCounter() override;
    bool isCampaignAvailable() override;

    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;
    void onEventMessagesArrived(ZuvPlayer* player, engine::Array* messages) override;
    void onEventMessagesExpired(ZuvPlayer*, engine::Array*) override {}

private:
    CampaignDataCacheImpl* lazyCache();
    void dropTimer();
    void updateTimer(long long seconds);
    void onTimerTicked(double secondsLeft);
    void onTimerElapsed();
    void notifyListenersAbout_CampaignFinished();
    void cleanupMessages();
    EventMessage* getInfoMessage() const;
    /// The answer may bring new messages.
    void initializeChallenge(ServerAPIResult* result);

    InterfacedWeakPool<CampaignDataControllerListener> listeners;
    // Null until first asked for and after each reset(), so access goes through lazyCache().
    StrongPointer<CampaignDataCacheImpl> cache;
    StrongPointer<RealTimeClock> timer;
    // Null until a campaign's message arrives. The first one names the challenge to initialize at
    // the end, the last one is shown as the info.
    StrongPointer<engine::Array> messages;
    bool running = false;  // the listeners know of the campaign
};
