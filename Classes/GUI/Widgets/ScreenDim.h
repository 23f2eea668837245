#pragma once

#include "Engine/Nodes/Layer.h"

/// Dims everything below it. Several of them at once don't make the screen darker than one.
class ScreenDim : public engine::ColorLayer {
public:
    static ScreenDim* create();
    void draw() override;
};
