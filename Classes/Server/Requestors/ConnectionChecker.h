#pragma once

#include "Engine/Base/Object.h"

/// Says whether the server can be asked. The connection itself is watched by the DeviceManager.
class ConnectionChecker : public engine::Object {
public:
    virtual bool isConnected() { return true; }
};
