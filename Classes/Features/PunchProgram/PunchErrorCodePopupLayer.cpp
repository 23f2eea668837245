/*
 * Tells the player of an error and offers to write a mail to the customer support. Both buttons
 * end in closeClicked, which dismisses the popup itself.
 */
#include "Classes/Features/PunchProgram/PunchErrorCodePopupLayer.h"

#include "Classes/Server/Social/MailComposerUtils.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"

using engine::String;

PunchErrorCodePopupLayer* PunchErrorCodePopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchErrorCodePopupLayer;
    return engine::created(popup, popup->init("PunchErrorCodePopup", PunchProgramPopupType::ErrorCode, delegate));
}

void PunchErrorCodePopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getStartButton(), &PunchErrorCodePopupLayer::startClicked);
}

// Replaces the inherited handling without calling it: the popup is simply dismissed, and no
// programme event is sent from here.
void PunchErrorCodePopupLayer::closeClicked(engine::Object*) {
    play("Press.wav");
    dismissSelf();
}

void PunchErrorCodePopupLayer::startClicked(engine::Object* sender) {
    MailComposerUtils::createEmailToCustomerSupport(String::create(TargetAppUtils::punchProgramErrorSubject),
                                                    String::create("PUNCH PROGRAM ERROR"));
    // Closing also plays the sound of the press, so this handler doesn't play one itself.
    closeClicked(sender);
}
