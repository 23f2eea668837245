/*
 * Lets the free coins icon report a press to its owner.
 */
#pragma once

#include "Engine/Forward.h"

class FreeCoinsIconLayerDelegate {
public:
    virtual ~FreeCoinsIconLayerDelegate() = default;
    virtual void didSelectFreeCoinsAd(engine::Node* button) = 0;
};
