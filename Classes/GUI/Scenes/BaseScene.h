#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

/// The plainest screen: a layer in a scene of its own.
class BaseScene : public BaseLayer {
public:
    SIMPLE_CREATE(BaseScene)
    static engine::Scene* scene();
};
