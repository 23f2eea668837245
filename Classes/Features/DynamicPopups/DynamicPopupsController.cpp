#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

#include "Engine/Base/Unfinished.h"

bool DynamicPopupsController::init() {
    pendingLock = MultiLock::create(DELEGATE(this, onLockDied));
    return true;
}

void DynamicPopupsController::onLockDied() {
    UNFINISHED("the look for the next pending message");
}
