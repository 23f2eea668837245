#pragma once

#include "Classes/Utils/Objects/BaseLockKeeper.h"

/// Holds back the server's pending messages.
class PendingMessagesLocker : public BaseLockKeeper {
public:
    PendingMessagesLocker(bool acquireNow, bool notify);
};
