/*
 * Takes a reminder bubble through its life. updateMessage() builds it and show() brings it up and
 * starts the `hiding` timer; hide() then starts `removal`, which ends in removeReminder().
 * updateMessage() has to come first, because show() does nothing without a ticker.
 */
#include "Classes/Features/PunchProgram/CommonPopupReminderController.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Director/Director.h"

using Reminder = CommonPopupReminderController;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;

static PunchProgramController* punches() {
    return locator()->getControllers()->getPunchProgramController();
}

bool Reminder::init(engine::Node* node) {
    inAppReminder = node;
    return node != nullptr;
}

// Types 5 and 6 are tracked as combo, 7 and 8 as collection, and any other number falls back to
// card.
static Tracking_Event kindOf(int reminderType) {
    return reminderType == 5 || reminderType == 6   ? Tracking_Event::ComboReminder
           : reminderType == 7 || reminderType == 8 ? Tracking_Event::CollectionReminder
                                                    : Tracking_Event::CardReminder;
}

// Without a node the place is relative to the window: 1000 by 500 gives the point (330, 100).
engine::Point Reminder::getPlace() const {
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    return inAppReminder ? inAppReminder->convertToWorldSpace({0, 0})
                         : engine::Point{0.33f * window.width, 0.2f * window.height};
}

void Reminder::updateMessage(const EventMessage* message) {
    constexpr int aboveTheScene = 15002;
    // A message without data leaves the kind of the previous one in place for tracking.
    if (message && message->getData())
        trackingKind = kindOf(message->getData()->getProgressReminderType());
    // Comes before the lobby check, so a call outside the lobby still clears the old bubble. It
    // also stops both timers, which would otherwise act on the new one.
    removeReminder();
    if (!TopSceneLayerUtils::getLobbySceneWhenCurrent())
        return;
    ticker = PunchTickerPopupLayer::create(this);
    if (!ticker)
        return;
    TopSceneLayerUtils::getLobbyOrGameScene()->addChild(ticker, aboveTheScene);
    ticker->setPosition(getPlace());
    const bool isPhone = locator()->getDeviceTypeRulePolicy()->isPhone();
    ticker->setScale(NodeUtils::deviceScaleFactor() * (isPhone ? 1.3f : 1.1f));
    ticker->updateUI(message);
}

void Reminder::show() {
    if (!ticker)
        return;
    ticker->show();
    const auto* message = punches()->getProgessRemindersMessage();
    // The time comes from the controller's message, not from the one given to updateMessage(). It
    // is rounded down, so 7.9 gives 7 seconds; without data it is 5.
    hiding.scheduleOnce(message && message->getData() ? std::floor(message->getData()->getDurationSeconds()) : 5);
    track(Tracking_Action::Show);
}

void Reminder::hide() {
    hiding.unschedule();
    // The ticker's own hide() returns the delay, and the bubble stays in the scene until that has
    // passed.
    if (ticker)
        removal.scheduleOnce(ticker->hide());
}

void Reminder::removeReminder() {
    hiding.unschedule();
    removal.unschedule();
    if (ticker)
        ticker->removeFromParent();
    ticker = nullptr;
}

void Reminder::viewAction(PunchTickerPopupLayer*) {
    hide();
    track(Tracking_Action::Click);
    punches()->showPunchCardPopup();
}

void Reminder::track(Tracking_Action action) const {
    PunchProgramTracking::trackPunchEvent(Tracking_Event_Name::ViewCard, action);
    PunchProgramTracking::trackPunchEvent(Tracking_Event_Name::Reminder, action, trackingKind);
}
