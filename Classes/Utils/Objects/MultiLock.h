#pragma once

#include "Classes/Utils/Objects/Delegates.h"

/// Locked while any of its tokens lives. The unlock callback runs when the last one dies, unless that one was silent.
class MultiLock : public engine::Object {
public:
    static MultiLock* create(AbstractVoidDelegate0* callback);

    /// A new token: it lives as long as the result or a copy of it is kept.
    StrongPointer<engine::Object> newLock(bool silent);
    bool isLocked() const { return liveTokens > 0; }

private:
    void onLockDied(engine::Object* token);

    StrongPointer<AbstractVoidDelegate0> callback;
    int liveTokens = 0;
};
