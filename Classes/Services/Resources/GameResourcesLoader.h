#pragma once

#include "Engine/Base/Object.h"

class GameZone;

/// The resource packs of the games.
class GameResourcesLoader : public engine::Object {
public:
    /// False for null.
    static bool isGameDownloaded(const GameZone* zone);
};
