/*
 * Keeps a weak pointer to the reminder's node; init() fails when that node is null.
 */
#include "Classes/GUI/NodeControllers/CommonPopupReminderController.h"

#include "Engine/Base/Unfinished.h"

bool CommonPopupReminderController::init(engine::Node* node) {
    inAppReminder = node;
    return node != nullptr;
}

void CommonPopupReminderController::show() {
    UNFINISHED("the reminder of the punch programme");
}
