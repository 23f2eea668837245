#pragma once

#include "Engine/Math/Geometry.h"

/// What the game keeps between launches.
class SettingsManager {
public:
    static void userHasPassedAgeGateCheck();

    // The inset is none on the devices that this library runs on.
    static engine::Rect getDeviceInset() { return {}; }
    static void setDeviceInset(const engine::Rect&) {}
};
