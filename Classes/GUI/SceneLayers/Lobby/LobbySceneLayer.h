#pragma once

#include "Classes/GUI/SceneLayers/Abstract/HUDHandlerSceneLayer.h"

class GUIConfigurableLayer;

/// The place between the games. For now it only names them.
class LobbySceneLayer : public HUDHandlerSceneLayer {
public:
    SIMPLE_CREATE(LobbySceneLayer)
    static engine::Scene* scene();

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    void nameGames(const engine::Array* plates);
    void gameClicked(engine::Object* plate);

    WeakPointer<GUIConfigurableLayer> content;
};
