/*
 * Plays the opening and closing of the VIP status popups. showAll starts the content and its
 * moving parts together, while leave plays a last timeline and lets a timer call closeAction.
 */
#include "Classes/Features/VIPStatus/NPEStatusPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"

NPEStatusPopupLayer::NPEStatusPopupLayer(const char* layout, const char* section)
    : NPEPopupLayer(layout, section), PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

void NPEStatusPopupLayer::onEnter() {
    NPEPopupLayer::onEnter();
    // Returning to the stage must not play the opening again.
    if (!isBackOnStage())
        runAnimations();
}

void NPEStatusPopupLayer::willBeRemovedFropPopupQueue() {
    NPEPopupLayer::willBeRemovedFropPopupQueue();
    // Who opened it may be gone, or isn't told since the whole screen changes.
    locator()->getCurrentSessionDataService()->setOnVIPPopup(false);
}

void NPEStatusPopupLayer::runAnimations() {
    run({getFrameCCB(), getVIPCCB(), getCollectCCB(), getOwnAnimation()}, "show");
}

void NPEStatusPopupLayer::showAll() {
    run(getContentLayer(), "show");
    runAnimations();
}

void NPEStatusPopupLayer::leave(engine::Object* button, const char* timeline) {
    // Without this a second press would schedule another closing.
    disable(button);
    run(getContentLayer(), timeline);
    // The interval comes from the derived popup and has to cover the timeline, or the popup
    // vanishes in the middle of it.
    scheduleOnce(&NPEStatusPopupLayer::closeLater, getDismissInterval());
}
