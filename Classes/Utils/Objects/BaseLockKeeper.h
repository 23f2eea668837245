#pragma once

#include "Classes/Utils/Objects/MultiLock.h"

/// Keeps at most one token of a lock for its owner, and releases it at its end.
class BaseLockKeeper {
public:
    /// With `notify` false the release never runs the lock's callback: the owner sees to what comes next.
    BaseLockKeeper(MultiLock* lock, bool acquireNow, bool notify);
    virtual ~BaseLockKeeper() = default;

    /// Does nothing when the lock is gone.
    void acquireLock();
    void releaseLock() { token = nullptr; }
    bool isKeepingLock() const { return token != nullptr; }

private:
    StrongPointer<engine::Object> token;
    WeakPointer<MultiLock> lock;
    bool silent;
};
