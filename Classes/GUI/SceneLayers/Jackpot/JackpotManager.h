#pragma once

#include "Engine/Base/Object.h"

/// Asks the server for the jackpots again and again.
class JackpotManager : public engine::Object {
public:
    virtual void pauseJackpotsPolling();
    virtual void resumeJackpotsPolling();
};
