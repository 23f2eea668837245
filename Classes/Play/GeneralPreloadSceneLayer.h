#pragma once

#include "Classes/Play/GamePreloadSceneLayer.h"

class OverlaySpinnerLayer;

/// The plain loading screen: a spinner and a percentage.
class GeneralPreloadSceneLayer : public GamePreloadSceneLayer {
public:
    void createGUI() override;
    void updateGUI() override;
};
