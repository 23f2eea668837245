#pragma once

#include "Engine/Forward.h"

class LobbySceneLayer;
class QuellarGameSceneLayer;

/// What the player looks at: the layer of the topmost scene.
class TopSceneLayerUtils {
public:
    /// Null anywhere else.
    static LobbySceneLayer* getLobbySceneWhenCurrent();
    static QuellarGameSceneLayer* getGameSceneWhenCurrent();
    /// Whichever of the two it is, for who only adds something to it; null for neither.
    static engine::Node* getLobbyOrGameScene();
    static bool isGameScene() { return getGameSceneWhenCurrent(); }
    static bool isBonusScene();
    /// In the lobby: the games that free rounds were given for.
    static void showFreeRoundsSelection();
};
