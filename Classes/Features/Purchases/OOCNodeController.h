#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Messages/EventMessage.h"

class OutOfCoinsLayer;

/// Lets a star with a countdown stand beside the menu while there is an offer with such an icon. The star leads to it.
class OOCNodeController : public engine::Object, public DynamicPopupObserver, public EventMessageObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(OOCNodeController)
    OOCNodeController();
    ~OOCNodeController() override;
    /// The star comes into `container`, beside the menu. Neither is held; false without one of them.
    virtual bool init(engine::Node* container, engine::Node* menuNode);

    /// The offer; null when there is none.
    EventMessage* getMessage();
    OutOfCoinsLayer* getOutOfCoinsLayer() const;
    void updateState();

    void onTimerStarted(EventMessage*, int) override { updateState(); }
    void onTimerTicked(EventMessage*, int) override { updateState(); }
    void onTimerReachedEnd(EventMessage*) override { updateState(); }
    void onMessageCached(EventMessage*) override { updateState(); }
    void onAllPendingMessagesDisplayed() override { updateState(); }
    void onMessageActivated(EventMessage*) override { updateState(); }

private:
    void dismissOOCLayer();
    void onOOCLayerClicked(engine::Object*);

    WeakPointer<engine::Node> container;
    WeakPointer<engine::Node> menuNode;
    WeakPointer<OutOfCoinsLayer> star;
    StrongPointer<EventMessage> message;
};
