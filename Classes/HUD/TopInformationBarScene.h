#pragma once

#include "Classes/GUI/Scenes/BaseScene.h"

/// A plain screen below the bar with the player's level and balance.
class TopInformationBarScene : public BaseScene {
public:
    SIMPLE_CREATE(TopInformationBarScene)
    bool init() override;
};
