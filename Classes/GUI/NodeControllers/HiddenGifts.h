#pragma once

#include "Engine/Forward.h"

/// Knows which presses of buttons find a gift.
class HiddenGifts {
public:
    virtual ~HiddenGifts() = default;
    /// False when there is no gift of the type: then `afterwards` won't run, and the button acts at once.
    virtual bool showHiddenGiftIfAvailable(unsigned type, engine::Node* node, engine::CallAction* afterwards) = 0;
};
