#pragma once

#include "Classes/Games/Shared/MotivationPreloadSceneLayer.h"

/// The loading screen of the fire.
class RavevU3FirePreloadSceneLayer : public MotivationPreloadSceneLayer {
public:
    RavevU3FirePreloadSceneLayer() : MotivationPreloadSceneLayer({"ravevu3fire_preload_motivation_%d", 18, "2"}) {}
};
