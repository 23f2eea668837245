/*
 * Leaves a token that is already kept in place, so one release is enough.
 */
#include "Classes/Utils/Objects/BaseLockKeeper.h"

BaseLockKeeper::BaseLockKeeper(MultiLock* lock, bool acquireNow, bool notify) : lock(lock), silent(!notify) {
    if (acquireNow)
        acquireLock();
}

void BaseLockKeeper::acquireLock() {
    if (!isKeepingLock() && lock)
        token = lock->newLock(silent);
}
