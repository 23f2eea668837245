#pragma once

#include "Engine/Base/Object.h"

class GameZone;

/// Asks the server for the jackpots again and again.
class JackpotManager : public engine::Object {
public:
    virtual void startJackpotsPollingForGame(const GameZone* zone);
    virtual void stopJackpotsPolling();
    virtual void pauseJackpotsPolling();
    virtual void resumeJackpotsPolling();
};
