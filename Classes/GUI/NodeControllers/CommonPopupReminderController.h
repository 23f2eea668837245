#pragma once

#include "Classes/Model/EventMessage.h"
#include "Engine/Nodes/Node.h"

/// Shows a reminder of the punch programme in a bubble over the lobby's bar.
class CommonPopupReminderController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(CommonPopupReminderController)
    virtual bool init(engine::Node* node);

    engine::Node* getInAppReminder() const { return inAppReminder; }
    void updateMessage(EventMessage* newMessage) { message = newMessage; }
    void show();

private:
    WeakPointer<engine::Node> inAppReminder;
    StrongPointer<EventMessage> message;
};
