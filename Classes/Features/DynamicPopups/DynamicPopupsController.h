#pragma once

#include "Classes/Utils/MultiLock.h"

/// Owns the server's event messages: shows them one after the other, when nothing holds them back.
class DynamicPopupsController : public engine::Object {
public:
    bool init();

    /// Pending messages wait while a token of this lock lives.
    MultiLock* getPendingLock() const { return pendingLock; }

    /// For the seconds that the application was away.
    void tickCachedMessageTimers(engine::Object* seconds);
    /// Messages that arrive meanwhile are left out.
    void setIgnoreAddingMessages(bool ignore);

private:
    void onLockDied();

    StrongPointer<MultiLock> pendingLock;
};
