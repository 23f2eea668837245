#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

/// The plainest screen: a layer in a scene of its own.
class BaseScene : public BaseLayer {
public:
    SIMPLE_CREATE(BaseScene)
    static engine::Scene* scene();
};

/// The same below the bar with the player's level and balance.
class TopInformationBarScene : public BaseScene {
public:
    SIMPLE_CREATE(TopInformationBarScene)
    bool init() override;
};
