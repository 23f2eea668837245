/*
 * Binds the base lock keeper to the popup controller's pending lock, so that controller must exist
 * before construction.
 */
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"

PendingMessagesLocker::PendingMessagesLocker(bool acquireNow, bool notify)
    : BaseLockKeeper(locator()->getControllers()->getDynamicPopupsController()->getPendingLock(), acquireNow, notify) {}
