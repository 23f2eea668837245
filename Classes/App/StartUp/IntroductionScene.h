#pragma once

#include "Classes/GUI/Scenes/BaseScene.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"

/// The place of an introduction for new players. It is empty, and nothing leads there.
class IntroductionScene : public BaseScene {
public:
    SIMPLE_CREATE(IntroductionScene)
    static engine::Scene* scene();
};

/// The same as the layer of a full screen.
class IntroductionScenelayer : public BaseSceneLayer {
public:
    SIMPLE_CREATE(IntroductionScenelayer)
    static engine::Scene* scene();
};
