/*
 * Fits mission summaries into the game's flow of events. Summaries are asked for when the UI is
 * activated or when the game requests them, and a request is answered with the finished event,
 * either at once or after the last popup has closed. Two flags, one for the UI and one for an open
 * request, decide together whether the lock is held.
 */
#include "Classes/Features/BoosterMultiplier/GamePopupsListener.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"

namespace BoosterMultiplier::Logic {

static Controller* controller() {
    return locator()->getControllers()->getBoosterMultiplierController();
}

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

static void popupsAreDone() {
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS_FINISHED);
}

GamePopupsListener* GamePopupsListener::create() {
    auto* listener = new GamePopupsListener;
    return engine::created(listener, listener->init());
}

bool GamePopupsListener::init() {
    controller()->addListener(this);
    GameEventsDispatcher::sharedInstance()->addCallbackForEvents(
        DELEGATE(this, onGameEvent), engine::Array::create({events()->ACTIVATE_UI, events()->DEACTIVATE_UI,
                                                            events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS}));
    return true;
}

void GamePopupsListener::uninitialize() {
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, onGameEvent));
}

// The lock is held only while the UI is deactivated and no request is open: a request has to let
// its summaries through even then.
void GamePopupsListener::updateLock() {
    if (uiDeactivated && !handlingPopups)
        acquireLock();
    else
        releaseLock();
}

void GamePopupsListener::onGameEvent(const GameEvent* event) {
    const bool isRequest = event == events()->BOOSTER_MULTIPLIER_HANDLE_POPUPS;
    // With nothing pending, the answer goes out at once, and the flags and the lock stay as they
    // are.
    if (isRequest && !controller()->hasPendingPopups(Summary))
        return popupsAreDone();
    if (isRequest)
        handlingPopups = true;
    else
        uiDeactivated = event == events()->DEACTIVATE_UI;
    updateLock();
    if (!uiDeactivated || isRequest)
        controller()->showPopupsIfAvailable(Summary);
}

void GamePopupsListener::onAllPopupsShown(PopupType type) {
    // Summaries shown without a request, such as after the UI was activated, end here and send no
    // event.
    if (!(type & Summary) || !handlingPopups)
        return;
    // Cleared before updateLock, which takes the lock again if the UI is still deactivated.
    handlingPopups = false;
    updateLock();
    popupsAreDone();
}

}  // namespace BoosterMultiplier::Logic
