#pragma once

#include "Classes/GUI/SceneLayers/Game/GameMusicSceneLayer.h"

/// The base of every game's scene.
class QuellarGameSceneLayer : public GameMusicSceneLayer {
public:
    /// What developers ask of the next spin; null for nothing.
    virtual engine::String* getRoundOptions() { return nullptr; }
};
