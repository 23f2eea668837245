#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

#include "Engine/Base/Unfinished.h"

bool DynamicPopupsController::init() {
    pendingLock = MultiLock::create(DELEGATE(this, onLockDied));
    return true;
}

void DynamicPopupsController::onLockDied() {
    UNFINISHED("the look for the next pending message");
}

void DynamicPopupsController::tickCachedMessageTimers(engine::Object*) {
    UNFINISHED("the countdowns of messages");
}

void DynamicPopupsController::setIgnoreAddingMessages(bool) {
    UNFINISHED("the arrival of messages");
}
