#pragma once

#include "Classes/Features/Challenges/ChallengeExpirationTickerPopupLayer.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

class EventMessage;
class RealTimeClock;

/// Tells the player, beside the challenge's button in the lobby or the game, that the challenge's time is over. Once in
/// a run of the application.
class ChallengeExpirationPopupController : public engine::Object,
                                           public ChallengeExpirationTickerPopupDelegate,
                                           public IsRunningProtocol {
public:
    SIMPLE_CREATE(ChallengeExpirationPopupController)
    ChallengeExpirationPopupController();
    ~ChallengeExpirationPopupController() override;
    virtual bool init();

    /// Where the ticker will stand.
    void setBaseNode(engine::Node* node) { baseNode = node; }
    /// The message whose challenge it is about.
    void setMessage(EventMessage* message);

    void onChallengeTimerExpired() { show(); }
    void closeAction(ChallengeExpirationTickerPopupLayer*) override { hide(); }
    void show();
    void hide();
    void removeReminder();

    /// Null once it was shown.
    virtual ChallengeExpirationTickerPopupLayer* getChallengeExpirationTickerPopupLayer() const { return tickerLayer; }
    virtual void setChallengeExpirationTickerPopupLayer(ChallengeExpirationTickerPopupLayer* layer) {
        tickerLayer = layer;
    }

private:
    void hideInTime(float) { hide(); }
    void removeInTime(float) { removeReminder(); }
    void watch(RealTimeClock* clock);

    StrongPointer<ChallengeExpirationTickerPopupLayer> tickerLayer;
    WeakPointer<engine::Node> baseNode;
    WeakPointer<RealTimeClock> timer;  // the challenge's
    ScheduleMethodWrapper hiding;
    ScheduleMethodWrapper removal;
};
