#pragma once

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Play/GamePreloadSceneLayer.h"

/// Shows the loading screen that a game's own layout makes, with its music.
class CCBPreloadSceneLayer : public GamePreloadSceneLayer {
public:
    /// False when the game has no such layout.
    bool initWithGameController(::GameController* controller, bool forGame) override;
    virtual void setParameters(engine::String* fileName, bool clips);

    PLAIN_OBJECT(::CCBLayer, CCBLayer)  // while there is a GUI
    PLAIN_OBJECT(engine::Array, PercentageLabelTagPath)
    PLAIN_OBJECT(engine::String, CCBFileName)
    PLAIN_FLAG(ShouldClipToBounds, true)

    bool shouldClipToBounds() const override { return isShouldClipToBounds(); }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
};
