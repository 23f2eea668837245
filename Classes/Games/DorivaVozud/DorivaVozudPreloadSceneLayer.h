#pragma once

#include "Classes/Play/CCBPreloadSceneLayer.h"

/// Shows the tree where the game has one.
class DorivaVozudPreloadSceneLayer : public CCBPreloadSceneLayer {
public:
    void setParameters(engine::String* fileName, bool clips) override;
    void updateGUI() override;
};
