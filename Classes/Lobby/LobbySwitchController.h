#pragma once

#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Base/Array.h"
#include "Engine/Nodes/Node.h"

class ActiveElementController;
class ChamgableStateActiveElement;

/// One place of the lobby's bar that several elements share: it turns like a card from one to the next.
///
/// Those take part whose buttons are enabled. Nothing shows before setEnabled(true).
class LobbySwitchController : public engine::Object, public ActivePlayerUpdateListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(LobbySwitchController)
    LobbySwitchController();
    ~LobbySwitchController() override;
    /// The node that turns, and the elements' controllers below it.
    virtual bool init(engine::Node* node, engine::Array* elementControllers);

    void addActiveElementController(ActiveElementController* controller);
    void exchangeController(ActiveElementController* old, ActiveElementController* replacement);
    /// Shows when nobody takes part.
    void setDefaultController(ActiveElementController* controller);

    virtual bool isEnabled() const { return enabled; }
    virtual void setEnabled(bool enable);
    /// Stands still for so long, and turns again at once for 0.
    virtual void ignoreRotationForTime(double seconds);
    void allowRotation() { rotationPaused = false; }

    virtual engine::Node* getSwitchNode() const { return switchNode; }
    virtual void setSwitchNode(engine::Node* node) { switchNode = node; }

    /// Looks again who takes part.
    virtual void updateState();
    void updateUI();
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { update(); }

private:
    using engine::Object::update;
    void update();
    void start();
    void swipe(float);
    /// The next face, or the next element.
    void updatePunchSwipe();
    engine::Action* callUpdatePunchSwipe();
    ActiveElementController* currentController() const;
    ChamgableStateActiveElement* currentWithTwoFaces() const;

    bool rotationPaused = false;
    bool enabled = false;
    unsigned rotationCounter = 0;
    bool waitingForStateChange = false;
    StrongPointer<engine::Array> controllers;
    StrongPointer<engine::Array> activeControllers;
    StrongPointer<ActiveElementController> defaultController;
    WeakPointer<engine::Node> switchNode;
    WeakTimer swipeTimer{this, &LobbySwitchController::swipe};
};
