#include "Classes/Services/Resources/LobbyIconReelsAnimationProvider.h"

#include "Engine/Base/Unfinished.h"

engine::Node* LobbyIconReelsAnimationProvider::createReelsAnimation(GameZone*, TextView) {
    UNFINISHED("the reels of game icons");
    return nullptr;
}
