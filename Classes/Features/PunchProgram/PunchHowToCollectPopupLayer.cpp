/*
 * Explains how punches are earned and leads on to the purchase. Building the popup already marks
 * the welcome as done for the session, whatever the player does next.
 */
#include "Classes/Features/PunchProgram/PunchHowToCollectPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"

using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event_Name;

PunchHowToCollectPopupLayer* PunchHowToCollectPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchHowToCollectPopupLayer;
    return engine::created(popup, popup->init("PunchHowToCollectPopup", PunchProgramPopupType::HowToCollect, delegate));
}

void PunchHowToCollectPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getStartButton(), &PunchHowToCollectPopupLayer::startClicked);
    track(Tracking_Event_Name::Info, Tracking_Action::Show);
    // Cleared on showing and not on a press, so that closing the popup counts as having seen it.
    locator()->getCurrentSessionDataService()->setPunchProgramWelcome(false);
}

void PunchHowToCollectPopupLayer::startClicked(engine::Object*) {
    play("Punches_CTA.wav");
    track(Tracking_Event_Name::Info, Tracking_Action::Click);
    // Nothing is awaited after this event, so the button needn't be disabled and there is no
    // failure to undo.
    handleNonPausingEvent(PunchProgramPopupEvent::PurchaseNowClicked);
}
