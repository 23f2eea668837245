#pragma once

class LobbySceneLayer;
class QuellarGameSceneLayer;

/// What the player looks at: the layer of the topmost scene.
class TopSceneLayerUtils {
public:
    /// Null anywhere else.
    static LobbySceneLayer* getLobbySceneWhenCurrent();
    static QuellarGameSceneLayer* getGameSceneWhenCurrent();
    static bool isGameScene() { return getGameSceneWhenCurrent(); }
    static bool isBonusScene();
};
