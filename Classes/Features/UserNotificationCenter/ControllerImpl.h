#pragma once

#include "Classes/Features/UserNotificationCenter/ConfirmationBubbleController.h"
#include "Classes/Features/UserNotificationCenter/Controller.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"

class EventMessage;

namespace UserNotificationCenter {

struct Dialogue;

/// Asks whether the player likes the game, and then for a rating or for what is wrong. It does so once for each message
/// of the server that wants it.
class ControllerImpl : public Controller, public ConfirmationBubbleDelegate, public EventMessagesRelayListener {
public:
    ControllerImpl();
    ~ControllerImpl() override;
    bool init() override;

    int getNotificationsCount() const override { return isRateUsNotificationActive() ? 1 : 0; }
    void addListener(Listener* listener) override { listeners.add(listener); }
    void removeListener(Listener* listener) override { listeners.remove(listener); }
    void presentNextNotification(engine::Point place) override;
    void onNotificationsIndicatorShown() override;

    void onConfirmationBubbleAcceptClicked(engine::String* name) override;
    void onConfirmationBubbleRejectClicked(engine::String* name) override;
    void onConfirmationBubbleDismissed(engine::String* name) override;

    void onEventMessagesArrived(ZuvPlayer* player, engine::Array* messages) override;
    void onEventMessagesExpired(ZuvPlayer*, engine::Array*) override {}

private:
    enum class DialogueEvent { Show, Accept, Reject, Close };

    bool isRateUsNotificationActive() const { return forced || (funnelMessage && !finished); }
    void onForceRateUsNotificationUpdated(bool force);
    void notifyNotificationsCountUpdated();
    void presentFixedDialogue(const Dialogue& dialogue);
    void onDialogueResponse(const engine::String* name, DialogueEvent event);
    void onRateUsFunnelFinished();
    static void trackDialogueEvent(const Dialogue& dialogue, DialogueEvent event);

    InterfacedWeakPool<Listener> listeners;
    StrongPointer<EventMessage> funnelMessage;
    bool forced = false;    // by a developer
    bool finished = false;  // the message has been dealt with
};

}  // namespace UserNotificationCenter
