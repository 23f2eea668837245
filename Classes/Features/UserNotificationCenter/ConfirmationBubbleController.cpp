/*
 * Fills a two-button question from the configuration and passes the player's answer to a delegate,
 * along with the dialogue's name. init stores that name first, because the texts are looked up
 * under it when the GUI is built. A press travels from the button to the delegate and then
 * dismisses the bubble; a bubble that leaves the queue without a press is reported as dismissed.
 */
#include "Classes/Features/UserNotificationCenter/ConfirmationBubbleController.h"

#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Engine/Base/Log.h"

namespace UserNotificationCenter {

bool ConfirmationBubbleController::init(engine::String* name, ConfirmationBubbleDelegate* newDelegate) {
    // The name is both the key of the texts and what the delegate gets back, so a bubble without
    // one is refused.
    if (!name)
        return REPORT_ASSERTION("dialogueName may not be NULL!"), false;
    dialogueName = name;
    delegate = newDelegate;
    return init();
}

std::string ConfirmationBubbleController::getText(const char* key) const {
    // A text that is not configured becomes "(null)", so callers can pass the result to a label
    // unchecked.
    const auto* text = getConfiguration()->findString("Dialogues", dialogueName->getText(), key);
    return text ? text->getText() : "(null)";
}

void ConfirmationBubbleController::createGUI() {
    if (auto* label = getSenderNameLabel())
        label->setString(getText("SenderName").c_str());
    const std::pair<engine::Label*, const char*> texts[] = {{getMessageTextLabel(), "MessageText"},
                                                            {getAcceptTitleLabel(), "AcceptTitle"},
                                                            {getRejectTitleLabel(), "RejectTitle"}};
    for (const auto& [label, key] : texts)
        if (label)
            FitLabelWidthWrapper::create(label)->setString(getText(key).c_str());
    if (auto* button = getAcceptButton())
        button->setTarget(this, &ConfirmationBubbleController::onAcceptClicked);
    if (auto* button = getRejectButton())
        button->setTarget(this, &ConfirmationBubbleController::onRejectClicked);
}

void ConfirmationBubbleController::onAcceptClicked(engine::Object*) {
    engine::log("[%s]", __func__);
    if (delegate)
        delegate->onConfirmationBubbleAcceptClicked(dialogueName);
    // Must be set before the dismissal: the removal hook reads it, and would otherwise report the
    // answered question as dismissed too.
    answered = true;
    dismissControllable();
}

void ConfirmationBubbleController::onRejectClicked(engine::Object*) {
    engine::log("[%s]", __func__);
    if (delegate)
        delegate->onConfirmationBubbleRejectClicked(dialogueName);
    answered = true;
    dismissControllable();
}

void ConfirmationBubbleController::onControllableWillBeRemovedFromPopupQueue() {
    if (!answered && delegate)
        delegate->onConfirmationBubbleDismissed(dialogueName);
}

}  // namespace UserNotificationCenter
