#pragma once

#include "Engine/Base/Object.h"

/// The settings that the server gives to all its players.
class GeneralConfiguration : public engine::Object {
public:
    bool isAutoSpinWinLabelAnimationEnabled() const { return autoSpinWinLabelAnimationEnabled; }
    void setAutoSpinWinLabelAnimationEnabled(bool enabled) { autoSpinWinLabelAnimationEnabled = enabled; }

private:
    bool autoSpinWinLabelAnimationEnabled = false;
};
