#pragma once

#include "Classes/Model/Rounds/Gameplay.h"

/// Short ways through the session of an open game. Null leads to null.
namespace GameSession {

/// What this game's zone is like.
inline const ZoneData* zoneData(const Gameplay* session) {
    const auto* zone = session ? session->getGameZone() : nullptr;
    return zone ? zone->getZoneData() : nullptr;
}

/// The player's state when the game was opened.
inline PlayerZone* openedZone(const Gameplay* session) {
    const auto* data = session ? session->getGameplayData() : nullptr;
    return data ? data->getPlayerZone() : nullptr;
}

}  // namespace GameSession
