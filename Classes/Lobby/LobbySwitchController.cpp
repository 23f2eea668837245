/*
 * Rotates several elements through one node. A timer calls swipe, which schedules either a change
 * of face on the current element or a flip to the next one; both end in updatePunchSwipe. Who
 * takes part is worked out anew in updateState, and updateUI then shows the one that
 * rotationCounter picks. Both do nothing until the controller is enabled.
 */
#include "Classes/Lobby/LobbySwitchController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/GUI/NodeControllers/ChamgableStateActiveElement.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using namespace engine;

static constexpr float turnDelay = 3;  // from the timer's run to the next face

static void show(ActiveElementController* controller, bool visible) {
    controller->setEnabled(visible);
    controller->setVisible(visible);
}

// Defined here, where the element controllers' headers are included; the class's own header only
// declares the type that a strong pointer member holds.
LobbySwitchController::LobbySwitchController() = default;
LobbySwitchController::~LobbySwitchController() = default;

bool LobbySwitchController::init(Node* node, Array* elementControllers) {
    switchNode = node;
    controllers = Array::create();
    // Copied into an array of its own, so that adding and exchanging later leaves the caller's
    // array alone.
    controllers->addObjectsFromArray(elementControllers);
    activeControllers = Array::create();
    for (auto* controller : controllers->all<ActiveElementController>())
        show(controller, false);
    locator()->getActivePlayerService()->addListener(this);
    start();
    return true;
}

void LobbySwitchController::start() {
    static constexpr float period = 6;
    static constexpr double firstDelay = 2;
    // Runs come at 2, 8, 14 seconds and so on. A turn takes 3 + 0.2 + 0.2 = 3.4 seconds, so it is
    // over before the next run.
    swipeTimer.start(period, Scheduler::forever, firstDelay);
}

// ---- Who takes part

void LobbySwitchController::setEnabled(bool enable) {
    enabled = enable;
    // When disabling, both updates return early, and what is on show stays there.
    update();
}

void LobbySwitchController::addActiveElementController(ActiveElementController* controller) {
    controllers->addObject(controller);
    update();
}

void LobbySwitchController::exchangeController(ActiveElementController* old, ActiveElementController* replacement) {
    if (old && replacement) {
        controllers->removeObject(old);
        controllers->addObject(replacement);
    }
    update();
}

void LobbySwitchController::setDefaultController(ActiveElementController* controller) {
    defaultController = controller;
}

void LobbySwitchController::update() {
    updateState();
    updateUI();
}

void LobbySwitchController::updateState() {
    if (!enabled)
        return;
    activeControllers->removeAllObjects();
    for (auto* controller : controllers->all<ActiveElementController>())
        if (controller->isEnabled())
            activeControllers->addObject(controller);
    if (activeControllers->isEmpty())
        activeControllers->addObject(defaultController);
}

ActiveElementController* LobbySwitchController::currentController() const {
    const unsigned count = activeControllers->count();
    // The counter only grows, and the remainder fits it to the present list: 5 gives index 2 among
    // three elements, and index 1 once there are two.
    return count > 0 ? activeControllers->at<ActiveElementController>(rotationCounter % count) : nullptr;
}

ChamgableStateActiveElement* LobbySwitchController::currentWithTwoFaces() const {
    return dynamic_cast<ChamgableStateActiveElement*>(currentController());
}

void LobbySwitchController::updateUI() {
    if (!enabled)
        return;
    for (auto* controller : controllers->all<ActiveElementController>())
        show(controller, false);
    // An element with two faces begins with its default one each time the display is refreshed.
    if (auto* element = currentWithTwoFaces())
        element->defaultState();
    if (auto* current = currentController())
        show(current, true);
}

// ---- Turning

Action* LobbySwitchController::callUpdatePunchSwipe() {
    // The action belongs to the node and may outlive this controller, hence the weak pointer.
    return CallClosure::create([weak = WeakPointer<LobbySwitchController>(this)] {
        if (weak)
            weak->updatePunchSwipe();
    });
}

void LobbySwitchController::swipe(float) {
    static constexpr float flipDuration = 0.2f;
    if (rotationPaused || !switchNode)
        return;
    updateState();
    // An element with two faces takes two runs: the first changes its face after 3 seconds, the
    // second clears the flag and flips to the next element.
    if (!waitingForStateChange && currentWithTwoFaces()) {
        switchNode->runDelayedAction(callUpdatePunchSwipe(), turnDelay);
        waitingForStateChange = true;
        return;
    }
    waitingForStateChange = false;
    // With nobody to turn to there is no flip, but a lone element with two faces goes back to its
    // default one here.
    if (activeControllers->count() < 2 || !enabled)
        return updateUI();
    // The elements are swapped when the width is 0, where the change can't be seen.
    switchNode->runAction(Sequence::create({DelayTime::create(turnDelay), ScaleTo::create(flipDuration, {0, 1}),
                                            callUpdatePunchSwipe(), ScaleTo::create(flipDuration, {1, 1})}));
}

void LobbySwitchController::updatePunchSwipe() {
    // The flag is read now, not when the call was scheduled. That works because the delay of 3
    // seconds is shorter than the timer's 6.
    if (auto* element = waitingForStateChange ? currentWithTwoFaces() : nullptr)
        return element->changeState();
    ++rotationCounter;
    update();
}

void LobbySwitchController::ignoreRotationForTime(double seconds) {
    if (seconds <= 0 || !switchNode)
        return allowRotation();
    rotationPaused = true;
    // This also drops the end of an earlier pause, so the new time replaces the old one. A flip
    // may have been cut off halfway, so the scale is put back to 1. The timer itself runs on, and
    // swipe ignores it while paused.
    switchNode->stopAllActions();
    switchNode->setScale(1);
    switchNode->runDelayedAction(CallClosure::create([weak = WeakPointer<LobbySwitchController>(this)] {
                                     if (weak)
                                         weak->allowRotation();
                                 }),
                                 static_cast<float>(seconds));
}
