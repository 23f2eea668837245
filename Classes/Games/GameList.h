#pragma once

#include <span>
#include <string_view>

class BaseSceneLayer;
class GameController;
class GamePreloadSceneLayer;
namespace engine {
class String;
}

/// The scenes that are a game's own. Each answers null when it can't be made ready.
struct GameScenes {
    std::string_view id;
    BaseSceneLayer* (*createGame)(GameController* controller) = nullptr;
    BaseSceneLayer* (*createBonus)(GameController* controller) = nullptr;
    /// Without one the loading screen is the layout of the game's configuration, or the general one. One made of
    /// pictures is a table in the game's folder: `PicturePreloadSceneLayer::create<wonderlandPreload>`.
    GamePreloadSceneLayer* (*createPreload)(GameController* controller, bool forGame) = nullptr;
};

/// Bonus games that several games share stand there by names of their own.
std::span<const GameScenes> getGameList();
/// Null for a game that isn't in the list.
const GameScenes* findGameScenes(const engine::String* id);
