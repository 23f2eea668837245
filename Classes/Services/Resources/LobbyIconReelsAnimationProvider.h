#pragma once

#include "Classes/Utils/TextView.h"
#include "Engine/Forward.h"

class GameZone;

/// Makes the small spinning reels of the lobby's game icons.
class LobbyIconReelsAnimationProvider : public engine::Object {
public:
    /// Until the game's pictures are there, the node shows what the placeholder's text describes.
    engine::Node* createReelsAnimation(GameZone* zone, TextView placeholder);
};
