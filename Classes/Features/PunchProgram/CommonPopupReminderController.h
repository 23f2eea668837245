#pragma once

#include "Classes/Features/PunchProgram/PunchProgramTracking.h"
#include "Classes/Features/PunchProgram/PunchTickerPopupLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"

/// Shows the reminders of the punch programme in a bubble over the lobby's bar.
class CommonPopupReminderController : public engine::Object, public PunchTickerPopupDelegate, public IsRunningProtocol {
public:
    CREATE_WITH_INIT_ARGUMENTS(CommonPopupReminderController)
    ~CommonPopupReminderController() override { removeReminder(); }
    /// The bubble comes up at the node.
    virtual bool init(engine::Node* node);

    /// Makes a bubble for the message, in place of the last one; only over the lobby.
    void updateMessage(const EventMessage* message);
    /// For as long as the punch programme's message says.
    void show();
    void hide();
    void removeReminder();

    void closeAction(PunchTickerPopupLayer*) override { hide(); }
    void viewAction(PunchTickerPopupLayer* ticker) override;

    engine::Node* getInAppReminder() const { return inAppReminder; }
    void setInAppReminder(engine::Node* node) { inAppReminder = node; }
    PunchTickerPopupLayer* getPunchTickerPopupLayer() const { return ticker; }
    void setPunchTickerPopupLayer(PunchTickerPopupLayer* newTicker) { ticker = newTicker; }

private:
    engine::Point getPlace() const;
    void track(PunchProgramTracking::Tracking_Action action) const;
    void hideInTime(float) { hide(); }
    void removeInTime(float) { removeReminder(); }

    WeakPointer<engine::Node> inAppReminder;
    WeakPointer<PunchTickerPopupLayer> ticker;
    PunchProgramTracking::Tracking_Event trackingKind{};
    ScheduleMethodWrapper hiding{this, &CommonPopupReminderController::hideInTime};
    ScheduleMethodWrapper removal{this, &CommonPopupReminderController::removeInTime};
};
