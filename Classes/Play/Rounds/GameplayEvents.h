#pragma once

#include "Classes/Model/Rounds/QuellarGameEventManager.h"

// For the sources of the engine and its parts.

inline QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

/// The engine's way to raise an event: written down first, then heard by all at once.
void dispatchGameEvent(QuellarGameEvent* event);
