#pragma once

class ApplicationBootstrapper;
class BaseLayer;
class BaseSceneLayer;
class GameController;

/// What developers have and players don't. The phone's library is linked without it, unless the build's switch
/// DEVELOPER_TOOLS is on: there, each function answers null or false.
namespace DeveloperTools {

/// Whether the panel can be opened, and spins may carry cheats.
bool areIncluded();

BaseLayer* createDebugPanel();
/// A scene that tries cheats in place of the game's own; null unless the configuration asks for it.
BaseSceneLayer* createCheatsBuilder(GameController* controller);
/// A start that goes straight to one screen; null unless a switch of the build asks for it.
ApplicationBootstrapper* createStart();

}  // namespace DeveloperTools
